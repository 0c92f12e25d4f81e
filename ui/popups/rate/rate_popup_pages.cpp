/*
 * Animates the pages of the rating popup and passes the typed text on. Show and Hide are routines
 * to be awaited, so a caller can let one page finish before the next begins.
 */
#include "ui/popups/rate/rate_popup_pages.h"

#include "app/helpers/fades.h"
#include "engine/data/codecs.h"
#include "ui/input/text_input_listener.h"

namespace Common::Ui::Popup::Rate {

using engine::Routine;
using engine::Tween;
using engine::Wait;
using UI::AbstractButton;

REFLECT(AbstractRatePopupPage, Component, _scaledObjects, _sprites, _labels)
REFLECT(RatePage, AbstractRatePopupPage)
REFLECT(FeedbackPage, AbstractRatePopupPage, _textInput)
REFLECT(RatePopupSmileButton, AbstractButton, _ratePage, _rate)
REFLECT(RatePopupSendButton, AbstractButton, _feedbackPage)

void AbstractRatePopupPage::Fade(float alpha, float time) {
  for (const auto& sprite : _sprites) App::SpriteRendererExtensions::SetAlpha(sprite, alpha, time);
  for (const auto& label : _labels) App::RichTextExtensions::SetAlpha(*label, alpha, time);
}

Routine AbstractRatePopupPage::Show() {
  // Everything is made transparent and shrunk before the page is activated, so it doesn't flash up
  // at full size.
  Fade(0, 0);
  for (const auto& object : _scaledObjects) object->SetLocalScale(engine::vec3(0));
  Owner()->SetActive(true);
  // The fade takes the whole 0.4 seconds, while the objects grow only in the last 0.2.
  Fade(1, ShowHideTime);
  co_await Wait::Seconds(ShowHideTime / 2);
  for (const auto& object : _scaledObjects) Tween::Scale(object, 1, ShowHideTime / 2);
  co_await Wait::Seconds(ShowHideTime / 2);
}

Routine AbstractRatePopupPage::Hide() {
  for (const auto& object : _scaledObjects) Tween::Scale(object, 0, ShowHideTime / 2);
  co_await Wait::Seconds(ShowHideTime / 2);
  Fade(0, ShowHideTime / 2);
  co_await Wait::Seconds(ShowHideTime / 2);
  // Deactivated last, when shrinking and fading have each had their 0.2 seconds.
  Owner()->SetActive(false);
}

void FeedbackPage::SendFeedback() {
  OnFeedbackSend(_textInput->Text());
}

}  // namespace Common::Ui::Popup::Rate
