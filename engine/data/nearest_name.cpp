/*
 * Finds the known name that takes the fewest single-letter edits to reach from a misspelt one, and
 * words it as a hint. DidYouMean lowers its limit with each better name, so Distance runs only
 * where the lengths still allow an improvement.
 */
#include "engine/data/nearest_name.h"

#include <algorithm>
#include <cctype>
#include <numeric>
#include <vector>

#include "engine/core/log.h"

namespace engine {
namespace {

std::size_t Distance(std::string_view a, std::string_view b) {
  std::vector<std::size_t> row(b.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (std::size_t i = 0; i < a.size(); ++i) {
    // A single row stands for the whole table; diagonal saves the value up and to the left before
    // it is overwritten.
    std::size_t diagonal = std::exchange(row[0], i + 1);
    for (std::size_t j = 0; j < b.size(); ++j) {
      const bool same =
          std::tolower(static_cast<unsigned char>(a[i])) == std::tolower(static_cast<unsigned char>(b[j]));
      const std::size_t changed = diagonal + (same ? 0 : 1);
      diagonal = row[j + 1];
      row[j + 1] = std::min({changed, row[j] + 1, row[j + 1] + 1});
    }
  }
  return row.back();
}

}  // namespace

std::string DidYouMean(std::string_view wrong, std::span<const std::string> known) {
  const std::string* nearest = nullptr;
  // For "Tabel" this is (5 + 1) / 3 + 1 = 3, so up to 2 edits count, and "Table" is just within
  // reach.
  std::size_t least = (wrong.size() + 1) / 3 + 1;  // further away it is another word
  for (const std::string& name : known) {
    const std::size_t difference = std::max(name.size(), wrong.size()) - std::min(name.size(), wrong.size());
    // The distance is never less than the difference in length.
    if (name == wrong || difference >= least) continue;
    if (const std::size_t distance = Distance(wrong, name); distance < least) least = distance, nearest = &name;
  }
  return nearest ? Concat("; did you mean \"", *nearest, "\"?") : "";
}

}  // namespace engine
