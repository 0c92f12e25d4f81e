/*
 * Turns what the device reports into a code that a given set of languages contains.
 * GetLanguageCode tries the full locale, then the bare language, then the default; subclasses
 * supply the set, its default and, for the game, a special second step. Codes are compared
 * exactly, so device strings are lowered and known variants renamed before the lookup.
 */
#include "localization/language_definition.h"

#include <algorithm>
#include <cctype>

#include "engine/platform/device.h"

namespace Localization {
namespace {

constexpr const char* kSupportedRawLanguageCodes[] = {
    "ru", "uk", "be", "kk", "en", "en-gb", "en-ca", "ar",    "de", "es", "es-mx", "es-cl", "fr",    "fr-ca", "hi",
    "id", "it", "ja", "ko", "ms", "pl",    "pt",    "pt-br", "th", "tr", "vi",    "zh",    "zh-tw", "he"};

std::string Lowered(std::string text) {
  // The unsigned type matters: std::tolower is undefined for most negative values, which a plain
  // char may hold.
  std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return std::tolower(c); });
  return text;
}

}  // namespace

std::string AbstractLanguageDefinition::GetLanguageCode() const {
  for (const std::string& code : {GetLanguageWithDialect(), GetLanguage()}) {
    // A locale "de-at" outside the set is passed over and the bare language tried; an empty code
    // means no candidate.
    if (!code.empty() && IsLanguageSupported(code)) return code;
  }
  return DefaultLanguageCode();
}

std::string AbstractLanguageDefinition::GetLanguageWithDialect() const {
  std::string code = Lowered(engine::Device::Locale());
  // Has to precede the comparisons: "zh_Hant_HK" becomes "zh-hant-hk" and only then matches
  // "zh-hant".
  std::replace(code.begin(), code.end(), '_', '-');
  if (code == "es-us") return "es-mx";
  // Hong Kong and Taiwan share the traditional letters.
  if (code == "zh-hk" || code.find("zh-hant") != std::string::npos) return "zh-tw";
  return code;
}

std::string AbstractLanguageDefinition::GetLanguage() const {
  const std::string code = Lowered(engine::Device::Language());
  // Older phones keep outdated codes.
  if (code == "ua") return "uk";
  if (code == "iw") return "he";
  if (code == "in") return "id";
  return code;
}

bool RawLanguageDefinition::IsLanguageSupported(const std::string& languageCode) const {
  return std::find(std::begin(kSupportedRawLanguageCodes), std::end(kSupportedRawLanguageCodes), languageCode) !=
         std::end(kSupportedRawLanguageCodes);
}

bool AppLanguageDefinition::IsLanguageSupported(const std::string& languageCode) const {
  const auto& codes = _languagesSettings.SupportedLanguages();
  return std::find(codes.begin(), codes.end(), languageCode) != codes.end();
}

std::string AppLanguageDefinition::GetLanguage() const {
  const std::string code = AbstractLanguageDefinition::GetLanguage();
  if (IsLanguageSupported(code)) return code;
  // With "ru" listed but not "be", a "be" device gets "ru". The empty string sends other devices
  // on to the default in GetLanguageCode.
  return (code == "uk" || code == "be") && IsLanguageSupported("ru") ? "ru" : "";
}

}  // namespace Localization
