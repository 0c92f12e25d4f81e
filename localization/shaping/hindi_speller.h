#pragma once

#include <string_view>
#include <vector>

#include "engine/text/rich_text.h"

namespace Localization {

/// The other way round than HindiConverter: the installed fonts join Devanagari themselves, so a label that is given
/// the glyphs of the Hindi font takes this as its speller.
void SpellHindiPlainly(std::vector<engine::RichCharacter>& characters);

/// Whether a text has Bengali, Gurmukhi or Gujarati letters, whose places those glyphs borrow.
bool HasBorrowedLetters(std::string_view utf8);

}  // namespace Localization
