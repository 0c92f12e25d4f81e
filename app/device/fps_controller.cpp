/*
 * Applies a frame rate at the start and again after each level load, with SetFps as the one gate
 * that checks the range and logs the result. Initialize subscribes to the level changer and
 * Dispose must take the same handler off again.
 */
#include "app/device/fps_controller.h"

#include "app/loading/level_changer.h"
#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "engine/platform/screen.h"

namespace App {

using engine::Screen;

REFLECT(ScreenNeverSleep, Service)
REFLECT(FpsController, Service, _debugService, _levelChanger)

static constexpr engine::Color kRed{1, 0, 0, 1};

void ScreenNeverSleep::Initialize() {
  Screen::SetNeverSleeps(true);
}

void FpsController::Initialize() {
  _levelChanger->OnEndLoad += engine::Action{this, &FpsController::LoadHandler};
  Screen::SetNeverSleeps(true);
  // Vertical sync is off so that the target rate sets the pace and not the display.
  Screen::SetVerticalSync(0);
  SetFps(DefaultTargetFps);
}

void FpsController::Dispose() {
  _levelChanger->OnEndLoad -= engine::Action{this, &FpsController::LoadHandler};
}

int FpsController::TargetFps() const {
  return Screen::TargetFrameRate();
}

void FpsController::SetFps(int fps) {
  if (fps < MinTargetFpsValue || fps > MaxTargetFpsValue) {
    _debugService->Log(DebugTags::FpsController,
                       engine::Concat("Target fps value is not correct, valid values are in the range [",
                                      MinTargetFpsValue, "..", MaxTargetFpsValue, "]"),
                       kRed);
    return;
  }
  Screen::SetTargetFrameRate(fps);
  _debugService->Log(DebugTags::FpsController, engine::Concat("Set fps value: ", TargetFps()));
}

void FpsController::LoadHandler(LevelId level) {
  const auto found = FpsSettings::ScenesFpsSettings.find(level);
  // A scene without an entry goes back to the default, so it never inherits the rate of the scene
  // before.
  SetFps(found != FpsSettings::ScenesFpsSettings.end() ? found->second : DefaultTargetFps);
}

}  // namespace App
