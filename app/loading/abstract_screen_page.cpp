/*
 * Builds the endless loop of loading dots for the pages that derive from it; each call to ShowDots
 * first kills the loop that came before.
 */
#include "app/loading/abstract_screen_page.h"

#include "engine/data/codecs.h"

namespace App {

using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;

REFLECT(AbstractScreenPage, Component)
REFLECT(DottedScreenPage, AbstractScreenPage, _root, _dotsList, _dotScaleTime, _dotScaleOffsetTime)

void DottedScreenPage::ShowDots() {
  _dotsSequence.Kill();
  _dotsSequence = Sequence::Create().SetLoops(engine::kEndless);
  for (const Ref<SceneObject>& dot : _dotsList) {
    // A dot waits for its turn in the sequence, so it has to be invisible from the start.
    dot->SetLocalScale(engine::vec3(0));
    _dotsSequence.Append(Tween::Scale(dot, 1, _dotScaleTime).SetEase(Ease::OutBack))
        .AppendInterval(_dotScaleOffsetTime);
  }
  // With the default times, three dots take 3 × 0.4 s to appear and as long to vanish: 2.4 s a
  // round.
  for (const Ref<SceneObject>& dot : _dotsList) {
    _dotsSequence.Append(Tween::Scale(dot, 0, _dotScaleTime).SetEase(Ease::InBack)).AppendInterval(_dotScaleOffsetTime);
  }
}

}  // namespace App
