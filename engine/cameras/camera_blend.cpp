/*
 * Maps the elapsed fraction of a blend to the new shot's weight, by a fixed formula for each style
 * or by the user's curve.
 */
#include "engine/cameras/camera_blend.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(CameraBlend, void, style, time, curve)

float CameraBlend::Weight(float fraction) const {
  const float t = glm::clamp(fraction, 0.0f, 1.0f), left = 1 - t;
  switch (style) {
    case BlendStyle::Cut:
      return 1;
    case BlendStyle::EaseInOut:
      return t * t * (3 - 2 * t);
    case BlendStyle::EaseIn:
      // Starts at slope 1 and arrives at slope 0; halfway it is already at 0.5 * 1.25 = 0.625.
      return t * (1 + t - t * t);
    case BlendStyle::EaseOut:
      return 1 - left * (1 + left - left * left);
    case BlendStyle::HardIn:
      return t * t * t;
    case BlendStyle::HardOut:
      return 1 - left * left * left;
    case BlendStyle::Linear:
      return t;
    case BlendStyle::Custom:
      return curve(t * curve.Length());
  }
  return t;
}

}  // namespace engine
