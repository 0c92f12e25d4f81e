#pragma once

#include <memory>
#include <vector>

#include "engine/objects/component.h"

namespace engine {

/// Lets its object fall, slide and tumble, with all colliders on it and below it as one. While it is kinematic it
/// stays where the game puts it, and pushes free bodies out of its way as the game moves its object. A step further
/// than a hand could move in that time counts as putting it down somewhere else, and pushes nothing.
class RigidBody : public Component {
  REFLECTED(RigidBody)
 public:
  bool IsKinematic() const { return _isKinematic; }
  void SetKinematic(bool kinematic);
  void SetGravity(bool gravity);

  float Mass() const { return _mass > 0 ? _mass : 1; }

  // What a kinematic body is told here has no effect.
  const vec3& Velocity() const { return _velocity; }                // metres per second
  const vec3& AngularVelocity() const { return _angularVelocity; }  // radians per second about each axis
  void SetVelocity(const vec3& velocity);
  void SetAngularVelocity(const vec3& velocity);
  /// A kick: the speed changes at once by impulse / mass.
  void AddImpulse(const vec3& impulse);
  /// Kicks it away from a point, less the further away it is and not at all beyond the radius. `upwards` lets the blast
  /// come from so far below the point, which throws things up.
  void AddExplosionImpulse(float impulse, const vec3& center, float radius, float upwards = 0);
  void AddExplosionForce(float force, const vec3& center, float radius, float upwards = 0);

  /// Stops it and lets it rest until something touches it.
  void Sleep();
  bool IsSleeping() const { return _asleep; }

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Collider;
  friend class Simulation;

  void MarkDirty();

  float _mass = 1;  // kg
  bool _isKinematic = false;
  bool _useGravity = true;
  float _drag = 0;  // share of its speed that it loses per second, about
  float _angularDrag = 0.05f;

  vec3 _velocity{0};
  vec3 _angularVelocity{0};
  bool _asleep = false;
  bool _dirty = true;  // the game changed something since the last step

  std::vector<Collider*> _colliders;                 // those that move with it, as of the last step
  std::shared_ptr<struct SimulatedBody> _simulated;  // while it isn't kinematic
};

}  // namespace engine
