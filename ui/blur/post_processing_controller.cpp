/*
 * Gives a second camera the main one's place, turn and field of view, stores the main camera in
 * the settings and has the blur made from them. Objects that must stay sharp are moved under a
 * root of their own, on its layer. The logo's signal, heard while the component is enabled,
 * switches the owner off.
 */
#include "ui/blur/post_processing_controller.h"

#include "app/scenes/scene_cameras.h"
#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"

namespace Services {

REFLECT(PostProcessingController, Component, _signals, _cameras, _nonProcessedRoot, _postProcessingCamera, _settings)

void PostProcessingController::OnEnable() {
  _signals->Subscribe(engine::Action{this, &PostProcessingController::LogoFinishedHandler});
}

void PostProcessingController::OnDisable() {
  _signals->Unsubscribe(engine::Action{this, &PostProcessingController::LogoFinishedHandler});
}

void PostProcessingController::CreatePostProcessing() {
  // Must come before CreateBlur, which takes the settings with the main camera that is set here.
  InitCameras();
  Owner()->SetActive(true);
  _postProcessingHandler.CreateBlur(_settings);
}

void PostProcessingController::InitCameras() {
  _settings.MainCamera = _cameras->MainCamera().Camera();
  const engine::Camera& main = *_settings.MainCamera;
  _postProcessingCamera->Owner()->SetPosition(main.Owner()->Position());
  _postProcessingCamera->Owner()->SetRotation(main.Owner()->Rotation());
  _postProcessingCamera->SetFieldOfView(main.FieldOfView());
}

void PostProcessingController::SetNonProcessedObject(engine::SceneObject* object) {
  object->SetParent(&*_nonProcessedRoot, false);
  object->SetLocalPosition(engine::vec3(0));
  object->SetLocalEulerAngles(engine::vec3(0));
  object->SetLayerRecursively(_nonProcessedRoot->Layer());
}

}  // namespace Services
