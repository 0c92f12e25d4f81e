/*
 * Runs the rack's side of a watched visit, in which a hand takes up to two products. SetProductSet
 * and SetProductsToCollect supply the stock and the wanted kinds, and Init copies the stock into a
 * working list and keeps the grabber and the callback. Each Pick then uses up one wanted kind and
 * places the focus and the hand's start, and the Take after it plays the movement through TakeOut.
 * Dispose drops both lists and the set, so they must be given again before another Init.
 */
#include "kitchen/stations/cold/collecting/rack.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "kitchen/stations/cold/collecting/take_out.h"
#include "sound/players/collecting_players.h"

namespace Kitchen::SceneParts::Collecting {

REFLECT(Rack, Component, _productSetRoot, _handStartWp, _sFXHandler, _sFXPlayer, _focusRoot, PlaySFX)

void Rack::SetProductSet(engine::Ref<Gameplays::CollectingFromGroups::ProductSet> productSet) {
  _productSet = productSet;
}

// The shuffled order stays in the caller's vector. The min keeps resize from padding a short list:
// of five kinds two remain, of one kind just that one.
void Rack::SetProductsToCollect(std::vector<ProductId>& products) {
  App::ListExtensions::Shuffle(products);
  _productsToCollect = products;
  _productsToCollect.resize(std::min(products.size(), ProductsToCollectCount));
}

void Rack::Init(engine::Ref<Common::IGrabber> grabber, engine::Action<ProductId> pickProductCallback) {
  _pickProductCallback = std::move(pickProductCallback);
  // "there are no products to collect, or there is no set of them"
  if (_productsToCollect.empty() || !_productSet) engine::LogInfo("Отсутствует ProductsToCollect или ProductSet");
  // Without a set the callback is already stored, but the stock and the grabber stay as they were.
  if (!_productSet) return;
  _products = _productSet->GetProducts();
  _productSet->SetState(false);
  _grabber = grabber;
}

void Rack::Pick() {
  _pickedProduct = nullptr;
  // "no products to collect"
  if (_productsToCollect.empty()) return engine::LogWarning("Нет продуктов для сбора");
  const ProductId target = _productsToCollect.front();
  // The kind leaves the list before the search, so one that the set lacks is used up and the next
  // Pick goes on to the following kind.
  _productsToCollect.erase(_productsToCollect.begin());

  const auto isTarget = [target](const auto& product) { return product->ProductId() == target; };
  Gameplays::CollectingFromGroups::Products candidates;
  std::ranges::copy_if(_products, std::back_inserter(candidates), isTarget);
  if (candidates.empty()) {
    // "the product ... is not in the list _products"
    return engine::LogWarning("Продукт с id ", engine::EnumName(target), " не найден в списке _products");
  }
  // All products of this kind go, not just the chosen one, so a kind listed twice would find
  // nothing the second time. The candidates were copied out beforehand.
  std::erase_if(_products, isTarget);
  _pickedProduct = App::ListExtensions::GetRandomItem(candidates);

  // A focus of its own, so that the camera on the product before stays put while the next one takes over.
  const engine::vec3 focus = _pickedProduct->FocusPosition();
  _focusRoot = engine::SceneObject::Create("focus", Owner());
  _focusRoot->SetPosition(focus);
  _handStartWp->SetPosition({_handStartWp->Position().x, focus.y, focus.z});
  _sFXPlayer->SetCurrentProductId(target);
}

void Rack::Take(engine::Action<> endAnimationCallback) {
  if (!_pickedProduct) return endAnimationCallback();
  constexpr float kHop = 0.12f;
  const engine::vec3 start = _handStartWp->Position();
  // The hand hops back to the very point it came from.
  const auto moveOut = [start](engine::SceneObject* hand) {
    return engine::Tween::Jump(hand, start, kHop, 1, 0.75f).SetEase(engine::Ease::InQuad);
  };
  _pickProductCallback(_pickedProduct->ProductId());
  TakeOut{.grabber = _grabber,
          .element = {_pickedProduct->Root(), _pickedProduct->AlterHandWp(), _pickedProduct->HandGripForce()},
          .start = start,
          .hopIn = kHop,
          .pull = {20, 0, 10},
          .moveOut = moveOut,
          .onGrip = {this, [this] { PlaySFX(Sound::RackSFXPlayer::Pick); }}}
      .Play(this, std::move(endAnimationCallback));
}

void Rack::Dispose() {
  _products.clear();
  _productsToCollect.clear();
  _productSet = nullptr;
}

void Rack::PlaySFX(const std::string& sfxName) {
  _sFXHandler->PlaySFX(sfxName);
}

}  // namespace Kitchen::SceneParts::Collecting
