/*
 * Reads three whole numbers from text inputs and a strength from a dropdown, and hands them to the
 * vibration controller.
 */
#include "debug/demos/vibration_demo.h"

#include <charconv>

#include "engine/canvas/canvas_controls.h"
#include "engine/data/codecs.h"
#include "services/vibration/vibration_controller.h"

namespace Debug {

using Services::VibrationImpact;

REFLECT(VibrationDemo, Component, _vibrationController, _duration, _cyclesCount, _cycleDelay, _impact,
        _iosVibrationTypeRoot, _iosVibrationButton, Vibrate, VibrateIos)

static bool ParseOrClear(engine::CanvasTextInput& input, int& number) {
  const std::string& text = input.GetText();
  // The whole text has to be a number: "12ms" parses as 12 but stops before the m, so it is
  // refused. Empty text and a leading space or plus sign fail too.
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error == std::errc() && end == text.data() + text.size()) return true;
  input.SetText("");
  return false;
}

void VibrationDemo::OnCreate() {
  _iosVibrationTypeRoot->SetActive(false);
  _iosVibrationButton->SetActive(false);
}

void VibrationDemo::OnStart() {
  for (const auto impact : {VibrationImpact::Light, VibrationImpact::Medium, VibrationImpact::Heavy}) {
    // Vibrate casts the dropdown's value straight to the enum, so the order of the options has to
    // match the enum's numbering.
    _impact->AddOption(engine::EnumName(impact));
  }
}

void VibrationDemo::Vibrate() {
  int duration = 0, cycles = 0, delay = 0;
  if (ParseOrClear(*_duration, duration) && ParseOrClear(*_cyclesCount, cycles) && ParseOrClear(*_cycleDelay, delay)) {
    _vibrationController->Vibrate(duration, VibrationImpact(_impact->Value()), cycles, delay);
  }
}

}  // namespace Debug
