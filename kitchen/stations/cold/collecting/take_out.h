#pragma once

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

}  // namespace Kitchen::SceneParts::Collecting
