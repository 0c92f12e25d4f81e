#pragma once

#include <string>

#include "engine/core/event.h"

namespace engine {

enum class Platform { Android, Ios, Desktop };

/// What the shop and the system know about the game.
struct ApplicationIdentity {
  std::string folder = "game";     // name of the private folder
  std::string version = "0.0";     // as the shop shows it
  std::string packageId = "game";  // as the shop finds it
  bool developmentBuild = false;
};

/// The version of the engine layer, for the developers' pages.
inline constexpr const char* kEngineVersion = "1.0";

/// The running game as the system sees it.
class Application {
 public:
  /// First thing in main.
  static void SetIdentity(const ApplicationIdentity& identity);
  static const ApplicationIdentity& Identity();

  /// The system whose rules the game follows. It is the phone's everywhere; tests may choose.
  static Platform GetPlatform();
  static void SetPlatform(Platform platform);

  /// true: the game went to the background (on a desktop: its window was minimised or hidden); false: it is back.
  static Event<bool>& Paused();
  static bool IsPaused();
  /// The game is about to end, whoever wanted it.
  static Event<>& Quitting();
  static void Quit();
  static bool WantsToQuit();

  /// The address that the game was opened with last, and a notice when the system sends another. Empty: none.
  static const std::string& LaunchLink();
  static Event<>& LaunchLinkChanged();

  // What the window reports and what tests play by hand.
  static void SetPaused(bool paused);
  static void SetLaunchLink(const std::string& link);
  static void Reset();
};

}  // namespace engine
