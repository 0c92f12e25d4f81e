/*
 * Works through the debug panel page by page and checks that each row changes the service,
 * preference or scene behind it. One long test calls the page methods in a fixed order, and they
 * depend on it: some expect the panel open, others start from its closed button, and the last
 * wipes stored data. Fake ads and real services are bound before the scene opens. Each tap also
 * notes its button in the fixture's set, and the closing sweep fails for a button of the panel
 * that nobody pressed, so a new row needs a press here.
 */
#include "app/loading/level_changer.h"
#include "app/logging/debug_service.h"
#include "app/logging/log_tag_holder.h"
#include "app/saves/saves_service.h"
#include "app/settings/project_settings_provider.h"
#include "debug/ads/ads_debug_module.h"
#include "debug/panel/panel_view.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/alert.h"
#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "engine/platform/files.h"
#include "services/ads/advertisment_banner_controller.h"
#include "services/ads/advertisment_show_with_cooldown.h"
#include "services/cloud/crash_reporting.h"
#include "services/push/push_controller.h"
#include "tests/debug/panel_fixture.h"
#include "tests/debug/test_ads.h"
#include "tests/kit/grown_up.h"
#include "ui/popups/popup_manager.h"

namespace {

using engine::Preferences;

/// The panel over the village, with every service that a page has rows for.
class DebugPanelRows : public PanelFixture {
 protected:
  // Binding comes before Start, which opens the village and enables the panel, so that both can
  // find these services.
  DebugPanelRows() {
    engine::Container& services = game.Engine().Services();
    services.BindInterfacesAndSelf<TestAds>();
    services.Bind<Services::AdvertismentShowWithCooldown>();
    services.Bind<Services::PushController>().FromNewObject("PushController");
    Services::CrashReportingInstaller::Install<Services::CloudCrashReportingService>(services);
    Start("Village");
  }

  const engine::SceneObject* Page() { return Panel().ModuleView().Content(); }
  /// Unfolds the dropdown that shows `from`, and taps another option.
  void Pick(const std::string& from, const std::string& to) {
    // The label sits two levels below its row. The row is found before the press and kept, because
    // the option is then looked up by path inside it; a search by text could hit the same word
    // elsewhere on the page.
    const engine::SceneObject* row = engine::Ref<engine::Text>(Shown(from, Page()))->Owner()->Parent()->Parent();
    Press({from}, row);
    Tap(*row->Find("Options/" + to));
  }

  void Settings() {
    Press({"Settings", "FPS metre"});
    // The metre needs some frames to measure: at 60 frames a second one takes 1000 / 60, or 16.7
    // ms.
    game.Run(2);
    EXPECT_TRUE(Shown("16.7 ms (60 fps)"));
    EXPECT_TRUE(Shown("---------------<nobr>  Other  </nobr>----------------"));
    Press({"Speedhack"});
    EXPECT_EQ(engine::Time::Scale(), 5);
    Press({"Speedhack", "FPS metre"});
    EXPECT_EQ(engine::Time::Scale(), 1);
    EXPECT_FALSE(Shown(" fps)"));

    EXPECT_EQ(Service<TestAds>().serverPicks, 1) << "a dropdown runs its first pick once";
    Press({"...", "Release"});
    EXPECT_FALSE(Service<TestAds>().debugServers);
    Pick("Release", "Debug");
    EXPECT_TRUE(Service<TestAds>().debugServers);
    Press({"Create Test Pushes", "Create All Pushes"});
  }

  void AppInfo() {
    engine::Application::SetLaunchLink("burger://menu");
    Press({"AppInfo"});
    EXPECT_FALSE(Shown("Speedhack"));
    // Changed after the page has opened, so the count of 7 appears only if the rows refresh by
    // themselves.
    Service<TestAds>().revenues = 7;
    game.Frame();
    for (const char* row :
         {"link</nobr>: burger://menu", "Approved</nobr>: False", " UTC", "Timer: soon", "Count: 7", "Strips: 2.1"}) {
      EXPECT_TRUE(Shown(row)) << row;
    }
    // The launch link belongs to the application and not to the scene, so it is cleared by hand.
    engine::Application::SetLaunchLink("");
  }

