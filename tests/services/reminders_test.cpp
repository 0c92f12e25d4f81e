/*
 * Checks when local notifications are scheduled and withdrawn, and how the data of a tapped one
 * reaches the game. Start plays a new run: it drops the old game, records the tap and builds a
 * game with the push services bound, while preferences and scheduled notifications carry over from
 * the run before. Pausing the application schedules the reminders and resuming removes them. The
 * last test stands apart and covers the installer for pushes from a server.
 */
#include <gtest/gtest.h>

#include "app/logging/debug_service.h"
#include "engine/notifications/notifications.h"
#include "engine/platform/application.h"
#include "engine/platform/preferences.h"
#include "services/push/push_controller.h"
#include "services/push/push_request.h"
#include "services/rate/local_push_request_checker.h"
#include "tests/kit/sound_game.h"

namespace Services {
namespace {

using engine::Application;
using engine::Notifications;
using engine::Preferences;
using std::chrono::system_clock;

class Reminders : public testing::Test {
 protected:
  Reminders() { Preferences::DeleteAll(); }
  ~Reminders() override {
    // The game goes first, so its services are gone before the state they work on is reset.
    game.reset();
    Application::Reset();
    Notifications::Reset();
    Preferences::DeleteAll();
  }

  /// A new run of the game, perhaps by a tap on a notification.
  void Start(int tapped = 0) {
    game.reset();
    Notifications::Reset();
    // Comes before the game is built, so that the controller finds the tap when it starts. The
    // default of 0 means that no notification was tapped.
    Notifications::Open(tapped);
    engine::Container& services = game.emplace().Engine().Services();
    services.BindInterfaces<App::DebugService>();
    services.BindTo<Localization::ILocalizationController, TestLanguage>();
    LocalPushNotificationInstaller::InstallBindings<PushController, PushRequestChecker>(services);
    game->Open(R"({"objects": []})");
    game->Frame();
    // Belongs to the container of this run; the next Start destroys it and fetches another.
    pushes = services.Resolve<PushController>();
  }
  // The id comes back as text. If nothing were scheduled it would be empty, and stoi would throw.
  int Send(const std::string& data) { return std::stoi(pushes->CreateLocalPush("", "", system_clock::now(), data)); }
  static double SecondsUntil(const Notifications::Entry& entry) {
    return std::chrono::duration<double>(entry.notification.fireTime - system_clock::now()).count();
  }

