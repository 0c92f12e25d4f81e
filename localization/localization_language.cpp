#include "localization/localization_language.h"

#include "app/storage/file_manager.h"
#include "localization/localization_consts.h"

namespace Localization {

REFLECT(LocalizationLanguage, void, LanguageCode, TextValues)
REFLECT(LocalizationLanguagesSettings, void, DefaultLanguageCode, AutoDetectLanguage, SupportedLanguages)

LocalizationLanguagesSettings LocalizationLanguagesSettings::Load() {
  const char* const file = LocalizationConsts::LanguagesSettingsFile;
  auto settings = Common::Utils::FileManager::LoadFromResources<LocalizationLanguagesSettings>(file);
  if (!settings || settings->SupportedLanguages.empty()) {
    engine::LogError(file, " is missing or lists no \"SupportedLanguages\": the game stays in its default language");
  }
  if (!settings) return {};
  if (settings->DefaultLanguageCode.empty())
    settings->DefaultLanguageCode = LocalizationLanguagesSettings().DefaultLanguageCode;
  return *std::move(settings);
}

}  // namespace Localization
