/*
 * Fades the popups' backdrop in and out and switches the collider that holds fingers off the game.
 * A new fade first kills the one before.
 */
#include "ui/popups/popup_camera.h"

#include "engine/data/codecs.h"
#include "ui/touch/input_block_manager.h"

namespace UI {

REFLECT(PopupCamera, Component, camera, toolkitCamera, toolkitUiCamera, dummyAlpha, dummyShowTime, dummyHideTime,
        dummySprite, dummyCollider)

bool PopupCamera::InputEnabled() const {
  return InputBlockManager::IsInputEnabled();
}

void PopupCamera::SetInputEnabled(bool enabled) {
  InputBlockManager::SetInputState(this, enabled);
}

void PopupCamera::SetBlockColliderEnabled(bool enabled) {
  dummyTween.OnComplete({});  // a fade that still runs has no say in it any more
  if (dummyCollider) dummyCollider->SetEnabled(enabled);
}

void PopupCamera::ShowDummy() {
  dummyTween.Kill();
  if (dummySprite) dummyTween = dummySprite->SetAlpha(dummyAlpha, dummyShowTime);
  // The collider works at once, while the backdrop is still fading in.
  SetBlockColliderEnabled(true);
}

void PopupCamera::HideDummy(bool blockColliderState) {
  dummyTween.Kill();
  if (dummySprite) dummyTween = dummySprite->SetAlpha(0, dummyHideTime);
  // With a fade, the collider keeps its state until the fade ends; without a sprite to fade, it
  // changes right away.
  if (dummyTween) {
    dummyTween.OnComplete({this, [this, blockColliderState] { SetBlockColliderEnabled(blockColliderState); }});
  } else {
    SetBlockColliderEnabled(blockColliderState);
  }
}

}  // namespace UI
