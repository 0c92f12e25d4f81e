/*
 * Hands the things to carry to the drag-and-drop controller, then lets the base start it. A step
 * with nothing to carry ends without a start.
 */
#include "kitchen/core/storyboards/gameplay/drag_n_drop_gameplay_storyboards.h"

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Kitchen {

REFLECT(AbstractDragNDropGameplayStoryboard, BaseGameplayStoryboard)
REFLECT(AbstractDragNDropGroupGameplayStoryboard, BaseGameplayStoryboard)

void AbstractDragNDropGameplayStoryboard::StartGameplay() {
  const auto dragObject = DragObject();
  if (!dragObject) {
    engine::LogWarning(Id(), " has nothing to carry");
    return EndGameplay();
  }
  GameplayController()->Init(DragPlane().Get(), DropTarget().Get(), dragObject.Get());
  BaseGameplayStoryboard::StartGameplay();
}

void AbstractDragNDropGroupGameplayStoryboard::StartGameplay() {
  const auto dragObjects = DragObjects();
  if (dragObjects.empty()) return EndGameplay();  // the mini-game would wait for ever
  for (const auto& dragObject : dragObjects) {
    // One Init for each thing, with its own events; all are registered before the single start
    // below.
    GameplayController()->Init(DragPlane().Get(), DropTarget().Get(), dragObject.Get(), GetEvents(dragObject));
  }
  BaseGameplayStoryboard::StartGameplay();
}

void AbstractDragNDropGroupGameplayStoryboard::EndGameplay() {
  constexpr float kLandingSeconds = 1;  // the last thing is still on its way down
  // Exit comes one second after the end callback. An empty group passes through here too, so it
  // also waits that second.
  engine::Tween::Call(kLandingSeconds, {this, [this] { Exit(); }});
}

}  // namespace Kitchen
