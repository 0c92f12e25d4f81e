/*
 * Makes one button per enum value, for levels and for popups. A press starts the jump and closes
 * the panel, which would otherwise stay open over the result.
 */
#include "debug/modules/jump_debug_modules.h"

#include "app/helpers/enum_util.h"
#include "app/loading/level_changer.h"
#include "debug/debug_panel.h"
#include "debug/popups_default_params.h"
#include "engine/data/codecs.h"
#include "ui/popups/popup_manager.h"

namespace Debug {

REFLECT(ScenesDebugModule, AbstractDebugModule, _levelChanger)
REFLECT(PopupsDebugModule, AbstractDebugModule, _popupManager, _popupsDefaultParams)

void ScenesDebugModule::InitInner() {
  for (const App::LevelId level : App::EnumUtil::GetValues<App::LevelId>()) {
    // The level is captured by value, as the loop variable is gone when the button is pressed.
    const auto jump = [this, level] {
      _levelChanger->StartLoadLevel(level, false);
      _debugPanel->SetState(false);
    };
    CreateButton(engine::EnumName(level), {this, jump});
  }
}

void PopupsDebugModule::InitInner() {
  for (const UI::PopupId id : App::EnumUtil::GetValues<UI::PopupId>()) {
    // Ids that the manager doesn't know get no button.
    if (_popupManager->IsPopupExist(id)) CreateButton(engine::EnumName(id), {this, [this, id] { Open(id); }});
  }
}

void PopupsDebugModule::Open(UI::PopupId id) {
  const auto& params = _popupsDefaultParams->Params;
  // A popup without an entry in the table is opened with empty arguments.
  _popupManager->ShowPopup(id, {}, params.contains(id) ? params.at(id) : engine::Arguments());
  _debugPanel->SetState(false);
}

}  // namespace Debug
