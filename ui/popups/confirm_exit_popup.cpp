/*
 * Runs the usual action of a close button first, then the callback that the popup was opened with.
 */
#include "ui/popups/confirm_exit_popup.h"

#include "engine/data/codecs.h"

namespace UI {

REFLECT(ConfirmExitPopup, PopupScreenWindow, _confirmExitCallback, ConfirmExitButtonClick)
REFLECT(ConfirmExitButton, PopupCloseButton, _confirmExitPopup)

void ConfirmExitButton::ButtonAction() {
  PopupCloseButton::ButtonAction();
  _confirmExitPopup->ConfirmExitButtonClick();
}

}  // namespace UI
