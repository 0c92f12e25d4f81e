/*
 * Runs the station where a knife takes the end off a product. Init loads the product and lines up
 * the rig, the left hand and the swipe with the points it carries; Cutting and WaitForEndAnimation
 * then wait for ends that the clips report. All three store into the one _endAnimationCallback, so
 * each should be called only after the previous end has arrived, or the earlier caller is never
 * told.
 */
#include "kitchen/stations/cold/remove_part/remove_part.h"

#include "app/helpers/animator_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"

namespace Kitchen::SceneParts::ColdProcessing::RemovePart {

using engine::Action;

REFLECT(Product, Component, _leftHandGripForce, _cuttingLine, _leftHandGripWp, _tutorLineWp, _cuttedParts)
REFLECT(RemovePart, Component, _animationParent, _removedPartParent, _leftHandWp, _animator, _animatorHandler,
        _rightHandView, _leftHandView)

void Product::ReparentCuttedPart(engine::SceneObject* parent) {
  for (const auto& part : _cuttedParts) part->SetParent(parent);
}

void Product::Dispose() {
  // After ReparentCuttedPart the parts hang under another object, so hiding Owner() alone would
  // not reach them.
  for (const auto& part : _cuttedParts) part->SetActive(false);
  Owner()->SetActive(false);
}

void RemovePart::OnCreate() {
  // Two events lead to the same method; who is told depends on the callback stored at that moment.
  const Action<> end{this, &RemovePart::EndAnimation};
  // The product is looked up when the event fires, because Init loads it only after this component
  // has been created.
  const Action<> hold{this, [this] { _leftHandView->SetGrip(_product->LeftHandGripForce(), 0.2f); }};
  _animatorHandler->Init({{"SetGripHandL", hold}, {"CutEnding", end}, {"EndAnimation", end}});
}

void RemovePart::Init(const LoadProductDelegate& loadProduct, ProductId productId, engine::Ref<engine::SceneObject> wp,
                      Action<> endAnimationCallback) {
  _endAnimationCallback = std::move(endAnimationCallback);
  // The pose comes first: the product is created under Owner(), and the rig and hand are placed by
  // its points below.
  App::TransformExtensions::CopyPose(*Owner(), *wp);
  _product = loadProduct(productId, Owner());
  _swipe = {nullptr, _product->TutorLineWp(), std::make_shared<Gameplays::Swipe::FloatTargetVectorGetter>(180.0f)};
  _animationParent->SetPosition(_product->CuttingLineWp()->Position());
  _leftHandWp->SetPosition(_product->LeftHandGripWp()->Position());
  _product->ReparentCuttedPart(&*_removedPartParent);
  Owner()->SetActive(true);
  _rightHandView->SetGrip(2, 0);
  _leftHandView->SetGrip(0.2f, 0);
}

void RemovePart::Cutting(Action<> endAnimationCallback) {
  _endAnimationCallback = std::move(endAnimationCallback);
  _animator->SetTrigger("t_cut");
}

void RemovePart::WaitForEndAnimation(Action<> endAnimationCallback) {
  const auto clear = [this, endAnimationCallback] {
    _product->Dispose();
    App::AnimatorExtensions::Reset(*_animator);  // the next end must find its carrier at rest
    Owner()->SetActive(false);
    // The caller is told last, so that it finds the station already cleared.
    endAnimationCallback();
  };
  _endAnimationCallback = {this, clear};
}

void RemovePart::EndAnimation() {
  _endAnimationCallback();
}

}  // namespace Kitchen::SceneParts::ColdProcessing::RemovePart
