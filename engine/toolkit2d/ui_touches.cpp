/*
 * Turns the touches of a frame into presses and raises the events of the items from them. Update
 * first drops the presses whose finger or item is gone, then passes each touch to Begin, Hold or
 * End, and raises OnUpdate last. Handlers may start or end presses themselves, so the lists and
 * flags are brought up to date before an event goes out, and loops that raise events run over
 * copies.
 */
#include "engine/toolkit2d/ui_touches.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/drawing/camera.h"
#include "engine/engine.h"
#include "engine/physics/physics.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_item.h"

namespace engine {

namespace {

/// A finger that moved less than this share of the screen's height has tapped: small hands are never quite still.
constexpr float kStillShare = 0.03f;

}  // namespace

UiTouches::UiTouches(Frame& frame) {
  // The frame's callback holds this address, so the object must neither move nor die while the
  // frame can still call it.
  frame.At(Stage::Update, [this] { Update(); });
}

UiTouches& UiTouches::Current() {
  return *Engine::Current().Get<UiTouches>();
}

void UiTouches::Add(UiCamera* camera) {
  _cameras.push_back(camera);
}
void UiTouches::Remove(UiCamera* camera) {
  std::erase(_cameras, camera);
}

std::vector<UiCamera*> UiTouches::TopmostFirst() const {
  std::vector<UiCamera*> cameras = _cameras;
  // The highest order comes first; cameras of equal order keep the order in which they were added.
  std::stable_sort(cameras.begin(), cameras.end(), [](const UiCamera* a, const UiCamera* b) {
    return a->GetCamera()->Order() > b->GetCamera()->Order();
  });
  return cameras;
}

UiCamera* UiTouches::CameraOf(const SceneObject& object) const {
  for (UiCamera* camera : TopmostFirst()) {
    if (camera->GetCamera()->SeenLayers().Has(object.Layer())) return camera;
  }
  return nullptr;
}

SceneObject* UiTouches::ObjectAt(const vec2& point) const {
  for (const UiCamera* camera : TopmostFirst()) {
    const View view = camera->GetCamera()->GetView();
    const Hit hit = Physics::Raycast(view.ScreenRay(point), {view.layers}, view.farPlane);
    if (hit) return hit.collider->Owner();
  }
  return nullptr;
}

UiItem* UiTouches::ItemAt(const vec2& point) const {
  const SceneObject* object = ObjectAt(point);
  UiItem* item = object ? object->Get<UiItem>() : nullptr;
  return item && item->IsRunning() ? item : nullptr;
}

bool UiTouches::CanTouch(const UiItem& item) const {
  if (_enabled) return true;
  const UiCamera* camera = CameraOf(*item.Owner());
  return camera && camera->AlwaysTouchable();
}

UiItem* UiTouches::PressedItem() const {
  if (_presses.empty()) return nullptr;
  return _presses.back().Held();
}

void UiTouches::Update() {
  const std::vector<Touch> touches = Input::Touches();
  // Cancel erases from _presses and runs handlers, so the loop needs a copy.
  const std::vector<Press> before = _presses;
  for (const Press& press : before) {
    const bool lost =
        std::none_of(touches.begin(), touches.end(), [&](const Touch& t) { return t.finger == press.finger; });
    // A destroyed item leaves the press to its parent, while one that still exists but has stopped
    // running ends it for both. This is tested before Held() is dereferenced below.
    const bool gone = !press.Held() || (press.item && !press.item->IsRunning());
    if (lost || gone || !CanTouch(*press.Held())) Cancel(press.finger);
  }
  for (const Touch& touch : touches) {
    switch (touch.phase) {
      case TouchPhase::Began:
        Begin(touch);
        break;
      case TouchPhase::Moved:
      case TouchPhase::Stationary:
        for (Press& press : _presses) {
          if (press.finger == touch.finger) press.Hold(touch);
        }
        break;
      case TouchPhase::Ended:
      case TouchPhase::Cancelled:
        End(touch);
        break;
    }
  }
  OnUpdate();
}

void UiTouches::Begin(const Touch& touch) {
  Cancel(touch.finger);
  UiItem* item = ItemAt(touch.position);
  if (!item || item->_pressed || !CanTouch(*item)) return;
  // Older presses end only once the new finger has found an item it may press; a finger that lands
  // on nothing leaves them alone.
  if (!_multiTouch) {
    const std::vector<Press> before = _presses;
    for (const Press& press : before) Cancel(press.finger);
  }

  Press press{touch.finger, item, item->ParentItem(), touch.position};
  // A parent already held through another finger stays with that press, so that one press alone
  // clears its flag. With multi-touch, a second button of the same list is pressed without the
  // list.
  if (press.parent && press.parent->_pressed) press.parent = nullptr;
  press.Hold(touch);
  for (const Ref<UiItem>& pressed : {press.item, press.parent}) {
    if (pressed) pressed->_pressed = true;
  }
  // Stored before the events go out, so that a handler can already find and cancel this press.
  _presses.push_back(press);
  for (const Ref<UiItem>& pressed : {press.item, press.parent}) {
    // The item's handler may have ended the press, and a parent already released must not get a
    // late OnDown.
    if (pressed && pressed->_pressed) Raise(pressed, &UiItem::OnDown);
  }
}

void UiTouches::End(const Touch& touch) {
  const auto found =
      std::find_if(_presses.begin(), _presses.end(), [&](const Press& p) { return p.finger == touch.finger; });
  if (found == _presses.end()) return;
  // An earlier touch of the same round may have switched the input off; the press then ends
  // without OnUp or a click.
  if (found->Held() && !CanTouch(*found->Held())) return Cancel(touch.finger);  // a click before opened something
  Press press = *found;
  _presses.erase(found);
  press.Hold(touch);
  // Decided before OnUp, whose handlers may move or hide what lies under the finger.
  const bool clicked =
      touch.phase == TouchPhase::Ended && press.item && LiftedOn(*press.item, press.from, touch.position);
  for (const Ref<UiItem>& item : {press.item, press.parent}) {
    if (item) item->_pressed = false;
  }
  for (const Ref<UiItem>& item : {press.item, press.parent}) Raise(item, &UiItem::OnUp);
  // Asked again, because an OnUp handler may have destroyed or stopped the item.
  if (clicked && press.item && press.item->IsRunning()) Raise(press.item, &UiItem::OnClick);
  for (const Ref<UiItem>& item : {press.item, press.parent}) Raise(item, &UiItem::OnRelease);
}

void UiTouches::Cancel(int finger) {
  const auto found = std::find_if(_presses.begin(), _presses.end(), [&](const Press& p) { return p.finger == finger; });
  if (found == _presses.end()) return;
  const Press press = *found;
  _presses.erase(found);
  for (const Ref<UiItem>& item : {press.item, press.parent}) Release(item);
}

void UiTouches::CancelChildPresses(const UiItem& parent) {
  std::vector<Ref<UiItem>> ended;
  for (Press& press : _presses) {
    for (Ref<UiItem>* item : {&press.item, &press.parent}) {
      if (!*item || *item == &parent || !(*item)->Owner()->IsInside(parent.Owner())) continue;
      // Emptying the slot keeps the later end of the finger from reaching this item, while the
      // parent, if it is in the same press, goes on feeling the finger. The releases wait until
      // the loop is done, as their handlers may change _presses.
      ended.push_back(std::exchange(*item, nullptr));
    }
  }
  for (const Ref<UiItem>& item : ended) Release(item);
}

void UiTouches::Release(const Ref<UiItem>& item) {
  if (!item || !item->_pressed) return;
  // Cleared before the event, so that a handler that cancels again can't cause a second release.
  item->_pressed = false;
  Raise(item, &UiItem::OnRelease);
}

void UiTouches::Raise(const Ref<UiItem>& item, Event<> UiItem::*event) {
  if (!item) return;
  // The name is taken beforehand, since the handler may destroy the item.
  const std::string place = item->DebugName();
  Guarded([&] { (item.Get()->*event)(); }, [&] { return place; });
}

bool UiTouches::LiftedOn(const UiItem& item, const vec2& from, const vec2& to) const {
  const SceneObject* object = ObjectAt(to);
  if (object == item.Owner()) return true;
  // A button that shrinks under the finger must not slip away from it.
  const Collider* collider = item.GetCollider();
  // On a screen 1000 pixels high the finger may stray by less than 30. What it lifted on must then
  // be nothing or an object that the item is inside, so a neighbouring button in the way prevents
  // the click.
  return collider && collider->IsRunning() && glm::distance(from, to) < kStillShare * Screen::Height() &&
         (!object || item.Owner()->IsInside(object));
}

void UiTouches::Press::Hold(const Touch& touch) {
  for (const Ref<UiItem>& held : {item, parent}) {
    if (held) held->_touch = touch;
  }
}

}  // namespace engine
