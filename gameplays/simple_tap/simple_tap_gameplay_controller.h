#pragma once

#include <memory>

#include "gameplays/common/abstract_gameplay_controller.h"
#include "gameplays/simple_tap/tap_gameplay_data.h"

namespace InputManager {
class InputManager;
}
namespace Sound {
class SoundManager;
}

namespace Gameplays::SimpleTap {

/// Waits for a press on one of a few things, or for a touch anywhere. Each start adds an entry that calls back by
/// itself, so a step can offer a choice: one entry for each thing, and BreakAll once the child has picked.
/// It never ends as other mini-games do: InProgress stays true, and its object is on while an entry waits.
class SimpleTapGameplayController : public AbstractGameplayController {
  REFLECTED(SimpleTapGameplayController)
 public:
  void StartGameplay(engine::Action<> endGameplayCallback, SimpleTapGameplaySettings settings);
  /// Drops all entries without calling back.
  void BreakAll();
  void Skip() override;
  void SkipFirst();
  /// True lets the items of all entries be touched.
  void SetPauseState(bool state);
  /// Forgets the entries and leaves their items as they are.
  void Dispose(bool isHard) override;

  const std::vector<std::shared_ptr<TapGameplayData>>& ActiveGameplays() const { return _activeGameplays; }

 protected:
  void OnUpdate() override;
  void EndGameplayInner() override { BreakAll(); }

 private:
  /// What was tapped may take a while to make its own sound.
  void Answer(const TapGameplayData& entry);
  void Remove(const TapGameplayData* entry);
  /// Of the entries that wait now, those that still do when their turn comes.
  void ForEachEntry(void (TapGameplayData::*call)());

  engine::Injected<InputManager::InputManager> _inputManager;
  engine::Optional<Sound::SoundManager> _soundManager;

  std::vector<std::shared_ptr<TapGameplayData>> _activeGameplays;  // in the order of their start
};

}  // namespace Gameplays::SimpleTap
