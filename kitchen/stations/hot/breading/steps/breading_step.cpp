#include "kitchen/stations/hot/breading/steps/breading_step.h"

#include "engine/data/codecs.h"
#include "gameplays/trace_distance/trace_distance_gameplay_controller.h"
#include "sound/station/universal_sfx_handler.h"

REFLECT(StirringCues, Component, _sfxHandler, _sound, _hint)

void StirringCues::Begin(Gameplays::TraceDistance::TraceDistanceGameplayController& game,
                         const engine::SceneObject& plateBottom) {
  _game = &game;
  game.OnInputStarted += engine::Action{this, &Self::OnFingerDown};
  game.OnInputEnded += engine::Action{this, &Self::OnFingerUp};
  _hint->SetPosition(plateBottom.Position());
  _hint->SetActive(true);
}

void StirringCues::End() {
  if (!_game) return;
  _game->OnInputStarted -= engine::Action{this, &Self::OnFingerDown};
  _game->OnInputEnded -= engine::Action{this, &Self::OnFingerUp};
  _game = nullptr;
  _sfxHandler->StopSFX(_sound);
  _hint->SetActive(false);
}

void StirringCues::OnFingerDown() {
  _sfxHandler->PlaySFX(_sound);
  _hint->SetActive(false);
}

void StirringCues::OnFingerUp() {
  _sfxHandler->StopSFX(_sound);
  _hint->SetActive(true);
}
