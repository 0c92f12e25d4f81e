#pragma once

#include <string>

namespace engine {

/// Small settings that outlive the run. Reading and writing only touches memory, so it may happen every frame; the file
/// follows every few seconds and when the game is paused or ends. A value read as another kind gives the fallback.
class Preferences {
 public:
  static int GetInt(const std::string& key, int fallback = 0);
  static float GetFloat(const std::string& key, float fallback = 0);
  static std::string GetString(const std::string& key, const std::string& fallback = "");
  static void SetInt(const std::string& key, int value);
  static void SetFloat(const std::string& key, float value);
  static void SetString(const std::string& key, const std::string& value);

  static bool Has(const std::string& key);
  static void Delete(const std::string& key);
  static void DeleteAll();

  /// Writes changes to the file now.
  static void Save();
  /// Called by the frame: writes changes beside the game when enough time has passed.
  static void SaveWhenDue();
  /// Writes changes and forgets what is in memory; the next call reads the file again.
  static void Reload();
};

}  // namespace engine
