#include "kitchen/core/overlay/back_button.h"

#include "engine/data/codecs.h"
#include "ui/popups/popup_manager.h"

namespace Kitchen::Overlay {

REFLECT(BackButton, App::LevelChangerButton, _popupManager)

void BackButton::ButtonAction() {
  const engine::Action<> leave{this, &BackButton::ConfirmExit};
  _popupManager->ShowPopup(UI::PopupId::ConfirmExit, {}, engine::Arguments(leave));
}

void BackButton::ConfirmExit() {
  LoadLevel();
}

}  // namespace Kitchen::Overlay
