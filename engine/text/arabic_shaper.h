#pragma once

#include <string>
#include <string_view>

namespace engine {

/// A line of Arabic for a label that sets its characters one by one from the right: letters take the forms that join
/// them, vowel marks are left out, and what reads from the left (Latin words, numbers) is turned round, so that the
/// label turns it back. Tags such as <color=#FF8000> and placeholders such as {0} stay as they are. Hebrew, whose
/// letters don't join, is prepared in the same way.
std::string ShapeArabicLine(std::string_view utf8);

/// Arabic or Hebrew ones.
bool HasRightToLeftLetters(std::string_view utf8);

}  // namespace engine
