/*
 * Lets a plate or bottle carry its burger layer and passes its drop and its exit on to the drop
 * animation it owns. A product without one just hides when dropped and still calls the end
 * callback, so the caller can go on.
 */
#include "kitchen/stations/assembly/set/product.h"

#include "engine/container/container.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/stations/assembly/burger/burger_layer.h"

namespace Kitchen::SceneParts::BuildingBurger {

REFLECT(Product, Component, _container, _productId, _burgerLayerId, _animator, _componentsHolder, _handGripForce,
        _handWp, _alterHandWp, _inputItem, _layerRoot, _dropAnimation, _maskotTutorialLayerSettings)

void Product::OnStart() {
  // The animation has injected fields of its own, such as the holder that the smearing one takes
  // its hand from, so this must run before it is played.
  if (_dropAnimation) _container->Inject(*_dropAnimation);
}

void Product::PrepareLayerForDrag(BurgerLayer* burgerLayer) {
  if (!burgerLayer) return;
  engine::SceneObject* layer = burgerLayer->Owner();
  layer->SetParent(_layerRoot.Get());
  // Zeroed after the change of parent, so that the values count from _layerRoot. The scale is left
  // as it is.
  layer->SetLocalPosition(engine::vec3(0));
  layer->SetLocalEulerAngles(engine::vec3(0));
  burgerLayer->InitOnBurgerCondition();
}

void Product::PlayDropAnimation(engine::Ref<IBurger> burger, BurgerLayer* layer, engine::Action<> sfxCallback,
                                engine::Action<> endAnimationCallback) {
  if (_dropAnimation) {
    return _dropAnimation->PlayAnimation(burger, this, layer, std::move(sfxCallback), std::move(endAnimationCallback));
  }
  Dispose();
  endAnimationCallback();
}

void Product::PlayAwayAnimation() {
  // Dispose is the exit's completion callback, so the product stays visible until it has moved
  // away.
  if (_dropAnimation) _dropAnimation->AwayAnimation(Owner(), {this, &Product::Dispose});
}

}  // namespace Kitchen::SceneParts::BuildingBurger
