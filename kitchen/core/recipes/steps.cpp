/*
 * Names steps after their files and passes the container down the recipe's tree.
 */
#include "kitchen/core/recipes/steps.h"

#include "engine/container/container.h"
#include "engine/data/codecs.h"

namespace Kitchen::Configs {

REFLECT(AbstractStep, Asset)
REFLECT(SingleStep, AbstractStep, _cinematicBarsShowMode, _gdId)
REFLECT(ProductHubStep, SingleStep)
REFLECT(BreadingPlateHubStep, SingleStep)

void AbstractStep::OnLoaded() {
  // Without a slash, rfind gives npos, and adding 1 wraps round to 0: the whole name stays.
  _name = AssetName().substr(AssetName().rfind('/') + 1);
}

void AbstractStep::Inject(engine::Container& container) {
  container.Inject(*this);
  for (const engine::Ref<AbstractStep>& child : Children()) child->Inject(container);
}

}  // namespace Kitchen::Configs
