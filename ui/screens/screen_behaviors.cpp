#include "ui/screens/screen_behaviors.h"

#include "engine/data/codecs.h"

namespace UI {

REFLECT(AlphaShowBehavior, void, _canvasGroup, _duration, _ease)
REFLECT(AlphaHideBehavior, void, _canvasGroup, _duration, _ease)

static engine::Tween Fade(CanvasGroup& group, float alpha, float seconds) {
  return engine::Tween::Value(
      &group, [&group] { return group.Alpha(); }, [&group](float now) { group.SetAlpha(now); }, alpha, seconds);
}

engine::Tween AlphaShowBehavior::Show() {
  Reset();
  return BehaviorTween = Fade(*_canvasGroup, 1, _duration).SetEase(_ease);
}

void AlphaShowBehavior::ShowInstant() {
  Reset();
  _canvasGroup->SetAlpha(1);
}

engine::Tween AlphaHideBehavior::Hide() {
  Reset();
  return BehaviorTween = Fade(*_canvasGroup, 0, _duration).SetEase(_ease);
}

void AlphaHideBehavior::HideInstant() {
  Reset();
  _canvasGroup->SetAlpha(0);
}

}  // namespace UI
