/*
 * Answers the prop's touch and drag events with sounds and a wobble. The handlers work on their
 * own, except that the hover sound begins in HoverHandler and has two ways to end.
 */
#include "village/toys/prop_feedback.h"

#include "engine/data/codecs.h"
#include "engine/sound/audio_source.h"
#include "engine/tween/sequence.h"

namespace Village {

REFLECT(PropFeedback, AbstractEventHandler, _body, _pressSound, _clickSound, _letGoSound, _dropSound, _hoverSound)

void PropFeedback::Press() {
  if (_pressSound) _pressSound->Play();
  // A quick second press would otherwise leave two sequences pulling at the same scale.
  _wobble.Kill();
  _wobble = engine::Sequence::Create()
                .Append(engine::Tween::Scale(_body, {1.1f, 0.86f, 1.1f}, 0.08f))
                .Append(engine::Tween::Scale(_body, 1, 0.3f).SetEase(engine::Ease::OutBack, 4));
}

void PropFeedback::Click() {
  if (_clickSound) _clickSound->Play();
}

void PropFeedback::EndDragHandler() {
  // Letting go ends the hover sound as well, without waiting for HoverOverEventHandler.
  if (_hoverSound) _hoverSound->Stop();
  if (_letGoSound) _letGoSound->Play();
}

void PropFeedback::HoverHandler(AbstractTarget&) {
  if (_hoverSound) _hoverSound->Play();
}

void PropFeedback::HoverOverEventHandler(AbstractTarget&) {
  if (_hoverSound) _hoverSound->Stop();
}

void PropFeedback::DragInteractionHandler(AbstractTarget&) {
  if (_dropSound) _dropSound->Play();
}

}  // namespace Village
