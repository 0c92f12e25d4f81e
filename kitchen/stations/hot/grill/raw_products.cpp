/*
 * Manages the food lying ready in front of the grill: finds products by id, slides the set in, and
 * keeps markers for the camera and the mascot beside them. RawProducts loads one set for a burger
 * and passes most questions on to it, so Init has to run before those calls. Each time a product
 * is placed, the set reports through a wrapped callback, which also moves the mascot's marker.
 */
#include "kitchen/stations/hot/grill/raw_products.h"

#include <algorithm>
#include <optional>

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

REFLECT(PickRawProduct, Component, _productId, _inputItem, _grabbableElement, _maskotWp)
REFLECT(RawProductsSet, Component, _deck, _dragObjects, _grilledProducts, _pickProducts, _maskotWP, _moveSet,
        _sfxHandler, PlaySFX)
REFLECT(RawProducts, Component, _maskotWPPlaceProducts)

Ref<PickRawProduct> RawProductsSet::FindProduct(ProductId product) const {
  const auto found = std::ranges::find_if(_pickProducts, [&](const auto& one) { return one->ProductId() == product; });
  return found != _pickProducts.end() ? *found : nullptr;
}

void RawProductsSet::Init(const PlaceProductCallback& placeCallback) {
  for (const auto& product : _grilledProducts) product->InitPlacing(placeCallback);
}

void RawProductsSet::Show(Action<> endCallback) {
  _moveSet.Move(std::move(endCallback), {this, &RawProductsSet::PlaySFX});
}

void RawProductsSet::PlaySFX(std::string event) {
  _sfxHandler->PlaySFX(event);
}

Ref<InputManager::IInputItem> RawProductsSet::GetProductCollider(ProductId product) const {
  const Ref<PickRawProduct> found = FindProduct(product);
  return found ? found->InputItem() : nullptr;
}

Ref<SceneObject> RawProductsSet::GetProductTutorialItem(ProductId product) const {
  // Goes through the collider, so a product without an input item gives null just as an unknown
  // one does.
  const Ref<InputManager::IInputItem> item = GetProductCollider(product);
  return item ? item->Transform() : nullptr;
}

Ref<SceneObject> RawProductsSet::GetCameraFollowForProduct(ProductId product) {
  // Created on first use and then shared by all products, so a new request also moves the marker
  // for whoever still follows it.
  if (!_cameraProductFollow) _cameraProductFollow = SceneObject::Create("cameraProductFollow", Owner());
  if (const auto found = FindProduct(product)) _cameraProductFollow->SetPosition(found->Root()->Position());
  return _cameraProductFollow;
}

Ref<SceneObject> RawProductsSet::GetMaskotWP(ProductId product) {
  // With the offset of (-0.18, 0, 0.07), a product at (1, 0.5, 2) puts the marker at (0.82, 0.5,
  // 2.07).
  if (const auto found = FindProduct(product)) _maskotWP->SetPosition(found->Root()->Position() + MaskotProductOffset);
  return _maskotWP;
}

void RawProducts::Init(const LoadRawProductsSet& load, App::BurgerId burger, PlaceProductCallback placeCallback) {
  _set = load(burger, Owner());
  _set->Init({this, [this, placeCallback](Ref<SimpleGrilledProduct> product, bool moveToZero) {
                // The caller goes first, so a product that it takes out from under this object no
                // longer counts when the marker looks for its place.
                placeCallback(product, moveToZero);
                MoveMascotToFood();
              }});
}

Ref<SceneObject> RawProducts::MaskotWPPlaceProducts() const {
  MoveMascotToFood();
  return _maskotWPPlaceProducts;
}

void RawProducts::MoveMascotToFood() const {
  constexpr engine::vec3 kBesideFood{-0.18f, 0, -0.05f};
  constexpr float kBoardTop = 0.02f, kBoardEnd = -0.31f;  // where there is still room for its feet
  // Places are compared in the space of the marker's parent, because the result is set as a local
  // position.
  const SceneObject& station = *_maskotWPPlaceProducts->Parent();
  std::optional<engine::vec3> place;
  for (const auto& product : GetDragProducts()) {
    if (!product->Owner()->IsInside(Owner())) continue;
    const engine::vec3 beside = station.ToLocal(product->Owner()->Position()) + kBesideFood;
    // The lowest x wins. Products at x 0.1 and -0.05 give -0.08 and -0.23, so the marker goes to
    // -0.23.
    if (!place || beside.x < place->x) place = beside;
  }
  // A product at x -0.2 would give -0.38, past the end of the board, so the marker stays where it
  // was. It also stays when no product is left.
  if (place && place->x > kBoardEnd) _maskotWPPlaceProducts->SetLocalPosition({place->x, kBoardTop, place->z});
}

void RawProducts::ShowSet(Action<> endCallback) {
  Owner()->SetActive(true);
  _set->Show(std::move(endCallback));
}

std::vector<Ref<Gameplays::DragNDrop::DragObject>> RawProducts::GetDragProducts() const {
  // Before Init there is no set; the empty list lets MaskotWPPlaceProducts be called even then.
  if (!_set) return {};
  return _set->DragObjects();
}

}  // namespace Kitchen::SceneParts::HotProcessing
