/*
 * Plays the game's offers with one simulated finger. PlayUntil looks for an offer, Play makes one
 * move with it, and whatever takes time ends up in Tick, which advances the clock by 1/120 s and
 * runs a frame when one is due. After each frame Tick checks whether the current move is over and,
 * if so, throws BrokenOff through the move's code. That is why moves may loop without an end, and
 * why Play is the place that catches it and lifts the finger.
 */
#include "tests/rehearsal/child/child.h"

#include <climits>

#include "engine/core/time.h"
#include "engine/engine.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"

namespace Rehearsal {

using engine::Input;
using engine::Screen;
using engine::vec2;

namespace {

constexpr long kForefinger = 1;
constexpr double kTickSeconds = 1.0 / 120;
constexpr float kGlanceSeconds = 0.1f;  // between two looks at the scene
constexpr float kSettleSeconds = 2;     // things may still be on their way in when they are offered
constexpr float kLongestMove = 15;      // then it lets go and looks again
constexpr float kPace = 0.9f;           // screen heights a second
constexpr float kWobble = 0.012f;       // of the screen's height
constexpr float kMiss = 0.04f;          // how far it lands from a point that it aims at

}  // namespace

Child::Child(float framesPerSecond)
    : _frameSeconds(1 / framesPerSecond), _chance(static_cast<unsigned>(engine::RandomInt(0, INT_MAX))) {}

// The limit is checked only between moves and glances, so a move begun just before it can overrun
// it by about kLongestMove.
bool Child::PlayUntil(const std::function<bool()>& condition, float limit) {
  for (const double end = Now() + limit; !condition() && Now() < end;) {
    if (const FoundOffer found = FindOffer()) Play(found);
    WaitUntil(condition, kGlanceSeconds);
  }
  return condition();
}

void Child::Play(const FoundOffer& found) {
  if (!found.source || (isDistracted && isDistracted())) return;
  // Set before the closer look, so that a move can also be broken off while the child waits for
  // things to settle. That wait counts towards kLongestMove.
  _move = {found.source, found.source->Owner()->Activations(), Now() + kLongestMove};
  try {
    const Offer offer = LookClosely(found);
    Things reachable = offer.things;
    // This Sight is made without the neighbours, so a thing that lies wholly beneath another of
    // the heap has no points and drops out here, though LookClosely didn't complain of it. If
    // nothing is left, any thing will do and PointOn falls back to its centre.
    std::erase_if(reachable, [](const auto& thing) { return Sight(*thing).Points().empty(); });
    const Things& choice = reachable.empty() ? offer.things : reachable;
    const engine::Collider* thing = choice.empty() ? nullptr : choice[_chance() % choice.size()].Get();
    if (onMove) onMove(thing ? thing->Owner()->Name() : "anywhere", thing);
    offer.move(*this, thing ? PointOn(Sight(*thing), *thing) : Near(vec2(Screen::Size()) / 2.0f), thing);
  } catch (const BrokenOff&) {
    // The usual end of a move.
  }
  // Must come before Lift, whose pause runs through Tick: with the move still set, Tick could
  // throw again, this time outside the try.
  _move.reset();
  if (_down) Lift();
}

Offer Child::LookClosely(const FoundOffer& found) {
  // Looks again every 0.1 s, for up to 2 s, until no thing has a flaw. Flaws that remain are
  // complained of, but the offer is still played.
  for (const double end = Now() + kSettleSeconds;; Wait(kGlanceSeconds)) {
    Offer offer = OfferOf(*found.source);
    if (!offer.move) throw BrokenOff();
    std::erase(offer.things, nullptr);
    std::vector<std::string> flaws;
    for (const auto& thing : offer.things) {
      const Sight sight(*thing, offer.things);
      if (!sight.Flaw().empty()) flaws.push_back(thing->Owner()->Path() + " " + sight.Flaw());
    }
    if (!flaws.empty() && Now() < end) continue;
    for (const std::string& flaw : flaws) Complain(flaw);
    return offer;
  }
}

bool Child::IsMoveOver() const {
  // A changed activation count means that the object was switched on anew, so the offer belongs to
  // another run even if the component is the same.
  const engine::Component* source = _move->source.Get();
  return !source || source->Owner()->Activations() != _move->activations || !OfferOf(*source).move ||
         Now() > _move->giveUpAt || (isDistracted && isDistracted());
}

double Child::Now() const {
  // Adds the ticks since the last frame, so that touches between two frames get times of their
  // own.
  return engine::Time::Wall() + _sinceFrame;
}

void Child::Tick() {
  constexpr double kRounding = 1e-6;
  // At 60 frames a second every second tick runs a frame, at 8 every fifteenth; above 120 one tick
  // can run several. The tolerance stops a rounding error in the sum from delaying a frame by a
  // whole tick.
  for (_sinceFrame += kTickSeconds; _sinceFrame >= _frameSeconds - kRounding;) {
    if (beforeFrame) beforeFrame();
    // Taken off before the frame runs, because the check below may leave by an exception.
    _sinceFrame -= _frameSeconds;
    runFrame ? runFrame(_frameSeconds) : engine::Engine::Current().RunFrame(_frameSeconds);
    if (_move && IsMoveOver()) throw BrokenOff();
  }
}

void Child::Wait(float seconds) {
  for (long ticks = std::lround(seconds / kTickSeconds); ticks > 0; --ticks) Tick();
}

bool Child::WaitUntil(const std::function<bool()>& condition, float limit) {
  for (const double end = Now() + limit; !condition() && Now() < end;) Tick();
  return condition();
}

void Child::Press(const vec2& place) {
  if (_down) Lift();
  _down = true;
  _place = place;
  _trail = {place};
  Input::PutFinger(kForefinger, place, Now());
  Tick();
}

void Child::MoveTo(const vec2& place, float seconds) {
  const vec2 from = _place;
  const float length = glm::distance(from, place);
  // Half a screen's height takes 0.5 / 0.9, about 0.56 s; very short ways still take 0.15 s.
  if (seconds <= 0) seconds = std::max(length / (kPace * Screen::Height()), 0.15f);
  // A unit vector at right angles to the way, or zero when there is no way to go, which avoids
  // dividing by zero.
  const vec2 aside = length > 0 ? vec2(from.y - place.y, place.x - from.x) / length : vec2(0);
  const float wobble = Chance(-1, 1) * std::min(kWobble * Screen::Height(), length / 10), bends = Chance(2, 5);
  const long ticks = std::max(std::lround(seconds / kTickSeconds), 1L);
  for (long tick = 1; tick <= ticks; ++tick) {
    const float part = static_cast<float>(tick) / static_cast<float>(ticks), arc = part * glm::pi<float>();
    // The first sine is zero at both ends, so the wobble bends the way but the finger still
    // arrives at the place.
    _place = glm::mix(from, place, part) + aside * wobble * std::sin(arc) * std::sin(arc * bends);
    if (_down) {
      _trail.push_back(_place);
      Input::MoveFinger(kForefinger, _place);
    }
    Tick();
  }
}

void Child::Lift() {
  // Cleared first: the pause below may throw, and Play must not lift the finger a second time.
  _down = false;
  Input::LiftFinger(kForefinger, _place, Now());
  Wait(Chance(0.15f, 0.3f));
}

void Child::Tap(const vec2& place) {
  const float slip = kWobble / 4 * Screen::Height();
  Press(place);
  MoveTo(place + vec2{Chance(-slip, slip), Chance(-slip, slip)}, slow ? Chance(0.4f, 0.7f) : Chance(0.05f, 0.11f));
  Lift();
}

void Child::Stroke(const vec2& from, const vec2& to, float seconds) {
  Press(from);
  MoveTo(to, seconds);
  Lift();
}

void Child::Scrub(const vec2& one, const vec2& other) {
  // Only BrokenOff from Tick ends this loop, so it must be called within a move that Play started.
  // The same goes for Hold.
  for (;;) {
    MoveTo(one);
    MoveTo(other);
  }
}

void Child::Hold() {
  const vec2 place = _place;
  const float slip = kWobble / 2 * Screen::Height();
  // Each slip is measured from the first place, so the finger trembles but doesn't wander off.
  for (;;) MoveTo(place + vec2{Chance(-slip, slip), Chance(-slip, slip)}, 0.5f);
}

vec2 Child::Aim(const engine::Collider& thing) {
  const Sight sight(thing);
  if (!sight.Flaw().empty()) Complain(thing.Owner()->Path() + " " + sight.Flaw());
  return PointOn(sight, thing);
}

vec2 Child::PointOn(const Sight& sight, const engine::Collider& thing) {
  const std::vector<vec2>& points = sight.Points();
  if (points.empty()) return OnScreen(thing.GetBounds().Center());
  // The points are sorted from the middle outwards. The third is rounded up, so ten points leave a
  // choice of the first four, and a single point is still a choice.
  return points[_chance() % ((points.size() + 2) / 3)];  // in its inner third
}

vec2 Child::Near(const vec2& place) {
  const vec2 middle = vec2(Screen::Size()) / 2.0f;
  vec2 point = place + vec2{Chance(-kMiss, kMiss), Chance(-kMiss, kMiss)} * Screen::Height();
  // Each step goes a fifth of the way to the screen's middle. It stops after 20, when about 1 % of
  // the distance is left.
  for (int step = 0; step < 20 && !IsFree(point); ++step) point = glm::mix(point, middle, 0.2f);
  return point;
}

void Child::Complain(const std::string& text) {
  if (!std::ranges::count(_complaints, text)) _complaints.push_back(text);
}

std::string Child::Complaints() const {
  std::string all;
  for (const std::string& line : _complaints) all += line + "\n";
  return all;
}

}  // namespace Rehearsal
