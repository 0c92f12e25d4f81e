#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "village/signals.h"

namespace engine {
class SignalBus;
}

namespace Village {

/// Freezes all that moves in the village on one signal, and lets it go on with another.
class PauseController : public engine::Component {
  REFLECTED(PauseController)
 public:
  void PauseAll() { SetAll(false); }
  void ResumeAll() { SetAll(true); }

  // Each of these reaches what is active in the scene; true lets it run.
  /// Particles vanish; only those that start by themselves come back.
  void ParticleSystemsState(bool state);
  void AnimationsState(bool state);
  void TweensState(bool state);
  void BehaviorTreesState(bool state);
  void JumpingBallsState(bool state);
  void SetUIState(bool state);

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void SetAll(bool state);
  void OnPauseSignal(const Common::Signals::PauseGameSignal&) { PauseAll(); }
  void OnResumeSignal(const Common::Signals::ResumeGameSignal&) { ResumeAll(); }

  engine::Injected<engine::SignalBus> _signals;
};

}  // namespace Village
