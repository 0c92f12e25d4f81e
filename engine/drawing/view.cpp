/*
 * Converts between the world and pixels of the target. The matrices are worked out anew at each
 * call from the view's fields and the target's present size, so nothing needs refreshing after a
 * change.
 */
#include "engine/drawing/view.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/platform/screen.h"

namespace engine {

ivec2 View::TargetSize() const {
  return target ? target->Size() : Screen::Size();
}

Rect View::PixelArea() const {
  const vec2 size(TargetSize());
  return {area.x * size.x, area.y * size.y, area.width * size.x, area.height * size.y};
}

float View::Aspect() const {
  const Rect pixels = PixelArea();
  return pixels.height > 0 ? pixels.width / pixels.height : 1;
}

mat4 View::Projection() const {
  if (projection) return *projection;
  const float aspect = Aspect();
  if (orthographic) {
    return glm::orthoLH_NO(-halfHeight * aspect, halfHeight * aspect, -halfHeight, halfHeight, nearPlane, farPlane);
  }
  return glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect, nearPlane, farPlane);
}

mat4 View::WorldToView() const {
  return glm::inverse(Compose(position, rotation, vec3(1)));
}

Ray View::ScreenRay(const vec2& point) const {
  const Rect pixels = PixelArea();
  // From pixels to -1..1 across the view's area: x = 600 in an area 800 wide from 0 gives 0.75,
  // then 0.5.
  const vec2 place = (point - vec2(pixels.x, pixels.y)) / vec2(pixels.width, pixels.height) * 2.0f - 1.0f;
  const mat4 back = glm::inverse(Projection() * WorldToView());
  const vec4 near = back * vec4(place, -1, 1), far = back * vec4(place, 1, 1);
  const vec3 origin = vec3(near) / near.w;
  return {origin, glm::normalize(vec3(far) / far.w - origin)};
}

vec3 View::WorldToScreen(const vec3& point) const {
  const vec3 seen = vec3(WorldToView() * vec4(point, 1));
  const vec4 place = Projection() * vec4(seen, 1);
  const Rect pixels = PixelArea();
  const vec2 share = vec2(place) / place.w * 0.5f + 0.5f;
  return {pixels.x + share.x * pixels.width, pixels.y + share.y * pixels.height, seen.z};
}

// z counts along the forward axis, but the ray starts on the near plane and may slant. With a
// start at 0.1, z = 5 and a cosine of 0.5, the way along the ray is 4.9 / 0.5 = 9.8.
vec3 View::ScreenToWorld(const vec3& pointAndDistance) const {
  const Ray ray = ScreenRay(vec2(pointAndDistance));
  const vec3 forward = rotation * kForward;
  const float start = glm::dot(ray.origin - position, forward);
  return ray.At((pointAndDistance.z - start) / glm::dot(ray.direction, forward));
}

}  // namespace engine
