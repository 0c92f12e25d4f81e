#pragma once

#include <functional>
#include <random>
#include <string>
#include <utility>
#include <vector>

#include "tests/rehearsal/child/offer.h"
#include "tests/rehearsal/child/sight.h"

namespace Rehearsal {

/// A simulated child in front of the running game. It drives the frames, sees what is on offer, and plays it with a
/// finger that lands off the middle and wobbles on its way. The finger is sampled 120 times a second, as by a touch
/// screen, whatever the game's frame rate is. Places are pixels of the screen.
///
///     Child child(8);  // frames a second
///     EXPECT_TRUE(child.PlayUntil([&] { return ended; }));
///     EXPECT_EQ(child.Complaints(), "");
class Child {
 public:
  /// Its chance is seeded from the engine's.
  explicit Child(float framesPerSecond = 60);

  // Playing what is on offer.
  /// False when it isn't so after that many seconds.
  bool PlayUntil(const std::function<bool()>& condition, float limit = 60);
  /// Looks whether the things are easy to hit, then makes one move.
  void Play(const FoundOffer& found);

  // Time.
  void Wait(float seconds);
  bool WaitUntil(const std::function<bool()>& condition, float limit = 10);

  // The finger.
  void Press(const engine::vec2& place);
  /// Without a time it goes at a child's pace.
  void MoveTo(const engine::vec2& place, float seconds = 0);
  void Lift();
  void Tap(const engine::vec2& place);
  /// Presses, moves and lifts.
  void Stroke(const engine::vec2& from, const engine::vec2& to, float seconds = 0);
  /// With the finger down, to and fro until the move is broken off.
  [[noreturn]] void Scrub(const engine::vec2& one, const engine::vec2& other);
  /// Keeps the finger where it is until the move is broken off.
  [[noreturn]] void Hold();

  /// A point on the thing, a little off its middle; it complains if the thing is hard to hit.
  engine::vec2 Aim(const engine::Collider& thing);
  /// A point near this one, on the screen and on no button.
  engine::vec2 Near(const engine::vec2& place);
  void SeedChance(unsigned seed) { _chance.seed(seed); }
  float Chance(float from, float to) { return std::uniform_real_distribution(from, to)(_chance); }

  // What it has to tell.
  /// Says each thing once.
  void Complain(const std::string& text);
  /// One a line; empty when all was well.
  std::string Complaints() const;
  std::vector<std::string> TakeComplaints() { return std::exchange(_complaints, {}); }

  bool IsFingerDown() const { return _down; }
  /// Whether it is making a move on an offer.
  bool IsPlaying() const { return bool(_move); }
  /// The way of its latest touch.
  const std::vector<engine::vec2>& Trail() const { return _trail; }

  bool slow = false;  // its taps last half a second, too long for a click, and it taps rather than drags or rubs
  std::function<void()> beforeFrame;
  std::function<void(float seconds)> runFrame;  // in place of Engine::RunFrame
  /// With what it is about to touch: its name, and the thing itself if there is one.
  std::function<void(const std::string& name, const engine::Collider* thing)> onMove;
  std::function<bool()> isDistracted;  // breaks a move off

 private:
  /// The move that is being made.
  struct Move {
    engine::Ref<engine::Component> source;
    std::uint32_t activations;  // of its object: the next run of the same mini-game is another matter
    double giveUpAt;
  };
  struct BrokenOff {};

  Offer LookClosely(const FoundOffer& found);
  engine::vec2 PointOn(const Sight& sight, const engine::Collider& thing);
  bool IsMoveOver() const;
  void Tick();
  double Now() const;

  float _frameSeconds;
  double _sinceFrame = 0;
  std::mt19937 _chance;
  bool _down = false;
  engine::vec2 _place{0};
  std::vector<engine::vec2> _trail;
  std::optional<Move> _move;
  std::vector<std::string> _complaints;
};

}  // namespace Rehearsal
