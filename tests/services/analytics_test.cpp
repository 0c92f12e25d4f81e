#include <gtest/gtest.h>

#include "app/logging/log_tag_holder.h"
#include "app/saves/saves_service.h"
#include "app/settings/project_settings.h"
#include "app/storage/file_manager.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "services/analytics/cloud_analytics_service.h"
#include "services/analytics/common_analytics_service.h"
#include "services/analytics/common_pause_tracker.h"
#include "services/analytics/project_events_sender.h"
#include "services/analytics/village_analytics_service.h"
#include "services/cloud/crash_reporting.h"
#include "tests/kit/stand_ins.h"
#include "tests/kit/test_game.h"

namespace AnalyticsTest {

using Lines = std::vector<std::string>;
using Services::CloudAppController;
using Services::CloudSdk;
using Events = std::vector<CloudSdk::LoggedEvent>;

// Named in a scene's JSON by its reflected type, so the village service exists only in the scene
// that lists it.
class VillageInstaller : public engine::Installer {
  REFLECTED(VillageInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    container.BindInterfaces<Services::VillageAnalyticsService>();
  }
};
REFLECT(VillageInstaller, Installer)

/// Takes its time to start, as on a phone.
struct SlowSdk : CloudSdk {
  // Keeps the answer instead of giving it, so the test picks the moment and whether it is yes or
  // no.
  void CheckDependencies(std::function<void(bool)> answer) override { checks.push_back(std::move(answer)); }
  std::vector<std::function<void(bool)>> checks;
};

// Throws from both calls that carry analytics data, including the event sent at start.
struct FailingSdk : CloudSdk {
  void LogEvent(const std::string&, const Parameters&) override { throw std::runtime_error("out of order"); }
  void SetUserProperty(const std::string&, const std::string&) override { throw std::runtime_error("out of order"); }
};

class Analytics : public testing::Test {
 protected:
  Analytics() { Common::Utils::FileManager::DeleteCache(); }
  // The controller outlives the fixture, so the test's SDK has to be taken out of it here.
  ~Analytics() override { CloudAppController::Reset(); }

  // Sets the SDK before the scene opens and the services come to life. The returned reference
  // holds until the controller is next reset.
  template <class Sdk = CloudSdk, class Service = Services::CloudAnalyticsService>
  Sdk& Start() {
    CloudAppController::Reset(std::make_unique<Sdk>());
    services.BindInterfaces<App::DebugService>();
    services.BindInterfacesAndSelf<App::SavesService>();
    services.BindTo<UI::ISystemDialogService, TestDialogs>();
    services.BindInterfaces<App::ProjectSettings>();
    Services::AnalyticsInstaller::Install<Service>(services);
    Services::CrashReportingInstaller::Install<Services::CloudCrashReportingService>(services);
    services.Bind<Services::ProjectEventsSender>();
    services.Bind<Services::CommonPauseTracker>().FromNewObject("CommonPauseTracker").Eager();
    services.BindInterfaces<Services::CommonAnalyticsService>();
    game.Open(R"({"objects": []})");
    analytics = services.Resolve<Services::IAnalyticsService>();
    // Subscribed after the scene has opened, so lines logged during the opening are not in `told`.
    services.Resolve<App::IDebugService>()->OnRawLog +=
        {&listener, [this](const App::LogMessage& line) { told.push_back(line.Message); }};
    return static_cast<Sdk&>(CloudAppController::Sdk());
  }
  App::ProjectUserInfo& Child() { return services.Resolve<App::SavesService>()->ProjectUserInfo(); }
  static void LeaveAndComeBack() {
    engine::Application::SetPaused(true);
    engine::Application::SetPaused(false);
  }

