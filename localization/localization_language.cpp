/*
 * Reads language records and the language settings from resource files and fills their gaps. A
 * regional record is completed by walking its chain of bases, nearest first, while settings fall
 * back to built-in values. A language whose own file can't be read yields nothing, but a lost base
 * costs only the texts from there on.
 */
#include "localization/localization_language.h"

#include <set>

#include "app/storage/file_manager.h"
#include "localization/localization_consts.h"

namespace Localization {

REFLECT(LocalizationLanguage, void, LanguageCode, BaseLanguageCode, TextValues)
REFLECT(LocalizationLanguagesSettingsData, void, DefaultLanguageCode, AutoDetectLanguage, SupportedLanguages)

std::optional<LocalizationLanguage> LocalizationLanguage::Load(const std::string& languageCode) {
  const auto read = [](const std::string& code) {
    const std::string file = LocalizationUtils::GetLanguageFileResourcesPath(code);
    return Common::Utils::FileManager::LoadFromResources<LocalizationLanguage>(file);
  };
  std::optional<LocalizationLanguage> language = read(languageCode);
  if (!language) return language;
  std::set<std::string> seen{languageCode};
  // The set ends a circle of bases: from "pt-br" to "pt" and back, insert reports a code already
  // seen and the walk stops.
  for (std::string code = language->BaseLanguageCode; !code.empty() && seen.insert(code).second;) {
    std::optional<LocalizationLanguage> base = read(code);
    if (!base) {
      engine::LogError("the language \"", languageCode, "\" lacks the texts of its base, \"", code, "\"");
      break;
    }
    // Keys already present are kept by merge, so a variant's text wins over its base's, and a
    // nearer base over a farther one.
    language->TextValues.merge(base->TextValues);
    code = base->BaseLanguageCode;
  }
  return language;
}

LocalizationLanguagesSettingsData LocalizationLanguagesSettings::Load() {
  const char* const file = LocalizationConsts::LanguagesSettingsFile;
  auto settings = Common::Utils::FileManager::LoadFromResources<LocalizationLanguagesSettingsData>(file);
  if (!settings || settings->SupportedLanguages.empty()) {
    engine::LogError(file, " is missing or lists no \"SupportedLanguages\": the game stays in its default language");
  }
  // The built-in values are "en", automatic detection and an empty list, in which no code counts
  // as supported.
  if (!settings) return {};
  if (settings->DefaultLanguageCode.empty())
    settings->DefaultLanguageCode = LocalizationLanguagesSettingsData().DefaultLanguageCode;
  return *std::move(settings);
}

}  // namespace Localization
