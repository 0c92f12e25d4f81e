/*
 * Forwards each call to the present file manager, so both share one folder, one format and the
 * same failures. Stored files get ".dat" added on the way, while resources keep their extension as
 * given.
 */
#pragma once

#include "app/storage/file_manager.h"

namespace Common::Obsolete {

/// The file manager of earlier versions: names of files come without their ".dat", save for DeleteFile.
class FileManager {
  using Now = Utils::FileManager;

 public:
  static constexpr const engine::SerializerSettings& DefaultSerializerSettings = Now::DefaultSerializerSettings;

  static std::filesystem::path CacheFolderPath() { return Now::CacheFolderPath(); }
  static void DeleteCache() { Now::DeleteCache(); }
  static bool IsFileExists(const std::string& path) { return Now::IsFileExists(path + ".dat"); }
  // Needs the full name: what SaveJson("a", text) wrote is deleted with DeleteFile("a.dat").
  static void DeleteFile(const std::string& path) { Now::DeleteFile(path); }

  static std::string LoadJson(const std::string& path) { return Now::Load(path + ".dat"); }
  static bool SaveJson(const std::string& path, std::string_view text) { return Now::Save(path + ".dat", text); }
  template <class T>
  static std::optional<T> LoadData(const std::string& path) {
    return Now::Load<T>(path + ".dat");
  }
  template <class T>
  static bool SaveData(const std::string& path, const T& object,
                       const engine::SerializerSettings& settings = DefaultSerializerSettings) {
    // An object that converts to a string_view doesn't compile here, as the Save with settings
    // excludes it; SaveJson takes such texts.
    return Now::Save(path + ".dat", object, settings);
  }

  template <class T>
  static std::optional<T> LoadFromResources(const std::string& path) {
    return Now::LoadFromResources<T>(path);
  }
  template <class T>
  static std::optional<T> LoadConfigFromResources(const std::string& fileName, bool isConfig) {
    // With isConfig, "A.json" is looked up as "Configs/A.json".
    return Now::LoadFromResources<T>(isConfig ? "Configs/" + fileName : fileName);
  }
};

}  // namespace Common::Obsolete
