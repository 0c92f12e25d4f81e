/*
 * Shows a hand that brings a product and lays it at a waypoint. Init sets the places and binds the
 * clip's events, Animation puts the product in the hand and shows the hand, and from then on the
 * clip leads: "Reparent" lands the product, "EndAnimation" calls back. Init must come first, as
 * Animation uses the product it stored.
 */
#include "kitchen/stations/cold/deck/place_to_deck.h"

#include "engine/data/codecs.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/products/product_view.h"
#include "sound/players/deck_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(PlaceToDeck, Component, _productParent, _handAnimationObject, _handView, _animatorHandler, _productWp,
        _sfxHandler, _sfxPlayer)

void PlaceToDeck::Init(ProductId productId, engine::Ref<ProductView> productView,
                       engine::Ref<engine::SceneObject> placingWp) {
  _currentProductId = productId;
  _productView = productView;
  _productParent->SetPosition(placingWp->Position());
  _handAnimationObject->SetPosition(placingWp->Position());
  // The field is emptied before the call, so a callback that starts Animation again keeps the new
  // one it stores.
  _animatorHandler->Init({{"Reparent", {this, &PlaceToDeck::LandProduct}},
                          {"EndAnimation", {this, [this] { std::exchange(_endAnimationCallback, {})(); }}}});
  Owner()->SetActive(true);
}

void PlaceToDeck::Animation(engine::Action<> endAnimationCallback) {
  engine::Ref<BasicGrabbableElement> element;
  if (_productView) element = _productView->ComponentsHolder().GetData<BasicGrabbableElement>("Grab");
  // With no way to hold it, the product's parent is shown at once and the callback runs inside
  // this call; the hand, the landing and the sound are left out.
  if (!element) {
    engine::LogWarning(DebugName(), ": ", engine::EnumName(_currentProductId), " has no \"Grab\" to be held by");
    _productParent->SetActive(true);
    return endAnimationCallback();
  }
  _endAnimationCallback = std::move(endAnimationCallback);
  // The hand takes the product before it is shown, because showing it starts the clip.
  _handView->Grab(element, _productWp.Get(), 0, true);
  _handView->ApplyOffset(element);
  _handAnimationObject->SetActive(true);
}

void PlaceToDeck::Dispose() {
  _handAnimationObject->SetActive(false);  // or its clip would start with the next product's Init
  _productParent->SetActive(false);
  Owner()->SetActive(false);
}

void PlaceToDeck::LandProduct() {
  _productParent->SetActive(true);
  _handView->Land(_productParent.Get(), HandView::GrippingTime);
  _sfxPlayer->SetCurrentProductId(_currentProductId);
  _sfxHandler->PlaySFX(Sound::PlaceToDeckSFXPlayer::Place);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
