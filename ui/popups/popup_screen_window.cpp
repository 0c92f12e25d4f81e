/*
 * Slides the window between its hidden and its shown position, with a sound if one is switched on.
 * The callbacks of show and hide run when the slide completes.
 */
#include "ui/popups/popup_screen_window.h"

#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace UI {

using engine::Tween;

REFLECT(PopupScreenWindow, AbstractPopupScreen, _soundManager, _window, _showedPos, _showEase, _showTime, _hiddenPos,
        _hideEase, _hideTime, _isShowSound, _isHideSound)

void PopupScreenWindow::OnCreate() {
  // The first show has to start from the hidden place, since OnShow only gives the tween its
  // target.
  _window->SetLocalPosition(_hiddenPos);
}

void PopupScreenWindow::OnShow(engine::Action<> callback) {
  if (_isShowSound && _soundManager) _soundManager->PlaySfx("ui_popupShow");
  Tween::MoveLocal(_window, _showedPos, _showTime).SetEase(_showEase).OnComplete(std::move(callback));
}

void PopupScreenWindow::OnHide(engine::Action<> callback) {
  if (_isHideSound && _soundManager) _soundManager->PlaySfx("ui_popupHide");
  Tween::MoveLocal(_window, _hiddenPos, _hideTime).SetEase(_hideEase).OnComplete(std::move(callback));
}

}  // namespace UI
