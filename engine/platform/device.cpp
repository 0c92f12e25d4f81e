/*
 * Answers questions about the machine around the game from SDL, uname and Linux's /proc and /sys,
 * and hands links and vibration over to it. A link opener, reachability or locale that was set
 * takes the place of the system's answer. The network is looked up anew at each call, while the
 * motor is searched for once, at first use.
 */
#include "engine/platform/device.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <fstream>
#include <optional>
#include <sstream>

#include "engine/core/log.h"
#include "engine/platform/installed_apps.h"

namespace engine {
namespace {

std::function<bool(const std::string&)> linkOpener;
std::optional<Reachability> chosenReachability;
std::string chosenLocale;

/// In small letters; empty when the address has none.
std::string SchemeOf(const std::string& address) {
  const std::size_t colon = address.find(':');
  std::string scheme = address.substr(0, colon == std::string::npos ? 0 : colon);
  // The parameter is unsigned because tolower is undefined for the negative values that a plain
  // char can hold.
  std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
  return scheme;
}

/// SDL hands addresses to xdg-open, which also falls back on a browser that no list of file types names.
bool CanOpen(const std::string& scheme) {
  if (!IsProgramInstalled("xdg-open")) return false;
  if (IsAppInstalledFor(scheme)) return true;
  // Only https has this second way; mailto and market need a program registered for them.
  return scheme == "https" && (std::getenv("BROWSER") || IsProgramInstalled("x-www-browser"));
}

/// The first force-feedback motor that can rumble, looked for once; null on most computers.
SDL_Haptic* Motor() {
  // The outcome is kept even when it is null, so a motor plugged in later is not found.
  static SDL_Haptic* const motor = []() -> SDL_Haptic* {
    if (SDL_InitSubSystem(SDL_INIT_HAPTIC) != 0) return nullptr;
    for (int index = 0; index < SDL_NumHaptics(); ++index) {
      SDL_Haptic* const haptic = SDL_HapticOpen(index);
      if (!haptic) continue;
      // The motor returned stays open for the rest of the run; one that opens but can't rumble is
      // closed below.
      if (SDL_HapticRumbleInit(haptic) == 0) return haptic;
      SDL_HapticClose(haptic);
    }
    return nullptr;
  }();
  return motor;
}

/// The network devices that a packet to anywhere leaves by.
std::vector<std::string> OutwardNetworks() {
  std::vector<std::string> names;
  std::string line;
  for (std::ifstream routes("/proc/net/route"); std::getline(routes, line);) {
    std::string name, target;
    // The second column is the destination in hexadecimal, and eight zeros mean the default route.
    // The heading line drops out, as its second word is no address.
    if (std::istringstream(line) >> name >> target && target == "00000000") names.push_back(name);
  }
  for (std::ifstream routes("/proc/net/ipv6_route"); std::getline(routes, line);) {
    // An IPv6 line begins with the destination and its prefix length; all zeros with length 00 is
    // the default route.
    const bool anywhere = line.rfind("00000000000000000000000000000000 00 ", 0) == 0;
    const std::string name = line.substr(line.find_last_of(' ') + 1);
    if (anywhere && name != "lo") names.push_back(name);
  }
  return names;
}

std::string FirstLine(const char* file) {
  std::string line;
  std::ifstream stream(file);
  std::getline(stream, line);
  return line;
}

}  // namespace

bool Device::OpenLink(const std::string& address) {
  const std::string scheme = SchemeOf(address);
  // This comes before the link opener, so a test sees the same refusals as a player.
  if (scheme != "https" && scheme != "mailto" && scheme != "market") {
    LogWarning("the address \"", address, "\" is not opened: only https, mailto and market addresses are");
    return false;
  }
  if (linkOpener) return linkOpener(address);
  // SDL reports success whether or not a program takes the address.
  if (!CanOpen(scheme)) {
    LogWarning("no installed program opens ", scheme, " addresses");
    return false;
  }
  if (SDL_OpenURL(address.c_str()) == 0) return true;
  LogWarning("the system opens no links: ", SDL_GetError());
  return false;
}

Reachability Device::InternetReachability() {
  if (chosenReachability) return *chosenReachability;
  const std::vector<std::string> networks = OutwardNetworks();
  if (networks.empty()) return Reachability::None;
  // One network that isn't a carrier's is enough for LocalNetwork: "wwan0" alone gives Carrier,
  // "wwan0" with "wlan0" doesn't. The empty list has to be ruled out before, since all_of is true
  // for it.
  const bool carrier = std::all_of(networks.begin(), networks.end(), [](const std::string& name) {
    return name.rfind("ww", 0) == 0 || name.rfind("ppp", 0) == 0 || name.rfind("rmnet", 0) == 0;
  });
  return carrier ? Reachability::Carrier : Reachability::LocalNetwork;
}

std::string Device::Locale() {
  if (!chosenLocale.empty()) return chosenLocale;
  std::string locale;
  // The list begins with the most preferred locale, and only that one is read. It is a single
  // allocation, so one SDL_free releases it whole.
  if (SDL_Locale* const locales = SDL_GetPreferredLocales()) {
    if (locales->language) locale = locales->language;
    if (locales->country) locale = locale + "_" + locales->country;
    SDL_free(locales);
  }
  // "C" fails by its length and "POSIX" by its capital letter.
  const bool named = locale.size() > 1 && std::islower(static_cast<unsigned char>(locale[0]));
  return named ? locale : "en";  // "C" and "POSIX" name no language
}

std::string Device::Language() {
  const std::string locale = Locale();
  // Without an underscore find gives npos, and substr then keeps the whole text.
  return locale.substr(0, locale.find('_'));
}

std::string Device::Model() {
  const std::string company = FirstLine("/sys/devices/virtual/dmi/id/sys_vendor");
  const std::string product = FirstLine("/sys/devices/virtual/dmi/id/product_name");
  // A product without a company stands alone; a company without a product gives just "Computer".
  if (company.empty() || product.empty()) return product.empty() ? "Computer" : product;
  return company + " " + product;
}

std::string Device::SystemText() {
  utsname system;
  if (uname(&system) != 0) return SDL_GetPlatform();
  return std::string(system.sysname) + " " + system.release + " " + system.machine;
}

void Device::Vibrate(int milliseconds, int strength) {
  // A negative time must not reach the cast below: -1 would become 4294967295, which SDL takes as
  // endless.
  if (milliseconds <= 0 || !Motor()) return;
  SDL_HapticRumblePlay(Motor(), static_cast<float>(strength) / 255, static_cast<Uint32>(milliseconds));
}

void Device::StopVibrating() {
  if (Motor()) SDL_HapticRumbleStop(Motor());
}

void Device::SetLinkOpener(std::function<bool(const std::string&)> opener) {
  linkOpener = std::move(opener);
}
void Device::SetReachability(Reachability reachability) {
  chosenReachability = reachability;
}
void Device::SetLocale(const std::string& locale) {
  chosenLocale = locale;
}

// The link opener stays as it was set.
void Device::Reset() {
  chosenReachability.reset();
  chosenLocale.clear();
}

}  // namespace engine
