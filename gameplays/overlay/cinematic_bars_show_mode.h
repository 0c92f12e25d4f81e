#pragma once

#include "engine/data/enumeration.h"

namespace Kitchen::Overlay {

/// The look of a step: Hide for playing, Show for watching, Inherited to keep that of the step before.
ENUM(CinematicBarsShowMode, Hide = 0, Inherited = 10, Show = 20)

}  // namespace Kitchen::Overlay
