#pragma once

#include <string>
#include <vector>

namespace Common::Utils::Censure {

/// Pieces of regular expressions in small letters, from resources/Configs/Censor/.
struct CensorDictionary {
  static const std::vector<std::string>& Pretex();    // what may stand before a root
  static const std::vector<std::string>& Badwords();  // the roots
};

/// A filter for short typed texts.
struct Censor {
  /// Whether the text begins with an obscene Russian word, also one in Latin look-alikes or with spaced letters.
  static bool ContainsObsceneLanguage(const std::string& text);
};

}  // namespace Common::Utils::Censure
