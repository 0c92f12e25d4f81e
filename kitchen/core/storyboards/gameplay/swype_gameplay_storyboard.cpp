/*
 * Passes the end callback and both groups of settings in one call that replaces the base start,
 * hence its own CheckForSkip.
 */
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(AbstractSwypeGameplayStoryboard, BaseGameplayStoryboard, SwipeGameplaySettings)

void AbstractSwypeGameplayStoryboard::StartGameplay() {
  GameplayController()->StartGameplay(EndCallback(), {SwipeGameplayComponentsSettings(), SwipeGameplaySettings});
  CheckForSkip();
}

}  // namespace Kitchen
