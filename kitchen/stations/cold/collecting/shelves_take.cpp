/*
 * Stages the taking of one product from the fridge. It puts the focus on the product, gives the
 * hand its shoulder, and works out the hand's way in and out from the product's grip point before
 * TakeOut plays it all.
 */
#include "kitchen/stations/cold/collecting/shelves_take.h"

#include "engine/data/codecs.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "kitchen/stations/cold/collecting/take_out.h"

namespace Kitchen::SceneParts::Collecting {

REFLECT(ShelvesTake, Component, _focusRoot, _shoulder)

void ShelvesTake::SetFocusAtProduct(const Gameplays::CollectingWithList::Product& product) {
  _focusRoot->SetPosition(product.FocusPosition());
}

void ShelvesTake::PlayAnimation(engine::Ref<Common::IGrabber> grabber,
                                const Gameplays::CollectingWithList::Product& product, engine::Action<> onComplete) {
  // In the world's axes: the fridge opens towards +z.
  const engine::vec3 grip = product.AlterHandWp()->Position();
  // The hand starts 0.75 in front of the grip and leaves to twice that distance: for a grip at (1,
  // 1, 0) it comes from (1, 1.2, 0.75) and goes to (1, 1.25, 1.5).
  const auto moveOut = [end = grip + engine::vec3(0, 0.25f, 1.5f)](engine::SceneObject* hand) {
    return engine::Tween::Move(hand, end, 0.75f).SetEase(engine::Ease::InQuad);
  };
  SetFocusAtProduct(product);
  grabber->SetShoulder(_shoulder);
  TakeOut{.grabber = grabber,
          .element = {product.Owner(), product.AlterHandWp(), product.HandGrabForce()},
          .start = grip + engine::vec3(0, 0.2f, 0.75f),
          .hopIn = 0.05f,
          .pull = {24, 0, 10},
          .moveOut = moveOut}
      .Play(this, std::move(onComplete));
}

}  // namespace Kitchen::SceneParts::Collecting
