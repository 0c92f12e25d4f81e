#pragma once

#include "engine/animation/animator.h"
#include "engine/core/action.h"
#include "engine/tween/ease.h"

namespace Kitchen::SceneParts::Common {
class IGrabber;
}

namespace Kitchen::SceneParts::BuildingBurger {

class Product;

/// The hand reaches for what the child has picked. The product stays where it is: the next shot shows it falling.
class ITakeProduct {
 public:
  virtual ~ITakeProduct() = default;
  virtual void Take(engine::Ref<Common::IGrabber> grabber, engine::Ref<Product> product,
                    engine::Action<> endAnimationCallback) = 0;
};

class TakeProduct : public engine::Component, public ITakeProduct {
  REFLECTED(TakeProduct)
 public:
  /// Tells the product's animator, if it has one, that the fingers close.
  static inline const engine::AnimatorParameter TTake = "t_take";

  void Take(engine::Ref<Common::IGrabber> grabber, engine::Ref<Product> product,
            engine::Action<> endAnimationCallback) override;

 private:
  engine::Ref<engine::SceneObject> _handStartWp;  // only its z counts: outside the picture
  float _moveToProductDuration = 0.75f;           // seconds
  engine::Ease _moveToProductEase = engine::Ease::Linear;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
