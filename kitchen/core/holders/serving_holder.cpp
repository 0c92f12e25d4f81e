/*
 * Reflects the component under its Component base, with no fields listed.
 */
#include "kitchen/core/holders/serving_holder.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(ServingHolder, Component)

}  // namespace Kitchen
