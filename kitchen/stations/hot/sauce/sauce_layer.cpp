/*
 * Animates the surface of a liquid and the puddles of sauce with tweens. A layer spreads on its
 * first Show, heads for the height of its level on each Refresh and goes back to the start with
 * Clear, after which Show spreads it again.
 */
#include "kitchen/stations/hot/sauce/sauce_layer.h"

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/tweens.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Tween;
using engine::vec3;

REFLECT(SauceLayer, Component, _visual, _minPosition, _maxPosition, _meshRenderer)
REFLECT(SaucePuddle, Component, _mesh, _root, _splineNodes)

void SauceLayer::Show(engine::Action<> onComplete, bool isInstant) {
  // The flag is set before the tween runs, so a second call during the spread calls back at once.
  if (std::exchange(_isShowed, true)) return onComplete();
  _visual->SetActive(true);
  _visual->SetLocalScale(vec3(isInstant ? 1 : 0));
  if (isInstant) return onComplete();
  Tween::Scale(_visual, 1, 0.45f).OnComplete(std::move(onComplete));
}

void SauceLayer::Refresh() {
  constexpr float kMetresPerSecond = 0.02f;
  // Without a level function the surface stays at the low marker.
  const float level = GetLerpFactor ? std::clamp(GetLerpFactor(), 0.0f, 1.0f) : 0;
  const float height = std::lerp(_minPosition->Position().y, _maxPosition->Position().y, level);
  _move.Kill();  // it would pull the surface back to an older level
  // The speed is fixed and not the time, so a rise of 0.01 takes half a second.
  _move = Tween::MoveY(_visual, height, kMetresPerSecond).SetSpeedBased().SetEase(engine::Ease::Linear);
}

void SauceLayer::Clear() {
  // A spread or rise still running would go on changing the visual after the reset below.
  engine::Tweens::Kill(_visual.Get());
  _isShowed = false;
  _visual->SetActive(false);
  const vec3 place = _visual->Position();
  _visual->SetPosition({place.x, _minPosition->Position().y, place.z});
}

void SaucePuddle::OnCreate() {
  _root->SetLocalScale(vec3(0));
}

void SaucePuddle::Show() {
  Owner()->SetActive(true);
  _root->SetLocalScale(vec3(0));
  Tween::Scale(_root, 1, 1);
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
