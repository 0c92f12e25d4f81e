/*
 * Lists the simple villagers that are enabled and turns a tap on one into a signal. On start a
 * villager copies its set wish, shows its bubble and turns its collider on. A tap goes through the
 * controller, which fires the wish and the food house on the bus.
 */
#include "village/villagers/all_characters_controller.h"

#include <algorithm>

#include "engine/container/signal_bus.h"
#include "engine/data/codecs.h"
#include "engine/physics/collider.h"
#include "village/ai/food_house.h"
#include "village/signals.h"

namespace Village {

REFLECT(AllCharactersController, Component, _signals)
REFLECT(CharacterOld, Component, _controller, _bubble, _foodHouse, _wishBurger)

void AllCharactersController::Register(CharacterOld* character) {
  // Registering again must not list a villager twice.
  if (std::find(_characters.begin(), _characters.end(), character) == _characters.end()) {
    _characters.push_back(character);
  }
}

void AllCharactersController::Unregister(CharacterOld* character) {
  std::erase(_characters, character);
}

void AllCharactersController::OnCharacterClicked(const CharacterOld& character,
                                                 AI::ActivitiesSystem::FoodHouse* foodHouse) {
  _signals->Fire(Common::Signals::CharacterClickedSignal{character.GetFoodWish(), foodHouse});
}

void CharacterOld::OnCreate() {
  // Placed and Unplaced use the collider unchecked, so it has to be found before either runs.
  _collider = Get<engine::Collider>();
}

void CharacterOld::OnDisable() {
  if (_controller) _controller->Unregister(this);  // at the scene's end it may have gone first
}

void CharacterOld::Placed() {
  GetNewWish();
  ShowWish();
  _collider->SetEnabled(true);
}

void CharacterOld::Unplaced() {
  HideWish();
  _collider->SetEnabled(false);
}

}  // namespace Village
