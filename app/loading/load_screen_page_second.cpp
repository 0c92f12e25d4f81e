/*
 * Turns the ring one way and each piece the other way at the same speed, while the pieces also
 * change size at their own pace. Show clears the earlier tweens before it starts new ones, and
 * Hide also switches the root off.
 */
#include "app/loading/load_screen_page_second.h"

#include "engine/data/codecs.h"

namespace App {

using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(LoadScreenPageSecond, DottedScreenPage, _foodParent, _foodRotateParents, _dotRotationTime, _foodScaleTimeMin,
        _foodScaleTimeMax)

void LoadScreenPageSecond::Show() {
  StopAll();
  _root->SetActive(true);
  ShowDots();
  ShowRing();
}

void LoadScreenPageSecond::Hide() {
  StopAll();
  _root->SetActive(false);
}

void LoadScreenPageSecond::StopAll() {
  _ringTween.Kill();
  for (const Tween& tween : _foodTweens) tween.Kill();
  _foodTweens.clear();
  HideDots();
}

void LoadScreenPageSecond::ShowRing() {
  // Each turn starts upright: a ring that was stopped halfway would jump back there after every round.
  const auto turn = [this](const Ref<SceneObject>& object, float degrees) {
    object->SetLocalEulerAngles(vec3(0));
    return Tween::TurnLocal(object, {0, 0, degrees}, _dotRotationTime).SetEase(Ease::Linear).SetLoops(engine::kEndless);
  };
  // Both turns are linear and take the same time, so they cancel out: after 1 s of the default 3,
  // the ring stands at 120 degrees and a piece at -120 within it.
  _ringTween = turn(_foodParent, 360);
  for (const Ref<SceneObject>& food : _foodRotateParents) _foodTweens.push_back(turn(food, -360));

  constexpr float kSmall = 0.9f, kLarge = 1.1f;
  for (const Ref<SceneObject>& food : _foodRotateParents) {
    // A coin toss decides at which end of the range a piece starts, so that some swell while
    // others shrink.
    const bool grows = engine::RandomFloat(0, 1) < 0.5f;
    food->SetLocalScale(vec3(grows ? kSmall : kLarge));
    const float goal = grows ? kLarge : kSmall;
    _foodTweens.push_back(
        Tween::Scale(food, vec3(goal, goal, 1), engine::RandomFloat(_foodScaleTimeMin, _foodScaleTimeMax))
            .SetEase(Ease::InOutQuad)
            .SetYoyoLoops(engine::kEndless));
  }
}

}  // namespace App
