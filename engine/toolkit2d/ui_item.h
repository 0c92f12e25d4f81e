#pragma once

#include "engine/core/event.h"
#include "engine/objects/component.h"
#include "engine/platform/input.h"

namespace engine {

class Collider;

/// Something that a finger can press. It needs a box collider on the same object, which is also its switch: what has no
/// enabled collider takes no touch.
///
/// A press also reaches the next item further up, so that a list feels the finger that rests on one of its buttons. A
/// click reaches the item alone.
class UiItem : public Component {
  REFLECTED(UiItem)
 public:
  Event<> OnDown;
  Event<> OnUp;       // the finger lifted, wherever it was by then, or was lost
  Event<> OnClick;    // it lifted on the item; comes before the release
  Event<> OnRelease;  // the press is over, also when something else took it away

  bool IsPressed() const { return _pressed; }
  /// The touch that holds it, or held it last.
  const Touch& HeldTouch() const { return _touch; }
  /// A whole tap by code.
  void SimulateClick();

  Collider* GetCollider() const;
  /// The nearest item above it that runs, or null.
  UiItem* ParentItem() const;

 protected:
  void OnCreate() override;

 private:
  friend class UiTouches;

  bool _pressed = false;
  Touch _touch;
};

}  // namespace engine
