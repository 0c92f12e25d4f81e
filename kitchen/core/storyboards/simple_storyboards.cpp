/*
 * Registers the steps without a mini-game for reflection; they list no fields, and their behaviour
 * is inline in the header.
 */
#include "kitchen/core/storyboards/simple_storyboards.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(BaseStoryBoard, AbstractStoryBoard)
REFLECT(SimpleCinemaStoryBoard, AbstractStoryBoard)

namespace Storyboards {

REFLECT(AbstractPrepareCookingPhaseStoryboard, AbstractStoryBoard)

}  // namespace Storyboards
}  // namespace Kitchen
