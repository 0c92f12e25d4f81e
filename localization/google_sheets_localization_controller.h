#pragma once

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"
#include "localization/i_localization_controller.h"
#include "localization/language_definition.h"

namespace App {
class IDebugService;
}

namespace Localization {

/// Takes the texts from files, one for each language, that were filled from the translators' spreadsheets. The first
/// language is there as soon as the controller is.
class GoogleSheetsLocalizationController : public engine::Service, public ILocalizationController {
  REFLECTED(GoogleSheetsLocalizationController)
 public:
  GoogleSheetsLocalizationController();

  std::string DefaultLanguageCode() const override { return _appLanguageDefinition.DefaultLanguageCode(); }
  std::string CurrentRawLanguageCode() const override;
  std::string CurrentLanguageCode() const override { return _currentLanguage.LanguageCode; }
  bool IsArabic() const override;
  bool IsHindi() const override;

  std::string GetLanguageCode() const override { return _appLanguageDefinition.GetLanguageCode(); }
  void LocalizationChange(const std::string& languageCode, bool isManual) override;

  bool HasText(const std::string& key) const override { return _currentLanguage.TextValues.contains(key); }
  std::string GetText(const std::string& key, bool origin) const override;
  engine::Template* GetObjectTemplate(const std::string& key) const override;

 private:
  engine::Injected<App::IDebugService> _debugService;
  RawLanguageDefinition _rawLanguageDefinition;
  AppLanguageDefinition _appLanguageDefinition;
  App::SerializedPrefsString _savedLanguageCode;
  App::SerializedPrefsBool _isManualLanguage;
  LocalizationLanguage _currentLanguage;
};

/// Binds the texts for the whole process.
class LocalizationInstaller {
 public:
  template <class T>
  static void Install(engine::Container& container) {
    container.BindTo<ILocalizationController, T>().Eager();
  }
};

}  // namespace Localization
