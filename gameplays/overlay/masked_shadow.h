#pragma once

#include <memory>
#include <string>

#include "engine/container/services.h"
#include "engine/core/event.h"
#include "engine/drawing/texture.h"
#include "engine/objects/component.h"

namespace engine {
class Renderer;
}
namespace App {
class SceneCameras;
}

namespace Kitchen::Overlay {

/// Darkens the whole picture but for the things of one group, to draw the child's eye there. The scene's camera
/// "OverlayMask" draws those things into a small texture, which cuts the holes.
class MaskedShadow : public engine::Component {
  REFLECTED(MaskedShadow)
 public:
  static constexpr const char* AlphaMultiplier = "_alphaMultiplier";
  static constexpr const char* MaskTexture = "_maskTexture";

  // The group's masks switch themselves on and off by these.
  engine::Event<const std::string&> OnShowMaskGroup;
  engine::Event<const std::string&> OnHideMaskGroup;

  void Show(const std::string& group);
  void Hide(const std::string& group);

 protected:
  void OnLateUpdate() override;

 private:
  void SetUpOnce();
  void SetState(bool on);
  void Darken(float strength, float seconds, engine::Action<> onEnd = {});

  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Ref<engine::Renderer> _shadowRenderer;  // a plane of 10 by 10 units

  engine::Ref<engine::Camera> _mainCamera, _maskCamera;
  std::unique_ptr<engine::RenderTexture> _mask;
};

}  // namespace Kitchen::Overlay
