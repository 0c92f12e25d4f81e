/*
 * A villager's visit to a food house is carried across a level load by the session service.
 * Reserving the house ties its click handler to the guest; the guest's arrival turns on the
 * collider and saves its position; the tap records the food and loads the village. There the
 * villager's OnStart moves it back and informs its behaviour tree.
 */
#include "village/ai/food_house_visit.h"

#include "app/loading/level_changer.h"
#include "app/saves/session_service.h"
#include "engine/behavior/behavior_tree.h"
#include "engine/data/codecs.h"
#include "engine/navigation/navigation_agent.h"
#include "engine/physics/collider.h"
#include "engine/tween/tween.h"

namespace Village {

REFLECT(CharacterStateHandler, Component, characterId, _sessionService)
REFLECT(FoodHouseClickHandler, Component, _levelChanger, _sessionService)

void CharacterStateHandler::OnStart() {
  const App::CharacterSaveData* saved = _sessionService->TryGetCharacterData(characterId);
  if (!saved || !saved->resumeFlag) return;
  if (auto* agent = Get<engine::NavigationAgent>()) agent->Warp(saved->lastPosition);
  // haveFood is copied because the callback runs later, after the resume flag has been cleared and
  // when the saved record may have changed.
  const auto tellTree = [this, haveFood = saved->haveFood] {
    auto* tree = Get<engine::Behavior::BehaviorTree>();
    if (!tree) return;
    tree->SetVariable("ReturnedFromFoodHouse", true);
    if (haveFood) tree->SetVariable("HaveFood", true);
  };
  engine::Tween::Call(0, {this, tellTree}).SetClock(engine::TweenClock::Real);
  // Once used, the flag is cleared, so that a later start doesn't warp the villager here again.
  _sessionService->ClearResumeFlag(characterId);
}

void CharacterStateHandler::RequestFoodHouse() {
  HasArrived();
  _sessionService->SaveCharacterState(characterId, Owner()->Position());
}

void FoodHouseClickHandler::InitCharacter(CharacterStateHandler& character) {
  // The earlier guest must be unsubscribed while _character still points to it. This also keeps
  // the same guest from being subscribed twice.
  StopWaiting();
  _character = &character;
  _collider = Get<engine::Collider>();
  character.HasArrived += {this, &FoodHouseClickHandler::CharacterHasArrived};
}

void FoodHouseClickHandler::Click() {
  if (!_character) return;
  StopWaiting();
  // The food is recorded before the load begins, since the reopened village reads it in
  // CharacterStateHandler::OnStart. StopWaiting leaves _character set, so its id is still at hand.
  _sessionService->SetHaveFoodFlag(_character->CharacterId(), true);
  _levelChanger->StartLoadLevel(App::LevelId::Village, true);
}

void FoodHouseClickHandler::CharacterHasArrived() {
  _collider->SetEnabled(true);
}

void FoodHouseClickHandler::StopWaiting() {
  if (_character) _character->HasArrived -= {this, &FoodHouseClickHandler::CharacterHasArrived};
}

}  // namespace Village
