#pragma once

#include <functional>

#include "engine/tween/tween.h"
#include "kitchen/core/hands/grabbable_element.h"

namespace Kitchen {
class HandView;
class Sleeve;
}  // namespace Kitchen

namespace Kitchen::SceneParts::Common {

/// The hand that any station may borrow to pick something up, carry it and put it down.
class IGrabber {
 public:
  using MoveAction = std::function<engine::Tween(engine::SceneObject* movingPart)>;

  virtual ~IGrabber() = default;
  virtual void SetGrip(float gripValue, float time) = 0;
  virtual void Activate() = 0;
  /// Turns the hand as the element's hand waypoint is turned.
  virtual void AdjustRotation(const GrabbableRef& element) = 0;
  // Both take as long as the fingers do.
  virtual engine::Tween Grab(GrabbableRef element, engine::Action<> onComplete = {}) = 0;
  virtual engine::Tween Release(engine::Ref<engine::SceneObject> landWp, engine::Action<> onComplete = {}) = 0;
  virtual void SetPosition(const engine::vec3& position) = 0;
  /// The caller makes the movement, at once, and gets it back.
  virtual engine::Tween Move(const MoveAction& moveAction) = 0;
  virtual void Dispose() = 0;
  /// Where the arm ends, until the hand is disposed of.
  virtual void SetShoulder(engine::Ref<engine::SceneObject> shoulder) = 0;
};

class Grabber : public engine::Component, public IGrabber {
  REFLECTED(Grabber)
 public:
  void SetGrip(float gripValue, float time) override;
  void Activate() override { Owner()->SetActive(true); }
  void AdjustRotation(const GrabbableRef& element) override;
  engine::Tween Grab(GrabbableRef element, engine::Action<> onComplete = {}) override;
  engine::Tween Release(engine::Ref<engine::SceneObject> landWp, engine::Action<> onComplete = {}) override;
  void SetPosition(const engine::vec3& position) override { _movingPart->SetPosition(position); }
  engine::Tween Move(const MoveAction& moveAction) override { return moveAction(&*_movingPart); }
  void Dispose() override;
  void SetShoulder(engine::Ref<engine::SceneObject> shoulder) override;

 private:
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _movingPart;
  engine::Ref<Sleeve> _sleeve;
};

}  // namespace Kitchen::SceneParts::Common
