/*
 * Slides a tool into view and lets an animated hand take it away. InitWps has to come before
 * ShowTool, which reads both waypoints. PickedTool only starts the clip; the clip's events then
 * come back through PickInstrumentsAnimatorHandler, first to grip the tool and then to finish.
 * Between those calls the chosen tool and the callback are kept in members.
 */
#include "kitchen/stations/hot/common/pick_tool.h"

#include <algorithm>

#include "engine/animation/animator.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "gameplays/input/i_input_item.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/hands/tool_view.h"
#include "sound/players/grill_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(PickTool::ToolData, void, _root, _toolView, _handGripForce)
REFLECT(PickTool, Component, _handRoot, _animator, _handView, _handToolWp, _tools, _sfxHandler, _sfxPlayer)
REFLECT(PickInstrumentsAnimatorHandler, Component, _pickTool, HandGrip, EndAnimationCallback)

const PickTool::ToolData* PickTool::FindTool(ToolId tool) const {
  const auto found = std::ranges::find_if(_tools, [&](const auto& one) { return one.ToolView()->ToolId() == tool; });
  // The pointer leads into _tools and holds only while that vector is unchanged. PickedTool keeps
  // a copy of the record for the later clip events.
  return found != _tools.end() ? &*found : nullptr;
}

void PickTool::InitWps(Ref<SceneObject> showWp, Ref<SceneObject> hideWp) {
  _showWp = showWp;
  _hideWp = hideWp;
}

Ref<InputManager::IInputItem> PickTool::GetToolInputItem(ToolId tool) const {
  const ToolData* data = FindTool(tool);
  return data ? data->ToolView()->InputItem() : nullptr;
}

Ref<SceneObject> PickTool::GetTutorialObject(ToolId tool) const {
  const ToolData* data = FindTool(tool);
  return data ? data->ToolView()->Owner() : nullptr;
}

void PickTool::ShowTool(ToolId tool, Action<> endCallback) {
  const ToolData* data = FindTool(tool);
  if (!data) {
    engine::LogWarning(DebugName(), " has no tool ", engine::EnumName(tool), ": check the step's parameter");
    // Reporting at once lets the waiting step go on without the tool.
    return endCallback();
  }
  const Ref<SceneObject> root = data->Root();
  root->SetActive(true);
  // An earlier take left the tool under the hand's waypoint, so it has to come back to the rig
  // first.
  root->SetParent(Owner());
  root->SetPosition(_hideWp->Position());
  root->SetRotation(_hideWp->Rotation());
  Tween::Rotate(root, _showWp->Rotation(), ShowTime);
  // Both tweens last equally long, so the callback on the move covers the turn as well.
  Tween::Move(root, _showWp->Position(), ShowTime).OnComplete(std::move(endCallback));

  _sfxPlayer->Init();
  _sfxPlayer->SetSelectedToolId(tool);
  _sfxHandler->PlaySFX(Sound::ToolSFXPlayer::Show);
}

void PickTool::PickedTool(ToolId tool, Action<> endCallback) {
  const ToolData* data = FindTool(tool);
  if (!data) return endCallback();
  _currentToolData = *data;
  const auto end = [root = data->Root(), endCallback] {
    root->SetActive(false);
    endCallback();
  };
  // Stored before the trigger, so the clip's end event finds it.
  _endAnimationCallback = {this, end};
  _handView->SetGrip(0, 0);
  const Ref<SceneObject> handle = data->ToolView()->HandleWp();
  _handRoot->SetPosition(handle->Position());
  _handRoot->SetRotation(handle->Rotation());
  _handRoot->SetActive(true);
  _animator->SetTrigger("t_take");
  _sfxPlayer->SetSelectedToolId(tool);
}

void PickTool::HandGrip() {
  _currentToolData.Root()->SetParent(&*_handToolWp);
  _handView->SetGrip(_currentToolData.HandGripForce(), 0.2f);
}

void PickTool::EndAnimationCallback() {
  // The hand goes off before the callback runs. In the other order, a callback that starts the
  // next take would have its hand switched off again.
  _handRoot->SetActive(false);
  _endAnimationCallback();
}

void PickInstrumentsAnimatorHandler::HandGrip() {
  if (_pickTool) _pickTool->HandGrip();
}

void PickInstrumentsAnimatorHandler::EndAnimationCallback() {
  if (_pickTool) _pickTool->EndAnimationCallback();
}

}  // namespace Kitchen::SceneParts::HotProcessing
