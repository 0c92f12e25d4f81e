#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace App {
class SceneCameras;
}
namespace engine {
class UiItem;
}

namespace InputManager {

/// Follows which button a finger holds, so that a touch on a button never acts on the scene behind it as well: not even
/// when the button has let go of that finger. The mouse needs no care of its own, since its left button is a touch.
class UiPressTracker : public engine::Component {
  REFLECTED(UiPressTracker)
 public:
  static constexpr int kOrder = -20;  // before all who ask the input gate
  static constexpr std::size_t MAX_MULTI_TOUCH_COUNT = 5;

  engine::UiItem* PressedUIItem() const;
  bool IsAnyItemPressed() const { return PressedUIItem() != nullptr; }

 protected:
  void OnUpdate() override;

 private:
  void FollowNewestFinger();
  void FollowAllFingers();
  engine::UiItem* ItemAt(const engine::vec2& point) const;

  engine::Injected<App::SceneCameras> _sceneCameras;

  engine::Ref<engine::UiItem> pressedUIItem;
  int _pressingFinger = 0;
};

}  // namespace InputManager
