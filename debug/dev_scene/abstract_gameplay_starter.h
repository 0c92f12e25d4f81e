#pragma once

#include "engine/objects/component.h"
#include "engine/tween/sequence.h"

namespace Gameplays {
class AbstractGameplayController;
}

namespace Debug {

/// Plays one mini-game outside any recipe: shows its objects, starts it after a pause, and tidies up when it has ended.
class AbstractGameplayStarter : public engine::Component {
  REFLECTED(AbstractGameplayStarter)
 public:
  virtual void StartGameplay(engine::Action<> completeCallback);
  /// Where skipping ends the mini-game by itself, the completion runs twice.
  virtual void BreakGameplay();

 protected:
  static constexpr float kPause = 1;  // seconds

  virtual Gameplays::AbstractGameplayController& Gameplay() const = 0;
  virtual void Prepare() = 0;
  virtual float PauseBeforeStart() const { return kPause; }
  virtual void Play(engine::Action<> onEnd);
  /// What happens between the mini-game's end and the completion callback.
  virtual void AppendEnding(const engine::Sequence& completion) { completion.AppendInterval(kPause); }
  /// Right after the completion callback.
  virtual void TidyUp() = 0;

 private:
  void Complete();

  engine::Action<> _completeCallback;
  engine::Sequence _start;
  bool _ended = false;
};

}  // namespace Debug