  void Analytics() {
    for (const char* line : {"sliced", "fried"}) Service<App::IDebugService>().Log("ANALYTICS", line);
    Service<App::IDebugService>().Log("GAME", "burnt");
    // Two steps up and one down leave the opacity one step above where it began. The same number
    // must reach the preference, the label and, further down, the overlay's sprite.
    Press({"Analytics", "Log overlay:", "+", "+", "-"});
    EXPECT_FLOAT_EQ(Preferences::GetFloat("ANALYTICS_OVERLAY_ALPHA"), 0.35f);
    EXPECT_TRUE(Shown("0.35"));
    for (const std::string tag : Debug::FiltersSettings::AnalyticsTags) {
      Press({tag + " module: enabled"});
      EXPECT_TRUE(Shown(tag + " module: disabled"));
    }
    const std::string page = engine::Ref<engine::Text>(Shown("sliced", Panel().ModuleView().Owner()))->GetText();
    // The newest line stands first: "fried" was logged after "sliced" and has to be found at a
    // smaller position.
    EXPECT_LT(page.find("fried"), page.find("sliced"));
    EXPECT_FALSE(Shown("burnt"));

    Press({"Close"});
    Service<App::IDebugService>().Log("ANALYTICS", "served");
    game.Frame();
    EXPECT_TRUE(Shown("served")) << "the overlay stays";
    EXPECT_FLOAT_EQ(game.Get<engine::SpriteRenderer>("AnalyticsOverlay")->Alpha(), 0.35f);
    Press({"Debug", "Analytics", "Log overlay:"});
    EXPECT_FALSE(game.Find("AnalyticsOverlay")->ActiveSelf());
  }

  void Ads() {
    TestAds& ads = Service<TestAds>();
    auto& banners = Service<Services::AdvertismentBannerController>();
    Press({"Ads", "Open Ads Test Suite", "Show BigIcon", "Downtime Inter enabled", "Start Waterfall"});
    // The fake appends a word for each thing it is asked to show, so this one string checks both
    // the calls and their order.
    EXPECT_EQ(ads.shown, "suite icon ");
    EXPECT_TRUE(Service<Services::AdvertismentShowWithCooldown>().DisabledForDebug);
    ads.OnCache();
    banners.Show();
    Press({"Banner paused: False"});
    EXPECT_TRUE(banners.BannerPause()->Paused());
    for (const char* row : {"/30 (active)", "0/33", "Banner paused: True"}) EXPECT_TRUE(Shown(row)) << row;
    // Pressing the reward row while it says True turns rewards off in the fake, and Update makes
    // its consent "obtained".
    Press({"Stop Banners Rotation", "Reward state: True", "Update"});
    for (const char* row : {"Start Banners", "timer:: disabled", "Reward state: False", "UPM Status: obtained"}) {
      EXPECT_TRUE(Shown(row)) << row;
    }
    // Rewards are switched back on here, and the consent goes to "unknown".
    Press({"Reset", "Reward state"});
    EXPECT_TRUE(Shown("UPM Status: unknown"));

    std::string chosen = "Vantor Value";
    // Here `chosen` is what the dropdown shows now. The exchange hands the old value to Pick as
    // the label to press and stores the new one for the next call: the first pick goes from
    // "Vantor Value" to "Marlune", the second starts from "Marlune". Each new dropdown needs
    // `chosen` set to its present label first.
    const auto pick = [&](const std::string& option) { Pick(std::exchange(chosen, option), option); };
    // The list ends with the option that was shown at the start, since picking it again is the
    // only way to press that option as well. The other lists do the same.
    for (const auto& [mode, stored] :
         {std::pair{"Marlune", 0}, {"IronSource", 1}, {"AdMob", 2}, {"Vantor Value", -1}}) {
      pick(mode);
      EXPECT_EQ(Preferences::GetInt("FORCED_MEDIATION_MODE", -1), stored);
    }
    chosen = "AllVantorRules";
    for (const char* rules : {"IgnoreServerRules", "IgnoreAppRules", "IgnoreAllRules", "AllVantorRules"}) {
      pick(rules);
      EXPECT_EQ(engine::EnumName(Debug::AdsDebugModule::CurrentCrosspromoIconDebugMode), rules);
    }

    chosen = "Banner";
    for (const std::string type : {"Interstitial", "Banner", "Rewarded"}) {
      pick(type);
      // The fake has two zones, a banner called "strip" and a rewarded one called "clip", so
      // Interstitial must list neither.
      EXPECT_EQ(bool(Shown("strip")), type == "Banner");
      EXPECT_EQ(bool(Shown("clip")), type == "Rewarded");
    }
    Press({"clip"});
    Pick("AdTypes", "Networks");
    chosen = "CrosspromoFeatured";
    // AdMob has to come last: its zone "strip" is pressed after the loop.
    for (const std::string network :
         {"CrosspromoBackFill", "EngineAds", "IronSource", "IronSourceMediation", "CrosspromoFeatured", "AdMob"}) {
      pick(network);
      EXPECT_EQ(bool(Shown("strip")), network == "AdMob");
      EXPECT_EQ(bool(Shown("clip")), network == "CrosspromoBackFill");
      EXPECT_TRUE(Shown("Rewarded")) << "the titles of all types";
    }
    Press({"strip"});
    // One load from pressing "clip" under the ad types and one from "strip" under the networks.
    EXPECT_EQ(ads.banner->loads + ads.video->loads, 2);
    Pick("Networks", "AdTypes");
  }

