#include "kitchen/core/recipes/running_hub.h"

namespace Kitchen::Configs {

ProductHubSequence* RunningHub(const AbstractStep* hubStep, const AbstractStep& recipe) {
  for (const auto& child : recipe.Children()) {
    if (!child) continue;
    auto* hub = dynamic_cast<ProductHubSequence*>(child.Get());
    if (hub && hub->Children().front().Get() == hubStep && !hub->Branches.empty()) return hub;
    if (auto* found = RunningHub(hubStep, *child)) return found;
  }
  return nullptr;
}

}  // namespace Kitchen::Configs
