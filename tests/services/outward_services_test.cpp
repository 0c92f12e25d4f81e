#include <gtest/gtest.h>

#include "app/logging/debug_service.h"
#include "app/profile/marlune_team_holder.h"
#include "app/saves/saves_service.h"
#include "app/storage/file_manager.h"
#include "engine/drawing/camera.h"
#include "engine/notifications/notifications.h"
#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "engine/platform/input.h"
#include "engine/platform/preferences.h"
#include "engine/text/text.h"
#include "services/ads/advertisment_controller.h"
#include "services/ads/no_ads.h"
#include "services/app_info/app_info.h"
#include "services/feedback/feedback_controller.h"
#include "services/feedback/local_feedback_request_checker.h"
#include "services/network/services_ids.h"
#include "services/parental/parental_gates.h"
#include "services/push/push_controller.h"
#include "services/push/push_request.h"
#include "services/rate/in_app_review_flow.h"
#include "services/rate/rate_controller.h"
#include "services/vibration/vibration_controller.h"
#include "tests/kit/sound_game.h"
#include "tests/kit/stand_ins.h"
#include "ui/credits/authors_list_holder.h"
#include "ui/input/censor.h"
#include "ui/screens/marlune_screens.h"
#include "ui/touch/input_block_manager.h"

namespace Services {
namespace {

using engine::Device;

/// What leads out of the game, with a language whose texts are their keys.
class Outward : public testing::Test {
 protected:
  Outward() : game(TestGame::With::GameResources) {
    engine::Resources::AddData("project", "{}");  // the game's own services stay out
    Common::Utils::FileManager::DeleteCache();
    engine::Preferences::DeleteAll();
    Device::SetReachability(engine::Reachability::LocalNetwork);
    // The link is recorded even when `opens` is false, so a recorded link means that opening was
    // tried, not that it worked.
    Device::SetLinkOpener([this](const std::string& link) { return links.push_back(link), opens; });
    services.BindTo<Localization::ILocalizationController, TestLanguage>();
    services.BindTo<UI::ISystemDialogService, TestDialogs>();
    services.BindInterfaces<App::DebugService>();
    services.BindInterfacesAndSelf<App::SavesService>();
    services.Bind<AppInfo>();
    InternetConnectionInstaller::Install<InternetConnection>(services);
    RateInstaller::Install(services, true);
    FeedbackInstaller::Install<FeedbackController, LocalFeedbackRequestChecker>(services);
  }
  ~Outward() override {
    engine::Application::Reset();
    Device::Reset();
    // The opener set in the constructor refers to this fixture and must not stay behind after it.
    Device::SetLinkOpener([](const std::string&) { return true; });
  }
  void Open() { game.Open(R"({"objects": []})"); }

