#pragma once

#include "village/props/interactable_object.h"

// How a dragged prop is lifted, put down and brought home.

namespace engine {
class Renderer;
}

namespace Village {

/// The base of handlers that lift a prop's visible part while it is carried; the prop itself stays on the ground.
class LiftingEventHandler : public AbstractEventHandler, public IStartDragHandler {
  REFLECTED(LiftingEventHandler)
 public:
  void StartDragHandler() override { LiftTo(_dragHeight); }

 protected:
  static constexpr float kLiftSeconds = 0.5f;

  void LiftTo(float height);

  engine::Ref<engine::SceneObject> _visual;

 private:
  float _dragHeight = 1;  // metres
};

/// Puts it down wherever the drag ends.
class VisualDragEventHandler : public LiftingEventHandler, public IEndDragHandler {
  REFLECTED(VisualDragEventHandler)
 public:
  void EndDragHandler() override { LiftTo(0); }
};

/// Hands it to the target that it is dropped on, or lowers it on the way home.
class VisualDragToTargetEventHandler : public LiftingEventHandler,
                                       public IDragInteractionHandler,
                                       public IGoToOriginPosHandler {
  REFLECTED(VisualDragToTargetEventHandler)
 public:
  void DragInteractionHandler(AbstractTarget& target) override;
  void GoToOriginPosStartHandler() override;
  void GoToOriginPosFinishHandler() override {}
};

/// The base of props that belong somewhere: it lets targets know of the prop above them, and flies back to where it
/// stood at the start.
class ReturningEventHandler : public AbstractEventHandler, public IGoToOriginPosHandler, public IHoverEventHandler {
  REFLECTED(ReturningEventHandler)
 public:
  void HoverHandler(AbstractTarget& target) override { target.OnHover(); }
  void HoverOverEventHandler(AbstractTarget& target) override { target.OnHoverOver(); }
  void GoToOriginPosStartHandler() override;
  void GoToOriginPosFinishHandler() override {}

 protected:
  void OnStart() override { _originPos = Owner()->LocalPosition(); }

 private:
  engine::vec3 _originPos{0};
};

/// Colours a prop, to try out targets: magenta over one, green after leaving it.
class VillageDragToTargetItemEventHandler : public ReturningEventHandler {
  REFLECTED(VillageDragToTargetItemEventHandler)
 public:
  void HoverHandler(AbstractTarget& target) override;
  void HoverOverEventHandler(AbstractTarget& target) override;

 private:
  engine::Ref<engine::Renderer> _meshRenderer;
};

}  // namespace Village
