#include "kitchen/games/peeling/peel_piece.h"

#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "gameplays/common/knock_off.h"

namespace Gameplays::Peeling {

REFLECT(PeelPiece, Component)

void PeelPiece::Init(engine::Action<PeelPiece*> rightAction) {
  _rightAction = std::move(rightAction);
  _collider = Get<engine::Collider>();
  _rigidbody = Get<engine::RigidBody>();
  _rigidbody->SetKinematic(true);
  _collider->SetEnabled(true);
  _isActive = true;
}

void PeelPiece::Detach() {
  if (!std::exchange(_isActive, false)) return;
  // It fits its gap so tightly that it would stay wedged between its neighbours.
  for (const PeelPiece* other : Owner()->Parent()->GetAllInChildren<PeelPiece>())
    _collider->Ignore(other->_collider.Get());
  KnockOff(*_rigidbody);
  _rightAction(this);
}

void PeelPiece::OnTriggerEnter(engine::Collider*) {
  // One that vanished from the product could never be peeled, and the game would never end.
  if (_rigidbody && !_rigidbody->IsKinematic()) engine::World::Destroy(Owner());
}

void PeelPiece::Dispose() {
  if (!std::exchange(_isActive, false)) engine::World::Destroy(Owner());
  if (_collider) _collider->SetEnabled(false);
}

}  // namespace Gameplays::Peeling
