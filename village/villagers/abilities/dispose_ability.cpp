/*
 * Tells the listeners of the leaving and drops them before the villager is taken away.
 */
#include "village/villagers/abilities/dispose_ability.h"

#include "engine/data/codecs.h"

namespace Village {

REFLECT(DisposeAbility, AbstractAbility)

void DisposeAbility::Dispose() {
  OnDisposeAction();
  OnDisposeAction.Clear();
  _disposeAction();
}

}  // namespace Village
