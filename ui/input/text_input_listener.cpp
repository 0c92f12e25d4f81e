/*
 * Turns taps and keyboard text into what a field holds and shows. Activate asks the shared input
 * service for the keyboard and subscribes to its text; the service's events tell a field when to
 * let go. Text from the keyboard or from code passes through SetText, which filters it, hands the
 * accepted version back while the field is active, and on a change shows it and raises
 * OnTextChanged.
 */
#include "ui/input/text_input_listener.h"

#include "app/helpers/string_extensions.h"
#include "engine/data/codecs.h"
#include "engine/text/arabic_shaper.h"
#include "engine/text/rich_text.h"
#include "localization/i_localization_controller.h"
#include "localization/shaping/hindi_speller.h"
#include "ui/input/text_input.h"

namespace UI {

REFLECT(AbstactTextInputListener, AbstractButton, _textInput, _touchScreenKeyboardType, _emptyDisplayText, _focusFrame)
REFLECT(RichTextInput, AbstactTextInputListener, _localizationController, _inputField)
REFLECT(RichTextAgeInput, RichTextInput)

void AbstactTextInputListener::OnEnable() {
  AbstractButton::OnEnable();
  _textInput->OnActivate += engine::Action{this, &AbstactTextInputListener::ActivateHandler};
  _textInput->OnDeactivate += engine::Action{this, &AbstactTextInputListener::DeactivateHandler};
}

void AbstactTextInputListener::OnDisable() {
  AbstractButton::OnDisable();
  // Called while still subscribed, so the service's event reaches DeactivateHandler and the focus
  // is given up there; Deactivate below then finds nothing left to do.
  if (_activated) _textInput->StopInput();  // no keyboard stays for a field that is gone
  _textInput->OnActivate -= engine::Action{this, &AbstactTextInputListener::ActivateHandler};
  _textInput->OnDeactivate -= engine::Action{this, &AbstactTextInputListener::DeactivateHandler};
  Deactivate();
}

void AbstactTextInputListener::ActivateHandler(AbstactTextInputListener* field) {
  if (field != this) Deactivate();
}

void AbstactTextInputListener::DeactivateHandler(AbstactTextInputListener* field) {
  if (field == this) Deactivate();
}

void AbstactTextInputListener::Activate() {
  if (_activated) return;
  _activated = true;
  if (_focusFrame) _focusFrame->SetActive(true);
  OnFocusEnable();
  // The former holder unsubscribes from OnInput during this call, before this field subscribes, so
  // the two do not receive the same letters.
  _textInput->StartInput(this, _text, _touchScreenKeyboardType);
  _textInput->OnInput += engine::Action{this, &AbstactTextInputListener::SetText};
}

void AbstactTextInputListener::Deactivate() {
  if (!_activated) return;
  _activated = false;
  if (_focusFrame) _focusFrame->SetActive(false);
  _textInput->OnInput -= engine::Action{this, &AbstactTextInputListener::SetText};
  OnFocusDisable();
}

void AbstactTextInputListener::SetText(const std::string& text) {
  const std::string filtered = FilterText(text);
  // Needed even when the field's text stays the same: an age field holding 12 gets 123, filters it
  // to 12 again, and the keyboard must lose the 3.
  if (_activated) _textInput->SetText(filtered);  // else another field may have the keyboard
  if (filtered == _text) return;
  _text = filtered;
  if (_emptyDisplayText) _emptyDisplayText->SetActive(filtered.empty());
  ShowText(filtered);
  OnTextChanged(filtered);
}

void RichTextInput::ShowText(const std::string& text) {
  SetLabel(text);
  const float room = _inputField->Rectangle().y;  // 0: endless
  const auto fits = [&] { return room <= 0 || _inputField->Rendered().y <= room; };
  if (fits()) return;
  const std::u32string letters = engine::FromUtf8(text);
  std::size_t tooMany = 0, enough = letters.size();  // letters to leave out at the beginning
  // Halves the range between a cut known to be too small and one taken to suffice. With 8 letters
  // of which the last 5 fit, it tries 4 (fits), 2 (does not), 3 (fits) and stops with 3 left out.
  while (enough - tooMany > 1) {
    const std::size_t left = (tooMany + enough) / 2;
    SetLabel(engine::ToUtf8(std::u32string_view(letters).substr(left)));
    (fits() ? enough : tooMany) = left;
  }
  // The last try may have been one that did not fit, so the chosen cut is set again.
  SetLabel(engine::ToUtf8(std::u32string_view(letters).substr(enough)));
}

void RichTextInput::SetLabel(const std::string& text) {
  // A keyboard gives the letters of its own language, whichever the game speaks.
  const bool fromTheRight = engine::HasRightToLeftLetters(text);
  const bool isHindi = _localizationController->IsHindi() && !Localization::HasBorrowedLetters(text);
  const std::string shaped = fromTheRight ? App::StringExtensions::FixArabicString(text) : text;
  _inputField->SetRightToLeft(fromTheRight);
  // The label is reused, so a speller left from an earlier Hindi text has to be taken off again.
  _inputField->SetSpeller(isHindi ? Localization::SpellHindiPlainly : nullptr);
  _inputField->SetText(isHindi ? _hindiConverter.Convert(shaped) : shaped);
}

std::string RichTextAgeInput::FilterText(const std::string& text) const {
  std::string digits;
  for (const char letter : text) {
    if (letter >= '0' && letter <= '9') digits += letter;
  }
  // 07 becomes 7, but a lone 0 stays.
  if (digits.size() > 1 && digits.front() == '0') digits.erase(0, 1);
  return digits.substr(0, 2);
}

}  // namespace UI
