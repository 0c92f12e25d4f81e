/*
 * Checks how the game picks its language, finds texts by key and keeps the objects of a scene in
 * step. The fixture ships small settings and text files as resources; a controller made afterwards
 * reads them, settles on the saved or the device's language and announces later changes.
 * Components in the scene follow these changes with their text, alignment, picture or child
 * object. A test that needs other settings or another locale must therefore set them before it
 * makes its controller.
 */
#include <gtest/gtest.h>

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/device.h"
#include "engine/platform/preferences.h"
#include "engine/text/text.h"
#include "localization/fonts_holder.h"
#include "localization/google_sheets_localization_controller.h"
#include "localization/objects/localization_label.h"
#include "tests/kit/test_game.h"
#include "ui/touch/abstract_button.h"

namespace LanguageTest {

using namespace Localization;

// Replaces the settings shipped before, for the next controller to read. The languages are pasted
// into the JSON as they stand, so the caller brings the quotes and commas.
void Ship(const std::string& languages, bool detect = false, const std::string& usual = "en") {
  engine::Resources::AddData("Localization/Settings/LanguagesSettings",
                             R"({"DefaultLanguageCode": ")" + usual + R"(", "AutoDetectLanguage": )" +
                                 (detect ? "true" : "false") + R"(, "SupportedLanguages": [)" + languages + "]}");
}

class Language : public testing::Test {
 protected:
  // Preferences and the locale are shared by all tests of the process, so they are reset here and
  // again at the end; otherwise one test's choice would decide the language of the next.
  Language() {
    engine::Preferences::DeleteAll();
    engine::Device::SetLocale("en_GB");
    Ship(R"("en", "ru", "ar", "hi")");
    const auto add = [](const std::string& code, const std::string& texts) {
      engine::Resources::AddData("Localization/Text/" + code,
                                 R"({"LanguageCode": ")" + code + R"(", "TextValues": {)" + texts + "}}");
    };
    // Only hi has a Title.Origin and only en has an empty text. The tests of fallbacks and of the
    // notes rest on these differences.
    add("en", R"("Title": "Big burger", "Loading": "Wait", "Empty": "")");
    add("ru", R"("Title": "Бургер", "Loading": "<color=#FF0000>Ждём</color>")");
    add("ar", R"("Title": "رز", "Loading": "رز <3")");
    add("hi", R"("Title": "glyphs", "Title.Origin": "letters", "Loading": "wait")");
  }
  ~Language() override {
    engine::Device::SetLocale("");
    engine::Preferences::DeleteAll();
  }

  /// As the game starts: the language is there before anybody asks.
  GoogleSheetsLocalizationController& Start() {
    engine::Container& services = game.Engine().Services();
    services.BindInterfaces<App::DebugService>();
    LocalizationInstaller::Install<GoogleSheetsLocalizationController>(services);
    // The listener is added before the controller is resolved, so the notes also catch what is
    // said while that happens.
    services.Resolve<App::IDebugService>()->OnRawLog += {&owner, [this](const App::LogMessage& line) {
                                                           EXPECT_EQ(line.Tag, "COMMON");
                                                           notes += line.Message + "\n";
                                                         }};
    // The cast holds because Install was given this very class to stand behind the interface.
    return *static_cast<GoogleSheetsLocalizationController*>(services.Resolve<ILocalizationController>());
  }

  TestGame game;
  // Listeners are tied to this object. It is declared after the game, so it is destroyed before
  // it.
  engine::Tracked owner;
  std::string notes;  // what developers are told
};

// The app's definition answers with a language to show, the raw one with the device's own, shipped
// or not. For uk_UA with en and ru shipped they give ru and uk. A locale unknown to both, such as
// sv_SE, ends at en, even where the list holds only ru.
TEST_F(Language, TheDevicesLanguageIsFound) {
  const struct {
    const char* locale;
    const char* shipped;
    const char* ours;
    const char* raw;
  } cases[] = {
      {"ru_RU", R"("en", "ru")", "ru", "ru"},
      {"pt_BR", R"("en", "pt", "pt-br")", "pt-br", "pt-br"},
      {"pt_PT", R"("en", "pt", "pt-br")", "pt", "pt"},
      {"es_US", R"("en", "es", "es-mx")", "es-mx", "es-mx"},
      {"es_US", R"("en", "es")", "es", "es-mx"},
      {"zh_HK", R"("en", "zh-tw")", "zh-tw", "zh-tw"},
      {"zh_Hant_MO", R"("en", "zh-tw")", "zh-tw", "zh-tw"},
      {"iw_IL", R"("en", "he")", "he", "he"},
      {"in_ID", R"("en", "id")", "id", "id"},
      {"ua", R"("en", "uk", "ru")", "uk", "uk"},
      {"uk_UA", R"("en", "ru")", "ru", "uk"},
      {"be_BY", R"("en")", "en", "be"},
      {"sv_SE", R"("en")", "en", "en"},
      {"sv_SE", R"("ru")", "en", "en"},
  };
  for (const auto& one : cases) {
    // Both definitions are made anew in each round, after the settings and the locale are in
    // place.
    SCOPED_TRACE(std::string(one.locale) + " of " + one.shipped);
    Ship(one.shipped);
    engine::Device::SetLocale(one.locale);
    EXPECT_EQ(AppLanguageDefinition().GetLanguageCode(), one.ours);
    EXPECT_EQ(RawLanguageDefinition().GetLanguageCode(), one.raw);
  }
}

TEST_F(Language, AChoiceIsRememberedUnlessTheDeviceDecides) {
  engine::Device::SetLocale("uk_UA");
  std::string heard;
  {
    // This controller is gone at the end of the block, so the next one can learn the choice only
    // from the preferences.
    GoogleSheetsLocalizationController language;
    EXPECT_EQ(language.CurrentLanguageCode(), "ru");
    EXPECT_EQ(language.CurrentRawLanguageCode(), "uk");
    language.OnLocalizationChange += {&language, [&](const std::string& code) { heard += code + " "; }};
    language.LocalizationChange("ar", true);
    EXPECT_TRUE(language.IsArabic());
    EXPECT_EQ(language.CurrentRawLanguageCode(), "ar");
    // This still names the language found for the device, not the one chosen a moment ago.
    EXPECT_EQ(language.GetLanguageCode(), "ru");
    language.LocalizationChange("ar", true);
    // An unsupported code isn't ignored: the controller goes back to the device's language, ru,
    // and announces it. Choosing ar twice is announced twice as well, which gives "ar ar ru ".
    language.LocalizationChange("xx", true);
    EXPECT_EQ(heard, "ar ar ru ");
    language.LocalizationChange("hi", true);
  }
  EXPECT_EQ(GoogleSheetsLocalizationController().CurrentLanguageCode(), "hi");
  // With detection switched on the saved hi loses to the device: uk_UA leads to ru again.
  Ship(R"("en", "ru", "ar", "hi")", true);
  EXPECT_EQ(GoogleSheetsLocalizationController().CurrentLanguageCode(), "ru");
}

TEST_F(Language, TextsComeByTheirKeys) {
  GoogleSheetsLocalizationController& language = Start();
  // With true the controller prefers the key with ".Origin" added. English has no such text, so
  // the plain Title is given, and the full comparison of the notes below shows that this fallback
  // makes no complaint.
  EXPECT_EQ(language.GetText("Title", true), "Big burger");
  EXPECT_FALSE(language.HasText("Title.Origin"));
  EXPECT_EQ(language.GetText("Title.Origin", false), "");
  EXPECT_EQ(language.GetText("Empty", false), "");
  // An unknown key leaves two lines in all and an empty text one, in the order of the calls.
  EXPECT_EQ(notes,
            "Missing text with key: Title.Origin\n"
            "Empty localized text with key: Title.Origin, languageCode: en\n"
            "Empty localized text with key: Empty, languageCode: en\n");
  language.LocalizationChange("hi", true);
  EXPECT_EQ(language.GetText("Title", false), "glyphs");
  // In Hindi the flag matters: false gives the text under Title, true the one under Title.Origin.
  EXPECT_EQ(language.GetText("Title", true), "letters");
  EXPECT_EQ(language.GetObjectTemplate("Sign"), nullptr);
  EXPECT_TRUE(game.log.Saw("Missing localized prefab with key: Sign, languageCode: hi"));
}

TEST_F(Language, WithoutItsFilesTheGameStillSpeaks) {
  // French is listed and matches the device, but has no texts, so the controller falls back to en.
  Ship(R"("en", "fr")");
  engine::Device::SetLocale("fr_FR");
  EXPECT_EQ(GoogleSheetsLocalizationController().CurrentLanguageCode(), "en");
  EXPECT_TRUE(game.log.Saw("Localization/Text/fr.json is missing"));
  // Now French is also the default and the only language. There is nothing left to fall back to,
  // so the code stays fr and the log tells of the file.
  Ship(R"("fr")", true, "fr");
  EXPECT_EQ(GoogleSheetsLocalizationController().CurrentLanguageCode(), "fr");
  EXPECT_TRUE(game.log.Saw("Localization/Text/fr.json is missing"));
  // Empty settings still lead to English, though the device is French.
  engine::Resources::AddData("Localization/Settings/LanguagesSettings", "{}");
  EXPECT_EQ(GoogleSheetsLocalizationController().GetText("Title", false), "Big burger");
  EXPECT_TRUE(game.log.Saw("LanguagesSettings.json is missing or lists no"));
}

TEST_F(Language, AVariantSurvivesAMissingBaseAndACircle) {
  // Each file holds a single text, stored under the file's own code, so the size of the result
  // tells how many files were merged.
  const auto add = [](const std::string& code, const std::string& base) {
    engine::Resources::AddData("Localization/Text/" + code,
                               R"({"BaseLanguageCode": ")" + base + R"(", "TextValues": {")" + code + R"(": "text"}})");
  };
  add("a", "b");
  add("b", "a");
  add("c", "none");
  // The bases form a circle, a to b to a. Loading must stop on meeting a again, with one text from
  // each: 1 + 1 = 2. For c, whose base doesn't exist, its own text remains.
  EXPECT_EQ(LocalizationLanguage::Load("a")->TextValues.size(), 2u);
  EXPECT_EQ(LocalizationLanguage::Load("c")->TextValues.size(), 1u);
  EXPECT_TRUE(game.log.Saw("lacks the texts of its base"));
}

class Labels : public Language {
 protected:
  /// A scene of one object with a label and more components beside it.
  void Open(const std::string& components) {
    // The controller is there before the scene opens, so the components find it when they are
    // switched on. The given JSON may also close this object and begin another, as the test of the
    // fonts does.
    language = &Start();
    game.Open(R"({"objects": [{"name": "Sign", "components": [
        {"type": "engine.Text", "_alignment": "TopLeft", "_greatestSize": 2}, )" +
              components + "]}]}");
    label = game.Get<engine::Text>("Sign");
  }
  void Speak(const char* code) { language->LocalizationChange(code, true); }

