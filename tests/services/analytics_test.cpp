#include <gtest/gtest.h>

#include "app/logging/log_tag_holder.h"
#include "app/saves/saves_service.h"
#include "app/settings/project_settings.h"
#include "app/storage/file_manager.h"
#include "engine/platform/application.h"
#include "services/analytics/cloud_analytics_service.h"
#include "services/analytics/common_analytics_service.h"
#include "services/analytics/common_pause_tracker.h"
#include "services/analytics/project_events_sender.h"
#include "tests/kit/stand_ins.h"
#include "tests/kit/test_game.h"

namespace Services {
namespace {

TEST(Analytics, TheProfileAndAbsencesAreTold) {
  Common::Utils::FileManager::DeleteCache();
  TestGame game;
  engine::Container& services = game.Engine().Services();
  services.BindInterfaces<App::DebugService>();
  services.BindInterfacesAndSelf<App::SavesService>();
  services.BindTo<UI::ISystemDialogService, TestDialogs>();
  App::ProjectSettings settings;
  services.BindInterfaces<App::ProjectSettings>().From(&settings);
  services.BindInterfacesAndSelf<CloudAnalyticsService>();
  services.Bind<ProjectEventsSender>();
  services.Bind<CommonPauseTracker>().FromNewObject("CommonPauseTracker").Eager();
  services.BindInterfaces<CommonAnalyticsService>();
  game.Open(R"({"objects": []})");
  game.Frame();

  std::vector<std::string> told;
  engine::Tracked owner;
  services.Resolve<App::IDebugService>()->OnRawLog +=
      {&owner, [&](const App::LogMessage& line) { told.push_back(line.Message); }};
  App::ProjectUserInfo& child = services.Resolve<App::SavesService>()->ProjectUserInfo();
  child.SetInteractionRatio(0.05f);
  child.SetAge(App::UserAgeGroupType::FourFive);
  EXPECT_EQ(told, (std::vector<std::string>{"Set property user_age = 4_5", "Set property user_interactive = 05",
                                            "player_info_(age=4_5)_(interactive=05)", "age_4_5_(interactive_05=05)",
                                            "i_05_(age=4_5)"}));

  int absences = 0;
  services.Resolve<CommonPauseTracker>()->OnApplicationPauseEvent += {&owner, [&] { ++absences; }};
  auto* dialogs = static_cast<TestDialogs*>(services.Resolve<UI::ISystemDialogService>());
  for (const bool asked : {true, false}) {
    if (asked) dialogs->Show({.Buttons = {{"OK", {}}}});
    engine::Application::SetPaused(true);
    engine::Application::SetPaused(false);
    if (asked) dialogs->Answer(0);
  }
  EXPECT_EQ(absences, 1);
}

}  // namespace
}  // namespace Services
