/*
 * Keeps the value that was asked for apart from the one that is seen, and lets a tween carry the
 * second to the first. Each step of the way ends in Refresh, where a concrete bar draws the visual
 * value.
 */
#include "ui/widgets/progress_bars.h"

#include <algorithm>

#include "app/device/device_info.h"
#include "engine/data/codecs.h"

namespace Common::Ui {

REFLECT(AbstractProgressBar, engine::Component, _progressBarLabel, _time)
REFLECT(LinearProgressBar, AbstractProgressBar, _maskTransform, _maskPosition0, _maskPosition1)
REFLECT(RadialProgressBar, AbstractProgressBar, _sprite)

void AbstractProgressBar::SetText(const std::string& text) {
  if (_progressBarLabel) _progressBarLabel->SetText(text);
}

void AbstractProgressBar::SetTarget(float value, const std::optional<std::string>& text) {
  // A tween still running would go on writing the visual value over the new one.
  _valueTween.Kill();
  if (text) SetText(*text);
  _value = std::clamp(value, 0.0f, 1.0f);
  OnValueChanged();
}

void AbstractProgressBar::SetValueInstant(float value, const std::optional<std::string>& text) {
  VisualValue = value;
  SetTarget(value, text);
  Refresh();
}

void AbstractProgressBar::SetValue(float value, const std::optional<std::string>& text) {
  if (_time <= 0) return SetValueInstant(value, text);
  SetTarget(value, text);
  // The speed is 1 / _time per second: with a time of 2, going from 0.5 to 1 takes one second.
  _valueTween = engine::Tween::Value(
                    this, [this] { return VisualValue; },
                    [this](float now) {
                      VisualValue = now;
                      Refresh();
                    },
                    _value, 1 / _time)
                    .SetSpeedBased()
                    .SetEase(engine::Ease::Linear);
}

void LinearProgressBar::Refresh() {
  // With the mask at -4 for 0 and at 0 for 1, a visual value of 0.25 puts it at -3.
  const App::EquationOfLine places({0, _maskPosition0}, {1, _maskPosition1});
  const engine::vec3& place = _maskTransform->LocalPosition();
  _maskTransform->SetLocalPosition({places.GetY(VisualValue, _maskPosition0, _maskPosition1), place.y, place.z});
}

}  // namespace Common::Ui
