#pragma once

#include "engine/container/services.h"
#include "engine/core/event.h"
#include "engine/objects/component.h"

namespace InputManager {
class IInputItem;
class InputAvailabilityChecker;
class InputManager;
}  // namespace InputManager
namespace engine {
struct Touch;
}

namespace Gameplays::TraceDistance {

/// Measures how far one finger has rubbed. Holding it still counts too, slowly, and each tap adds a share. It stands on
/// or below its controller's object.
class TraceDistance : public engine::Component {
  REFLECTED(TraceDistance)
 public:
  engine::Event<> OnInputStarted;
  engine::Event<> OnInputEnded;

  /// The distance is in the camera's units; a resting finger adds that share of it each second.
  void Init(engine::Ref<engine::Camera> camera, float traceDistance, float stationaryHoldProgressPercent,
            engine::Action<> onCompleteGameplay);
  /// Nothing counts until this is switched on: the measure is set up while the camera is still on its way.
  void SetMeasuring(bool measuring);

  /// Taps can push it past 1.
  float CurrentProgress() const { return _currentTraceDistance / _traceDistance; }

 protected:
  void OnUpdate() override;

 private:
  void Begin(const engine::Touch& touch);
  void Measure(const engine::Touch& touch);
  void OnClick(InputManager::IInputItem*);
  void Complete();
  engine::vec3 WorldPoint(const engine::vec2& position) const;

  engine::Injected<InputManager::InputManager> _inputManager;
  engine::Injected<InputManager::InputAvailabilityChecker> _inputAvailabilityChecker;
  float _clickProgressAddPercent = 0.2f;  // the share that a tap adds
  float _clickProgressAddTime = 0.5f;     // over so many seconds

  engine::Ref<engine::Camera> _camera;
  float _traceDistance = 5000;
  float _stationaryHoldProgressPercent = 1;
  engine::Action<> _onCompleteGameplay;
  float _currentTraceDistance = 0;
  engine::vec3 _oldInputPosition{0};
  int _inputID = -1;  // the finger that is followed
  bool _gameplayActive = false;
};

}  // namespace Gameplays::TraceDistance
