/*
 * TakePlace gathers the subject's points in the world, fixes rotation and aspect, and places the
 * object where Frame says. FitScreen frames the same stored points again when the aspect changes.
 * The subject is not measured again while the shot is in use, so what moves later does not move
 * the camera.
 */
#include "engine/cameras/shot.h"

#include "engine/cameras/framing.h"
#include "engine/data/codecs.h"
#include "engine/platform/screen.h"

namespace engine {

REFLECT(Shot, VirtualCamera, on, box, at, yaw, pitch, share)

std::vector<vec3> Shot::Subject() const {
  const SceneObject* parent = Owner()->Parent();
  const mat4 space = parent ? parent->WorldMatrix() : mat4(1);
  std::vector<vec3> points;
  const SceneObject* subject = Follow() ? Follow() : on.Get();
  if (subject && !box) points = VisibleExtent(*subject);
  // Also reached when a subject shows nothing: the corners of a box then stand for it.
  if (points.empty()) {
    constexpr vec3 kPlateful{0.25f, 0.15f, 0.25f};
    const vec3 origin = subject ? subject->Position() : vec3(space[3]);
    for (int i = 0; i < 8; ++i) {
      // The bits of i pick the corner: 5 gives (1, 0, 1) - 0.5 = (0.5, -0.5, 0.5).
      const vec3 corner = vec3(i & 1, i >> 1 & 1, i >> 2) - 0.5f;
      points.push_back(origin + glm::mat3(space) * (corner * box.value_or(kPlateful)));
    }
  }
  for (vec3& point : points) point += glm::mat3(space) * at;
  return points;
}

CameraPose Shot::Frame() const {
  return FrameSubject(_subject, _rotation, FieldOfView(), _aspect, share);
}

void Shot::TakePlace() {
  const SceneObject* parent = Owner()->Parent();
  _subject = Subject();
  _rotation = (parent ? parent->Rotation() : quat(1, 0, 0, 0)) * FromEuler({pitch, yaw, 0});
  _aspect = Screen::Width() / Screen::Height();
  // Frame reads _subject, _rotation and _aspect, so all three must be set before.
  const CameraPose pose = Frame();
  Owner()->SetPosition(pose.position);
  Owner()->SetRotation(pose.rotation);
  SetSubjectDistance(pose.subjectDistance);
  if (!IsRunning()) _subject = {};  // only previewed
}

void Shot::FitScreen() {
  const float aspect = Screen::Width() / Screen::Height();
  if (aspect == _aspect || _subject.empty()) return;
  const vec3 before = Frame().position;
  _aspect = aspect;
  const CameraPose pose = Frame();
  // Adds only the difference between the two framings, so a position that something else has
  // changed since keeps that change.
  Owner()->SetPosition(Owner()->Position() + pose.position - before);
  SetSubjectDistance(pose.subjectDistance);
}

void Shot::OnDisable() {
  _subject = {};
  VirtualCamera::OnDisable();
}

}  // namespace engine
