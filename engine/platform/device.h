#pragma once

#include <functional>
#include <string>

namespace engine {

enum class Reachability { None, Carrier, LocalNetwork };

/// The phone, tablet or computer around the game.
class Device {
 public:
  /// Opens a page, a mail draft or the shop in the program that the system uses for it. Only `https`, `mailto` and
  /// `market` addresses; gives whether it was handed over.
  static bool OpenLink(const std::string& address);

  static Reachability InternetReachability();

  /// The language and region that the person chose for the device, as "pt_BR"; without a region as "pt".
  static std::string Locale();
  /// The language alone, as "pt".
  static std::string Language();

  static std::string Model();       // "Company Tablet 10"
  static std::string SystemText();  // "Linux 6.1.0 x86_64"

  /// Strength from 1 to 255. A device without a motor stays quiet.
  static void Vibrate(int milliseconds, int strength);
  static void StopVibrating();

  // Tests see the links instead of a browser, and choose where the device is.
  static void SetLinkOpener(std::function<bool(const std::string&)> opener);
  static void SetReachability(Reachability reachability);
  static void SetLocale(const std::string& locale);
  /// Back to the device's own network and language.
  static void Reset();
};

}  // namespace engine
