#pragma once

#include <map>
#include <memory>

#include "gameplays/common/abstract_gameplay_controller.h"
#include "gameplays/drag_n_drop/drag_object.h"

namespace App {
class SceneCameras;
}
namespace InputManager {
class InputAvailabilityChecker;
}
namespace engine {
struct TouchStep;
}

namespace Gameplays::DragNDrop {

class DragNDropSet;

/// Lets the child carry things to their places. It ends when each has been dropped on its target, or tapped.
class DragNDropGameplayController : public AbstractGameplayController {
  REFLECTED(DragNDropGameplayController)
 public:
  enum class EventType { StartDrag, EndDrag, Complete };
  using Actions = std::map<EventType, engine::Action<>>;

  bool Paused = false;  // things neither start nor move

  /// Adds one thing to carry, before the start or during the run.
  void Init(DragPlane* dragPlane, DropTarget* dropTarget, DragObject* dragObject, Actions actions = {});
  void Skip() override;

  engine::SceneObject* LastCompletedDragObjectTransform() const { return _lastCompleted.Get(); }
  /// What is still to be carried.
  const std::vector<std::shared_ptr<DragNDropSet>>& Sets() const { return _sets; }

 protected:
  void OnUpdate() override;
  void EndGameplayInner() override {
    _sets.clear();
    Dispose(false);
  }

 private:
  void Follow(const engine::TouchStep& step);
  void CompleteSet(DragNDropSet* set);

  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Injected<InputManager::InputAvailabilityChecker> _inputAvailabilityChecker;

  std::vector<std::shared_ptr<DragNDropSet>> _sets;
  engine::Ref<engine::SceneObject> _lastCompleted;
};

}  // namespace Gameplays::DragNDrop
