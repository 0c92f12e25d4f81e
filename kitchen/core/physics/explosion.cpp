/*
 * Finds the colliders within a ball and lets each explosion element among them work out its own
 * impulse.
 */
#include "kitchen/core/physics/explosion.h"

#include "engine/data/codecs.h"
#include "engine/physics/physics.h"

namespace Kitchen {

REFLECT(BasicExplosionElement, Component, _rigidbody)

void Explosion::Explode() const {
  for (const engine::Collider* collider : engine::Physics::OverlapBall(_epicenter, _radius, engine::LayerMask{})) {
    if (auto* element = collider->Get<IExplosionElement>()) element->Kick(*this);
  }
}

void BasicExplosionElement::Kick(const Explosion& explosion) {
  // Drawn anew for each kick, so that pieces of one explosion fly differently.
  const float force = engine::RandomFloat(explosion.MinForce(), explosion.MaxForce());
  const engine::vec3 away = Owner()->Position() - explosion.Epicenter();
  // At the epicentre there is no direction, and normalizing a zero vector would give NaN, so such
  // a piece isn't kicked.
  if (glm::length(away) >= 0.00001f) _rigidbody->AddImpulse(force * glm::normalize(away));
}

}  // namespace Kitchen
