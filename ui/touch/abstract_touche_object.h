#pragma once

#include <vector>

#include "engine/toolkit2d/ui_control.h"

namespace UI {

/// The base of all that a child can touch on a 2D layer: it needs an engine.UiItem and a box collider beside it, and
/// turns the item's press, click and release into three operations. While unavailable it drops them.
class AbstractToucheObject : public engine::Component {
  REFLECTED(AbstractToucheObject)
 public:
  engine::Collider* Collider() const;
  /// Without a collider no finger reaches it, and what lies behind can be touched.
  virtual void SetColliderState(bool state);
  /// Whether touches do anything; press animations and drag items on it and below follow.
  void SetAvailability(bool state);
  bool IsPressed() const { return _isPressed; }

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  virtual void Presed() = 0;
  virtual void Action() = 0;
  virtual void Released() = 0;

  engine::Ref<engine::UiItem> _uiItem;

 private:
  void PressHandler();
  void ActionHandler();
  void ReleaseHandler();

  std::vector<engine::Ref<engine::PressAnimation>> _tweenItems;
  std::vector<engine::Ref<engine::DragItem>> _dragItems;
  bool _availability = true;
  bool _isPressed = false;
};

}  // namespace UI
