/*
 * Connects the handles that callers hold with the tween records. A handle is a slot and a
 * generation, looked up anew for each operation, so one that finds no record has no effect on any
 * tween. Making a tween takes a record from tweening::New and copies its slot and generation into
 * the handle, through which settings, hooks and motion are then reached.
 */
#include "engine/tween/tween.h"

#include "engine/core/log.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tween_record.h"

namespace engine {

TweenRecord* TweenHandle::Find() const {
  return tweening::Find(_slot, _generation);
}

bool TweenHandle::IsPlaying() const {
  const TweenRecord* record = Find();
  return record && !record->settings.paused;
}

void TweenHandle::Pause() const {
  Settings().paused = true;
}

void TweenHandle::Resume() const {
  Settings().paused = false;
}

void TweenHandle::Restart() const {
  TweenRecord* record = Find();
  // A member of a sequence isn't in the Running state, so it can't be restarted on its own.
  if (!record || record->state != TweenRecord::State::Running) return;
  tweening::Show(*record, 0, false);
  tweening::Rewind(*record);
  record->settings.paused = false;
}

void TweenHandle::Complete() const {
  TweenRecord* record = Find();
  if (!record || record->state != TweenRecord::State::Running || record->settings.loops == kEndless) return;
  if (record->IsOrphan()) return tweening::End(*record);
  if (record->settings.speedBased) tweening::Play(*record, record->settings.delay);  // to know its length
  // Playing through the delay may already have ended the tween, hence the check.
  if (IsActive()) tweening::Play(*record, record->settings.delay + record->FullLength());
}

void TweenHandle::Kill() const {
  if (TweenRecord* record = Find()) tweening::End(*record);
}

TweenSettings& TweenHandle::Settings() const {
  // Takes the writes where there is no tween, so setters can be chained on an empty handle without
  // a check.
  static TweenSettings ofNone;
  TweenRecord* record = Find();
  if (!record) return ofNone;
  record->plain = false;
  return record->settings;
}

TweenHooks& TweenHandle::Hooks() const {
  static TweenHooks ofNone;
  if (TweenRecord* record = Find()) return record->GetExtras().hooks;
  // Emptied on each use, so hooks given to empty handles don't pile up.
  return ofNone = {};
}

void TweenHandle::SetCurve(const Curve& curve) const {
  TweenRecord* record = Find();
  if (!record) return;
  record->GetExtras().curve = std::make_unique<Curve>(curve);
  record->settings.easeChosen = true;
}

void TweenHandle::SetTargetTo(const Tracked* target) const {
  if (TweenRecord* record = Find()) record->target = target ? target->GetLife() : Life{};
}

Tween::Tween(const Sequence& sequence) {
  static_cast<TweenHandle&>(*this) = sequence;
}

Tween Tween::New(const Tracked* owner, float seconds) {
  Tween tween;
  if (!owner) {
    LogWarning("a tween without an owner doesn't run: give it the object that it works for");
    return tween;
  }
  TweenRecord& record = tweening::New(seconds);
  record.owner = owner->GetLife();
  record.ownerForLog = owner;
  tween._slot = record.slot;
  tween._generation = record.generation;
  return tween;
}

MotionHolder* Tween::Holder() const {
  TweenRecord* record = Find();
  return record ? &record->motion : nullptr;
}

Tween Tween::Call(float seconds, Action<> call) {
  const TweenRecord& record = tweening::New(seconds);
  Tween tween;
  tween._slot = record.slot;
  tween._generation = record.generation;
  // No motion is set: the time just runs out, and completion makes the call.
  return tween.OnComplete(std::move(call));
}

float Distance(const quat& a, const quat& b) {
  // A quaternion and its negative are the same rotation, hence abs; min keeps a dot rounded above
  // 1 from making acos return NaN. A dot of 0.7071 gives 2 * 45 = 90 degrees.
  return glm::degrees(2 * std::acos(glm::min(std::abs(glm::dot(a, b)), 1.0f)));
}

}  // namespace engine
