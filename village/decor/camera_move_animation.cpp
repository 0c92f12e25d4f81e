/*
 * Moves an object evenly from one marker's x to another's, on two keys read at each update; the
 * handle of the tween decides which of the two is heeded.
 */
#include "village/decor/camera_move_animation.h"

#include "engine/data/codecs.h"
#include "engine/platform/input.h"

namespace Village {

REFLECT(CameraMoveAnimation, Component, _cameraTransform, _leftBorder, _rightBorder, _moveSpeed)

void CameraMoveAnimation::OnUpdate() {
  if (!_pan && engine::Input::KeyHeld(engine::Key::Space)) {
    GoToLeftBorder();
    // Speed based, so 12 metres at a speed of 1 take 12 seconds, after a delay of 1.
    _pan = engine::Tween::MoveX(_cameraTransform, _rightBorder->Position().x, _moveSpeed)
               .SetSpeedBased()
               .SetEase(engine::Ease::Linear)
               .SetDelay(1);
  } else if (_pan && engine::Input::KeyHeld(engine::Key::Tab)) {
    _pan.Kill();
    GoToLeftBorder();
  }
}

void CameraMoveAnimation::GoToLeftBorder() {
  engine::vec3 position = _cameraTransform->Position();
  position.x = _leftBorder->Position().x;
  _cameraTransform->SetPosition(position);
}

}  // namespace Village
