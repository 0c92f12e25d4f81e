/*
 * Finds the UI item under a finger with its own raycast through the UI camera and keeps it for the
 * input gate. In single-touch mode the item is chosen when a finger lands and kept until that
 * finger lifts; in multi-touch mode it is looked up afresh each frame.
 */
#include "gameplays/input/ui_press_tracker.h"

#include <ranges>

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/physics/physics.h"
#include "engine/toolkit2d/ui_item.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/input/touch_casts.h"
#include "ui/touch/input_block_manager.h"

namespace InputManager {

REFLECT(UiPressTracker, Component, _sceneCameras)

engine::UiItem* UiPressTracker::PressedUIItem() const {
  return pressedUIItem.Get();
}

void UiPressTracker::OnUpdate() {
  const engine::UiTouches& toolkit = engine::UiTouches::Current();
  if (!UI::InputBlockManager::IsInputEnabled() || !toolkit.InputEnabled()) return;
  if (toolkit.MultiTouch()) {
    FollowAllFingers();
  } else {
    FollowNewestFinger();
  }
}

void UiPressTracker::FollowNewestFinger() {
  const engine::Touch *primaryTouch = nullptr, *secondaryTouch = nullptr;
  for (const engine::Touch& touch : engine::Input::Touches()) {
    if (touch.phase == engine::TouchPhase::Began) {
      primaryTouch = &touch;
    } else if (pressedUIItem && touch.finger == _pressingFinger) {
      secondaryTouch = &touch;
    }
  }
  if (primaryTouch) {
    // The newest finger takes over even if it landed on no item, which then clears the former one.
    pressedUIItem = ItemAt(primaryTouch->position);
    _pressingFinger = primaryTouch->finger;
  } else if (!secondaryTouch || secondaryTouch->phase == engine::TouchPhase::Ended) {
    pressedUIItem = nullptr;
  }
}

void UiPressTracker::FollowAllFingers() {
  // Cleared first, so an item counts only while a finger is above it. If several fingers hit
  // items, the last one wins.
  pressedUIItem = nullptr;
  for (const engine::Touch& touch : engine::Input::Touches() | std::views::take(MAX_MULTI_TOUCH_COUNT)) {
    if (engine::UiItem* item = ItemAt(touch.position)) pressedUIItem = item;
  }
}

engine::UiItem* UiPressTracker::ItemAt(const engine::vec2& point) const {
  const engine::Ref<engine::Camera> camera = _sceneCameras->UiCamera().Camera();
  if (!camera) return nullptr;
  // Reaches only the layers this camera sees and only as deep as its view: planes at 1 and 101
  // give a ray of 100.
  return ComponentAt<engine::UiItem>(engine::Physics::Raycast(camera->ScreenRay(point), camera->SeenLayers(),
                                                              camera->FarPlane() - camera->NearPlane()));
}

}  // namespace InputManager