  /// A scene of one button, "Button", with a look for on and one for off.
  void OpenButton(const std::string& component) {
    // `component` is the inside of a JSON object without its braces: the type and any fields.
    game.Open(R"({"objects": [
      {"name": "Camera", "position": [0, 0, -10],
       "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
      {"name": "Button", "children": [{"name": "On"}, {"name": "Off"}],
       "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, {)" +
              component + "}]}]}");
    game.Frame();
  }

  engine::Tracked owner;
  TestGame game;
  // Refers into `game`, so it has to be declared after it.
  engine::Container& services = game.Engine().Services();
  std::vector<std::string> links;
  bool opens = true;  // whether a program takes them
};

TEST_F(Outward, WithoutInternetAGrownUpIsTold) {
  services.BindTo<IParentalControl, OpenGate>();
  Open();
  auto* internet = services.Resolve<IInternetConnection>();
  auto* dialogs = static_cast<TestDialogs*>(services.Resolve<UI::ISystemDialogService>());
  std::string calls;
  const engine::Action<> success{&owner, [&] { calls += "success "; }}, failure{&owner, [&] { calls += "failure "; }};

  internet->CheckConnection(success, failure, LostInternetMessage::transition);
  EXPECT_EQ(calls, "success ");
  EXPECT_FALSE(dialogs->shown);

  Device::SetReachability(engine::Reachability::None);
  // The caller is still told of the failure, but `none` keeps the dialog away.
  internet->CheckConnection(success, failure, LostInternetMessage::none);
  EXPECT_EQ(calls, "success failure ");
  EXPECT_FALSE(dialogs->shown);
  // The failure action is empty here, and the dialog must come all the same. Its text is the bare
  // key, because the test language does not translate.
  internet->CheckConnection(success, {}, LostInternetMessage::watchAds);
  ASSERT_TRUE(dialogs->shown);
  EXPECT_EQ(dialogs->shown->BodyText, "InternetLost.Transition.WatchAds");
}

TEST_F(Outward, TheStudiosScreenHasItsAddressAndWritesToIt) {
  services.BindTo<IParentalControl, OpenGate>();
  services.BindInterfaces<App::PirkelanTeamHolder>();
  services.BindInterfacesAndSelf<UI::MarluneScreens>().FromTemplate("MarluneScreens");
  services.Bind<UI::AuthorsListHolder>();
  AdvertismentInstaller::Install<AdvertismentController, WithOutConsent>(services, true);
  Open();
  services.Resolve<UI::MarluneScreens>()->ShowScreen(UI::MarluneScreenId::AboutMarlune);
  game.Run(1);
  EXPECT_EQ(game.Get<engine::Text>("Email")->GetText(), App::PirkelanTeamHolder::SupportEmail);
  // Taps by hand at the place where this scene's camera shows the button. The finger stays down
  // for one frame, and the second afterwards lets the result play out.
  const auto tap = [&](const char* button) {
    const engine::vec3 place = game.Get<engine::Camera>("Camera")->WorldToScreen(game.Find(button)->Position());
    engine::Input::PutFinger(1, engine::vec2(place));
    game.Frame();
    engine::Input::LiftFinger(1, engine::vec2(place));
    game.Run(1);
  };
  tap("FeedbackButton");
  ASSERT_EQ(links.size(), 1u);
  EXPECT_TRUE(links[0].starts_with(engine::Concat("mailto:", App::PirkelanTeamHolder::SupportEmail)));
  tap("CloseButton");
  // The mail must leave the screen open for its own button to close.
  EXPECT_FALSE(services.Resolve<UI::MarluneScreens>()->IsAnyScreenOpened());
}

TEST_F(Outward, AMailDraftCarriesAnyText) {
  services.BindTo<IParentalControl, OpenGate>();
  Open();
  auto* feedback = services.Resolve<FeedbackController>();
  // The plus and ampersand in the subject are escaped, or they could be read as a space and a new
  // field. The accented letter becomes its two UTF-8 bytes, %C3%A0, and the line break %0A.
  feedback->OpenMailTemplate("us@example.com", "1 + 1 & more", "Vis à vis?\n100%");
  EXPECT_EQ(links, std::vector<std::string>{"mailto:us@example.com?subject=1%20%2B%201%20%26%20more"
                                            "&body=Vis%20%C3%A0%20vis%3F%0A100%25"});
  engine::Application::SetPlatform(engine::Platform::Desktop);
  feedback->OpenMailTemplate("us@example.com", "", "");
  // Still the one link from before: this draft on a desktop opened nothing.
  EXPECT_EQ(links.size(), 1u);
}

TEST_F(Outward, OnAnIPhoneARatingNeverLeadsToTheOtherShop) {
  services.BindTo<IParentalControl, OpenGate>();
  OpenButton(R"("type": "Services.RateButton")");
  // The iPhone goes first, so the list is still empty when its count is checked, and the single
  // link must come from Android.
  for (const auto platform : {engine::Platform::Ios, engine::Platform::Android}) {
    engine::Application::SetPlatform(platform);
    game.Tap("Button");
    game.Run(0.3f);
    EXPECT_EQ(links.size(), platform == engine::Platform::Ios ? 0u : 1u);
  }
}

TEST_F(Outward, AfterEverySecondOrderARatingIsAskedForUntilThereWasOne) {
  services.BindTo<IParentalControl, OpenGate>();
  Open();
  auto* checker = services.Resolve<IFeedbackRequestChecker>();
  auto* saves = services.Resolve<App::SavesService>();
  std::string asked;
  // The check comes before the order is completed, so order 2 is checked with one cycle done.
  // Requests fall on 1, 3 and 5 finished cycles, which gives "246".
  for (int order = 1; order <= 6; ++order) {
    if (checker->CheckFeedbackRequest()) asked += std::to_string(order);
    EXPECT_FALSE(checker->CheckFeedbackRequest()) << "asked twice for order " << order;
    saves->CompleteCycle();
  }
  EXPECT_EQ(asked, "246");

  // Seven cycles are now done, an odd number at which a request would be due, so the refusal below
  // comes from the success flag.
  saves->CompleteCycle();
  auto* feedback = services.Resolve<FeedbackController>();
  feedback->SetFeedbackRequestSuccess(true);
  EXPECT_FALSE(checker->CheckFeedbackRequest());
  feedback->SetFeedbackRequestSuccess(false);

  // Offline, the shop's page must not be tried at all.
  Device::SetReachability(engine::Reachability::None);
  services.Resolve<RateController>()->RateNow();
  EXPECT_TRUE(links.empty());
  Device::SetReachability(engine::Reachability::Carrier);
  services.Resolve<RateController>()->RateNow();
  game.Run(0.3f);
  EXPECT_EQ(links, std::vector<std::string>{"market://details?id=" + engine::Application::Identity().packageId});
  EXPECT_FALSE(checker->CheckFeedbackRequest());
}

TEST_F(Outward, ABuildForGrownUpsWritesToAStandInAddressWithoutAsking) {
  // This control lets the tap through at once, so the mail opens with no gate to pass.
  services.BindTo<IParentalControl, WithoutParentalControl>();
  App::MarluneTeamHolderInstaller::Install<App::DummyMarluneTeamHolder>(services);
  OpenButton(R"("type": "Services.BaseFeedbackButton")");
  game.Tap("Button");
  game.Run(0.3f);
  ASSERT_EQ(links.size(), 1u);
  EXPECT_TRUE(links[0].starts_with(engine::Concat("mailto:", App::DummyMarluneTeamHolder::DefaultSupportEmail)));
}

// Runs the platform's real vibration and then counts it, so the same test serves several
// platforms.
template <class Platform>
struct CountingMotor : Platform {
  void Vibrate(int milliseconds, VibrationImpact impact) override {
    Platform::Vibrate(milliseconds, impact);
    ++knocks;
  }
  int knocks = 0;
};

TEST_F(Outward, VibrationComesInCyclesUnlessItIsSwitchedOff) {
  services.Bind<VibrationController>();
  Open();
  auto* vibration = services.Resolve<VibrationController>();
  const auto tryMotor = [&](auto owned) {
    // Refers into the object on the heap, so it stays valid when the pointer moves to the
    // controller, for as long as the controller keeps it.
    const int& knocks = owned->knocks;
    vibration->SetPlatformVibration(std::move(owned));
    // Off comes first, so the count is still zero when the switch is turned on and the knocks are
    // counted.
    for (const bool on : {false, true}) {
      services.Resolve<App::SavesService>()->UserSettings().VibrationSettings().SetVibrationState(on);
      // Three knocks of 100 ms with pauses of 200 ms start at 0, 300 and 600 ms: two within the
      // first half second, the third in the second that follows.
      vibration->Vibrate(100, VibrationImpact::Heavy, 3, 200);
      game.Run(0.5f);
      EXPECT_EQ(knocks, on ? 2 : 0);
      game.Run(1);
      EXPECT_EQ(knocks, on ? 3 : 0);
    }
  };
  tryMotor(std::make_unique<CountingMotor<IosVibration>>());
  tryMotor(std::make_unique<CountingMotor<EditorVibration>>());
}

/// Keeps what it is handed, for the test to let through.
class WaitingGate : public WithoutParentalControl {
 public:
  // Runs nothing; a further transition would replace the one that waits.
  void ControlTransition(engine::Action<> transition, ParentalControlShowMode) override { waiting = transition; }
  engine::Action<> waiting;
};

TEST_F(Outward, EveryButtonLeadsOutOnlyBehindTheGateAndOnline) {
  services.BindTo<IParentalControl, WaitingGate>();
  services.BindInterfaces<App::PirkelanTeamHolder>();
  // The second button is the one that stays silent when offline; the others show a dialog.
  const struct {
    std::string component, link;
    bool alertsOffline = true;
  } cases[] = {{R"("type": "Common.Network.Urls.OpenUrlButton", "_url": "https://a.example")", "https://a.example"},
               {R"("type": "Services.OpenUrlButton", "_url": "https://b.example")", "https://b.example", false},
               {R"("type": "Services.AnotherAppsButton")", ServicesIds::PublucherURL},
               {R"("type": "Services.PublisherButton")", ServicesIds::PublucherURL},
               {R"("type": "Services.RateButton")", "market:"},
               {R"("type": "Services.BaseFeedbackButton")", "mailto:"}};
  for (const auto& [component, link, alertsOffline] : cases) {
    SCOPED_TRACE(component);
    OpenButton(component);
    auto* gate = static_cast<WaitingGate*>(services.Resolve<IParentalControl>());
    auto* dialogs = static_cast<TestDialogs*>(services.Resolve<UI::ISystemDialogService>());
    for (const bool online : {false, true}) {
      Device::SetReachability(online ? engine::Reachability::Carrier : engine::Reachability::None);
      links.clear();
      dialogs->shown.reset();
      game.Tap("Button");
      game.Run(0.3f);
      // Online or not, nothing may open while the gate still holds the transition.
      EXPECT_TRUE(links.empty());
      // Empties the gate before running the action, so a transition from an earlier tap cannot be
      // run again by mistake.
      std::exchange(gate->waiting, {})();
      game.Run(0.3f);
      EXPECT_EQ(dialogs->shown.has_value(), !online && alertsOffline);
      ASSERT_EQ(links.size(), online ? 1u : 0u);
    }
    EXPECT_TRUE(links[0].starts_with(link)) << links[0];

    // The device is still online from the last round and no dialog is up, so the one expected
    // below can only be about the missing program.
    opens = false;
    game.Tap("Button");
    std::exchange(gate->waiting, {})();
    game.Run(0.3f);
    opens = true;
    ASSERT_TRUE(dialogs->shown) << "nobody is told that no program opened it";
    EXPECT_TRUE(dialogs->shown->BodyText.ends_with(".NoProgram"));
  }
}

TEST_F(Outward, TheReminderToRateIsKnownWhenItOpensTheGame) {
  services.BindTo<IParentalControl, OpenGate>();
  LocalPushNotificationInstaller::InstallBindings<PushController, PushRequestChecker>(services);
  Open();
  auto* rate = services.Resolve<RateController>();
  // Due at once, but scheduling alone does not count as opening the game by it.
  rate->CreateRatePush("Burgers", "Do you like them?", std::chrono::system_clock::now());
  EXPECT_FALSE(rate->GetOpenedWithRateByPush());
  ASSERT_FALSE(engine::Notifications::Scheduled().empty());
  engine::Notifications::Open(engine::Notifications::Scheduled().back().id);
  // The controller learns which notification opened the game only when it refreshes; after that
  // the rate controller knows the reminder as its own.
  services.Resolve<PushController>()->RefreshLastNotificationData(true, {});
  EXPECT_TRUE(rate->GetOpenedWithRateByPush());
  // Notifications are kept outside the game object and would otherwise reach later tests.
  engine::Notifications::CancelAll();
  engine::Notifications::Reset();
}

TEST_F(Outward, ADeveloperCanPlayOffline) {
  services.BindTo<IParentalControl, OpenGate>();
  Open();
  const auto internet = services.Create<EditorInternetConnection>();
  EXPECT_TRUE(internet->IsInternetExists());
  // The same object answers differently afterwards, so the key is read at each call and not just
  // on creation.
  engine::Preferences::SetInt(EditorInternetConnection::OfflineKey, 1);
  EXPECT_FALSE(internet->IsInternetExists());
}

TEST_F(Outward, TheShopsPageOpensWhereNoReviewSheetCameAndTheFingersAreAlwaysFreed) {
  // Hands out copies of prepared operations, so a case fixes in advance how the request and the
  // launch will end.
  struct Shop : ReviewManager {
    Operation RequestReviewFlow() override { return std::make_shared<ReviewOperation>(request); }
    Operation LaunchReviewFlow(const std::string&) override { return std::make_shared<ReviewOperation>(launch); }
    ReviewOperation request, launch;
  };
  services.BindTo<IParentalControl, OpenGate>();
  Open();
  // The first value marks an operation as finished, the second carries an error. `silent` has
  // neither, as if no answer ever came.
  const ReviewOperation fine{true}, failed{true, 1}, silent{};
  // A pause after the launch is the sign that a sheet covered the game. Without one the shop's
  // page opens instead, except when the launch itself is still unfinished.
  const struct {
    const char* name;
    ReviewOperation request, launch;
    bool pauses;
    std::size_t pages;
  } cases[] = {{"a sheet", fine, fine, true, 0},
               {"no sheet", fine, fine, false, 1},
               {"the request fails", failed, fine, false, 1},
               {"the request is never answered", silent, fine, false, 1},
               {"the launch fails", fine, failed, false, 1},
               {"the launch lasts", fine, silent, false, 0}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.name);
    links.clear();
    auto shop = std::make_unique<Shop>();
    shop->request = one.request;
    shop->launch = one.launch;
    services.Resolve<InAppReviewFlow>()->SetReviewManager(std::move(shop));
    services.Resolve<RateController>()->Transition();
    // No page yet means the flow is still under way: touches are blocked, and a second call must
    // not start another flow.
    if (links.empty()) {
      EXPECT_FALSE(UI::InputBlockManager::IsInputEnabled());
      services.Resolve<RateController>()->Transition();  // dropped
    }
    // When `pauses` is false, both calls leave the game running, as if no sheet had come up.
    engine::Application::SetPaused(one.pauses);
    engine::Application::SetPaused(false);
    // Runs past the longest wait, so a request without an answer has been given up by then.
    game.Run(InAppReviewFlow::RequestWaitTime + 1);
    EXPECT_EQ(links.size(), one.pages);
    // However the flow ended, a block left behind would make the game deaf to touch.
    EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
  }
}

TEST_F(Outward, TheDeviceBuzzesInTimeAndOnlyWhileItsSwitchIsOn) {
  // Writes calls down in order, so the test sees how long each knock is and when a series is
  // stopped.
  struct Motor : AbstractPlatformVibration {
    explicit Motor(std::string& calls) : calls(calls) {}
    void Vibrate(int milliseconds, VibrationImpact) override { calls += std::to_string(milliseconds) + " "; }
    void Stop() override { calls += "stop "; }
    std::string& calls;
  };
  services.BindTo<IParentalControl, OpenGate>();
  services.Bind<VibrationController>();
  OpenButton(R"("type": "Common.Utils.Vibration.SwitchVibrationStateButton",
                "_activatedSprite": ["On"], "_deactivatedSprite": ["Off"])");
  std::string calls;
  auto* vibration = services.Resolve<VibrationController>();
  vibration->SetPlatformVibration(std::make_unique<Motor>(calls));
  // Vibration starts switched on, so the first tap turns it off.
  game.Tap("Button");
  EXPECT_TRUE(game.Find("Off")->ActiveSelf() && !game.Find("On")->ActiveSelf());
  vibration->Vibrate(100, VibrationImpact::Heavy);
  EXPECT_EQ(calls, "");
  game.Tap("Button");
  // Switching on answers with a knock of its own, 200 ms long. The stop before it opens each
  // series here.
  EXPECT_EQ(std::exchange(calls, ""), "stop 200 ");

  vibration->Vibrate(100, VibrationImpact::Light, 3, 50);
  // Knocks start at 0, 150 and 300 ms, so two have come after 250 ms and the third is still due.
  game.Run(0.25f);
  EXPECT_EQ(std::exchange(calls, ""), "stop 100 100 ");
  // Replaces the series while its third knock waits; a 100 in the text below would mean that the
  // old one went on.
  vibration->Vibrate(7, VibrationImpact::Light, 2);
  game.Run(1);
  EXPECT_EQ(calls, "stop 7 7 ") << "a new series ends the old one";
}

TEST_F(Outward, TheWordFilterLooksAtTheBeginningOfAText) {
  using Common::Utils::Censure::Censor;
  // Capitals, spaces between letters, a zero in place of a letter and a prefix before the root
  // must not hide a rude word.
  for (const char* rude : {"жопа", "ЖОПА", "ж о п а", "ж0пa", "заговнить", "бля", "FUCK it"}) {
    EXPECT_TRUE(Censor::ContainsObsceneLanguage(rude)) << rude;
  }
  // The third text begins with a rude word from the list above but goes on as a harmless one, so
  // that word counts only when it stands whole. The last text has its rude word in second place,
  // where the filter does not look.
  for (const char* harmless : {"", "бургер", "бляха", "хлеб", "небо", "себе", "художник", "hello", "вот жопа"}) {
    EXPECT_FALSE(Censor::ContainsObsceneLanguage(harmless)) << harmless;
  }
}

}  // namespace
}  // namespace Services
