/*
 * Tests the services that tie the game to the device: frame rate, waking screen, session time,
 * size of sprites and work handed over by other threads. A test binds the service it needs and
 * then calls Open, whose empty scene gets the service going. Preferences, screen and sprite
 * platform are static, so the fixture clears them around each test.
 */
#include <gtest/gtest.h>

#include <thread>

#include "app/device/app_time_counter_service.h"
#include "app/device/device_info.h"
#include "app/device/fps_controller.h"
#include "app/device/graphic_platform_controller.h"
#include "app/device/ios_bridges.h"
#include "app/loading/level_changer.h"
#include "app/logging/debug_service.h"
#include "app/threads/thread_helper.h"
#include "debug/modules/logs_debug_module.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite.h"
#include "engine/platform/application.h"
#include "engine/platform/preferences.h"
#include "engine/toolkit2d/ui_sprite.h"
#include "tests/kit/test_game.h"

namespace DeviceServicesTest {

using namespace App;
using engine::Preferences;

/// With a clock that the test sets.
class Counter : public AppTimeCounterService {
  REFLECTED(Counter)
 public:
  Moment Now() const override { return now; }
  Moment now = std::chrono::system_clock::from_time_t(1'000'000);
};
REFLECT(Counter, AppTimeCounterService)

struct DeviceServices : testing::Test {
  DeviceServices() {
    // Done before anything is bound, so that no service reads values saved by an earlier test.
    Preferences::DeleteAll();
    services.BindInterfaces<DebugService>();
    services.Bind<LevelChanger>();
  }
  ~DeviceServices() override {
    engine::Screen::Reset();
    engine::SpriteCollection::SetCurrentPlatform("1x");
  }
  void Open() { game.Open(R"({"objects": []})"); }

