/*
 * Hands a press of the back key to the first taker in a fixed order, and each taker ends the
 * search. The installers bind the controller and, under the ids it looks for, the buttons it may
 * click. The project version steps in before that order for two popups and otherwise falls back on
 * it.
 */
#include "app/scenes/back_button_controller.h"

#include "app/loading/level_changer.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"
#include "engine/toolkit2d/ui_item.h"
#include "services/ads/crosspromo.h"
#include "ui/popups/popup_manager.h"
#include "ui/screens/marlune_screens.h"
#include "ui/touch/input_block_manager.h"

namespace App {

REFLECT(BackButtonController, Service, _popupManager, _levelChanger, _marluneScreens, _backButton, _closeAppButton,
        _crosspromoAdView)
REFLECT(ProjectBackButtonController, BackButtonController)
REFLECT(BackButtonInstaller, Installer, _backButton, _closeAppButton)
REFLECT(ProjectBackButtonInstaller, BackButtonInstaller)

void BackButtonController::Tick() {
  if (engine::Input::KeyUp(engine::Key::Escape)) OnBackButtonPressed();
}

void BackButtonController::OnBackButtonPressed() {
  // The ad and the studio's screens come before the loading check, so they get the key even while
  // a load screen shows or input is blocked.
  if (_crosspromoAdView && _crosspromoAdView->ActivateForBackButton()) return _crosspromoAdView->BackButtonClick();
  if (_marluneScreens->IsAnyScreenInSight()) return _marluneScreens->CloseLastScreen();
  // The press is swallowed here: no popup closes and OnBackButtonAction isn't raised.
  if (_levelChanger->IsLoadScreenShowed() || !UI::InputBlockManager::IsInputEnabled()) return;
  if (_popupManager->IsAnyPopupsOpened()) return _popupManager->ClosePopup();
  // Listeners hear of the press before a button is clicked, and also when the scene has neither
  // button.
  OnBackButtonAction();
  // The back button wins where both are bound; the game's closing button is just the last resort.
  if (_backButton) return _backButton->SimulateClick();
  if (_closeAppButton) _closeAppButton->SimulateClick();
}

// With one of these popups on top only the event is raised. Nothing here closes the popup; that is
// left to the listeners.
void ProjectBackButtonController::OnBackButtonPressed() {
  const UI::PopupId popup = _popupManager->LastPopupId();
  const bool hasPages = popup == UI::PopupId::BurgerGrid || popup == UI::PopupId::Settings;
  // The studio's screens open over the settings.
  if (hasPages && !_marluneScreens->IsAnyScreenInSight()) return OnBackButtonPressedWithPopupOpened();
  BackButtonController::OnBackButtonPressed();
}

void BackButtonInstaller::InstallBindings(engine::Container& container) {
  // The ids must stay equal to the names in the controller's Optional fields. A missing button
  // isn't bound, and the controller passes over it.
  if (_backButton) container.Bind<engine::UiItem>().Id(BackButtonController::BackButtonId).From(_backButton.Get());
  if (_closeAppButton) {
    container.Bind<engine::UiItem>().Id(BackButtonController::CloseAppButtonId).From(_closeAppButton.Get());
  }
  BindController(container);
}

// The one step that a derived installer replaces to put its own controller behind the key; the
// buttons are bound the same way for both.
void BackButtonInstaller::BindController(engine::Container& container) {
  container.BindInterfacesAndSelf<BackButtonController>();
}
void ProjectBackButtonInstaller::BindController(engine::Container& container) {
  container.BindInterfacesAndSelf<ProjectBackButtonController>();
}

}  // namespace App
