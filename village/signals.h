#pragma once

#include "app/ids.h"
#include "engine/core/lifetime.h"

namespace Village::AI::ActivitiesSystem {
class FoodHouse;
}

/// What the village's signal bus carries.
namespace Village::Common::Signals {

/// A villager with a fixed wish was tapped.
struct CharacterClickedSignal {
  App::BurgerId Wish = App::BurgerId::None;
  engine::Ref<AI::ActivitiesSystem::FoodHouse> FoodHouse;
};

}  // namespace Village::Common::Signals
