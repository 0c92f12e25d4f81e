/*
 * Holds the products laid out for one burger and plays the hand that puts one of them down.
 * ProductsSet::Init looks up the product and lends it to LastProductAnimation, which carries it
 * under its own root until the clip's end event runs the callback that returns it to its old
 * parent. Init must therefore come before PlayStartAnimation. Picked products leave the list, and
 * the queries about products see only the rest.
 */
#include "kitchen/stations/cold/hub/products_set.h"

#include <algorithm>

#include "app/helpers/list_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/products/product_view.h"
#include "sound/players/deck_players.h"

namespace Kitchen::ColdProcessingHub {

using engine::Ref;
using engine::SceneObject;

REFLECT(Product, Component, _productId, _inputItem, _productView, _maskotTutorialLayerSettings)
REFLECT(LastProductAnimation, Component, _mainAnimator, _handView, _productRoot, _handOnProductWp, _sfxHandler,
        _sfxPlayer, EndAnimation, HandUnGrip)
REFLECT(ProductsSet::GreensInfo, void, ProductId, Root)
REFLECT(ProductsSet, Component, _products, _lastProductAnimation, _greens, _maskotPivot)

void Product::PrepareForStartAnimation(Ref<LastProductAnimation> animation) {
  _lastProductAnimation = animation;
  // Saved before the animation's Init, which moves the product under the hand. Read afterwards, it
  // would be the hand's root, and the product would never return to the table.
  _cachedParent = Owner()->Parent();
  // `false` keeps the callback from zeroing the local position, which would pull the product to
  // its parent's origin.
  animation->Init(this, {this, [this] { SetParent(_cachedParent.Get(), false); }});
}

void Product::PlayStartAnimation() {
  _lastProductAnimation->StartAnimation();
}

void Product::SetParent(SceneObject* parent, bool zeroLocalPos) {
  Owner()->SetParent(parent);
  if (zeroLocalPos) Owner()->SetLocalPosition(engine::vec3(0));
}

void LastProductAnimation::Init(Ref<Product> product, engine::Action<> endAnimationCallback) {
  _product = product;
  _endAnimationCallback = std::move(endAnimationCallback);
  // The order matters: the animation first takes over the product's pose, and only then is the
  // product hung under `_productRoot` at local zero. The other way round, the place where it has
  // to land would be lost.
  App::TransformExtensions::CopyPose(*Owner(), *product->Root());
  product->SetParent(_productRoot.Get(), true);
}

void LastProductAnimation::StartAnimation() {
  const Ref<ProductView> view = _product->ProductView();
  const Ref<SceneObject> grip = view->HandGripWp();
  // Each product brings its own grip point, so the hand's waypoint is set to it before the clip
  // starts.
  App::TransformExtensions::CopyPose(*_handOnProductWp, *grip);
  // Switched on before the trigger and the sound, which are meant for a running animator and
  // player.
  Owner()->SetActive(true);
  _handView->SetGrip(view->HandGripForce(), 0);
  _mainAnimator->SetTrigger(TriggerPut);
  _sfxPlayer->Init();  // it has only just been switched on
  _sfxPlayer->SetCurrentProductId(_product->ProductId());
  _sfxHandler->PlaySFX(Sound::PutSFXPlayer::Put);
}

void LastProductAnimation::EndAnimation() {
  // The product goes back to its parent first, and only then is the hand's object switched off.
  _endAnimationCallback();
  Owner()->SetActive(false);
}

void LastProductAnimation::HandUnGrip() {
  _handView->SetGrip(0, 0.5f);
}

void ProductsSet::Init(ProductId productForStartAnim) {
  const auto found = std::ranges::find(_products, productForStartAnim, [](auto one) { return one->ProductId(); });
  // A product that is missing or already picked gives null. That also clears the one from an
  // earlier Init, so PlayStartAnimation does nothing instead of replaying it.
  _lastProduct = found != _products.end() ? *found : nullptr;
  if (_lastProduct) _lastProduct->PrepareForStartAnimation(_lastProductAnimation);
}

void ProductsSet::PlayStartAnimation() {
  if (_lastProduct) _lastProduct->PlayStartAnimation();
}

std::optional<Gameplays::MaskotTutorialLayerSettings> ProductsSet::GetMaskotSettings() const {
  if (_products.empty()) return std::nullopt;
  return App::ListExtensions::GetRandomItem(_products)->MaskotSettings();
}

ProductsInputItems ProductsSet::GetProductsInputItems(const std::vector<ProductId>& hubProducts) const {
  ProductsInputItems items;
  for (const Ref<Product>& product : _products) {
    // The result follows the order of `_products`, and an id listed twice adds nothing: products
    // [A, B, C] asked for {B, A, A} give [A, B].
    if (std::ranges::count(hubProducts, product->ProductId())) items.emplace_back(product, product->InputItem());
  }
  return items;
}

std::vector<Ref<SceneObject>> ProductsSet::GetProductRoots() const {
  std::vector<Ref<SceneObject>> roots;
  for (const Ref<Product>& product : _products) roots.emplace_back(product->Root());
  return roots;
}

Greens ProductsSet::GetGreens() const {
  Greens greens;
  // `emplace` keeps the first root when two entries share an id.
  for (const GreensInfo& info : _greens) greens.emplace(info.ProductId, info.Root);
  return greens;
}

void ProductsSet::CompleteProduct(Ref<Product> product) {
  const auto found = std::ranges::find(_products, product);
  // Takes the product out of the list only; its object is neither hidden nor destroyed. A product
  // that isn't there is ignored.
  if (found != _products.end()) _products.erase(found);
}

}  // namespace Kitchen::ColdProcessingHub
