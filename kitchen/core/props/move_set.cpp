/*
 * Hides the props of all groups, then brings the groups in one at a time. Each group runs a
 * sequence that starts its props in turn, and its end callback starts the next group. Once none is
 * left, the caller's callback runs; with no groups at all that happens at once.
 */
#include "kitchen/core/props/move_set.h"

#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"

namespace Kitchen {

using engine::Action;
using engine::Tween;

REFLECT(MoveGroup::MoveObject, void, Transform, HideWp, StartSfx, StartSfxOffset, FinishSfx)
REFLECT(MoveGroup, void, _cameraShake, _startOffset, _objects, _ease, _duration, _innerOffset)
REFLECT(MoveSet, void, _groups, _shakeImpulse, _shakeForce)

void MoveGroup::Prepare(Action<> cameraShakeCallback) {
  _cameraShakeCallback = std::move(cameraShakeCallback);
  for (MoveObject& object : _objects) {
    object.ShowPosition = object.Transform->Position();
    object.Transform->SetPosition(object.HideWp->Position());
  }
}

void MoveGroup::StartMove(Action<> endCallback, PlaySfxCallback playSFXCallback) {
  const engine::Sequence sequence = engine::Sequence::Create().AppendInterval(_startOffset);
  for (std::size_t i = 0; i < _objects.size(); ++i) {
    if (i > 0) sequence.AppendInterval(_innerOffset);
    // The index is captured, not the object, so MoveOne reads the prop from the list when its turn
    // comes.
    sequence.AppendCallback({this, [this, i, playSFXCallback] { MoveOne(_objects[i], playSFXCallback); }});
  }
  // The last wait covers the last prop's way. With three props and the default times they start at
  // 0.2, 0.4 and 0.6 seconds, and the group ends at 1.2.
  sequence.AppendInterval(_duration).AppendCallback(std::move(endCallback));
}

void MoveGroup::MoveOne(const MoveObject& object, const PlaySfxCallback& playSfx) {
  const auto onStart = [this, playSfx, sound = object.StartSfx, delay = object.StartSfxOffset] {
    if (sound.empty()) return;
    if (delay > 0) {
      Tween::Call(delay, {this, [playSfx, sound] { playSfx(sound); }});
    } else {
      playSfx(sound);
    }
  };
  const auto onArrival = [this, playSfx, sound = object.FinishSfx] {
    if (!sound.empty()) playSfx(sound);
    if (_cameraShake) _cameraShakeCallback();
  };
  Tween::Move(object.Transform, object.ShowPosition, _duration)
      .SetEase(_ease)
      .OnStart({this, onStart})
      .OnComplete({this, onArrival});
}

void MoveSet::Move(Action<> endCallback, PlaySfxCallback playSFXCallback) {
  _nextGroup = 0;
  _endCallback = std::move(endCallback);
  // All groups are hidden before the first one moves; otherwise the props of later groups would
  // stand in view until their turn.
  for (MoveGroup& group : _groups) group.Prepare({this, &MoveSet::ShakeCamera});
  MoveNextGroup(playSFXCallback);
}

void MoveSet::MoveNextGroup(const PlaySfxCallback& playSfx) {
  if (_nextGroup < _groups.size()) {
    _groups[_nextGroup++].StartMove({this, [this, playSfx] { MoveNextGroup(playSfx); }}, playSfx);
  } else {
    // A copy is called because the callback may start Move again, which replaces _endCallback
    // while it would still be running.
    const Action<> end = _endCallback;
    end();
  }
}

void MoveSet::ShakeCamera() {
  if (_shakeImpulse) _shakeImpulse->Generate(_shakeForce);
}

}  // namespace Kitchen
