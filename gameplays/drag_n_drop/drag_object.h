#pragma once

#include "engine/objects/component.h"
#include "engine/tween/tween.h"
#include "gameplays/input/i_input_item.h"

namespace engine {
class Animator;
}

namespace Gameplays::DragNDrop {

/// What takes part in dragging. Its collider is on for as long as any drag set, an activator, uses it.
class BaseDragObject : public engine::Component {
  REFLECTED(BaseDragObject)
 public:
  engine::Ref<engine::Collider> Collider;  // none: the one on its own object

  void Init(const engine::Tracked* activator);
  void Completed(const engine::Tracked* activator);
  void SetColliderState(bool state, const engine::Tracked* activator);
  /// Whether that is its collider.
  bool Validate(const engine::Collider* collider) const;

 protected:
  void OnCreate() override { FindCollider(); }
  virtual void InitInner() {}
  virtual void CompletedInner() {}
  /// Back to what the activators ask for.
  void RefreshCollider();

 private:
  void FindCollider();

  std::vector<engine::Life> _activators;
};

/// The surface over which dragged things follow the finger; on the layer "DragPlane".
class DragPlane : public BaseDragObject {
  REFLECTED(DragPlane)
};

/// Where the finger must let go; on the layer "DragTarget".
class DropTarget : public BaseDragObject {
  REFLECTED(DropTarget)
};

/// Something that the child drags to its place, or just taps; on the layer "Default".
class DragObject : public BaseDragObject, public InputManager::IInputItem {
  REFLECTED(DragObject)
 public:
  static constexpr float MoveSpeed = 3;  // metres per second

  engine::Event<> OnTargetPlace;  // it has arrived

  /// As far as it gets in that many seconds.
  void MoveTowards(const engine::vec3& point, float seconds);
  /// It can't be taken on its way.
  void ReturnToStart();
  void SetDraggingState(bool dragging);

  engine::SceneObject* Transform() const override { return _transform ? _transform.Get() : Owner(); }
  void Press() override { OnPress(this); }
  void Click() override { OnClick(this); }
  void Release() override { OnRelease(this); }
  void SetInputState(bool) override {}

 protected:
  void InitInner() override;
  void CompletedInner() override;

 private:
  engine::Ref<engine::Animator> _animator;      // is told "b_dragInProgress"; may be none
  engine::Ref<engine::SceneObject> _transform;  // what stands for it as an input item; none: its own object

  engine::vec3 _startPosition{0};
  engine::Tween _wayBack;
};

}  // namespace Gameplays::DragNDrop
