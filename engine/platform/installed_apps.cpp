/*
 * Answers whether an app, a handler for an address scheme or a command is installed by looking at
 * files alone, without starting anything. The environment gives colon-separated lists of folders,
 * which are turned into paths and tried in order until one fits. The lookup by scheme reads lists
 * of file types and hands each app they name back to the lookup by id, so an entry whose app is
 * gone doesn't count. Nothing is kept between calls.
 */
#include "engine/platform/installed_apps.h"

#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <vector>

namespace engine {
namespace {

// A variable that is set but empty counts as unset and gives the usual value too.
std::string EnvironmentOr(const char* name, const std::string& usual) {
  const char* const value = std::getenv(name);
  return value && *value ? std::string(value) : usual;
}

/// The folders of a list such as "/one:/two", each with the ending.
std::vector<std::string> FoldersOf(const std::string& list, const std::string& ending) {
  // With the ending "/applications/", the list "/one:/two" gives "/one/applications/" and
  // "/two/applications/".
  std::vector<std::string> folders;
  std::istringstream stream(list);
  for (std::string folder; std::getline(stream, folder, ':');) folders.push_back(folder + ending);
  return folders;
}

std::vector<std::string> DesktopEntryFolders() {
  return FoldersOf(EnvironmentOr("XDG_DATA_HOME", EnvironmentOr("HOME", "") + "/.local/share") + ":" +
                       EnvironmentOr("XDG_DATA_DIRS", "/usr/local/share:/usr/share"),
                   "/applications/");
}

/// Whether a list of file types, with lines such as "type=one.desktop;two.desktop", gives an installed app for the
/// type.
bool ListsAppFor(const std::string& file, const std::string& type) {
  // The equals sign belongs to the key, or a search for "http" would also match a line for
  // "https".
  const std::string key = type + "=";
  std::string line;
  for (std::ifstream lines(file); std::getline(lines, line);) {
    if (!line.starts_with(key)) continue;
    std::istringstream entries(line.substr(key.size()));
    for (std::string entry; std::getline(entries, entry, ';');) {
      // An entry without ".desktop" is taken whole, since rfind then gives npos.
      if (IsAppInstalled(entry.substr(0, entry.rfind(".desktop")))) return true;
    }
  }
  return false;
}

}  // namespace

bool IsAppInstalled(const std::string& id) {
  // A slash would lead the path out of the folder, and a NUL would cut it off before ".desktop"
  // when it reaches the system.
  if (id.empty() || id.find('/') != std::string::npos || id.find('\0') != std::string::npos) return false;
  for (const std::string& folder : DesktopEntryFolders()) {
    // With an error code, a folder that can't be read counts as a miss instead of throwing.
    std::error_code unreadable;
    if (std::filesystem::exists(folder + id + ".desktop", unreadable)) return true;
  }
  return false;
}

bool IsAppInstalledFor(const std::string& scheme) {
  const std::string type = "x-scheme-handler/" + scheme;
  if (ListsAppFor(EnvironmentOr("XDG_CONFIG_HOME", EnvironmentOr("HOME", "") + "/.config") + "/mimeapps.list", type)) {
    return true;
  }
  for (const std::string& folder : DesktopEntryFolders()) {
    if (ListsAppFor(folder + "mimeinfo.cache", type) || ListsAppFor(folder + "mimeapps.list", type)) return true;
  }
  return false;
}

bool IsProgramInstalled(const std::string& name) {
  return std::ranges::any_of(FoldersOf(EnvironmentOr("PATH", "/usr/bin"), "/" + name),
                             [](const std::string& file) { return access(file.c_str(), X_OK) == 0; });
}

}  // namespace engine
