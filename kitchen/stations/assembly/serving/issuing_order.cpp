/*
 * Stages the hand-over of the order. Init puts the chef at its waypoint, loads the customer's
 * figure under the seat waypoint, shows the scene and sits the customer down. The figure is kept
 * in _currentCustomer, and CustomerJoy plays on that same figure, so Init has to come first.
 */
#include "kitchen/stations/assembly/serving/issuing_order.h"

#include "engine/data/codecs.h"
#include "gameplays/characters/character_visual.h"
#include "kitchen/core/cast/chef.h"
#include "kitchen/core/composition/factories.h"

namespace Kitchen::SceneParts::Serving {

using App::CharacterTypeId;

REFLECT(IssuingOrder, Component, _chefWp, _customerWp, _trayWp, _container)

namespace {

/// The tall and the broad shrink a little, so that one shot fits everybody.
float CustomerScale(CharacterTypeId type) {
  if (type == CharacterTypeId::Giraffe) return 1.25f;
  return type == CharacterTypeId::Elephant ? 1.5f : 1.6f;
}

}  // namespace

void IssuingOrder::Init(Common::IChef& chef, CharacterTypeId customerId) {
  chef.MoveInstant(_chefWp);
  chef.SetState(true);

  _currentCustomer = InstantiateCustomer(customerId);
  engine::SceneObject& figure = *_currentCustomer->Owner();
  // The size comes from _customerWp, which InstantiateCustomer has just scaled for this kind. The
  // figure's own scale is set to 1 so that the two do not multiply: an elephant ends up at 1.5 × 1
  // under its waypoint.
  figure.SetLocalScale(engine::vec3(1));
  if (engine::SceneObject* shadow = figure.Find("ShadowWP")) shadow->SetActive(false);
  Owner()->SetActive(true);
  _currentCustomer->SetKitchenSittingState();
}

void IssuingOrder::CustomerJoy() {
  _currentCustomer->PlayKitchenJoyAnimation();
}

Village::CharacterVisual* IssuingOrder::InstantiateCustomer(CharacterTypeId customerId) {
  _customerWp->SetLocalScale(engine::vec3(CustomerScale(customerId)));
  Village::CharacterVisual* customer = LoadCustomerTemplate(customerId);
  return customer ? customer : LoadCustomerTemplate(CharacterTypeId::Cat);
}

Village::CharacterVisual* IssuingOrder::LoadCustomerTemplate(CharacterTypeId customerId) {
  return _container->Instantiate<Village::CharacterVisual>(TaggedFactory::NameOf("[Regular]", customerId),
                                                           &*_customerWp);
}

}  // namespace Kitchen::SceneParts::Serving
