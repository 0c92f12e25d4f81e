/*
 * Holds two ways of fetching the knife: a step in which it is tapped, and a cinema that needs no
 * input. The tap step may skip itself, by a chance that grows with each skip, and otherwise ends
 * only when the knife has been taken. The cinema sets up its scene on entering, offers the taking
 * and the carrying off singly or chained, and puts everything back on leaving.
 */
#include "kitchen/stations/cold/knife/pick_knife_storyboards.h"

#include "engine/data/codecs.h"
#include "gameplays/input/base_input_item.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/stations/cold/knife/pick_knife.h"
#include "kitchen/stations/cold/knife/pick_knife_cinema.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen {

REFLECT(PickKnife, AbstractTapGameplayStoryboard, _coldProcessingHolder, _kitchenSceneController,
        StartShowKnifeAnimation)

void PickKnife::StartShowKnifeAnimation() {
  _coldProcessingHolder->PickKnife()->Show();
}

InputManager::InputItems PickKnife::Items() {
  return {_coldProcessingHolder->PickKnife()->KnifeInputItem()};
}

PickKnife::TutorialSettings PickKnife::GetTutorialSettings() {
  const auto knife = _coldProcessingHolder->PickKnife();
  return {
      {Gameplays::ShakeTutorialLayerSettings({knife->TutorialItem()}, 1),
       Gameplays::MaskotTutorialLayerSettings(knife->MaskotWP(), Gameplays::MaskotTutorialLayerAction::ShowToRight)}};
}

bool PickKnife::CheckForAutoSkip() {
  constexpr float kChanceGained = 0.33f;
  // The sequentor's parameter forces the step. Otherwise a chance of 0 skips it for sure, and
  // anything between 0 and 1 is drawn by lot.
  const bool played = _kitchenSceneController->RecipeSequentor().GetParam<bool>() || _useChance >= 1 ||
                      (_useChance > 0 && engine::RandomFloat(0, 1) < _useChance);
  // Playing resets the chance, so the next time is skipped unless forced. Skips raise it from 0 to
  // 0.33, 0.66, 0.99 and then 1, where it is capped: after four skips in a row the fifth time is
  // sure to play.
  _useChance = played ? 0 : std::min(_useChance + kChanceGained, 1.0f);
  return !played;
}

void PickKnife::EndGameplay() {
  _tutorialController->SetActive(false);
  // Exit waits for the animation's end, so the next step doesn't start while the knife is still on
  // its way.
  _coldProcessingHolder->PickKnife()->Take({this, [this] { Exit(); }});
}

namespace Storyboards::ColdProcessing {

REFLECT(PickKnifeCinema, SimpleCinemaStoryBoard, _coldProcessingHolder, TakeKnife, TakeAway, TakeAndAway)

void PickKnifeCinema::EnterInner() {
  _coldProcessingHolder->PickKnifeCinema()->Init();
}

void PickKnifeCinema::TakeKnife(engine::Action<> callback) {
  _coldProcessingHolder->PickKnifeCinema()->TakeKnife(std::move(callback));
}

void PickKnifeCinema::TakeAway(engine::Action<> callback) {
  _coldProcessingHolder->PickKnifeCinema()->TakeAway(std::move(callback));
}

void PickKnifeCinema::TakeAndAway(engine::Action<> callback) {
  // The caller's callback is handed to the second part only, so it runs once, after the knife has
  // been carried off.
  TakeKnife({this, [this, callback] { TakeAway(callback); }});
}

void PickKnifeCinema::ExitInner() {
  // Runs on leaving, whichever of the animations was played, so the next entry finds hand and
  // knife at their start.
  _coldProcessingHolder->PickKnifeCinema()->Dispose();
}

}  // namespace Storyboards::ColdProcessing
}  // namespace Kitchen
