#pragma once

#include <vector>

#include "engine/effects/particles.h"
#include "engine/effects/trail.h"
#include "engine/objects/scene_object.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "gameplays/input/base_input_item.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::DragProducts {

/// One piece of food on its way through the plates.
class BreadingProduct : public engine::Component {
  REFLECTED(BreadingProduct)
 public:
  engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() const { return _dragObject; }
  /// Whatever moves the product moves this.
  engine::Ref<engine::SceneObject> Root() const { return _dragObject->Owner(); }
  engine::Ref<InputManager::BaseInputItem> InputItem() const { return _inputItem; }
  const std::vector<engine::Ref<engine::Particles>>& RollParticles() const { return _rollParticles; }
  const std::vector<engine::Ref<engine::Trail>>& MovementTrails() const { return _movementTrails; }
  const std::vector<engine::Ref<engine::SceneObject>>& BreadingMeshes() const { return breadingMeshes; }
  const std::vector<engine::Ref<engine::Particles>>& ShakeOffParticles() const { return _shakeOffParticles; }
  engine::Ref<engine::MeshRenderer> Skin() const { return _skin; }

  /// It hops while it waits for the child's finger.
  void SetWaiting(bool waiting);
  /// It wobbles like a coin while it twirls, or nobody would see that a ring turns.
  void Wobble();

 private:
  engine::Ref<Gameplays::DragNDrop::DragObject> _dragObject;
  engine::Ref<InputManager::BaseInputItem> _inputItem;  // tapped to shake it
  std::vector<engine::Ref<engine::Particles>> _rollParticles;
  std::vector<engine::Ref<engine::Trail>> _movementTrails;
  std::vector<engine::Ref<engine::SceneObject>> breadingMeshes;  // the crumbs that come to cling; they start at scale 0
  std::vector<engine::Ref<engine::Particles>> _shakeOffParticles;
  engine::Ref<engine::MeshRenderer> _skin;  // takes on flour and egg
  engine::Ref<engine::Animator> _animator;  // is told "b_waiting" and "t_wobble"
};

using BreadingProducts = std::vector<engine::Ref<BreadingProduct>>;

/// Where the products wait for the first plate.
class BreadingProductContainer : public engine::Component {
  REFLECTED(BreadingProductContainer)
 public:
  const BreadingProducts& DragObjects() const { return _dragObjects; }

 private:
  BreadingProducts _dragObjects;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::DragProducts
