/*
 * Washes pieces of dirt off a product. OnCreate turns the piece's collider on, and Execute turns
 * it off and leaves the rest to ExecuteInner, which must raise OnCleaned. A falling piece raises
 * it at once, a vanishing one when its fade is over.
 */
#include "gameplays/washing/dirt_pieces.h"

#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/physics/collider.h"
#include "engine/tween/tween.h"
#include "gameplays/common/knock_off.h"

namespace Gameplays::Washing {

REFLECT(BaseDirtPiece, Component, _collider)
REFLECT(FallingDirtPiece, BaseDirtPiece)
REFLECT(VanishingDirtPiece, BaseDirtPiece)

void BaseDirtPiece::EnableCollider() {
  if (!_collider) _collider = Get<engine::Collider>();
  _collider->SetEnabled(true);
}

void BaseDirtPiece::Execute() {
  // The flag is set before any work is done, so a listener of OnCleaned that calls Execute again
  // gets nothing more.
  if (std::exchange(_executed, true)) return;
  _collider->SetEnabled(false);
  ExecuteInner();
}

void FallingDirtPiece::OnCreate() {
  BaseDirtPiece::OnCreate();
  _rigidbody = Owner()->GetInParents<engine::RigidBody>();
  // Kinematic, so that gravity doesn't pull the crumb off before it is washed.
  _rigidbody->SetKinematic(true);
}

void FallingDirtPiece::ExecuteInner() {
  constexpr float kSecondsToLie = 0.7f, kSecondsToMelt = 0.5f;
  if (_rigidbody) KnockOff(*_rigidbody);
  // The crumb lies for 0.7 s and shrinks to a tenth of its size in 0.5 s, so it is switched off
  // after 1.2 s. OnCleaned below doesn't wait for that.
  engine::Tween::Scale(Owner(), Owner()->LocalScale() * 0.1f, kSecondsToMelt)
      .SetDelay(kSecondsToLie)
      .SetEase(engine::Ease::InQuad)
      .OnComplete({this, [this] { Owner()->SetActive(false); }});
  OnCleaned(this);
}

void FallingDirtPiece::OnCollisionEnter(const engine::Collision& collision) {
  if (collision.other->Owner()->Layer() == engine::Layers::Find(kWashingLayer)) collision.own->Ignore(collision.other);
}

void VanishingDirtPiece::OnCreate() {
  BaseDirtPiece::OnCreate();
  const engine::Ref<engine::Renderer> renderer = Owner()->GetInParents<engine::Renderer>();
  _material = &renderer->OwnMaterial();
}

void VanishingDirtPiece::ExecuteInner() {
  // The fade starts from the alpha the material has now. The reference is tested at each step, as
  // the material may go before the fade ends.
  const auto alpha = [this] { return _material ? _material->Values().GetFloat(AlphaProperty, 1) : 0; };
  const auto setAlpha = [this](float value) {
    if (_material) _material->SetFloat(AlphaProperty, value);
  };
  engine::Tween::Value(this, alpha, setAlpha, 0, FadeSpeed).OnComplete({this, [this] {
                                                                          Owner()->SetActive(false);
                                                                          OnCleaned(this);
                                                                        }});
}

}  // namespace Gameplays::Washing
