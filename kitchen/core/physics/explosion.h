#pragma once

#include "engine/core/math.h"
#include "engine/objects/component.h"
#include "kitchen/core/products/i_interaction_element.h"

namespace engine {
class RigidBody;
}

namespace Kitchen {

/// A small radial kick for the loose pieces around a point of the world.
class Explosion {
 public:
  Explosion(const engine::vec3& epicenter, float radius, float minForce, float maxForce)
      : _epicenter(epicenter), _radius(radius), _minForce(minForce), _maxForce(maxForce) {}

  const engine::vec3& Epicenter() const { return _epicenter; }
  float Radius() const { return _radius; }
  float MinForce() const { return _minForce; }
  float MaxForce() const { return _maxForce; }

  /// Kicks each explosion element whose collider reaches into the radius.
  void Explode() const;

 private:
  engine::vec3 _epicenter;
  float _radius;
  float _minForce, _maxForce;  // impulses, in newton seconds
};

class IExplosionElement : public IInteractionElement {
 public:
  virtual void Kick(const Explosion& explosion) = 0;
};

/// Flies straight away from the epicentre, however far that is.
class BasicExplosionElement : public engine::Component, public IExplosionElement {
  REFLECTED(BasicExplosionElement)
 public:
  void Kick(const Explosion& explosion) override;

 private:
  engine::Ref<engine::RigidBody> _rigidbody;
};

}  // namespace Kitchen
