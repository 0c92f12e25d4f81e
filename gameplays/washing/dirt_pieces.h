#pragma once

#include "engine/core/event.h"
#include "engine/objects/component.h"

namespace engine {
class Material;
class RigidBody;
}  // namespace engine

namespace Gameplays::Washing {

/// The layer of dirt and of the clean surface under it. Taps don't see it.
inline constexpr const char* kWashingLayer = "Washing";

/// A bit of dirt on a product, which the water finds by its collider.
class BaseDirtPiece : public engine::Component {
  REFLECTED(BaseDirtPiece)
 public:
  engine::Event<BaseDirtPiece*> OnCleaned;

  /// Washes it off, once.
  void Execute();
  void EnableCollider();

 protected:
  void OnCreate() override { EnableCollider(); }
  virtual void ExecuteInner() = 0;

 private:
  engine::Ref<engine::Collider> _collider;  // none: the first one on its object

  bool _executed = false;
};

/// A crumb of earth that drops into the sink and melts away. To land there it needs a second collider, which stays on.
class FallingDirtPiece : public BaseDirtPiece {
  REFLECTED(FallingDirtPiece)
 protected:
  void OnCreate() override;
  void OnCollisionEnter(const engine::Collision& collision) override;
  void ExecuteInner() override;

 private:
  engine::Ref<engine::RigidBody> _rigidbody;  // on its object or above
};

/// A smear that fades away, and counts as washed only then.
class VanishingDirtPiece : public BaseDirtPiece {
  REFLECTED(VanishingDirtPiece)
 public:
  static constexpr const char* AlphaProperty = "_Alpha";
  static constexpr float FadeSpeed = 0.6f;  // seconds

 protected:
  void OnCreate() override;
  void ExecuteInner() override;

 private:
  engine::Ref<engine::Material> _material;  // of the renderer on its object or above
};

}  // namespace Gameplays::Washing
