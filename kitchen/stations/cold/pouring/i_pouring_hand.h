#pragma once

#include <functional>

#include "engine/objects/scene_object.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// A hand gathers the slices from the board; in the next shot they drop into a bowl.
class IPouringHand {
 public:
  using ProductCreator = std::function<engine::SceneObject*(engine::SceneObject* parent)>;

  virtual ~IPouringHand() = default;
  virtual engine::Ref<engine::SceneObject> Plate() const = 0;
  /// What will drop into the bowl.
  virtual void AddProduct(const ProductCreator& productCreator) = 0;
  /// The hand comes to the waypoint and closes.
  virtual void ShowHand(engine::Ref<engine::SceneObject> handWp, engine::Action<> endAnimationCallback) = 0;
  /// The bowl, in place of the hand.
  virtual void ShowPlate() = 0;
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
