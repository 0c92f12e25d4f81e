/*
 * Finds the folders from the program's own path, not from the working directory.
 */
#include "app/folders.h"

#include <stdexcept>

namespace fs = std::filesystem;

std::vector<fs::path> ResourceFolders() {
  std::error_code missing;
  const fs::path home = fs::read_symlink("/proc/self/exe", missing).parent_path();
  // The fallback one folder up is not checked here, so both results are tested below.
  const auto nearest = [&](const char* name) {
    return fs::is_directory(home / name, missing) ? home / name : home.parent_path() / name;
  };
  const fs::path data = nearest("resources"), pictures = nearest("drawn");
  if (!fs::is_directory(data, missing)) {
    throw std::runtime_error("its folder \"resources\" is missing. It belongs beside the program, in " + home.string());
  }
  if (!fs::is_directory(pictures, missing)) return {data};
  return {data, pictures};
}
