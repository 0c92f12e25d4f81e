/*
 * Remembers the current step as a burger and storyboard name, and attaches it to the events sent
 * when the application pauses or the player exits the kitchen. The state machine's storyboard
 * event refreshes the name; the two senders only read it. Until the first storyboard change they
 * pass on an empty optional.
 */
#include "kitchen/core/analytics/kitchen_analytics_service.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/text/rich_text.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "services/analytics/common_pause_tracker.h"
#include "services/analytics/project_events_sender.h"

namespace Kitchen {

using engine::Action;

REFLECT(KitchenAnalyticsService, Service, _eventsSender, _pauseTracker, _kitchenStateMachine, _kitchenSceneController)

void KitchenAnalyticsService::Initialize() {
  _kitchenStateMachine->OnChangeStoryBoard += Action{this, &KitchenAnalyticsService::ChangeStoryBoardHandler};
  _pauseTracker->OnApplicationPauseEvent += Action{this, &KitchenAnalyticsService::PauseHandler};
}

void KitchenAnalyticsService::Dispose() {
  // The removed actions name the same object and methods as those added in Initialize, so the two
  // lists must change together.
  _kitchenStateMachine->OnChangeStoryBoard -= Action{this, &KitchenAnalyticsService::ChangeStoryBoardHandler};
  _pauseTracker->OnApplicationPauseEvent -= Action{this, &KitchenAnalyticsService::PauseHandler};
}

void KitchenAnalyticsService::ChangeStoryBoardHandler(const std::string& storyboard) {
  constexpr char32_t kCyrillicEs = U'\u0421';  // looks like a C, and stands for one in some steps' names
  // Replaced as whole code points: in UTF-8 the Cyrillic letter takes two bytes and the Latin C
  // one, so swapping single bytes wouldn't do.
  std::u32string name = engine::FromUtf8(storyboard);
  std::ranges::replace(name, kCyrillicEs, U'C');
  _currentStoryboardName =
      engine::EnumName(_kitchenSceneController->RecipeHolder().BurgerId()) + "_" + engine::ToUtf8(name);
}

void KitchenAnalyticsService::PauseHandler() {
  _eventsSender->ApplicationEventGroup().SendExitApplicationEvent(_currentStoryboardName);
}

void KitchenAnalyticsService::ExitFromKitchen() {
  _eventsSender->KitchenEventGroup().SendExitFromKitchenEvent(_currentStoryboardName);
}

}  // namespace Kitchen
