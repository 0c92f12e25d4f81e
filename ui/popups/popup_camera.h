#pragma once

#include "engine/drawing/camera.h"
#include "engine/physics/collider.h"
#include "engine/toolkit2d/ui_camera.h"
#include "ui/sprites/universal_sprite.h"

namespace UI {

/// Shows the popups before everything else, with a dark backdrop that keeps fingers from the game.
class PopupCamera : public engine::Component {
  REFLECTED(PopupCamera)
 public:
  engine::Camera* Camera() const { return camera.Get(); }
  engine::UiCamera* ToolkitCamera() const { return toolkitCamera.Get(); }      // fits the popups to the screen
  engine::UiCamera* ToolkitUiCamera() const { return toolkitUiCamera.Get(); }  // brings the fingers to them

  bool InputEnabled() const;
  /// Blocks all 2D input in this camera's name, or releases that block.
  void SetInputEnabled(bool enabled);
  bool BlockColliderEnabled() const { return dummyCollider && dummyCollider->Enabled(); }
  void SetBlockColliderEnabled(bool enabled);
  bool CameraEnabled() const { return camera->Owner()->ActiveSelf(); }
  void SetCameraEnabled(bool enabled) { camera->Owner()->SetActive(enabled); }

  virtual void ShowDummy();
  /// The collider may stay to hold fingers off a fullscreen popup's game.
  virtual void HideDummy(bool blockColliderState);

 private:
  engine::Ref<engine::Camera> camera;
  engine::Ref<engine::UiCamera> toolkitCamera;
  engine::Ref<engine::UiCamera> toolkitUiCamera;
  float dummyAlpha = 0.7f;
  float dummyShowTime = 0.2f;
  float dummyHideTime = 0.1f;
  engine::Ref<UniversalSprite> dummySprite;
  engine::Ref<engine::Collider> dummyCollider;
  engine::Tween dummyTween;
};

}  // namespace UI
