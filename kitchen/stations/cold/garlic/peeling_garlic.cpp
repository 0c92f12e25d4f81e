/*
 * Plays the smashing of one garlic, driven by named events in the animation clips. Prepare hangs
 * the product in the scene, AnimatePeelingGarlic shows the hands, and Hit sets the trigger; the
 * shake, the swap of bulb for cloves and the callbacks then follow from the events. All waiting
 * steps share _nextStepAction, so the action for an event has to be stored before that event
 * fires.
 */
#include "kitchen/stations/cold/garlic/peeling_garlic.h"

#include "engine/animation/animator.h"
#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/physics/explosion.h"
#include "kitchen/core/products/product_view.h"
#include "sound/players/peeling_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(PeelingGarlic, Component, _animationHandler, _animationObject, _hitParticles, _peelParticles, _garlicParent,
        _partialGarlic, _explosionEpicenter, _explosionForce, _rightHandView, _leftHandView, _explosionCameraImpulse,
        _shakeForce, _clickZone, _sfxHandler)

void PeelingGarlic::OnCreate() {
  // "MoveCamera" and "EndAnimation" lead to the same method, so which step goes on depends only on
  // the action stored at that moment.
  _animationHandler->Init({{"SmashGarlic", {this, &PeelingGarlic::SmashGarlic}},
                           {"PeelGarlic", {this, &PeelingGarlic::PeelGarlic}},
                           {"MoveCamera", {this, &PeelingGarlic::NextStep}},
                           {"EndAnimation", {this, &PeelingGarlic::NextStep}}});
}

engine::Ref<InputManager::IInputItem> PeelingGarlic::ClickItem() const {
  return _clickZone;
}

void PeelingGarlic::Prepare(engine::Ref<ProductView> product) {
  Owner()->SetActive(true);
  // Under this parent the bulb disappears together with it when PeelGarlic switches the parent
  // off.
  product->Owner()->SetParent(_garlicParent.Get());
}

void PeelingGarlic::AnimatePeelingGarlic(engine::Action<> onComplete) {
  _animationObject->Owner()->SetActive(true);
  _rightHandView->SetGrip(3, 0);
  _leftHandView->SetGrip(1, 0);
  SetAction(std::move(onComplete));
}

void PeelingGarlic::Hit() {
  _sfxHandler->PlaySFX(Sound::PeelingGarlicSFXPlayer::Peel);
  // Only the sound starts right here. The shake, the particles and the burst wait for the clip's
  // events.
  _animationObject->SetTrigger(ActionTrigger);
}

void PeelingGarlic::Dispose() {
  // Undoes the activations of Prepare and AnimatePeelingGarlic, and hides both bulb and cloves,
  // whether or not PeelGarlic has run.
  Owner()->SetActive(false);
  _animationObject->Owner()->SetActive(false);
  _garlicParent->SetActive(false);
  _partialGarlic->SetActive(false);
}

void PeelingGarlic::SmashGarlic() {
  _explosionCameraImpulse->Generate(_shakeForce);
  _hitParticles->Play();
}

void PeelingGarlic::PeelGarlic() {
  _peelParticles->Play();
  _garlicParent->SetActive(false);
  // The loose pieces are switched on before the explosion, so they are active when it deals out
  // its impulses.
  _partialGarlic->SetActive(true);
  Explosion(_explosionEpicenter->Position(), 0.1f, _explosionForce.x, _explosionForce.y).Explode();
}

void PeelingGarlic::NextStep() {
  // The slot isn't emptied, so a further event repeats the same action until SetAction replaces
  // it.
  _nextStepAction();
}

}  // namespace Kitchen::SceneParts::ColdProcessing
