/*
 * Steps a number by taps and by held arrows, and keeps it within the limits of the derived class.
 * Pressing sets a flag for that arrow, and OnUpdate turns the time it is held into steps, at the
 * interval that TickUpdateRate gives. Each change of the value goes through SetValue, which limits
 * it and writes the label.
 */
#include "ui/choices/abstract_int_arrow_picker.h"

#include <algorithm>

#include "app/helpers/string_extensions.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace UI {

using engine::Action;

REFLECT(AbstractIntArrowPicker, Component, _formatString, _valueLabel, _valueUpUiItem, _valueDownUiItem, Reset)

static constexpr float kQuickestAfter = 3;

void AbstractIntArrowPicker::SetValue(int value) {
  // Unlike std::clamp this stays defined if the minimum exceeds the maximum. With limits 1 and 10,
  // 0 becomes 1 and 12 becomes 10.
  _value = value < MinValue() ? MinValue() : std::min(value, MaxValue());
  _valueLabel->SetText(App::StringExtensions::Format(_formatString, {std::to_string(_value)}));
}

void AbstractIntArrowPicker::OnEnable() {
  _valueUpUiItem->OnDown += Action{this, &AbstractIntArrowPicker::ValueUpOnDown};
  _valueUpUiItem->OnClick += Action{this, &AbstractIntArrowPicker::ValueUpOnClick};
  _valueUpUiItem->OnRelease += Action{this, &AbstractIntArrowPicker::ValueUpOnRelease};
  _valueDownUiItem->OnDown += Action{this, &AbstractIntArrowPicker::ValueDownOnDown};
  _valueDownUiItem->OnClick += Action{this, &AbstractIntArrowPicker::ValueDonwOnClick};
  _valueDownUiItem->OnRelease += Action{this, &AbstractIntArrowPicker::ValueDownOnRelease};
}

void AbstractIntArrowPicker::OnDisable() {
  _valueUpPressed = _valueDownPressed = false;  // it won't hear of the finger's end
  if (_valueUpUiItem) {
    _valueUpUiItem->OnDown -= Action{this, &AbstractIntArrowPicker::ValueUpOnDown};
    _valueUpUiItem->OnClick -= Action{this, &AbstractIntArrowPicker::ValueUpOnClick};
    _valueUpUiItem->OnRelease -= Action{this, &AbstractIntArrowPicker::ValueUpOnRelease};
  }
  if (_valueDownUiItem) {
    _valueDownUiItem->OnDown -= Action{this, &AbstractIntArrowPicker::ValueDownOnDown};
    _valueDownUiItem->OnClick -= Action{this, &AbstractIntArrowPicker::ValueDonwOnClick};
    _valueDownUiItem->OnRelease -= Action{this, &AbstractIntArrowPicker::ValueDownOnRelease};
  }
}

void AbstractIntArrowPicker::OnDown(bool& pressed) {
  if (!IsAvailable()) return;
  // Tested before the flag is set, as pressed is one of the two. A second arrow put down meanwhile
  // doesn't restart the held time.
  if (!_valueUpPressed && !_valueDownPressed) _onDownTimer = 0;
  pressed = true;
}

void AbstractIntArrowPicker::OnClick(int step) {
  if (IsAvailable() && _tickTimer < TickUpdateRate().GetY(0)) SetValue(_value + step);
}

void AbstractIntArrowPicker::OnUpdate() {
  if (!IsAvailable() || _valueUpPressed == _valueDownPressed) return;
  _onDownTimer = std::min(_onDownTimer + engine::Time::Delta(), kQuickestAfter);
  _tickTimer += engine::Time::Delta();
  const float interval = TickUpdateRate().GetY(_onDownTimer);
  // One long frame can make several steps: 0.25 seconds at an interval of 0.1 make two and leave
  // 0.05. An interval of 0 would never end the loop, so it makes no step.
  while (interval > 0 && _tickTimer > interval) {
    _tickTimer -= interval;
    SetValue(_value + (_valueUpPressed ? 1 : -1));
  }
}

}  // namespace UI