  ILocalizationController* language = nullptr;
  engine::Text* label = nullptr;
};

TEST_F(Labels, FollowTheLanguage) {
  Open(R"({"type": "Localization.LocalizationLabel", "Key": "Title", "_labels": ["."], "_isArabicAlligment": true,
      "_customParams": [{"LocalizationCode": "ru", "FontAutoSizeMax": 1.5}]})");
  EXPECT_EQ(label->GetText(), "Big burger");
  Speak("ar");
  EXPECT_EQ(label->GetText(), "\uFEAD\uFEAF");
  EXPECT_EQ(label->Alignment(), engine::TextAlignment::TopRight);
  // A label that is switched off doesn't follow the change to ru and keeps its Arabic text. It
  // catches up when it is switched on.
  game.Find("Sign")->SetActive(false);
  Speak("ru");
  EXPECT_EQ(label->GetText(), "\uFEAD\uFEAF");
  game.Find("Sign")->SetActive(true);
  EXPECT_EQ(label->GetText(), "Бургер");
  EXPECT_EQ(label->Alignment(), engine::TextAlignment::TopLeft);
  EXPECT_EQ(label->GreatestSize(), 1.5f);
  Speak("ar");
  // The size of 1.5 belongs to ru alone; any other language must bring back the label's own 2, or
  // the limit would stick after the first visit to Russian.
  EXPECT_EQ(label->GreatestSize(), 2);
  game.Get<AbstractLocalizedObjectWithKey>("Sign")->SetKey("Loading");
  EXPECT_EQ(label->GetText(), "\uFEAD\uFEAF <3");
  // The lone bracket in "رز <3" is reported once, yet the text is still shown.
  EXPECT_EQ(notes, "Localization error: tags commas not equals\n");
}

