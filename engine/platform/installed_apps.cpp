#include "engine/platform/installed_apps.h"

#include <cstdlib>
#include <filesystem>
#include <sstream>

namespace engine {

bool IsAppInstalled(const std::string& id) {
  if (id.empty() || id.find('/') != std::string::npos || id.find('\0') != std::string::npos) return false;
  const auto setting = [](const char* name, const std::string& usual) {
    const char* const value = std::getenv(name);
    return value && *value ? std::string(value) : usual;
  };
  std::istringstream folders(setting("XDG_DATA_HOME", setting("HOME", "") + "/.local/share") + ":" +
                             setting("XDG_DATA_DIRS", "/usr/local/share:/usr/share"));
  for (std::string folder; std::getline(folders, folder, ':');) {
    std::error_code unreadable;
    if (std::filesystem::exists(folder + "/applications/" + id + ".desktop", unreadable)) return true;
  }
  return false;
}

}  // namespace engine
