/*
 * Implements the rows of the debug pages. Labels build their whole string anew in GetString
 * whenever a part changes. Buttons, switches and counters run a callback and then read their
 * getter again, so they show the state that results and keep no copy of the value. The dropdown
 * instead maps the picked index to an action in its own list.
 */
#include "debug/panel/debug_rows.h"

#include "engine/canvas/canvas_controls.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/rich_text.h"
#include "engine/text/text.h"

namespace Debug {

REFLECT(AbstractLabel, Component, _label)
REFLECT(DebugLabel, AbstractLabel)
REFLECT(DebugSeparatorLabel, AbstractLabel)
REFLECT(AbstractDebugButton, Component, _label, Click)
REFLECT(DebugBaseButton, AbstractDebugButton)
REFLECT(DebugBaseDropDown, Component, _dropdown)
REFLECT(DebugBaseTumbler, Component, _onColor, _offColor, _onWp, _offWp, _bg, _tumblerTransform, _activityLabel,
        _valueLabel, ClickAction)
REFLECT(DebugBaseCounter, Component, _valueLabel, _leftButtonLabel, _rightButtonLabel, IncreaseAction, DecreaseAction)

void AbstractLabel::RefreshLabel() {
  _label->SetText(GetString());
}

void DebugLabel::SetTitle(std::string title) {
  _title = std::move(title);
  RefreshLabel();
}

void DebugLabel::SetText(std::string text) {
  _text = std::move(text);
  RefreshLabel();
}

void DebugSeparatorLabel::SetTitle(std::string title) {
  _title = std::move(title);
  RefreshLabel();
}

// The padded title replaces as many hyphens as it has characters, so the line keeps its length.
// "Ads" becomes 7 characters with its spaces, so 7 hyphens go and the rest are split around it,
// the odd one falling to the right. The nobr tags keep the title on one line and aren't counted.
std::string DebugSeparatorLabel::GetString() const {
  if (_title.empty()) return std::string(Separator);
  const std::string title = "  " + _title + "  ";
  // Counts decoded characters, not UTF-8 bytes, or an accented title would take away too many
  // hyphens. The min leaves an empty line for a title longer than the separator, where substr
  // would otherwise throw.
  std::string line(Separator.substr(std::min(engine::FromUtf8(title).size(), Separator.size())));
  return line.insert(line.size() / 2, "<nobr>" + title + "</nobr>");
}

void AbstractDebugButton::SetLabel(const std::string& text) {
  if (_label) _label->SetText(text);
}

void DebugBaseButton::Init(const std::string& text, engine::Action<> action) {
  SetLabel(text);
  _action = std::move(action);
}

// Calls the getter at once for the first label, so whatever it reads must be ready by now.
void DebugBaseButton::Init(std::function<std::string()> labelGetter, engine::Action<> action) {
  _action = std::move(action);
  _labelGetter = std::move(labelGetter);
  Refresh();
}

void DebugBaseButton::Refresh() {
  if (_labelGetter) SetLabel(_labelGetter());
}

void DebugBaseButton::Click() {
  // The action runs first, so that the label shows its effect. A button with a fixed text has no
  // getter and keeps its label.
  _action();
  Refresh();
}

void DebugBaseDropDown::Init(Options values, int index) {
  // Filled before the value is set, because ValueChangedHandler looks up the action here. The
  // options are added in the same order, so that an index means the same entry in both.
  _values = std::move(values);
  _dropdown->ClearOptions();
  for (const auto& [text, action] : _values) _dropdown->AddOption(text);
  SetValue(index);
}

int DebugBaseDropDown::Value() const {
  return _dropdown->Value();
}

void DebugBaseDropDown::SetValue(int index) {
  _dropdown->SetValue(index);
}

void DebugBaseDropDown::OnEnable() {
  // Picks are heard only while this row is enabled. A SetValue on a disabled row moves the
  // selection without running an action from here.
  _dropdown->OnValueChanged += engine::Action{this, &DebugBaseDropDown::ValueChangedHandler};
}

void DebugBaseDropDown::OnDisable() {
  // The dropdown may have been destroyed before this row is disabled.
  if (_dropdown) _dropdown->OnValueChanged -= engine::Action{this, &DebugBaseDropDown::ValueChangedHandler};
}

void DebugBaseDropDown::ValueChangedHandler(int index) {
  // An index outside the list throws; a negative one turns into a huge unsigned number and throws
  // too.
  _values.at(static_cast<std::size_t>(index)).second();
}

void DebugBaseTumbler::Init(std::function<bool()> valueGetter, engine::Action<> enable, engine::Action<> disable) {
  _valueGetter = std::move(valueGetter);
  _enableCallback = std::move(enable);
  _disableCallback = std::move(disable);
}

void DebugBaseTumbler::SetText(const std::string& caption) {
  _valueLabel->SetText(caption);
}

// If the getter says true the disable callback runs, otherwise the enable one. Without a getter,
// each tap runs enable and the look stays as it is.
void DebugBaseTumbler::ClickAction() {
  (_valueGetter && _valueGetter() ? _disableCallback : _enableCallback)();
  Refresh();
}

void DebugBaseTumbler::Refresh() {
  if (!_valueGetter) return;
  const bool on = _valueGetter();
  _bg->SetColor(on ? _onColor : _offColor);
  _activityLabel->SetText(on ? "on" : "off");
  // Stops a slide that is still under way, so that after quick taps two tweens don't pull the knob
  // to different ends.
  _move.Kill();
  // Local positions are compared and used as the target, so both markers must share the knob's
  // parent.
  const engine::vec3 rest = (on ? _onWp : _offWp)->LocalPosition();
  if (rest == _tumblerTransform->LocalPosition()) return;
  _move = engine::Tween::MoveLocal(_tumblerTransform, rest, 0.35f).SetEase(engine::Ease::InOutQuint);
}

void DebugBaseCounter::SetLeftButtonText(const std::string& text) {
  _leftButtonLabel->SetText(text);
}

void DebugBaseCounter::SetRightButtonText(const std::string& text) {
  _rightButtonLabel->SetText(text);
}

// The value is read again, not raised by one here, so a limit or a larger step in the callback
// shows correctly.
void DebugBaseCounter::IncreaseAction() {
  _increaseCallback();
  Refresh();
}

void DebugBaseCounter::DecreaseAction() {
  _decreaseCallback();
  Refresh();
}

void DebugBaseCounter::Refresh() {
  if (_valueGetter) _valueLabel->SetText(_valueGetter());
}

}  // namespace Debug
