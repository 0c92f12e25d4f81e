/*
 * Feeds a villager's animator with the pace it really moves at, starts its kitchen animations and
 * manages its props. Named events from the animator handler hide the tray or show the spatula for
 * a while. An ordered burger can stand in for the usual one until the props are put away.
 */
#include "gameplays/characters/character_visual.h"

#include "app/helpers/animator_extensions.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/world.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Village {
namespace {

constexpr float kSpatulaSeconds = 2;
constexpr float kFastestPace = 3;  // metres per second; anything faster was put down somewhere else

}  // namespace

REFLECT(CharacterVisual, Component, _typeId, _variantId, _animator, _universalAnimatorHandler, _eatBurgerBone, _tray,
        _burger, _spatula, SetKitchenSittingState, PlayKitchenJoyAnimation)
REFLECT(CharacterShadow, Component)

void CharacterVisual::OnCreate() {
  if (!_universalAnimatorHandler) return;
  _universalAnimatorHandler->Init({{"OffTray", {this, &CharacterVisual::HideTray}},
                                   {"TurnScapula", {this, &CharacterVisual::ShowSpatulaForAWhile}}});
}

void CharacterVisual::OnEnable() {
  // Otherwise a villager switched on in a new place would seem to have run there within one frame.
  _lastPosition = Owner()->Position();
  // No two villagers breathe or blink in step.
  for (engine::Animator* animator : Owner()->GetAllInChildren<engine::Animator>()) {
    animator->SetFloat("f_offset", engine::RandomFloat(0, 1));
  }
}

void CharacterVisual::OnLateUpdate() {
  static const engine::AnimatorParameter kPace = "f_pace";
  // Avoids a division by zero while time stands still. The last position is kept, so movement
  // meanwhile counts in the next frame that has time.
  if (engine::Time::Delta() <= 0) return;
  const engine::vec3 step = Owner()->Position() - _lastPosition;
  _lastPosition = Owner()->Position();
  // Height is left out. A step of 0.02 m in 0.016 s gives a pace of 1.25; a jump of 1 m in the
  // same time gives 62.5 and is sent as 0.
  const float pace = glm::length(engine::vec2(step.x, step.z)) / engine::Time::Delta();
  _animator->SetFloat(kPace, pace < kFastestPace ? pace : 0);
}

void CharacterVisual::SetKitchenSittingState() {
  App::AnimatorExtensions::SetBoolImmediately(*_animator, "b_kitchenSit", true);
}

void CharacterVisual::PlayKitchenJoyAnimation() {
  _animator->SetTrigger("t_kitchenHappy");
}

void CharacterVisual::PutPropsAway() {
  for (engine::SceneObject* prop : {Tray(), Burger(), Spatula()}) {
    if (prop) prop->SetActive(false);
  }
  SetOrderedBurger(nullptr);
}

void CharacterVisual::ReplaceBurger(engine::SceneObject& model) {
  // The model belongs to this villager from the call on, so it is destroyed if there is no burger
  // to hang it on.
  if (!_burger) return engine::World::Destroy(&model);
  model.SetParent(_burger.Get(), false);
  SetOrderedBurger(&model);
}

void CharacterVisual::SetOrderedBurger(engine::SceneObject* model) {
  if (_orderedBurger) engine::World::Destroy(_orderedBurger.Get());
  _orderedBurger = model;
  // Only the renderer is switched off. The ordered model is a child of the usual burger and would
  // vanish with it if the whole object were made inactive.
  if (auto* usual = _burger ? _burger->Get<engine::Renderer>() : nullptr) usual->SetEnabled(!model);
}

void CharacterVisual::HideTray() {
  if (_tray) _tray->SetActive(false);
}

void CharacterVisual::ShowSpatulaForAWhile() {
  _spatula->SetActive(true);
  // A second turn gets its full time: shown at 0 and again at 1.5 seconds, the spatula hides at
  // 3.5, not at 2.
  _hideSpatula.Kill();
  _hideSpatula = engine::Tween::Call(kSpatulaSeconds, {this, [this] { _spatula->SetActive(false); }});
}

void CharacterShadow::OnLateUpdate() {
  const engine::SceneObject* parent = Owner()->Parent();
  // Undoing the parent's rotation leaves the shadow with none of its own, however the villager
  // turns.
  if (parent) Owner()->SetLocalRotation(glm::inverse(parent->Rotation()));
}

}  // namespace Village
