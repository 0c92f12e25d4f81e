/*
 * Connects the steps of choosing one extra to the picking scene. The start generates products and
 * has them shown, the action offers their touch targets and records the tapped one in the serving
 * holder, and the reaction reads it back from there to animate it. The holder is their only link,
 * so the action must have recorded a product before the reaction runs.
 */
#include "kitchen/stations/assembly/serving/pick_storyboards.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/assembly/serving/picking.h"

namespace Kitchen::Storyboards::Serving::Pick {

REFLECT(PickComposition, SequenceStoryBoard)
REFLECT(PickCompositionStart, SimpleCinemaStoryBoard, _servingHolder, _generator, ShowComposition)
REFLECT(PickCompositionAction, BaseTapGameplayStoryboard, _servingHolder)
REFLECT(PickCompositionReaction, SimpleCinemaStoryBoard, _servingHolder, PickAnimation)

void PickCompositionStart::ShowComposition(engine::Action<> endAnimationCallback) {
  // Without a generator an empty list is passed on. Nothing slides in, but the callback still
  // arrives, so the start can end.
  if (!_generator) engine::LogWarning(DebugName(), " has no _generator, so it offers nothing");
  _servingHolder->Picking()->ShowComposition(_generator ? _generator->Generate() : std::vector<ProductId>(),
                                             std::move(endAnimationCallback));
}

PickCompositionAction::Choices PickCompositionAction::GetInputItems() {
  return _servingHolder->Picking()->GetInputItems();
}

PickCompositionAction::TutorialSettings PickCompositionAction::GetTutorialSettings() {
  const auto picking = _servingHolder->Picking();
  return Gameplays::Common::GameplayTutorialSettings(
      Gameplays::ShakeTutorialLayerSettings(picking->GetTutorialItems(), 1),
      Gameplays::MaskotTutorialLayerSettings(picking->MaskotWP(), Gameplays::MaskotTutorialLayerAction::ShowToLeft));
}

void PickCompositionReaction::PickAnimation(engine::Action<> endAnimationCallback) {
  _servingHolder->Picking()->PickProduct(_servingHolder->ProductId(), std::move(endAnimationCallback));
}

}  // namespace Kitchen::Storyboards::Serving::Pick
