#include "kitchen/core/recipes/running_hub.h"

namespace Kitchen::Configs {

const ProductHubSequence* RunningHub(const AbstractStep* hubStep, const AbstractStep& recipe) {
  const Steps children = recipe.Children();
  const auto* hub = dynamic_cast<const ProductHubSequence*>(&recipe);
  if (hub && children.front().Get() == hubStep && !hub->Branches.empty()) return hub;
  for (const auto& child : children) {
    if (const auto* found = child ? RunningHub(hubStep, *child) : nullptr) return found;
  }
  return nullptr;
}

}  // namespace Kitchen::Configs
