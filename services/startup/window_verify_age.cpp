/*
 * Digit buttons feed text into AgeInputView, whose OnValueChanged lets the accept and reset
 * buttons wake or sleep according to whether that text is empty. Accepting sends the parsed number
 * to the saves through WindowVerifyAge, and NeedToShow asks the same user info whether an age
 * exists. The subscriptions go in pairs: the reset button's with enabling and disabling, the
 * window's with Show and Hide.
 */
#include "services/startup/window_verify_age.h"

#include <charconv>

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"

namespace Logo::DefaultScreens::Age {

REFLECT(AgeInputView, Component, _valueLabel)
REFLECT(AgeInputButton, UI::AbstractButton, _ageInputView, _number)
REFLECT(AgeStateButton, UI::AbstractButton, _active, _inactive)
REFLECT(AgeAcceptButton, AgeStateButton, _windowVerifyAge)
REFLECT(AgeResetButton, AgeStateButton, _ageInputView)
REFLECT(WindowVerifyAge, AbstractLogoWindow, _savesService, _ageInputView, _ageAcceptButton)

void AgeInputView::PickNumber(int number) {
  if (_value.size() > 1) return;
  std::string value = _value + std::to_string(number);
  // A leading zero gives way to the second digit: 0 then 7 is kept as 7, and 0 then 0 stays a
  // single 0.
  if (value.size() == 2 && value.front() == '0') value.erase(0, 1);
  SetValue(value);
}

void AgeInputView::SetValue(const std::string& value) {
  _value = value;
  _valueLabel->SetText(value);
  // Raised last, because the handlers ask IsEmpty and must find the new text.
  OnValueChanged();
}

int AgeInputView::Value() const {
  int number = 0;
  const char* const end = _value.data() + _value.size();
  // The parse has to reach the end of the text; with empty text it is there at once, and number
  // keeps its 0.
  return std::from_chars(_value.data(), end, number).ptr == end ? number : 0;
}

void AgeStateButton::SetState(bool state) {
  _active->SetActive(state);
  _inactive->SetActive(!state);
  SetColliderState(state);
}

void AgeAcceptButton::ButtonAction() {
  _windowVerifyAge->Compete();
}

void AgeResetButton::OnEnable() {
  AgeStateButton::OnEnable();
  _ageInputView->OnValueChanged += engine::Action{this, &AgeResetButton::ValueChangedHandler};
}

void AgeResetButton::OnDisable() {
  AgeStateButton::OnDisable();
  if (_ageInputView) _ageInputView->OnValueChanged -= engine::Action{this, &AgeResetButton::ValueChangedHandler};
}

bool WindowVerifyAge::NeedToShow() const {
  return !_savesService->UserInfo().AgeExists();
}

void WindowVerifyAge::Show(bool isLast) {
  AbstractLogoWindow::Show(isLast);
  _ageInputView->OnValueChanged += engine::Action{this, &WindowVerifyAge::AgeValueChangedHandler};
}

void WindowVerifyAge::Compete() {
  _savesService->UserInfo().SetAge(_ageInputView->Value());
  End();
}

void WindowVerifyAge::Hide() {
  _ageInputView->OnValueChanged -= engine::Action{this, &WindowVerifyAge::AgeValueChangedHandler};
}

}  // namespace Logo::DefaultScreens::Age
