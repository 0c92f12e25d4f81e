/*
 * Plays one sound when the object is pressed and another after it has reached its target. The
 * player listens to the object's events only while enabled.
 */
#include "gameplays/drag_n_drop/drag_sfx_players.h"

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Sound {

using engine::Action;

REFLECT(DragSFXPlayer, AbstractSFXPlayer, _dragObject)
REFLECT(GrillingDragSFXPlayer, DragSFXPlayer, _productId)
REFLECT(MeatDragSFXPlayer, DragSFXPlayer)
REFLECT(DividingLeafsDragSFXPlayer, DragSFXPlayer, _productId)

void DragSFXPlayer::OnEnable() {
  _dragObject->OnPress += Action{this, &DragSFXPlayer::PressHandler};
  _dragObject->OnTargetPlace += Action{this, &DragSFXPlayer::TargetPlaceHandler};
}

void DragSFXPlayer::OnDisable() {
  if (!_dragObject) return;  // it went first
  // The Action has to name the same object and method as the one added in OnEnable to take it off
  // again.
  _dragObject->OnPress -= Action{this, &DragSFXPlayer::PressHandler};
  _dragObject->OnTargetPlace -= Action{this, &DragSFXPlayer::TargetPlaceHandler};
}

void DragSFXPlayer::PressHandler(InputManager::IInputItem*) {
  SfxHandler()->PlaySFX(_startEvent);
}

void DragSFXPlayer::TargetPlaceHandler() {
  constexpr float kSecondsToLand = 0.5f;
  // The sound follows the event by half a second, which leaves the object time to land.
  engine::Tween::Call(kSecondsToLand, {this, [this] { SfxHandler()->PlaySFX(TargetPlace); }});
}

}  // namespace Sound
