/*
 * Darkens the picture with a sheet whose material reads a mask drawn by a second camera. The first
 * Show or Hide sets up the camera, texture and sheet. After that both only tween the material's
 * strength and switch the objects, while OnLateUpdate keeps the mask camera's lens equal to the
 * main one's.
 */
#include "gameplays/overlay/masked_shadow.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/material.h"
#include "engine/drawing/renderer.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/tween/tweens.h"

namespace Kitchen::Overlay {

REFLECT(MaskedShadow, Component, _sceneCameras, _shadowRenderer, Show, Hide)

void MaskedShadow::SetUpOnce() {
  // Doubles as the mark that the setup is done. It is set only after the mask camera is found, so
  // a call that throws leaves the next one to try again.
  if (_mainCamera) return;
  const App::BaseSceneCamera* mask = _sceneCameras->GetCamera("OverlayMask");
  if (!mask) throw std::logic_error("the scene's cameras have none named \"OverlayMask\"");
  _maskCamera = mask->Camera();
  _mainCamera = _sceneCameras->MainCamera().Camera();
  _maskCamera->Owner()->SetParent(_mainCamera->Owner(), false);

  // So coarse that the holes get soft edges.
  _mask = std::make_unique<engine::RenderTexture>(glm::max(engine::Screen::Size() / 10, 1), true);
  // Camera and material get a bare pointer, so the texture, which this object owns, must live as
  // long as they use it.
  _maskCamera->SetTarget(_mask.get());
  _shadowRenderer->OwnMaterial().SetTexture(MaskTexture, _mask.get());
  const engine::Rect screen = _sceneCameras->UiCamera().ToolkitCamera()->ScreenExtents();
  // A tenth of the extents suits a mesh 10 units wide: a screen 20 units wide gives a scale of 2.
  _shadowRenderer->Owner()->SetLocalScale({screen.width * 0.1f, 1, screen.height * 0.1f});
}

void MaskedShadow::Show(const std::string& group) {
  SetUpOnce();
  // Goes first because it kills a running fade-out. Should that run its end handler, the two lines
  // below switch the group and the objects on again.
  Darken(1, 0.4f);
  OnShowMaskGroup(group);
  SetState(true);
}

void MaskedShadow::Hide(const std::string& group) {
  SetUpOnce();
  // The group is copied, as the caller's string may be gone when the fade ends. Its mask stays
  // until then, so the holes do not close while the picture is still dark.
  const auto finish = [this, group] {
    SetState(false);
    OnHideMaskGroup(group);
  };
  Darken(0, 0.2f, {this, finish});
}

void MaskedShadow::SetState(bool on) {
  Owner()->SetActive(on);
  _maskCamera->Owner()->SetActive(on);
}

void MaskedShadow::Darken(float strength, float seconds, engine::Action<> onEnd) {
  engine::Tweens::Kill(Owner());
  engine::Tween::Value(
      this, [this] { return _shadowRenderer->OwnMaterial().GetFloat(AlphaMultiplier); },
      [this](float value) { _shadowRenderer->OwnMaterial().SetFloat(AlphaMultiplier, value); }, strength, seconds)
      .SetTarget(Owner())
      .OnEnd(std::move(onEnd));
}

void MaskedShadow::OnLateUpdate() {
  if (!_mainCamera) return;
  // Repeated in each late update, so that a zoom of the main camera carries over to the mask.
  _maskCamera->SetProjection(_mainCamera->Projection());
  _maskCamera->SetFieldOfView(_mainCamera->FieldOfView());
}

}  // namespace Kitchen::Overlay
