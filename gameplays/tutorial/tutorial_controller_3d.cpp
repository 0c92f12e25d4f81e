/*
 * Passes calls on to the hint layers in their listed order, and feeds them the frame time only
 * while active. Settings go to a single layer, chosen by their class.
 */
#include "gameplays/tutorial/tutorial_controller_3d.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace Gameplays {

REFLECT(TutorialController3D, Component, _layers)

void TutorialController3D::SetActive(bool active) {
  _isActive = active;
  if (!active) Interrupt();
}

void TutorialController3D::Interrupt() {
  for (const auto& layer : _layers) layer->Interrupt();
}

void TutorialController3D::Forget(const engine::SceneObject& thing) {
  for (const auto& layer : _layers) layer->Forget(thing);
}

void TutorialController3D::ResetSettings() {
  for (const auto& layer : _layers) layer->ResetSettings();
}

void TutorialController3D::SetSettings(const std::vector<SharedTutorialSettings>& settings) {
  for (const SharedTutorialSettings& one : settings) SetSettings(one);
}

void TutorialController3D::SetSettings(const SharedTutorialSettings& settings) {
  if (!settings) return;
  const AbstractTutorialSettings& given = *settings;
  for (const auto& layer : _layers) {
    // typeid of the reference gives the class of the object itself, not AbstractTutorialSettings.
    // The match is exact: settings derived from a layer's class don't reach that layer.
    if (layer->SettingsType() == typeid(given)) return layer->SetSettings(settings);
  }
}

void TutorialController3D::OnUpdate() {
  if (!_isActive) return;
  for (const auto& layer : _layers) layer->Update(engine::Time::Delta());
}

}  // namespace Gameplays
