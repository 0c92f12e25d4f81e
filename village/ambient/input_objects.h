#pragma once

#include <memory>
#include <optional>

#include "engine/objects/component.h"

// A plain kit for trying things out: objects that are tapped, or held and carried, one at a time. Each needs a box
// collider and an engine.UiItem beside it.

namespace engine {
class BoxCollider;
class UiItem;
struct Ray;
}  // namespace engine

namespace Village {

class AbstractInputObject;

/// The lock that a scene's input objects share.
class InputBlockHandler {
 public:
  /// Gives it the lock if that is free and it wants it. False while another one has it.
  bool TryInput(AbstractInputObject& object);
  /// Only its holder can.
  void UnlockInput(AbstractInputObject& object);

 private:
  engine::Ref<AbstractInputObject> _blockInput;
};

class AbstractInputObject : public engine::Component {
  REFLECTED(AbstractInputObject)
 public:
  /// Before the first touch.
  virtual void Init(std::shared_ptr<InputBlockHandler> handler, engine::Camera& camera);
  /// Whether it wants the lock now.
  virtual bool CheckBlock() = 0;

 protected:
  /// Throws before Init.
  InputBlockHandler& InputHandler() const;

  engine::Ref<engine::Camera> _camera;

 private:
  std::shared_ptr<InputBlockHandler> _inputHandler;
};

/// Takes the lock when it is tapped, and keeps it.
class InteractObjectInput : public AbstractInputObject {
  REFLECTED(InteractObjectInput)
 public:
  bool CheckBlock() override { return true; }

 protected:
  void OnStart() override;
};

/// Held for a moment, it rises and follows the finger over the ground; let go, it is put down.
class MoveObjectInput : public AbstractInputObject {
  REFLECTED(MoveObjectInput)
 public:
  static constexpr const char* GROUND_LAYER = "Ground";

  /// Counts the hold down by one frame.
  bool CheckBlock() override;

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  void Grab();
  void Drop();
  engine::Ray FingerRay() const;
  engine::vec3 OnDragPlane(const engine::Ray& ray) const;
  /// The height at which the object stands on the highest ground there; none without ground.
  std::optional<float> StandingHeight(const engine::vec3& place) const;

  float _beforeDragDuration = 0.6f;  // seconds
  float _lerpMod = 5;                // how eagerly it follows
  float _dragYPosition = 1;          // metres over the ground

  engine::Ref<engine::BoxCollider> _collider;
  engine::Ref<engine::UiItem> _item;
  bool _isInput = false;
  float _dur = 0;           // seconds of the hold that are left
  engine::Plane _plane;     // level, through the point where it was grabbed
  engine::vec3 _offset{0};  // from the object to that point
};

}  // namespace Village
