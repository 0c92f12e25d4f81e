/*
 * Turns touches into events for items, holdables and the manager's own listeners. A finger gets an
 * entry in _pressedItems when it lands, adds up its travel there and gives it back in EndPress.
 * The entry keeps the item first touched, while holdables are looked up anew under the finger each
 * frame.
 */
#include "gameplays/input/input_manager.h"

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/screen.h"
#include "gameplays/input/i_clickable.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/touch_casts.h"

namespace InputManager {

using engine::Ref;
using engine::Touch;

REFLECT(InputManager, Component, _inputAvailabilityChecker, _layerMask)

InputInfo::InputInfo(Ref<IInputItem> item, const Touch& touch)
    : InputItem(item),
      InputID(touch.finger),
      InputStartTime(touch.beganAt),
      _currentInputScreenPosition(touch.position) {}

void InputInfo::MoveOnScreen(const engine::vec2& position) {
  // Adds up the path, not the distance from the start: 30 pixels out and back count as 60.
  _movedDeltaPosition += glm::distance(_currentInputScreenPosition, position);
  _currentInputScreenPosition = position;
}

void InputManager::OnCreate() {
  _camera = Get<engine::Camera>();
  // A screen of 1920 by 1080 gives 0.05 * 1920 = 96 pixels.
  if (ScreedClickDetectionDistance == 0) {
    ScreedClickDetectionDistance = ScreenPercentForClick * std::max(engine::Screen::Width(), engine::Screen::Height());
  }
}

bool InputManager::CheckForInputStart() const {
  return AnyInputStarted();
}

void InputManager::OnUpdate() {
  // A finger that lifts after the gate has closed finds no entry in EndPress, so it can't click.
  if (!_inputAvailabilityChecker->IsInputAvailable()) return _pressedItems.clear();
  for (const Touch& touch : engine::Input::Touches()) Handle(touch);
}

void InputManager::Handle(const Touch& touch) {
  const InteractionType interaction = InteractionOf(touch);
  const engine::Hit hit = CastFromScreen(*_camera, touch.position, _layerMask);
  IHoldable* holdable = ComponentAt<IHoldable>(hit);
  if (interaction == InteractionType::ClickOrHoldStart) {
    const Ref<IInputItem> item = ComponentAt<IInputItem>(hit);
    // An IClickable answers as soon as the finger lands; an IInputItem gets its click only in
    // EndPress.
    if (IClickable* clickable = ComponentAt<IClickable>(hit)) clickable->Click();
    if (holdable) holdable->OnHoldStart();
    if (item) item->Press();
    // Stored even without an item, so that the manager's click and release are raised for touches
    // on nothing too.
    _pressedItems.insert_or_assign(touch.finger, InputInfo(item, touch));
    return OnPress(item.Get());
  }
  if (const auto pressed = _pressedItems.find(touch.finger); pressed != _pressedItems.end()) {
    for (const engine::vec2& sample : touch.path) pressed->second.MoveOnScreen(sample);
  }
  if (interaction == InteractionType::Hold) {
    if (holdable) holdable->OnHold();
    return;
  }
  if (holdable) holdable->OnHoldEnd();
  EndPress(touch);
}

void InputManager::EndPress(const Touch& touch) {
  // Taken out of the map before the handlers run, yet the entry lives on here until they are done.
  const auto entry = _pressedItems.extract(touch.finger);
  if (!entry) return;
  const InputInfo& press = entry.mapped();
  if (press.MovedDistance() < ScreedClickDetectionDistance && press.InputElaspedSeconds(touch) < DeltaTimeForClick) {
    if (press.InputItem) press.InputItem->Click();
    OnClick(press.InputItem.Get());
  }
  if (press.InputItem) press.InputItem->Release();
  OnRelease(press.InputItem.Get());
}

}  // namespace InputManager
