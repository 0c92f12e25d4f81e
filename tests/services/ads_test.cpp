/*
 * Runs the ad controllers against a provider that only records what it is asked, while the tests
 * raise its events by hand. The fixture binds the services, opens an empty scene and resolves the
 * controllers. A test then asks for ads or raises events, lets game time pass and compares the
 * recorded calls as one string. Reading that string empties it, so each expectation covers only
 * what came since the last reading. Events take effect in a later frame, so a frame has to run
 * before their results are checked.
 */
#include <gtest/gtest.h>

#include <set>
#include <thread>

#include "app/loading/level_changer.h"
#include "app/logging/debug_service.h"
#include "engine/core/time.h"
#include "engine/platform/input.h"
#include "engine/sound/speakers.h"
#include "services/ads/advertisment_banner_controller.h"
#include "services/ads/advertisment_controller.h"
#include "services/ads/advertisment_show_with_cooldown.h"
#include "services/ads/i_monetization_controller.h"
#include "services/ads/mediation.h"
#include "services/ads/no_ads.h"
#include "tests/kit/test_game.h"
#include "ui/popups/popup_manager.h"

namespace Services {
namespace {

using enum AdType;

/// Writes down what it is asked; the test raises its events.
class TestAdProvider : public engine::Service, public IAdBehavior, public IAdsSwitch {
  REFLECTED(TestAdProvider)
 public:
  using Interfaces = engine::Contracts<IAdBehavior, IAdsSwitch>;
  bool AdsEnabled() const override { return enabled; }
  bool Initiated() const override { return _initiated; }
  void Init() override { _initiated = true; }
  bool IsAvailable(AdType type) const override { return loaded.contains(type); }
  bool IsAnyBannerShowed() const override { return false; }
  // Each call ends in a space, as in "Rewarded(hat) ", and so do the expected strings.
  void Show(AdType type, const std::string& tag) override { _calls += engine::EnumName(type) + "(" + tag + ") "; }
  void Hide(AdType) override { _calls += "hide "; }
  void SetBannerPause(bool paused) override { _calls += paused ? "pause " : "resume "; }
  /// Since the last look.
  std::string Calls() { return std::exchange(_calls, ""); }

  bool enabled = true;
  std::set<AdType> loaded{Banner, Interstitial, Rewarded};

 private:
  bool _initiated = false;
  std::string _calls;
};
REFLECT(TestAdProvider, Service)

class Ads : public testing::Test {
 protected:
  Ads() : game(TestGame::With::GameResources) {
    engine::Resources::AddData("project", "{}");  // the game's own services stay out
    services.BindInterfaces<App::DebugService>();
    services.Bind<App::LevelChanger>();
    UI::PopupsInstaller::Install(services, services.GetAssets().Load<engine::Template>("popups/popup_camera"));
    services.BindInterfacesAndSelf<TestAdProvider>();
    services.BindInterfaces<DummyMonetizationController>();
    services.Bind<AdvertismentShowWithCooldown>();
    AdvertismentInstaller::Install<AdvertismentController, WithOutConsent>(services, false);
    game.Open(R"({"objects": []})");
    provider = services.Resolve<TestAdProvider>();
    ads = services.Resolve<AdvertismentController>();
    banner = services.Resolve<AdvertismentBannerController>();
    cooldown = services.Resolve<AdvertismentShowWithCooldown>();
    // Otherwise its interstitials would turn up among the calls of tests that run for more than a
    // minute. The test of the cooldown switches it on again.
    cooldown->SetState(false);
  }
  // The volume is static and outlives the fixture, so a test that changes it would pass it on to
  // the next.
  ~Ads() override { engine::Speakers::SetVolume(1); }

  // The comma runs the frames first and only then takes the calls.
  std::string CallsAfter(float seconds) { return game.Run(seconds), provider->Calls(); }

