#pragma once

#include "app/ids.h"
#include "engine/core/lifetime.h"

namespace Village::AI::ActivitiesSystem {
class FoodHouse;
class Watercan;
class WatercanHolder;
}  // namespace Village::AI::ActivitiesSystem

/// What the village's signal bus carries.
namespace Village::Common::Signals {

/// All that moves in the village shall stand still, or go on.
struct PauseGameSignal {};
struct ResumeGameSignal {};

/// The watering can was put on its holder, or taken off.
struct WatercanPlacedSignal {
  engine::Ref<AI::ActivitiesSystem::Watercan> Watercan;
  engine::Ref<AI::ActivitiesSystem::WatercanHolder> Holder;
};
struct WatercanRemovedSignal {
  engine::Ref<AI::ActivitiesSystem::Watercan> Watercan;
  engine::Ref<AI::ActivitiesSystem::WatercanHolder> Holder;
};

/// A villager with a fixed wish was tapped.
struct CharacterClickedSignal {
  App::BurgerId Wish = App::BurgerId::None;
  engine::Ref<AI::ActivitiesSystem::FoodHouse> FoodHouse;
};

}  // namespace Village::Common::Signals
