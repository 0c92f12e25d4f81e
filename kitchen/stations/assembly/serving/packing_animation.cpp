/*
 * Runs the packing show, whose stages share one root animator and one stored callback.
 * StartAnimation places and shows the whole rig, takes in the burger and the box, and stores them
 * a callback; the later stages store their own and set a trigger. Events named in OnCreate come
 * back through the animator handler: two pass triggers on to the box, and EndAnimation reports the
 * end of the stage. StartAnimation has to come first, because it supplies the box that those
 * events use.
 */
#include "kitchen/stations/assembly/serving/packing_animation.h"

#include "engine/data/codecs.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/assembly/serving/packing.h"
#include "sound/players/serving_players.h"

namespace Kitchen::SceneParts::Serving {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

REFLECT(PackingAnimation, Component, _burgerRoot, _rootAnimator, _rootAnimatorHandler, _boxParent, _handView,
        _sfxHandler, _sfxPlayer)

void PackingAnimation::OnCreate() {
  constexpr float kGripOverBox = 0.5f;
  // The box handlers look up _packingBox when the event fires, not here. They can therefore be
  // registered before any box is known, and they follow the box of the latest StartAnimation.
  _rootAnimatorHandler->Init({{"EndAnimation", {this, &PackingAnimation::EndAnimation}},
                              {"Packing", {this, [this] { _packingBox->SetAnimationTrigger(TPacking); }}},
                              {"Eat", {this, [this] { _packingBox->SetAnimationTrigger(TEat); }}}});
  _handView->SetGrip(kGripOverBox, 0);
  _sfxPlayer->Init();
}

void PackingAnimation::StartAnimation(Ref<SceneObject> wp, Ref<SceneObject> burgerTransform,
                                      Ref<IPackingBox> packingBox, Action<> endAnimationCallback) {
  _packingBox = packingBox;
  _endAnimationCallback = std::move(endAnimationCallback);
  Owner()->SetPosition(wp->Position());
  Owner()->SetRotation(wp->Rotation());
  // Shown before it takes the burger: under a hidden parent the layers' animators would forget their final look.
  Owner()->SetActive(true);
  if (burgerTransform) {
    burgerTransform->SetParent(&*_burgerRoot, false);
    burgerTransform->SetLocalPosition(engine::vec3(0));
    burgerTransform->SetLocalEulerAngles(engine::vec3(0));
  }
  _packingBox->ReparentTo(*_boxParent);
  _packingBox->SetState(true);
}

void PackingAnimation::PackingBoxAnimation(Action<> endAnimationCallback) {
  _endAnimationCallback = std::move(endAnimationCallback);
  _sfxHandler->PlaySFX(Sound::PackingSFXPlayer::Packing);
  _rootAnimator->SetTrigger(TEat);
}

void PackingAnimation::HandAnimation(Action<> endAnimationCallback) {
  // The caller's callback runs while the rig is still active; only then does Dispose hide it.
  _endAnimationCallback = {this, [this, endAnimationCallback] {
                             endAnimationCallback();
                             Dispose();
                           }};
  _rootAnimator->SetTrigger(TTake);
}

void PackingAnimation::EndAnimation() {
  // The callback may start the next stage, which assigns _endAnimationCallback. Calling a local
  // copy keeps the running function alive while the member is replaced.
  const Action<> callback = _endAnimationCallback;
  callback();
}

}  // namespace Kitchen::SceneParts::Serving
