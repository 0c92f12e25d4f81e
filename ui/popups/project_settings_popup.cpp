/*
 * Chains the animations of the settings popup and switches between its two pages. Showing runs the
 * base fade and the background element together, and the back button and settings page follow once
 * the background is in. Hiding goes backwards and starts the base's own hide last. The back key is
 * listened to from the start of a show to the start of a hide.
 */
#include "ui/popups/project_settings_popup.h"

#include "app/scenes/back_button_controller.h"
#include "engine/data/codecs.h"
#include "ui/popups/popup_manager.h"

namespace UI {

using engine::Action;

REFLECT(ProjectSettingsPopup, PopupScreenFullscreen, _backButtonController, _bgAnimationElement,
        _backButtonAnimationElement, _settingsAnimationElement, _languagesAnimationElement, LanguagesOpenButtonPressed,
        BackButtonPressed)

void ProjectSettingsPopup::OnShow(Action<> callback) {
  PopupScreenFullscreen::OnShow(std::move(callback));
  for (const auto& element :
       {_bgAnimationElement, _backButtonAnimationElement, _settingsAnimationElement, _languagesAnimationElement}) {
    // Hidden before it is activated, so that no element appears ahead of its own animation; the
    // languages page stays hidden until it is asked for.
    element->HideImmediate();
    element->Owner()->SetActive(true);
  }
  _bgAnimationElement->Show({this, [this] {
                               if (IsHiding()) return;
                               _backButtonAnimationElement->Show();
                               _settingsAnimationElement->Show();
                             }});
  _backButtonController->OnBackButtonPressedWithPopupOpened += Action{this, &ProjectSettingsPopup::BackButtonPressed};
}

void ProjectSettingsPopup::OnHide(Action<> callback) {
  // The chain is settings, then background, then the base's hide, which calls `callback`; the
  // popup counts as hidden only after all three.
  const auto hideAll = [this, callback] { PopupScreenFullscreen::OnHide(callback); };
  _backButtonAnimationElement->Hide();
  _settingsAnimationElement->Hide({this, [this, hideAll] { _bgAnimationElement->Hide({this, hideAll}); }});
  // Removed as soon as hiding begins, so a back press during the animations no longer gets here.
  _backButtonController->OnBackButtonPressedWithPopupOpened -= Action{this, &ProjectSettingsPopup::BackButtonPressed};
}

void ProjectSettingsPopup::LanguagesOpenButtonPressed() {
  ChangePage(*_settingsAnimationElement, *_languagesAnimationElement);
}

void ProjectSettingsPopup::BackButtonPressed() {
  if (!_languagesAnimationElement->Showed()) return _popupManager->ClosePopup();
  ChangePage(*_languagesAnimationElement, *_settingsAnimationElement);
}

void ProjectSettingsPopup::ChangePage(AnimationElement& from, AnimationElement& to) {
  from.Hide({this, [this, next = &to] {
               if (!IsHiding()) next->Show();  // a quick second press may have closed it all by now
             }});
}

}  // namespace UI
