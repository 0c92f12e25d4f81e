#pragma once

#include <memory>

#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "kitchen/core/products/components_holder.h"
#include "kitchen/stations/assembly/set/drop_animations.h"

namespace InputManager {
class BaseInputItem;
}
namespace engine {
class Animator;
class Container;
}  // namespace engine

namespace Kitchen::SceneParts::BuildingBurger {

/// A plate or a bottle beside the burger, with something that goes onto it.
class Product : public engine::Component {
  REFLECTED(Product)
 public:
  /// Takes up that layer, to toss it onto the burger later. Null does nothing.
  void PrepareLayerForDrag(BurgerLayer* burgerLayer);
  /// Puts its share onto the burger and leaves. One that has no way to do so only disappears.
  void PlayDropAnimation(engine::Ref<IBurger> burger, BurgerLayer* layer, engine::Action<> sfxCallback,
                         engine::Action<> endAnimationCallback);
  void PlayAwayAnimation();
  void Dispose() { Owner()->SetActive(false); }

  engine::SceneObject* Root() const { return Owner(); }
  float HandGripForce() const { return _handGripForce; }
  Kitchen::ProductId ProductId() const { return _productId; }
  Kitchen::BurgerLayerId BurgerLayerId() const { return _burgerLayerId; }
  const engine::Ref<engine::Animator>& Animator() const { return _animator; }
  const UniversalComponentsHolder& ComponentsHolder() const { return _componentsHolder; }
  const engine::Ref<engine::SceneObject>& HandWp() const { return _handWp; }
  const engine::Ref<engine::SceneObject>& AlterHandWp() const { return _alterHandWp; }
  const engine::Ref<InputManager::BaseInputItem>& InputItem() const { return _inputItem; }
  const engine::Ref<engine::SceneObject>& LayerRoot() const { return _layerRoot; }
  const Gameplays::MaskotTutorialLayerSettings& MaskotTutorialLayerSettings() const {
    return _maskotTutorialLayerSettings;
  }

 protected:
  void OnStart() override;

 private:
  engine::Injected<engine::Container> _container;
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  Kitchen::BurgerLayerId _burgerLayerId = Kitchen::BurgerLayerId::None;  // what it becomes; None for a bottle
  engine::Ref<engine::Animator> _animator;
  UniversalComponentsHolder _componentsHolder;
  float _handGripForce = 1;
  engine::Ref<engine::SceneObject> _handWp;       // where a station's own hands take hold
  engine::Ref<engine::SceneObject> _alterHandWp;  // and where the common one does
  engine::Ref<InputManager::BaseInputItem> _inputItem;
  engine::Ref<engine::SceneObject> _layerRoot;  // carries its layer, or the bottle
  std::unique_ptr<AbstractProductDropAnimation> _dropAnimation;
  Gameplays::MaskotTutorialLayerSettings _maskotTutorialLayerSettings;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
