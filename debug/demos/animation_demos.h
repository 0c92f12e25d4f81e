#pragma once

#include "engine/objects/component.h"

namespace engine {
class Animator;
}

// Single movements, to try out in a test scene.
namespace Debug {

/// A plate hops to its place while an animator plays along.
class AddProductFromPlateDemo : public engine::Component {
  REFLECTED(AddProductFromPlateDemo)
 public:
  void Sequence();

 private:
  engine::Ref<engine::SceneObject> _productPlate, _productPlateTargetWp;
  engine::Ref<engine::Animator> _animObject;
};

/// Turns a head to a target over whatever its animator does, and the body part of the way.
class TESTHeadRotation : public engine::Component {
  REFLECTED(TESTHeadRotation)
 protected:
  void OnLateUpdate() override;

 private:
  engine::vec3 _offset{0};  // metres, taken off the target's position
  engine::Ref<engine::SceneObject> _body, headBone, target;
  float _bodyLerpValue = 1;  // the body's share of the turn
};

}  // namespace Debug
