#include "services/analytics/project_events_sender.h"

#include "engine/data/codecs.h"
#include "services/analytics/i_analytics_service.h"

namespace Services {

REFLECT(ProjectEventsSender, Service, _analyticsService)

void ProjectEventsSender::SendExitApplicationEvent(const std::string& place) {
  if (_analyticsService) _analyticsService->LogEvent("exit", {{"close", place}});
}

void ProjectEventsSender::SendExitFromKitchenEvent(const std::string& place) {
  if (_analyticsService) _analyticsService->LogEvent("exit", {{"back", place}});
}

void ProjectEventsSender::SendUserAgeGroupUpdateEvent(const std::string& ageGroup,
                                                      const std::string& interactivePercent) {
  if (!_analyticsService) return;
  _analyticsService->SetUserProperty("user_age", ageGroup);
  _analyticsService->SetUserProperty("user_interactive", interactivePercent);
  _analyticsService->LogEvent("player_info", {{"age", ageGroup}, {"interactive", interactivePercent}});
  _analyticsService->LogEvent("age_" + ageGroup, {{"interactive_" + interactivePercent, interactivePercent}});
  _analyticsService->LogEvent("i_" + interactivePercent, {{"age", ageGroup}});
}

}  // namespace Services
