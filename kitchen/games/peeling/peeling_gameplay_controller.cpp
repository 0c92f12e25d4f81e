/*
 * Swaps in the product for a new run, starts it out of the picture, and hands it the points and
 * fractions that it plays by. The product ends the run through one callback to EndGameplay, and a
 * product that can't be peeled has that same callback scheduled for it.
 */
#include "kitchen/games/peeling/peeling_gameplay_controller.h"

#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/games/peeling/peel_main_object.h"

namespace Gameplays::Peeling {

REFLECT(PeelingGameplayController, AbstractGameplayController, _gameplaysFactory, _productRoot, _showWp, _hideWp,
        _progressOnClick)

void PeelingGameplayController::Init(Kitchen::ProductId productId) {
  const engine::Action<> end{this, [this] { EndGameplay(); }};
  engine::World::Destroy(_product.Get());  // of the run before
  _product = _gameplaysFactory->CreatePeelingGameplayProduct(productId, _productRoot.Get());
  _peelMainObject = _product ? _product->Get<PeelMainObject>() : nullptr;
  if (_product) {
    _product->SetPosition(_hideWp->Position());
    _product->SetActive(true);
  }
  if (!_peelMainObject) {
    engine::LogWarning(DebugName(), ": there is nothing to peel, [Peeling]", engine::EnumName(productId),
                       " should be a template with a PeelMainObject");
    // Put off through a tween, so that Init returns and the game can be started before it is
    // ended.
    engine::Tween::Call(0, end);
    return;
  }
  _peelMainObject->Init(end, _showWp->Position(), _hideWp->Position(), _progressOnClick, AutoCompletionPercent);
}

void PeelingGameplayController::Dispose(bool) {
  if (_peelMainObject) _peelMainObject->Dispose();
}

}  // namespace Gameplays::Peeling
