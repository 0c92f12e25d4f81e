/*
 * Interpolates camera poses and works out damping. Mix blends each part by itself and then
 * corrects the lean of the rotation, since a slerp between two level views can tilt the horizon on
 * its way.
 */
#include "engine/cameras/camera_pose.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/constants.hpp>

namespace engine {
namespace {

/// How far the camera leans to the side, in radians.
float Lean(const quat& rotation) {
  const vec3 forward = rotation * kForward, right = rotation * kRight;
  const vec3 level = glm::cross(kUp, forward);
  return std::atan2(glm::dot(right, glm::cross(forward, level)), glm::dot(right, level));
}

/// How much "level" means for it: 0 for one that looks straight up or down.
float Levelness(const quat& rotation) {
  const vec3 forward = rotation * kForward;
  // Within about 6 degrees of the vertical (0.1) the lean is not corrected at all; from 0.4 on it
  // is corrected fully.
  return glm::smoothstep(0.1f, 0.4f, glm::length(vec2(forward.x, forward.z)));
}

}  // namespace

CameraPose Mix(const CameraPose& from, const CameraPose& to, float weight) {
  CameraPose pose;
  pose.position = glm::mix(from.position, to.position, weight);
  pose.fieldOfView = glm::mix(from.fieldOfView, to.fieldOfView, weight);
  // The weight of a custom curve may leave 0 to 1; the distance must stay between its two ends.
  pose.subjectDistance = glm::mix(from.subjectDistance, to.subjectDistance, glm::clamp(weight, 0.0f, 1.0f));
  pose.rotation = glm::slerp(from.rotation, to.rotation, weight);
  const float levelness = std::min({Levelness(from.rotation), Levelness(to.rotation), Levelness(pose.rotation)});
  if (levelness > 0) {
    const auto wrapped = [](float angle) { return std::remainder(angle, glm::two_pi<float>()); };
    const float start = Lean(from.rotation);
    // Wrapping takes the short way round: from 170 to -170 degrees the lean changes by 20, not by
    // -340.
    const float lean = start + wrapped(Lean(to.rotation) - start) * weight;
    const float excess = wrapped(lean - Lean(pose.rotation)) * levelness;
    // Turning about the camera's own forward axis changes the lean but not where it looks.
    pose.rotation = glm::normalize(pose.rotation * glm::angleAxis(excess, kForward));
  }
  return pose;
}

// Independent of the frame rate: two steps of half the damping time leave 0.1 * 0.1 = 0.01 of the
// way, just as one whole step does. Endless seconds give 1.
float DampingFraction(float damping, float seconds) {
  if (damping <= 0) return 1;
  static const float kLeft = std::log(0.01f);
  return 1 - std::exp(kLeft * seconds / damping);
}

}  // namespace engine
