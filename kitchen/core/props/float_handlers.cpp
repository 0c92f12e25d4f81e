/*
 * Maps a progress value straight to a position or an angle, so a repeated value gives the same
 * pose.
 */
#include "kitchen/core/props/float_handlers.h"

#include <algorithm>

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(AbstractFloatHandler, DataObject)
REFLECT(MoveTransformFloatHandler, AbstractFloatHandler, _object, _startPosition, _finishPosition)
REFLECT(RotateTransformFloatHandler, AbstractFloatHandler, _object, _rotateSpeedModifier)

void MoveTransformFloatHandler::HandleInner(float value) {
  _object->SetPosition(glm::mix(_startPosition->Position(), _finishPosition->Position(), std::clamp(value, 0.f, 1.f)));
}

void RotateTransformFloatHandler::HandleInner(float value) {
  // The angle is set, not added, and isn't clamped: with a modifier of 720, a value of 0.5 gives
  // 360 degrees.
  _object->SetLocalEulerAngles({0, _rotateSpeedModifier * value, 0});
}

}  // namespace Kitchen
