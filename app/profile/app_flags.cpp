/*
 * Tells whether the game was started before, from the current flag or either of two older marks.
 */
#include "app/profile/app_flags.h"

#include "app/saves/saves_data.h"
#include "engine/platform/preferences.h"

namespace App {

/// Earlier versions stored 0 here once they had been started.
static constexpr const char* kFirstLaunchPrefsName = "APP_FIRST_LAUNCH";

AppFlags::AppFlags(AbstractSavesData& data, engine::Action<> save) : _data(data), _save(std::move(save)) {
  if (!_data.AppFlagsData) _data.AppFlagsData.emplace();
}

bool AppFlags::AppStarted() const {
  // A missing preference reads as 1, so only a stored 0 counts as started.
  return _data.AppFlagsData->AppStarted || _data.AppStarted ||
         engine::Preferences::GetInt(kFirstLaunchPrefsName, 1) == 0;
}

void AppFlags::AppStart() {
  // An older mark is enough to skip the write.
  if (AppStarted()) return;
  _data.AppFlagsData->AppStarted = true;
  _save();
}

}  // namespace App
