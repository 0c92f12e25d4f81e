/*
 * Answers whether the reminder question is due and marks it as asked on a yes; either answer
 * button ends in the shared base action, which closes the popup.
 */
#include "services/push/push_request.h"

#include "engine/data/codecs.h"
#include "services/push/push_controller.h"
#include "ui/popups/popup_manager.h"

namespace Services {

REFLECT(PushRequestChecker, Service, _pushController)
REFLECT(AbstractPushRequestButton, AbstractButton, _popupManager)
REFLECT(RefusalPushRequestButton, AbstractPushRequestButton)
REFLECT(SubmitPushRequestButton, AbstractPushRequestButton, _pushController)

bool PushRequestChecker::CheckPushRequest() {
  if (!NeedToShow()) return false;
  // Set before the yes is returned, so a second call gives false.
  _isShowed.SetValue(true);
  return true;
}

void AbstractPushRequestButton::ButtonAction() {
  _popupManager->ClosePopup();
}

void SubmitPushRequestButton::ButtonAction() {
  if (_pushController) _pushController->PushRequestConfirm();
  AbstractPushRequestButton::ButtonAction();
}

}  // namespace Services
