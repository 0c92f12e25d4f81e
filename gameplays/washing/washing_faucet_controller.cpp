/*
 * Moves the faucet's head after a target point and switches its water. SetTargetPoint only stores
 * the goal; OnUpdate does the moving, and without a goal the head stays where it is. Init must
 * come first, since it gives the camera and opens the gameplay without which targets are ignored.
 * Water requests all pass through SetWaterActive, which keeps the animator, stream, particles and
 * sound in step.
 */
#include "gameplays/washing/washing_faucet_controller.h"

#include "engine/animation/animator.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/effects/particles.h"
#include "sound/station/universal_sfx_handler.h"

namespace Gameplays::Washing {

using engine::vec3;

namespace {

constexpr float kForcedOnSeconds = 0.75f;
constexpr const char* kWaterSound = "WaterSteam";

vec3 UnitOrZero(const vec3& v) {
  return glm::length(v) < 1e-5f ? vec3(0) : glm::normalize(v);
}

/// Radians; 0 when one has no length.
float AngleBetween(const vec3& a, const vec3& b) {
  const float lengths = glm::length(a) * glm::length(b);
  // Rounding can push the quotient a little past 1, where acos gives NaN, hence the clamp.
  return lengths < 1e-15f ? 0 : std::acos(glm::clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f));
}

/// Spherical interpolation of two directions. Between opposite ones it dips, so that the faucet rises.
vec3 SlerpDirection(const vec3& from, const vec3& to, float fraction) {
  if (from == vec3(0)) return to;
  vec3 axis = UnitOrZero(glm::cross(from, to));
  // Parallel and opposite directions have no cross product, so another axis is needed. If `from`
  // is itself vertical this one is zero too, and the next line takes the right axis.
  if (axis == vec3(0)) axis = UnitOrZero(glm::cross(engine::kUp, from));
  if (axis == vec3(0)) axis = engine::kRight;
  // When `to` has no length the angle is 0, and `from` comes back unturned.
  return glm::normalize(glm::angleAxis(AngleBetween(from, to) * fraction, axis) * from);
}

/// One step of a critically damped spring, exact for any frame time.
vec3 SmoothDamp(const vec3& from, const vec3& to, vec3& velocity, float smoothTime, float seconds) {
  // A smooth time of 0.1 s gives omega 20. From rest, 0.1 s later, (1 + 2) * exp(-2), about 0.41
  // of the way, is left. The lower bound keeps a time of 0 from dividing by zero.
  const float omega = 2 / std::max(smoothTime, 1e-4f), decay = std::exp(-omega * seconds);
  const vec3 offset = from - to, drift = (velocity + omega * offset) * seconds;
  velocity = (velocity - omega * drift) * decay;
  return to + (offset + drift) * decay;
}

}  // namespace

REFLECT(WashingFaucetController, Component, _faucetAnimator, _waterStream, _particles, _sfxHandler, _upReference,
        _currentNormal, _smoothTime, _offsetFromSurface, _rotationSmoothness, _minAngle, _thresholdOffset)

void WashingFaucetController::Init(engine::Ref<engine::Camera> camera) {
  _camera = camera;
  Owner()->SetActive(true);
  _isGameplayActive = true;
}

void WashingFaucetController::SetTargetPoint(const vec3& point, const vec3& normal, bool isOnProduct) {
  if (!_isGameplayActive) return;
  _targetPoint = point;
  _targetNormal = UnitOrZero(normal);
  _lastCameraDirection = UnitOrZero(_camera->Owner()->Position() - point);
  // The normal must point into the surface, away from the camera. With the camera at z = -5, the
  // point at the origin and a normal of (0, 0, -1), the product is 1 and the normal turns to (0,
  // 0, 1).
  if (glm::dot(_targetNormal, _lastCameraDirection) > 0) _targetNormal = -_targetNormal;
  SetWaterActive(isOnProduct);
}

void WashingFaucetController::ClearTargetPoint() {
  _targetPoint.reset();
  SetWaterActive(false);
}

void WashingFaucetController::SetForcedOn() {
  SetWaterActive(true);
  // Set after SetWaterActive, which clears the flag and kills the old timer during gameplay. The
  // timer only lifts the hold: the water stops at the next request to turn it off.
  _forcedOn = true;
  _forcedOnTimer =
      engine::Tween::Call(kForcedOnSeconds, {this, [this] { _forcedOn = false; }}).SetClock(engine::TweenClock::Real);
}

void WashingFaucetController::FinishGameplay() {
  // Cleared first, because a hold from SetForcedOn counts only during gameplay and would otherwise
  // keep the water running.
  _isGameplayActive = false;
  ClearTargetPoint();
}

void WashingFaucetController::OnUpdate() {
  if (!_isGameplayActive || !_targetPoint || !_camera) return;
  vec3 normal = _targetNormal;
  if (glm::degrees(AngleBetween(normal, -_lastCameraDirection)) < _minAngle) {
    // Spraying straight along the line of sight is 180 degrees from the camera's direction, so
    // 0.15 of that swings the head 27 degrees aside.
    normal = SlerpDirection(normal, _lastCameraDirection, _thresholdOffset);
  }
  // At smoothness 4 a frame of 1/60 s covers about 0.067 of the remaining angle. The cap stops a
  // frame longer than 0.25 s from turning past the goal.
  const float seconds = engine::Time::Delta(), turn = std::min(seconds * _rotationSmoothness, 1.0f);
  _currentNormal = SlerpDirection(_currentNormal, normal, turn);
  engine::SceneObject& head = *Owner();
  // The direction points into the surface, so subtracting it backs the head away from the product.
  const vec3 goal = *_targetPoint - _currentNormal * _offsetFromSurface;
  head.SetPosition(SmoothDamp(head.Position(), goal, _velocity, _smoothTime, seconds));
  const engine::quat facing = engine::LookAlong(_currentNormal, _upReference ? _upReference->Up() : engine::kUp);
  head.SetRotation(glm::slerp(head.Rotation(), facing, turn));
}

void WashingFaucetController::SetWaterActive(bool state) {
  if (_isGameplayActive && state) {
    _forcedOn = false;
    _forcedOnTimer.Kill();
  }
  // A hold blocks only requests to turn off, as a request to turn on has just ended it. A repeated
  // state returns here too, so the sound and particles aren't started anew on each call.
  if ((_isGameplayActive && _forcedOn) || state == _lastWaterStreamState) return;
  _lastWaterStreamState = state;
  if (_faucetAnimator) _faucetAnimator->SetBool("b_active", state);
  if (_waterStream) _waterStream->SetActive(state);
  if (_particles) state ? _particles->Play() : _particles->Stop();
  if (_sfxHandler) state ? _sfxHandler->PlaySFX(kWaterSound) : _sfxHandler->StopSFX(kWaterSound);
}

}  // namespace Gameplays::Washing
