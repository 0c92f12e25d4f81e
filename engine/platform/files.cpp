/*
 * Finds the game's private folder and reads and writes whole files. WriteFile locks the target's
 * folder, writes and flushes a fresh file beside the target, renames it over the target and then
 * flushes the folder. That order keeps the old file whole until the new one is complete on the
 * disk. The private folder is worked out at first use from the application's identity, so the
 * identity has to be set before.
 */
#include "engine/platform/files.h"

#include <SDL_error.h>
#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <fstream>

#include "engine/core/log.h"
#include "engine/platform/application.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

// Empty means not yet worked out; setting an empty path makes the next PrivateFolder ask the
// system again.
fs::path chosenFolder;

fs::path SystemFolder() {
  char* found = SDL_GetPrefPath(nullptr, Application::Identity().folder.c_str());
  if (!found) {
    LogWarning("settings and progress are lost when the game ends: ", SDL_GetError());  // it names the folder
    return fs::temp_directory_path() / Application::Identity().folder;
  }
  const fs::path folder = found;
  SDL_free(found);
  return folder;
}

/// Gives what went wrong, or nothing.
const char* WriteAndFlush(const fs::path& file, std::string_view text) {
  const int descriptor = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
  if (descriptor < 0) return std::strerror(errno);
  const char* problem = nullptr;
  while (!text.empty() && !problem) {
    const ssize_t written = write(descriptor, text.data(), text.size());
    if (written >= 0) {
      // write may take only a part: of 10 bytes with 6 written, the next round sends the last 4.
      // After EINTR the same bytes are tried again.
      text.remove_prefix(written);
    } else if (errno != EINTR) {
      problem = std::strerror(errno);
    }
  }
  // Without this the rename could reach the disk before the bytes do.
  if (!problem && fsync(descriptor) != 0) problem = std::strerror(errno);
  if (close(descriptor) != 0 && !problem) problem = std::strerror(errno);
  return problem;
}

/// A folder in which one file is being replaced. Others wait, even in a second run of the game: they would write into
/// the same fresh file.
class FolderAtWork {
 public:
  explicit FolderAtWork(const fs::path& folder)
      : _descriptor(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    // Waits until the other holder closes its descriptor. The lock belongs to each open, so two
    // threads of one game exclude each other too.
    if (_descriptor >= 0) flock(_descriptor, LOCK_EX);
  }
  ~FolderAtWork() {
    if (_descriptor >= 0) close(_descriptor);
  }
  // A copy would close the same descriptor twice.
  FolderAtWork(const FolderAtWork&) = delete;

  /// Makes new names last.
  void Flush() {
    if (_descriptor >= 0) fsync(_descriptor);
  }

 private:
  int _descriptor;
};

}  // namespace

fs::path PrivateFolder() {
  if (chosenFolder.empty()) chosenFolder = SystemFolder();
  std::error_code ignored;
  fs::create_directories(chosenFolder, ignored);
  return chosenFolder;
}

void SetPrivateFolder(const fs::path& folder) {
  chosenFolder = folder;
}

std::optional<std::string> ReadFile(const fs::path& file) {
  std::error_code error;
  // A folder can be opened as a stream on Linux and would then pass for an empty file.
  if (!fs::is_regular_file(file, error)) return std::nullopt;
  std::ifstream stream(file, std::ios::binary);
  std::string text{std::istreambuf_iterator<char>(stream), {}};
  if (!stream.good() && !stream.eof()) return std::nullopt;
  return text;
}

bool WriteFile(const fs::path& file, std::string_view text) {
  std::error_code error;
  if (file.has_parent_path()) fs::create_directories(file.parent_path(), error);
  FolderAtWork folder(file.has_parent_path() ? file.parent_path() : ".");
  fs::path fresh = file;
  // The fresh file lies in the target's own folder because a rename is atomic only within one file
  // system.
  fresh += ".new";
  const char* problem = WriteAndFlush(fresh, text);
  if (!problem && std::rename(fresh.c_str(), file.c_str()) != 0) problem = std::strerror(errno);
  if (problem) {
    LogError(file.string(), " could not be written: ", problem);
    fs::remove(fresh, error);
    return false;
  }
  // The rename changes the folder's entry, which has to reach the disk as well.
  folder.Flush();
  return true;
}

void SetAside(const fs::path& file) {
  fs::path aside = file;
  aside += ".damaged";
  std::error_code error;
  // An earlier file of that name is replaced.
  fs::rename(file, aside, error);
  if (error) LogWarning(file.string(), " could not be set aside: ", error.message());
}

}  // namespace engine
