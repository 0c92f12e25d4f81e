/*
 * Plays the page as separate endless animations: the saucer, one tween for each piece of food and
 * each light, and the dots. Show stops what still runs before it starts them anew, and Hide stops
 * them and switches the root off. The saucer's sequence moves nothing by itself: its callbacks
 * start the move and tilt tweens, which overlap in time.
 */
#include "app/loading/load_screen_page_first.h"

#include "app/helpers/fades.h"
#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"

namespace App {

using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::SpriteRenderer;
using engine::Tween;

REFLECT(LoadScreenPageFirst, DottedScreenPage, _ufoMoveParent, _ufoRotateParent, _ufoTopWp, _ufoBottomWp, _ufoMoveTime,
        _ufoRotateAngle, _foodList, _foodMoveTimeMin, _foodMoveTimeMax, _foodMoveDeltaY, _lightList, _lightAlpha,
        _lightAlphaTime)

void LoadScreenPageFirst::Show() {
  StopAll();
  _root->SetActive(true);
  ShowUfo();
  ShowFood();
  ShowLights();
  ShowDots();
}

void LoadScreenPageFirst::Hide() {
  StopAll();
  _root->SetActive(false);
}

// Killing the saucer's sequence isn't enough, because the move and tilt that its callbacks started
// run on their own.
void LoadScreenPageFirst::StopAll() {
  _ufoSequence.Kill();
  _ufoMove.Kill();
  _ufoTilt.Kill();
  for (std::vector<Tween>* tweens : {&_foodTweens, &_lightTweens}) {
    for (const Tween& tween : *tweens) tween.Kill();
    tweens->clear();
  }
  HideDots();
}

void LoadScreenPageFirst::ShowUfo() {
  // With the default 2 s, half is 1 s. At 0 s the saucer starts to rise and tilts to 10 degrees,
  // at 1 s it begins a 2 s swing to -10, at 2 s it starts to sink, at 3 s it straightens up, and
  // at 4 s the next round begins.
  const float half = _ufoMoveTime / 2;
  _ufoSequence = Sequence::Create().SetLoops(engine::kEndless);
  _ufoSequence.AppendCallback({this, [this] { MoveUfo(_ufoTopWp); }})
      .AppendCallback({this, [this, half] { TiltUfo(_ufoRotateAngle, half, Ease::OutSine); }})
      .AppendInterval(half)
      .AppendCallback({this, [this] { TiltUfo(-_ufoRotateAngle, _ufoMoveTime, Ease::InOutSine); }})
      .AppendInterval(half)
      .AppendCallback({this, [this] { MoveUfo(_ufoBottomWp); }})
      .AppendInterval(half)
      .AppendCallback({this, [this, half] { TiltUfo(0, half, Ease::InSine); }})
      .AppendInterval(half);
}

void LoadScreenPageFirst::MoveUfo(const Ref<SceneObject>& waypoint) {
  // The former move is due to end just as this one starts; once killed, it can't pull at the same
  // height.
  _ufoMove.Kill();
  _ufoMove = Tween::MoveY(_ufoMoveParent, waypoint->Position().y, _ufoMoveTime).SetEase(Ease::InOutQuad);
}

void LoadScreenPageFirst::TiltUfo(float angle, float time, Ease ease) {
  _ufoTilt.Kill();
  _ufoTilt = Tween::RotateLocal(_ufoRotateParent, engine::vec3(0, 0, angle), time).SetEase(ease);
}

// Food and lights go back to how they were when they are stopped: the next showing starts from there, and would lift
// the food a little higher each time.

void LoadScreenPageFirst::ShowFood() {
  for (const Ref<SceneObject>& food : _foodList) {
    // Each piece draws its own time, so they bob out of step. The height to return to is read
    // while the tween is being set up, with the piece still at rest.
    _foodTweens.push_back(Tween::MoveY(food, _foodMoveDeltaY, engine::RandomFloat(_foodMoveTimeMin, _foodMoveTimeMax))
                              .SetRelative()
                              .SetEase(Ease::InOutQuad)
                              .SetYoyoLoops(engine::kEndless)
                              .OnEnd({this, [food, y = food->Position().y] { TransformExtensions::SetY(*food, y); }}));
  }
}

void LoadScreenPageFirst::ShowLights() {
  for (const Ref<SpriteRenderer>& light : _lightList) {
    // All lights share one time and start together, so they dim and brighten in step.
    _lightTweens.push_back(SpriteRendererExtensions::SetAlpha(light, _lightAlpha, _lightAlphaTime)
                               .SetEase(Ease::InOutCubic)
                               .SetYoyoLoops(engine::kEndless)
                               .OnEnd({this, [light, alpha = light->Alpha()] { light->SetAlpha(alpha); }}));
  }
}

}  // namespace App
