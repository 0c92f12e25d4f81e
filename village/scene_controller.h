#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "village/line/line_animation_scenario_controller.h"

namespace App {
class LevelChanger;
class OrderHolder;
class SavesService;
class SessionService;
}  // namespace App
namespace Sound {
class SoundManager;
}

namespace Village {

class EnteringCutscene;
class ICharacterObserversHolder;
class ICharactersPoolController;
class LineController;
class VillageUI;

/// Fills the village with its people and, once it can be seen, begins the visit: with the welcome on the first one of a
/// run, with the reward when the child brings a burger, and otherwise with the next wish.
class SceneController : public engine::Component {
  REFLECTED(SceneController)
 public:
  static constexpr int kOrder = 100;  // the zones have started by then

 protected:
  void OnStart() override;
  void OnDestroy() override;

 private:
  using Scenario = LineAnimationScenarioController::Scenario;

  void InitServices();
  void Play();
  void StartLogoScenario();
  void FinishLogoScenario() { SceneReadyToPlay(); }
  void GiveUpLogoScenario();
  void SceneReadyToPlay();
  void LockInput();
  void UnlockInput();

  engine::Injected<App::SessionService> _sessionService;
  engine::Injected<App::SavesService> _savesService;
  engine::Injected<Sound::SoundManager> _soundManager;
  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<App::OrderHolder> _orderHolder;
  engine::Injected<ICharactersPoolController> _charactersPoolController;
  engine::Injected<ICharacterObserversHolder> _characterObserversHolder;
  engine::Ref<VillageUI> _villageUI;
  engine::Ref<EnteringCutscene> _cutscene;
  engine::Ref<LineController> _lineController;
  engine::Ref<LineAnimationScenarioController> _scenarioController;

  Scenario _currentScenario = Scenario::Default;
};

}  // namespace Village
