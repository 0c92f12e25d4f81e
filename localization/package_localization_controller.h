#pragma once

#include <optional>
#include <string>

#include "engine/core/event.h"
#include "localization/i_localization_controller.h"

namespace Localization {

/// The language manager of a localization package, which brings text tables of its own. Its languages are "cultures",
/// with codes such as "en" and "zh-CN".
class ILanguageManager {
 public:
  virtual ~ILanguageManager() = default;

  engine::Event<> OnChangeLanguage;

  virtual void KeepAcrossScenes() = 0;
  virtual std::string DefaultLanguage() const = 0;
  virtual std::string LoadedCulture() const = 0;
  virtual bool IsCultureSupported(const std::string& code) const = 0;
  /// The device's one, if the package has texts for it.
  virtual std::optional<std::string> SupportedDeviceCulture() const = 0;
  virtual void ChangeLanguage(const std::string& code) = 0;

  virtual bool HasKey(const std::string& key) const = 0;
  virtual std::string GetTextValue(const std::string& key) const = 0;
  virtual engine::Template* GetTemplate(const std::string& key) const = 0;
};

/// The texts of a game that keeps them in a localization package instead of our spreadsheets.
class PackageLocalizationController : public engine::Tracked, public ILocalizationController {
 public:
  /// The manager must outlive it.
  explicit PackageLocalizationController(ILanguageManager& manager);

  std::string DefaultLanguageCode() const override { return _manager.DefaultLanguage(); }
  std::string CurrentRawLanguageCode() const override { return CurrentLanguageCode(); }
  std::string CurrentLanguageCode() const override { return _manager.LoadedCulture(); }
  bool IsArabic() const override;
  bool IsHindi() const override;

  /// Throws std::logic_error: it finds a language only by changing to it.
  std::string GetLanguageCode() const override;
  void LocalizationChange(const std::string& languageCode, bool isManual) override;

  bool HasText(const std::string& key) const override { return _manager.HasKey(key); }
  std::string GetText(const std::string& key, bool) const override { return _manager.GetTextValue(key); }
  engine::Template* GetObjectTemplate(const std::string& key) const override { return _manager.GetTemplate(key); }

 private:
  void DetectLanguage();
  std::optional<std::string> CultureForDevice() const;

  ILanguageManager& _manager;
};

}  // namespace Localization
