#pragma once

#include "engine/core/action.h"
#include "kitchen/stations/hot/common/i_add_product.h"

namespace Kitchen::SceneParts::HotProcessing::PrepareAnimationTransforms {

/// A hand that has just been switched on needs this long to take hold of something. Nothing moves with it before.
inline constexpr float kGraspSeconds = 0.2f;

/// Hands the carrier to the rig, and reports when it has settled there. With `rotate` the rig first turns to face it,
/// above `tipWp` if there is one.
void Prepare(const Sauce::Cold::IAddProduct& product, const IAddProductAnimation& animation,
             engine::Ref<engine::SceneObject> tipWp, engine::Action<> onComplete, bool rotate);
/// Stands `from` upright, facing `to`.
void Rotate(engine::SceneObject& from, const engine::SceneObject& to);

}  // namespace Kitchen::SceneParts::HotProcessing::PrepareAnimationTransforms