  void Construction() {
    auto& profile = Service<App::SavesService>();
    Press({"Construction"});
    Press({"+", "+", "-"}, RowAfter("Возраст игрока:"));
    EXPECT_EQ(profile.UserInfo().Age(), 1);
    // The counter may go below zero; the next press brings it back to 0, so that the completed
    // cycle makes it 1.
    Press({"-"}, RowAfter("CompletedCycles"));
    EXPECT_EQ(profile.CompletedCycles(), -1);
    Press({"+"}, RowAfter("CompletedCycles"));
    EXPECT_TRUE(Shown("RatePopup: Недоступен"));
    profile.CompleteCycle();
    EXPECT_TRUE(Shown("1", RowAfter("CompletedCycles")) && Shown("RatePopup: Доступен"));
    // These are set behind the page's back, so the rows have to follow the profile and not just
    // their own buttons.
    profile.ProjectUserInfo().SetAge(App::UserAgeGroupType::SixSeven);
    profile.ProjectUserInfo().SetInteractionRatio(0.33f);
    EXPECT_TRUE(Shown("AgeGroup: SixSeven") && Shown("InteractionRatio: 0.33"));
    Press({"Gen. new Ratio"});
    EXPECT_FALSE(Shown("InteractionRatio: 0.33") || Shown("NaN"));

    EXPECT_FALSE(Shown("Overlay Enabled"));
    Press({"Override Enabled", "Overlay Enabled", "Gen. new Ratio"});
    // While the override is on, generating a ratio leaves the profile without a number.
    EXPECT_TRUE(Shown("InteractionRatio: NaN"));
    const auto settings = Service<App::IProjectSettingsProvider>().GetProjectData();
    EXPECT_TRUE(settings->IsOverlayEnabled());
    Press({"+", "+", "+"}, RowAfter("Override Enabled"));
    // Compared exactly, here and for 0 below: the steps must end on the limits, not near them.
    EXPECT_EQ(settings->InteractiveRatio(), 1);
    Press({"-", "-", "-", "-", "-", "-"}, RowAfter("Override Enabled"));
    EXPECT_EQ(settings->InteractiveRatio(), 0);
    Press({"Override Enabled"});
    EXPECT_FALSE(Shown("Overlay Enabled"));
  }

