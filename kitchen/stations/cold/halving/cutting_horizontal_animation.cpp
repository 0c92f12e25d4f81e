/*
 * Moves a knife and two hands through the halving of a product, partly by tweens and partly by
 * clips whose events come in through the handler. TakeKnifeAnimation or TakeKnifeSkip must come
 * before CutAnimation, because they store the product and the reaction that the cut uses. The
 * clip's EndAnimation event hides the hands and tells the caller that the cut is over.
 */
#include "kitchen/stations/cold/halving/cutting_horizontal_animation.h"

#include "app/helpers/animator_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/products/product_view.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ref;
using engine::Tween;
using engine::vec3;

REFLECT(CuttingHorizontalAnimation, Component, _maskotWP, _animator, _knifeRoot, _knifeStartWp, _knifeSliceWp,
        _leftHand, _leftHandRoot, _rightHand)
REFLECT(CuttingHorizontalAnimationHandler, Component, _сuttingHorizontalAnimation, LeftHandGrip, RightHandGrip,
        EndAnimation, ProductReaction)

namespace {

constexpr float kFlatGrip = 0.2f;
constexpr float kKnifeGrip = 2;
constexpr float kGripSeconds = 0.2f;

}  // namespace

void CuttingHorizontalAnimation::Prepare(Ref<ProductView> productView) {
  _productView = productView;
  // Every take starts from the same pose, wherever the last cut left the knife.
  App::TransformExtensions::CopyPose(*_knifeRoot, *_knifeStartWp);
  Owner()->SetActive(true);
  // Copies the local height unconverted, so the hand meets the product's top only if both parents
  // share the same level and scale.
  App::TransformExtensions::SetLocalY(*_leftHandRoot, productView->TopWp()->LocalPosition().y);
}

vec3 CuttingHorizontalAnimation::StartTake(Ref<ProductView> productView) {
  Prepare(productView);
  _productReactionAction = {productView.Get(), &ProductView::PlaySlicePrepare};
  vec3 knife = _knifeSliceWp->Position();
  // Only the height comes from the product. A slice waypoint at (1, 0.9, 2) and a cut at height
  // 1.05 give (1, 1.05, 2).
  knife.y = productView->SliceHorizontalWp()->Position().y;
  return knife;
}

void CuttingHorizontalAnimation::TakeKnifeAnimation(Ref<ProductView> productView) {
  constexpr float kSeconds = 0.8f;
  const vec3 knife = StartTake(productView);
  engine::Sequence::Create()
      .Append(Tween::Move(_knifeRoot, knife, kSeconds))
      .Join(Tween::Rotate(_knifeRoot, _knifeSliceWp->EulerAngles(), kSeconds))
      .AppendCallback({this, [this] { _animator->SetTrigger("t_take"); }});
}

void CuttingHorizontalAnimation::TakeKnifeSkip(Ref<ProductView> productView) {
  // StartTake puts the knife back at its start, so the final pose is set after it.
  _knifeRoot->SetPosition(StartTake(productView));
  _knifeRoot->SetRotation(_knifeSliceWp->Rotation());
  App::AnimatorExtensions::SetTriggerImmediately(*_animator, "t_idle");
  // This path doesn't trigger "t_take", so it sets the grips itself, with no transition time.
  _leftHand->SetGrip(kFlatGrip, 0);
  _rightHand->SetGrip(kKnifeGrip, 0);
}

void CuttingHorizontalAnimation::CutAnimation(Action<> endAnimationCallback) {
  _endAnimationCallback = std::move(endAnimationCallback);
  _animator->SetTrigger("t_slice");
  const auto crumble = [this] {
    // Looked up when the delay is over, on the product stored then. A product without such
    // particles is cut without crumbs.
    const auto crumbs = _productView->ComponentsHolder().GetData<engine::Particles>("HorizonalCutting");
    if (crumbs) crumbs->Play();
  };
  Tween::Call(ProductParticlesDelay, {this, crumble}).SetClock(engine::TweenClock::Real);
}

void CuttingHorizontalAnimation::LeftHandGrip() {
  _leftHand->SetGrip(kFlatGrip, kGripSeconds);
}

void CuttingHorizontalAnimation::RightHandGrip() {
  _rightHand->SetGrip(kKnifeGrip, kGripSeconds);
}

void CuttingHorizontalAnimation::EndAnimation() {
  App::AnimatorExtensions::Reset(*_animator);
  Owner()->SetActive(false);
  // Called last, after the hands are hidden: if the caller took the knife again at once, a later
  // SetActive(false) would hide it.
  _endAnimationCallback();
}

}  // namespace Kitchen::SceneParts::ColdProcessing
