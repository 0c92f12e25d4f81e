#pragma once

#include <memory>

#include "engine/drawing/blur_volume.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/material.h"
#include "engine/drawing/texture.h"

namespace Services {

struct PostProcessingSettings {
  REFLECTED_RECORD(PostProcessingSettings)

  /// Of the frozen picture; its "_AlphaMultiplier" fades it out.
  engine::Material* PostEffectMaterial() const { return _postEffectMaterial.Get(); }

  engine::Ref<engine::SceneObject> _renderObjectRoot;  // where the picture hangs, straight before the camera
  engine::Ref<engine::Material> _postEffectMaterial;
  engine::Ref<engine::BlurVolume> _postEffectVolume;  // none: the picture stays sharp
  // Pixels of the picture, both or neither; 0: as many as the camera has.
  int _widthOverride = 0;
  int _heightOverride = 0;

  engine::Ref<engine::Camera> MainCamera;
};

/// Freezes what the main camera sees into one blurred render texture, on a quad that fills the view.
class BlurHandler {
 public:
  static constexpr const char* PostEffectObjectName = "PostEffect";
  static constexpr int RenderTextureDepth = 1;  // bits, at least; a render texture always has 24
  static constexpr const char* BlurShaderName = "Unlit/LogoShaderAlpha";
  static constexpr const char* BlurFloatParameterName = "_AlphaMultiplier";

  /// The picture is taken inside the call, and replaces the one before.
  void CreateBlur(const PostProcessingSettings& settings);

 private:
  engine::ivec2 RenderSize() const;
  void CreateRenderObject();
  void ScaleObjectToCameraView() const;
  void ScreenshotBlur() const;
  void SetPostEffectVolumeState(bool state) const;

  PostProcessingSettings _settings;
  engine::Ref<engine::SceneObject> _renderObject;
  std::unique_ptr<engine::RenderTexture> _renderTexture;
};

}  // namespace Services
