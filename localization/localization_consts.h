#pragma once

#include <algorithm>
#include <filesystem>
#include <string>

#include "app/folders.h"

namespace Localization {

/// Where the texts and the choice of a language are kept.
namespace LocalizationConsts {
inline constexpr const char* SavedLanguageCodePrefs = "SAVED_LANGUAGE_CODE";
inline constexpr const char* SavedLanguageIsManualPrefs = "SAVED_LANGUAGE_IS_MANUAL";
inline constexpr const char* LanguagesSettingsFile = "Localization/Settings/LanguagesSettings.json";
inline constexpr const char* ConnectionSettingsFile = "Localization/Settings/ConnectionSettings.json";
inline constexpr const char* TextLocalizationFolder = "Localization/Text";
inline constexpr const char* OriginLocalizationValuesPrefix = ".Origin";
inline constexpr const char* ArabicLanguageCodes[] = {"ar", "fa-ir"};  // languages in Arabic letters
inline constexpr const char* HindiLanguageCode = "hi";
inline constexpr const char* HebrewLanguageCode = "he";  // read from the right too

// The spreadsheets that are read when the connection settings name no others. An "ApiKey" is the identifier of the
// document in its address, and no secret.
inline constexpr const char* BaseSpreadsheetDefaultApiKey = "Qw7rTz2mKp9sLd4vXn8bHc3fJy6gNa1eRu5tWo0iMkZq";
// "Main"
inline constexpr const char* BaseSpreadsheetDefaultSheetName = "Основное";
inline constexpr const char* AuthorsSpreadsheetDefaultApiKey = "Vb3-nHq8Ls2Kd7-Pz4Rt9Wm1Xc6-Gy5Jf0Ne8Ua3-Tk2";
inline constexpr const char* AuthorsSpreadsheetDefaultSheetName = "Team-1";
inline constexpr const char* GoogleDocUrl = "/spreadsheets/d/{0}";  // a document, behind the server's address
}  // namespace LocalizationConsts

namespace LocalizationUtils {

inline std::string GetLanguageFileResourcesPath(const std::string& languageCode) {
  return std::string(LocalizationConsts::TextLocalizationFolder) + "/" + languageCode + ".json";
}

// On the disk, for the tools that write the texts.
inline std::filesystem::path GetLocalizationFolderFullPath() {
  return ResourceFolders().front() / LocalizationConsts::TextLocalizationFolder;
}
inline std::filesystem::path GetLanguageFileFullPath(const std::string& languageCode) {
  return ResourceFolders().front() / GetLanguageFileResourcesPath(languageCode);
}

inline bool IsArabicCode(const std::string& languageCode) {
  return std::ranges::count(LocalizationConsts::ArabicLanguageCodes, languageCode) > 0;
}

/// Labels in Hindi are spelled in the glyphs of their font. The same text in plain letters has a key of its own.
inline std::string GetOriginKey(const std::string& key) {
  return key + LocalizationConsts::OriginLocalizationValuesPrefix;
}

}  // namespace LocalizationUtils

}  // namespace Localization
