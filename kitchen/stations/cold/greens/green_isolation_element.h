#pragma once

#include <deque>
#include <vector>

#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"
#include "kitchen/core/products/i_interaction_element.h"

namespace InputManager {
class BaseInputItem;
class IInputItem;
}  // namespace InputManager

namespace Kitchen::SceneParts::ColdProcessing {

/// A bunch of greens, from which each tap plucks some leaves.
class GreenIsolationElement : public engine::Component, public IInteractionElement {
  REFLECTED(GreenIsolationElement)
 public:
  /// Leaves that come off together.
  struct GatherGroup {
    REFLECTED_RECORD(GatherGroup)
    /// They leap there, and stay its children.
    void Gather(engine::SceneObject& end) const;
    void Dispose(engine::SceneObject* newParent) const;

   private:
    engine::Ref<engine::SceneObject> _root;
  };

  engine::Ref<InputManager::IInputItem> InputItem() const;
  bool IsGatherAvailable() const { return !_groupsQueue.empty(); }

  /// Glides to its parent's origin.
  engine::Tween MoveBack();
  /// Sends the next group off. After the last one it can't be tapped any more.
  void Gather(engine::SceneObject& end);
  /// What is left of it hops away.
  void Hide(const engine::SceneObject& end);
  /// Takes its leaves back, hidden.
  void Dispose();

 protected:
  void OnStart() override { _groupsQueue.assign(_gatherGroups.begin(), _gatherGroups.end()); }

 private:
  engine::Ref<InputManager::BaseInputItem> _inputItem;
  std::vector<GatherGroup> _gatherGroups;

  std::deque<GatherGroup> _groupsQueue;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
