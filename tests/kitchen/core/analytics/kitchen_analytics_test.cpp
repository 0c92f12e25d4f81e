/*
 * Plays one short session of a cooking stage and compares the whole list of logged analytics
 * events with the expected one. The child leaves in three ways: a pause reported before any step
 * has begun, the whole application pausing, and the back and leave buttons. The last two exits
 * must name the step current at that moment, while the first carries no step at all.
 */
#include <gtest/gtest.h>

#include "engine/platform/application.h"
#include "gameplays/overlay/cinematic_effect_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "services/analytics/common_pause_tracker.h"
#include "services/cloud/cloud_app_controller.h"
#include "tests/kit/kitchen_game.h"

namespace KitchenAnalyticsTest {

using Services::CloudAppController;
using Events = std::vector<Services::CloudSdk::LoggedEvent>;

TEST(KitchenAnalytics, TellsAtWhichStepTheChildLeft) {
  CloudAppController::Reset();
  KitchenGame game;
  game.CookOnStage(R"({"name": "Wait", "components": [{"type": "Kitchen.BaseStoryBoard"}]})", R"(["Wait"])");
  game.Service<Services::CommonPauseTracker>()->OnApplicationPauseEvent();  // before the first step
  game.Run(1);
  engine::Application::SetPaused(true);
  engine::Application::SetPaused(false);
  // The first letter here is the Cyrillic U+0421, while the expected event has a Latin C, so the
  // step name is also checked for being transliterated on its way to the log.
  game.Service<Kitchen::KitchenStateMachine>()->OnChangeStoryBoard("\u0421_Salting/Close");
  game.Service<Kitchen::Common::CinematicEffectController>()->ChangeState(
      Kitchen::Overlay::CinematicBarsShowMode::Hide);
  game.Run(1);
  game.Tap("BackButton/Button");
  game.Run(1);
  game.Tap("LeaveButton");
  EXPECT_EQ(CloudAppController::Sdk().Events(), (Events{{"Start"},
                                                        {"exit"},
                                                        {"exit", {{"close", "Hamburger_Wait/none"}}},
                                                        {"exit", {{"back", "Hamburger_C_Salting/Close"}}}}));
}

}  // namespace KitchenAnalyticsTest
