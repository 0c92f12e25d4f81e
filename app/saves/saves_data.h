#pragma once

#include <map>
#include <optional>
#include <string>

#include "app/profile/project_user_info.h"
#include "engine/data/reflected.h"

// The progress file: one SavesData. Its members keep their names for the sake of files written by earlier versions.

namespace App {

struct UserInfoData {
  REFLECTED_RECORD(UserInfoData)
  std::optional<int> Age;  // years
  std::string UserId;
  std::string Email;
  std::string Country;
  std::string StoreRegion = "Unknown";
};

struct UserSettingsData {
  REFLECTED_RECORD(UserSettingsData)
  bool VibrationEnabled = true;
};

struct AppFlagsData {
  REFLECTED_RECORD(AppFlagsData)
  bool AppStarted = false;
};

struct AnalyticsData {
  REFLECTED_RECORD(AnalyticsData)
  std::map<std::string, int> FunnelsData;  // the latest cycle in which each screen was counted
};

/// The part of the progress file that is not about cooking: who plays, and the settings.
struct AbstractSavesData {
  REFLECTED_RECORD(AbstractSavesData)
  std::optional<App::UserInfoData> UserInfoData;
  std::optional<App::UserSettingsData> UserSettingsData;
  std::optional<App::AppFlagsData> AppFlagsData;
  std::optional<App::AnalyticsData> AnalyticsData;
  std::optional<std::string> TrafficSource;
  bool AppStarted = false;  // of old files; AppFlagsData holds it now
};

struct SavesData : AbstractSavesData {
  REFLECTED_RECORD(SavesData)
  App::ProjectUserInfo ProjectUserInfo;
  int CompletedCycles = 0;  // orders cooked and handed over
  bool IsLogoCompleted = false;
};

}  // namespace App
