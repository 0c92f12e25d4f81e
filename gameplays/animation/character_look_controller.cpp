/*
 * Turns a body bone and a head bone towards a target in each late update, with limited speed and
 * angles. Each bone goes on from the rotation kept in its own fields, not from the pose it finds,
 * and then has its rest rotation applied. Without a target it turns back to rest.
 */
#include "gameplays/animation/character_look_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/core/nlerp.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"

namespace Kitchen {

using engine::quat;
using engine::SceneObject;
using engine::vec3;

REFLECT(CharacterLookController, Component, _offset, headRotationBone, bodyRotationBone, _lookPoints, _lookTarget,
        LookAt)
REFLECT(CharacterLookController::RotationRestriction, void, _minAngle, _maxAngle)
REFLECT(CharacterLookController::RotationBone, void, _bone, _boneRotationSpeed, _lerpRotationValue, _restrictionX,
        _restrictionY, _restrictionZ, _additionalAngle)

namespace {

// A quaternion and its negative are the same rotation, hence the absolute dot. Nearly equal ones
// return early, which avoids dividing by an angle near 0. At 90 degrees apart and 3 allowed, it
// goes 1/30 of the way.
quat RotateTowards(const quat& from, const quat& to, float maxDegrees) {
  const float dot = std::abs(glm::dot(from, to));
  if (dot > 0.999999f) return to;
  const float degrees = glm::degrees(2 * std::acos(dot));
  return glm::normalize(glm::slerp(from, to, std::min(1.0f, maxDegrees / degrees)));
}

}  // namespace

// 270 wraps to -90, which limits of -60 and 60 turn into -60.
float CharacterLookController::RotationRestriction::ClampAngle(float angle) const {
  const float wrapped = glm::mod(angle + 180, 360.0f) - 180;
  return wrapped < _minAngle ? _minAngle : std::min(wrapped, _maxAngle);
}

void CharacterLookController::RotationBone::Init() {
  if (_bone) _initialLocalRotation = _bone->LocalRotation();
}

void CharacterLookController::RotationBone::Reset() {
  if (!_bone) return;
  _bone->SetLocalRotation(_initialLocalRotation);
  _currentRotation = _bone->Rotation();
  _currentLocalRotation = _bone->LocalRotation();
}

quat CharacterLookController::RotationBone::Goal(const SceneObject& target, const vec3& offset) const {
  const float part = std::clamp(_lerpRotationValue, 0.0f, 1.0f);
  // Subtracting the offset is the same as looking from the bone's position plus the offset, along
  // world axes.
  const quat look = engine::LookAlong(target.Position() - _bone->Position() - offset);
  const quat rest = _bone->Parent() ? _bone->Parent()->Rotation() * _initialLocalRotation : _initialLocalRotation;
  // The part counts twice for the additional angle: at 0.5, 20 degrees become 10 in the look, and
  // the blend leaves about 5.
  return engine::Nlerp(rest, look * engine::FromEuler(_additionalAngle * part), part);
}

quat CharacterLookController::RotationBone::Rotate(const SceneObject* target, const vec3& offset, float deltaTime) {
  if (!_bone) return _currentRotation;
  const float step = _boneRotationSpeed * deltaTime;
  quat turned;
  if (target) {
    turned = RotateTowards(_currentRotation, Goal(*target, offset), step);
    _bone->SetRotation(turned);
    _bone->SetLocalEulerAngles(ClampLocalRotation(_bone->LocalEulerAngles()));
  } else {
    // The aim is no rotation at all, as the rest rotation is multiplied in below.
    turned = RotateTowards(_currentLocalRotation, quat(1, 0, 0, 0), step);
    _bone->SetLocalRotation(turned);
  }
  // Must be read before the rest rotation is applied, or that would pile up frame by frame.
  _currentRotation = _bone->Rotation();
  _currentLocalRotation = _bone->LocalRotation();
  _bone->SetLocalRotation(_currentLocalRotation * _initialLocalRotation);
  return turned;
}

vec3 CharacterLookController::RotationBone::ClampLocalRotation(const vec3& degrees) const {
  return {_restrictionX.ClampAngle(degrees.x), _restrictionY.ClampAngle(degrees.y),
          _restrictionZ.ClampAngle(degrees.z)};
}

// ResetBones writes these rest poses back, so they must be taken before it first runs.
void CharacterLookController::OnCreate() {
  headRotationBone.Init();
  bodyRotationBone.Init();
}

void CharacterLookController::ResetBones() {
  bodyRotationBone.Reset();
  headRotationBone.Reset();
}

void CharacterLookController::OnUpdate() {
  if (_lookPoints.empty() || !engine::Input::KeyDown(engine::Key::Space)) return;
  // A, B, C becomes B, C, A with A as the target; the next press gives B.
  std::rotate(_lookPoints.begin(), _lookPoints.begin() + 1, _lookPoints.end());
  _lookTarget = _lookPoints.back();
}

void CharacterLookController::OnLateUpdate() {
  // Body first: if the head hangs below it, the head's goal and world rotation depend on the
  // turned body.
  bodyRotationBone.Rotate(_lookTarget.Get(), vec3(0), engine::Time::Delta());
  headRotationBone.Rotate(_lookTarget.Get(), _offset, engine::Time::Delta());
}

}  // namespace Kitchen
