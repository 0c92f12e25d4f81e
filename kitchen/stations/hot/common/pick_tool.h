#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace engine {
class Animator;
}
namespace InputManager {
class IInputItem;
}
namespace Kitchen {
class BaseToolView;
class HandView;
}  // namespace Kitchen
namespace Sound {
class ToolSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing {

/// A tool slides into view, and a hand takes it away. The step says where, so one rig serves several stations. For a
/// tool that it lacks there is no item and no show, and it reports at once.
class IPickTool {
 public:
  virtual ~IPickTool() = default;
  virtual engine::Ref<InputManager::IInputItem> GetToolInputItem(ToolId tool) const = 0;
  virtual engine::Ref<engine::SceneObject> GetTutorialObject(ToolId tool) const = 0;
  virtual void ShowTool(ToolId tool, engine::Action<> endCallback) = 0;
  virtual void PickedTool(ToolId tool, engine::Action<> endCallback) = 0;
  virtual void InitWps(engine::Ref<engine::SceneObject> showWp, engine::Ref<engine::SceneObject> hideWp) = 0;
};

class PickTool : public engine::Component, public IPickTool {
  REFLECTED(PickTool)
 public:
  static constexpr float ShowTime = 0.6f;

  struct ToolData {
    REFLECTED_RECORD(ToolData)
    engine::Ref<engine::SceneObject> Root() const { return _root; }
    engine::Ref<BaseToolView> ToolView() const { return _toolView; }
    float HandGripForce() const { return _handGripForce; }

   private:
    engine::Ref<engine::SceneObject> _root;
    engine::Ref<BaseToolView> _toolView;
    float _handGripForce = 2;
  };

  engine::Ref<InputManager::IInputItem> GetToolInputItem(ToolId tool) const override;
  engine::Ref<engine::SceneObject> GetTutorialObject(ToolId tool) const override;
  void ShowTool(ToolId tool, engine::Action<> endCallback) override;
  void PickedTool(ToolId tool, engine::Action<> endCallback) override;
  void InitWps(engine::Ref<engine::SceneObject> showWp, engine::Ref<engine::SceneObject> hideWp) override;

  // The clip's events.
  void HandGrip();
  void EndAnimationCallback();

 private:
  const ToolData* FindTool(ToolId tool) const;

  engine::Ref<engine::SceneObject> _handRoot;  // takes the pose of the tool's handle waypoint
  engine::Ref<engine::Animator> _animator;
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _handToolWp;
  std::vector<ToolData> _tools;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::ToolSFXPlayer> _sfxPlayer;

  engine::Action<> _endAnimationCallback;
  ToolData _currentToolData;
  engine::Ref<engine::SceneObject> _hideWp, _showWp;
};

/// Stands beside the hand's animator and passes its events on.
class PickInstrumentsAnimatorHandler : public engine::Component {
  REFLECTED(PickInstrumentsAnimatorHandler)
 public:
  void HandGrip();
  void EndAnimationCallback();

 private:
  engine::Ref<PickTool> _pickTool;
};

}  // namespace Kitchen::SceneParts::HotProcessing
