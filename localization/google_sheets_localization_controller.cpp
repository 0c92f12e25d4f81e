/*
 * Holds the texts of one language and answers lookups by key from them. The constructor and later
 * changes both go through LocalizationChange, which loads a record, stores its code and then tells
 * the listeners. The code read afterwards is the one inside the loaded record, so it can differ
 * from the one asked for.
 */
#include "localization/google_sheets_localization_controller.h"

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "engine/engine.h"
#include "engine/text/text.h"
#include "localization/localization_consts.h"

namespace Localization {

using namespace LocalizationConsts;

REFLECT(GoogleSheetsLocalizationController, Service, _debugService)

static constexpr engine::Color kRed{1, 0, 0, 1};

/// A listed language may lack its file: then the game speaks its default language, or else shows no texts.
static LocalizationLanguage Load(const std::string& code, const std::string& defaultCode) {
  const std::string file = LocalizationUtils::GetLanguageFileResourcesPath(code);
  auto language = LocalizationLanguage::Load(code);
  if (language) return *std::move(language);
  engine::LogError(file, " is missing or broken, though the language is listed in ", LanguagesSettingsFile);
  // The second call has equal codes, so this repeats once at most. With "en" as default, a broken
  // "pt-br" tries "en", and if that fails too, an empty record carries "en".
  if (code != defaultCode) return Load(defaultCode, defaultCode);
  LocalizationLanguage none;
  none.LanguageCode = code;
  return none;
}

GoogleSheetsLocalizationController::GoogleSheetsLocalizationController()
    : _savedLanguageCode(SavedLanguageCodePrefs, _appLanguageDefinition.GetLanguageCode()),
      _isManualLanguage(SavedLanguageIsManualPrefs, false) {
  // False leaves the stored manual flag as it was, since no player has chosen at this point.
  LocalizationChange(_appLanguageDefinition.AutoDetectLanguage() ? GetLanguageCode() : _savedLanguageCode.Value(),
                     false);
}

std::string GoogleSheetsLocalizationController::CurrentRawLanguageCode() const {
  if (!_isManualLanguage.Value()) return _rawLanguageDefinition.GetLanguageCode();
  const std::string current = CurrentLanguageCode();
  // The fallback is the game's default, not the raw list's own: "fa-ir" is absent from that list
  // and ends up here.
  return _rawLanguageDefinition.IsLanguageSupported(current) ? current : DefaultLanguageCode();
}

bool GoogleSheetsLocalizationController::IsArabic() const {
  return LocalizationUtils::IsArabicCode(CurrentLanguageCode());
}

bool GoogleSheetsLocalizationController::IsHindi() const {
  return CurrentLanguageCode() == HindiLanguageCode;
}

void GoogleSheetsLocalizationController::LocalizationChange(const std::string& languageCode, bool isManual) {
  const bool supported = _appLanguageDefinition.IsLanguageSupported(languageCode);
  if (isManual) _isManualLanguage.SetValue(true);
  // An unsupported code gives way to the device's best fit. Loading comes before the event,
  // because listeners read the new code and texts while it is raised.
  _currentLanguage = Load(supported ? languageCode : GetLanguageCode(), DefaultLanguageCode());
  const std::string code = CurrentLanguageCode();
  _savedLanguageCode.SetValue(code);
  engine::Text::SetUsualLanguage(code);
  OnLocalizationChange(code);
}

std::string GoogleSheetsLocalizationController::GetText(const std::string& key, bool origin) const {
  // In Hindi with `origin`, "Common.AppName" is looked up as "Common.AppName.Origin"; other
  // languages use the plain key.
  const std::string wanted = origin && IsHindi() ? LocalizationUtils::GetOriginKey(key) : key;
  const auto found = _currentLanguage.TextValues.find(wanted);
  const bool exists = found != _currentLanguage.TextValues.end();
  if (exists && !found->second.empty()) return found->second;
  // A missing key logs both lines, an empty value just the second; either way the caller gets an
  // empty string.
  if (!exists) _debugService->Log("Missing text with key: " + wanted, kRed);
  _debugService->Log("Empty localized text with key: " + wanted + ", languageCode: " + CurrentLanguageCode(), kRed);
  return {};
}

engine::Template* GoogleSheetsLocalizationController::GetObjectTemplate(const std::string& key) const {
  const std::string code = CurrentLanguageCode();
  engine::Assets& assets = engine::Engine::Current().Services().GetAssets();
  engine::Template* const found = assets.Load<engine::Template>("Localization/Prefabs/" + code + "/" + key);
  if (!found) engine::LogError("Missing localized prefab with key: ", key, ", languageCode: ", code);
  return found;
}

}  // namespace Localization
