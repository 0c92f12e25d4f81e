/*
 * Turns a villager's moves into parameters of its animator: triggers for single gestures, bools
 * for states that last until they are called off, and floats that choose between variants. Sit
 * also moves the figure with a tween. TakeBurger and Eat belong together: the second takes back
 * the tray that the first one set.
 */
#include "village/villagers/abilities/animation_ability.h"

#include "app/helpers/list_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Village {
namespace {

using Parameter = engine::AnimatorParameter;
// The first letter tells which setter a parameter needs: t for SetTrigger, b for SetBool, f for
// SetFloat.
const Parameter TGreeting = "t_greeting", THungry = "t_hungry", TLookStore = "t_lookStore", THappyJump = "t_happyJump",
                TTakeOrder = "t_takeOrder", TWaveHands = "t_waveHands", TShakeOff = "t_shakeOff", TSitEat = "t_sitEat",
                TLaugh = "t_laugh", TSniffFlower = "t_sniffFlower", TDance = "t_dance", TKickRocks = "t_kickRocks";
const Parameter BTalk = "b_talk", BHear = "b_hear", BChairSit = "b_chairSit", BKitchenSit = "b_kitchenSit";
const Parameter FBurgerStatus = "f_burgerStatus", FWalkType = "f_walkType", FSitEatType = "f_sitEatType";

constexpr float kFullWalk = 2, kTrayWalk = 3;

// The clips sit_down and stand_up are in the air at these times.
constexpr float kSitDownHopAfter = 1, kStandUpHopAfter = 0.5f;
constexpr float kHopSeconds = 0.2f, kHopHeight = 0.1f;

}  // namespace

REFLECT(AnimationAbility, AbstractAbility)

void AnimationAbility::Update() {
  // A small step of time makes the animator take in what was set just before, without waiting for
  // its next regular update.
  Animator().Update(0.01f);
}

void AnimationAbility::GreetingsAnimation() {
  Animator().SetTrigger(TGreeting);
}

void AnimationAbility::LookAtMenu() {
  Animator().SetTrigger(THungry);
}

void AnimationAbility::IdleStore() {
  Animator().SetTrigger(TLookStore);
}

void AnimationAbility::Talk(bool state) {
  Animator().SetBool(BTalk, state);
}

void AnimationAbility::Hear(bool state) {
  Animator().SetBool(BHear, state);
}

void AnimationAbility::HappyJump() {
  Animator().SetTrigger(THappyJump);
}

void AnimationAbility::HungryFall() {
  // One of the two is the trigger that LookAtMenu sets as well.
  Animator().SetTrigger(App::ListExtensions::GetRandomItem<std::string>({"t_hungry2", "t_hungry"}));
}

void AnimationAbility::ShakeOff() {
  Animator().SetTrigger(TShakeOff);
}

void AnimationAbility::Laught() {
  Animator().SetTrigger(TLaugh);
}

void AnimationAbility::SniffFlower() {
  Animator().SetTrigger(TSniffFlower);
}

void AnimationAbility::Dance() {
  Animator().SetTrigger(TDance);
}

void AnimationAbility::KickRock() {
  Animator().SetTrigger(TKickRocks);
}

void AnimationAbility::RecordOrder(bool state) {
  // Only the beginning has a trigger; a call with false changes nothing.
  if (state) Animator().SetTrigger(TTakeOrder);
}

void AnimationAbility::WaveHands() {
  Animator().SetTrigger(TWaveHands);
}

void AnimationAbility::Sit(bool state, const engine::SceneObject& target) {
  Animator().SetBool(BChairSit, state);
  // The tween waits for the clip: sitting down, the hop runs from 1 s to 1.2 s after the call, and
  // standing up from 0.5 s to 0.7 s. It moves the animator's own object, to where the target is at
  // the moment of the call. With this ability as its target, Reset stops a hop that is waiting or
  // under way.
  engine::Tween::Jump(Animator().Owner(), target.Position(), kHopHeight, 1, kHopSeconds)
      .SetDelay(state ? kSitDownHopAfter : kStandUpHopAfter)
      .SetTarget(this);
}

void AnimationAbility::KitchenSit(bool state) {
  Animator().SetBool(BKitchenSit, state);
}

void AnimationAbility::TakeBurger() {
  // Both values hold until Eat changes them, however many other gestures come in between.
  Animator().SetFloat(FBurgerStatus, 1);
  Animator().SetFloat(FWalkType, kTrayWalk);
}

void AnimationAbility::Eat() {
  Animator().SetTrigger(TSitEat);
  // The parameter is a float, but only its two ends are used: a draw of 0.7 gives 1, one of 0.5
  // gives 0.
  Animator().SetFloat(FSitEatType, engine::RandomFloat(0, 1) > 0.5f ? 1 : 0);
  // The burger status goes back to 0 and the walk from 3 to 2, so the tray is gone when the
  // villager gets up.
  Animator().SetFloat(FBurgerStatus, 0);
  Animator().SetFloat(FWalkType, kFullWalk);
}

}  // namespace Village
