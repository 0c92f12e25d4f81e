/*
 * Finds the hub sequence that a hub step is choosing for, walking the recipe's children depth
 * first, and trims its branches to the products on offer.
 */
#include "kitchen/core/recipes/running_hub.h"

namespace Kitchen::Configs {

ProductHubSequence* RunningHub(const AbstractStep* hubStep, const AbstractStep& recipe) {
  for (const auto& child : recipe.Children()) {
    if (!child) continue;
    auto* hub = dynamic_cast<ProductHubSequence*>(child.Get());
    // A hub sequence lists its hub step first among its children, hence front().
    if (hub && hub->Children().front().Get() == hubStep && !hub->Branches.empty()) return hub;
    if (auto* found = RunningHub(hubStep, *child)) return found;
  }
  return nullptr;
}

void KeepBranchesOf(const std::vector<ProductId>& products, ProductHubSequence& hub) {
  // Only the unplayed branches shrink; the hub's Init brings back the full set.
  std::erase_if(hub.Branches, [&](const StepData<ProductId>& branch) {
    if (std::ranges::count(products, branch.Id)) return false;
    engine::LogWarning("the hub ", hub.Children().front()->Name(), " offers no ", engine::EnumName(branch.Id),
                       ": its branch is left out");
    return true;
  });
}

}  // namespace Kitchen::Configs
