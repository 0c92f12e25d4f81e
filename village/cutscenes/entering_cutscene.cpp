/*
 * Runs camera transitions one by one and chains such runs into the welcome, where the end of one
 * flight starts the next. Enter picks the way: without a completed logo the first flight comes
 * before the burger and logo flights, otherwise those two play alone. _isLogoCycle carries that
 * choice to the later steps, and End hands control back to the caller.
 */
#include "village/cutscenes/entering_cutscene.h"

#include "app/saves/saves_service.h"
#include "app/saves/session_service.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/camera_transition.h"
#include "gameplays/overlay/cinematic_bars_controller.h"
#include "village/village_ui.h"

namespace Village {

using engine::Action;

REFLECT(SimpleCutscene, Component, _cameraTransitions)
REFLECT(EnteringCutscene, Component, _savesService, _sessionService, _villageUI, _firstEnterCutscene,
        _burgerCutCutscene, _logoCutscene, _closeCutscene, _cinematicBars)

void SimpleCutscene::Enter(Action<> onComplete) {
  engine::Routines::Start(this, RunSequentially(std::move(onComplete)));
}

engine::Routine SimpleCutscene::RunSequentially(Action<> onComplete) {
  for (const auto& transition : _cameraTransitions) {
    if (!transition) continue;  // warned of when it was read
    // Shared, because the transition's callback keeps its own hold on the flag. A transition that
    // finishes at once costs no frame, since the flag is tested before the wait.
    const auto finished = std::make_shared<bool>(false);
    transition->Enter({}, {this, [finished] { *finished = true; }});
    while (!*finished) co_await engine::Wait::NextFrame();
  }
  onComplete();
}

void EnteringCutscene::OnCreate() {
  if (!_entered) Owner()->SetActive(false);
}

void EnteringCutscene::Enter(Action<> onEnded) {
  // Set before the object goes on: if OnCreate runs only then, it would otherwise switch the
  // object off again.
  _entered = true;
  Owner()->SetActive(true);
  _onEnterCutsceneEndedCallback = std::move(onEnded);
  if (_savesService->IsLogoCompleted()) return PlayBurgerFlight();
  _isLogoCycle = true;
  _cinematicBars->Show();
  _villageUI->HideBlackScreen();
  _firstEnterCutscene->Enter({this, &EnteringCutscene::PlayBurgerFlight});
}

void EnteringCutscene::PlayBurgerFlight() {
  _burgerCutCutscene->Enter({this, &EnteringCutscene::PlayLogoFlight});
}

void EnteringCutscene::PlayLogoFlight() {
  if (!_isLogoCycle) return _logoCutscene->Enter({this, &EnteringCutscene::End});
  _cinematicBars->Hide();
  _logoCutscene->Enter({this, &EnteringCutscene::OnFirstEnteranceEnd});
}

void EnteringCutscene::OnFirstEnteranceEnd() {
  // Marked only after the last flight, so a first visit broken off earlier does not count as
  // completed.
  _savesService->MarkLogoAsCompleted();
  End();
}

void EnteringCutscene::End() {
  _sessionService->SaveLogoData(false);
  // A copy, so that the callback may replace the member while it runs.
  const Action<> onEnded = _onEnterCutsceneEndedCallback;
  onEnded();
}

// Without these two the wish comes all the same.
void EnteringCutscene::ReactAtReactionActionScenarioStarted() {
  if (_isLogoCycle && _closeCutscene) _closeCutscene->Enter();
}

void EnteringCutscene::ReactAtCharacterBubbleShowed() {
  if (!_isLogoCycle && _villageUI) _villageUI->ShowMain();
}

}  // namespace Village
