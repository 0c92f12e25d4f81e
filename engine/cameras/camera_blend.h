#pragma once

#include "engine/core/curve.h"
#include "engine/data/enumeration.h"
#include "engine/data/reflected.h"

namespace engine {

/// How the view gets from one virtual camera to the next. Out is about leaving the old shot, In about reaching the new
/// one: softly with Ease, at full speed with Hard.
ENUM(BlendStyle, Cut, EaseInOut, EaseIn, EaseOut, HardIn, HardOut, Linear, Custom)

struct CameraBlend {
  REFLECTED_RECORD(CameraBlend)

  BlendStyle style = BlendStyle::EaseInOut;
  float time = 2;  // seconds
  Curve curve;     // for Custom; over its whole length

  bool IsCut() const { return style == BlendStyle::Cut || time <= 0; }
  /// The new shot's weight after a fraction of the time.
  float Weight(float fraction) const;
};

}  // namespace engine
