/*
 * Registers the service for reflection, with no fields of its own.
 */
#include "kitchen/core/storyboard_transitions_cache_holder.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(StoryboardTransitionsCacheHolder, Service)

}  // namespace Kitchen
