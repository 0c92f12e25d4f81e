/*
 * Slides shell parts to a row of waypoints, one for each part, and picks the swipe settings for
 * each kind of part. The index counts the parts that have landed since ResetPartIndex.
 */
#include "kitchen/stations/cold/shrimps/shell_off.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(ShellOff, Component, _shellOutWps, _headSwipeAction, _bodySwipeAction, _assSwipeAction, _shellOutDuration,
        _shellOutEase)

const IShellOff::SwipeSettings& ShellOff::GetSwipeSettings(ShellActionType actionType) const {
  if (actionType == ShellActionType::Ass) return _assSwipeAction;
  return actionType == ShellActionType::Body ? _bodySwipeAction : _headSwipeAction;
}

void ShellOff::ShellOut(engine::Ref<engine::SceneObject> shellPart, engine::Action<> endAnimationCallback) {
  const auto wp = _currentPartIndex < _shellOutWps.size() ? _shellOutWps[_currentPartIndex] : nullptr;
  // The callback still comes, so the caller is not left waiting, but the index stays. With two
  // waypoints, a third part finds index 2 out of range and ends here.
  if (!shellPart || !wp) {
    engine::LogWarning("ShellPart or Wp is null");
    return endAnimationCallback();
  }
  const auto arrive = [=, this] {
    ++_currentPartIndex;
    shellPart->SetParent(wp.Get());
    endAnimationCallback();
  };
  engine::Tween::Move(shellPart, wp->Position(), _shellOutDuration).SetEase(_shellOutEase).OnComplete({this, arrive});
}

}  // namespace Kitchen::SceneParts::ColdProcessing