  engine::Tracked owner;
  std::optional<TestGame> game;
  PushController* pushes = nullptr;
};

TEST_F(Reminders, FiveWaitWhileTheGameIsAway) {
  Start();
  Application::SetPaused(true);
  const auto scheduled = Notifications::Scheduled();
  ASSERT_EQ(scheduled.size(), 5u);
  // Each entry serves twice: "07" is part of the text's key, Service.Push.Day07_var, and gives the
  // delay of 7 * 24 = 168 hours.
  const char* const days[] = {"01", "03", "07", "14", "21"};
  for (int i = 0; i < 5; ++i) {
    EXPECT_EQ(scheduled[i].notification.title, "Common.AppName");
    EXPECT_TRUE(scheduled[i].notification.text.starts_with(engine::Concat("Service.Push.Day", days[i], "_var")));
    EXPECT_NEAR(SecondsUntil(scheduled[i]) / 3600, std::stoi(days[i]) * 24, 1.1);  // summer time may begin
    EXPECT_TRUE(Notifications::Channel(scheduled[i].channel));
  }
  Application::SetPaused(false);
  EXPECT_TRUE(Notifications::Scheduled().empty());
}

TEST_F(Reminders, ANewRunCancelsThoseOfTheLastAndNoOthers) {
  Start();
  // Sent by hand and not one of the five reminders, so it must outlast the cancelling at the next
  // start.
  const int other = Send("");
  Application::SetPaused(true);
  Preferences::Reload();
  Start();
  // None of these is an id. The last has the right digits with an x behind them, which a plain
  // stoi would accept, and it must not cancel the notification.
  pushes->CancelLocalNotifications({"", "x", std::to_string(other) + "x"});
  ASSERT_EQ(Notifications::Scheduled().size(), 1u);
  EXPECT_EQ(Notifications::Scheduled()[0].id, other);

  // A list that cannot be parsed must neither stop the start nor cancel anything.
  Preferences::SetString(PushController::PushesForCancelingOnStartPrefs, "[broken");
  Start();
  EXPECT_EQ(Notifications::Scheduled().size(), 1u);
}

TEST_F(Reminders, TheOneThatOpensTheGameHandsOverItsDataOnce) {
  Start();
  // Send runs before Start does, so the notification is made by the old run and opens the new one.
  Start(Send("Cold"));
  std::string heard;
  pushes->OnRuntimePushOpened += {&owner, [&](const std::string& data) { heard += data + " "; }};
  // Four taps give two calls: the repeated RateByPush and the empty data are not handed over.
  for (const char* data : {"RateByPush", "RateByPush", "", "Other"}) {
    const int id = Send(data);
    Application::SetPaused(true);
    // The tap falls between pause and resume, as when the player opens a notification while the
    // game is in the background.
    Notifications::Open(id);
    Application::SetPaused(false);
  }
  EXPECT_EQ(heard, "RateByPush Other ");
  // The data of the cold start is kept apart; later taps do not overwrite it.
  EXPECT_EQ(pushes->AppStartNotificationData(), "Cold");
  EXPECT_TRUE(Notifications::Scheduled().empty());
}

TEST_F(Reminders, DevelopersSeeThemAllWithinMinutes) {
  Start();
  pushes->CreateTestPushes();
  ASSERT_EQ(Notifications::Scheduled().size(), 6u);
  EXPECT_NEAR(SecondsUntil(Notifications::Scheduled().back()), 150, 5);
  // Clears the six test pushes first, or sixteen would be counted below.
  pushes->CancelAllLocalNotifications();
  pushes->CreateAllPushes();
  ASSERT_EQ(Notifications::Scheduled().size(), 10u);
  EXPECT_EQ(Notifications::Scheduled().back().notification.text, "Service.Push.Day21_var2");
  EXPECT_NEAR(SecondsUntil(Notifications::Scheduled().back()), 100, 5);
}

TEST_F(Reminders, WhereNoneCanBeScheduledTheRefreshStillAnswers) {
  Start();
  iOSPushService service(*game->Engine().Services().Resolve<App::IDebugService>());
  int answers = 0;
  service.RefreshLastNotificationData(true, {&owner, [&] { ++answers; }});
  // The callback has to come although there is nothing to refresh, or whoever waits for it would
  // wait forever.
  EXPECT_EQ(answers, 1);
  EXPECT_EQ(service.CreateLocalPush("Burgers", "Come and cook!", system_clock::now(), ""), "");
  EXPECT_TRUE(Notifications::Scheduled().empty());
}

TEST_F(Reminders, ThePermissionIsAskedForOnceAndOnlyWithoutAController) {
  Start();
  // This checker comes from a container that has a PushController, so there is nothing to ask.
  EXPECT_FALSE(game->Engine().Services().Resolve<IPushRequestChecker>()->CheckPushRequest());
  PushRequestChecker alone;
  EXPECT_TRUE(alone.CheckPushRequest());
  // A new object says no after the first said yes, so the answer is remembered outside the
  // checker.
  EXPECT_FALSE(PushRequestChecker().CheckPushRequest());
  EXPECT_THROW(LocalPushRequestChecker().CheckPushRequest(), std::logic_error) << "a rule must be written before use";
}

class ServerPushes : public engine::Service, public IGlobalPushService {
  REFLECTED(ServerPushes)
 public:
  using Interfaces = engine::Contracts<IGlobalPushService, engine::IInitializable>;
  // Counts its calls, so the test can tell a service that never started from one started twice.
  void Initialize() override { ++starts; }
  int starts = 0;
};
REFLECT(ServerPushes, Service)

TEST(GlobalPushes, AnInstalledServiceStartsOnceWithoutBeingAskedFor) {
  TestGame game;
  engine::Container& services = game.Engine().Services();
  GlobalPushNotificationInstaller::Install<ServerPushes>(services);
  game.Open(R"({"objects": []})");
  game.Frame();
  // Nothing has asked for the service before this line.
  EXPECT_EQ(services.Resolve<ServerPushes>()->starts, 1);
  EXPECT_EQ(services.Resolve<IGlobalPushService>(), services.Resolve<ServerPushes>());
}

}  // namespace
}  // namespace Services
