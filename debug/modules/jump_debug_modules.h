/*
 * Declares two debug pages that jump straight to a level or a popup. Both fill themselves with
 * buttons in InitInner and keep no state beyond their services.
 */
#pragma once

#include "debug/panel/abstract_debug_module.h"
#include "ui/popups/popup_id.h"

namespace App {
class LevelChanger;
}
namespace UI {
class PopupManager;
}

namespace Debug {

class PopupsDefaultParams;

/// Loads any level at once.
class ScenesDebugModule : public AbstractDebugModule {
  REFLECTED(ScenesDebugModule)
 public:
  std::string ModuleName() const override { return "Scenes"; }

 protected:
  void InitInner() override;

 private:
  engine::Injected<App::LevelChanger> _levelChanger;
};

/// Opens any popup of the table.
class PopupsDebugModule : public AbstractDebugModule {
  REFLECTED(PopupsDebugModule)
 public:
  std::string ModuleName() const override { return "Popups"; }

 protected:
  void InitInner() override;

 private:
  // Shared by the popup buttons: shows the popup with its default parameters, then closes the
  // panel.
  void Open(UI::PopupId id);

  engine::Injected<UI::PopupManager> _popupManager;
  engine::Injected<PopupsDefaultParams> _popupsDefaultParams;
};

}  // namespace Debug
