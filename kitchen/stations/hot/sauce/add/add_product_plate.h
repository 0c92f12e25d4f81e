#pragma once

#include "engine/core/math.h"
#include "kitchen/stations/hot/sauce/add/adding_rig.h"

namespace engine {
class RigidBody;
}
namespace Kitchen {
class ProductHeap;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// A small plate with a heap of pieces, which lie still until it is tipped.
class AddProductPlate : public engine::Component, public Cold::IAddProduct {
  REFLECTED(AddProductPlate)
 public:
  engine::Ref<engine::SceneObject> MoveParent() const override { return _moveParent; }
  engine::Ref<engine::SceneObject> ContentRoot() const override { return _contentRoot; }
  engine::Ref<ProductHeap> GetHeap() const { return _currentProductHeap; }

  /// In place of the heap that it has.
  void Initialize(engine::Ref<ProductHeap> heap);
  /// Seats its heap, if it has one.
  void Initialize();
  /// For a plate whose heap comes with the scene: a copy of it will lie there after Dispose, for the next sauce.
  void KeepRefill();
  void Reparent(engine::SceneObject* parent);
  /// The pieces fall, and are the plate's no more: hand the heap over first.
  void ReleaseContent();
  void Dispose();

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::SceneObject> _moveParent, _contentRoot;
  engine::Ref<engine::RigidBody> _pushCollider;  // kinematic, under the pieces; it sinks to y = 0 to let them go
  engine::Ref<ProductHeap> _currentProductHeap;

  engine::Ref<ProductHeap> _refill;  // switched off
  float _pushColliderDefaultYPosition = 0;
  engine::vec3 _moveParentLocalPos{0};
};

/// Tips such a plate over a bowl, a pan or the griddle. Its clip raises "ReleaseContent", "MoveCamera" and
/// "EndAnimation".
class AddProductPlateAnimation : public AddingRig {
  REFLECTED(AddProductPlateAnimation)
 public:
  void SetReleaseContentCallback(engine::Action<> onRelease) { _onReleaseContent = std::move(onRelease); }
  /// What is hidden with the rig.
  void SetPlate(engine::Ref<engine::SceneObject> plate) { _plate = plate; }
  void AddIngredients(engine::Action<> onMoveCamera);
  /// Calls back at the clip's end; at once when that has come already.
  void FinishAnimation(engine::Action<> onFinish);
  void Dispose();

  void PlayPickSfx();
  void PlayDropToBowlSfx();
  void PlayDropToTeppanSfx();

 protected:
  void OnCreate() override;

 private:
  void End();

  engine::Ref<Sound::AbstractSFXPlayer> _abstractSfxPlayer;

  engine::Ref<engine::SceneObject> _plate;
  engine::Action<> _onMoveCamera, _onReleaseContent, _onFinish;
  bool _ended = false;  // since the last trigger
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
