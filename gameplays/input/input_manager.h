#pragma once

#include <map>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/platform/input.h"
#include "gameplays/input/i_input_item.h"

namespace InputManager {

class InputAvailabilityChecker;

/// One finger that is held down.
class InputInfo {
 public:
  InputInfo(engine::Ref<IInputItem> item, const engine::Touch& touch);

  engine::Ref<IInputItem> InputItem;  // what it came down on; may be none
  int InputID;
  double InputStartTime;  // by Time::Wall

  void MoveOnScreen(const engine::vec2& position);
  /// The length of its path, in pixels.
  float MovedDistance() const { return _movedDeltaPosition; }
  /// By the touch's own timestamps, so that a slow frame doesn't turn a tap into a hold.
  float InputElaspedSeconds(const engine::Touch& touch) const {
    return static_cast<float>(touch.time - InputStartTime);
  }

 private:
  engine::vec2 _currentInputScreenPosition;
  float _movedDeltaPosition = 0;
};

/// Turns the kitchen's touches into presses, clicks and releases of what its camera shows. It stands on that camera's
/// object. A click is a short touch that didn't travel far, and comes before the release.
class InputManager : public engine::Component {
  REFLECTED(InputManager)
 public:
  static constexpr int kOrder = -10;                     // after the press tracker, before the mini-games
  static constexpr float ScreenPercentForClick = 0.05f;  // of the screen's longer side
  static constexpr float DeltaTimeForClick = 0.15f;      // seconds
  /// Pixels; set by the first manager of the process.
  inline static float ScreedClickDetectionDistance = 0;

  // Of every touch; the item is null for one that hit none.
  engine::Event<IInputItem*> OnPress;
  engine::Event<IInputItem*> OnClick;
  engine::Event<IInputItem*> OnRelease;

  /// Whether a finger came down anywhere in this frame, be the input gate open or not.
  bool CheckForInputStart() const;

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  void Handle(const engine::Touch& touch);
  void EndPress(const engine::Touch& touch);

  engine::Injected<InputAvailabilityChecker> _inputAvailabilityChecker;
  engine::LayerMask _layerMask{1u << engine::Layers::kDefault};

  engine::Ref<engine::Camera> _camera;
  std::map<int, InputInfo> _pressedItems;  // by finger
};

}  // namespace InputManager
