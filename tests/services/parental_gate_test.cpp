/*
 * Starts the real game on a small village scene and checks that links, mail and the shop page open
 * after a grown-up has passed the gate. The fixture catches links in a list instead of letting
 * them leave the game, and the tests compare that list before and after the gate. Some tests hand
 * the gate a callback through Ask, others reach it by tapping through settings, the studio's
 * screen or the rate popup. Preferences, screen, device and input blocks are shared by the whole
 * process, so the fixture puts them back after each test. Time moves only through game.Run and
 * game.Frame, which is why taps are followed by waits.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "app/flow/flow_modules.h"
#include "app/loading/level_changer.h"
#include "app/saves/saves_service.h"
#include "engine/platform/alert.h"
#include "engine/platform/device.h"
#include "engine/platform/input.h"
#include "engine/platform/preferences.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_touches.h"
#include "localization/i_localization_controller.h"
#include "services/feedback/feedback_controller.h"
#include "services/network/services_ids.h"
#include "services/parental/parental_gates.h"
#include "tests/kit/grown_up.h"
#include "tests/rehearsal/first_start.h"
#include "ui/popups/popup_manager.h"
#include "ui/screens/marlune_screens.h"
#include "ui/touch/input_block_manager.h"

namespace ParentalGateTest {

using engine::Device;
using engine::Input;
using Services::IParentalControl;
using UI::PopupId;

/// Lays the gate of the three digits over the game's own, for one scene.
class DigitsInstaller : public engine::Installer {
  REFLECTED(DigitsInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    Services::ParentalControlInstaller::Install<Services::NumericParentalControl>(container);
    // Service() asks the engine's container, so the test needs this one to get at the gate bound
    // for the scene.
    scene = &container;
  }
  engine::Container* scene = nullptr;
};
REFLECT(DigitsInstaller, Installer)

/// The real game; its village has nothing but the gear.
class ParentalGate : public testing::Test {
 protected:
  // The members, game among them, are built before this body runs. Preferences are therefore
  // cleared after the game object exists but before Open loads a scene.
  ParentalGate() {
    ForgetEarlierStarts();
    engine::Preferences::DeleteAll();
    Device::SetReachability(engine::Reachability::LocalNetwork);
    // The comma first records the link and then returns opens, so a link counts as tried even when
    // the device reports that it could not be opened.
    Device::SetLinkOpener([this](const std::string& link) { return links.push_back(link), opens; });
  }
  // The body runs before the members are destroyed, so the game still exists while the shared
  // state is reset.
  ~ParentalGate() override {
    engine::Preferences::DeleteAll();
    UI::InputBlockManager::Reset();
    engine::Screen::Reset();
    Device::Reset();
    // The opener from the constructor holds a pointer to this fixture. One that captures nothing
    // has to replace it before the fixture is gone.
    Device::SetLinkOpener([](const std::string&) { return true; });
  }
  // The extra components are pasted in front of the first one of the list, so a text that is not
  // empty must end with a comma, as the one with DigitsInstaller does.
  void Open(const std::string& moreServices = "") {
    engine::Resources::AddData("scenes/Village", R"({"objects": [{"name": "Services", "components": [)" + moreServices +
                                                     R"({"type": "UI.CommonPopupInstaller"},
      {"type": "App.ProjectBackButtonInstaller"}]},
      {"name": "UiCamera", "position": [0, 0, -10],
       "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
      {"template": "ui/settings_button", "components": [{"type": "engine.CameraAnchor", "_camera": "UiCamera"}]}]})");
    game.OpenScene("Village");
    // Set after the scene is open. The test of the three digits compares the question with English
    // words and depends on this.
    Service<Localization::ILocalizationController>().LocalizationChange("en", true);
    game.Run(0.5f);
  }
  template <class T>
  T& Service() {
    // The pointer is dereferenced at once, so T must be bound in the engine's container.
    return *game.Engine().Services().Resolve<T>();
  }
  // The gate gets a callback that raises passed, so passed counts how often the way out was really
  // opened, not how often a right answer was given.
  void Ask(IParentalControl& gate) {
    gate.ControlTransition({&owner, [this] { ++passed; }}, Services::ParentalControlShowMode::Vantor);
    game.Run(1);
  }
  // Gives popups 1.5 seconds to open or close, so that the next tap meets a screen at rest. Where
  // no animation follows, the tests call game.Tap alone.
  void TapAndWait(const std::string& path) {
    game.Tap(path);
    game.Run(1.5f);
  }
  // The alert's buttons are found by their area and not by an object's name. The finger goes to
  // the middle: an area at x 100 with width 60 is touched at 130. A failed assertion leaves this
  // helper only, not the calling test.
  void AnswerTheAlert(int button) {
    ASSERT_TRUE(engine::Alert::IsShown());
    const engine::Rect area = engine::Alert::ButtonArea(button);
    Input::PutFinger(1, {area.x + area.width / 2, area.y + area.height / 2});
    Input::LiftFinger(1, {area.x + area.width / 2, area.y + area.height / 2});
    game.Run(1);
  }
  /// Ends the second order, and counts how often the kitchen lets the child go on.
  void FinishTheSecondOrder() {
    // One cycle is completed by hand and the kitchen's own completion brings the count to two, at
    // which the Rate popup is expected.
    Service<App::SavesService>().CompleteCycle();
    auto& kitchen = Service<App::KitchenModule>();
    // Joined before the scene completes, so that a kitchen which went on without waiting for the
    // popup would be counted too.
    kitchen.OnModuleCompleted += {&owner, [this](App::AbstractFlowModule*) { ++kitchensLeft; }};
    kitchen.SceneCompleted();
    game.Run(5);
    ASSERT_EQ(Service<UI::PopupManager>().LastPopupId(), PopupId::Rate);
    ASSERT_EQ(Service<App::SavesService>().CompletedCycles(), 2) << "kept, even if the game ends here";
  }

  // Owner of the callbacks given to the game's services. Members are destroyed in reverse order,
  // so the game goes first, while the owner and the counters below are still there.
  engine::Tracked owner;
  std::vector<std::string> links;
  // What the link opener reports back; false plays a device that has no program for the link.
  bool opens = true;
  int passed = 0, kitchensLeft = 0;
  TestGame game{TestGame::With::GameResources};
};

TEST_F(ParentalGate, OnlyTheRightSumAndAHeldButtonLeadOut) {
  Open();
  auto& gate = Service<IParentalControl>();
  Ask(gate);
  EXPECT_TRUE(gate.IsShowed());
  // Holding the button before any answer must do nothing; the check of passed further down covers
  // this hold as well.
  HoldTheGatesButton(game, 3);
  // Answers 0 to 6 all count as wrong, which holds only as long as no question has a sum below 7.
  // Each wrong answer must bring another question, both in the gate and on the screen.
  for (int wrong = 0; wrong < 7; ++wrong) {
    const std::string before = gate.Question();
    game.Tap("Answer" + std::to_string(wrong));
    EXPECT_NE(gate.Question(), before);
    EXPECT_EQ(game.Get<engine::Text>("Question")->GetText(), gate.Question());
  }
  // The right sum unlocks the button and the 0 after it locks it again, so the long hold that
  // follows leads nowhere.
  game.Tap("Answer" + std::to_string(SumAtTheGate(game)));
  game.Tap("Answer0");
  HoldTheGatesButton(game, 3);
  EXPECT_EQ(passed, 0) << "a wrong answer locks it again";

  game.Tap("Answer" + std::to_string(SumAtTheGate(game)));
  // Three holds of 1.8 seconds make 5.4 together, longer than the single hold of 4 that opens the
  // gate below. A gate that summed them up would let the child out here.
  for (int i = 0; i < 3; ++i) HoldTheGatesButton(game, 1.8f);
  EXPECT_EQ(passed, 0) << "short holds don't add up";
  HoldTheGatesButton(game, 4);
  EXPECT_EQ(passed, 1);
  EXPECT_FALSE(gate.IsShowed());
  EXPECT_FALSE(Service<UI::PopupManager>().IsAnyPopupsOpened());
}

TEST_F(ParentalGate, AChildWhoTapsEverywhereStaysInside) {
  Open();
  auto& gate = Service<IParentalControl>();
  int rightAnswers = 0;
  gate.OnParentalControlResult += {&owner, [&](bool right) { rightAnswers += right; }};
  // A fixed seed gives the same places and times in each run, so a failure can be repeated.
  engine::SeedRandom(1);
  for (int tap = 0; tap < 600; ++tap) {
    // A random tap may hit the cross and close the gate, so it is asked again whenever it is gone.
    if (!gate.IsShowed()) Ask(gate);
    const engine::vec2 place(engine::RandomInt(0, engine::Screen::Width()),
                             engine::RandomInt(0, engine::Screen::Height()));
    Input::PutFinger(1, place);
    // The finger rests for 1 second at most, less than the 1.8 that the test above shows to be too
    // short.
    game.Run(engine::RandomFloat(0.05f, 1));
    Input::LiftFinger(1, place);
    game.Run(0.05f);
  }
  // Without a right answer among the taps, the zero below would prove nothing about the held
  // button.
  EXPECT_GT(rightAnswers, 0);
  EXPECT_EQ(passed, 0);
}

TEST_F(ParentalGate, TheCrossAndAnotherSceneEndItAndWhatWaitedIsForgotten) {
  Open();
  auto& gate = Service<Services::MathParentalControl>();
  int hidden = 0;
  gate.OnHide += {&owner, [&] { ++hidden; }};
  Ask(gate);
  TapAndWait("GateCloseButton");
  EXPECT_EQ(hidden, 1);
  Ask(gate);
  Service<App::LevelChanger>().StartLoadLevel(App::LevelId::Village, true);
  game.Run(5);
  EXPECT_EQ(hidden, 2);
  EXPECT_FALSE(gate.IsShowed());
  // The gate is told to run its transition after it has ended twice. A callback kept from either
  // Ask would raise passed.
  gate.RunTransition();
  EXPECT_EQ(passed, 0);
}

TEST_F(ParentalGate, EveryKeyCanBeReachedOnATabletOnAWidePhoneAndInATallWindow) {
  Open();
  Ask(Service<IParentalControl>());
  // The right sum comes first, so the button is looked at in its unlocked state.
  game.Tap("Answer" + std::to_string(SumAtTheGate(game)));
  std::vector<std::string> keys{"GoOnButton", "GateCloseButton"};
  for (int digit = 0; digit < 10; ++digit) keys.push_back("Answer" + std::to_string(digit));
  // The shapes are 4 to 3, 20 to 9 and, standing upright, 9 to 16.
  for (const engine::ivec2 size : {engine::ivec2(1024, 768), engine::ivec2(1600, 720), engine::ivec2(450, 800)}) {
    engine::Screen::SetSize(size);
    game.Run(0.2f);
    for (const std::string& key : keys) {
      // The item found at the key's own place must be the key itself, so another item lying over
      // it fails the test.
      EXPECT_EQ(engine::UiTouches::Current().ItemAt(game.PlaceOf(*game.Find(key))), game.Get<engine::UiItem>(key))
          << key << " at " << size.x;
    }
  }
}

TEST_F(ParentalGate, TheThreeDigitsCountOnlyInTheirOrder) {
  Open(R"({"type": "ParentalGateTest.DigitsInstaller"}, )");
  Ask(*game.Get<DigitsInstaller>("Services")->scene->Resolve<IParentalControl>());
  // Turns the question into the names of the keys to tap: "four, seven, one" gives Digit4, Digit7,
  // Digit1. The blanks after the commas are skipped, and a word missing from the list would give
  // Digit10.
  const auto asked = [&] {
    static const std::vector<std::string> words{"zero", "one", "two",   "three", "four",
                                                "five", "six", "seven", "eight", "nine"};
    std::istringstream question(game.Get<engine::Text>("Question")->GetText());
    std::vector<std::string> keys;
    for (std::string word; std::getline(question >> std::ws, word, ',');) {
      keys.push_back("Digit" + std::to_string(std::find(words.begin(), words.end(), word) - words.begin()));
    }
    return keys;
  };
  const std::vector<std::string> first = asked();
  ASSERT_EQ(first.size(), 3u);
  game.Tap(first[2]);
  EXPECT_TRUE(game.Find(first[2])->Find("Down")->ActiveSelf());
  game.Tap(first[1]);
  game.Tap(first[0]);
  // Three taps in the wrong order raise the keys again, so the next try begins from nothing.
  for (const std::string& key : first) EXPECT_TRUE(game.Find(key)->Find("Up")->ActiveSelf());
  HoldTheGatesButton(game, 3);
  EXPECT_EQ(passed, 0);
  // The question is read anew, since the failed try may have changed it.
  for (const std::string& key : asked()) {
    game.Tap(key);
    game.Tap(key);  // a double tap counts once
  }
  HoldTheGatesButton(game, 3);
  EXPECT_EQ(passed, 1);
}

TEST_F(ParentalGate, TheStudiosScreenMakesRoomForItAndAMissingMailProgramIsTold) {
  Open();
  TapAndWait("SettingsButton");
  TapAndWait("StudioButton");
  TapAndWait("FeedbackButton");
  EXPECT_TRUE(links.empty());
  PassTheGate(game);
  ASSERT_EQ(links.size(), 1u);
  EXPECT_TRUE(links[0].starts_with("mailto:"));
  EXPECT_FALSE(engine::Alert::IsShown());

  // From here on the opener refuses, so passing the gate must end in an alert instead of a silent
  // failure.
  opens = false;
  TapAndWait("FeedbackButton");
  PassTheGate(game);
  AnswerTheAlert(0);
  TapAndWait("About/CloseButton");
  EXPECT_FALSE(Service<UI::MarluneScreens>().IsAnyScreenOpened());
  EXPECT_EQ(Service<UI::PopupManager>().LastPopupId(), PopupId::Settings);
  // Gate, alert and screen have come and gone by now; a block that one of them left behind would
  // show here.
  EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
}

TEST_F(ParentalGate, TheStudiosScreenLeadsToTheShopAndToTheLegalPages) {
  Open();
  TapAndWait("SettingsButton");
  TapAndWait("StudioButton");
  const struct {
    const char *language, *button;
    std::string link;
  } cases[] = {{"en", "About/TermsLink", Services::ServicesIds::TermOfUseUrl},
               {"de", "About/PrivacyLink", "https://burger-village.example/privacy-de.html"},
               {"en", "About/RateButton", Services::ServicesIds::VotingURL()}};
  for (const auto& [language, button, link] : cases) {
    SCOPED_TRACE(button);
    // The language changes while the studio's screen stays open, so the link has to follow the
    // current language and not that of the opening.
    Service<Localization::ILocalizationController>().LocalizationChange(language, true);
    links.clear();
    TapAndWait(button);
    EXPECT_TRUE(links.empty());
    PassTheGate(game);
    // Comparing whole lists also catches a link that is opened twice.
    EXPECT_EQ(links, std::vector{link});
  }
  TapAndWait("About/CloseButton");
  EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
}

TEST_F(ParentalGate, AMailButtonMayHaveAPopupOfItsOwnForWhenThereIsNoInternet) {
  Open();
  // New data under the same scene name, so the next OpenScene brings a village with the mail
  // button in place of the gear.
  engine::Resources::AddData("scenes/Village", R"({"objects": [
    {"name": "Services", "components": [{"type": "UI.CommonPopupInstaller"}, {"type": "App.ProjectBackButtonInstaller"}]},
    {"name": "UiCamera", "position": [0, 0, -10], "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
    {"template": "ui/disc_button", "name": "Mail", "components": [
      {"type": "Services.CustomPopupFeedbackButton", "_customLostInternetPopupId": "Push"}]}]})");
  game.OpenScene("Village");
  game.Run(0.5f);
  TapAndWait("Mail");
  PassTheGate(game);
  ASSERT_EQ(links.size(), 1u);

  // Without a network the tap must end at the button's own popup. No gate is passed, and the one
  // link from before stays the only one.
  Device::SetReachability(engine::Reachability::None);
  TapAndWait("Mail");
  EXPECT_EQ(Service<UI::PopupManager>().LastPopupId(), PopupId::Push);
  EXPECT_FALSE(engine::Alert::IsShown());
  EXPECT_EQ(links.size(), 1u);
}

TEST_F(ParentalGate, TheBackKeyLeadsFromItToTheStudiosScreen) {
  Open();
  for (const char* button : {"SettingsButton", "StudioButton", "FeedbackButton"}) TapAndWait(button);
  game.Run(4);
  // One frame runs between press and release, so that the game gets to see the key while it is
  // down.
  engine::Input::PressKey(engine::Key::Escape);
  game.Frame();
  engine::Input::ReleaseKey(engine::Key::Escape);
  game.Run(1.5f);
  EXPECT_EQ(Service<UI::PopupManager>().LastPopupId(), PopupId::Settings);
  EXPECT_TRUE(Service<UI::MarluneScreens>().IsAnyScreenInSight());
  EXPECT_TRUE(links.empty());
}

TEST_F(ParentalGate, AChildGetsPastTheRatePopupByItsCrossAndTheAlert) {
  Open();
  FinishTheSecondOrder();
  TapAndWait("HappyButton");
  TapAndWait("GateCloseButton");
  // Closing the gate leads back to the rate popup, so the kitchen must still be waiting.
  EXPECT_EQ(kitchensLeft, 0) << "the question is still open";
  TapAndWait("Close/CloseButton");
  AnswerTheAlert(1);
  EXPECT_EQ(kitchensLeft, 1);
  EXPECT_TRUE(links.empty());
  EXPECT_FALSE(Service<Services::FeedbackController>().FeedbackRequestSuccess());
}

TEST_F(ParentalGate, TheHappyFaceLeadsToTheShopAndTheGameGoesOn) {
  Open();
  FinishTheSecondOrder();
  TapAndWait("HappyButton");
  PassTheGate(game);
  ASSERT_EQ(links.size(), 1u);
  EXPECT_TRUE(links[0].starts_with("market:"));
  EXPECT_EQ(kitchensLeft, 1);
  EXPECT_FALSE(Service<UI::PopupManager>().IsAnyPopupsOpened());
  game.Run(3);
  EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
}

TEST_F(ParentalGate, WhatWasTypedAfterTheSadFaceOutlastsTheGate) {
  Open();
  FinishTheSecondOrder();
  TapAndWait("SadButton");
  game.Tap("FieldArea");
  Input::TypeText("More cheese");
  game.Run(0.1f);
  // The first try ends at the gate's cross and the second goes through. The text is typed once, so
  // it has to survive the gate in between.
  TapAndWait("SendButton");
  TapAndWait("GateCloseButton");
  TapAndWait("SendButton");
  PassTheGate(game);
  ASSERT_EQ(links.size(), 1u);
  // The blank is encoded in the link: "More cheese" becomes "More%20cheese".
  EXPECT_NE(links[0].find("More%20cheese"), std::string::npos) << links[0];
  EXPECT_EQ(kitchensLeft, 1);
}

}  // namespace ParentalGateTest
