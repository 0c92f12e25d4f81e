#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/object.h"
#include "engine/tween/tween.h"
#include "kitchen/stations/assembly/burger/i_burger.h"

namespace Kitchen {
class IBuildingBurgerHolder;
}

namespace Kitchen::SceneParts::BuildingBurger {

class Product;

/// How a tapped product puts its share onto the burger all by itself, and how it then leaves.
class AbstractProductDropAnimation : public engine::DataObject {
  REFLECTED(AbstractProductDropAnimation)
 public:
  static constexpr float BuildingBurgerZoneCenterX = -1.626f;  // in the world: plates leave to their own side of it
  static constexpr float AwayOffsetY = 0.4f;
  static constexpr float AwayOffsetX = 1;
  static constexpr float AwayAngleZ = 15;

  virtual void PlayAnimation(engine::Ref<IBurger> burger, engine::Ref<Product> product, engine::Ref<BurgerLayer> layer,
                             engine::Action<> sfxCallback, engine::Action<> endAnimationCallback) = 0;
  /// As a plate does it: up, and off to the side.
  virtual engine::Tween AwayAnimation(engine::SceneObject* product, engine::Action<> callback);
};

/// The layer hops from its plate onto the tower.
class ProductDropAnimation : public AbstractProductDropAnimation {
  REFLECTED(ProductDropAnimation)
 public:
  static constexpr float CloserTime = 0.2f;  // seconds of the hop

  void PlayAnimation(engine::Ref<IBurger> burger, engine::Ref<Product> product, engine::Ref<BurgerLayer> layer,
                     engine::Action<> sfxCallback, engine::Action<> endAnimationCallback) override;
};

/// The bottle flies over the top bun, draws its line of sauce or squeezes on the spot, and rises out of the picture.
class SauceBottleDropAnimation : public AbstractProductDropAnimation {
  REFLECTED(SauceBottleDropAnimation)
 public:
  static constexpr int AnimationCount = 1;  // squeezes

  void PlayAnimation(engine::Ref<IBurger> burger, engine::Ref<Product> product, engine::Ref<BurgerLayer> layer,
                     engine::Action<> sfxCallback, engine::Action<> endAnimationCallback) override;
  engine::Tween AwayAnimation(engine::SceneObject* product, engine::Action<> callback) override;

 private:
  std::vector<engine::vec3> _line;  // on the bun, as the sauce's splash shows it; none: the middle of the bun
};

/// The spoon flies from its bowl into the hand, which spreads the sauce; then the bowl leaves.
class SauceSmearingAnimation : public AbstractProductDropAnimation {
  REFLECTED(SauceSmearingAnimation)
 public:
  void PlayAnimation(engine::Ref<IBurger> burger, engine::Ref<Product> product, engine::Ref<BurgerLayer> layer,
                     engine::Action<> sfxCallback, engine::Action<> endAnimationCallback) override;

 private:
  static constexpr float HandTime = 0.3f;  // until the fist is round the spoon, as in the hand's clip

  engine::Injected<IBuildingBurgerHolder> _holder;
  engine::Ref<engine::SceneObject> _spoonDragItem;  // the spoon in the bowl
};

}  // namespace Kitchen::SceneParts::BuildingBurger