TEST_F(Labels, ReadFromTheRightInHebrew) {
  Ship(R"("en", "he")");
  engine::Resources::AddData("Localization/Text/he", R"({"LanguageCode": "he", "TextValues": {"Title": "גן 25"}})");
  Open(R"({"type": "Localization.LocalizationLabel", "Key": "Title", "_labels": ["."], "_isArabicAlligment": true})");
  Speak("he");
  // Hebrew doesn't count as Arabic, so the right alignment must not depend on IsArabic alone.
  EXPECT_FALSE(language->IsArabic());
  EXPECT_EQ(label->Alignment(), engine::TextAlignment::TopRight);
  EXPECT_EQ(label->GetText(), "גן 52") << "the label turns the number round again";
  // The first letter must stand to the right of the last one, which shows that the layout really
  // runs from right to left.
  EXPECT_GT(label->Layout().quads.front().corners[0].x, label->Layout().quads.back().corners[0].x);
}

TEST_F(Labels, TakeTheLanguagesFontWhereThereIsOne) {
  engine::Resources::AddData("Fonts/MainFont SDF", "{}");
  engine::Resources::AddData("Fonts/LogoFont SDF", "{}");
  game.Engine().Services().Bind<FontsHolder>();
  // The JSON closes the first object after its label and opens a second one, Logo, which the list
  // of labels names too. The label without a font of its own gets MainFont, while Logo keeps the
  // font it was given.
  Open(R"({"type": "Localization.LocalizationLabel", "Key": "Title", "_labels": [".", "Logo"]}]},
      {"name": "Logo", "components": [{"type": "engine.Text", "_font": "Fonts/LogoFont SDF"})");
  EXPECT_EQ(label->GetFont()->AssetName(), "Fonts/MainFont SDF");
  EXPECT_EQ(game.Get<engine::Text>("Logo")->GetFont()->AssetName(), "Fonts/LogoFont SDF");
}

TEST_F(Labels, StandBetweenPictures) {
  Open(R"({"type": "Localization.LocalizationLabelWithBorderSprites", "Key": "Title", "_labels": ["."],
      "_leftSymbol": "star", "_rightSymbol": " "})");
  // The blank right symbol adds neither a tag nor a trailing space.
  EXPECT_EQ(label->GetText(), R"(<sprite name="star"> Big burger)");
}

TEST_F(Labels, DanceOnStairs) {
  engine::Resources::AddData("Localization/Text/ru", R"({"LanguageCode": "ru", "TextValues": {
      "Title": "<size=2>Щи</size> 0 vo"}})");
  Open(R"({"type": "Localization.StairsLocalizationLabel", "Key": "Title", "_labels": ["."], "_titlePattern": [
      {"_charColor": "#ff8000", "_charOffset": 0.1}, {}]})");
  Speak("ru");
  const auto up = [](const std::string& c) { return "<voffset=0.1><color=#FF8000>" + c + "</color></voffset>"; };
  const auto down = [](const std::string& c) { return "<voffset=0><color=#FFFFFF>" + c + "</color></voffset>"; };
  // The pattern has two steps, and only visible letters move it on: Щ up, и down, 0 up, v down, o
  // up. Tags and spaces are copied as they are. The characters 0, v and o also occur in the added
  // tags, which must not be wrapped again. An empty step means offset 0 and white.
  EXPECT_EQ(label->GetText(), "<size=2>" + up("Щ") + down("и") + "</size> " + up("0") + " " + down("v") + up("o"));
}

