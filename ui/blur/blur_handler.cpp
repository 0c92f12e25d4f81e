/*
 * Takes a still picture of the main camera's view, blurred if there is a volume, and hangs it
 * before that camera. CreateBlur makes the texture, fits the root to the view, renders once with
 * the volume on, and then puts up a quad whose material shows the texture. The steps share the
 * settings through _settings, so these are stored first.
 */
#include "ui/blur/blur_handler.h"

#include <cmath>

#include "engine/data/codecs.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/world.h"

namespace Services {

REFLECT(PostProcessingSettings, void, _renderObjectRoot, _postEffectMaterial, _postEffectVolume, _widthOverride,
        _heightOverride)

void BlurHandler::CreateBlur(const PostProcessingSettings& settings) {
  _settings = settings;
  if (_renderObject) {
    // Hidden as well as destroyed, so that the new picture can't show the old one.
    _renderObject->SetActive(false);
    engine::World::Destroy(_renderObject.Get());
  }
  _renderTexture = std::make_unique<engine::RenderTexture>(RenderSize());
  ScaleObjectToCameraView();
  ScreenshotBlur();
  CreateRenderObject();  // last, so that it can't be in its own picture
}

engine::ivec2 BlurHandler::RenderSize() const {
  const engine::ivec2 size(_settings._widthOverride, _settings._heightOverride);
  // One size alone counts as none: 512 by 0 warns and takes the camera's pixels.
  if (size.x > 0 && size.y > 0) return size;
  if (size.x > 0 || size.y > 0)
    engine::LogWarning("the blur needs both _widthOverride and _heightOverride, or neither");
  return _settings.MainCamera->PixelSize();
}

void BlurHandler::CreateRenderObject() {
  _renderObject = engine::SceneObject::Create(PostEffectObjectName, &*_settings._renderObjectRoot);
  _renderObject->SetLayer(_settings._renderObjectRoot->Layer());
  auto* renderer = _renderObject->Add<engine::MeshRenderer>();
  renderer->SetMesh(&engine::Mesh::Quad());
  renderer->SetMaterial(_settings._postEffectMaterial);
  renderer->SetSortingLayer(-1);  // behind whatever the logo is made of
}

void BlurHandler::ScaleObjectToCameraView() const {
  const engine::Camera& camera = *_settings.MainCamera;
  const float distance = glm::distance(camera.Owner()->Position(), _settings._renderObjectRoot->Position());
  // The view's height at that distance: 10 away with an angle of 60 degrees gives 2 * 10 * 0.577,
  // about 11.5, and an aspect of 16:9 makes the width about 20.5.
  const float height = 2 * distance * std::tan(glm::radians(camera.FieldOfView()) / 2);
  _settings._renderObjectRoot->SetLocalScale({height * camera.Aspect(), height, 1});
}

void BlurHandler::ScreenshotBlur() const {
  engine::Camera& camera = *_settings.MainCamera;
  SetPostEffectVolumeState(true);
  camera.SetTarget(_renderTexture.get());
  camera.Render();
  // Taken back at once, or later frames would go into the texture too.
  camera.SetTarget(nullptr);
  SetPostEffectVolumeState(false);

  engine::Material& material = *_settings._postEffectMaterial;
  material.SetShader(BlurShaderName);
  material.SetMainTexture(_renderTexture.get());
  // Full again, as a fade of the picture before may have left it lower.
  material.SetFloat(BlurFloatParameterName, 1);
}

void BlurHandler::SetPostEffectVolumeState(bool state) const {
  if (!_settings._postEffectVolume) return;
  _settings._postEffectVolume->SetWeight(state ? 1 : 0);
  _settings._postEffectVolume->SetEnabled(state);
}

}  // namespace Services
