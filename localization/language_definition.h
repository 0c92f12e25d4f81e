#pragma once

#include <string>

#include "localization/localization_language.h"

namespace Localization {

/// A set of languages, and which of them suits the device.
class AbstractLanguageDefinition {
 public:
  virtual ~AbstractLanguageDefinition() = default;

  virtual std::string DefaultLanguageCode() const = 0;
  virtual bool IsLanguageSupported(const std::string& languageCode) const = 0;

  /// The best fit: with its region, without, or else the default.
  std::string GetLanguageCode() const;

 protected:
  virtual std::string GetLanguageWithDialect() const;
  virtual std::string GetLanguage() const;
};

/// The languages that our web pages and shops know, whether this game has texts in them or not.
class RawLanguageDefinition : public AbstractLanguageDefinition {
 public:
  std::string DefaultLanguageCode() const override { return "en"; }
  bool IsLanguageSupported(const std::string& languageCode) const override;
};

/// The languages that this game has texts in.
class AppLanguageDefinition : public AbstractLanguageDefinition {
 public:
  std::string DefaultLanguageCode() const override { return _languagesSettings.DefaultLanguageCode(); }
  bool IsLanguageSupported(const std::string& languageCode) const override;
  bool AutoDetectLanguage() const { return _languagesSettings.AutoDetectLanguage(); }

 protected:
  /// Ukrainians and Belarusians read Russian where the game lacks their language.
  std::string GetLanguage() const override;

 private:
  LocalizationLanguagesSettings _languagesSettings;
};

}  // namespace Localization
