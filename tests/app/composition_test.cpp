/*
 * Tests how the services of the game are put together: a start with the game's resources binds
 * them and switches telemetry off, and optional modules are installed by the name of their type.
 */
#include <gtest/gtest.h>

#include "app/composition/global_installer.h"
#include "app/orders/order.h"
#include "app/profile/marlune_team_holder.h"
#include "app/settings/project_settings.h"
#include "engine/canvas/canvas_event_system.h"
#include "engine/data/codecs.h"
#include "engine/platform/telemetry.h"
#include "tests/kit/test_game.h"

namespace CompositionTest {

using namespace App;

class Module : public OptionalModuleInstaller {
  REFLECTED(Module)
 public:
  // OrderHolder serves as a trace by which the last test sees that Install has run.
  void Install(engine::Container& container) override { container.Bind<OrderHolder>(); }
};
REFLECT(Module, OptionalModuleInstaller)

TEST(Composition, TheGameStartsWithItsServicesAndReportsNothing) {
  using engine::Telemetry;
  // All three are switched on first, so that finding them off shows the start at work.
  Telemetry::analytics = Telemetry::deviceStatistics = Telemetry::performanceReporting = true;
  TestGame game(TestGame::With::GameResources);
  game.Open(R"({"objects": []})");
  EXPECT_FALSE(Telemetry::analytics || Telemetry::deviceStatistics || Telemetry::performanceReporting);

  engine::Container& services = game.Engine().Services();
  // The service is the loaded asset itself, not a second object with equal values.
  EXPECT_EQ(services.Resolve<IProjectSettingsProvider>(),
            services.GetAssets().Load<ProjectSettings>("ProjectSettings"));
  EXPECT_EQ(services.Resolve<IMarluneTeamHolder>()->GetSupportEmail(), PirkelanTeamHolder::SupportEmail);
  game.Open(R"({"objects": []})");
  // After a second scene there is still exactly one, neither lost nor doubled.
  EXPECT_EQ(game.World().FindAll<engine::CanvasEventSystem>().size(), 1u) << "it outlives the scene";
}

TEST(Composition, AModuleIsInstalledWhereTheBuildHasIt) {
  LogWatch log;
  engine::Container services;
  // Neither this name nor the next one binds anything; the second is no installer, and that is
  // logged.
  CommonSubmoduleInstaller::InstallOptionalModule(services, CommonSubmoduleInstaller::ConsentModuleInstaller);
  CommonSubmoduleInstaller::InstallOptionalModule(services, "App.FallbackCriteria");
  EXPECT_TRUE(log.Saw("App.FallbackCriteria is no installer"));
  EXPECT_FALSE(services.Has<OrderHolder>());
  CommonSubmoduleInstaller::InstallOptionalModule(services, "CompositionTest.Module");
  EXPECT_TRUE(services.Has<OrderHolder>());
}

}  // namespace CompositionTest
