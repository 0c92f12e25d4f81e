#pragma once

#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace Village {

/// An even pan for recording films: Space starts it from the left border, Tab breaks it off.
class CameraMoveAnimation : public engine::Component {
  REFLECTED(CameraMoveAnimation)
 protected:
  void OnUpdate() override;

 private:
  void GoToLeftBorder();

  engine::Ref<engine::SceneObject> _cameraTransform, _leftBorder, _rightBorder;
  float _moveSpeed = 1;  // metres a second

  engine::Tween _pan;
};

}  // namespace Village
