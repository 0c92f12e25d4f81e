#include "app/folders.h"

std::filesystem::path ResourcesFolder() {
  std::error_code unknown;
  std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe", unknown).parent_path();
  for (; folder.has_relative_path(); folder = folder.parent_path()) {
    if (std::filesystem::is_directory(folder / "resources")) return folder / "resources";
  }
  return std::filesystem::current_path() / "resources";
}
