#pragma once

#include <string>

#include "app/device/device_info.h"

// Functions that only an iPhone has. This build has none of them: each answers as on any other device.
namespace App {

struct IosDevice {
  /// Pixels to a point of the system's layout.
  static float GetScaleFactor() { return 2; }
  static DeviceType GetDeviceType() { return DeviceType::phone; }
  static engine::ScreenOrientation GetDeviceOrientation() { return engine::Screen::Orientation(); }
};

struct IosStoreRegion {
  static std::string GetStoreRegion() { return {}; }
};

/// Drops the start picture that the system keeps from an earlier version.
struct IosSplashBoardCleaner {
  static void CleanSplashBoard() {}
};

/// Lets the game be heard though the phone's switch is on silent.
struct IosSound {
  static void SetIgnoreMuteButton() {}
};

/// The system's sheet with five stars.
struct IosReview {
  static bool IsAvailable() { return false; }
  static void Show() {}
};

}  // namespace App
