#pragma once

#include "debug/panel/abstract_debug_module.h"
#include "engine/routine/routine.h"

namespace App {
class LevelChanger;
}
namespace Services {
class IAskForConsent;
class IMediationTestSuiteController;
class PushController;
}  // namespace Services

namespace Debug {

class DebugSpeedHack;

/// Shows how long frames take, as an exponential moving average.
class FpsMetre : public engine::Component {
  REFLECTED(FpsMetre)
 public:
  bool Enabled() const { return Owner()->ActiveSelf(); }
  void SetEnabled(bool enabled) { Owner()->SetActive(enabled); }

 protected:
  void OnEnable() override { engine::Routines::Start(this, Write()); }
  void OnUpdate() override;

 private:
  engine::Routine Write();

  engine::Ref<engine::Text> _label;

  float _deltaTime = 0;  // seconds
};

/// Switches for developers, and the buttons that forget what this device has stored.
class SettingsDebugModule : public AbstractDebugModule {
  REFLECTED(SettingsDebugModule)
 public:
  std::string ModuleName() const override { return "Settings"; }

 protected:
  void InitInner() override;

 private:
  void RestartLogo();

  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<Services::IAskForConsent> _askForConsent;
  engine::Injected<DebugSpeedHack> _speedHack;
  engine::Optional<Services::PushController> _pushController;
  engine::Optional<Services::IMediationTestSuiteController> _mediationTestSuiteController;
  engine::Ref<FpsMetre> _fpsMetre;
};

}  // namespace Debug
