#pragma once

#include "engine/objects/component.h"
#include "gameplays/input/i_clickable.h"

namespace engine {
class RigidBody;
}

namespace Gameplays::Peeling {

/// A piece of peel, with a collider and a body on its object. It comes off under a finger, falls, and is gone when it
/// reaches a trigger.
class PeelPiece : public engine::Component, public InputManager::IHoldable {
  REFLECTED(PeelPiece)
 public:
  /// The action runs when it comes off.
  void Init(engine::Action<PeelPiece*> rightAction);
  /// Does nothing once it is off.
  void Detach();
  void Dispose();

  void OnHoldStart() override { Detach(); }
  void OnHold() override { Detach(); }
  void OnHoldEnd() override {}

 protected:
  void OnTriggerEnter(engine::Collider* other) override;

 private:
  engine::Action<PeelPiece*> _rightAction;
  engine::Ref<engine::RigidBody> _rigidbody;
  engine::Ref<engine::Collider> _collider;
  bool _isActive = false;  // still on the product
};

}  // namespace Gameplays::Peeling
