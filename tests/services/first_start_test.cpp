/*
 * Plays the first start from the logo through terms and age to the village, then tries the windows
 * of other builds in small scenes. In the first part `Restart` replaces the whole game while the
 * answers already given stay stored, which shows what is asked again. `ForgetEarlierStarts` is
 * what brings back the state of a fresh install. In the second part `Button` and `OpenWindow`
 * write the scene as JSON, so a window is tested without the logo scene around it.
 */
#include "tests/rehearsal/first_start.h"

#include <gtest/gtest.h>

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/device.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "services/ads/i_ask_for_consent.h"
#include "services/startup/grown_up_windows.h"
#include "services/startup/window_verify_age.h"
#include "tests/kit/grown_up.h"

namespace FirstStartTest {

using App::UserAgeGroupType;

class FirstStart : public testing::Test {
 protected:
  FirstStart() { ForgetEarlierStarts(); }
  // Screen, reachability and link opener outlive the game. The last opener may also refer to a
  // test's local variables, so it is replaced by one that only says yes.
  ~FirstStart() override {
    engine::Screen::Reset();
    engine::Device::Reset();
    engine::Device::SetLinkOpener([](const std::string&) { return true; });
  }

  /// Closes the game and starts it anew. Gives the window that waits once the logo is over, or else the scene.
  std::string Restart() {
    game.reset();
    game.emplace(TestGame::With::GameResources);
    // An empty village in place of the real one; only its name matters to these tests.
    engine::Resources::AddData("scenes/Village", R"({"objects": []})");
    game->OpenScene("Logo");
    game->Run(7);
    return Seen();
  }
  // Looks for the terms before the age, then falls back to the scene's name, so a window that
  // still waits hides which scene is active.
  std::string Seen() {
    for (const char* window : {"TermsWindow", "AgeWindow"}) {
      if (game->World().FindObject(window)) return window;
    }
    return engine::Scenes::Current().ActiveName();
  }
  UserAgeGroupType AgeGroup() {
    return game->Engine().Services().Resolve<App::SavesService>()->ProjectUserInfo().AgeGroup();
  }

  std::optional<TestGame> game;
};

TEST_F(FirstStart, EachQuestionComesUntilItIsAnswered) {
  ASSERT_EQ(Restart(), "TermsWindow");
  // Seeing the window is not an answer, so it comes again.
  ASSERT_EQ(Restart(), "TermsWindow");
  // Kept before the tap, because the button may be gone when the second finger lands on the same
  // spot. That tap must not answer the age question that follows.
  const engine::vec2 accept = game->PlaceOf(*game->Find("AcceptButton"));
  game->Tap("AcceptButton");
  engine::Input::PutFinger(1, accept);  // a double tap
  game->Run(0.1f);
  engine::Input::LiftFinger(1, accept);
  game->Run(2);
  EXPECT_EQ(Seen(), "AgeWindow");
  ASSERT_EQ(Restart(), "AgeWindow");
  // The game is closed right after the tap, so the age must already be saved by then.
  game->Tap("SixSeven/Button");
  EXPECT_EQ(Restart(), "Village");
  EXPECT_EQ(AgeGroup(), UserAgeGroupType::SixSeven);
}

TEST_F(FirstStart, EveryCardCanBeTappedOnAnyScreenAndGivesItsOwnAge) {
  // The ages that the test above leaves out, each on a screen of another shape, one of them
  // upright.
  const std::pair<UserAgeGroupType, engine::ivec2> cases[] = {{UserAgeGroupType::ZeroThree, {1024, 768}},
                                                              {UserAgeGroupType::FourFive, {1600, 720}},
                                                              {UserAgeGroupType::EightNine, {1280, 720}},
                                                              {UserAgeGroupType::TenPlus, {700, 900}}};
  for (const auto& [age, screen] : cases) {
    // The old game goes first, so that it cannot write its answers again after they are forgotten.
    game.reset();
    ForgetEarlierStarts();
    engine::Screen::SetSize(screen);
    Restart();
    EXPECT_TRUE(PlayFirstStart(*game, age));
    EXPECT_EQ(AgeGroup(), age);
  }
}

TEST_F(FirstStart, TheTermsCanBeReadBehindTheGate) {
  std::vector<std::string> opened;
  engine::Device::SetReachability(engine::Reachability::LocalNetwork);
  // Notes the link and, through the comma, reports success without opening anything.
  engine::Device::SetLinkOpener([&](const std::string& link) { return opened.push_back(link), true; });
  Restart();
  for (const auto& [link, page] : {std::pair("TermsLink", "/terms"), std::pair("PrivacyLink", "/privacy")}) {
    opened.clear();
    game->Tap(link);
    game->Run(1);
    // The tap only brings up the gate; the link may open once the gate is passed.
    EXPECT_TRUE(opened.empty());
    PassTheGate(*game);
    ASSERT_EQ(opened.size(), 1u);
    EXPECT_NE(opened.front().find(page), std::string::npos) << opened.front();
    // Reading is not accepting: the terms still wait, which also lets the second link be tried in
    // the same run.
    EXPECT_EQ(Seen(), "TermsWindow");
  }
}

// The windows of other builds, in scenes of their own.

class Consent : public engine::Service, public Services::IAskForConsent {
  REFLECTED(Consent)
 public:
  // An empty optional means not asked yet, which differs from a refusal.
  bool ConsentExists() const override { return _answer.has_value(); }
  // Throws when there is no answer yet, so `ConsentExists` has to be asked first.
  bool ConsentResult() const override { return _answer.value(); }
  void SetConsentResult(bool agreed) override { _answer = agreed; }
  void ClearValues() override { _answer.reset(); }

