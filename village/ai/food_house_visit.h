#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/core/event.h"
#include "engine/objects/component.h"
#include "gameplays/input/i_clickable.h"

namespace App {
class LevelChanger;
class SessionService;
}  // namespace App

namespace Village {

/// Keeps a villager's place at a food house until the village opens again. Then the variables "ReturnedFromFoodHouse"
/// and "HaveFood" tell its behaviour tree how the visit went.
class CharacterStateHandler : public engine::Component {
  REFLECTED(CharacterStateHandler)
 public:
  const std::string& CharacterId() const { return characterId; }
  /// It has walked in, and waits to be served.
  void RequestFoodHouse();

  engine::Event<> HasArrived;

 protected:
  void OnStart() override;

 private:
  std::string characterId;
  engine::Injected<App::SessionService> _sessionService;
};

/// A food house that can be tapped once its guest has arrived: the guest is fed, and the village opens anew.
class FoodHouseClickHandler : public engine::Component, public InputManager::IClickable {
  REFLECTED(FoodHouseClickHandler)
 public:
  /// From now on it waits for this guest alone.
  void InitCharacter(CharacterStateHandler& character);
  void Click() override;

 protected:
  void OnDisable() override { StopWaiting(); }

 private:
  void CharacterHasArrived();
  void StopWaiting();

  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<App::SessionService> _sessionService;

  engine::Ref<CharacterStateHandler> _character;
  engine::Ref<engine::Collider> _collider;
};

}  // namespace Village
