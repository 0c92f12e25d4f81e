/*
 * Counts taps towards goals that can be nested: objects and the whole screen at the bottom, groups
 * and sequences above them. A tap is passed down through CheckTap, each goal raises its own
 * completed flag, and the parent reads it afterwards. MakeTapSequence builds such a tree from
 * data, as a sequence of groups.
 */
#include "gameplays/tap/tap.h"

#include "engine/data/codecs.h"
#include "gameplays/input/touch_casts.h"

namespace Gameplays::Tap {

REFLECT(TargetTapInfo, void, target, TapCount)
REFLECT(TargetTapGroup, void, targetTapInfos, includeScreenTap)

ObjectTap::ObjectTap(engine::Ref<engine::SceneObject> targetObject, int requiredTapCount)
    : _targetObject(targetObject),
      _targetCollider(targetObject->Get<engine::Collider>()),
      _requiredTapCount(requiredTapCount) {}

void ObjectTap::CheckTap(const engine::Camera& camera, const engine::vec2& position) {
  if (_isCompleted) return;
  const engine::Hit hit = InputManager::CastFromScreen(camera, position);
  if (!hit || _targetObject != hit.collider->Owner()) return;
  // The count goes up inside the log call's arguments, so taps would no longer be counted without
  // this line.
  engine::LogInfo("ObjectTap: ", _targetObject->Name(), " tapped ", ++_currentTapCount, "/", _requiredTapCount);
  if (_currentTapCount < _requiredTapCount) return;
  _isCompleted = true;
  engine::LogInfo("ObjectTap: ", _targetObject->Name(), " Finish!");
}

void ObjectTap::SetColliderState(bool value) {
  if (_targetCollider) _targetCollider->SetEnabled(value);
}

void ScreenTap::CheckTap(const engine::Camera&, const engine::vec2& position) {
  if (!std::exchange(_isCompleted, true)) OnTapSuccess(position);
}

void ScreenTap::OnTapSuccess(const engine::vec2& position) {
  // "a tap was noticed at (...)"
  engine::LogInfo("ScreenTap: тап зафиксирован в позиции (", position.x, ", ", position.y, ")");
}

void GroupTap::CheckTap(const engine::Camera& camera, const engine::vec2& position) {
  if (_isCompleted) return;
  // Each goal sees the tap: with a screen tap and an object that needs two, a first tap on the
  // object completes the former and brings the latter to 1/2.
  for (const std::shared_ptr<Tap>& tap : _taps) tap->CheckTap(camera, position);
  // An empty group passes this check, so the first tap it gets completes it.
  _isCompleted = std::ranges::all_of(_taps, &Tap::IsCompleted);
  // "the group is complete"
  if (_isCompleted) engine::LogInfo("TapGroup: группа завершена!");
}

void GroupTap::SetColliderState(bool value) {
  for (const std::shared_ptr<Tap>& tap : _taps) tap->Dispose(value);
}

void TapSequence::CheckTap(const engine::Camera& camera, const engine::vec2& position) {
  if (_currentTapIndex >= _taps.size()) return;
  Tap& current = *_taps[_currentTapIndex];
  current.CheckTap(camera, position);
  // The switch comes after the check, so the next goal doesn't see the tap that finished this one.
  if (!_isManualSwitch && current.IsCompleted()) SwitchToNextTap();
}

void TapSequence::SwitchToNextTap() {
  // With two goals the index goes 0, 1, 2, and only the step to 2 gets past this line. Later calls
  // stop at the first test, so completion is set and logged once.
  if (_currentTapIndex >= _taps.size() || ++_currentTapIndex < _taps.size()) return;
  _isCompleted = true;
  // "the sequence is complete"
  engine::LogInfo("TapSequence: Последовательность завершена");
}

void TapSequence::SetColliderState(bool value) {
  for (const std::shared_ptr<Tap>& tap : _taps) tap->Dispose(value);
}

// Targets must be set, since ObjectTap looks up their collider when it is made.
std::shared_ptr<TapSequence> MakeTapSequence(const std::vector<TargetTapGroup>& groups, bool isManualSwitch) {
  Taps sequence;
  for (const TargetTapGroup& group : groups) {
    Taps taps;
    for (const TargetTapInfo& info : group.targetTapInfos)
      taps.push_back(std::make_shared<ObjectTap>(info.target, info.TapCount));
    if (group.includeScreenTap) taps.push_back(std::make_shared<ScreenTap>());
    sequence.push_back(std::make_shared<GroupTap>(std::move(taps)));
  }
  return std::make_shared<TapSequence>(std::move(sequence), isManualSwitch);
}

}  // namespace Gameplays::Tap
