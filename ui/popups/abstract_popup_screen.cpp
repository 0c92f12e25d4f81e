/*
 * Runs a popup's coming and going, both under a time limit. Show stores the data, then
 * StartShowing fits the camera, hands it to the anchors, readies the close button and starts
 * OnShow; Hide runs OnHide. Both go through Await, which lets either the animation or the deadline
 * decide the outcome. TryToClose obeys a flag that is set when the close button has grown.
 */
#include "ui/popups/abstract_popup_screen.h"

#include "app/device/device_info.h"
#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"
#include "services/ads/i_monetization_controller.h"
#include "ui/popups/popup_manager.h"

namespace UI {

using engine::Action;
using engine::Ease;
using engine::Tween;
using engine::vec3;

REFLECT(PopupScreenSettings, void, _popupType, _cameraFit, _cameraFit2x1)
REFLECT(AbstractPopupScreen, Component, _savesService, _popupManager, _monetizationController, _settings, _anchors,
        _closeButton, _closeButtonAutoShow, _closeButtonShowTime, _closeButtonScaleForTeacherApproved)

void AbstractPopupScreen::Show(const UI::PopupData& data, Action<> callback, Action<> failed) {
  _popupData = data;
  _isShown = true;
  Await(&AbstractPopupScreen::StartShowing, std::move(callback), std::move(failed));
}

void AbstractPopupScreen::StartShowing(Action<> callback) {
  FitCamera();
  for (const auto& anchor : _anchors) {
    if (anchor) anchor->SetAnchorCamera(_popupManager->PopupCamera()->Camera());
  }
  CloseButtonPrepair();
  OnShow(std::move(callback));
}

void AbstractPopupScreen::FitCamera() const {
  const bool wide = App::DeviceInfo::DeviceAspectRatio() >= App::DeviceAspectRatio::ratio_2x1;
  const engine::AutoScale fit = wide ? _settings.CameraFit2x1() : _settings.CameraFit();
  engine::UiCamera* camera = _popupManager->PopupCamera()->ToolkitCamera();
  if (camera && camera->CurrentAutoScale() != fit) camera->SetCurrentAutoScale(fit);
}

void AbstractPopupScreen::Hide(Action<> callback) {
  // A button still growing could otherwise finish during the hiding and unlock closing.
  engine::Tweens::Kill(_closeButton.Get());
  _isHiding = true;
  const Action<> hidden{this, [this, callback] {
                          _isShown = _isHiding = false;
                          callback();
                        }};
  // The same action serves as both outcomes, so an OnHide that never reports back still clears the
  // flags and runs the callback.
  Await(&AbstractPopupScreen::OnHide, hidden, hidden);
}

void AbstractPopupScreen::Await(void (AbstractPopupScreen::*animation)(Action<>), Action<> done, Action<> failed) {
  static constexpr float kLongestAnimation = 3;  // seconds
  // Shared by both lambdas, which outlive this call: whichever flips it first acts, and a late
  // finish or deadline does nothing.
  const auto isOver = std::make_shared<bool>(false);
  const auto finish = [isOver, done] {
    if (!std::exchange(*isOver, true)) done();
  };
  const auto giveUp = [this, isOver, failed] {
    if (std::exchange(*isOver, true)) return;
    engine::LogError(DebugName(), " never finished coming or going: see to ", _popupData.ResourcesPath);
    failed();
  };
  // A Hide begun during Show replaces the deadline, which would otherwise report the showing as
  // failed.
  _deadline.Kill();
  const bool started = engine::Guarded([&] { (this->*animation)({this, finish}); }, [this] { return DebugName(); });
  // An animation that ended at once needs no timer. One that did not start gets a delay of 0
  // instead of 3 seconds.
  if (!*isOver) _deadline = Tween::Call(started ? kLongestAnimation : 0, {this, giveUp});
}

void AbstractPopupScreen::TryToClose(Action<> callback) {
  if (_isAvailableToClose) callback();
}

void AbstractPopupScreen::CloseButtonPrepair() {
  if (!_closeButton) return;
  CloseButtonInitStartState();
  if (_closeButtonAutoShow) CloseButtonShow();
}

void AbstractPopupScreen::CloseButtonInitStartState() {
  // Zero means no wait: the button stands at scale 1 and the flag is left as it was.
  if (_closeButtonShowTime != 0) _isAvailableToClose = false;
  _closeButton->SetLocalScale(vec3(_closeButtonShowTime != 0 ? 0 : 1));
}

void AbstractPopupScreen::CloseButtonShow() {
  if (!_closeButton || _closeButtonShowTime == 0) return;
  // Where grown-ups chose the game's strict setting, nobody has to wait for the button.
  static constexpr float kShortWait = 0.2f;
  const bool soon = _monetizationController->TeacherApproved() || _savesService->UserInfo().UwgCompliance();
  // A show time of 5 unlocks closing after 5.5 seconds, the growth included; the short wait makes
  // it 0.7.
  Tween::Scale(_closeButton, GetCloseButtonShowScale(), 0.5f)
      .SetEase(Ease::OutBack)
      .SetDelay(soon ? kShortWait : _closeButtonShowTime)
      .OnComplete({this, [this] {
                     _isAvailableToClose = true;
                     _closeButtonShowTime = 0;  // shown again, it is there at once
                   }});
}

vec3 AbstractPopupScreen::GetCloseButtonShowScale() const {
  const float scale = _monetizationController->TeacherApproved() ? _closeButtonScaleForTeacherApproved : 1;
  return {scale, scale, 1};
}

}  // namespace UI