TEST_F(Labels, EndInGrowingDots) {
  Open(R"({"type": "Localization.LocalizationLabelWithEndLineAnimation", "Key": "Loading", "_labels": ["."]})");
  // Six samples, half a second apart, joined into one string; this works as each count has a
  // single digit.
  const auto watch = [&] {
    std::string seen;
    for (int i = 0; i < 6; ++i, game.Run(0.5f)) seen += std::to_string(label->MaxVisibleCharacters());
    return seen;
  };
  // A quarter of a second puts each sample midway between two changes, away from rounding at the
  // edges. "Wait" has 4 letters, so the counts go 4, 5, 6, 7 and begin again at 4.
  game.Run(0.25f);
  EXPECT_EQ(label->GetText(), "Wait...");
  EXPECT_EQ(watch(), "456745");
  // A new language starts the dots afresh: six steps have passed, so a cycle that simply went on
  // would not begin with 4 here.
  Speak("ru");
  game.Run(0.25f);
  EXPECT_EQ(watch(), "456745");  // tags don't count
  game.Find("Sign")->SetActive(false);
  const int last = label->MaxVisibleCharacters();
  // This is longer than one step of half a second, so dots that still ran would show.
  game.Run(0.7f);
  EXPECT_EQ(label->MaxVisibleCharacters(), last);
}

