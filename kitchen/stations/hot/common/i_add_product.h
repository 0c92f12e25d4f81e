#pragma once

#include "engine/core/lifetime.h"

namespace engine {
class SceneObject;
}

namespace Kitchen::SceneParts::HotProcessing {

namespace Sauce::Cold {

/// What an ingredient comes in: a plate, a jar, a shaker.
class IAddProduct {
 public:
  virtual ~IAddProduct() = default;
  /// What the hand carries.
  virtual engine::Ref<engine::SceneObject> MoveParent() const = 0;
  virtual engine::Ref<engine::SceneObject> ContentRoot() const = 0;
};

}  // namespace Sauce::Cold

/// A rig that brings such a carrier over a bowl, a pan or the griddle.
class IAddProductAnimation {
 public:
  virtual ~IAddProductAnimation() = default;
  /// The carrier rides on it.
  virtual engine::Ref<engine::SceneObject> ToolWp() const = 0;
  /// Is moved to where the ingredient falls.
  virtual engine::Ref<engine::SceneObject> CustomParentWp() const = 0;
  virtual engine::Ref<engine::SceneObject> RootWp() const = 0;
  /// Takes the carrier where it stands, and comes along to the tool marker. None where the rig's clip brings a hand.
  virtual engine::Ref<engine::SceneObject> Hand() const = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing
