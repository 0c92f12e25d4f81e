#include "ui/input/text_input_listener.h"

#include "app/helpers/string_extensions.h"
#include "engine/data/codecs.h"
#include "engine/text/arabic_shaper.h"
#include "localization/i_localization_controller.h"
#include "localization/shaping/hindi_speller.h"
#include "ui/input/text_input.h"

namespace UI {

REFLECT(AbstactTextInputListener, AbstractButton, _textInput, _touchScreenKeyboardType, _emptyDisplayText)
REFLECT(RichTextInput, AbstactTextInputListener, _localizationController, _inputField)
REFLECT(RichTextAgeInput, RichTextInput)

void AbstactTextInputListener::OnEnable() {
  AbstractButton::OnEnable();
  _textInput->OnActivate += engine::Action{this, &AbstactTextInputListener::ActivateHandler};
  _textInput->OnDeactivate += engine::Action{this, &AbstactTextInputListener::DeactivateHandler};
}

void AbstactTextInputListener::OnDisable() {
  AbstractButton::OnDisable();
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
  OnFocusEnable();
  _textInput->StartInput(this, _text, _touchScreenKeyboardType);
  _textInput->OnInput += engine::Action{this, &AbstactTextInputListener::SetText};
}

void AbstactTextInputListener::Deactivate() {
  if (!_activated) return;
  _activated = false;
  _textInput->OnInput -= engine::Action{this, &AbstactTextInputListener::SetText};
  OnFocusDisable();
}

void AbstactTextInputListener::SetText(const std::string& text) {
  const std::string filtered = FilterText(text);
  if (_activated) _textInput->SetText(filtered);  // else another field may have the keyboard
  if (filtered == _text) return;
  _text = filtered;
  if (_emptyDisplayText) _emptyDisplayText->SetActive(filtered.empty());
  ShowText(filtered);
  OnTextChanged(filtered);
}

void RichTextInput::ShowText(const std::string& text) {
  // A keyboard gives the letters of its own language, whichever the game speaks.
  const bool fromTheRight = engine::HasRightToLeftLetters(text);
  const bool isHindi = _localizationController->IsHindi() && !Localization::HasBorrowedLetters(text);
  const std::string shaped = fromTheRight ? App::StringExtensions::FixArabicString(text) : text;
  _inputField->SetRightToLeft(fromTheRight);
  _inputField->SetSpeller(isHindi ? Localization::SpellHindiPlainly : nullptr);
  _inputField->SetText(isHindi ? _hindiConverter.Convert(shaped) : shaped);
}

std::string RichTextAgeInput::FilterText(const std::string& text) const {
  std::string digits;
  for (const char letter : text) {
    if (letter >= '0' && letter <= '9') digits += letter;
  }
  if (digits.size() > 1 && digits.front() == '0') digits.erase(0, 1);
  return digits.substr(0, 2);
}

}  // namespace UI