TEST_F(Language, LabelsThatAreAlwaysArabicArePreparedOnce) {
  Start();
  game.Open(R"({"objects": [{"name": "Name", "components": [
      {"type": "engine.Text", "_text": "رز 25", "_alignment": "Left"},
      {"type": "Localization.StaticArabicLabel", "_labels": ["."]}]}]})");
  // Switching off and on must not prepare the text again, as a second turn could make 25 out of
  // 52. The language is English throughout, so the Arabic shaping doesn't wait for an Arabic game.
  game.Find("Name")->SetActive(false);
  game.Find("Name")->SetActive(true);
  EXPECT_EQ(game.Get<engine::Text>("Name")->GetText(), "\uFEAD\uFEAF 52");
  EXPECT_EQ(game.Get<engine::Text>("Name")->Alignment(), engine::TextAlignment::Right);
}

TEST_F(Language, ObjectsAndTemplatesChangeWithIt) {
  engine::Resources::AddData("Localization/Prefabs/ru/Sign",
                             R"({"name": "Russian", "scale": 3, "position": [7, 0, 0]})");
  ILocalizationController& language = Start();
  game.Open(R"({"objects": [
      {"name": "Choice", "components": [{"type": "Localization.LocalizationSceneObject", "_defaultObject": "Usual",
        "_objectsData": [{"_languageCode": "ru", "_sceneObject": "Special"}]}]},
      {"name": "Usual"}, {"name": "Special", "active": false},
      {"name": "Frame", "position": [1, 2, 3], "components": [
        {"type": "Localization.LocalizationObjectTemplate", "Key": "Sign"}]}]})");
  EXPECT_TRUE(game.log.Saw("Missing localized prefab with key: Sign, languageCode: en"));
  language.LocalizationChange("ru", true);
  // Choosing ru a second time must replace the child and not add another, hence the count of 1
  // below.
  language.LocalizationChange("ru", true);
  game.Frame();
  EXPECT_FALSE(game.Find("Usual")->ActiveSelf());
  EXPECT_TRUE(game.Find("Special")->ActiveSelf());
  ASSERT_EQ(game.Find("Frame")->ChildCount(), 1);
  // The child takes the place of its frame at a scale of 1; the template's own position of 7 and
  // scale of 3 are dropped.
  EXPECT_EQ(game.Find("Frame")->Child(0)->Position(), engine::vec3(1, 2, 3));
  EXPECT_EQ(game.Find("Frame")->Child(0)->LocalScale(), engine::vec3(1));
  language.LocalizationChange("en", true);
  game.Frame();
  EXPECT_TRUE(game.log.Saw("Missing localized prefab"));
  // English has no such template, so the Russian child must go without a successor.
  EXPECT_EQ(game.Find("Frame")->ChildCount(), 0);
  EXPECT_TRUE(game.Find("Usual")->ActiveSelf());
  EXPECT_FALSE(game.Find("Special")->ActiveSelf());
}

