/*
 * Runs the steps of serving by passing each one on to the scene part that does the work, mostly
 * through the shared _servingHolder. The storyboards keep no progress of their own, so later steps
 * rely on what earlier ones left in the holder's parts: packing provides the box, picking is
 * handed that same box, and issuing the order moves picking's tray. Where a method takes an
 * endAnimationCallback, it moves it on to the part, which then decides when the step's animation
 * has ended.
 */
#include "kitchen/stations/assembly/serving/serving_storyboards.h"

#include "app/orders/order.h"
#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/cast/chef.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/stations/assembly/serving/built_burger.h"
#include "kitchen/stations/assembly/serving/issuing_order.h"
#include "kitchen/stations/assembly/serving/packing.h"
#include "kitchen/stations/assembly/serving/packing_animation.h"
#include "kitchen/stations/assembly/serving/picking.h"

namespace Kitchen::Storyboards::Serving {

using engine::Action;

// The lists name the animation methods beside the injected fields, so whoever renames one of these
// members has to rename it here too.
REFLECT(PrepareServing, AbstractPrepareCookingPhaseStoryboard)
REFLECT(ServingPacking, SequenceStoryBoard, _sceneController, _setsFactory, _servingHolder, StartAnimation)
REFLECT(ServingPackingAction, AbstractSwypeGameplayStoryboard, _servingHolder)
REFLECT(ServingPackingReaction, SimpleCinemaStoryBoard, _servingHolder, PackingBoxAnimation, HandAnimation)
REFLECT(ServingPickStart, SimpleCinemaStoryBoard, _buildingBurgerHolder, _servingHolder, MoveTray)
REFLECT(ServingPickGameSequence, SequenceStoryBoard)
REFLECT(IssuingOrder, SimpleCinemaStoryBoard, _orderHolder, _commonHolder, _servingHolder, MoveTray,
        PlayCustomerJoyAnimation)
REFLECT(ServingEnd, SimpleCinemaStoryBoard, _overlayController, PlayParticles)

void ServingPacking::EnterInner() {
  // Packing gets a loader instead of a finished burger, so it picks the parent itself. The loader
  // captures this storyboard, which must therefore still exist whenever packing calls it; the
  // burger id is read right now.
  _servingHolder->Packing()->Init(
      [this](App::BurgerId burger, engine::SceneObject* parent) {
        return _setsFactory->LoadPackingBurger(burger, parent);
      },
      _sceneController->RecipeHolder().BurgerId());
}

void ServingPacking::StartAnimation(Action<> endAnimationCallback) {
  const auto packing = _servingHolder->Packing();
  _servingHolder->PackingAnimation()->StartAnimation(packing->PackingAnimationWp(), packing->GetBurgerTransform(),
                                                     packing->PackingBox(), std::move(endAnimationCallback));
}

Gameplays::Swipe::SwipeGameplayComponentsSettings ServingPackingAction::SwipeGameplayComponentsSettings() {
  return _servingHolder->Packing()->SwipeGameplayComponentsSettings();
}

void ServingPackingReaction::PackingBoxAnimation(Action<> endAnimationCallback) {
  _servingHolder->PackingAnimation()->PackingBoxAnimation(std::move(endAnimationCallback));
}

void ServingPackingReaction::HandAnimation(Action<> endAnimationCallback) {
  _servingHolder->PackingAnimation()->HandAnimation(std::move(endAnimationCallback));
}

void ServingPickStart::EnterInner() {
  // There may be no built burger. Picking then still gets its box, with a null root in place of
  // the burger, and only InitFinalCondition is skipped.
  const auto burger = SceneParts::Serving::BuiltBurger(*_buildingBurgerHolder);
  _servingHolder->Picking()->Init(_servingHolder->Packing()->PackingBox(), burger ? burger->BurgerRoot() : nullptr);
  if (burger) burger->InitFinalCondition();
}

void ServingPickStart::MoveTray(Action<> endAnimationCallback) {
  _servingHolder->Picking()->MoveTray(std::move(endAnimationCallback));
}

void IssuingOrder::EnterInner() {
  const auto& order = _orderHolder->CurrentOrder;
  // The chef is dereferenced without a check, so the common holder must have one before this step
  // is entered.
  _servingHolder->IssuingOrder()->Init(*_commonHolder->Chef(),
                                       order ? order->OrdererInfo.Type : App::CharacterTypeId::Cat);
}

void IssuingOrder::MoveTray() {
  // Takes no callback, unlike ServingPickStart::MoveTray, so nothing here reports when the chef
  // has finished pushing.
  _commonHolder->Chef()->MoveTrayAnimation(_servingHolder->Picking()->Tray());
}

void IssuingOrder::PlayCustomerJoyAnimation() {
  _servingHolder->IssuingOrder()->CustomerJoy();
}

void ServingEnd::PlayParticles() {
  _overlayController->OverlayParticles()->PlayConfettiFx();
}

}  // namespace Kitchen::Storyboards::Serving
