/*
 * Moves a stirring tool after the finger, and turns the vessel's content by the angle that a mover
 * sweeps around it. WhiskController does the first and MixingRotator the second, and neither calls
 * the other. Both record positions in Init, so the objects must stand in their places by then.
 */
#include "kitchen/stations/hot/sauce/mixing/mixing.h"

#include "engine/core/time.h"
#include "engine/drawing/camera.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/stations/hot/common/follow_finger.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Ref;
using engine::SceneObject;
using engine::vec2;
using engine::vec3;

namespace {

vec2 FromAbove(const vec3& way) {
  return {way.x, way.z};
}

}  // namespace

void MixingRotator::Init(std::vector<Ref<SceneObject>> pivots, Ref<SceneObject> mover) {
  _pivots = std::move(pivots);
  _mover = mover;
  _prevPosition = mover->Position();
}

void MixingRotator::Rotate() {
  constexpr float kOnTheAxis = 0.001f;  // nearer than this the tool has no bearing
  const float seconds = engine::Time::Delta();
  for (const auto& pivot : _pivots) {
    const vec2 from = FromAbove(_prevPosition - pivot->Position());
    const vec2 to = FromAbove(_mover->Position() - pivot->Position());
    if (glm::length(from) > kOnTheAxis && glm::length(to) > kOnTheAxis) {
      // Cross and dot product give a signed angle: from (1, 0) to (0, 1) is 90 degrees, which
      // takes 45 off the velocity at a multiplier of 0.5.
      const float swept = glm::degrees(std::atan2(from.x * to.y - from.y * to.x, glm::dot(from, to)));
      _currentAngularVelocity -= swept * _torqueMultiplier;
    }
    pivot->SetRotation(engine::FromEuler({0, _currentAngularVelocity * seconds, 0}) * pivot->Rotation());
    _prevPosition = _mover->Position();
    // Without the clamp a long frame would reverse the turn: 0.3 s at a damping of 5 would give a
    // factor of -0.5, not 0.
    _currentAngularVelocity *= 1 - std::clamp(_damping * seconds, 0.0f, 1.0f);
  }
}

void WhiskController::Init(Ref<SceneObject> pivot, Ref<IMixingTool> tool, Ref<engine::Collider> inputCollider,
                           Ref<engine::Camera> camera) {
  _pivot = pivot;
  _tool = tool;
  _inputCollider = inputCollider;
  _camera = camera;
  _mover = tool->DragObject();
  _positionOffset = glm::length(FromAbove(_mover->Owner()->Position() - pivot->Position()));
}

void WhiskController::Process(float progress) {
  // Progress 0.5 gives 0, 0.75 gives 0.5 and 1 gives 1.
  _tool->ShowMesh(std::clamp((progress - MESH_THRESHOLD) * 2, 0.0f, 1.0f));
  if (const std::optional<vec3> spot = FingerInCircle(*_camera, *_inputCollider, _pivot->Position(), _positionOffset)) {
    _mover->MoveTowards(*spot, engine::Time::Delta());
  }
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
