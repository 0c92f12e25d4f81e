#pragma once

#include "village/props/carry_handlers.h"

// Props that the child carries somewhere, and the places they are carried to.

namespace engine {
class Animator;
class Particles;
}  // namespace engine

namespace Village {

/// A piece of litter. Once it is in the bin it stays there.
class GarbageDragObject : public ReturningEventHandler {
  REFLECTED(GarbageDragObject)
};

/// The bin, which opens its lid for what is held over it.
class GarbageBucketDragTarget : public AbstractTarget {
  REFLECTED(GarbageBucketDragTarget)
 protected:
  void InteractInternal(Quillet::Core::EventSystem::EventBus& itemEventBus, engine::SceneObject& visual) override;
  void OnHoverInternal() override;
  void OnHoverOverInternal() override;

 private:
  engine::Ref<engine::Animator> _animator;
};

/// The watering can, which pours while it is over a target.
class WatercanDragObject : public ReturningEventHandler, public IStartDragHandler {
  REFLECTED(WatercanDragObject)
 public:
  /// The values of the animator's number "state".
  enum class WatercanState { Idle, Drag, Work };

  void StartDragHandler() override { SetState(WatercanState::Drag); }
  void HoverHandler(AbstractTarget& target) override;
  void HoverOverEventHandler(AbstractTarget& target) override;
  void GoToOriginPosStartHandler() override;

 private:
  void SetState(WatercanState state);

  engine::Ref<engine::Particles> _waterFx;
  engine::Ref<engine::Animator> _watercanAnimator;
};

/// The garden bed: it thanks for the water, and sends the can home.
class WatercanDragTarget : public AbstractTarget {
  REFLECTED(WatercanDragTarget)
 protected:
  void InteractInternal(Quillet::Core::EventSystem::EventBus& itemEventBus, engine::SceneObject& visual) override;
  void OnHoverInternal() override {}
  void OnHoverOverInternal() override {}

 private:
  engine::Ref<engine::Particles> _completeFx;
};

}  // namespace Village
