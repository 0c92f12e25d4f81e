#pragma once

#include "ui/popups/popup_manager.h"
#include "ui/popups/popup_screen_window.h"

namespace UI {

/// Asks whether to leave the kitchen. Who opens it says how:
///
///     const engine::Action<> leave{this, [this] { Leave(); }};
///     _popupManager->ShowPopup(PopupId::ConfirmExit, {}, engine::Arguments(leave));
class ConfirmExitPopup : public PopupScreenWindow {
  REFLECTED(ConfirmExitPopup)
 public:
  void ConfirmExitButtonClick() { (*_confirmExitCallback)(); }

 private:
  engine::Argument<engine::Action<>> _confirmExitCallback;
};

/// Yes: the popup closes while the child already leaves.
class ConfirmExitButton : public PopupCloseButton {
  REFLECTED(ConfirmExitButton)
 protected:
  void ButtonAction() override;

 private:
  engine::Ref<ConfirmExitPopup> _confirmExitPopup;
};

}  // namespace UI