  TestGame game;
  engine::Container& services = game.Engine().Services();
  Services::IAnalyticsService* analytics = nullptr;
  engine::Tracked listener;
  Lines told;
};

TEST_F(Analytics, TheAgeGroupIsTold) {
  const CloudSdk& sdk = Start();
  // The first line told is about the age, so the ratio by itself sends nothing; it goes out
  // together with the age, 0.05 written as "05".
  Child().SetInteractionRatio(0.05f);
  Child().SetAge(App::UserAgeGroupType::FourFive);
  EXPECT_EQ(told, (Lines{"Set property user_age = 4_5", "Set property user_interactive = 05",
                         "player_info_(age=4_5)_(interactive=05)", "age_4_5_(interactive_05=05)", "i_05_(age=4_5)"}));
  EXPECT_EQ(sdk.UserProperties().at("user_age"), "4_5");
  // The event "Start" and the three event lines above; the two properties are kept apart from
  // events.
  EXPECT_EQ(sdk.Events().size(), 4u);
}

TEST_F(Analytics, OnlyTheLatestEventsAreKept) {
  const CloudSdk& sdk = Start();
  // Runs once more than the limit. With "Start" that is two events too many, so "Start" and "0"
  // drop out and "1" is the oldest left.
  for (std::size_t i = 0; i <= CloudSdk::kMostEvents; ++i) analytics->LogEvent(std::to_string(i));
  EXPECT_EQ(sdk.Events().front().name, "1");
  EXPECT_EQ(sdk.Events().back().name, std::to_string(CloudSdk::kMostEvents));
}

TEST_F(Analytics, AFailingSdkKeepsNothingFromHappening) {
  Start<FailingSdk>();
  Child().SetAge(App::UserAgeGroupType::SixSeven);
  // Two properties and three events, as with a working SDK: an exception from one call must not
  // stop the next.
  EXPECT_EQ(told.size(), 5u);
}

TEST_F(Analytics, LeavingTheVillageIsToldUnlessADialogDidIt) {
  Start();
  game.Open(R"({"objects": [{"name": "Village", "components": [{"type": "AnalyticsTest.VillageInstaller"}]}]})");
  game.Frame();
  auto* dialogs = static_cast<TestDialogs*>(services.Resolve<UI::ISystemDialogService>());
  dialogs->Show({.Buttons = {{"OK", {}}}});
  LeaveAndComeBack();
  dialogs->Answer(0);
  // Checked after the dialog was answered, so the pause must not be reported late either.
  EXPECT_EQ(told, Lines{});
  LeaveAndComeBack();
  // The new scene has no village installer, so the last pause adds nothing and one line remains.
  game.Open(R"({"objects": []})");
  LeaveAndComeBack();
  EXPECT_EQ(told, Lines{"exit_(close=Gallivo)"});
}

TEST_F(Analytics, TheSdkGetsTheValuesThatItCanTakeAndTheLogAll) {
  const CloudSdk& sdk = Start();
  // Text, double and 64-bit integer reach the SDK. The int, the float and the bool are left out
  // there but still stand in the log line.
  analytics->LogEvent(
      "all",
      Services::EventParameters{{"a", "text"}, {"b", 0.5}, {"c", std::int64_t(7)}, {"d", 3}, {"e", 1.5f}, {"f", true}});
  analytics->LogEvent("list", Lines{"one"});
  // Without a value the log shows an empty "close", while the SDK gets the event with no
  // parameters.
  services.Resolve<Services::ProjectEventsSender>()->ApplicationEventGroup().SendExitApplicationEvent(std::nullopt);
  EXPECT_EQ(told, (Lines{"all_(a=text)_(b=0.5)_(c=7)_(d=3)_(e=1.5)_(f=True)", "exit_(close=)"}));
  EXPECT_EQ(sdk.Events(), (Events{{"Start"}, {"all", {{"a", "text"}, {"b", 0.5}, {"c", std::int64_t(7)}}}, {"exit"}}));
}

TEST_F(Analytics, CallsWaitInLineUntilTheSdkIsReady) {
  // Somebody who hears of the start before the service does.
  const auto early = [this] { analytics->LogEvent("third"); };
  const SlowSdk& sdk = Start<SlowSdk>();
  // Takes out the handlers that the services added and runs them after `early`, so "third" is
  // logged when the SDK is ready but the service has not heard of it yet.
  const engine::Event<> waiting = std::exchange(CloudAppController::OnInitialized(), {});
  CloudAppController::OnInitialized() += {&listener, early};
  CloudAppController::OnInitialized() += {&listener, [&] { waiting(); }};

  analytics->LogEvent("second");
  EXPECT_EQ(told, Lines{"second"});
  EXPECT_EQ(sdk.Events(), Events{});
  EXPECT_FALSE(sdk.ReportsUncaughtExceptions());
  ASSERT_EQ(sdk.checks.size(), 1u) << "two services, one start";
  // "Start" goes out first, then "second" and "third" from the queue. "fourth" comes after the
  // answer and must not overtake them.
  sdk.checks.front()(true);
  analytics->LogEvent("fourth");
  EXPECT_EQ(sdk.Events(), (Events{{"Start"}, {"second"}, {"third"}, {"fourth"}}));
  EXPECT_TRUE(sdk.ReportsUncaughtExceptions());
  EXPECT_THROW(services.Resolve<Services::ICrashReportingService>()->TestCrash(), std::runtime_error);
}

TEST_F(Analytics, AnSdkThatCanNotRunIsNeverCalled) {
  const SlowSdk& sdk = Start<SlowSdk>();
  // After a refusal the service stays uninitialized and later events do not reach the SDK.
  sdk.checks.front()(false);
  analytics->LogEvent("later");
  EXPECT_FALSE(analytics->IsInitialized());
  EXPECT_EQ(sdk.Events(), Events{});
}

TEST_F(Analytics, WithoutTheSdkOnlyTheLogIsWritten) {
  const CloudSdk& sdk = Start<CloudSdk, Services::DummyAnalyticsService>();
  analytics->LogEvent("list", Lines{"one"});
  services.Resolve<Services::ProjectEventsSender>()->KitchenEventGroup().SendExitFromKitchenEvent("Hamburger_Grill");
  // This service logs a list event by its name alone, and the SDK does not even get "Start".
  EXPECT_EQ(told, (Lines{"list", "exit_(back=Hamburger_Grill)"}));
  EXPECT_EQ(sdk.Events(), Events{});
}

}  // namespace AnalyticsTest
