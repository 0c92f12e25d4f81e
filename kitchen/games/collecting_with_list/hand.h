#pragma once

#include "engine/objects/component.h"
#include "engine/tween/sequence.h"

namespace Kitchen {
class HandView;
}

namespace Gameplays::CollectingWithList {

class Product;

/// The open hand into which a tapped product jumps, and which carries it out of the picture.
class Hand : public engine::Component {
  REFLECTED(Hand)
 public:
  void PickAnimation(engine::Ref<Product> product, engine::Action<> grabSFXCallback,
                     engine::Action<> endAnimationCallback);
  /// Hand and product are gone at once, and nobody is called back.
  void Stop();

 private:
  void Leave();

  engine::Ref<Kitchen::HandView> _handView;
  engine::Ref<engine::SceneObject> _handMover;
  engine::Ref<engine::SceneObject> _showWp;  // where it catches
  engine::Ref<engine::SceneObject> _hideWp;  // outside the picture

  engine::Ref<Product> _product;
  engine::Sequence _pick;
  engine::Tween _jump;
};

}  // namespace Gameplays::CollectingWithList
