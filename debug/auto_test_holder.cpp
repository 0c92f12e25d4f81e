/*
 * Looks for a settings file at start, sets the game speed by whether one was read, and deletes it
 * so that it counts for one run only.
 */
#include "debug/auto_test_holder.h"

#include "app/ids.h"
#include "app/storage/file_manager.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace Debug {

using Common::Utils::FileManager;

/// What the testers' file says.
struct AutoTestSettings {
  REFLECTED_RECORD(AutoTestSettings)
  std::vector<App::BurgerId> BurgerIds;
  std::vector<std::string> InteractivePercents;  // "x40"
  int Iterations = 0;                            // of each burger at each percentage
};

REFLECT(AutoTestSettings, void, BurgerIds, InteractivePercents, Iterations)
REFLECT(AutoTestHolder, Service)

void AutoTestHolder::Initialize() {
  std::optional<AutoTestSettings> settings;
  // When nothing is loaded, settings stays empty: the time scale is then 1 and the delete below is
  // skipped.
  engine::Guarded([&] { settings = FileManager::Load<AutoTestSettings>(AutoTestSettingsFileName); },
                  [] { return "the settings for automatic play are left out"; });
  engine::Time::SetScale(settings ? 5 : 1);
  if (settings) FileManager::DeleteFile(AutoTestSettingsFileName);
}

}  // namespace Debug
