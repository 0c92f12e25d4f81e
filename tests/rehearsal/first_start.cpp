/*
 * Brings a test game from the logo scene to the next one by answering the windows in between, and
 * clears what an earlier start has saved so that a test can begin anew.
 */
#include "tests/rehearsal/first_start.h"

#include "app/storage/file_manager.h"
#include "engine/platform/preferences.h"
#include "services/startup/grown_up_windows.h"

bool PlayFirstStart(TestGame& game, App::UserAgeGroupType age) {
  constexpr float kSecondsToAppear = 1.2f;
  const auto isOver = [] { return engine::Scenes::Current().ActiveName() != "Logo"; };
  const std::pair<const char*, std::string> answers[] = {{"TermsWindow", "AcceptButton"},
                                                         {"AgeWindow", engine::EnumName(age) + "/Button"}};
  const auto isShown = [&](const char* window) { return game.World().FindObject(window) != nullptr; };
  game.RunUntil([&] { return isOver() || isShown("TermsWindow") || isShown("AgeWindow"); });
  for (const auto& [window, button] : answers) {
    // A window that isn't there is passed over, so a start that asks nothing goes straight on to
    // the last wait.
    if (!isShown(window)) continue;
    game.Run(kSecondsToAppear);
    game.Tap(button);
  }
  return game.RunUntil(isOver);
}

void ForgetEarlierStarts() {
  Common::Utils::FileManager::DeleteCache();
  engine::Preferences::Delete(Logo::DefaultScreens::WindowsTermsOfUse::PrefsKey);
}
