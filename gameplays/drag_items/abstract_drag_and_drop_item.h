#pragma once

#include "engine/core/time.h"
#include "engine/tween/tween.h"
#include "gameplays/drag_items/abstract_drag_and_drop_target.h"
#include "ui/touch/abstract_drag_item.h"

namespace Gameplays {

/// A 2D thing with an identifier T that the child drags onto a target U which takes it. Dropped elsewhere, it flies
/// back.
template <class T, class U>
class AbstractDragAndDropItem : public UI::AbstractDragItem {
  REFLECTED(AbstractDragAndDropItem)
 protected:
  virtual T Id() const { return T(); }
  /// Local.
  virtual engine::vec3 GetOriginPos() const { return engine::vec3(0); }
  virtual engine::vec3 GetCastPoint() const { return Owner()->Position(); }
  /// It has arrived, and can't be dragged any more.
  virtual void OnTargetPlace(U* target) = 0;
  virtual void SoundWrongPlace() {}
  virtual void GoToOriginPosStart() {}
  virtual void GoToOriginPosEnd() {}

  void StartDrag() override {}

  void EndDrag() override {
    SetDragEnabled(false);
    if (FindTarget()) return;
    GoToOriginPos();
    SoundWrongPlace();
  }

  /// Places it on the target under it, if there is one.
  virtual bool FindTarget() {
    U* target = FindTargetBehind<U>(GetCastPoint(), Id());
    if (target) OnTargetPlace(target);
    return target != nullptr;
  }

  virtual void GoToOriginPos() {
    GoToOriginPosStart();
    engine::Tween::MoveLocal(Owner(), GetOriginPos(), kSecondsToOrigin).OnComplete({this, [this] {
                                                                                      SetDragEnabled(true);
                                                                                      GoToOriginPosEnd();
                                                                                    }});
  }
};
REFLECT_TEMPLATE((template <class T, class U>), (AbstractDragAndDropItem<T, U>), (UI::AbstractDragItem))

/// The same, but a tap sends it to its target too.
template <class T, class U>
class AbstractDragAndClickItem2 : public AbstractDragAndDropItem<T, U> {
  REFLECTED(AbstractDragAndClickItem2)
 public:
  // A touch is a tap as long as it stays within both.
  static constexpr float OffsetDistance = 0.2f;  // local units
  static constexpr float OffsetTime = 0.8f;      // seconds

 protected:
  /// Where a tap sends it; may be null.
  virtual U* GetTarget() const = 0;
  virtual void ClickAction(U* target) { this->OnTargetPlace(target); }

  void StartDrag() override {
    _isClick = true;
    _startClickTime = engine::Time::Wall();
  }

  void OnDrag() override {
    if (HasLeftItsPlace() || engine::Time::Wall() - _startClickTime >= OffsetTime) _isClick = false;
  }

  void EndDrag() override {
    if (HasLeftItsPlace()) _isClick = false;  // within this last frame
    this->SetDragEnabled(false);
    U* target = GetTarget();
    if (_isClick && target && target->Compare(this->Id())) return ClickAction(target);
    AbstractDragAndDropItem<T, U>::EndDrag();
  }

 private:
  bool HasLeftItsPlace() const {
    return glm::distance(this->Owner()->LocalPosition(), this->GetOriginPos()) >= OffsetDistance;
  }

  bool _isClick = false;
  double _startClickTime = 0;
};
REFLECT_TEMPLATE((template <class T, class U>), (AbstractDragAndClickItem2<T, U>), (AbstractDragAndDropItem<T, U>))

}  // namespace Gameplays
