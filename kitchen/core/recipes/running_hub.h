#pragma once

#include "kitchen/core/recipes/hub_sequence.h"

namespace Kitchen::Configs {

/// The hub of the recipe whose choice is now made in `hubStep`, or null. Several may share that step, as the sauces do:
/// it is the first with a branch left.
ProductHubSequence* RunningHub(const AbstractStep* hubStep, const AbstractStep& recipe);

/// Drops the hub's branches that none of these products begins: their steps would wait for ever for what isn't there.
void KeepBranchesOf(const std::vector<ProductId>& products, ProductHubSequence& hub);

}  // namespace Kitchen::Configs
