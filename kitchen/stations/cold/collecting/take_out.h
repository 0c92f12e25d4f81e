#pragma once

#include <algorithm>
#include <vector>

#include "app/product_id.h"
#include "kitchen/core/cast/grabber.h"

namespace Kitchen::SceneParts::Collecting {

/// How the borrowed hand fetches a product from a shelf while the child watches.
struct TakeOut {
  engine::Ref<Common::IGrabber> grabber;
  SimpleGrabbableElement element;
  engine::vec3 start;                    // of the hand, outside the picture
  float hopIn;                           // metres
  engine::vec3 pull;                     // degrees by which it tips as it lifts
  Common::IGrabber::MoveAction moveOut;  // out of the picture again
  engine::Action<> onGrip = {};          // as the fingers start to close

  /// In the end the product is back under its parent and hidden, and so is the hand. It ends with its owner.
  void Play(const engine::Tracked* owner, engine::Action<> onComplete) const;
};

/// What a burger still needs from here after the hand's visit: one product of each wanted kind of which none has left.
template <class Products>
Products StillToTake(const Products& all, const std::vector<ProductId>& wanted) {
  Products rest;
  for (const auto& product : all) {
    const auto isSettled = [&](const auto& other) {
      return other->ProductId() == product->ProductId() &&
             (!other->Owner()->ActiveSelf() || std::ranges::count(rest, other) > 0);
    };
    if (std::ranges::count(wanted, product->ProductId()) > 0 && std::ranges::none_of(all, isSettled)) {
      rest.push_back(product);
    }
  }
  return rest;
}

}  // namespace Kitchen::SceneParts::Collecting
