#pragma once

#include <span>
#include <string>
#include <string_view>

namespace engine {

/// For the log line of a misspelt name: "; did you mean \"Table\"?", or nothing when no known name is like it. By
/// Levenshtein distance, whatever the case.
std::string DidYouMean(std::string_view wrong, std::span<const std::string> known);

}  // namespace engine
