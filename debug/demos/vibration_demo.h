#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace engine {
class CanvasDropdown;
class CanvasTextInput;
}  // namespace engine
namespace Services {
class VibrationController;
}

namespace Debug {

/// A form for trying out how a vibration feels.
class VibrationDemo : public engine::Component {
  REFLECTED(VibrationDemo)
 public:
  /// The first input that holds no whole number is cleared, and nothing vibrates.
  void Vibrate();
  /// Its button is hidden: this build has no such vibrations.
  void VibrateIos() {}

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  engine::Injected<Services::VibrationController> _vibrationController;
  engine::Ref<engine::CanvasTextInput> _duration, _cyclesCount, _cycleDelay;  // times in milliseconds
  engine::Ref<engine::CanvasDropdown> _impact;
  engine::Ref<engine::SceneObject> _iosVibrationTypeRoot, _iosVibrationButton;
};

}  // namespace Debug
