/*
 * Ties components to the events of a touched item and lets them move or scale their own object in
 * answer. What OnEnable subscribes, OnDisable takes back, and it also ends a press in progress.
 * DragItem listens to the updates of UiTouches between press and release, and so moves after each
 * round of touches.
 */
#include "engine/toolkit2d/ui_control.h"

#include "engine/data/codecs.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_touches.h"

namespace engine {

REFLECT(UiControl, Component, _item)
REFLECT(PressAnimation, UiControl, _pressedScale, _downTime, _upTime)
REFLECT(DragItem, UiControl)

void UiControl::OnCreate() {
  if (!_item) _item = Owner()->GetInParents<UiItem>();
}

UiCamera* UiControl::GetUiCamera() const {
  return _item ? UiTouches::Current().CameraOf(*_item->Owner()) : nullptr;
}

vec3 UiControl::FingerPosition() const {
  const vec3 place = _item->Owner()->Position();
  const UiCamera* camera = GetUiCamera();
  return camera ? camera->ScreenToWorld(_item->HeldTouch().position, place.z) : place;
}

void PressAnimation::OnCreate() {
  UiControl::OnCreate();
  _scale = Owner()->LocalScale();
}

void PressAnimation::OnEnable() {
  if (!Item()) return;
  Item()->OnDown += {this, &PressAnimation::OnDown};
  Item()->OnRelease += {this, &PressAnimation::OnRelease};
}

void PressAnimation::OnDisable() {
  if (Item()) {
    Item()->OnDown -= {this, &PressAnimation::OnDown};
    Item()->OnRelease -= {this, &PressAnimation::OnRelease};
  }
  // Disabled in the middle of a press or a tween, the object gets its resting scale back, or it
  // would stay shrunken.
  if (_tween || _pressed) Owner()->SetLocalScale(_scale);
  _tween.Kill();
  _pressed = false;
}

// The resting scale is read again only without a tween, as a tween leaves the object somewhere
// between. A second press during the spring back from 0.9 to 1 still counts from 1.
void PressAnimation::OnDown() {
  // A show or pulse animation may have grown the button since.
  if (!_tween) _scale = Owner()->LocalScale();
  _pressed = true;
  _tween.Kill();
  _tween = Tween::Scale(Owner(), _scale * _pressedScale, _downTime).SetClock(TweenClock::Real);
}

void PressAnimation::OnRelease() {
  // A component enabled while the item is already held gets a release without a press, and has
  // nothing to undo.
  if (!_pressed) return;
  _pressed = false;
  _tween.Kill();
  _tween = Tween::Scale(Owner(), _scale, _upTime).SetEase(Ease::OutBack, 3).SetClock(TweenClock::Real);
}

void DragItem::OnEnable() {
  if (!Item()) return;
  Item()->OnDown += {this, &DragItem::OnDown};
  Item()->OnUp += {this, &DragItem::Follow};  // in a slow frame the finger comes a long way before it lifts
  Item()->OnRelease += {this, &DragItem::OnRelease};
}

void DragItem::OnDisable() {
  if (!Item()) return;
  Item()->OnDown -= {this, &DragItem::OnDown};
  Item()->OnUp -= {this, &DragItem::Follow};
  Item()->OnRelease -= {this, &DragItem::OnRelease};
  // The release can't arrive any more once the handler is off, so the following is ended here by
  // hand.
  OnRelease();
}

void DragItem::OnDown() {
  // Keeps the object from jumping to the finger. With the object at x = 5 and the finger at 2 the
  // grip is 3; a finger at 4 then puts the object at 7.
  _grip = Owner()->Position() - FingerPosition();
  UiTouches::Current().OnUpdate += {this, &DragItem::Follow};
}

void DragItem::OnRelease() {
  UiTouches::Current().OnUpdate -= {this, &DragItem::Follow};
}

void DragItem::Follow() {
  Owner()->SetPosition(FingerPosition() + _grip);
}

}  // namespace engine
