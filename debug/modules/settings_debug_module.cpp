/*
 * Offers switches for debug tools, deletion of stored data, test pushes and a restart from the
 * logo, and measures the frame time. InitInner builds the whole page once; sections for optional
 * services are skipped when the service is absent. FpsMetre works apart from the page: its update
 * smooths the frame time, and a routine writes it to the label at a slower pace.
 */
#include "debug/modules/settings_debug_module.h"

#include <cstdio>

#include "app/loading/level_changer.h"
#include "debug/debug_speed_hack.h"
#include "engine/data/codecs.h"
#include "engine/platform/files.h"
#include "engine/platform/preferences.h"
#include "engine/text/text.h"
#include "services/ads/ads_diagnostics.h"
#include "services/ads/i_ask_for_consent.h"
#include "services/push/push_controller.h"
#include "services/startup/grown_up_windows.h"

namespace Debug {

REFLECT(FpsMetre, Component, _label)
REFLECT(SettingsDebugModule, AbstractDebugModule, _levelChanger, _askForConsent, _speedHack, _pushController,
        _mediationTestSuiteController, _fpsMetre)

namespace {

void ClearCache() {
  engine::Preferences::DeleteAll();
  engine::Preferences::Save();  // waits for a write in the background, which would lose its folder halfway
  std::error_code error;
  // With an error code the call reports failure instead of throwing, so a file that can't be
  // deleted leads to a log line and not to a crash.
  std::filesystem::remove_all(engine::PrivateFolder(), error);
  if (error) engine::LogError("the private folder can't be deleted: ", error.message());
}

}  // namespace

void FpsMetre::OnUpdate() {
  // Moves a tenth of the way to the newest frame time, so single spikes hardly show: at 20 ms, one
  // frame of 30 ms gives 21 ms. Unscaled time keeps the speed hack out of the figure.
  _deltaTime += (engine::Time::UnscaledDelta() - _deltaTime) * 0.1f;
}

// Endless by design; it writes at intervals, as a text changed on each frame would be hard to
// read.
engine::Routine FpsMetre::Write() {
  for (;;) {
    co_await engine::Wait::Seconds(0.1f);
    char text[64];
    // A smoothed time of 0.02 gives "20.0 ms (50 fps)".
    std::snprintf(text, sizeof text, "%.1f ms (%.0f fps)", _deltaTime * 1000, 1 / _deltaTime);
    _label->SetText(text);
  }
}

void SettingsDebugModule::InitInner() {
  CreateSeparator("Debug Settings");
  CreateTumbler([this] { return _fpsMetre->Enabled(); }, "FPS metre", {this, [this] { _fpsMetre->SetEnabled(true); }},
                {this, [this] { _fpsMetre->SetEnabled(false); }});
  CreateTumbler([this] { return _speedHack->Enabled(); }, "Speedhack", {this, [this] { _speedHack->SetState(true); }},
                {this, [this] { _speedHack->SetState(false); }});

  if (_mediationTestSuiteController) {
    // Makes the action for one entry of the list; the flag is captured by value, so each entry
    // keeps its own.
    const auto use = [this](bool debug) {
      return engine::Action<>(this, [this, debug] { _mediationTestSuiteController->SetEnableDebugServers(debug); });
    };
    CreateSeparator("Vantor Servers");
    // The start index has to match the order of the entries: 0 is Release, 1 is Debug.
    CreateDropDown({{"Release", use(false)}, {"Debug", use(true)}},
                   _mediationTestSuiteController->EnableDebugServers() ? 1 : 0);
  }

  CreateSeparator("Work with cache");
  // Clears the preferences alone; the next button also deletes the private folder.
  CreateButton("Clear PlayerPrefs", [] { engine::Preferences::DeleteAll(); });
  CreateButton("Clear Cache", [] { ClearCache(); });

  CreateSeparator("Other");
  if (_pushController) {
    CreateButton("Create Test Pushes", {this, [this] { _pushController->CreateTestPushes(); }});
    CreateButton("Create All Pushes", {this, [this] { _pushController->CreateAllPushes(); }});
  }
  CreateButton("Restart logo", {this, &SettingsDebugModule::RestartLogo});
}

// The stored answers are cleared before the load starts, so the logo level doesn't find them.
// Other preferences stay.
void SettingsDebugModule::RestartLogo() {
  engine::Preferences::Delete(Logo::DefaultScreens::WindowsTermsOfUse::PrefsKey);
  _askForConsent->ClearValues();
  _levelChanger->StartLoadLevel(App::LevelId::Logo, false);
}

}  // namespace Debug
