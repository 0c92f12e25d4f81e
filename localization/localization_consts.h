#pragma once

#include <string>

namespace Localization {

/// Where the texts and the choice of a language are kept.
namespace LocalizationConsts {
inline constexpr const char* SavedLanguageCodePrefs = "SAVED_LANGUAGE_CODE";
inline constexpr const char* SavedLanguageIsManualPrefs = "SAVED_LANGUAGE_IS_MANUAL";
inline constexpr const char* LanguagesSettingsFile = "Localization/Settings/LanguagesSettings.json";
inline constexpr const char* TextLocalizationFolder = "Localization/Text";
inline constexpr const char* OriginLocalizationValuesPrefix = ".Origin";
inline constexpr const char* ArabicLanguageCodes[] = {"ar", "fa-ir"};  // languages in Arabic letters
inline constexpr const char* HindiLanguageCode = "hi";
}  // namespace LocalizationConsts

namespace LocalizationUtils {

inline std::string GetLanguageFileResourcesPath(const std::string& languageCode) {
  return std::string(LocalizationConsts::TextLocalizationFolder) + "/" + languageCode + ".json";
}

/// Labels in Hindi are spelled in the glyphs of their font. The same text in plain letters has a key of its own.
inline std::string GetOriginKey(const std::string& key) {
  return key + LocalizationConsts::OriginLocalizationValuesPrefix;
}

}  // namespace LocalizationUtils

}  // namespace Localization
