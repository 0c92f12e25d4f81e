/*
 * Sends an exit event under the village's name each time the pause tracker raises its pause event,
 * from Initialize until Dispose.
 */
#include "services/analytics/village_analytics_service.h"

#include "engine/data/codecs.h"
#include "services/analytics/common_pause_tracker.h"
#include "services/analytics/project_events_sender.h"

namespace Services {

REFLECT(VillageAnalyticsService, Service, _eventsSender, _pauseTracker)

void VillageAnalyticsService::Initialize() {
  _pauseTracker->OnApplicationPauseEvent += engine::Action{this, &VillageAnalyticsService::PauseHandler};
}

void VillageAnalyticsService::Dispose() {
  // The Action is built anew, so it must name the same object and method as the one added in
  // Initialize.
  _pauseTracker->OnApplicationPauseEvent -= engine::Action{this, &VillageAnalyticsService::PauseHandler};
}

void VillageAnalyticsService::PauseHandler() {
  _eventsSender->ApplicationEventGroup().SendExitApplicationEvent(ApplicationEventGroup::VillageName);
}

}  // namespace Services
