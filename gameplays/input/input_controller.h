#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/platform/input.h"

namespace App {
class SceneCameras;
}

namespace InputManager {

class IClickable;
class InputAvailabilityChecker;

/// Reads the village's taps: a finger that comes down and lifts on the same thing without dragging, however long it
/// stays. All fingers share one pending click.
class InputController : public engine::Component {
  REFLECTED(InputController)
 public:
  static constexpr int kOrder = -10;
  static constexpr float DragThreshold = 20;  // pixels

  void SetInputState(bool state) { _inputState = state; }
  /// Whether a finger came down anywhere in this frame, be the input gate open or not.
  bool CheckForInputStart() const;

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  void Begin(const engine::vec2& position);
  void Move(const engine::vec2& position);
  void End(const engine::vec2& position);

  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Injected<InputAvailabilityChecker> _inputAvailabilityChecker;

  engine::Ref<engine::Camera> _camera;
  engine::vec2 _startTouchPosition{0};
  engine::Ref<IClickable> _pendingClick;
  bool _isDragging = false;
  bool _inputState = true;
};

}  // namespace InputManager
