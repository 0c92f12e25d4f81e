/*
 * Gives the hold controller its items and the reflected settings on entry; the base starts it.
 */
#include "kitchen/core/storyboards/gameplay/hold_gameplay_storyboard.h"

#include "engine/data/codecs.h"

REFLECT(AbstractHoldGameplayStoryboard, Kitchen::BaseGameplayStoryboard, _settings)

void AbstractHoldGameplayStoryboard::EnterInner() {
  GameplayController()->Init({Items(), _settings});
}
