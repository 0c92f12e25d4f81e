/*
 * Puts its owner at one of nine points of what a 2D camera sees. UpdatePose does this on enabling,
 * on each late update and from the setters, so a moving camera is followed. Without a UI camera
 * the object stays where it is.
 */
#include "engine/toolkit2d/camera_anchor.h"

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/toolkit2d/ui_camera.h"

namespace engine {

REFLECT(CameraAnchor, Component, _camera, _anchor, _offset)

void CameraAnchor::SetAnchorCamera(Ref<Camera> camera) {
  _camera = camera;
  UpdatePose();
  OnCameraSet();
}

UiCamera* CameraAnchor::GetUiCamera() const {
  return _camera ? _camera->Get<UiCamera>() : nullptr;
}

void CameraAnchor::SetAnchor(AnchorPoint anchor) {
  _anchor = anchor;
  UpdatePose();
}

void CameraAnchor::SetOffset(const vec2& pixels) {
  _offset = pixels;
  UpdatePose();
}

void CameraAnchor::UpdatePose() {
  const UiCamera* camera = GetUiCamera();
  if (!camera) return;
  const Rect seen = camera->ScreenExtents();
  // UpperCenter is 7, which gives column 1 and row 2: half the width and the full height from the
  // lower left.
  const int column = static_cast<int>(_anchor) % 3, row = static_cast<int>(_anchor) / 3;
  const vec2 corner(seen.x + seen.width * 0.5f * static_cast<float>(column),
                    seen.y + seen.height * 0.5f * static_cast<float>(row));
  const vec3 place = camera->Owner()->ToWorld({corner + _offset / UiCamera::kPixelsPerUnit, 0});
  const vec3 old = Owner()->Position();
  if (place.x != old.x || place.y != old.y) Owner()->SetPosition({place.x, place.y, old.z});
}

}  // namespace engine
