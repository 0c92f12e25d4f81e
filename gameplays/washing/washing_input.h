#pragma once

#include <optional>

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace InputManager {
class InputAvailabilityChecker;
}

namespace Gameplays::Washing {

class WashingFaucetController;

/// Follows the first finger: washes the dirt under it, and aims the faucet at the clean surface behind that.
class WashingInput : public engine::Component {
  REFLECTED(WashingInput)
 public:
  static constexpr float CastDistance = 10;
  static constexpr float SphereCastRadius = 0.0001f;

  void Init(engine::Ref<engine::Camera> camera, WashingFaucetController* faucetController);
  void EndGameplay() { _isGameplayActive = false; }

  /// Whether a finger is down.
  bool InputActive() const { return _inputActive; }

 protected:
  void OnUpdate() override;

 private:
  struct Target {
    engine::vec3 point, normal;
  };
  /// None where the finger is beside the product.
  std::optional<Target> WashAt(const engine::vec2& finger);

  engine::Injected<InputManager::InputAvailabilityChecker> _inputAvailabilityChecker;

  engine::Ref<WashingFaucetController> _faucetController;
  engine::Ref<engine::Camera> _camera;
  bool _isGameplayActive = false;
  int _washingLayer = -1;
  bool _inputActive = false;
};

}  // namespace Gameplays::Washing
