/*
 * Reports the child's age group and share of played steps when the saves raise OnAgeGroupUpdate,
 * and the closing of the game from the village. Both go out through the groups of
 * ProjectEventsSender; the age handler first turns the project data into short texts.
 */
#include "services/analytics/common_analytics_service.h"

#include <cmath>

#include "app/saves/saves_service.h"
#include "app/settings/project_settings_provider.h"
#include "engine/data/codecs.h"
#include "services/analytics/project_events_sender.h"

namespace Services {

using App::UserAgeGroupType;

REFLECT(CommonAnalyticsService, Service, _eventsSender, _savesService, _projectSettingsProvider)

static const char* TextOf(UserAgeGroupType group) {
  switch (group) {
    case UserAgeGroupType::Unset:
      break;
    case UserAgeGroupType::ZeroThree:
      return "0_3";
    case UserAgeGroupType::FourFive:
      return "4_5";
    case UserAgeGroupType::SixSeven:
      return "6_7";
    case UserAgeGroupType::EightNine:
      return "8_9";
    case UserAgeGroupType::TenPlus:
      return "10_more";
  }
  // Unset ends here, as would a value outside the enum.
  return "n_a";
}

void CommonAnalyticsService::Initialize() {
  _savesService->ProjectUserInfo().OnAgeGroupUpdate +=
      engine::Action{this, &CommonAnalyticsService::AgeGroupUpdateHandler};
}

void CommonAnalyticsService::Dispose() {
  _savesService->ProjectUserInfo().OnAgeGroupUpdate -=
      engine::Action{this, &CommonAnalyticsService::AgeGroupUpdateHandler};
}

void CommonAnalyticsService::ExitApplication() {
  _eventsSender->ApplicationEventGroup().SendExitApplicationEvent(ApplicationEventGroup::VillageName);
}

void CommonAnalyticsService::AgeGroupUpdateHandler() {
  const std::unique_ptr<App::IProjectData> data = _projectSettingsProvider->GetProjectData();
  char percent[16];
  // At least two digits, rounded to the nearest whole percent: a ratio of 0.05 gives "05", 0.5
  // gives "50" and 1 gives "100". UserEventGroup also builds event names from this text.
  std::snprintf(percent, sizeof percent, "%02ld", std::lround(data->InteractiveRatio() * 100));
  _eventsSender->UserEventGroup().SendUserAgeGroupUpdateEvent(TextOf(data->AgeGroupType()), percent);
}

}  // namespace Services
