/*
 * Trades the back button for the letterbox bars, and back, as steps change between watching and
 * playing, and sets the music volume to match. One side leaves at once and the other follows 0.2
 * seconds later through a single shared tween, so a quick change of look cancels the half that
 * still waits.
 */
#include "gameplays/overlay/cinematic_effect_controller.h"

#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "sound/kitchen_sounds_controller.h"

namespace Kitchen::Common {

REFLECT(CinematicEffectController, engine::Service, _kitchenSoundsController, _overlayController)

void CinematicEffectController::ChangeState(Overlay::CinematicBarsShowMode mode) {
  if (mode == Overlay::CinematicBarsShowMode::Show) Activate();
  if (mode == Overlay::CinematicBarsShowMode::Hide) Deactivate();
  // Inherited matches neither test above and keeps the look, yet it restarts the 30 seconds like
  // any other step.
  _wayOut.Kill();
  _wayOut = engine::Tween::Call(30, {this, [this] { _overlayController->UIController()->Show(); }});
}

void CinematicEffectController::Activate() {
  _overlayController->UIController()->Hide();
  Follow({this, [this] { _overlayController->CinematicBarsController()->Show(); }});
  _kitchenSoundsController->ChangeMusicVolume(Sound::KitchenSoundsController::SoundVolume::Loud);
}

void CinematicEffectController::Deactivate() {
  _overlayController->CinematicBarsController()->Hide();
  Follow({this, [this] { _overlayController->UIController()->Show(); }});
  _kitchenSoundsController->ChangeMusicVolume(Sound::KitchenSoundsController::SoundVolume::Default);
}

void CinematicEffectController::Follow(engine::Action<> secondHalf) {
  _secondHalf.Kill();
  _secondHalf = engine::Tween::Call(0.2f, std::move(secondHalf)).SetClock(engine::TweenClock::Real);
}

}  // namespace Kitchen::Common
