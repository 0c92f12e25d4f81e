/*
 * Brings a product from its plate or board into the basket and reports when the scene may go on. A
 * one-piece product is tweened to its place and calls back there. A physics product is tweened to
 * the plate of the rig, then a clip tips it, and the clip's events release the content, let the
 * camera go and mark the end. One stored callback serves both waits, so WaitForAnimationEnd has to
 * come after PlaceProductAnimation has reported.
 */
#include "kitchen/stations/hot/fryer/place_product.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/stations/hot/fryer/frying_product.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(PlaceProductDragNDrop, Component, _root, _dragPlane, _dropTarget)
REFLECT(PlaceProduct, Component, _dragNDrop, _productPrepareWp, _prepareDuration, _prepareEase, _placementDuration,
        _placementEase, _animObjectRoot, _animatorHandler, _animator, _plateWp, _plateHand)

void PlaceProduct::Init(Ref<SceneObject> cellProductWp) {
  _animatorHandler->Init({{"ReleaseContent", {this, &PlaceProduct::ReleaseContent}},
                          {"MoveCamera", {this, &PlaceProduct::CallBack}},
                          {"EndAnimation", {this, &PlaceProduct::EndAnimation}}});
  _animObjectRoot->SetParent(&*cellProductWp);
  _animObjectRoot->SetLocalPosition(vec3(0));
  Owner()->SetActive(true);
}

void PlaceProduct::TakePlate(Ref<SceneObject> plate) {
  _plateHand->SetParent(&*plate, false);
  _plateHand->SetActive(true);
}

void PlaceProduct::ProductPrepare(Ref<SceneObject> carrier, Action<> endCallback) {
  Tween::Move(carrier, _productPrepareWp->Position(), _prepareDuration)
      .SetEase(_prepareEase)
      .OnComplete(std::move(endCallback));
}

void PlaceProduct::PlaceProductAnimation(Ref<FryingProduct> product, Ref<SceneObject> parentWp, Action<> endCallback) {
  _fryingProduct = product;
  _productReparentWp = parentWp;
  _endAnimationCallback = std::move(endCallback);
  _isPhysicsProduct = product->IsPhysicsProduct();
  _hasClipEnded = false;

  // A physics product travels with its carrier, to be tipped later; one piece goes straight under
  // the basket's point. Either way the target is zero in the new parent's space.
  SceneObject* moving = _isPhysicsProduct ? &*product->ParentRoot() : product->Root();
  moving->SetParent(_isPhysicsProduct ? &*_plateWp : &*parentWp);
  engine::Sequence::Create()
      .Append(Tween::MoveLocal(moving, vec3(0), _placementDuration).SetEase(_placementEase))
      .Join(Tween::RotateLocal(moving, vec3(0), _placementDuration))
      .OnComplete({this, &PlaceProduct::OnPlaced});
}

void PlaceProduct::WaitForAnimationEnd(Action<> endCallback) {
  // A long camera move may have outlasted the clip.
  if (!_isPhysicsProduct || _hasClipEnded) return endCallback();
  // Replaces the callback that let the camera go, so EndAnimation will report to this waiter.
  _endAnimationCallback = std::move(endCallback);
}

void PlaceProduct::Dispose() {
  // Init hung the rig on the basket's point; left there, it would not be hidden with this object.
  _animObjectRoot->SetParent(Owner());
  Owner()->SetActive(false);
}

void PlaceProduct::OnPlaced() {
  if (!_isPhysicsProduct) return CallBack();
  // The pieces must be free before the plate tips, or they would stay fixed to it.
  _fryingProduct->SetPhysicsState(true);
  _animator->SetTrigger("t_addProduct");
}

void PlaceProduct::ReleaseContent() {
  _fryingProduct->Root()->SetParent(&*_productReparentWp);
}

void PlaceProduct::EndAnimation() {
  _hasClipEnded = true;
  CallBack();
}

void PlaceProduct::CallBack() {
  // A copy is run because the callback may lead to WaitForAnimationEnd, which assigns the member;
  // the function would then be replaced while it is still running.
  const Action<> callback = _endAnimationCallback;
  callback();
}

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
