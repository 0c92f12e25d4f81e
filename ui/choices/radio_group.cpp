/*
 * Keeps at most one button of a list picked. A pressed button hands itself to its group, which
 * finds its place, deactivates the previous pick, activates this one and then raises
 * OnValueChanged. The group makes itself known to its buttons in OnCreate; a press without a group
 * is only logged.
 */
#include "ui/choices/radio_group.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace UI {

REFLECT(RadioButton, AbstractButton, _activated, _deactivated, _radioGroup)
REFLECT(RadioGroup, Component, _value, _radioButtons, PickValue)

void RadioButton::SetState(bool picked) {
  if (_activated) _activated->SetActive(picked);
  if (_deactivated) _deactivated->SetActive(!picked);
}

void RadioButton::ButtonAction() {
  if (_radioGroup) {
    _radioGroup->PickRadioButton(this);
  } else {
    engine::LogError("Radio button ", Owner()->Name(), " group is null");
  }
}

void RadioGroup::OnCreate() {
  for (const auto& button : _radioButtons) button->RegisterGroup(this);
  PickValue(_value);
}

void RadioGroup::PickValue(int value) {
  if (_activeRadioButton) _activeRadioButton->Deactivate();
  _activeRadioButton = nullptr;
  // A place outside the list leaves no button picked, while _value keeps its last number.
  if (value < 0 || value >= static_cast<int>(_radioButtons.size())) return;
  _activeRadioButton = _radioButtons[static_cast<std::size_t>(value)];
  _activeRadioButton->Activate();
  _value = value;
}

void RadioGroup::PickRadioButton(RadioButton* button) {
  const auto found = std::find(_radioButtons.begin(), _radioButtons.end(), button);
  // A button of another group is ignored without an event; null takes the pick away and does raise
  // it.
  if (button && found == _radioButtons.end()) return;
  PickValue(button ? static_cast<int>(found - _radioButtons.begin()) : -1);
  OnValueChanged();
}

}  // namespace UI
