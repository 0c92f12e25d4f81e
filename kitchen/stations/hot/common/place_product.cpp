/*
 * Runs a hand that carries a product to a target, paced by two events of the animator handler.
 * SetTarget has to come first, since "Reparent" lands the product on the stored target.
 * PlayPlaceAnimation then switches the owner on and grips the product, and "EndAnimation" calls
 * the stored callback.
 */
#include "kitchen/stations/hot/common/place_product.h"

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

REFLECT(PlaceProduct, Component, _handView, _setPositionRoot, _wpProduct, _animatorHandler)

void PlaceProduct::OnCreate() {
  _animatorHandler->Init({{"Reparent", {this, [this] { _handView->Land(_target.Get(), HandView::GrippingTime); }}},
                          {"EndAnimation", {this, [this] { _onComplete(); }}}});
}

void PlaceProduct::SetTarget(Ref<SceneObject> target) {
  _setPositionRoot->SetPosition(target->Position());
  _target = target;
}

void PlaceProduct::PlayPlaceAnimation(GrabbableRef element, Action<> onComplete) {
  Owner()->SetActive(true);
  _handView->Grab(element, &*_wpProduct, HandView::GrippingTime, true);
  _handView->ApplyOffset(element);
  _onComplete = std::move(onComplete);
}

}  // namespace Kitchen::SceneParts::HotProcessing
