/*
 * Reflects the holder's one field, _chefPath, under the Component base.
 */
#include "kitchen/core/holders/collecting_holder.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(CollectingHolder, Component, _chefPath)

}  // namespace Kitchen
