#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/reflected.h"

namespace Localization {

/// All texts of one language, by their keys ("Common.AppName"); one file.
struct LocalizationLanguage {
  REFLECTED_RECORD(LocalizationLanguage)

  /// With the texts of its base languages; nothing when its own file is missing or broken.
  static std::optional<LocalizationLanguage> Load(const std::string& languageCode);

  std::string LanguageCode;
  std::string BaseLanguageCode;  // of a regional variant, whose file has only the texts that differ
  std::map<std::string, std::string> TextValues;
};

struct LocalizationLanguagesSettingsData {
  REFLECTED_RECORD(LocalizationLanguagesSettingsData)

  std::string DefaultLanguageCode = "en";  // for devices in another language
  bool AutoDetectLanguage = true;          // each start in the device's language, whatever was chosen before
  std::vector<std::string> SupportedLanguages;
};

/// The languages that the game comes with.
class LocalizationLanguagesSettings {
 public:
  /// With an error in the log when the file is missing.
  static LocalizationLanguagesSettingsData Load();

  const std::string& DefaultLanguageCode() const { return _languagesSettingsData.DefaultLanguageCode; }
  bool AutoDetectLanguage() const { return _languagesSettingsData.AutoDetectLanguage; }
  const std::vector<std::string>& SupportedLanguages() const { return _languagesSettingsData.SupportedLanguages; }

 private:
  LocalizationLanguagesSettingsData _languagesSettingsData = Load();
};

}  // namespace Localization
