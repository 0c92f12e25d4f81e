#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/data/reflected.h"

namespace Localization {

/// All texts of one language, by their keys ("Common.AppName"); one file.
struct LocalizationLanguage {
  REFLECTED_RECORD(LocalizationLanguage)

  std::string LanguageCode;
  std::map<std::string, std::string> TextValues;
};

/// The languages that the game comes with.
struct LocalizationLanguagesSettings {
  REFLECTED_RECORD(LocalizationLanguagesSettings)

  /// With an error in the log when the file is missing.
  static LocalizationLanguagesSettings Load();

  std::string DefaultLanguageCode = "en";  // for devices in another language
  bool AutoDetectLanguage = true;          // each start in the device's language, whatever was chosen before
  std::vector<std::string> SupportedLanguages;
};

}  // namespace Localization
