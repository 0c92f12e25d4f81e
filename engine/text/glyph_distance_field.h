#pragma once

#include "engine/text/font_face.h"

struct FT_GlyphSlotRec_;

namespace engine {

/// The signed distance field of a loaded glyph. The slot's outline is used up.
GlyphDistanceField RenderDistanceField(FT_GlyphSlotRec_* slot);

}  // namespace engine
