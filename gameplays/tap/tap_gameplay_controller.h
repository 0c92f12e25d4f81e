#pragma once

#include "gameplays/common/abstract_gameplay_controller.h"
#include "gameplays/tap/tap.h"

namespace App {
class SceneCameras;
}
namespace InputManager {
class InputAvailabilityChecker;
}

namespace Gameplays::Tap {

/// Hands every new finger to its tap goals, and ends when all of them are reached.
class TapGameplayController : public AbstractGameplayController {
  REFLECTED(TapGameplayController)
 public:
  /// Before the start. Goals stay after the end.
  void AddTap(std::shared_ptr<Tap> tap) { _taps.push_back(std::move(tap)); }
  /// Leaves the goals' colliders on when `isHard`, and off otherwise.
  void Dispose(bool isHard) override;

 protected:
  void OnUpdate() override;
  void StartGameplayInner() override;

 private:
  void CheckTaps(const engine::vec2& position);
  void EnableColliders();

  engine::Injected<InputManager::InputAvailabilityChecker> _inputAvailabilityChecker;
  engine::Injected<App::SceneCameras> _sceneCameras;

  Taps _taps;
};

}  // namespace Gameplays::Tap
