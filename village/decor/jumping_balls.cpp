/*
 * Keeps a pool of resting balls from which an endless routine draws one at random. A ball leaves
 * the pool when it jumps and comes back when it lands, so it cannot get a second jump in mid-air.
 */
#include "village/decor/jumping_balls.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"

namespace Village {

REFLECT(JumpingBalls, Component, _balls)

void JumpingBalls::OnStart() {
  _availableBalls = _balls;
  engine::Routines::Start(this, Hop());
}

void JumpingBalls::OnDestroy() {
  for (const auto& ball : _balls) {
    if (ball) engine::Tweens::Kill(ball.Get());
  }
}

engine::Routine JumpingBalls::Hop() {
  while (true) {
    // With all balls in the air this round passes without a jump.
    if (!_availableBalls.empty()) Jump(App::ListExtensions::RemoveRandomItem(_availableBalls));
    co_await engine::Wait::Seconds(engine::RandomFloat(0.05f, 0.5f));
  }
}

void JumpingBalls::Jump(engine::Ref<engine::SceneObject> ball) {
  // The target is the ball's present place, so it comes down where it took off.
  const auto jump = engine::Tween::JumpLocal(ball, ball->LocalPosition(), engine::RandomFloat(0.2f, 0.5f), 1, 0.4f);
  jump.OnComplete({this, [this, ball] { _availableBalls.push_back(ball); }});
  if (!Enabled()) jump.Pause();  // the village is paused: it goes on with all other tweens
}

}  // namespace Village
