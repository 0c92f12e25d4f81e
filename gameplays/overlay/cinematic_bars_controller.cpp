/*
 * Slides the letterbox bars in and out and reports when the last one has arrived. OnCreate first
 * fits each bar's shown position to the device's aspect ratio. Show and Hide share one counter and
 * one callback, so a new call kills the running moves and takes both over.
 */
#include "gameplays/overlay/cinematic_bars_controller.h"

#include "app/device/device_info.h"
#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"

namespace Kitchen::Overlay {

using engine::Tween;

REFLECT(CinematicBarsController::CinematicBar, void, _root, _bar, _showWP, _position)
REFLECT(CinematicBarsController, Component, _bars, Show, Hide)

void CinematicBarsController::OnCreate() {
  // A line through two known screens gives the heights between them: an aspect ratio of 1.5 comes
  // to about 5.47.
  const App::EquationOfLine BarsPosition({4.0f / 3, CinematicBarPosition_4_3}, {16.0f / 9, CinematicBarPosition_16_9});
  const float height =
      BarsPosition.GetY(App::DeviceInfo::DeviceAspectRatioRaw(), CinematicBarPosition_16_9, CinematicBarPosition_4_3);
  for (const CinematicBar& bar : _bars) {
    App::TransformExtensions::SetY(*bar._showWP, height * static_cast<float>(bar._position));
  }
}

void CinematicBarsController::Show(engine::Action<> callback) {
  _isShowed = true;
  // The full count is set before any tween starts, so that an early arrival cannot bring it to 0
  // while other bars have yet to set off.
  _barsMoving = _bars.size();
  _onArrived = std::move(callback);
  for (const CinematicBar& bar : _bars) {
    bar._root->SetActive(true);
    engine::Tweens::Kill(bar._bar.Get());
    // Speed based, so the time follows from the distance: 1.5 units at speed 3 take half a second.
    Tween::MoveY(bar._bar, bar._showWP->Position().y, BarsMoveSpeed)
        .SetSpeedBased()
        .SetEase(engine::Ease::Linear)
        .OnComplete({this, &CinematicBarsController::OnBarArrived});
  }
}

void CinematicBarsController::Hide(engine::Action<> callback) {
  _barsMoving = _bars.size();
  _onArrived = std::move(callback);
  for (const CinematicBar& bar : _bars) {
    const auto arrive = [this, root = bar._root] {
      root->SetActive(false);
      _isShowed = false;
      OnBarArrived();
    };
    engine::Tweens::Kill(bar._bar.Get());
    Tween::MoveLocalY(bar._bar, 0, BarsMoveSpeed)
        .SetSpeedBased()
        .SetEase(engine::Ease::Linear)
        .OnComplete({this, arrive});
  }
}

void CinematicBarsController::OnBarArrived() {
  // The callback is moved out of the member before it runs, so it may itself call Show or Hide and
  // leave a new one there.
  if (--_barsMoving == 0) std::exchange(_onArrived, {})();
}

}  // namespace Kitchen::Overlay
