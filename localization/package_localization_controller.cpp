/*
 * Puts a language manager behind the game's localization interface. Text lookups go straight to
 * the manager. A choice of language is saved to the preferences and read back by DetectLanguage,
 * and the manager's change event carries it on to texts and listeners.
 */
#include "localization/package_localization_controller.h"

#include <stdexcept>

#include "engine/platform/device.h"
#include "engine/platform/preferences.h"
#include "engine/text/text.h"
#include "localization/localization_consts.h"

namespace Localization {

PackageLocalizationController::PackageLocalizationController(ILanguageManager& manager) : _manager(manager) {
  _manager.KeepAcrossScenes();
  // Subscribed before DetectLanguage runs, so that a change made there is heard. The usual text
  // language is set before listeners are told.
  _manager.OnChangeLanguage += {this, [this] {
                                  engine::Text::SetUsualLanguage(CurrentLanguageCode());
                                  OnLocalizationChange(CurrentLanguageCode());
                                }};
  DetectLanguage();
}

bool PackageLocalizationController::IsArabic() const {
  return LocalizationUtils::IsArabicCode(CurrentLanguageCode());
}

bool PackageLocalizationController::IsHindi() const {
  return CurrentLanguageCode() == LocalizationConsts::HindiLanguageCode;
}

std::string PackageLocalizationController::GetLanguageCode() const {
  throw std::logic_error("PackageLocalizationController::GetLanguageCode is not implemented");
}

void PackageLocalizationController::LocalizationChange(const std::string& languageCode, bool) {
  // An unsupported code changes nothing, not even the saved one.
  if (!_manager.IsCultureSupported(languageCode)) return;
  engine::Preferences::SetString(LocalizationConsts::SavedLanguageCodePrefs, languageCode);
  DetectLanguage();
}

void PackageLocalizationController::DetectLanguage() {
  const std::string saved = engine::Preferences::GetString(LocalizationConsts::SavedLanguageCodePrefs, "");
  if (!saved.empty()) return _manager.ChangeLanguage(saved);
  const std::optional<std::string> culture = CultureForDevice();
  // Nothing is saved in this case, so the next start asks the device again.
  if (!culture) return;
  _manager.ChangeLanguage(*culture);
  engine::Preferences::SetString(LocalizationConsts::SavedLanguageCodePrefs, CurrentLanguageCode());
}

std::optional<std::string> PackageLocalizationController::CultureForDevice() const {
  if (std::optional<std::string> own = _manager.SupportedDeviceCulture()) return own;
  const std::string language = engine::Device::Language();
  const bool readsRussian = language == "ru" || language == "uk" || language == "be";
  // A device set to "uk" gets "ru" only if the package has no culture of the device's own and
  // supports "ru".
  if (readsRussian && _manager.IsCultureSupported("ru")) return "ru";
  if (language == "zh" && _manager.IsCultureSupported("zh-CN")) return "zh-CN";
  return std::nullopt;
}

}  // namespace Localization
