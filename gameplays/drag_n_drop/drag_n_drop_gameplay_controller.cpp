/*
 * Passes the first finger's touch steps to the sets still to be completed and ends the gameplay
 * when none is left. OnUpdate filters the steps, and Follow makes one cast for each and shows the
 * hit to the sets, which decide for themselves whether it concerns them. A set that is done calls
 * back CompleteSet, which takes it out of _sets.
 */
#include "gameplays/drag_n_drop/drag_n_drop_gameplay_controller.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/input.h"
#include "gameplays/drag_n_drop/drag_n_drop_set.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/touch_casts.h"

namespace Gameplays::DragNDrop {

REFLECT(DragNDropGameplayController, AbstractGameplayController, _sceneCameras, _inputAvailabilityChecker)

namespace {

bool Ends(const engine::TouchStep& step) {
  return step.phase == engine::TouchPhase::Ended || step.phase == engine::TouchPhase::Cancelled;
}

}  // namespace

void DragNDropGameplayController::Init(DragPlane* dragPlane, DropTarget* dropTarget, DragObject* dragObject,
                                       Actions actions) {
  _sets.push_back(std::make_shared<DragNDropSet>(dragPlane, dropTarget, dragObject, std::move(actions),
                                                 engine::Action{this, &DragNDropGameplayController::CompleteSet},
                                                 _tutorialController));
}

void DragNDropGameplayController::Skip() {
  // Each Complete calls back CompleteSet, which erases from _sets, so the loop runs over a copy.
  // Its shared pointers also keep the sets alive meanwhile.
  for (const std::shared_ptr<DragNDropSet>& set : std::vector(_sets)) set->Complete();
}

void DragNDropGameplayController::OnUpdate() {
  for (const engine::TouchStep& step : engine::Input::FirstTouchSteps()) {
    // A finger that lifts under a popup has let go all the same.
    const bool listens = Ends(step) || (_inputAvailabilityChecker->IsInputAvailable() && !Paused);
    // InProgress is asked for each step, as an earlier step of the same frame may have completed
    // the last set.
    if (listens && InProgress()) Follow(step);
  }
}

void DragNDropGameplayController::Follow(const engine::TouchStep& step) {
  const bool starts = step.phase == engine::TouchPhase::Began, ends = Ends(step);
  // The phase picks the layer: the object to take at the start, the target at the end, the plane
  // in between. The carried object, being on "Default", therefore doesn't cover the plane or the
  // target.
  const engine::Hit hit = InputManager::CastFromScreen(*_sceneCameras->MainCamera().Camera(), step.position,
                                                       engine::LayerMask::Of({starts ? "Default"
                                                                              : ends ? "DragTarget"
                                                                                     : "DragPlane"}));
  for (const std::shared_ptr<DragNDropSet>& set : std::vector(_sets)) {
    if (starts) {
      set->TouchStart(hit);
    } else if (ends) {
      set->TouchEnd(hit);
    } else {
      set->TouchProgress(hit, step.seconds);
    }
  }
}

void DragNDropGameplayController::CompleteSet(DragNDropSet* set) {
  const auto found = std::ranges::find(_sets, set, &std::shared_ptr<DragNDropSet>::get);
  // A set no longer listed, for instance after EndGameplayInner has cleared the list, changes
  // nothing and can't end the gameplay again.
  if (found == _sets.end()) return;
  // Stored before EndGameplay, so that it can already be read while the gameplay ends.
  _lastCompleted = set->Object() ? set->Object()->Owner() : nullptr;
  _sets.erase(found);
  if (_sets.empty()) EndGameplay();
}

}  // namespace Gameplays::DragNDrop
