/*
 * Switches the sound and the hint of a stirring step as the finger goes down and up.
 */
#include "kitchen/stations/hot/breading/steps/breading_step.h"

#include "engine/data/codecs.h"
#include "sound/station/universal_sfx_handler.h"

REFLECT(StirringCues, Component, _sfxHandler, _sound, _hint)

void StirringCues::Begin(const engine::SceneObject& plateBottom) {
  _begun = true;
  _hint->SetPosition(plateBottom.Position());
  _hint->SetActive(true);
}

void StirringCues::End() {
  // Cleared before FingerUp, which would otherwise show the hint again.
  _begun = false;
  FingerUp();
}

void StirringCues::FingerDown() {
  _sfxHandler->PlaySFX(_sound);
  _hint->SetActive(false);
}

void StirringCues::FingerUp() {
  _sfxHandler->StopSFX(_sound);
  _hint->SetActive(_begun);
}
