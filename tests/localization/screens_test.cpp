// Every label of every screen, popup and question, in every language.

#include <gtest/gtest.h>

#include <set>

#include "app/helpers/string_extensions.h"
#include "app/profile/marlune_team_holder.h"
#include "engine/data/codecs.h"
#include "engine/platform/alert.h"
#include "engine/platform/device.h"
#include "engine/platform/files.h"
#include "engine/platform/input.h"
#include "engine/platform/preferences.h"
#include "engine/text/text.h"
#include "localization/i_localization_controller.h"
#include "localization/localization_consts.h"
#include "localization/localization_language.h"
#include "localization/objects/localization_changer_button.h"
#include "localization/objects/localization_label.h"
#include "services/network/services_ids.h"
#include "tests/kit/test_game.h"
#include "tests/rehearsal/first_start.h"
#include "ui/popups/popup_manager.h"
#include "ui/screens/marlune_screens.h"

namespace Localization {
namespace {

using engine::Text;

// Holds just the services and cameras that popups, pages and alerts need, with no level behind
// them.
constexpr const char* kEmptyScene = R"({"objects": [
  {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"}, {"type": "App.ProjectBackButtonInstaller"}]},
  {"name": "UiCamera", "position": [0, 0, -10], "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]}]})";

// Runs the game with its real resources. A test opens something, then CheckLabels walks through
// the languages and measures the labels it finds. The game can be started anew within a test, so
// that each scene or popup begins without the traces of the one before.
class EveryLanguage : public testing::Test {
 protected:
  EveryLanguage() { Restart(); }
  ~EveryLanguage() override {
    ForgetTheLanguage();
    engine::Device::SetLocale("");
  }

  // Only the two entries about the language are deleted; other preferences stay.
  static void ForgetTheLanguage() {
    engine::Preferences::Delete(LocalizationConsts::SavedLanguageCodePrefs);
    engine::Preferences::Delete(LocalizationConsts::SavedLanguageIsManualPrefs);
  }
  void Restart() {
    // The old game ends first, then what it left behind is cleared, and only then does the new one
    // start, so it finds no saved language.
    game.reset();
    ForgetEarlierStarts();
    ForgetTheLanguage();
    game.emplace(TestGame::With::GameResources);
  }
  template <class T>
  T& Service() {
    return *game->Engine().Services().Resolve<T>();
  }
  ILocalizationController& Language() { return Service<ILocalizationController>(); }
  static std::vector<std::string> Codes() { return LocalizationLanguagesSettings().SupportedLanguages(); }

  void ShowPopup(UI::PopupId id) {
    game->Open(kEmptyScene);
    Service<UI::PopupManager>().ShowPopup(id);
    // Time for the popup to open before its labels are measured.
    game->Run(1.5f);
  }

  /// Also the labels that are switched off now, but for the developers' own.
  std::vector<Text*> Labels() {
    std::vector<Text*> labels = game->World().FindAll<Text>(true);
    std::erase_if(labels, [](const Text* label) {
      const std::string path = label->DebugName();
      return path.find("DebugPanel") != path.npos || path.find("DebugCanvas") != path.npos;
    });
    return labels;
  }

  void Speak(const std::string& code) {
    Language().LocalizationChange(code, true);
    // Labels that are switched off don't follow a change of language, so each one is refreshed by
    // hand. Without this they would be measured with the words of an earlier language.
    for (LocalizationLabel* label : game->World().FindAll<LocalizationLabel>(true)) {
      static_cast<AbstractLocalizedObject*>(label)->Refresh();
    }
  }

  // Two things make a label unreadable: letters that its font lacks and text that doesn't fit. The
  // label's path and text go into the message, as one run checks many labels.
  static void ExpectReadable(Text& label) {
    const engine::TextLayout& layout = label.Layout();
    const std::string where = label.DebugName() + ": " + label.GetText();
    EXPECT_EQ(engine::ToUtf8(layout.missingLetters), "") << "missing letters in " << where;
    EXPECT_FALSE(layout.overflows) << "no room in " << where;
  }

  /// Gives how many labels have words.
  int CheckLabels() {
    Speak("en");
    // The pointers are kept through all the changes of language below, so a change must not
    // destroy these labels.
    std::vector<std::pair<Text*, std::string>> english;
    for (Text* label : Labels()) {
      if (HasWords(*label)) english.emplace_back(label, label->GetText());
    }
    // Chinese is written in another script, so a label that still shows its English words isn't
    // connected to the translations.
    Speak("zh");
    for (const auto& [label, text] : english) {
      EXPECT_NE(label->GetText(), text) << label->DebugName() << " is never translated";
      // Without a width there is no limit to overflow, and the check for room would prove nothing.
      EXPECT_GT(label->Rectangle().x, 0) << label->DebugName() << " doesn't say how much room it has";
    }
    for (const std::string& code : Codes()) {
      SCOPED_TRACE(code);
      Speak(code);
      for (const auto& [label, text] : english) EXPECT_NE(label->GetText(), "") << "no text for " << label->DebugName();
      // The labels are gathered again for each language, so ones that appear only with it are
      // measured as well.
      for (Text* label : Labels()) ExpectReadable(*label);
    }
    // Callers compare this number, so that a scene without labels can't pass unnoticed.
    return static_cast<int>(english.size());
  }

  /// Numbers, our address and the languages' own names are the same for everybody.
  bool HasWords(const Text& label) {
    const std::string& text = label.GetText();
    // A label right under a language button carries that language's own name, which stays the
    // same.
    if (label.Owner()->Parent() && label.Owner()->Parent()->Get<LocalizationChangerButton>()) return false;
    if (text.find('@') != std::string::npos) return false;
    // More than one letter is needed: "x5" has no words, "OK" has. The parameter is an unsigned
    // char because isalpha isn't defined for negative values.
    return std::ranges::count_if(text, [](unsigned char c) { return std::isalpha(c); }) > 1;
  }

  std::optional<TestGame> game;
};

TEST_F(EveryLanguage, FitsTheScenes) {
  for (const char* scene : {"Logo", "Village", "KitchenBurger"}) {
    SCOPED_TRACE(scene);
    Restart();
    game->OpenScene(scene);
    game->Run(0.1f);
    EXPECT_GT(CheckLabels(), 0);
  }
}

TEST_F(EveryLanguage, FitsThePopups) {
  // The popups come from the game's own table, so a new row is tested without a change here. Its
  // PopupId must be a name that the enum knows.
  const auto table =
      engine::Document::Parse(*engine::ReadFile(engine::Resources::Find("Configs/PopupsConfig", ".json")));
  ASSERT_GT(table->Root().Size(), 0u);
  for (std::size_t row = 0; row < table->Root().Size(); ++row) {
    const std::string name(table->Root()[row]["PopupId"].Text());
    SCOPED_TRACE(name);
    Restart();
    ShowPopup(*engine::EnumValue<UI::PopupId>(name));
    // A popup that failed to open would otherwise leave only the empty scene to be measured.
    ASSERT_TRUE(Service<UI::PopupManager>().IsAnyPopupsOpened());
    EXPECT_GT(CheckLabels(), 0);
  }
}

TEST_F(EveryLanguage, FitsTheStudiosPageWithItsCredits) {
  game->Open(kEmptyScene);
  // The labels counted before the page opens are the measure: only a greater number afterwards
  // shows that the page brought its own.
  const int closed = CheckLabels();
  Service<UI::MarluneScreens>().ShowScreen(UI::MarluneScreenId::AboutMarlune);
  game->Run(1);
  EXPECT_GT(CheckLabels(), closed);
}

TEST_F(EveryLanguage, FitsTheGatesLongestQuestion) {
  ShowPopup(UI::PopupId::PopupParentControlAge);
  Text& question = *game->Get<Text>("Question");
  for (const std::string& code : Codes()) {
    Speak(code);
    // The same word three times is enough: no mix of three digits is longer than the longest word
    // repeated. This takes ten checks per language instead of a thousand.
    for (int digit = 0; digit < 10; ++digit) {
      const std::string word = Language().GetText(engine::Concat("Popup.ParentalControl.", digit), false);
      ShowComposedText(question, word + ", " + word + ", " + word, Language());
      ExpectReadable(question);
    }
  }
}

TEST_F(EveryLanguage, FitsTheAlerts) {
  // The first key of each row is the body, the others are its buttons. A row with a body alone
  // gets a single "OK" below.
  const std::vector<std::string> alerts[] = {
      {"Common.Allert.CloseApp.Body", "Common.Allert.CloseApp.No", "Common.Allert.CloseApp.Yes"},
      {"Popup.Rate.CloseWarning", "Popup.Rate.CloseWarning.NoButton", "Popup.Rate.CloseWarning.YesButton"},
      {"InternetLost.Transition"},
      {"InternetLost.Transition.WatchAds"},
      {"Link.NoProgram"},
      {"Feedback.Mail.NoProgram"}};
  game->Open(kEmptyScene);
  const std::string address = Service<App::IMarluneTeamHolder>().GetSupportEmail();
  for (const std::string& code : Codes()) {
    SCOPED_TRACE(code);
    Speak(code);
    const auto text = [&](const std::string& key) { return Language().GetText(key, true); };
    for (const std::vector<std::string>& keys : alerts) {
      std::vector<engine::AlertButton> buttons;
      for (std::size_t i = 1; i < keys.size(); ++i) buttons.push_back({text(keys[i]), {}});
      if (buttons.empty()) buttons.push_back({"OK", {}});
      // The body is measured with a real value filled in, the web address for Link.NoProgram and
      // the mail address for the rest.
      const std::string body = App::StringExtensions::Format(
          text(keys[0]), {keys[0] == "Link.NoProgram" ? Services::ServicesIds::PrivacyPolicyUrl : address});
      ASSERT_TRUE(engine::Alert::Show(text("Common.Allert.Attention"), body, buttons));
      engine::SceneObject* const alert = game->World().Find<engine::Alert>()->Owner();
      for (Text* label : alert->GetAllInChildren<Text>()) ExpectReadable(*label);
      EXPECT_LE(alert->FindAnywhere("Body")->Get<Text>()->Layout().lineCount, 5) << body;
      // Escape closes the alert before the next is shown. Press and release each get a frame, so
      // the next round's press counts as a new one.
      engine::Input::PressKey(engine::Key::Escape);
      game->Frame();
      engine::Input::ReleaseKey(engine::Key::Escape);
      game->Frame();
    }
  }
}

TEST_F(EveryLanguage, IsInTheListAndCanBeTapped) {
  // The locale is set before ShowPopup opens the first scene, so the game starts in Korean.
  engine::Device::SetLocale("ko_KR");
  ShowPopup(UI::PopupId::Settings);
  game->Tap("LanguagesButton");
  game->Run(1);
  EXPECT_TRUE(game->Find("Korean")->ActiveInHierarchy()) << "the list opens where the tick is";

  // A multiset keeps duplicates, so the comparison at the end fails for a language with two
  // buttons as well as for one with none. A button that does nothing shows too, as the code before
  // it is then counted twice.
  std::multiset<std::string> chosen;
  // Going forward and back again shows both pages, whichever of them was open at first.
  for (const char* arrow : {"NextLanguages", "PreviousLanguages"}) {
    game->Tap(arrow);
    game->Run(0.5f);
    for (const auto* button : game->World().FindAll<LocalizationChangerButton>()) {
      game->Tap(button->Owner()->Name());
      chosen.insert(Language().CurrentLanguageCode());
    }
  }
  const std::vector<std::string> codes = Codes();
  EXPECT_EQ(chosen, std::multiset(codes.begin(), codes.end()));
}

TEST_F(EveryLanguage, IsChosenAtTheFirstStartByTheSystemsLocale) {
  // A regional variant is taken where the game has one, such as es-cl for es_CL; es_AR has none
  // and gets es. Swedish and the bare "C" end at en.
  const std::pair<const char*, const char*> cases[] = {
      {"en_US", "en"},    {"en_GB", "en-gb"}, {"en_CA", "en-ca"}, {"de_AT", "de"}, {"es_AR", "es"},
      {"es_CL", "es-cl"}, {"fr_CA", "fr-ca"}, {"pt_BR", "pt-br"}, {"zh_CN", "zh"}, {"zh_TW", "zh-tw"},
      {"he_IL", "he"},    {"uk_UA", "uk"},    {"ja_JP", "ja"},    {"sv_SE", "en"}, {"C", "en"}};
  const char* const before = std::getenv("LANG");
  // The value is copied, since the pointer from getenv may no longer hold after setenv.
  const std::string usual = before ? before : "";
  for (const auto& [locale, code] : cases) {
    setenv("LANG", (std::string(locale) + ".UTF-8").c_str(), 1);
    // The language is chosen at a start, so each locale needs a new game after LANG is set.
    Restart();
    game->Open(R"({"objects": []})");
    EXPECT_EQ(Language().CurrentLanguageCode(), code) << locale;
  }
  setenv("LANG", usual.c_str(), 1);
}

}  // namespace
}  // namespace Localization
