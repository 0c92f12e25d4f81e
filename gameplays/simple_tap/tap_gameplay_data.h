#pragma once

#include <functional>

#include "gameplays/simple_tap/simple_tap_gameplay_settings.h"

namespace engine {
class Sequence;
}

namespace Gameplays::SimpleTap {

/// One tap that is waited for. Its items can be touched from its making until it completes.
class TapGameplayData : public engine::Tracked {
 public:
  using StartInputChecker = std::function<bool()>;
  static constexpr float TutorialAnimationTime = 0.4f;

  TapGameplayData(SimpleTapGameplaySettings settings, StartInputChecker startInputChecker,
                  engine::Action<TapGameplayData*> endGameCallback);

  void Update();
  void Skip() { _isSkipped = true, Complete(true); }
  bool IsSkipped() const { return _isSkipped; }
  /// Ends it without calling back.
  void Break() { Complete(false); }
  /// True lets its items be touched.
  void SetPauseState(bool state);
  /// Adds a hint: its items hop, one after another.
  void PlayTutorial(const engine::Sequence& sequence) const;

  const InputManager::InputItems& Items() const { return _settings.InputItems; }

 private:
  void OnItemPress(InputManager::IInputItem* item);
  void Complete(bool success);

  SimpleTapGameplaySettings _settings;
  StartInputChecker _startInputChecker;
  engine::Action<TapGameplayData*> _endGameCallback;
  long _firstFrame;
  bool _isSkipped = false;
};

}  // namespace Gameplays::SimpleTap