  TestGame game;
  // Has to stand below the game, because members are initialised in the order of their
  // declaration.
  engine::Container& services = game.Engine().Services();
};

TEST_F(DeviceServices, TheBridgesToIosAreSilentElsewhere) {
  IosSound::SetIgnoreMuteButton();
  Debug::IosNativeDebug::Log("for the system's log only");
  EXPECT_EQ(IosStoreRegion::GetStoreRegion(), "");
  // Even the call to Log leaves no line in the game's own log.
  EXPECT_TRUE(game.log.Lines().empty());
}

TEST_F(DeviceServices, TheFrameRateStaysInItsRange) {
  services.BindInterfacesAndSelf<FpsController>();
  Open();
  EXPECT_TRUE(engine::Screen::NeverSleeps());
  auto* controller = services.Resolve<FpsController>();
  // A map runs in the order of its keys, and that matters here: 19 is refused and leaves 60, 20 is
  // taken, 61 is refused and leaves 20.
  for (const auto& [fps, result] : std::map<int, int>{{19, 60}, {20, 20}, {61, 20}}) {
    controller->SetFps(fps);
    EXPECT_EQ(engine::Screen::TargetFrameRate(), result) << fps;
  }
  // A new scene brings the rate back to 60, whatever was set before.
  game.Open(R"({"objects": []})");
  EXPECT_EQ(engine::Screen::TargetFrameRate(), 60);

  FpsSettings::ScenesFpsSettings[LevelId::Village] = 30;
  services.Resolve<LevelChanger>()->OnEndLoad(LevelId::Village);
  // The table is static, so the entry is taken out again; the controller keeps the 30 that it has
  // read.
  FpsSettings::ScenesFpsSettings.erase(LevelId::Village);
  EXPECT_EQ(controller->TargetFps(), 30);
}

TEST_F(DeviceServices, TheScreenIsKeptAwakeWithoutAFrameRateToo) {
  // Switched off first, so that the result can only come from the service.
  engine::Screen::SetNeverSleeps(false);
  services.BindInterfaces<ScreenNeverSleep>();
  Open();
  EXPECT_TRUE(engine::Screen::NeverSleeps());
}

TEST_F(DeviceServices, ASessionEndsAfterTwoMinutesAway) {
  // Saved in seconds: the last session of 90 is reported at the start as 1.5 minutes.
  Preferences::SetFloat("Common.TotalSessionTimer", 100);
  Preferences::SetFloat("Common.LastSessionTimer", 90);
  services.BindInterfacesAndSelf<Counter>().FromNewObject("Counter");
  std::vector<float> minutes;
  auto* counter = services.Resolve<Counter>();
  counter->OnSessionInterrupt += {counter, [&](float length) { minutes.push_back(length); }};
  Open();
  EXPECT_EQ(minutes, std::vector{1.5f});
  // Exactly 120 seconds away don't end the session yet. A clock set back by 121 seconds does, so
  // the distance counts in both directions. The session then holds both runs of 3 seconds, which
  // is 0.1 minutes, and the total grows from 100 to 106.
  for (const int away : {120, -121}) {
    game.Run(3);
    engine::Application::SetPaused(true);
    // The clock moves between pause and return, as it would while the player is away.
    counter->now += std::chrono::seconds(away);
    engine::Application::SetPaused(false);
  }
  ASSERT_EQ(minutes.size(), 2u);
  EXPECT_NEAR(minutes[1], 0.1f, 0.001f);
  EXPECT_EQ(counter->CurrentSessionTimer(), 0);
  EXPECT_NEAR(counter->TotalSessionTimer(), 106, 0.1f);
}

TEST_F(DeviceServices, LargeScreensGetLargeSpritesForGood) {
  services.BindInterfacesAndSelf<DeviceInfo>();
  services.BindInterfacesAndSelf<GraphicPlatformController>();
  services.Bind<PlatformsAtlasesHolder>();
  engine::Resources::AddData("GraphicPlatforms/AtlasesData/Menu.x2", R"({"_spriteAtlas": "large_menu"})");
  engine::Resources::AddData("large_menu", "{}");
  engine::Resources::AddData("new_menu", "{}");
  engine::Screen::SetSize({1080, 1920});
  Open();
  EXPECT_EQ(engine::SpriteCollection::CurrentPlatform(), "2x");
  EXPECT_EQ(Preferences::GetInt("GraphicPlatformPrefs"), 1);

  std::string found;
  const auto ask = [&](const std::string& atlas) {
    engine::SpriteAtlas::Requested()(
        atlas, {&services, [&](engine::Ref<engine::SpriteAtlas> one) { found += one->AssetName(); }});
  };
  // There is no atlas data for this name, so its callback never comes and adds nothing to the
  // text.
  ask("Village");
  // The ending is replaced by that of the current platform: a request for x1 gets the large atlas.
  ask("Menu.x1");
  EXPECT_EQ(std::exchange(found, ""), "large_menu");
  engine::Assets& assets = services.GetAssets();
  // A refreshed atlas is handed out from the next request on, and a name without an ending finds
  // it as well.
  assets.Load<PlatformsAtlasData>("GraphicPlatforms/AtlasesData/Menu.x2")
      ->Refresh(assets.Load<engine::SpriteAtlas>("new_menu"));
  ask("Menu");
  EXPECT_EQ(found, "new_menu");

  // The screen is still large, but the saved choice wins over its size. The service reads it only
  // when it is initialised again.
  Preferences::SetInt("GraphicPlatformPrefs", 0);
  auto* controller = services.Resolve<GraphicPlatformController>();
  controller->Dispose();
  controller->Initialize();
  EXPECT_EQ(controller->GraphicPlatform(), GraphicPlatform::x1);
}

TEST_F(DeviceServices, WorkOfOtherThreadsIsSpreadOverFrames) {
  using Marlune::Plugins::ThreadHelper;
  services.BindInterfaces<ThreadHelper>();
  Open();
  std::string done;
  // The thread is joined before the first frame, so the order of the queue is certain: a, the null
  // one, b. One entry is taken per frame. In the first, a runs and puts c at the end; the second
  // goes to the null entry; b and c follow in the third and fourth.
  std::thread([&] {
    ThreadHelper::ExecuteOnMainThread([&] {
      done += "a";
      ThreadHelper::ExecuteOnMainThread([&] { done += "c"; });
    });
    ThreadHelper::ExecuteOnMainThread(nullptr);
    ThreadHelper::ExecuteOnMainThread([&] { done += "b"; });
  }).join();
  std::string seen;
  for (int i = 0; i < 4; ++i) {
    game.Frame();
    seen += done + " ";
  }
  EXPECT_EQ(seen, "a a ab abc ");
}

}  // namespace DeviceServicesTest
