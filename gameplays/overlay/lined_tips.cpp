/*
 * Shows one of three arrows at a time, over a waypoint or at the default place. LinedTips hides
 * the tip before, picks the next by type and hands it an angle and a UI position. Each tip owns
 * one fade tween and goes inactive once it has faded out.
 */
#include "gameplays/overlay/lined_tips.h"

#include "app/helpers/fades.h"
#include "app/helpers/transform_extensions.h"
#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"

namespace Kitchen::Overlay {

REFLECT(BaseTip, Component, _sprites, _visualRoot)
REFLECT(LinedTips, Component, _sceneCameras, _defaultTipPosition, _arrow, _arrowBidirectional, _arrowCircled, Hide)

void BaseTip::Show(float angle, const engine::vec2& position) {
  Owner()->SetActive(true);
  _visualRoot->SetEulerAngles({0, 0, angle});
  App::TransformExtensions::SetXY(*_visualRoot, position);
  Fade(1, 0.4f);
}

void BaseTip::Hide() {
  Fade(0, 0.1f, {this, [this] { Owner()->SetActive(false); }});
}

void BaseTip::Fade(float alpha, float seconds, engine::Action<> onComplete) {
  // Ends a fade-out that still runs, so that its switch-off does not hit a tip that has just been
  // shown again.
  _fade.Kill();
  _fade = App::SpriteRendererExtensions::SetAlphaOfAll(this, _sprites, alpha, seconds)
              .SetEase(engine::Ease::Linear)
              .OnComplete(std::move(onComplete));
}

void LinedTips::Show(TipType type, float angle, engine::Ref<engine::SceneObject> waypoint) {
  // For the same type twice running, this starts a fade-out that the tip's own Show below cuts
  // short at once.
  Hide();
  _currentTip = type == TipType::ArrowCircled         ? _arrowCircled
                : type == TipType::ArrowBidirectional ? _arrowBidirectional
                                                      : _arrow;
  // A waypoint is converted from world to UI space, while the default position is used as it
  // stands, without its z.
  _currentTip->Show(
      angle, waypoint ? _sceneCameras->WorldToUi(waypoint->Position()) : engine::vec2(_defaultTipPosition->Position()));
}

void LinedTips::Hide() {
  if (_currentTip) _currentTip->Hide();
}

}  // namespace Kitchen::Overlay
