/*
 * Builds planes, colors, rotations and transforms for the left-handed world, and draws random
 * numbers from one shared generator. FromEuler and ToEuler use the same order of axes, so one
 * undoes the other up to rounding and equivalent angles. After SeedRandom, the same calls draw the
 * same numbers again.
 */
#include "engine/core/math.h"

#include <cmath>
#include <random>

namespace engine {
namespace {

std::mt19937& Generator() {
  static std::mt19937 generator{std::random_device{}()};
  return generator;
}

}  // namespace

Plane Plane::Through(const vec3& point, const vec3& normal) {
  const vec3 unit = glm::normalize(normal);
  // Point (0, 2, 0) with normal (0, 5, 0) gives the normal (0, 1, 0) and the distance -2.
  return {unit, -glm::dot(unit, point)};
}

Color Mix(const Color& from, const Color& to, float fraction) {
  return {from.r + (to.r - from.r) * fraction, from.g + (to.g - from.g) * fraction, from.b + (to.b - from.b) * fraction,
          from.a + (to.a - from.a) * fraction};
}

quat FromEuler(const vec3& degrees) {
  const vec3 half = glm::radians(degrees) * 0.5f;
  const quat x(std::cos(half.x), std::sin(half.x), 0, 0);
  const quat y(std::cos(half.y), 0, std::sin(half.y), 0);
  const quat z(std::cos(half.z), 0, 0, std::sin(half.z));
  return y * x * z;
}

vec3 ToEuler(const quat& rotation) {
  const glm::mat3 m = glm::mat3_cast(glm::normalize(rotation));
  // m = Ry * Rx * Rz, columns first: m[2][1] is -sin(x).
  const float sine = glm::clamp(-m[2][1], -1.0f, 1.0f);
  vec3 radians;
  radians.x = std::asin(sine);
  if (std::abs(sine) < 0.99999f) {
    radians.y = std::atan2(m[2][0], m[2][2]);
    radians.z = std::atan2(m[0][1], m[1][1]);
  } else {  // gimbal lock: y and z turn about one axis, so y takes it all
    radians.y = std::atan2(-m[0][2], m[0][0]);
    radians.z = 0;
  }
  vec3 degrees = glm::degrees(radians);
  for (int axis = 0; axis < 3; ++axis) {
    if (degrees[axis] < 0) degrees[axis] += 360;
    // A tiny negative angle plus 360 can round to exactly 360, which has to become 0.
    if (degrees[axis] >= 360) degrees[axis] -= 360;
  }
  return degrees;
}

quat LookAlong(const vec3& forward, const vec3& up) {
  const float length = glm::length(forward);
  if (length < 1e-6f) return quat(1, 0, 0, 0);
  const vec3 z = forward / length;
  vec3 x = glm::cross(up, z);
  // With `up` along `forward` the cross product vanishes, so another axis steps in that can't be
  // parallel to z.
  if (glm::length(x) < 1e-6f) x = glm::cross(std::abs(z.y) > 0.9f ? kForward : kUp, z);
  x = glm::normalize(x);
  return glm::normalize(glm::quat_cast(glm::mat3(x, glm::cross(z, x), z)));
}

mat4 Compose(const vec3& position, const quat& rotation, const vec3& scale) {
  const glm::mat3 turn = glm::mat3_cast(rotation);
  // Scaling the columns makes the scale act first, then the rotation, then the move.
  return mat4(vec4(turn[0] * scale.x, 0), vec4(turn[1] * scale.y, 0), vec4(turn[2] * scale.z, 0), vec4(position, 1));
}

float RandomFloat(float from, float to) {
  if (from >= to) return from;
  // The distribution leaves out its upper end, so it gets the next float above `to`, and `to`
  // itself can come up.
  return std::uniform_real_distribution<float>(from, std::nextafter(to, to + 1))(Generator());
}

int RandomInt(int from, int to) {
  if (from >= to) return from;
  return std::uniform_int_distribution<int>(from, to - 1)(Generator());
}

vec3 RandomInUnitSphere() {
  for (;;) {
    const vec3 point(RandomFloat(-1, 1), RandomFloat(-1, 1), RandomFloat(-1, 1));
    // Points of the cube outside the sphere are thrown away, which keeps the spread even; about
    // half of them pass.
    if (glm::dot(point, point) <= 1) return point;
  }
}

void SeedRandom(unsigned seed) {
  Generator().seed(seed);
}

}  // namespace engine
