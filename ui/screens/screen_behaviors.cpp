/*
 * Fades a CanvasGroup to 1 for showing and to 0 for hiding. Each fade begins at the alpha the
 * group has at the moment, so a hide that cuts into a show goes on from there without a jump.
 */
#include "ui/screens/screen_behaviors.h"

#include "engine/data/codecs.h"

namespace UI {

REFLECT(AlphaShowBehavior, void, _canvasGroup, _duration, _ease)
REFLECT(AlphaHideBehavior, void, _canvasGroup, _duration, _ease)

/// A screen that has lost its group comes and goes at once.
static engine::Tween Fade(CanvasGroup* group, float alpha, float seconds) {
  // Still a tween, so a caller can append it to a sequence.
  if (!group) return engine::Tween::Call(0, {});
  return engine::Tween::Value(
      group, [group] { return group->Alpha(); }, [group](float now) { group->SetAlpha(now); }, alpha, seconds);
}

engine::Tween AlphaShowBehavior::Show() {
  Reset();
  return BehaviorTween = Fade(_canvasGroup.Get(), 1, _duration).SetEase(_ease);
}

void AlphaShowBehavior::ShowInstant() {
  Reset();
  if (_canvasGroup) _canvasGroup->SetAlpha(1);
}

engine::Tween AlphaHideBehavior::Hide() {
  Reset();
  return BehaviorTween = Fade(_canvasGroup.Get(), 0, _duration).SetEase(_ease);
}

void AlphaHideBehavior::HideInstant() {
  Reset();
  if (_canvasGroup) _canvasGroup->SetAlpha(0);
}

}  // namespace UI
