#pragma once

#include "app/loading/level_changer.h"
#include "localization/i_localization_controller.h"
#include "sound/sound_manager.h"
#include "tests/kit/test_game.h"

/// A language that a test sets by hand, with no texts.
class TestLanguage : public engine::Service, public Localization::ILocalizationController {
  REFLECTED(TestLanguage)
 public:
  std::string DefaultLanguageCode() const override { return "en"; }
  std::string CurrentRawLanguageCode() const override { return _code; }
  std::string CurrentLanguageCode() const override { return _code; }
  bool IsArabic() const override { return _code == "ar"; }
  bool IsHindi() const override { return _code == "hi"; }
  std::string GetLanguageCode() const override { return "en"; }
  void LocalizationChange(const std::string& languageCode, bool) override {
    _code = languageCode;
    OnLocalizationChange(_code);
  }
  bool HasText(const std::string&) const override { return false; }
  std::string GetText(const std::string& key, bool) const override { return key; }
  engine::Template* GetObjectTemplate(const std::string&) const override { return nullptr; }

 private:
  std::string _code = "en";
};

/// A test game in which sounds play as in the real one, without loudspeakers, and nothing else runs.
///
///     SoundGame game;
///     game.Open(R"({"objects": []})");
///     game.sounds->PlaySfx("ui_click");
///     EXPECT_TRUE(game.sounds->IsPlayed("ui_click"));
class SoundGame : public TestGame {
 public:
  /// With the game's own sound table, or with one written in the test. More folders may hold clips for it.
  explicit SoundGame(std::string_view soundTable = {}, std::vector<std::filesystem::path> folders = {});

  TestLanguage* language;
  App::LevelChanger* levels;
  Sound::SoundManager* sounds;
};
