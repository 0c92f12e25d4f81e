#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/objects/scene_object.h"
#include "gameplays/camera/follow_with.h"
#include "gameplays/common/gameplay_tutorial_settings.h"
#include "kitchen/stations/hot/common/lacks.h"
#include "kitchen/stations/hot/grill/i_grill.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"
#include "kitchen/stations/phases/hot_processing_holder.h"

namespace Kitchen::Storyboards::HotProcessing {

// What the steps at the grill and the griddle have in common.

using SceneParts::HotProcessing::SimpleGrilledProduct;

/// The spot that it lies on, which stays put while the product is lifted.
inline engine::SceneObject* SpotOf(const engine::Ref<SimpleGrilledProduct>& product) {
  return product->Root()->Parent();
}

/// The things wiggle; the mascot comes when it is given a place.
inline Gameplays::Common::GameplayTutorialSettings Hints(
    const std::vector<engine::Ref<engine::SceneObject>>& things,
    std::optional<Gameplays::MaskotTutorialLayerSettings> mascot = std::nullopt) {
  return {Gameplays::ShakeTutorialLayerSettings(things, 1), std::move(mascot)};
}

}  // namespace Kitchen::Storyboards::HotProcessing
