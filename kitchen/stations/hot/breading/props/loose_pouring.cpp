/*
 * Lets an animated hand take over a container, tip it over a plate and carry it off. Init brings
 * the hand to the plate and hangs the container on it, still where it stood; MoveProductToWaypoint
 * then slides it into the grip. UpdateRotation passes the tilt to the animator and switches the
 * hand's stream. MoveProductOut starts the exit, whose end event hides both and calls back. The
 * container's own stream is switched separately, through SetParticlesState.
 */
#include "kitchen/stations/hot/breading/props/loose_pouring.h"

#include "app/helpers/transform_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/tween.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/stations/hot/common/prepare_animation_transforms.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Pouring {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(BreadingLoosePouringProduct, DataObject, _looseParticles, _inputItem, _visualPivot, _sound)
REFLECT(LoosePouringAnimationObject, Component, _pouringAnimator, _pouringAnimatorHandler, _productWP,
        _pouringParticles)

static void SwitchStream(const Ref<engine::Particles>& stream, bool state) {
  // A stream that is already in the wanted state is left alone, so a call each frame doesn't start
  // it afresh. A missing stream is ignored.
  if (!stream || stream->IsPlaying() == state) return;
  state ? stream->Play() : stream->Stop();
}

void BreadingLoosePouringProduct::SetParticlesState(bool state) {
  SwitchStream(_looseParticles, state);
}

void LoosePouringAnimationObject::Init(Ref<SceneObject> animationWP, Ref<SceneObject> productVisual) {
  using Kitchen::SceneParts::HotProcessing::PrepareAnimationTransforms::Rotate;
  _pouringAnimatorHandler->Init({{"EndAnimation", {this, &Self::EndAnimation}}});
  _productVisual = productVisual;

  SceneObject& rig = *_pouringAnimator->Owner();
  rig.SetParent(&*animationWP);
  rig.SetPosition(animationWP->Position());
  rig.SetActive(true);
  // A step of zero seconds brings the rig into its pose without moving time on. It comes after
  // activation and before the container is hung on _productWP.
  _pouringAnimator->Update(0);
  Rotate(rig, *_productVisual);
  _productVisual->SetParent(&*_productWP);

  // Only the pivot turns to the plate: what the child sees stays as it stands.
  const std::vector<SceneObject*> seen = App::TransformExtensions::GetChildsList(*_productVisual);
  // Walks the list taken beforehand, since detaching changes the pivot's own children.
  for (SceneObject* child : seen) child->SetParent(nullptr);
  Rotate(*_productVisual, rig);
  for (SceneObject* child : seen) child->SetParent(_productVisual.Get());
}

void LoosePouringAnimationObject::MoveProductToWaypoint(Action<> onComplete) {
  constexpr float kSeconds = 0.5f;
  // Zeroes the x angle and keeps the others: (30, 90, 10) turns to (0, 90, 10).
  Tween::RotateLocal(_productVisual, _productVisual->LocalEulerAngles() * engine::vec3(0, 1, 1), kSeconds);
  // Local zero is the grip, because Init made _productWP the parent. The turn takes equally long,
  // so one callback serves for both.
  Tween::MoveLocal(_productVisual, engine::vec3(0), kSeconds).OnComplete(std::move(onComplete));
}

void LoosePouringAnimationObject::UpdateRotation(float normalizedRotation) {
  static const engine::AnimatorParameter FToolWork = "f_toolWork";
  _pouringAnimator->SetFloat(FToolWork, normalizedRotation);
  // It pours at full tilt only: 0.99 stops the stream, 1 starts it.
  SwitchStream(_pouringParticles, normalizedRotation >= 1);
}

void LoosePouringAnimationObject::MoveProductOut(Action<> onComplete) {
  // Stored before the trigger, so that the end event finds it.
  _onEndAnimation = std::move(onComplete);
  _pouringAnimator->SetTrigger("t_out");
}

void LoosePouringAnimationObject::EndAnimation() {
  _productVisual->SetActive(false);
  _pouringAnimator->Owner()->SetActive(false);
  std::exchange(_onEndAnimation, {})();
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Pouring
