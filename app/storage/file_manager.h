#pragma once

#include <concepts>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/codecs.h"
#include "engine/data/serializer_settings.h"

namespace Common::Utils {

/// The game's own files: progress, painted pictures. They lie in one private folder, to which paths are relative.
/// Texts and objects are stored as Base64, so that no curious finger changes them by accident; objects as data text.
///
/// Every file is written whole or not at all: after a crash, or on a full device, the old one is still there.
class FileManager {
 public:
  static constexpr engine::SerializerSettings DefaultSerializerSettings{};

  /// Made when it is missing.
  static std::filesystem::path CacheFolderPath();
  static std::filesystem::path GetFileFullPath(const std::filesystem::path& path);

  static bool IsFileExists(const std::filesystem::path& path);
  /// Deletes an empty file.
  static bool IsFileExistAndNotEmpty(const std::filesystem::path& path);
  static long long GetFileSize(const std::filesystem::path& path);
  static void DeleteFile(const std::filesystem::path& path);
  static void MoveFile(const std::filesystem::path& from, const std::filesystem::path& to);
  static void DeleteCache();

  // Saving gives false, with a log line, when nothing could be written. Loading gives "" or none when there is no file,
  // and throws std::runtime_error when there is one that can't be understood. A single member that doesn't fit is
  // logged and keeps the value that a new object has.

  static bool Save(const std::filesystem::path& path, std::string_view text);
  static std::string Load(const std::filesystem::path& path);

  template <class T>
  requires(!std::convertible_to<const T&, std::string_view>) static bool Save(
      const std::filesystem::path& path, const T& object,
      const engine::SerializerSettings& settings = DefaultSerializerSettings) {
    const engine::SerializerSettings::Scope written(settings);
    return Save(path, std::string_view(engine::Writing::ToText(object)));
  }
  template <class T>
  static std::optional<T> Load(const std::filesystem::path& path) {
    std::optional<T> object;
    ReadObject(path, Load(path), Reader<T>(object));
    return object;
  }

  /// As they are, without Base64.
  static bool SaveBytes(const std::filesystem::path& path, std::string_view bytes);
  static std::string LoadBytes(const std::filesystem::path& path);

  /// A table that came with the game, such as "Configs/PopupsConfig.json": a record, a list or a map. None when there
  /// is no such file.
  template <class T>
  static std::optional<T> LoadFromResources(const std::string& path) {
    std::optional<T> object;
    ReadResource(path, Reader<T>(object));
    return object;
  }

 private:
  using ReadInto = std::function<void(const engine::Value& from, engine::Reading& reading)>;

  template <class T>
  static ReadInto Reader(std::optional<T>& object) {
    return [&object](const engine::Value& from, engine::Reading& reading) {
      engine::Codec<T>::Read(object.emplace(), from, reading);
    };
  }
  static void ReadObject(const std::filesystem::path& path, const std::string& text, const ReadInto& read);
  static void ReadResource(const std::string& path, const ReadInto& read);
};

}  // namespace Common::Utils
