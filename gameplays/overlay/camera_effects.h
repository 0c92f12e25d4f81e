#pragma once

#include "engine/container/services.h"
#include "engine/data/enumeration.h"
#include "engine/objects/component.h"

namespace engine {
class BlurVolume;
class SpriteRenderer;
}  // namespace engine

namespace Kitchen {

namespace Overlay {
class OverlayController;
}

/// What hides a cut of the camera.
ENUM(CameraEffectType, None = 0, BlackScreen = 1, WhiteScreen = 2, Blur = 10)

class AbstractCameraEffect : public engine::Component {
  REFLECTED(AbstractCameraEffect)
 public:
  virtual void Show(float duration) = 0;
  virtual void Hide(float duration) = 0;
};

/// An effect with one strength from 0 to 1. It is switched on only while it shows.
class AbstractClamped01CameraEffect : public AbstractCameraEffect {
  REFLECTED(AbstractClamped01CameraEffect)
 public:
  void Show(float duration) override;
  void Hide(float duration) override;
  virtual float GetCurrentValue() const = 0;

 protected:
  virtual void SetState(bool on) { Owner()->SetActive(on); }
  virtual void SetNewValue(float value) = 0;

 private:
  void ChangeValue(float value, float duration, engine::Action<> onComplete = {});
};

/// A cover of one colour over the whole screen.
class ColorCameraEffect : public AbstractClamped01CameraEffect {
  REFLECTED(ColorCameraEffect)
 public:
  float GetCurrentValue() const override;

 protected:
  void SetNewValue(float value) override;

 private:
  engine::Ref<engine::SpriteRenderer> _spriteRenderer;
};

/// Blurs the picture through the scene's blur volume.
class BlurCameraEffect : public AbstractClamped01CameraEffect {
  REFLECTED(BlurCameraEffect)
 public:
  float GetCurrentValue() const override;

 protected:
  void OnCreate() override;
  void SetNewValue(float value) override;

 private:
  engine::Ref<engine::BlurVolume> _postProcessVolume;
};

/// Fades an effect in before a cut, and out after it.
class CameraEffectsController : public engine::Component {
  REFLECTED(CameraEffectsController)
 public:
  static constexpr float ShowHideTime = 0.5f;  // that a cut waits for its cover

  void Show(CameraEffectType type);
  void Hide();

 private:
  static constexpr float kFadeTime = 0.2f;

  engine::Injected<Overlay::OverlayController> _overlayController;
  engine::Ref<AbstractCameraEffect> _blur;

  engine::Ref<AbstractCameraEffect> _currentCameraEffect;
};

}  // namespace Kitchen
