/*
 * Lists the members of each record in the progress file for reflection; SavesData names
 * AbstractSavesData as its base and adds the game's own.
 */
#include "app/saves/saves_data.h"

#include "engine/data/codecs.h"

namespace App {

REFLECT(UserInfoData, void, Age, UserId, Email, Country, StoreRegion)
REFLECT(UserSettingsData, void, VibrationEnabled)
REFLECT(AppFlagsData, void, AppStarted)
REFLECT(AnalyticsData, void, FunnelsData)
REFLECT(AbstractSavesData, void, UserInfoData, UserSettingsData, AppFlagsData, AnalyticsData, TrafficSource, AppStarted)
REFLECT(SavesData, AbstractSavesData, ProjectUserInfo, CompletedCycles, IsLogoCompleted)

}  // namespace App
