#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// For each character, whether a line may begin with it, by Unicode's line breaking algorithm. Thai, which has no
/// spaces between its words, breaks by a dictionary; Japanese between phrases, and Korean only at spaces.
/// `language` is a code such as "ja".
std::vector<bool> FindLineStarts(std::u32string_view text, const std::string& language);

}  // namespace engine
