#pragma once

#include <vector>

#include "app/loading/abstract_screen_page.h"
#include "app/loading/loadscreen_manager.h"

namespace App {

/// The game's load screen: each load shows one of its pages, picked by chance.
class ProjectLoadScreenManager : public LoadscreenManager {
  REFLECTED(ProjectLoadScreenManager)
 protected:
  engine::Routine ShowRoutine(LevelId level, engine::Action<> callback) override;
  engine::Routine HideRoutine(engine::Action<> callback, float waitTime) override;

 private:
  /// Shows or hides the page; a broken one doesn't hold up the load.
  void Switch(void (AbstractScreenPage::*how)()) const;

  std::vector<engine::Ref<AbstractScreenPage>> _pages;
  engine::Ref<AbstractScreenPage> _currentPage;
};

}  // namespace App