  engine::Tracked owner;
  TestGame game;
  // Initialised from game, so it must stay declared after it.
  engine::Container& services = game.Engine().Services();
  TestAdProvider* provider;
  AdvertismentController* ads;
  AdvertismentBannerController* banner;
  AdvertismentShowWithCooldown* cooldown;
};

TEST_F(Ads, NewsFromAnotherThreadComeInOrderOnTheMainOne) {
  EXPECT_TRUE(ads->IsInitialized() && provider->Initiated());
  std::vector<std::string> lines;
  services.Resolve<App::IDebugService>()->OnRawLog +=
      {&owner, [&](const App::LogMessage& line) { lines.push_back(line.Message); }};
  // Notes the event in the same list as the log, which also fixes their order: "heard A" must
  // follow the line of the click.
  ads->OnClicked += {&owner, [&](const std::string& id, AdType) { lines.push_back("heard " + id); }};
  std::thread([&] {
    provider->OnAdvertismentInit("A");
    provider->OnLoaded("A", Banner);
    provider->OnFailedLoad("A", Rewarded, "empty");
    provider->OnShowed("A", Banner, "tag");
    provider->OnClicked("A", Banner);
    provider->OnFailedShowed("A", Interstitial);
    provider->OnRewardRecieved("A", "hat");
    provider->OnFinished("A", Rewarded);
    provider->OnClosed("A", Banner);
  }).join();
  // The thread has ended and all nine events are raised, yet nothing may arrive before the main
  // thread runs a frame.
  EXPECT_TRUE(lines.empty());
  game.Frame();
  EXPECT_EQ(lines, (std::vector<std::string>{
                       "A initialized", "A on loaded: Banner", "A on failed load: Rewarded with error: empty",
                       "A on showed: Banner", "A On click: Banner", "heard A", "A on failed showed: Interstitial",
                       "A reward recieved: hat", "A on finished: Rewarded", "A on closed: Banner"}));
  lines.clear();
  // After this an event of the provider must no longer reach the log.
  ads->Dispose();
  provider->OnLoaded("A", Banner);
  game.Frame();
  EXPECT_TRUE(lines.empty());
}

// Five requests with ads off, and only the forced interstitial gets through: forcing doesn't help
// a banner, nor does asking the banner's own controller.
TEST_F(Ads, SwitchedOffOnlyAForcedOneShows) {
  provider->enabled = false;
  ads->Show(Interstitial, "a");
  ads->Show(Rewarded, Interstitial, "b");
  ads->ShowForced(Banner, "c");
  ads->ShowForced(Interstitial, "d");
  banner->Show();
  EXPECT_EQ(CallsAfter(1), "Interstitial(d) ");
}

TEST_F(Ads, TheSecondKindStandsInForTheFirst) {
  ads->Show(Rewarded, Interstitial, "t");
  // The failure of a kind that wasn't asked for must not bring the second one.
  provider->OnFailedShowed("A", Banner);
  EXPECT_EQ(CallsAfter(0.1f), "Rewarded(t) ");
  provider->OnFailedShowed("A", Rewarded);
  // The repeated failure must not bring a second interstitial.
  provider->OnFailedShowed("A", Rewarded);
  EXPECT_EQ(CallsAfter(0.1f), "Interstitial(t) ");

  ads->Show(Rewarded, Interstitial, "u");
  // Once the first kind has been shown, a later failure of it no longer calls for the second.
  provider->OnShowed("A", Rewarded, "u");
  provider->OnFailedShowed("A", Rewarded);
  EXPECT_EQ(CallsAfter(0.1f), "Rewarded(u) ");

  // With no rewarded ad loaded the second kind is asked for at once, without a failure and without
  // a frame between.
  provider->loaded = {Interstitial};
  ads->Show(Rewarded, Interstitial, "v");
  // A banner as the second kind is refused altogether, though the first is loaded. Two equal kinds
  // are only logged, and "x" still shows.
  ads->Show(Interstitial, Banner, "w");
  EXPECT_TRUE(game.log.Saw("не поддерживает баннера"));
  ads->Show(Interstitial, Interstitial, "x");
  EXPECT_TRUE(game.log.Saw("одинковые AdType"));
  EXPECT_EQ(provider->Calls(), "Interstitial(v) Interstitial(x) ");
}

TEST_F(Ads, ARewardIsEarnedByWatching) {
  // In order: the reward's name matches in any case; another reward earns nothing; an interstitial
  // in place of the rewarded ad earns it by being closed; a failure from "RewardedWaterfall"
  // brings the interstitial, even though it isn't listed as loaded; one from "Other" doesn't; with
  // nothing loaded the answer is no at once.
  const struct {
    std::set<AdType> loaded;
    const char* failing;  // the provider whose rewarded ad fails
    const char* reward;
    AdType closed;
    const char* calls;
    const char* answer;
  } cases[] = {{{Rewarded}, nullptr, "HAT", Rewarded, "Rewarded(hat) ", "yes"},
               {{Rewarded}, nullptr, "cap", Rewarded, "Rewarded(hat) ", "no"},
               {{Interstitial}, nullptr, nullptr, Interstitial, "Interstitial(hat) ", "yes"},
               {{Rewarded}, "RewardedWaterfall", nullptr, Interstitial, "Rewarded(hat) Interstitial(hat) ", "yes"},
               {{Rewarded}, "Other", nullptr, Rewarded, "Rewarded(hat) ", "no"},
               {{}, nullptr, nullptr, Interstitial, "", "no"}};
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    provider->loaded = one.loaded;
    std::string answer;
    ads->ShowRewardThenInterstitial("hat", {&owner, [&] { answer += "yes"; }}, {&owner, [&] { answer += "no"; }});
    // This one must neither show nor be rewarded: its "second" would spoil the answer.
    ads->ShowRewardThenInterstitial("second", {&owner, [&] { answer += "second"; }}, {});
    // Closing a banner must not settle the request; in the first case the answer would come before
    // the reward.
    provider->OnClosed("A", Banner);
    if (one.failing) provider->OnFailedShowed(one.failing, Rewarded);
    if (one.reward) provider->OnRewardRecieved("A", one.reward);
    provider->OnClosed("A", one.closed);
    // Must stand before the check of the answer, since the events raised above are only handled in
    // the frames it runs.
    EXPECT_EQ(CallsAfter(0.1f), one.calls);
    EXPECT_EQ(answer, one.answer);
  }
}

TEST_F(Ads, TheBannerChangesAfterUnpausedTime) {
  provider->OnAdvertismentInit("A");
  EXPECT_EQ(CallsAfter(1), "");
  banner->Show();
  EXPECT_EQ(CallsAfter(30), "Banner() ");

  // Neither a full screen of another provider nor a banner of this one pauses the banner.
  provider->OnShowed("Other", Interstitial, "");
  provider->OnShowed("OurCrosspromo", Banner, "");
  EXPECT_EQ(CallsAfter(0.1f), "");
  provider->OnShowed("OurCrosspromo", Interstitial, "");
  provider->OnShowed("OurCrosspromo", Rewarded, "");
  // The test itself never paused it, so its Resume must not lift the pause that the full screens
  // hold.
  banner->BannerPause()->Resume(this);
  EXPECT_EQ(CallsAfter(40), "pause ");
  // One closing is enough, though two were shown.
  provider->OnClosed("OurCrosspromo", Interstitial);
  // With nothing loaded, the change that falls due shows as a hide. It comes after at most 34.1
  // unpaused seconds (30 + 0.1 + 2 + 2), while the 40 paused ones don't count.
  provider->loaded.clear();
  EXPECT_EQ(CallsAfter(2), "resume ");
  EXPECT_EQ(CallsAfter(2), "hide ");

  provider->OnAdsDisabled();
  EXPECT_EQ(CallsAfter(40), "hide ");
  EXPECT_FALSE(banner->RotationEnabled());
}

TEST_F(Ads, AListedPopupHoldsTheBannerUntilASecondAfterIt) {
  auto* popups = services.Resolve<UI::PopupManager>();
  const AdvertismentBannerPause pause(popups, *provider, {UI::PopupId::Settings});
  popups->OnPopupShow(UI::PopupId::Rate);
  EXPECT_FALSE(pause.Paused());
  popups->OnPopupShow(UI::PopupId::Settings);
  // Showing it again straight after hiding must give one pause in all, with no resume between.
  popups->OnPopupHide(UI::PopupId::Settings);
  popups->OnPopupShow(UI::PopupId::Settings);
  EXPECT_EQ(CallsAfter(2), "pause ");
  // The wait after closing must go on while the game's time stands still. It ends between 0.8 and
  // 1.2 seconds.
  engine::Time::SetScale(0);
  popups->OnPopupClose(UI::PopupId::Settings);
  EXPECT_EQ(CallsAfter(0.8f), "");
  EXPECT_EQ(CallsAfter(0.4f), "resume ");
  engine::Time::SetScale(1);
}

TEST_F(Ads, OnlyAFullScreenSilencesTheGame) {
  // Neither 0 nor 1, so that a banner is seen to leave the volume alone, while closing a full
  // screen sets it to 1 and not back to 0.5.
  engine::Speakers::SetVolume(0.5f);
  for (const auto& [type, shown, closed] : {std::tuple{Banner, 0.5f, 0.5f}, {Interstitial, 0, 1}, {Rewarded, 0, 1}}) {
    provider->OnShowed("A", type, "");
    game.Frame();
    EXPECT_EQ(engine::Speakers::Volume(), shown);
    provider->OnClosed("A", type);
    game.Frame();
    EXPECT_EQ(engine::Speakers::Volume(), closed);
  }
}

TEST_F(Ads, AnInterstitialComesAfterAnIdleMinute) {
  cooldown->SetState(true);
  EXPECT_EQ(CallsAfter(50), "");
  // The touch at 50 seconds starts the minute anew: 58 seconds later there is still no ad, and by
  // 60 there is.
  engine::Input::PutFinger(1, {10, 10});
  engine::Input::LiftFinger(1, {10, 10});
  EXPECT_EQ(CallsAfter(58), "");
  EXPECT_EQ(CallsAfter(2), "Interstitial() ");

  provider->OnShowed("A", Interstitial, "");
  // No further one is asked for while the first is still open.
  EXPECT_EQ(CallsAfter(70), "");
  provider->OnClosed("A", Interstitial);
  cooldown->DisabledForDebug = true;
  EXPECT_EQ(CallsAfter(70), "");
  cooldown->DisabledForDebug = false;
  // The 70 seconds since the closing counted although showing was disabled, so the ad that is due
  // comes at once.
  EXPECT_EQ(CallsAfter(0.1f), "Interstitial() ");

  engine::Resources::AddData("scenes/Logo", R"({"objects": []})");
  game.OpenScene("Logo");
  EXPECT_EQ(CallsAfter(70), "");
}

TEST_F(Ads, OutsideASchoolTheUsualObjectShows) {
  // Both children start the wrong way round, so a component that did nothing would fail both
  // checks.
  game.Open(R"({"objects": [{"name": "Choice", "components": [
    {"type": "Services.TeacherApprovedObject", "_defaultObject": "Usual", "_teacherApprovedObject": "School"}],
    "children": [{"name": "Usual", "active": false}, {"name": "School"}]}]})");
  game.Frame();
  EXPECT_TRUE(game.World().FindObject("Usual", false));
  EXPECT_FALSE(game.World().FindObject("School", false));
}

TEST_F(Ads, ANetworkOfANewerModuleReadsAsUnknown) {
  using namespace Vantor::Mediation;
  // Read below as two different enums. A name that an enum doesn't know keeps its place in the
  // list as Unknown and isn't dropped; for the second enum that holds for both.
  const auto document = engine::Document::Parse(R"(["CrosspromoFeatured", "Pigeons"])");
  engine::Scope scope;
  engine::Reading reading(services.GetAssets(), scope);
  std::vector<MediationNetwork> networks;
  engine::Codec<decltype(networks)>::Read(networks, document->Root(), reading);
  EXPECT_EQ(networks, (std::vector{MediationNetwork::CrosspromoFeatured, MediationNetwork::Unknown}));
  std::vector<MonetizationType> kinds;
  engine::Codec<decltype(kinds)>::Read(kinds, document->Root(), reading);
  EXPECT_EQ(kinds, std::vector(2, MonetizationType::Unknown));
}

}  // namespace
}  // namespace Services
