/*
 * Joins two fragment lists from the resources into one regular expression and tries it at the
 * start of a text. The text is widened and put in small letters first, so that a Cyrillic letter
 * counts as one character and matches the fragments.
 */
#include "ui/input/censor.h"

#include <algorithm>
#include <regex>

#include "app/storage/file_manager.h"
#include "engine/data/codecs.h"
#include "engine/text/rich_text.h"

namespace Common::Utils::Censure {

using Fragments = std::vector<std::string>;

const Fragments& CensorDictionary::Pretex() {
  static const Fragments list = FileManager::LoadFromResources<Fragments>("Configs/Censor/prefixes.json").value();
  return list;
}

const Fragments& CensorDictionary::Badwords() {
  static const Fragments list = FileManager::LoadFromResources<Fragments>("Configs/Censor/roots.json").value();
  return list;
}

static std::wstring Wide(const std::string& utf8) {
  const std::u32string letters = engine::FromUtf8(utf8);
  return {letters.begin(), letters.end()};
}

/// By hand, since the process's locale need not know Cyrillic.
static wchar_t SmallLetter(wchar_t letter) {
  // In both alphabets the small letters stand 32 places after the capitals, so one shift serves
  // them; Ё lies outside that range and needs its own case.
  if ((letter >= L'A' && letter <= L'Z') || (letter >= L'А' && letter <= L'Я')) return letter + (L'a' - L'A');
  return letter == L'Ё' ? L'ё' : letter;
}

// The list {a, b} becomes (?:a|b). Without the group, the ? after the prefixes would bind to the
// last alternative only.
static std::string AnyOf(const Fragments& fragments) {
  std::string choice;
  for (const std::string& fragment : fragments) choice += (choice.empty() ? "" : "|") + fragment;
  return "(?:" + choice + ")";
}

bool Censor::ContainsObsceneLanguage(const std::string& text) {
  static const std::wregex pattern(Wide(AnyOf(CensorDictionary::Pretex()) + "?" + AnyOf(CensorDictionary::Badwords())));
  std::wstring letters = Wide(text);
  std::transform(letters.begin(), letters.end(), letters.begin(), SmallLetter);
  // match_continuous pins the match to the first character: a root further on is not found, but
  // anything may follow a match.
  return std::regex_search(letters, pattern, std::regex_constants::match_continuous);
}

}  // namespace Common::Utils::Censure
