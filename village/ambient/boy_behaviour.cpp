/*
 * Sends a boy round endless errands by chaining tweens, waits and animator flags. An errand is
 * made of Legs, which follow a path with "run" on, and ActionPauses, which hold "action" on for a
 * while. A separate routine can walk him back and forth along x. OnCreate has to store
 * _startRotation before an errand is built, since each round ends by turning him to it.
 */
#include "village/ambient/boy_behaviour.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"

namespace Village {

using engine::RandomFloat;
using engine::Sequence;
using engine::Tween;

REFLECT(BoyBehaviour, Component, _boyAnimator, _boyTransform, _boyRotateTransform, _path1ToObject, _path1ToStartPos,
        _path2ToObject_1, _path2ToObject_2, _path2ToStartPos, _isBeh3, _speed, _distance, _animKoef, RunBehaviour1,
        RunBehaviour2)

void BoyBehaviour::OnStart() {
  RunBehaviour1();
  if (_isBeh3) engine::Routines::Start(this, WalkBackAndForth());
}

void BoyBehaviour::RunBehaviour1() {
  // The random waits are drawn once, while the sequence is built, and repeat unchanged in each
  // loop. A round takes from 12.4 seconds (3 + 2.5 + 0.2 + 3.5 + 1 + 2.2) to 17.7.
  Sequence::Create()
      .Append(Leg(_path1ToObject, 3))
      .Append(ActionPause())
      .Append(Leg(_path1ToStartPos, 3.5f))
      .Append(Tween::Rotate(_boyTransform, _startRotation, 1))
      .AppendInterval(RandomFloat(2.2f, 5))
      .SetLoops(engine::kEndless)
      .SetTarget(this);
}

void BoyBehaviour::RunBehaviour2() {
  Sequence::Create()
      .Append(Leg(_path2ToObject_1, 2.5f))
      .Append(ActionPause())
      .Append(Leg(_path2ToObject_2, 2.5f))
      .Append(ActionPause())
      .Append(Leg(_path2ToStartPos, 2.5f))
      .Append(Tween::Rotate(_boyTransform, _startRotation, 2))
      .AppendInterval(RandomFloat(0.5f, 4))
      .SetLoops(engine::kEndless)
      .SetTarget(this);
}

Sequence BoyBehaviour::Leg(const Waypoints& waypoints, float seconds) {
  const Sequence leg = Sequence::Create();
  // An empty path still takes its time, but he stands through it without "run".
  if (waypoints.empty()) return leg.AppendInterval(seconds);
  engine::Path path;
  // Positions are read once, here: a waypoint that moves later doesn't bend the path.
  for (const auto& waypoint : waypoints) path.points.push_back(waypoint->Position());
  return leg.AppendCallback(Setter("run", true))
      .Append(Tween::Follow(_boyTransform, path, {.ahead = 0.05f}, seconds).SetEase(engine::Ease::Linear))
      .AppendCallback(Setter("run", false));
}

Sequence BoyBehaviour::ActionPause() {
  return Sequence::Create()
      .AppendCallback(Setter("action", true))
      .AppendInterval(RandomFloat(2.5f, 5))
      .AppendCallback(Setter("action", false))
      .AppendInterval(0.2f);
}

engine::Action<> BoyBehaviour::Setter(const char* parameter, bool value) {
  return {this, [this, parameter, value] { _boyAnimator->SetBool(parameter, value); }};
}

engine::Routine BoyBehaviour::WalkBackAndForth() {
  constexpr float kTurnSeconds = 0.2f;
  for (float direction = 1;; direction = -direction) {
    _boyAnimator->SetBool("run", true);
    _boyAnimator->SetFloat("speed", _animKoef * _speed);
    // _speed must not be 0. The wait below lasts as long as the tween, so he turns where the walk
    // ends: 3 metres at speed 1 take 3 seconds.
    const float seconds = _distance / _speed;
    Tween::MoveX(_boyTransform, _distance * direction, seconds).SetRelative().SetEase(engine::Ease::Linear);
    co_await engine::Wait::Seconds(seconds);
    Tween::Spin(_boyRotateTransform, {0, 180, 0}, kTurnSeconds);
    co_await engine::Wait::Seconds(kTurnSeconds);
  }
}

}  // namespace Village
