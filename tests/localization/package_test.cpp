#include <gtest/gtest.h>

#include <map>

#include "engine/platform/device.h"
#include "engine/platform/preferences.h"
#include "localization/package_localization_controller.h"
#include "tests/kit/test_game.h"

namespace Localization {
namespace {

/// A package that knows the word "Yes".
class SmallPackage : public ILanguageManager {
 public:
  void KeepAcrossScenes() override {}
  std::string DefaultLanguage() const override { return "en"; }
  std::string LoadedCulture() const override { return _loaded; }
  bool IsCultureSupported(const std::string& code) const override { return _yes.contains(code); }
  std::optional<std::string> SupportedDeviceCulture() const override {
    const std::string code = engine::Device::Language();
    // Only an exact match counts here, so finding ru for be_BY is left to the controller.
    return IsCultureSupported(code) ? std::optional(code) : std::nullopt;
  }
  void ChangeLanguage(const std::string& code) override {
    // The code is set before the event, so a listener that asks for a text gets the new language.
    _loaded = code;
    OnChangeLanguage();
  }
  bool HasKey(const std::string& key) const override { return key == "Yes"; }
  std::string GetTextValue(const std::string&) const override { return _yes.at(_loaded); }
  engine::Template* GetTemplate(const std::string&) const override { return nullptr; }

 private:
  const std::map<std::string, std::string> _yes{{"en", "yes"}, {"ru", "да"}, {"ar", "نعم"}, {"zh-CN", "是"}};
  std::string _loaded = "en";
};

class PackagedLanguages : public testing::Test {
 protected:
  PackagedLanguages() { engine::Preferences::DeleteAll(); }
  ~PackagedLanguages() override {
    engine::Device::SetLocale("");
    engine::Preferences::DeleteAll();
  }

  TestGame game;
};

TEST_F(PackagedLanguages, TheNearestOneToTheDevicesIsTakenAndStored) {
  // An empty second value means that nothing is stored: for sv_SE the package's default en is used
  // but not saved as a choice.
  const std::pair<const char*, std::string> cases[] = {
      {"ar_EG", "ar"}, {"be_BY", "ru"}, {"zh_TW", "zh-CN"}, {"sv_SE", ""}};
  for (const auto& [locale, stored] : cases) {
    engine::Preferences::DeleteAll();
    engine::Device::SetLocale(locale);
    SmallPackage package;
    EXPECT_EQ(PackageLocalizationController(package).CurrentLanguageCode(), stored.empty() ? "en" : stored) << locale;
    EXPECT_EQ(engine::Preferences::GetString("SAVED_LANGUAGE_CODE"), stored) << locale;
  }
}

TEST_F(PackagedLanguages, AChoiceIsAnnouncedAndRemembered) {
  engine::Device::SetLocale("ru_RU");
  SmallPackage package, afterRestart;
  PackageLocalizationController language(package);
  std::string heard;
  language.OnLocalizationChange += {&language, [&](const std::string& code) { heard += code; }};
  language.LocalizationChange("ar", true);
  // An unsupported code changes nothing and isn't announced, so only "ar" is heard.
  language.LocalizationChange("xx", true);
  EXPECT_EQ(heard, "ar");
  EXPECT_TRUE(language.IsArabic());
  EXPECT_EQ(language.GetText("Yes", false), "نعم");
  EXPECT_THROW(language.GetLanguageCode(), std::logic_error);
  // This package starts with en and the device says ru, so ar can come only from the preferences.
  EXPECT_EQ(PackageLocalizationController(afterRestart).CurrentLanguageCode(), "ar");
}

}  // namespace
}  // namespace Localization
