/*
 * Gives the load screen its pages: ShowRoutine replaces the former page with a random one, and
 * HideRoutine stops it after the screen is down.
 */
#include "app/loading/project_load_screen_manager.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"

namespace App {

using engine::Action;
using engine::Routine;
using engine::Wait;

REFLECT(ProjectLoadScreenManager, LoadscreenManager, _pages)

void ProjectLoadScreenManager::Switch(void (AbstractScreenPage::*how)()) const {
  AbstractScreenPage* page = _currentPage.Get();
  if (page) engine::Guarded([&] { (page->*how)(); }, [&] { return page->DebugName(); });
}

Routine ProjectLoadScreenManager::ShowRoutine(LevelId, Action<> callback) {
  // A hiding routine that Show stopped never got to hide its page, so the former one may still be
  // playing.
  Switch(&AbstractScreenPage::Hide);
  _currentPage = ListExtensions::GetRandomItem(_pages);
  Switch(&AbstractScreenPage::Show);
  co_await Wait::Seconds(LoadScreenShowTime);
  callback();
}

Routine ProjectLoadScreenManager::HideRoutine(Action<> callback, float waitTime) {
  co_await Wait::Seconds(waitTime);
  // The screen goes first, so the page isn't seen to vanish from it.
  SetIsLoadScreenShowed(false);
  Switch(&AbstractScreenPage::Hide);
  callback();
}

}  // namespace App
