#pragma once

#include "engine/toolkit2d/ui_item.h"
#include "engine/tween/tween.h"

namespace engine {

class UiCamera;

/// The base of what reacts to an item: the nearest one, on its own object or above, unless data names another.
class UiControl : public Component {
  REFLECTED(UiControl)
 public:
  UiItem* Item() const { return _item.Get(); }
  /// The camera that shows the item, or null.
  UiCamera* GetUiCamera() const;
  /// Where the finger on the item is, at the item's depth.
  vec3 FingerPosition() const;

 protected:
  void OnCreate() override;

 private:
  Ref<UiItem> _item;
};

/// A button that gives way under the finger and springs back.
class PressAnimation : public UiControl {
  REFLECTED(PressAnimation)
 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnDown();
  void OnRelease();

  float _pressedScale = 0.9f;
  float _downTime = 0.08f;
  float _upTime = 0.35f;

  vec3 _scale{1};  // while nobody presses
  bool _pressed = false;
  Tween _tween;
};

/// Lets the finger carry the object along.
class DragItem : public UiControl {
  REFLECTED(DragItem)
 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnDown();
  void OnRelease();
  void Follow();

  vec3 _grip{0};  // from the finger to the object's place
};

}  // namespace engine