  void PopupsAndScenes() {
    auto& popups = Service<UI::PopupManager>();
    for (const UI::PopupId id : engine::EnumValues<UI::PopupId>()) {
      if (!popups.IsPopupExist(id)) continue;
      // The panel is opened afresh for each popup. The press on the popup's name is a separate
      // call because Page() must be evaluated after the Popups page has replaced the one before.
      Press({"Debug", "Popups"});
      Press({engine::EnumName(id)}, Page());
      game.Run(1.5f);
      EXPECT_EQ(popups.LastPopupId(), id) << engine::EnumName(id);
    }

    const auto& levels = Service<App::LevelChanger>();
    Press({"Debug", "Scenes", "Undefined"});
    EXPECT_TRUE(game.log.Saw("no scene for the level"));
    // Each level differs from the one before it, and the round ends in the village, where the
    // following steps carry on.
    for (const App::LevelId level :
         {App::LevelId::KitchenBurger, App::LevelId::Dev, App::LevelId::Logo, App::LevelId::Village}) {
      Press({"Debug", "Scenes", engine::EnumName(level)});
      EXPECT_TRUE(game.RunUntil([&] { return levels.CurrentLevel() == level; }));
    }
    game.Run(1);
    // The village must accept input again before the next method touches the panel.
    ASSERT_TRUE(game.RunUntil([] { return UI::InputBlockManager::IsInputEnabled(); }, 60));
  }

  void Logs() {
    std::string link;
    // The comma stores the address and then answers true, as if the link had been opened.
    engine::Device::SetLinkOpener([&](const std::string& address) { return link = address, true; });
    Press({"Debug", "Logs", "Send logs"});
    game.Run(1.5f);
    EXPECT_EQ(link, "") << "a grown-up is asked first";
    PassTheGate(game);
    // The first opener refers to the local `link`, so it must be replaced before this method
    // returns.
    engine::Device::SetLinkOpener([](const std::string&) { return true; });
    EXPECT_TRUE(link.starts_with("mailto:"));

    Press({"Debug", "Logs"});
    // Button 1 declines and comes first, while the log has no exception yet; button 0 then has to
    // put one there.
    for (const int answer : {1, 0}) {
      Press({"Send a test crash"});
      game.Run(0.5f);
      const engine::Rect button = engine::Alert::ButtonArea(answer);
      const engine::vec2 middle(button.x + button.width / 2, button.y + button.height / 2);
      Touch(middle, middle);
      EXPECT_EQ(game.log.Saw("Test exception"), answer == 0);
    }
    for (const App::LogTagHolder* tag : Service<App::IDebugService>().GetTags()) {
      // Tags are expected to start switched off, so the first press enables and the second
      // disables them.
      for (const bool on : {true, false}) {
        Press({tag->Tag()}, Page());
        EXPECT_EQ(tag->Enabled(), on) << tag->Tag();
      }
    }
  }

  void Forgetting() {
    Preferences::SetInt("TERMSOFUSE_ANSWERED", 0);
    Press({"Settings", "Restart logo"});
    // The fallback is 1, so a stored 0 that survived the restart would fail here, while a removed
    // key passes.
    EXPECT_TRUE(Preferences::GetInt("TERMSOFUSE_ANSWERED", 1));
    EXPECT_EQ(Service<App::LevelChanger>().CurrentLevel(), App::LevelId::Logo);
    Press({"Clear PlayerPrefs"});
    EXPECT_FALSE(Preferences::Has("Override"));
    Press({"Clear Cache"});
    EXPECT_FALSE(std::filesystem::exists(engine::PrivateFolder() / "AppCache"));
  }
};

TEST_F(DebugPanelRows, EveryRowOfEveryModuleDoesWhatItSays) {
  Press({"Debug"});
  Settings();
  AppInfo();
  Analytics();
  Ads();
  Construction();
  // One step up and two down from 0 give the -1 expected below.
  Press({"Custome", "+", "-", "-"});
  EXPECT_TRUE(Shown("-1"));
  Press({"Close"});
  PopupsAndScenes();
  Logs();
  Forgetting();

  const engine::SceneObject* layout = Panel().CurrentPanelView().Owner();
  // Buttons are compared by address, so a page that rebuilt its rows would show up with unpressed
  // ones. The templates that options and ad zones are copied from are exempt.
  for (const auto* button : layout->GetAllInChildren<engine::CanvasButton>(true)) {
    const engine::SceneObject* object = button->Owner();
    const bool isPrefab = object->Name() == "Option" || object->Parent()->Name() == "AdsZones";
    EXPECT_TRUE(isPrefab || pressed.contains(button))
        << "never pressed: " << object->Path() << ", " << object->GetInChildren<engine::Text>(true)->GetText();
  }
}

}  // namespace