TEST_F(Language, APictureWithWritingChangesWithItWhereThereIsOne) {
  for (const std::string code : {"en", "ru"}) engine::Resources::AddData("signs/logo_" + code, "{}");
  ILocalizationController& language = Start();
  game.Open(R"({"objects": [{"name": "Logo", "components": [{"type": "engine.SpriteRenderer"},
      {"type": "UI.SpriteRendererUniversalSprite", "_spriteRenderer": ".",
       "_switchableSprites": ["signs/logo_ru", "signs/logo_en"]},
      {"type": "Localization.LocalizationSprite", "_sprites": ["."], "_key": "logo"}]}]})");
  const auto shown = [&] { return game.Get<engine::SpriteRenderer>("Logo")->GetSprite()->AssetName(); };
  EXPECT_EQ(shown(), "signs/logo_en");
  // There is no picture for hi, so the last one shown, that of ru, stays.
  for (const char* code : {"ru", "hi"}) {
    language.LocalizationChange(code, true);
    EXPECT_EQ(shown(), "signs/logo_ru") << code;
  }
}

TEST_F(Language, ButtonsSwitchIt) {
  ILocalizationController& language = Start();
  const auto button = [](const std::string& code) {
    return R"({"name": ")" + code + R"(", "components": [{"type": "engine.SpriteRenderer"},
        {"type": "UI.SpriteRendererUniversalSprite", "_spriteRenderer": "."},
        {"type": "Localization.LocalizationChangerButton", "_localizationCode": ")" +
           code + R"(", "_stateSprite": ".", "_activeStateObjects": ["On )" + code + R"("],
          "_inativeStateObjects": ["Off )" +
           code + R"("]}], "children": [{"name": "On )" + code + R"("}, {"name": "Off )" + code + "\"}]}";
  };
  game.Open(R"({"objects": [)" + button("en") + ", " + button("ru") + "]}");
  // Tells by the colour whether a button is the chosen one, no blue meaning yes, and checks that
  // its On and Off objects agree with that.
  const auto active = [&](const std::string& code) {
    const bool isGreen = game.Get<engine::SpriteRenderer>(code)->GetColor().b == 0;
    EXPECT_EQ(game.Find("On " + code)->ActiveSelf(), isGreen);
    EXPECT_EQ(game.Find("Off " + code)->ActiveSelf(), !isGreen);
    return isGreen;
  };
  EXPECT_TRUE(active("en"));
  EXPECT_FALSE(active("ru"));
  int changes = 0;
  language.OnLocalizationChange += {&owner, [&](const std::string&) { ++changes; }};
  // A click on the language in use must not announce anything, unlike a direct call of
  // LocalizationChange with the same code.
  game.Get<UI::AbstractButton>("en")->SimulateClick();
  EXPECT_EQ(changes, 0);
  game.Get<UI::AbstractButton>("ru")->SimulateClick();
  EXPECT_EQ(language.CurrentLanguageCode(), "ru");
  EXPECT_FALSE(active("en"));
  EXPECT_TRUE(active("ru"));
}

}  // namespace LanguageTest
