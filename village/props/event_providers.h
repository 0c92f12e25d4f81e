#pragma once

#include "engine/routine/routine.h"
#include "ui/touch/abstract_touche_object.h"
#include "village/props/interactable_object.h"

// From a finger on a prop to the events on its bus.

namespace Village {

/// Tells of short taps.
class ClickEventProvider : public UI::AbstractToucheObject {
  REFLECTED(ClickEventProvider)
 protected:
  void Presed() override;
  void Action() override;
  void Released() override {}

 private:
  static constexpr double _clickTime = 0.2;  // seconds

  engine::Ref<InteractableObject> _interactableObject;

  double _pressTime = 0;  // by the wall clock
};

class PressReleaseEventProvider : public UI::AbstractToucheObject {
  REFLECTED(PressReleaseEventProvider)
 protected:
  void OnEnable() override;
  void OnDisable() override;

  void Presed() override;
  void Action() override {}
  void Released() override;

 private:
  void Up() { _interactableObject->Raise(&IUpHandler::UpHandler); }

  engine::Ref<InteractableObject> _interactableObject;

  bool _pressRaised = false;
};

/// Turns a press that lasts into a drag. Every drag that it starts also ends.
class DragEventProvider : public AbstractEventProvider,
                          public IPressHandler,
                          public IReleaseHandler,
                          public IUpHandler {
  REFLECTED(DragEventProvider)
 public:
  static constexpr float PressToDragTime = 0.25f;  // seconds

  void Press() override;
  void UpHandler() override { _waiting.Stop(); }
  void Release() override;

 protected:
  void OnDisable() override;

 private:
  engine::Routine WaitForPressToDrag();

  engine::RunningRoutine _waiting;
  bool _startDragEventRaised = false;
};

/// During a drag, tells where on the ground the finger is.
class VillageDragEventProvider : public AbstractEventProvider, public IStartDragHandler, public IEndDragHandler {
  REFLECTED(VillageDragEventProvider)
 public:
  static constexpr const char* GroundTag = "Ground";

  void StartDragHandler() override { _isDragged = true; }
  void EndDragHandler() override { _isDragged = false; }

  /// Where the finger is that holds the prop, whatever others do; none without it.
  std::optional<engine::vec2> InputPos() const;
  /// Where it is itself, unless the finger is over the ground.
  engine::vec3 GetNewPos() const;

 protected:
  void OnUpdate() override;
  void OnDisable() override;

  /// How many things a ray may pass before the rest is overlooked.
  virtual std::size_t MostHits() const { return 5; }
  bool IsDragged() const { return _isDragged; }

 private:
  engine::Ref<engine::Camera> _camera;

  bool _isDragged = false;
};

/// The same for a prop that belongs somewhere: it also tells what the prop is over, and at the end drops it there or
/// sends it home.
class VillageDragToTargetEventProvider : public VillageDragEventProvider {
  REFLECTED(VillageDragToTargetEventProvider)
 public:
  void EndDragHandler() override;

  /// Null when there is none.
  AbstractTarget* FindNewTargetBelow() const;
  /// Tells when the prop has come over a target, or is over none any more.
  void FindTargetBelow();

 protected:
  void OnUpdate() override;
  std::size_t MostHits() const override { return 10; }

 private:
  engine::Ref<AbstractTarget> _previousTarget;
};

}  // namespace Village
