/*
 * Registers the icon component for reflection, with no fields of its own.
 */
#include "village/villagers/bubble_icon.h"

#include "engine/data/codecs.h"

namespace Village {

REFLECT(BubbleIcon, Component)

}  // namespace Village
