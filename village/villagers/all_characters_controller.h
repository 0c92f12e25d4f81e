#pragma once

#include <vector>

#include "app/ids.h"
#include "engine/container/services.h"
#include "gameplays/input/i_clickable.h"
#include "village/villagers/bubble.h"

namespace engine {
class SignalBus;
}
namespace Village::AI::ActivitiesSystem {
class FoodHouse;
}

namespace Village {

class CharacterOld;

/// Knows the simple villagers of the scene, and tells the signal bus when one is tapped.
class AllCharactersController : public engine::Component {
  REFLECTED(AllCharactersController)
 public:
  const std::vector<engine::Ref<CharacterOld>>& GetAllCharacters() const { return _characters; }
  void Register(CharacterOld* character);
  void Unregister(CharacterOld* character);
  void OnCharacterClicked(const CharacterOld& character, AI::ActivitiesSystem::FoodHouse* foodHouse);

 private:
  engine::Injected<engine::SignalBus> _signals;

  std::vector<engine::Ref<CharacterOld>> _characters;
};

/// A simple villager, without abilities or role: it stands where the scene puts it and always wants the same burger.
class CharacterOld : public engine::Component, public InputManager::IClickable {
  REFLECTED(CharacterOld)
 public:
  /// Shows its wish and can be tapped.
  void Placed();
  void Unplaced();
  App::BurgerId GetFoodWish() const { return _foodWish; }
  void GetNewWish() { _foodWish = _wishBurger; }
  void ShowWish() { _bubble->Show(); }
  void HideWish() { _bubble->Hide(); }
  void Click() override { _controller->OnCharacterClicked(*this, _foodHouse.Get()); }

 protected:
  void OnCreate() override;
  void OnEnable() override { _controller->Register(this); }
  void OnDisable() override;
  void OnStart() override { Placed(); }

 private:
  engine::Injected<AllCharactersController> _controller;
  engine::Ref<Bubble> _bubble;
  engine::Ref<AI::ActivitiesSystem::FoodHouse> _foodHouse;
  App::BurgerId _wishBurger = App::BurgerId::None;

  App::BurgerId _foodWish = App::BurgerId::None;
  engine::Ref<engine::Collider> _collider;  // on its own object
};

}  // namespace Village
