/*
 * Moves a fork with butter in and out by tweens and, between them, keeps it on a followed object,
 * while ButterPainting places its own object and plays the particles. _followTarget decides what
 * writes the position of _visulal: the tweens of Show and Hide, or OnLateUpdate once Follow has
 * set a target.
 */
#include "kitchen/stations/hot/griddle/butter_painting.h"

#include <utility>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"
#include "gameplays/painting/painting_object.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(ForkWithButter, Component, _visulal, _hidePivot, _showPivot, _invitation, _tutorialObject, _followTarget)
REFLECT(ButterPainting, Component, butterPaintingObject, _forkWithButter, _boilingParticles)

namespace {
constexpr float kForkSeconds = 1;
constexpr float kSecondsToInvite = 2;
}  // namespace

void ForkWithButter::Show(const vec3& position, Action<> onComplete) {
  _visulal->SetPosition(_hidePivot->Position());
  _visulal->SetActive(true);
  Tween::Move(_visulal, position, kForkSeconds).SetEase(Ease::InOutCubic).OnComplete(std::move(onComplete));
}

void ForkWithButter::Show(Action<> onComplete) {
  Show(_showPivot->Position(), std::move(onComplete));
}

void ForkWithButter::Hide(Action<> onComplete) {
  // Cleared first, or OnLateUpdate would go on overwriting the tween's position.
  _followTarget = nullptr;
  if (_invitation) _invitation->SetActive(false);
  const auto end = [this, onComplete] {
    _visulal->SetActive(false);
    onComplete();
  };
  Tween::Move(_visulal, _hidePivot->Position(), kForkSeconds).SetEase(Ease::InOutCubic).OnComplete({this, end});
}

void ForkWithButter::Follow(Ref<SceneObject> target) {
  _followTarget = target;
  // With no earlier position the first frame counts as rest, and the full _restSeconds brings up
  // the invitation at once.
  _followedTo.reset();
  _restSeconds = kSecondsToInvite;
}

void ForkWithButter::OnLateUpdate() {
  if (!_followTarget) return;
  const vec3 position = _followTarget->Position();
  _visulal->SetPosition(position);
  // Stores the new position and compares it with the old one; a difference sets the rest back to
  // 0. With frames of 0.5 s, the invitation returns in the fourth still frame, at 2 s.
  const bool moves = std::exchange(_followedTo, position).value_or(position) != position;
  _restSeconds = moves ? 0 : _restSeconds + engine::Time::Delta();
  if (_invitation) _invitation->SetActive(_restSeconds >= kSecondsToInvite);
}

void ButterPainting::Setup(Ref<SceneObject> wp) {
  Owner()->SetPosition(wp->Position());
  Owner()->SetRotation(wp->Rotation());
}

void ButterPainting::Boiling() {
  if (_boilingParticles) _boilingParticles->Play();
}

}  // namespace Kitchen::SceneParts::HotProcessing
