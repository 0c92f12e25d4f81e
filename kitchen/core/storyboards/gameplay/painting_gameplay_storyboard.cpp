/*
 * Starts the painting mini-game on its object, or ends the step when there is none.
 */
#include "kitchen/core/storyboards/gameplay/painting_gameplay_storyboard.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(AbstractPaintingGameplayStoryboard, BaseGameplayStoryboard)

void AbstractPaintingGameplayStoryboard::StartGameplay() {
  const auto paintingObject = PaintingObject();
  if (!paintingObject) {
    engine::LogWarning(Id(), " has nothing to paint");
    return EndGameplay();
  }
  // PreCompleteAction is handed over here, apart from the end callback that the base passes at the
  // start.
  GameplayController()->Init(paintingObject.Get(), {this, &AbstractPaintingGameplayStoryboard::PreCompleteAction});
  BaseGameplayStoryboard::StartGameplay();
}

}  // namespace Kitchen
