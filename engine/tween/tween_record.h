#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "engine/core/curve.h"
#include "engine/tween/tween.h"

namespace engine {

struct TweenRecord;

/// The members of a sequence and how far it has come.
struct TweenTrack {
  struct Item {
    float start = 0;
    float length = 0;
    TweenRecord* member = nullptr;  // a tween or sequence, or else
    Action<> call;
    bool called = false;  // in this loop
  };
  std::vector<Item> items;
  float lastStart = 0;  // where Join puts the next one
  float position = 0;
  int loop = 0;
  bool orphaned = false;  // everything that was still to be moved is gone
};

/// One tween, sequence or delayed call. What each frame touches stands first; what few have lies apart.
struct TweenRecord {
  enum class State : std::uint8_t { Free, Running, Member, Ended };

  State state = State::Free;
  bool begun = false;    // its start values are read
  bool started = false;  // in this loop of its sequence, as the next one
  bool complete = false;
  bool plain = false;  // it has begun, runs once, and nobody listens: all that is left to do is to move
  TweenSettings settings;
  float length = 0;  // seconds of one loop; until it has begun, units per second if it is speed-based
  double time = 0;   // since it was started, its delay included
  Life owner;        // it ends with both of these
  Life target;
  MotionHolder motion;
  const Tracked* ownerForLog = nullptr;

  struct Extras {
    TweenHooks hooks;
    std::unique_ptr<Curve> curve;
    std::unique_ptr<TweenTrack> track;
  };
  std::unique_ptr<Extras> extras;
  std::uint32_t slot = 0;
  std::uint32_t generation = 1;

  TweenTrack* Track() const { return extras ? extras->track.get() : nullptr; }
  Extras& GetExtras() {
    if (!extras) extras = std::make_unique<Extras>();
    return *extras;
  }
  /// Seconds of all loops, without the delay. One that takes no time can't be endless: it ends after one loop.
  float FullLength() const {
    if (length <= 0) return 0;
    return settings.loops == kEndless ? std::numeric_limits<float>::infinity() : length * static_cast<float>(Loops());
  }
  int Loops() const { return settings.loops < 1 ? 1 : settings.loops; }
  bool IsOrphan() const {
    return (owner.slot != 0 && !owner.Alive()) || (target.slot != 0 && target != owner && !target.Alive());
  }
};

/// Where a tween stands in its loops.
struct TweenMoment {
  int loop = 0;
  float fraction = 0;  // of that loop's time
  bool back = false;

  TweenMoment(const TweenRecord& record, double played, bool over);
  /// The progress from the start values, before easing.
  float ForwardFraction() const { return back ? 1 - fraction : fraction; }
};

/// What tweens and sequences share: how a record is played, shown and ended.
namespace tweening {

TweenRecord& New(float length);
TweenRecord* Find(std::uint32_t slot, std::uint32_t generation);
/// Takes a running tween out of the list of those that run by themselves.
void MakeMember(TweenRecord& record);

/// Moves on to a time, forwards, with all hooks and calls on the way.
void Play(TweenRecord& record, double time);
/// Shows a time, forwards or backwards, without any hook. What hasn't begun yet stays as it is.
void Show(TweenRecord& record, double time, bool over);
/// Makes it ready to play from its start again.
void Rewind(TweenRecord& record);
void End(TweenRecord& record);

/// The progress after the record's ease or curve.
float EasedFraction(const TweenRecord& record, float fraction);

// The same for the members of a sequence.
void BeginTrack(TweenRecord& record);
void PlayTrack(TweenRecord& record, double played, bool over);
void ShowTrack(TweenRecord& record, double played, bool over);
void RewindTrack(TweenRecord& record);

void Call(const Action<>& call);

}  // namespace tweening
}  // namespace engine