 private:
  std::optional<bool> _answer;
};
REFLECT(Consent, Service)

std::string Button(const std::string& name, int x, const std::string& type, const std::string& fields) {
  // Gives one JSON object with a comma after it, so that buttons can be strung together before the
  // window. `fields` must not be empty, or the comma after the type would break the JSON.
  return engine::Concat(R"({"name": ")", name, R"(", "position": [)", x, R"(, 0, 0], "components": [
      {"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, {"type": "Logo.DefaultScreens.)",
                        type, "\", ", fields, R"(}], "children": [{"name": "On"}, {"name": "Off"}]}, )");
}

// Puts the window after the buttons, which closes their trailing comma. The camera stands back
// from the origin so that taps can reach the buttons.
void OpenWindow(TestGame& game, const std::string& buttons, const std::string& components) {
  game.Open(R"({"objects": [)" + buttons + R"({"name": "Window", "components": [)" + components + R"(]},
      {"name": "Camera", "position": [0, 0, -10],
       "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]}]})");
  game.Get<Logo::DefaultScreens::AbstractLogoWindow>("Window")->Show(true);
  game.Frame();
}

TEST(StartupWindows, EachAnswerToTheConsentHasItsPage) {
  for (const bool agreed : {true, false}) {
    TestGame game;
    game.Engine().Services().BindTo<Services::IAskForConsent, Consent>();
    // "No" leaves out `_result` and so relies on its default being a refusal.
    OpenWindow(game,
               Button("Yes", -4, "ButtonConsentResult", R"("_windowAskForConsent": "Window", "_result": true)") +
                   Button("No", -2, "ButtonConsentResult", R"("_windowAskForConsent": "Window")") +
                   Button("Thanks", 2, "ButtonAccept", R"("_logoWindow": "Window")") +
                   Button("Fine", 4, "ButtonAccept", R"("_logoWindow": "Window")"),
               R"({"type": "Logo.DefaultScreens.WindowAskForConsent", "_window": ".", "_startPageObjs": ["Yes", "No"],
                   "_agreePageObjs": ["Thanks"], "_disagreePageObjs": ["Fine"]})");
    auto* window = game.Get<Logo::DefaultScreens::WindowAskForConsent>("Window");
    int ends = 0;
    window->OnEnd += {window, [&] { ++ends; }};
    EXPECT_TRUE(window->NeedToShow());
    EXPECT_FALSE(game.Find("Thanks")->ActiveSelf() || game.Find("Fine")->ActiveSelf());
    game.Tap(agreed ? "Yes" : "No");
    EXPECT_EQ(game.Engine().Services().Resolve<Services::IAskForConsent>()->ConsentResult(), agreed);
    EXPECT_FALSE(game.Find("Yes")->ActiveSelf() || game.Find(agreed ? "Fine" : "Thanks")->ActiveSelf());
    // Answering only turns the page; the window ends with the button on the page that follows.
    EXPECT_EQ(ends, 0);
    // The second tap must not end the window again.
    for (int tap = 0; tap < 2; ++tap) game.Tap(agreed ? "Thanks" : "Fine");
    EXPECT_EQ(ends, 1);
  }
}

TEST(StartupWindows, TheNumberPadTakesTwoDigits) {
  TestGame game;
  game.Engine().Services().BindInterfacesAndSelf<App::SavesService>();
  std::string buttons;
  for (const int digit : {0, 1, 2, 3}) {
    // Digits stand two units apart from 0 to 6, with the other buttons to their left, so no tap
    // hits a neighbour.
    buttons += Button(std::to_string(digit), digit * 2, "Age.AgeInputButton",
                      engine::Concat(R"("_ageInputView": "Window", "_number": )", digit));
  }
  buttons += Button("Reset", -2, "Age.AgeResetButton",
                    R"("_ageInputView": "Window", "_active": "Reset/On", "_inactive": "Reset/Off")");
  buttons += Button("Accept", -4, "Age.AgeAcceptButton",
                    R"("_windowVerifyAge": "Window", "_active": "Accept/On", "_inactive": "Accept/Off")");
  OpenWindow(game, buttons,
             R"({"type": "engine.Text"}, {"type": "Logo.DefaultScreens.Age.AgeInputView", "_valueLabel": "."},
      {"type": "Logo.DefaultScreens.Age.WindowVerifyAge", "_window": ".", "_ageInputView": ".",
       "_ageAcceptButton": "Accept"})");
  const auto* window = game.Get<Logo::DefaultScreens::Age::WindowVerifyAge>("Window");
  EXPECT_FALSE(window->NeedToShow()) << "everybody counts as a child";
  // A third digit is ignored, so 1, 2, 3 gives "12". A leading zero gives way to the next digit,
  // so 0, 3 gives "3" and 0, 0 stays "0".
  for (const auto& [taps, shown] : {std::pair("123", "12"), std::pair("03", "3"), std::pair("00", "0")}) {
    for (const char digit : std::string_view(taps)) game.Tap({digit});
    EXPECT_EQ(game.Get<engine::Text>("Window")->GetText(), shown);
    EXPECT_TRUE(game.Find("Accept")->Find("On")->ActiveSelf());
    game.Tap("Reset");
    EXPECT_FALSE(game.Find("Reset")->Find("On")->ActiveSelf());
    // With the number cleared, this tap must do nothing; otherwise the window would count as
    // shown.
    game.Tap("Accept");
    EXPECT_FALSE(window->WasShowed());
  }
  // The zero now follows another digit and is kept, so the saved age is 10.
  for (const char* button : {"1", "0", "Accept"}) game.Tap(button);
  EXPECT_TRUE(window->WasShowed());
  EXPECT_EQ(game.Engine().Services().Resolve<App::SavesService>()->UserInfo().Age(), 10);
}

}  // namespace FirstStartTest
