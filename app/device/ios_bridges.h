#pragma once

#include <string>

// The ways into an iPhone's own functions. This build has none of them: each gives what holds elsewhere.
namespace App {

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
