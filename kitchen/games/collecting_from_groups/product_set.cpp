/*
 * Spreads one tap handler and one reach switch from the set down through groups and kits to each
 * product, and gathers the products back up in the same nesting. Each level fills its own list in
 * OnCreate, and Init walks those lists, so it has to come later. A tap goes the short way: Click
 * hands the product itself to the handler, past kit and group. Groups and kits both move the
 * camera through CameraStop::Visit, which reports arrival by callback.
 */
#include "kitchen/games/collecting_from_groups/product_set.h"

#include "app/logging/log_editor.h"
#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/camera_transition.h"
#include "gameplays/camera/film_editing_rules.h"
#include "gameplays/camera/storyboard_transitions_cache_holder.h"
#include "kitchen/core/products/product_view.h"

namespace Gameplays::CollectingFromGroups {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

REFLECT(Product, Component, _productId, _collider, _productView, _alterHandWp)
REFLECT(CameraStop, Component, _storyboardTransitionsCacheHolder, _filmEditingRules, _cameraTransitions)
REFLECT(ProductKit, CameraStop, _products, _handKitWp, _invitation)
REFLECT(ProductGroup, CameraStop, _productKits)
REFLECT(ProductSet, Component, _productGroups)

namespace {

// A list given in data is kept as it is, even if it names only some of the children; the search
// runs for an empty one only.
template <class T>
void GatherUnlessListed(std::vector<Ref<T>>& list, const SceneObject& root) {
  if (!list.empty()) return;
  for (T* found : root.GetAllInChildren<T>(true)) list.emplace_back(found);
}

}  // namespace

void Product::Click() {
  App::LogEditor("Click " + engine::EnumName(_productId));
  _productClickAction(*this);
}

void Product::WrongAction() {
  engine::LogInfo("Product ", engine::EnumName(_productId), ": Wrong Action");
}

// The object stays in view and merely stops answering taps.
void Product::Dispose() {
  SetEnabled(false);
  SetState(false);
}

Ref<SceneObject> Product::HandWp() const {
  return _productView->HandGripWp();
}

float Product::HandGripForce() const {
  return _productView->HandGripForce();
}

// The object's name is the key for both the pick and the usage record, so renaming a stop in the
// scene changes both.
void CameraStop::Visit(Action<> completeCallback) {
  const std::string& id = Owner()->Name();
  Kitchen::KitchenCameraTransition* transition =
      _cameraTransitions.empty() ? nullptr : _filmEditingRules->PickRandomTransition(id, _cameraTransitions);
  // No transition still counts as an arrival, or a caller waiting for the camera would never go
  // on. The callback then runs before Visit returns.
  if (!transition) return completeCallback();
  _storyboardTransitionsCacheHolder->AddUsage(id, transition->Owner()->Name());
  transition->Enter({}, std::move(completeCallback));
}

void ProductKit::OnCreate() {
  GatherUnlessListed(_products, *Owner());
}

void ProductKit::Init(const Product::ClickAction& productClickAction) {
  for (const auto& product : _products) product->Init(productClickAction);
}

void ProductKit::SetState(bool state) {
  for (const auto& product : _products) product->SetState(state);
}

void ProductKit::SetKitCameraState(bool state, Action<> completeCallback) {
  // Set before Visit, because a kit without transitions calls back inside it, and the callback
  // should already find the flag true.
  _isKitCameraActive = state;
  if (state) Visit(std::move(completeCallback));
}

void ProductKit::Dispose() {
  for (const auto& product : _products) product->Dispose();
}

Product* ProductKit::GetProduct(Kitchen::ProductId productId) const {
  const auto found = std::ranges::find(_products, productId, [](const auto& product) { return product->ProductId(); });
  return found == _products.end() ? nullptr : found->Get();
}

// Compares objects, not kinds: a product with the same id in another kit is not contained.
bool ProductKit::Contains(const Product& product) const {
  return std::ranges::any_of(_products, [&](const auto& own) { return own.Get() == &product; });
}

void ProductGroup::OnCreate() {
  GatherUnlessListed(_productKits, *Owner());
}

void ProductGroup::Init(const Product::ClickAction& productClickAction) {
  for (const auto& kit : _productKits) kit->Init(productClickAction);
}

void ProductGroup::SetState(bool state) {
  for (const auto& kit : _productKits) kit->SetState(state);
}

void ProductGroup::Dispose() {
  for (const auto& kit : _productKits) kit->Dispose();
}

// Builds a new list on every call, in kit order: kits of 3 and 2 products give 5 entries, the
// first kit's three in front.
Products ProductGroup::GetProducts() const {
  Products all;
  for (const auto& kit : _productKits) std::ranges::copy(kit->Products(), std::back_inserter(all));
  return all;
}

void ProductSet::OnCreate() {
  GatherUnlessListed(_productGroups, *Owner());
}

void ProductSet::Init(const Product::ClickAction& productClickAction) {
  for (const auto& group : _productGroups) group->Init(productClickAction);
  SetState(false);
}

void ProductSet::SetState(bool state) {
  for (const auto& group : _productGroups) group->SetState(state);
}

void ProductSet::RotateObject(float x, float y, float z) {
  // The turn is multiplied on the right, hence the set's own axes, and it adds up: two calls with
  // y = 45 leave it turned by 90 degrees.
  Owner()->SetLocalRotation(Owner()->LocalRotation() * engine::FromEuler({x, y, z}));
}

void ProductSet::Skip() {
  for (const auto* camera : Owner()->GetAllInChildren<engine::VirtualCamera>()) camera->Owner()->SetActive(false);
}

void ProductSet::Dispose(bool isHard) {
  // Switching off the root takes everything below it along, so the products' own Dispose isn't
  // needed here.
  if (isHard) return Owner()->SetActive(false);
  for (const auto& group : _productGroups) group->Dispose();
}

Products ProductSet::GetProducts() const {
  Products all;
  for (const auto& group : _productGroups) std::ranges::copy(group->GetProducts(), std::back_inserter(all));
  return all;
}

}  // namespace Gameplays::CollectingFromGroups
