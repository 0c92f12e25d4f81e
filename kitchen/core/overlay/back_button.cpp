/*
 * Puts a confirmation popup between the press and the exit: ButtonAction passes ConfirmExit to the
 * popup as an argument, and that callback loads the level.
 */
#include "kitchen/core/overlay/back_button.h"

#include "engine/data/codecs.h"
#include "kitchen/core/analytics/kitchen_analytics_service.h"
#include "ui/popups/popup_manager.h"

namespace Kitchen::Overlay {

REFLECT(BackButton, App::LevelChangerButton, _popupManager, _kitchenAnalyticsService)

void BackButton::ButtonAction() {
  const engine::Action<> leave{this, &BackButton::ConfirmExit};
  _popupManager->ShowPopup(UI::PopupId::ConfirmExit, {}, engine::Arguments(leave));
}

void BackButton::ConfirmExit() {
  // Analytics is an optional dependency; leaving must work without it.
  if (_kitchenAnalyticsService) _kitchenAnalyticsService->ExitFromKitchen();
  LoadLevel();
}

}  // namespace Kitchen::Overlay
