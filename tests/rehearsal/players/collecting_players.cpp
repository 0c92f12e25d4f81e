// How the child finds things in the fridge and on the rack.

#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "kitchen/games/collecting_with_list/collecting_with_list_gameplay_controller.h"
#include "kitchen/games/collecting_with_list/product_list.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "tests/rehearsal/child/child.h"

namespace Rehearsal {
namespace {

/// It goes by the picture on the phone.
Offer OfferOfFridge(const Gameplays::CollectingWithList::CollectingWithListGameplayController& game) {
  if (!game.Set()) return {};
  Things things;
  for (const auto& product : game.Set()->Products()) {
    // The phone shows one kind at a time. A product of that kind whose collider is switched off
    // can't be tapped, so it is left out.
    if (product->ProductId() == game.Phone()->Shown() && product->Collider()->IsRunning()) {
      things.push_back(product->Collider());
    }
  }
  return TapOneOf(things);
}

Offer OfferOfRack(const Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController& game) {
  if (!game.IsWaitingForClick()) return {};
  Things things;
  std::vector<engine::Ref<engine::SceneObject>> inGroup;
  for (const auto& product : game.CurrentGroup()->GetProducts()) {
    // The wanted products alone may be tapped, but the roots of the whole group are noted as
    // hinted. With four in the group and one wanted, that makes one thing and four roots.
    if (game.Wants(*product)) things.push_back(product->Collider());
    inGroup.push_back(product->Root());
  }
  Offer offer = TapOneOf(things);
  // Set after TapOneOf, which makes the offer from the things alone.
  offer.alsoHinted = inGroup;
  return offer;
}

const Player fridgePlayer(OfferOfFridge);
const Player rackPlayer(OfferOfRack);

}  // namespace
}  // namespace Rehearsal
