/*
 * Holds the fridge's products, passes their taps on to the handler given in Init, and finds the
 * one to ask for next. Whether a product was taken is not stored: its object being switched off is
 * the sign, and Find relies on it. Init needs the list that OnCreate completes.
 */
#include "kitchen/games/collecting_with_list/product_set.h"

#include "app/logging/log_editor.h"
#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"

namespace Gameplays::CollectingWithList {

using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(Product, Component, _productId, _collider, _lowerHandWp, _alterHandWp, _handGrabForce)
REFLECT(ProductSet::TutorialShelf, void, ShelfTransform, MaskotPivot)
REFLECT(ProductSet, Component, _products, _tutorialShelves)

void Product::Click() {
  App::LogEditor("Click " + engine::EnumName(_productId));
  _productClickAction(*this);
}

void Product::WrongAction() {
  // Repeated taps during the reaction are ignored, so relative hops can't pile up and shift the
  // product from its place.
  if (engine::Tweens::IsTweening(Owner())) return;
  Tween::MoveLocalY(Owner(), 0.02f, 0.05f).SetRelative().SetYoyoLoops(2);
  Tween::ShakeRotation(Owner(), vec3(10), 0.5f, {.vibrato = 10, .randomness = 0});
}

Tween Product::Pick(const SceneObject& wp, float time, engine::Action<> callback) {
  // Brings the angle into -180 to 180: 350 becomes -10, so the product turns by 10 degrees and not
  // back by 350. With a time of 0.6 s the turn runs from 0.12 to 0.48 s, inside the jump.
  const float tilt = std::remainder(Owner()->EulerAngles().x, 360.0f);  // the short way back
  Tween::Spin(Owner(), {-tilt, 0, 0}, 0.6f * time).SetDelay(0.2f * time);
  return Tween::Jump(Owner(), wp.Position(), 0.15f, 1, time).OnComplete(std::move(callback));
}

void Product::Dispose() {
  SetEnabled(false);
  SetState(false);
}

vec3 Product::FocusPosition() const {
  const vec3 hand = _alterHandWp->Position();
  // With the product at height 1.0 and the hand at 1.3, the result is 1.2; x and z are the hand's.
  return {hand.x, glm::mix(Owner()->Position().y, hand.y, 2.0f / 3), hand.z};
}

void ProductSet::OnCreate() {
  if (!_products.empty()) return;
  for (Product* product : Owner()->GetAllInChildren<Product>(true)) _products.emplace_back(product);
}

void ProductSet::Init(const Product::ClickAction& productClickAction) {
  for (const auto& product : _products) product->Init(productClickAction);
  SetState(false);
}

void ProductSet::SetState(bool state) {
  for (const auto& product : _products) product->SetState(state);
}

void ProductSet::Dispose(bool isHard) {
  if (isHard) return Owner()->SetActive(false);
  for (const auto& product : _products) product->Dispose();
}

Product* ProductSet::Find(Kitchen::ProductId productID) const {
  for (const auto& product : _products) {
    // Of two equal products, the second is found once the first is switched off; with both gone
    // the result is null.
    if (product->ProductId() == productID && product->Owner()->ActiveSelf()) return product.Get();
  }
  return nullptr;
}

SceneObject* ProductSet::GetTutorialMaskotPivot(Kitchen::ProductId productID) const {
  const Product* product = Find(productID);
  if (!product) return nullptr;
  for (const TutorialShelf& shelf : _tutorialShelves) {
    // Only the direct parent counts, so a product nested deeper under a shelf gets no pivot.
    if (shelf.ShelfTransform.Get() == product->Owner()->Parent()) return shelf.MaskotPivot.Get();
  }
  return nullptr;
}

}  // namespace Gameplays::CollectingWithList
