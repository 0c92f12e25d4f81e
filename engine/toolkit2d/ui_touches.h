#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/platform/input.h"

namespace engine {

class Frame;
class SceneObject;
class UiCamera;
class UiItem;

/// Brings the fingers to the items of the 2D layers, once a frame before all update hooks. The topmost camera is asked
/// first; the nearest collider that it sees takes the touch, whether it belongs to an item or not.
class UiTouches {
 public:
  explicit UiTouches(Frame& frame);
  /// The running engine's.
  static UiTouches& Current();

  /// The one switch for all items but those of cameras that can always be touched. Switching off ends what is pressed,
  /// without a click, at the next update.
  bool InputEnabled() const { return _enabled; }
  void SetInputEnabled(bool enabled) { _enabled = enabled; }

  /// Off: one item is pressed at a time, and the newest finger has it. On: each finger has its own.
  bool MultiTouch() const { return _multiTouch; }
  void SetMultiTouch(bool on) { _multiTouch = on; }

  /// The item that a finger pressed last and still holds, or null.
  UiItem* PressedItem() const;
  /// Ends the presses of all items below this one without a click: their list has begun to move.
  void CancelChildPresses(const UiItem& parent);

  /// The item under a point of the screen, in pixels, or null.
  UiItem* ItemAt(const vec2& point) const;
  /// Whether fingers reach it now, as far as the one switch goes.
  bool CanTouch(const UiItem& item) const;

  /// After each round of touches, for what follows a finger.
  Event<> OnUpdate;

  // For the camera component.
  void Add(UiCamera* camera);
  void Remove(UiCamera* camera);
  /// The camera that shows an object: the topmost of those that see its layer, or null.
  UiCamera* CameraOf(const SceneObject& object) const;

 private:
  /// A finger on an item, and on the item above it.
  struct Press {
    int finger;
    Ref<UiItem> item, parent;
    vec2 from;

    /// The one that counts, or null when both are gone.
    UiItem* Held() const { return item ? item.Get() : parent.Get(); }

    void Hold(const Touch& touch);
  };

  void Update();
  void Begin(const Touch& touch);
  void End(const Touch& touch);
  void Cancel(int finger);
  void Release(const Ref<UiItem>& item);
  static void Raise(const Ref<UiItem>& item, Event<> UiItem::*event);

  std::vector<UiCamera*> TopmostFirst() const;
  /// What a finger here is on.
  SceneObject* ObjectAt(const vec2& point) const;
  bool LiftedOn(const UiItem& item, const vec2& from, const vec2& to) const;

  std::vector<UiCamera*> _cameras;
  std::vector<Press> _presses;  // newest last
  bool _enabled = true;
  bool _multiTouch = false;
};

}  // namespace engine
