#pragma once

#include "gameplays/common/abstract_gameplay_controller.h"

namespace App {
class SceneCameras;
}
namespace InputManager {
class InputAvailabilityChecker;
}

namespace Gameplays {

/// The base of mini-games that wait for one gesture of the first finger.
class AbstractWaitForInputGameplay : public AbstractGameplayController {
  REFLECTED(AbstractWaitForInputGameplay)
 public:
  /// What the gesture must start on; null: anywhere.
  virtual engine::Collider* Collider() const = 0;

 protected:
  void OnUpdate() override;
  void StartGameplayInner() override { SetColliderState(true); }

  // Pixels. A finger that was down before the run began has no start.
  virtual void TouchStart(const engine::vec2& position) = 0;
  virtual void TouchProgress(const engine::vec2& position) = 0;
  virtual void TouchEnd(const engine::vec2& position) = 0;

  void SetColliderState(bool state);
  /// Whether a gesture may start here.
  bool CheckForCollider(const engine::vec2& position) const;
  void SuccessAction();

 private:
  engine::Injected<InputManager::InputAvailabilityChecker> _inputAvailabilityChecker;
  engine::Injected<App::SceneCameras> _sceneCameras;
};

}  // namespace Gameplays
