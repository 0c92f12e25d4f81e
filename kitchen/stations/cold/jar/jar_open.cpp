/*
 * Plays the opening of a jar as one animation clip whose events do the work. Prepare places the
 * hands and remembers the product view, PlayOpenAnimation fires the trigger, and the events then
 * move the lid, show the effects and finally run the stored callback. Prepare has to come first,
 * because several events use the view it stores.
 */
#include "kitchen/stations/cold/jar/jar_open.h"

#include "app/helpers/transform_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/products/product_view.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Ref;

REFLECT(JarOpen, Component, _animator, _dropFx, _handRHeight, _rightHandRView, _handLParent, ReparentCap, DisableCap,
        RightHandGrip, PlayDropFx, ProductReaction, ReparentJar, CompleteAnimation)

void JarOpen::Prepare(Ref<engine::SceneObject> wp, Ref<ProductView> productView) {
  _productView = productView;
  // Only the position is taken over; the hands keep their own rotation.
  Owner()->SetPosition(wp->Position());
  // Fits the right hand to the jar: a `TopWp` at local height 0.3 puts `_handRHeight` at local
  // height 0.3.
  App::TransformExtensions::SetLocalY(*_handRHeight, productView->TopWp()->LocalPosition().y);
  Owner()->SetActive(true);
}

void JarOpen::PlayOpenAnimation(engine::Action<> completeAnimationCallback) {
  // Stored before the trigger, since the clip's last event calls it.
  _completeAnimationCallback = std::move(completeAnimationCallback);
  _animator->SetTrigger(TOpenJar);
}

void JarOpen::Dispose() {
  // The view is null if Prepare has not run. The jar is hidden by itself, as it hangs under the
  // hands only once ReparentJar has been called.
  if (_productView) _productView->Owner()->SetActive(false);
  Owner()->SetActive(false);
}

void JarOpen::ReparentCap() {
  _productView->ProductJarCap()->SetParent(&*_handRHeight);
}

void JarOpen::DisableCap() {
  _productView->ProductJarCap()->SetActive(false);
}

void JarOpen::RightHandGrip() {
  _rightHandRView->SetGrip(1.5f, 0);
}

void JarOpen::PlayDropFx() {
  _dropFx->Play();
}

void JarOpen::ProductReaction() {
  _productView->PlayJarOpenReaction();
}

void JarOpen::ReparentJar() {
  _productView->Owner()->SetParent(&*_handLParent);
}

void JarOpen::CompleteAnimation() {
  _completeAnimationCallback();
}

}  // namespace Kitchen::SceneParts::ColdProcessing
