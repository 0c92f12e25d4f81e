#pragma once

#include "engine/data/enumeration.h"

namespace engine {

/// How a movement gathers and loses speed. In starts slowly, Out ends slowly; Back swings past its end.
ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack)

/// What tweens use unless they are told otherwise.
inline constexpr Ease kDefaultEase = Ease::OutQuad;

/// How far the Back eases swing: by a tenth of the way.
inline constexpr float kOvershoot = 1.70158f;

/// The easing function: the progress after a fraction of the time, both from 0 to 1.
float Eased(Ease ease, float time, float overshoot = kOvershoot);

}  // namespace engine
