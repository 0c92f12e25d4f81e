#pragma once

#include "engine/routine/routine.h"
#include "gameplays/common/abstract_gameplay_controller.h"
#include "gameplays/input/i_input_item.h"

namespace InputManager {
class InputManager;
}

namespace Gameplays::Hold {

struct SimpleHoldGameplaySettings {
  REFLECTED_RECORD(SimpleHoldGameplaySettings)
  static constexpr float DefaultHoldDurationToFinish = 3;

  SimpleHoldGameplaySettings() = default;
  SimpleHoldGameplaySettings(InputManager::InputItems items, float holdDurationToFinish)
      : InputItems(std::move(items)), _holdDurationToFinish(holdDurationToFinish) {}
  SimpleHoldGameplaySettings(InputManager::InputItems items, const SimpleHoldGameplaySettings& settings)
      : SimpleHoldGameplaySettings(std::move(items), settings.HoldDurationToFinish()) {}

  InputManager::InputItems InputItems;  // what to hold; none: anywhere

  float HoldDurationToFinish() const {
    return _holdDurationToFinish > 0 ? _holdDurationToFinish : DefaultHoldDurationToFinish;
  }

 private:
  float _holdDurationToFinish = 0;  // seconds; 0: the default
};

/// Asks the child to keep a finger down until something is done, such as pouring. A tap keeps it going for a while too,
/// and near the end it finishes by itself.
class SimpleHoldGameplayController : public AbstractGameplayController {
  REFLECTED(SimpleHoldGameplayController)
 public:
  static constexpr float ProgressToAutomaticFinish = 0.95f;
  static constexpr float HoldTimeToStartChangeProgress = 0.4f;  // seconds

  engine::Event<float> HoldProgressChanged;      // every frame of a run
  engine::Event<float> GameplayProgressChanged;  // every frame in which the hold is full

  /// Before the start.
  void Init(SimpleHoldGameplaySettings settings);

  /// From 0 to 1: rises while the finger is down and falls while it is up, as a bottle tips.
  float HoldProgress() const { return _holdProgress; }
  /// From 0 to 1: grows while the hold is full, as the bottle empties.
  float GameplayProgress() const { return _gameplayProgress; }
  const SimpleHoldGameplaySettings& Settings() const { return _settings; }

 protected:
  void OnUpdate() override;
  void StartGameplayInner() override;
  void EndGameplayInner() override;

 private:
  void OnPress(InputManager::IInputItem*);
  void OnClick(InputManager::IInputItem*);
  void OnRelease(InputManager::IInputItem*);
  engine::Routine Boost();
  engine::Routine WatchTouches();

  engine::Injected<InputManager::InputManager> _inputManager;
  float _clickGameplayProgressPercent = 0.2f;  // the progress that one tap is good for

  SimpleHoldGameplaySettings _settings;
  float _holdProgress = 0;
  float _gameplayProgress = 0;
  bool _pressed = false;
  bool _finishing = false;
  engine::RunningRoutine _boost;  // a tap holds in the finger's place
};

}  // namespace Gameplays::Hold
