/*
 * Keeps tweens, sequences and delayed calls as pooled records and drives them from two updates,
 * one for the frame and one for the physics step. An update goes through the running records and
 * hands the time step of their clock to MovePlain, the short way, or to Play, which reads start
 * values on the first go, shows the moment reached, calls hooks and completes what is over. Ending
 * marks a record; Tidy releases it after the loop and raises its generation, so old handles no
 * longer find it. Hooks can therefore start or end tweens while an update runs.
 */
#include "engine/tween/tweens.h"

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/frame/frame.h"
#include "engine/objects/object.h"
#include "engine/tween/tween_record.h"

namespace engine {
namespace {

/// Frame times are sums of fractions: a tween of 0.5 s is over after 25 frames of 0.02 s.
constexpr double kTolerance = 1e-5;

struct Store {
  static constexpr std::uint32_t kChunk = 256;

  std::vector<std::unique_ptr<TweenRecord[]>> chunks;  // records never move: their closures run in place
  std::vector<TweenRecord*> free;
  std::vector<TweenRecord*> running;  // in the order of their start; null where one became a member
  bool updating = false;
  bool untidy = false;  // some have ended or became members
};

/// Never destroyed: what tweens hold may belong to other statics.
Store& All() {
  static Store& store = *new Store;
  return store;
}

// Goes down into the members first, as they stand in no list of their own. The raised generation
// is what makes older handles to this slot fail in Find.
void Release(TweenRecord& record) {
  if (TweenTrack* track = record.Track()) {
    for (TweenTrack::Item& item : track->items) {
      if (item.member) Release(*item.member);
    }
  }
  const std::uint32_t slot = record.slot, generation = record.generation + 1;
  record.motion.Clear();
  record.extras.reset();
  record.state = TweenRecord::State::Free;
  record.slot = slot;
  record.generation = generation;
  All().free.push_back(&record);
}

/// Forgets what has ended. Only here are closures destroyed, so none is while it runs.
void Tidy() {
  Store& store = All();
  if (!std::exchange(store.untidy, false)) return;
  std::vector<TweenRecord*> ended;
  std::erase_if(store.running, [&](TweenRecord* record) {
    if (record && record->state == TweenRecord::State::Ended) ended.push_back(record);
    return !record || record->state == TweenRecord::State::Ended;
  });
  // Released after the sweep, so that destructors of closures never meet a half-swept list.
  for (TweenRecord* record : ended) Release(*record);
}

std::string PlaceOf(const Tracked* owner) {
  const auto* object = dynamic_cast<const Object*>(owner);
  return object ? object->DebugName() + ", in a tween" : "in a tween";
}

/// Moves what the tween moves. When that fails it would fail each frame, so the tween ends.
template <class F>
void Guard(TweenRecord& record, const F& move) {
  // The owner's pointer is raw, so it is used for the message only while its Life says that the
  // owner is alive.
  if (!Guarded(move, [&] { return PlaceOf(record.owner.Alive() ? record.ownerForLog : nullptr); }))
    tweening::End(record);
}

/// The short way for the many. False when the tween is over, or not as plain as that.
bool MovePlain(TweenRecord& record, float delta) {
  // Checked again although Play set the flag: a hook or curve added since then brings extras.
  if (!record.plain || record.extras) return false;
  const double time = record.time + delta;
  const float fraction = static_cast<float>(time - record.settings.delay) / record.length;
  // The last stretch is left to Play, which shows exactly 1 and completes. For 0.5 s without
  // delay, 0.48 s gives 0.96 and is moved here; 0.5 s gives 1 and is not.
  if (fraction >= 0.999f) return false;
  record.time = time;
  record.motion.Get()->Show(Eased(record.settings.ease, fraction, record.settings.overshoot), fraction);
  return true;
}

// A negative delta means that this update isn't for that clock. The loop goes by index, because
// hooks may add to the list and so move its storage.
template <class DeltaOf>
void UpdateAll(const DeltaOf& deltaOf) {
  Store& store = All();
  if (store.updating) return;
  store.updating = true;
  const std::size_t count = store.running.size();  // what starts meanwhile waits for the next update
  for (std::size_t i = 0; i < count; ++i) {
    TweenRecord* record = store.running[i];
    if (!record || record->state != TweenRecord::State::Running || record->settings.paused) continue;
    const float delta = deltaOf(record->settings.clock);
    if (delta < 0) continue;
    if (record->IsOrphan()) {
      tweening::End(*record);
      continue;
    }
    bool moved = false;
    Guard(*record, [&] { moved = MovePlain(*record, delta); });
    // If the move failed, Guard has already ended the record, and Play returns without showing
    // anything.
    if (!moved) tweening::Play(*record, record->time + delta);
  }
  store.updating = false;
  Tidy();
}

// The start hook comes before the start values are read, so what it changes still counts, and it
// may end the tween. Rewind leaves `begun` set, so a second run calls the hook again but keeps the
// values first read.
void Start(TweenRecord& record) {
  record.started = true;
  if (record.extras) tweening::Call(record.extras->hooks.onStart);
  if (record.begun || record.state == TweenRecord::State::Ended) return;
  record.begun = true;
  if (record.Track()) tweening::BeginTrack(record);
  Motion* motion = record.motion.Get();
  if (!motion) return;
  Guard(record, [&] {
    // A speed-based tween gets its seconds here: 10 units at 5 per second take 2 s. A speed of 0
    // gives length 0, which is over at once. Clearing the flag keeps the length from being divided
    // twice.
    const float distance = motion->Begin(record.settings.relative);
    // Members of a sequence have their length since they were added.
    if (std::exchange(record.settings.speedBased, false))
      record.length = record.length > 0 ? distance / record.length : 0;
  });
}

// A member keeps its state, since its sequence may rewind and play it again; its onEnd waits until
// End reaches it with the sequence. For any other record, the members end before its own
// onComplete is called.
void Complete(TweenRecord& record) {
  record.complete = true;
  const bool member = record.state == TweenRecord::State::Member;
  if (!member) {
    // Over before its listeners hear of it: whatever they kill or start, this one is out of the way.
    record.state = TweenRecord::State::Ended;
    All().untidy = true;
    if (TweenTrack* track = record.Track()) {
      for (std::size_t i = 0; i < track->items.size(); ++i) {
        if (track->items[i].member) tweening::End(*track->items[i].member);
      }
    }
  }
  if (!record.extras) return;
  tweening::Call(record.extras->hooks.onComplete);
  if (!member) tweening::Call(record.extras->hooks.onEnd);
}

}  // namespace

// With a length of 2 s, 5 s played are 2.5 loops: loop 2, fraction 0.5. Loops count from 0, so
// with yoyo the odd ones run back. When over, it stands at the end of the last loop, which for two
// yoyo loops is the start value again.
TweenMoment::TweenMoment(const TweenRecord& record, double played, bool over) {
  if (over) {
    loop = record.Loops() - 1;
    fraction = 1;
  } else if (record.length > 0 && played > 0) {
    const double loops = played / record.length;
    loop = static_cast<int>(loops);
    fraction = static_cast<float>(loops - loop);
  }
  back = record.settings.yoyo && loop % 2 == 1;
}

namespace tweening {

TweenRecord& New(float length) {
  Store& store = All();
  if (store.free.empty()) {
    const auto first = static_cast<std::uint32_t>(store.chunks.size()) * Store::kChunk;
    TweenRecord* chunk = store.chunks.emplace_back(new TweenRecord[Store::kChunk]).get();
    // Pushed from the highest slot down, so that the lowest is handed out first. The generation is
    // left alone when a record is reused.
    for (std::uint32_t i = Store::kChunk; i-- > 0;) {
      chunk[i].slot = first + i;
      store.free.push_back(&chunk[i]);
    }
  }
  TweenRecord& record = *store.free.back();
  store.free.pop_back();
  record.state = TweenRecord::State::Running;
  record.begun = record.started = record.complete = record.plain = false;
  record.settings = {};
  record.length = length;
  record.time = 0;
  record.owner = record.target = {};
  record.ownerForLog = nullptr;
  store.running.push_back(&record);
  return record;
}

TweenRecord* Find(std::uint32_t slot, std::uint32_t generation) {
  // Generation 0 belongs to a handle that was never given a tween. It must be turned away before
  // the lookup, as there may be no chunk yet. Slot 300, for example, is entry 44 of chunk 1.
  if (generation == 0) return nullptr;
  TweenRecord& record = All().chunks[slot / Store::kChunk][slot % Store::kChunk];
  if (record.generation != generation || record.state == TweenRecord::State::Ended) return nullptr;
  return &record;
}

// The record must still be in the running list, for the entry found is written to unchecked. It is
// set to null, not erased, so that the indices of a loop under way stay right.
void MakeMember(TweenRecord& record) {
  Store& store = All();
  const auto entry = std::find(store.running.rbegin(), store.running.rend(), &record);
  *entry = nullptr;
  store.untidy = true;
  record.state = TweenRecord::State::Member;
}

void Call(const Action<>& call) {
  // The result is dropped: unlike a failed move, a failed callback doesn't end the tween.
  if (call) Guarded(call, [&] { return PlaceOf(call.Owner()); });
}

float EasedFraction(const TweenRecord& record, float fraction) {
  // A curve is asked at 0 and 1 too and may end elsewhere; an ease is skipped there, so that both
  // ends are met exactly.
  if (record.extras && record.extras->curve) return (*record.extras->curve)(fraction);
  if (fraction <= 0 || fraction >= 1) return fraction;
  return Eased(record.settings.ease, fraction, record.settings.overshoot);
}

// Until the delay has passed, only the time is noted. After that each step may run foreign code
// that ends or rewinds the record, hence the repeated checks of its state.
void Play(TweenRecord& record, double time) {
  record.time = time;
  const double played = time - record.settings.delay;
  if (played < -kTolerance) return;
  if (!record.started) Start(record);
  if (record.state == TweenRecord::State::Ended) return;

  bool over = played + kTolerance >= record.FullLength();
  if (Motion* motion = record.motion.Get()) {
    const float fraction = TweenMoment(record, played, over).ForwardFraction();
    Guard(record, [&] { motion->Show(EasedFraction(record, fraction), fraction); });
    record.plain = !record.extras && record.settings.loops == 1;
  } else if (record.Track()) {
    PlayTrack(record, played, over);
    over = played + kTolerance >= record.FullLength();  // a callback may have appended more
  }
  if (record.state == TweenRecord::State::Ended) return;
  if (record.extras) Call(record.extras->hooks.onUpdate);
  // A hook may have rewound the record, which changes its time, or ended it; then this pass must
  // not complete it.
  const bool undisturbed = record.time == time && record.state != TweenRecord::State::Ended;
  if (over && !record.complete && undisturbed) Complete(record);
}

void Show(TweenRecord& record, double time, bool over) {
  if (!record.begun || record.state == TweenRecord::State::Ended || record.IsOrphan()) return;
  const double played = time - record.settings.delay;
  if (Motion* motion = record.motion.Get()) {
    const float fraction = TweenMoment(record, played, over).ForwardFraction();
    Guard(record, [&] { motion->Show(EasedFraction(record, fraction), fraction); });
  } else if (record.Track()) {
    ShowTrack(record, played, over);
  }
}

void Rewind(TweenRecord& record) {
  record.time = 0;
  record.started = record.complete = false;
  if (record.Track()) RewindTrack(record);
}

// The state is set before any hook runs, so a hook that ends the same record again changes nothing
// and onEnd comes once. Members go by index, as their hooks may change the list.
void End(TweenRecord& record) {
  if (record.state == TweenRecord::State::Ended) return;
  record.state = TweenRecord::State::Ended;
  All().untidy = true;
  if (TweenTrack* track = record.Track()) {
    for (std::size_t i = 0; i < track->items.size(); ++i) {
      if (track->items[i].member) End(*track->items[i].member);
    }
  }
  if (record.extras) Call(record.extras->hooks.onEnd);
}

}  // namespace tweening

Tweens::Tweens(Frame& frame) {
  frame.At(Stage::Tweens, Update);
}

// Marks the records directly instead of calling End, so no onEnd hook runs at shutdown. Members
// are released through their sequences.
Tweens::~Tweens() {
  Store& store = All();
  for (TweenRecord* record : store.running) {
    if (record) record->state = TweenRecord::State::Ended;
  }
  store.untidy = true;
  Tidy();
}

void Tweens::Update() {
  // At time scale 0 the game stands still, and so do the calls that were to come at its next update.
  const float game = Time::Scale() > 0 ? Time::Delta() : -1;
  const float real = Time::UnscaledDelta();
  // Physics tweens get -1 here and are skipped; UpdatePhysics does the reverse.
  UpdateAll([=](TweenClock clock) { return clock == TweenClock::Game ? game : clock == TweenClock::Real ? real : -1; });
}

void Tweens::UpdatePhysics() {
  UpdateAll([](TweenClock clock) { return clock == TweenClock::Physics ? Time::FixedDelta() : -1; });
}

void Tweens::Kill(const Tracked* target) {
  Store& store = All();
  // Tweens that an onEnd hook starts for the same target lie beyond this count and live on.
  const std::size_t count = store.running.size();
  for (std::size_t i = 0; i < count; ++i) {
    TweenRecord* record = store.running[i];
    if (record && target && record->target == target->GetLife()) tweening::End(*record);
  }
}

// Searches all chunks, because members have left the running list. A member that has completed
// keeps its state, so `complete` is checked as well.
bool Tweens::IsTweening(const Tracked* target) {
  for (const auto& chunk : All().chunks) {
    for (std::uint32_t i = 0; i < Store::kChunk; ++i) {
      const TweenRecord& record = chunk[i];
      const bool active = record.state == TweenRecord::State::Running || record.state == TweenRecord::State::Member;
      if (active && !record.complete && target && record.target == target->GetLife()) return true;
    }
  }
  return false;
}

void Tweens::PauseAll() {
  for (TweenRecord* record : All().running) {
    if (record) record->settings.paused = true;
  }
}

// Clears the same flag that PauseAll sets, whoever set it, so tweens paused one by one run again
// too.
void Tweens::ResumeAll() {
  for (TweenRecord* record : All().running) {
    if (record) record->settings.paused = false;
  }
}

}  // namespace engine
