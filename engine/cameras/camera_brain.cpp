/*
 * Once a frame Update compares the newest virtual camera with the last take in _shots. If they
 * differ it starts a take, otherwise it lets the running ones age. It then drops the takes that a
 * finished blend has covered, folds the rest from oldest to newest into one pose, adds the shakes,
 * and writes the result to its own object and the Camera beside it.
 */
#include "engine/cameras/camera_brain.h"

#include "engine/cameras/virtual_camera.h"
#include "engine/cameras/virtual_cameras.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"

namespace engine {

REFLECT(CameraBrain, Component, _defaultBlend)

void CameraBrain::OnEnable() {
  VirtualCameras::Current().Add(this);
  _inUse = false;
}

void CameraBrain::OnDisable() {
  VirtualCameras::Current().Remove(this);
  _shots.clear();
}

void CameraBrain::StartShot(VirtualCamera& camera) {
  if (_defaultBlend.IsCut() || !_inUse) {
    _shots.clear();
  } else if (_shots.empty()) {
    // A blend needs something to start from, so the real camera's present pose becomes a take
    // without a virtual camera, which Update leaves as it is.
    const Camera* camera = Get<Camera>();
    const float fieldOfView = camera ? camera->FieldOfView() : CameraPose().fieldOfView;
    _shots.push_back({nullptr, {Owner()->Position(), Owner()->Rotation(), fieldOfView}});
  }
  _shots.push_back({&camera, {}, _defaultBlend});
}

void CameraBrain::Update() {
  VirtualCamera* newest = VirtualCameras::Current().Newest();
  if (!newest) {
    _shots.clear();
  } else if (newest != LiveCamera()) {
    StartShot(*newest);
  } else {
    for (Take& shot : _shots) shot.passed += Time::Delta();
  }
  // Set even while no virtual camera is on, so that one switched on later blends in from where the
  // real camera stands.
  _inUse = true;
  if (!newest) return;

  // Each shot blends over the picture of those before it, so a change in the middle of a blend starts from there.
  std::size_t first = _shots.size() - 1;
  while (first > 0 && _shots[first].passed < _shots[first].blend.time) --first;
  // With A, B (2.5 of 2 seconds passed) and C (0.5 of 2), the search stops at B: A goes, and B is
  // the base for C.
  _shots.erase(_shots.begin(), _shots.begin() + static_cast<std::ptrdiff_t>(first));
  CameraPose pose;
  for (Take& shot : _shots) {
    if (shot.camera) shot.pose = shot.camera->Move();
    // The front take counts whole. Its blend may have a time of 0, so it must not reach the
    // division.
    pose =
        &shot == &_shots.front() ? shot.pose : Mix(pose, shot.pose, shot.blend.Weight(shot.passed / shot.blend.time));
  }
  if (newest->Shakes()) Shake(pose);
  Owner()->SetPosition(pose.position);
  Owner()->SetRotation(pose.rotation);
  if (Camera* camera = Get<Camera>()) {
    camera->SetFieldOfView(pose.fieldOfView);
    camera->SetSubjectDistance(pose.subjectDistance);
  }
}

void CameraBrain::Shake(CameraPose& pose) const {
  vec2 shift(0);
  float roll = 0;
  for (const CameraShake& shake : VirtualCameras::Current().Shakes()) {
    shift += shake.shift * shake.Swing();
    roll += shake.roll * shake.Swing();
  }
  // The picture moves up when the camera looks down.
  pose.rotation = pose.rotation * FromEuler({shift.y * pose.fieldOfView, -shift.x * pose.fieldOfView, roll});
}

}  // namespace engine
