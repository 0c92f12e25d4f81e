/*
 * Lets the bin and the garden bed answer what is carried to them, and shows on the watering can
 * what is being done with it. The targets act in InteractInternal, while the can follows the drag
 * through its handlers and passes its state on to the animator. The bed reaches the can only
 * through the item's event bus.
 */
#include "village/toys/drag_toys.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"

namespace Village {

using Quillet::Core::EventSystem::EventBus;

REFLECT(GarbageDragObject, ReturningEventHandler)
REFLECT(GarbageBucketDragTarget, AbstractTarget, _animator)
REFLECT(WatercanDragObject, ReturningEventHandler, _waterFx, _watercanAnimator)
REFLECT(WatercanDragTarget, AbstractTarget, _completeFx)

void GarbageBucketDragTarget::InteractInternal(EventBus&, engine::SceneObject& visual) {
  engine::Tweens::Kill(&visual);  // after a quick drag it is still being lifted, and would rise out of the bin again
  // The lid stays open during the quarter of a second that the litter needs to reach the bin, and
  // shuts behind it.
  engine::Tween::Move(&visual, Owner()->Position(), 0.25f).OnComplete({this, [this] { OnHoverOverInternal(); }});
}

void GarbageBucketDragTarget::OnHoverInternal() {
  _animator->SetBool("open", true);
}

void GarbageBucketDragTarget::OnHoverOverInternal() {
  _animator->SetBool("open", false);
}

void WatercanDragObject::HoverHandler(AbstractTarget& target) {
  ReturningEventHandler::HoverHandler(target);
  SetState(WatercanState::Work);
  _waterFx->Play();
}

void WatercanDragObject::HoverOverEventHandler(AbstractTarget& target) {
  ReturningEventHandler::HoverOverEventHandler(target);
  _waterFx->Stop();
  SetState(WatercanState::Drag);
}

void WatercanDragObject::GoToOriginPosStartHandler() {
  // Stops the water here too, so that a can sent home straight from the bed doesn't depend on
  // HoverOverEventHandler having come first.
  _waterFx->Stop();
  SetState(WatercanState::Idle);
  ReturningEventHandler::GoToOriginPosStartHandler();
}

void WatercanDragObject::SetState(WatercanState state) {
  // The order of the enum is what the animator sees: Idle is 0, Drag is 1, Work is 2.
  _watercanAnimator->SetInt("state", static_cast<int>(state));
}

void WatercanDragTarget::InteractInternal(EventBus& itemEventBus, engine::SceneObject&) {
  _completeFx->Play();
  itemEventBus.RaiseEvent<IGoToOriginPosHandler>([](IGoToOriginPosHandler& can) { can.GoToOriginPosStartHandler(); });
}

}  // namespace Village
