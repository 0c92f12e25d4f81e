/*
 * Places the projector anew on each update: it pushes it from the object away from the camera,
 * swings that offset further from the view direction and adds the starting height.
 */
#include "kitchen/core/props/blob_shadow.h"

#include <cmath>

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"

namespace Kitchen {

using engine::vec3;

REFLECT(BlobShadow, Component, _blobProjector, _sceneCameras)

namespace {

/// Degrees about the upright axis between two level directions; 0 when either has no length.
float SignedAngle(const vec3& from, const vec3& to) {
  if (glm::length(from) * glm::length(to) < 1e-15f) return 0;
  const float sine = glm::cross(from, to).y;
  const float angle = glm::degrees(std::atan2(std::abs(sine), glm::dot(from, to)));
  return sine < 0 ? -angle : angle;
}

}  // namespace

void BlobShadow::OnCreate() {
  // Taken once from the local position, then added as a world height on each update.
  if (_blobProjector) _height = _blobProjector->LocalPosition().y;
}

void BlobShadow::OnUpdate() {
  if (!_blobProjector) return;
  const engine::Ref<engine::SceneObject> camera = _sceneCameras->MainCamera().Transform();
  const vec3 level{1, 0, 1};
  const vec3 away = Owner()->Position() - camera->Position();
  const float distance = glm::length(away);
  // The height is dropped after normalising, so a steep view shortens the offset: away (3, -4, 0)
  // gives 0.6 * 0.0063 = 0.00378 along x.
  const vec3 offset = distance > 1e-5f ? away / distance * level * Offset : vec3(0);
  // An offset 10 degrees off the view direction is turned by 15 more, to 25.
  const float angle = SignedAngle(camera->Forward() * level, offset) * AngleMultiplier;
  _blobProjector->SetPosition(Owner()->Position() + engine::FromEuler({0, angle, 0}) * offset + vec3(0, _height, 0));
}

}  // namespace Kitchen
