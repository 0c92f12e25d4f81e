/*
 * Runs tweens and calls on a common time line. Append, Join and Insert put items with a start and
 * a length on the track, and the sequence grows to hold them. PlayTrack turns the time played into
 * loops and a position, and RunTo goes there: forwards through Travel, which plays members and
 * makes calls in order, backwards through Pose, which just shows values. A hook or a call may end
 * the sequence or append to it, so the state is checked after them and the items are played by
 * index.
 */
#include "engine/tween/sequence.h"

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/tween/tween_record.h"

namespace engine {
namespace {

using State = TweenRecord::State;

bool IsWaiting(const TweenRecord& member) {
  return member.state == State::Member && !member.complete && !member.IsOrphan();
}

/// Whether another loop would do anything for anyone.
bool HasListeners(const TweenTrack& track) {
  return track.items.empty() || std::any_of(track.items.begin(), track.items.end(), [](const TweenTrack::Item& item) {
           if (!item.member) return bool(item.call);
           const TweenTrack* inner = item.member->Track();
           return item.member->state == State::Member && !item.member->IsOrphan() && (!inner || HasListeners(*inner));
         });
}

/// Shows the members as they are at a position, without any hook.
void Pose(TweenRecord& record, float position) {
  TweenTrack& track = *record.Track();
  // Members still to come show their beginning, latest first, so that where several move the same
  // property the earliest has the last word.
  for (std::size_t i = track.items.size(); i-- > 0;) {
    const TweenTrack::Item& item = track.items[i];
    if (item.member && item.start >= position) tweening::Show(*item.member, 0, false);
  }
  // Then those that have begun, in the order they were added, so a later one overrides an earlier
  // one.
  for (std::size_t i = 0; i < track.items.size(); ++i) {
    const TweenTrack::Item& item = track.items[i];
    if (!item.member || item.start >= position) continue;
    const float time = position - item.start;
    tweening::Show(*item.member, std::min(time, item.length), time >= item.length);
  }
  track.position = position;
}

/// Makes the calls that are due where the sequence stands. False when that ended it.
bool CallDue(TweenRecord& record) {
  TweenTrack& track = *record.Track();
  for (std::size_t i = 0; i < track.items.size(); ++i) {  // a call may append more
    TweenTrack::Item& item = track.items[i];
    if (item.length > 0 || item.called || item.start > track.position) continue;
    item.called = true;
    if (item.member) {
      if (IsWaiting(*item.member)) tweening::Play(*item.member, 0);
    } else {
      // A copy, because the call may append and so move the items; item isn't used after it.
      const Action<> call = item.call;
      tweening::Call(call);
    }
    if (record.state == State::Ended) return false;
  }
  return true;
}

/// Plays a member up to a position of the sequence. False when that ended the sequence.
bool PlayMember(TweenRecord& record, std::size_t index, float position) {
  const TweenTrack::Item item = record.Track()->items[index];
  if (item.member->state != State::Member) return true;
  bool orphaned = item.member->IsOrphan();
  if (orphaned) {
    tweening::End(*item.member);
  } else {
    // From its end on, a member gets its exact length: position - item.start could round to
    // slightly less and leave it unfinished.
    tweening::Play(*item.member, position >= item.start + item.length ? item.length : position - item.start);
    orphaned = item.member->Track() && item.member->Track()->orphaned;
  }
  if (record.state == State::Ended) return false;
  if (!orphaned) return true;
  // Where the moved object is gone and nothing else moves, a sequence ends as silently as a tween does.
  TweenTrack& track = *record.Track();
  // Calls don't count as waiting, so a sequence with nothing but calls ahead ends here without
  // making them.
  track.orphaned = std::none_of(track.items.begin(), track.items.end(),
                                [](const TweenTrack::Item& other) { return other.member && IsWaiting(*other.member); });
  if (track.orphaned) tweening::End(record);
  return !track.orphaned;
}

/// Goes forwards, stopping wherever a member starts or ends, so that all calls come in their order however long the
/// frame was.
void Travel(TweenRecord& record, float to) {
  TweenTrack& track = *record.Track();
  while (CallDue(record) && track.position < to) {
    // With members from 0 to 1 and from 1 to 2 and a frame from 0.5 to 1.5, the first stop is 1:
    // the first member ends, calls due at 1 are made, then the second plays up to 1.5.
    float stop = to;
    for (const TweenTrack::Item& item : track.items) {
      for (const float edge : {item.start, item.start + item.length}) {
        if (edge > track.position && edge < stop) stop = edge;
      }
    }
    for (std::size_t i = 0; i < track.items.size(); ++i) {
      const TweenTrack::Item& item = track.items[i];
      // Members that overlap the stretch from the position to the stop; those without length are
      // left to CallDue.
      const bool runs =
          item.member && item.length > 0 && item.start < stop && item.start + item.length > track.position;
      if (runs && !PlayMember(record, i, stop)) return;
    }
    track.position = stop;
  }
}

void RunTo(TweenRecord& record, float position) {
  if (position < record.Track()->position) {
    Pose(record, position);
  } else {
    Travel(record, position);
  }
}

void Add(TweenRecord* sequence, float start, TweenTrack::Item item) {
  if (!sequence) return;
  // A negative start counts as 0. Join later goes by lastStart.
  item.start = std::max(start, 0.0f);
  TweenTrack& track = *sequence->Track();
  track.lastStart = item.start;
  sequence->length = std::max(sequence->length, item.start + item.length);
  track.items.push_back(std::move(item));
}

}  // namespace

namespace tweening {

void BeginTrack(TweenRecord& record) {
  if (!record.settings.easeChosen) return;
  for (const TweenTrack::Item& item : record.Track()->items) {
    // Otherwise the member's default ease would come on top of the sequence's.
    if (item.member && !item.member->settings.easeChosen) item.member->settings.ease = Ease::Linear;
  }
}

void PlayTrack(TweenRecord& record, double played, bool over) {
  TweenTrack& track = *record.Track();
  const TweenMoment moment(record, played, over);
  // Each loop passed since the last frame is played to its end, so a long frame doesn't swallow
  // calls. With yoyo the odd loops run back to 0.
  while (track.loop < moment.loop) {
    const bool back = record.settings.yoyo && track.loop % 2 == 1;
    RunTo(record, back ? 0 : record.length);
    if (record.state == State::Ended) return;
    if (!HasListeners(track)) return End(record);
    if (!record.settings.yoyo) Pose(record, 0);
    // With yoyo the rewind waits until the way back is done, and calls are then made again on the
    // next way out.
    if (!record.settings.yoyo || back) {
      // RewindTrack sets the loop to 0 as well, so the count is kept across it.
      const int loop = track.loop;
      RewindTrack(record);
      track.loop = loop;
    }
    ++track.loop;
  }
  // Clamped because a track has nothing to show beyond its ends when a Back ease overshoots.
  float position = record.length * std::clamp(EasedFraction(record, moment.ForwardFraction()), 0.0f, 1.0f);
  // An ease may be there early; what comes at the end still waits for the end.
  if (moment.fraction < 1 && position >= record.length) position = std::nextafter(record.length, 0.0f);
  RunTo(record, position);
}

void ShowTrack(TweenRecord& record, double played, bool over) {
  const TweenMoment moment(record, played, over);
  record.Track()->loop = moment.loop;
  Pose(record, record.length * std::clamp(EasedFraction(record, moment.ForwardFraction()), 0.0f, 1.0f));
}

void RewindTrack(TweenRecord& record) {
  TweenTrack& track = *record.Track();
  track.loop = 0;
  track.position = 0;
  for (TweenTrack::Item& item : track.items) {
    item.called = false;
    if (item.member) Rewind(*item.member);
  }
}

}  // namespace tweening

Sequence Sequence::Create() {
  TweenRecord& record = tweening::New(0);
  // Linear keeps the time line even. It isn't marked as chosen here, so it doesn't by itself make
  // BeginTrack change the members' eases.
  record.settings.ease = Ease::Linear;
  record.GetExtras().track = std::make_unique<TweenTrack>();
  Sequence sequence;
  sequence._slot = record.slot;
  sequence._generation = record.generation;
  return sequence;
}

const Sequence& Sequence::Append(const Tween& tween) const {
  // Length() is the latest end so far: after 0.6 seconds joined by 1 second, the next starts at 1.
  return Insert(Length(), tween);
}

const Sequence& Sequence::Join(const Tween& tween) const {
  const TweenRecord* record = Find();
  return Insert(record ? record->Track()->lastStart : 0, tween);
}

const Sequence& Sequence::Insert(float seconds, const Tween& tween) const {
  TweenRecord* record = Find();
  TweenRecord* member = tween.Find();
  // An ended tween, the sequence itself and a tween that is already a member are passed over.
  if (!record || !member || member == record || member->state != State::Running) return *this;
  if (member->settings.loops == kEndless) {
    LogWarning("a sequence can't hold an endless tween: it runs once");
    member->settings.loops = 1;
  }
  tweening::MakeMember(*member);
  // While speedBased is set, length holds the speed: 6 units at 2 a second become 3 seconds. The
  // way is measured from where things stand now, and with the flag cleared length counts as
  // seconds.
  if (std::exchange(member->settings.speedBased, false) && member->motion.Get()) {
    const float distance = member->motion.Get()->Begin(member->settings.relative);
    member->length = member->length > 0 ? distance / member->length : 0;
  }
  // The item's length is fixed here, so options that change it have to be set on the member
  // before.
  Add(record, seconds, {.length = member->settings.delay + member->FullLength(), .member = member});
  return *this;
}

const Sequence& Sequence::AppendInterval(float seconds) const {
  if (TweenRecord* record = Find()) {
    // A Join after the wait starts together with the wait, not after it.
    record->Track()->lastStart = record->length;
    record->length += std::max(seconds, 0.0f);
  }
  return *this;
}

const Sequence& Sequence::AppendCallback(Action<> call) const {
  return InsertCallback(Length(), std::move(call));
}

const Sequence& Sequence::InsertCallback(float seconds, Action<> call) const {
  Add(Find(), seconds, {.call = std::move(call)});
  return *this;
}

float Sequence::Length() const {
  const TweenRecord* record = Find();
  return record ? record->length : 0;
}

}  // namespace engine
