#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// Where the game keeps its own files on this device. Made when it is missing.
std::filesystem::path PrivateFolder();
/// Tests and a second profile keep their files elsewhere.
void SetPrivateFolder(const std::filesystem::path& folder);

/// The whole file, or none when it can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

/// An atomic write: after a crash or a power cut either the old file is there or the new one.
/// Makes missing folders. Gives false, with a log line, when it could not be written; the old file then stays.
bool WriteFile(const std::filesystem::path& file, std::string_view text);

/// Renames a file that can't be understood to "name.damaged", so that it can be looked at and a new one can begin.
void SetAside(const std::filesystem::path& file);

}  // namespace engine
