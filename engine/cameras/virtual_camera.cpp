/*
 * Move advances a shot at most once a frame: it finds or adjusts its place, lets the body shift
 * it, turns it to its target and notes the subject's distance. _movedIn tells a shot in use from a
 * fresh one, which gets endless seconds so that all damping arrives at once.
 */
#include "engine/cameras/virtual_camera.h"

#include <cmath>
#include <limits>

#include "engine/cameras/camera_body.h"
#include "engine/cameras/virtual_cameras.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace engine {

REFLECT(VirtualCamera, Component, _fieldOfView, _follow, _lookAt, _lookDamping, _shakes)

void VirtualCamera::OnEnable() {
  VirtualCameras::Current().SwitchOn(this);
}

void VirtualCamera::OnDisable() {
  VirtualCameras::Current().SwitchOff(this);
}

void VirtualCamera::Preview() {
  const long movedIn = _movedIn;
  if (movedIn >= Time::Frame() - 1) return;
  Move();
  // Put back, so that the first real Move still counts as a beginning and takes its place anew.
  _movedIn = movedIn;
}

const CameraPose& VirtualCamera::Move() {
  // Two takes of a brain may show the same camera, as when a blend turns back; only the first call
  // moves it.
  if (_movedIn == Time::Frame()) return _pose;
  const bool inUse = _movedIn == Time::Frame() - 1;
  const float seconds = inUse ? Time::Delta() : std::numeric_limits<float>::infinity();
  _movedIn = Time::Frame();
  inUse ? FitScreen() : TakePlace();

  CameraBody* body = Get<CameraBody>();
  // The body goes first, so that the turn below aims from the new position.
  if (body && body->Enabled()) Owner()->SetPosition(body->Move(Owner()->Position(), _follow.Get(), seconds));
  _pose = {Owner()->Position(), Owner()->Rotation(), _fieldOfView};

  const vec3 ahead = _lookAt ? _lookAt->Position() - _pose.position : vec3(0);
  if (const float distance = glm::length(ahead); distance > 1e-4f) {
    // One that looks straight down has no horizon to keep level, and would spin for every small step.
    const bool steep = std::abs(ahead.y) > 0.98f * distance;
    const CameraPose goal{_pose.position, LookAlong(ahead, steep ? _pose.rotation * kUp : kUp), _fieldOfView};
    // Position and field of view are equal on both sides, so only the rotation is damped.
    _pose = Mix(_pose, goal, DampingFraction(_lookDamping, seconds));
    Owner()->SetRotation(_pose.rotation);
  }
  const SceneObject* subject = _lookAt ? _lookAt.Get() : _follow.Get();
  // What it looks at goes before what it follows; with neither, the distance set by a subclass
  // counts.
  _pose.subjectDistance = subject ? glm::distance(subject->Position(), _pose.position) : _subjectDistance;
  return _pose;
}

}  // namespace engine
