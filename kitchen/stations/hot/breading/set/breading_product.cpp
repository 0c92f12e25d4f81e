/*
 * Lists the reflected fields of a food piece and its container, and passes two cues to the piece's
 * animator. Without an animator both cues do nothing.
 */
#include "kitchen/stations/hot/breading/set/breading_product.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::DragProducts {

REFLECT(BreadingProduct, Component, _dragObject, _inputItem, _rollParticles, _movementTrails, breadingMeshes,
        _shakeOffParticles, _skin, _animator)
REFLECT(BreadingProductContainer, Component, _dragObjects)

void BreadingProduct::SetWaiting(bool waiting) {
  // A lasting state, unlike the wobble trigger: it holds until the opposite value is set.
  if (_animator) _animator->SetBool("b_waiting", waiting);
}

void BreadingProduct::Wobble() {
  if (_animator) _animator->SetTrigger("t_wobble");
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::DragProducts
