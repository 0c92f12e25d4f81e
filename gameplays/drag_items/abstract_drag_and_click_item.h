#pragma once

#include "engine/toolkit2d/ui_control.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/drag_items/abstract_drag_and_drop_target.h"

namespace Gameplays {

/// A 2D thing with an identifier T that the child drags onto a target U, or taps to send it there. It follows the
/// finger by itself, needs no DragItem beside it, and comes to the front while it is carried.
template <class T, class U>
class AbstractDragAndClickItem : public engine::UiControl {
  REFLECTED(AbstractDragAndClickItem)
 public:
  bool DragEnabled = true;

  bool DragInProgress() const { return _dragInProgress; }
  engine::BoxCollider* Collider() const { return Get<engine::BoxCollider>(); }
  /// Local.
  virtual engine::vec3 OriginPos() const { return _originPos; }

  /// As if the finger had let go.
  void InterruptDrag() {
    if (_dragInProgress) OnItemRelease();
  }

 protected:
  virtual T Id() const { return T(); }
  /// Where a tap sends it; may be null.
  virtual U* Target() const { return nullptr; }
  virtual engine::LayerMask GetLayerMask() const { return {1u << engine::Layers::kDefault}; }
  virtual engine::vec3 GetCastPoint() const { return Owner()->Position(); }
  virtual engine::vec3 CalculateNewPos() const { return FingerPosition() + offset; }

  virtual void OnStartDrag() { SetLocalDepth(_originPos.z - _zOffsetOnStartDrag); }
  virtual void OnEndDrag() {}
  virtual void OnTargetPlace(U*) {}
  virtual void OnTargetPlaceFailed() { GoToOriginPos(); }
  virtual void GoToOriginPosStart() {}
  virtual void GoToOriginPosEnd() {
    if (!_dragInProgress) SetLocalDepth(OriginPos().z);
  }

  virtual void OnClick() {
    if (U* target = Target(); target && target->Owner()->ActiveSelf()) {
      if (target->Compare(Id())) return OnTargetPlace(target);
      OnTargetPlaceFailed();
    }
    if (DragEnabled) GoToOriginPos();
  }

  virtual void GoToOriginPos() {
    GoToOriginPosStart();
    const engine::vec3 place(engine::vec2(OriginPos()), Owner()->LocalPosition().z);
    _wayBack.Kill();
    _wayBack =
        engine::Tween::MoveLocal(Owner(), place, kSecondsToOrigin).OnComplete({this, [this] { GoToOriginPosEnd(); }});
  }

  void OnStart() override { _originPos = Owner()->LocalPosition(); }

  void OnEnable() override {
    if (!Item()) return;
    Item()->OnDown += engine::Action{this, &Self::OnItemDown};
    Item()->OnRelease += engine::Action{this, &Self::OnItemRelease};
  }

  void OnDisable() override {
    StopFollowing();
    if (!Item()) return;
    Item()->OnDown -= engine::Action{this, &Self::OnItemDown};
    Item()->OnRelease -= engine::Action{this, &Self::OnItemRelease};
  }

 private:
  static constexpr float kTapRadius = 0.5f, kCastLength = 500;

  void OnItemDown() {
    if (!DragEnabled) return engine::LogInfo("drag restricted");
    _wayBack.Kill();  // caught on its way home, it stays with the finger
    if (!_dragInProgress) engine::UiTouches::Current().OnUpdate += engine::Action{this, &Self::Follow};
    OnStartDrag();
    _dragInProgress = true;
    offset = engine::vec3(0);
    offset = Owner()->Position() - CalculateNewPos();
  }

  void OnItemRelease() {
    if (!DragEnabled || !_dragInProgress) return;
    Follow();  // a quick drag on a slow machine is over within this one frame
    StopFollowing();
    OnEndDrag();
    if (glm::distance(engine::vec2(Owner()->LocalPosition()), engine::vec2(OriginPos())) < kTapRadius) {
      OnClick();
    } else if (!FindTarget()) {
      OnTargetPlaceFailed();
    }
  }

  bool FindTarget() {
    U* target = FindTargetBehind<U>(GetCastPoint(), Id(), GetLayerMask(), kCastLength);
    if (target) OnTargetPlace(target);
    return target != nullptr;
  }

  void Follow() { Owner()->SetPosition(CalculateNewPos()); }

  void StopFollowing() {
    if (std::exchange(_dragInProgress, false))
      engine::UiTouches::Current().OnUpdate -= engine::Action{this, &Self::Follow};
  }

  void SetLocalDepth(float z) { Owner()->SetLocalPosition({engine::vec2(Owner()->LocalPosition()), z}); }

  float _zOffsetOnStartDrag = 10;  // how far it comes towards the camera

  engine::vec3 _originPos{0};
  engine::vec3 offset{0};  // from the finger to its place
  bool _dragInProgress = false;
  engine::Tween _wayBack;
};
REFLECT_TEMPLATE((template <class T, class U>), (AbstractDragAndClickItem<T, U>), (engine::UiControl),
                 _zOffsetOnStartDrag, DragEnabled)

}  // namespace Gameplays
