#pragma once

#include "engine/text/font_face.h"

struct FT_GlyphSlotRec_;

namespace engine {

/// Measures how far each pixel is from the outline of a loaded glyph. The slot's outline is used up.
GlyphPicture DrawDistances(FT_GlyphSlotRec_* slot);

}  // namespace engine
