/*
 * Checks the game's translations against its English texts. The first test gathers the keys that
 * scenes, credits and sources ask for, requires English to have them, then compares every
 * supported language with English key by key, including placeholders and tags. The second loads
 * each regional variant twice, as written and merged with its base, to see that it repeats
 * nothing. Both create a TestGame with the game's resources before they load any texts.
 */
#include <gtest/gtest.h>

#include <regex>
#include <set>

#include "app/folders.h"
#include "app/storage/file_manager.h"
#include "engine/data/assets.h"
#include "engine/platform/files.h"
#include "localization/language_definition.h"
#include "localization/localization_consts.h"
#include "localization/localization_language.h"
#include "localization/shaping/hindi_converter.h"
#include "tests/kit/test_game.h"

namespace Localization {
namespace {

/// Keys that the game asks for: in its code, GetText("Common.AppName"), and in the labels of its scenes.
std::set<std::string> WantedKeys() {
  // The patterns below find only keys that are written out whole, so keys pieced together at run
  // time have to be listed here.
  std::set<std::string> keys{"InternetLost.Transition", "InternetLost.Transition.WatchAds", "Feedback.Mail.Rate"};
  for (int digit = 0; digit < 10; ++digit) keys.insert("Popup.ParentalControl." + std::to_string(digit));
  // Keeps the first capture group of each match, so a pattern must have its parentheses around the
  // key alone.
  const auto collect = [&](const std::string& text, const std::regex& pattern) {
    for (std::sregex_iterator found(text.begin(), text.end(), pattern), end; found != end; ++found) {
      keys.insert((*found)[1]);
    }
  };
  for (const std::string& name : engine::Resources::All(".json")) {
    // Excluding braces keeps a match within one JSON object: "type" must come before "Key" with no
    // nested object between them. A file that can't be read counts as empty and adds no keys.
    collect(engine::ReadFile(engine::Resources::Find(name, ".json")).value_or(""),
            std::regex("\"type\": \"Localization\\.[^{}]*\"Key\": \"([^\"]+)\""));
  }
  collect(engine::ReadFile(engine::Resources::Find("Configs/AutorsList", ".json")).value_or(""),
          std::regex("\"(Credits\\.[^\"]+)\""));
  // The source folders are expected beside the first resource folder; a folder that isn't there is
  // skipped.
  const std::filesystem::path sources = ResourceFolders().front().parent_path();
  for (const char* folder : {"app", "ui", "kitchen", "gameplays", "village", "services"}) {
    if (!std::filesystem::is_directory(sources / folder)) continue;
    for (const auto& file : std::filesystem::recursive_directory_iterator(sources / folder)) {
      if (file.path().extension() != ".cpp") continue;
      collect(engine::ReadFile(file.path()).value_or(""), std::regex("GetText\\(\"([^\"]+)\""));
    }
  }
  return keys;
}

// A multiset ignores order but counts repeats: "{0} of {1}" equals "{1}: {0}", while "{0} {0}"
// differs from "{0}".
std::multiset<std::string> Places(const std::string& text) {
  const std::regex place("\\{\\d\\}|<[^>]+>");
  std::multiset<std::string> places;
  for (std::sregex_iterator at(text.begin(), text.end(), place), end; at != end; ++at) places.insert(at->str());
  return places;
}

TEST(Texts, EveryLanguageHasThemAll) {
  TestGame game(TestGame::With::GameResources);
  // A language that fails to load becomes an empty one, so it shows up as failed expectations and
  // the other languages are still checked.
  const auto load = [](const std::string& code) {
    return LocalizationLanguage::Load(code).value_or(LocalizationLanguage());
  };
  const auto settings = LocalizationLanguagesSettings::Load();
  const LocalizationLanguage english = load("en");
  EXPECT_EQ(settings.SupportedLanguages.size(), 29u);
  for (const std::string& key : WantedKeys()) EXPECT_TRUE(english.TextValues.contains(key)) << key;

  for (const std::string& code : settings.SupportedLanguages) {
    SCOPED_TRACE(code);
    LocalizationLanguage language = load(code);
    EXPECT_EQ(language.LanguageCode, code);
    EXPECT_TRUE(RawLanguageDefinition().IsLanguageSupported(code));
    // A reference, because looking up a missing key adds it as an empty text. That fails the check
    // for "" and also keeps the size comparison below about surplus keys alone.
    auto& texts = language.TextValues;
    for (const auto& [key, text] : english.TextValues) {
      EXPECT_NE(texts[key], "") << key;
      EXPECT_EQ(Places(texts[key]), Places(text)) << key;
      if (code != "hi") continue;
      // Hindi holds each text twice: the original under its origin key and the converted one under
      // the plain key. Hence the doubled size below: 100 English texts need 200 Hindi ones.
      EXPECT_EQ(HindiConverter().Convert(texts[LocalizationUtils::GetOriginKey(key)]), texts[key])
          << key << " is outdated: run build/spell_hindi";
    }
    EXPECT_EQ(texts.size(), english.TextValues.size() * (code == "hi" ? 2 : 1)) << "some keys are unknown in English";
  }
}

TEST(Texts, ARegionalVariantSaysOnlyWhatDiffers) {
  TestGame game(TestGame::With::GameResources);
  int variants = 0;
  for (const std::string& code : LocalizationLanguagesSettings::Load().SupportedLanguages) {
    const std::string file = LocalizationUtils::GetLanguageFileResourcesPath(code);
    const auto own = Common::Utils::FileManager::LoadFromResources<LocalizationLanguage>(file).value();
    if (own.BaseLanguageCode.empty()) continue;
    ++variants;
    EXPECT_EQ(own.BaseLanguageCode.substr(0, 2), code.substr(0, 2));
    auto base = LocalizationLanguage::Load(own.BaseLanguageCode).value().TextValues;
    auto whole = LocalizationLanguage::Load(code).value().TextValues;
    for (const auto& [key, text] : own.TextValues) {
      // A key that the base lacks gives "" here, so a text that only the variant has passes.
      EXPECT_NE(text, base[key]) << code << ": " << key;
      EXPECT_EQ(text, whole[key]) << code << ": " << key;
    }
  }
  // Without this the test would pass even if the loop had skipped every language.
  EXPECT_GT(variants, 0);
}

}  // namespace
}  // namespace Localization
