/*
 * Begins a visit to the village: it sets up the characters and the line, waits until the load
 * screen is gone, and picks one of three scenarios. Play stores the choice in _currentScenario,
 * and SceneReadyToPlay hands it to the scenario controller and gives the input back. The welcome
 * is the only way that puts a cutscene in between, with the input locked and a timer running
 * beside it in case the cutscene never reports its end.
 */
#include "village/scene_controller.h"

#include "app/loading/level_changer.h"
#include "app/orders/order.h"
#include "app/saves/saves_service.h"
#include "app/saves/session_service.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "sound/sound_manager.h"
#include "ui/touch/input_block_manager.h"
#include "village/cutscenes/entering_cutscene.h"
#include "village/line/line_controller.h"
#include "village/village_ui.h"
#include "village/villagers/observers/base_character_observer.h"
#include "village/villagers/pools/i_characters_pool_controller.h"

namespace Village {

using engine::Action;

namespace {

constexpr float kLongestWelcome = 40;  // seconds; a whole one takes at most 25

}  // namespace

REFLECT(SceneController, Component, _sessionService, _savesService, _soundManager, _levelChanger, _orderHolder,
        _charactersPoolController, _characterObserversHolder, _villageUI, _cutscene, _lineController,
        _scenarioController)

void SceneController::OnStart() {
  InitServices();
  if (_levelChanger->IsLoadScreenShowed()) {
    // Under the load screen the visit would begin unseen, so Play waits for the hiding; with no
    // load screen up it is called directly.
    _levelChanger->OnLoadScreenHide += Action{this, &SceneController::Play};
  } else {
    Play();
  }
}

void SceneController::OnDestroy() {
  _levelChanger->OnLoadScreenHide -= Action{this, &SceneController::Play};
  // A scene that goes in the middle of the welcome, as GiveUpLogoScenario brings about, would
  // otherwise leave its input lock behind.
  UnlockInput();
}

void SceneController::InitServices() {
  _charactersPoolController->Init();
  // The line does without those who stroll.
  engine::Guarded([this] { _characterObserversHolder->Init(); }, [this] { return DebugName(); });
  _lineController->Init();
}

void SceneController::Play() {
  _soundManager->PlayMusic("m_location_music");
  // One visit for each scene: a later hiding of the load screen must not start it again.
  _levelChanger->OnLoadScreenHide -= Action{this, &SceneController::Play};
  if (_sessionService->IsLogoNeeded()) {
    _currentScenario = Scenario::FirstEnter;
    return StartLogoScenario();
  }
  const App::Order* order = _orderHolder->CurrentOrder.get();
  // No order at all, or one in any status but Ready, leads to the default scenario.
  const bool bringsBurger = order && order->Status() == App::Order::OrderStatus::Ready;
  _currentScenario = bringsBurger ? Scenario::Complete : Scenario::Default;
  SceneReadyToPlay();
}

void SceneController::StartLogoScenario() {
  const auto welcome = [this] {
    // Only the very first welcome lifts the cover again.
    if (!_savesService->IsLogoCompleted()) _villageUI->ForceShowBlackScreen();
    LockInput();
    _cutscene->Enter({this, &SceneController::FinishLogoScenario});
  };
  if (engine::Guarded(welcome, [this] { return DebugName(); })) {
    // The timer is not taken back when the welcome ends in time, which is why GiveUpLogoScenario
    // first asks whether the logo is still needed.
    engine::Tween::Call(kLongestWelcome, {this, &SceneController::GiveUpLogoScenario});
    return;
  }
  // A broken welcome is left out for this run.
  _sessionService->SaveLogoData(false);
  // _currentScenario is still FirstEnter, so the line begins as it does after a whole welcome.
  // This also lifts the lock if the welcome broke after LockInput.
  SceneReadyToPlay();
  // The welcome may have put the cover up before it broke.
  if (_villageUI) _villageUI->HideBlackScreen();
}

// One that breaks off may leave the camera, the bars or the blur anywhere: the village opens anew, without it.
void SceneController::GiveUpLogoScenario() {
  if (!_sessionService->IsLogoNeeded()) return;
  engine::LogError(DebugName(), ": the welcome doesn't end");
  // Saved before the load, because Play in the new scene asks IsLogoNeeded and would otherwise go
  // into the same welcome.
  _sessionService->SaveLogoData(false);
  _levelChanger->StartLoadLevel(App::LevelId::Village, true);
}

void SceneController::SceneReadyToPlay() {
  _scenarioController->Play(_currentScenario);
  UnlockInput();
}

void SceneController::LockInput() {
  UI::InputBlockManager::SetInputState(this, false);
}

void SceneController::UnlockInput() {
  UI::InputBlockManager::SetInputState(this, true);
}

}  // namespace Village
