/*
 * Fades covers in and out by tweening one strength between 0 and 1. The controller picks an effect
 * by type and remembers it, so that Hide reaches the one that was shown. The common base runs the
 * tween, and the concrete effects only say where the strength lives: in a sprite's alpha or in the
 * weight of the blur volume.
 */
#include "gameplays/overlay/camera_effects.h"

#include "engine/data/codecs.h"
#include "engine/drawing/blur_volume.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/world.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"
#include "gameplays/overlay/overlay_controller.h"

namespace Kitchen {

REFLECT(AbstractCameraEffect, Component, Show, Hide)
REFLECT(AbstractClamped01CameraEffect, AbstractCameraEffect)
REFLECT(ColorCameraEffect, AbstractClamped01CameraEffect, _spriteRenderer)
REFLECT(BlurCameraEffect, AbstractClamped01CameraEffect)
REFLECT(CameraEffectsController, Component, _overlayController, _blur, Show, Hide)

void AbstractClamped01CameraEffect::Show(float duration) {
  // On before the fade, since an inactive object would show none of it. Hide does the reverse and
  // switches off only when its tween completes.
  SetState(true);
  ChangeValue(1, duration);
}

void AbstractClamped01CameraEffect::Hide(float duration) {
  ChangeValue(0, duration, {this, [this] { SetState(false); }});
}

void AbstractClamped01CameraEffect::ChangeValue(float value, float duration, engine::Action<> onComplete) {
  // The tween below is filed under the same owner, which is how the next call finds it here. It
  // starts from the current value: a fade-out interrupted at 0.4 turns and climbs from 0.4 to 1
  // over the full duration.
  engine::Tweens::Kill(Owner());
  engine::Tween::Value(
      this, [this] { return GetCurrentValue(); }, [this](float now) { SetNewValue(now); }, value, duration)
      .SetEase(engine::Ease::Linear)
      .SetTarget(Owner())
      .OnComplete(std::move(onComplete));
}

float ColorCameraEffect::GetCurrentValue() const {
  return _spriteRenderer->Alpha();
}

void ColorCameraEffect::SetNewValue(float value) {
  _spriteRenderer->SetAlpha(value);
}

void BlurCameraEffect::OnCreate() {
  _postProcessVolume = engine::World::Current().Find<engine::BlurVolume>();
}

float BlurCameraEffect::GetCurrentValue() const {
  return _postProcessVolume->Weight();
}

void BlurCameraEffect::SetNewValue(float value) {
  _postProcessVolume->SetWeight(value);
}

void CameraEffectsController::Show(CameraEffectType type) {
  // The new choice replaces the remembered one, which Hide then no longer reaches, so a Hide
  // belongs between two Shows of different types. None gives null, and both calls do nothing.
  _currentCameraEffect = type == CameraEffectType::BlackScreen   ? _overlayController->BlackScreen()
                         : type == CameraEffectType::WhiteScreen ? _overlayController->WhiteScreen()
                         : type == CameraEffectType::Blur        ? _blur
                                                                 : nullptr;
  // The fade takes 0.2 seconds, so a cut that waits for ShowHideTime, 0.5, finds the cover
  // complete.
  if (_currentCameraEffect) _currentCameraEffect->Show(kFadeTime);
}

void CameraEffectsController::Hide() {
  if (_currentCameraEffect) _currentCameraEffect->Hide(kFadeTime);
}

}  // namespace Kitchen
