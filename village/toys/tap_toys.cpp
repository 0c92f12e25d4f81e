/*
 * Runs the shows of two kinds of tapped toys. Both raise SetInactive on the tap and SetActive at
 * the end, so every show must reach its end or the toy stays inactive. For the animated toy the
 * end comes from outside through ItemUnblock; the casino times its own with a routine.
 */
#include "village/toys/tap_toys.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/sequence.h"

namespace Village {

using engine::Ease;
using engine::Tween;
using engine::Wait;

REFLECT(ClickAnimatorItem, AbstractEventHandler, _itemAnimator, _particles)
REFLECT(ClickAnimatorEventCatcher, Component, _animatorItem, ItemUnblock, PlayFx)
REFLECT(ClickItemPizzaCasino, AbstractEventHandler, _lever, _rotatedPart)

void ClickAnimatorItem::Click() {
  _interactableObject->Raise(&IStatusChangeHandler::SetInactive);
  _itemAnimator->SetTrigger("t_action");
}

void ClickAnimatorItem::ItemUnblock() {
  _interactableObject->Raise(&IStatusChangeHandler::SetActive);
}

void ClickAnimatorItem::PlayFx(int index) {
  // With three effects the indices 0 to 2 play, while -1 and 3 do nothing.
  if (index >= 0 && index < std::ssize(_particles)) _particles[static_cast<std::size_t>(index)]->Play();
}

void ClickItemPizzaCasino::Click() {
  _interactableObject->Raise(&IStatusChangeHandler::SetInactive);
  PullLever();
}

void ClickItemPizzaCasino::PullLever() {
  // The lever is at rest whenever this is read: it is back 0.9 s after the wheel starts, and the
  // next tap counts only after 2.6 s.
  const engine::quat rest = _lever->Rotation();
  engine::Sequence::Create()
      .Append(Tween::Rotate(_lever, rest * engine::FromEuler({0, 0, -50}), 0.2f).SetEase(Ease::InQuart))
      .AppendCallback({this, [this] { engine::Routines::Start(this, SpinWheel()); }})
      .Append(Tween::Rotate(_lever, rest, 0.9f));
}

engine::Routine ClickItemPizzaCasino::SpinWheel() {
  Tween::Spin(_rotatedPart, {0, 0, -90}, 0.6f).SetEase(Ease::InBack);
  // Each wait lasts at least as long as the spin before it, so that no two spins turn the wheel at
  // once.
  co_await Wait::Seconds(0.6f);
  Tween::Spin(_rotatedPart, {0, 0, -720}, 1).SetEase(Ease::Linear);
  co_await Wait::Seconds(1);
  Tween::Spin(_rotatedPart, {0, 0, engine::RandomFloat(-270, -90)}, 0.7f).SetEase(Ease::OutBack);
  // The last spin takes 0.7 s, which leaves the wheel still for 0.3 s before the toy can be tapped
  // again.
  co_await Wait::Seconds(1);
  _interactableObject->Raise(&IStatusChangeHandler::SetActive);
}

}  // namespace Village
