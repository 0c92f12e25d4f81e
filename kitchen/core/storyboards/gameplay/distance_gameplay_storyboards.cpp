/*
 * Prepares the two mini-games whose progress is polled: the base EnterInner resets the highest
 * progress, then Init hands over settings and scene objects.
 */
#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(AbstractTraceDistanceGameplayStoryboard, BaseGameplayStoryboard, TraceDistanceGameplaySettings)
REFLECT(AbstractDragDistanceGameplayStoryboard, BaseGameplayStoryboard, _dragDistanceGameplaySettings)

void AbstractTraceDistanceGameplayStoryboard::EnterInner() {
  AbstractProgressGameplayStoryboard::EnterInner();
  GameplayController()->Init({GameplaySettings(), TipWp()});
  GameplayController()->OnInputStarted += engine::Action{this, &Self::InputStarted};
  GameplayController()->OnInputEnded += engine::Action{this, &Self::InputEnded};
}

void AbstractTraceDistanceGameplayStoryboard::ExitInner() {
  // The controller belongs to the holder, so handlers left on it would outlast the step.
  GameplayController()->OnInputStarted -= engine::Action{this, &Self::InputStarted};
  GameplayController()->OnInputEnded -= engine::Action{this, &Self::InputEnded};
  // Covers a finger that is still down at the exit, when the handler above can no longer report
  // its lifting.
  InputEnded();
  AbstractProgressGameplayStoryboard::ExitInner();
}

void AbstractDragDistanceGameplayStoryboard::EnterInner() {
  AbstractProgressGameplayStoryboard::EnterInner();
  GameplayController()->Init({GameplaySettings(), ObjectToDrag(), Limiter1(), Limiter2(), TipWp()});
}

}  // namespace Kitchen
