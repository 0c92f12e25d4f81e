#pragma once

#include <optional>

#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace engine {
class Animator;
class Particles;
}  // namespace engine
namespace Sound {
class UniversalSFXHandler;
}

namespace Gameplays::Washing {

/// The faucet's head, which sprays along its forward direction. It glides after the finger and faces the product.
class WashingFaucetController : public engine::Component {
  REFLECTED(WashingFaucetController)
 public:
  void Init(engine::Ref<engine::Camera> camera);
  /// The water runs when the point is on the product.
  void SetTargetPoint(const engine::vec3& point, const engine::vec3& normal, bool isOnProduct);
  void ClearTargetPoint();
  /// After a tap: the water runs for a moment without a finger.
  void SetForcedOn();
  void FinishGameplay();

  bool IsWaterRunning() const { return _lastWaterStreamState; }

 protected:
  void OnUpdate() override;

 private:
  void SetWaterActive(bool state);

  engine::Ref<engine::Animator> _faucetAnimator;  // with the bool "b_active"
  engine::Ref<engine::SceneObject> _waterStream;
  engine::Ref<engine::Particles> _particles;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<engine::SceneObject> _upReference;   // none: the world's up
  float _smoothTime = 0.1f;                        // seconds by which it lags behind the finger
  float _offsetFromSurface = 0.05f;                // metres
  float _rotationSmoothness = 4;                   // higher turns faster
  engine::vec3 _currentNormal = engine::kForward;  // where it sprays; from the file, for the first touch
  float _minAngle = 15;                            // degrees: nearer to the line of sight it would hide the dirt,
  float _thresholdOffset = 0.15f;                  // so it swings aside by this fraction of half a turn

  engine::Ref<engine::Camera> _camera;
  std::optional<engine::vec3> _targetPoint;
  engine::vec3 _targetNormal = engine::kForward;  // into the surface
  engine::vec3 _velocity{0};
  engine::vec3 _lastCameraDirection{0};  // from the target point
  bool _lastWaterStreamState = false;
  bool _isGameplayActive = false;
  bool _forcedOn = false;
  engine::Tween _forcedOnTimer;
};

}  // namespace Gameplays::Washing
