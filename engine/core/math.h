#pragma once

#include <cstdint>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace engine {

// The world is left-handed: x right, y up, z forward, and cameras look along +z. Units are metres.
// Front faces run clockwise as seen from outside.

using glm::ivec2;
using glm::mat4;
using glm::quat;
using glm::vec2;
using glm::vec3;
using glm::vec4;

inline constexpr vec3 kRight{1, 0, 0};
inline constexpr vec3 kUp{0, 1, 0};
inline constexpr vec3 kForward{0, 0, 1};

/// Red, green, blue and alpha from 0 to 1, as an artist picks them (not linear light).
struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  friend bool operator==(const Color&, const Color&) = default;
};
Color Mix(const Color& from, const Color& to, float fraction);
/// One channel of a colour, from 0..1 to 0..255.
inline std::uint8_t ToByte(float fraction) {
  return std::uint8_t(glm::clamp(fraction, 0.0f, 1.0f) * 255 + 0.5f);
}

/// A rectangle on the screen, in a camera's viewport or in a picture. (x, y) is its lower left corner.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  bool Contains(const vec2& p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
  friend bool operator==(const Rect&, const Rect&) = default;
};

/// The points p with dot(normal, p) + distance = 0. The normal has length 1 and points to the positive side.
struct Plane {
  vec3 normal = kUp;
  float distance = 0;

  static Plane Through(const vec3& point, const vec3& normal);
  float SignedDistance(const vec3& point) const { return glm::dot(normal, point) + distance; }
};

/// Euler angles in degrees, applied z first, then x, then y.
quat FromEuler(const vec3& degrees);
/// The rotation as Euler angles from 0 to 360.
vec3 ToEuler(const quat& rotation);
/// The look rotation whose z axis is `forward`.
quat LookAlong(const vec3& forward, const vec3& up = kUp);

mat4 Compose(const vec3& position, const quat& rotation, const vec3& scale);

/// The engine's own generator, for random picks.
float RandomFloat(float from, float to);  // both ends included
int RandomInt(int from, int to);          // the upper end excluded
vec3 RandomInUnitSphere();
void SeedRandom(unsigned seed);

}  // namespace engine
