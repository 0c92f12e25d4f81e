#include "app/loading/project_load_screen_manager.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"

namespace App {

using engine::Action;
using engine::Routine;
using engine::Wait;

REFLECT(ProjectLoadScreenManager, LoadscreenManager, _pages)

Routine ProjectLoadScreenManager::ShowRoutine(LevelId, Action<> callback) {
  if (_currentPage) _currentPage->Hide();
  _currentPage = ListExtensions::GetRandomItem(_pages);
  if (_currentPage) _currentPage->Show();
  co_await Wait::Seconds(LoadScreenShowTime);
  callback();
}

Routine ProjectLoadScreenManager::HideRoutine(Action<> callback, float waitTime) {
  co_await Wait::Seconds(waitTime);
  SetIsLoadScreenShowed(false);
  if (_currentPage) _currentPage->Hide();
  callback();
}

}  // namespace App
