#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/lifetime.h"
#include "engine/core/math.h"
#include "engine/data/enumeration.h"
#include "engine/drawing/texture.h"

namespace engine {

struct Ray {
  vec3 origin{0};
  vec3 direction = kForward;  // of length 1
  vec3 At(float distance) const { return origin + direction * distance; }
};

/// One look at the scene: from where, through which lens, at what, into what. Points on the target are pixels from its
/// lower left corner.
struct View {
  ENUM_IN_CLASS(Clear, All, Depth, Nothing)

  vec3 position{0};
  quat rotation{1, 0, 0, 0};

  bool orthographic = false;
  float fieldOfView = 60;  // degrees, from the lower edge to the upper one
  float halfHeight = 5;    // of what an orthographic view shows
  float nearPlane = 0.1f;
  float farPlane = 100;
  std::optional<mat4> projection;  // instead of the lens above
  Rect area{0, 0, 1, 1};           // the share of the target that it fills

  std::uint32_t layers = ~0u;  // a bit for each layer that it sees
  Clear clear = Clear::All;
  Color background{0.62f, 0.82f, 0.78f, 1};
  Ref<RenderTexture> target;  // none: the screen
  bool shadows = true;
  bool blurred = true;  // whether the blur and tint volume reaches it

  ivec2 TargetSize() const;
  /// What it fills, in pixels of the target.
  Rect PixelArea() const;
  float Aspect() const;
  mat4 Projection() const;
  mat4 WorldToView() const;

  Ray ScreenRay(const vec2& point) const;
  /// z is the distance in front of the camera.
  vec3 WorldToScreen(const vec3& point) const;
  vec3 ScreenToWorld(const vec3& pointAndDistance) const;
};

}  // namespace engine
