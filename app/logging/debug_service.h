#pragma once

#include <chrono>
#include <string>
#include <vector>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "engine/core/math.h"

namespace App {

class LogTagHolder;

/// One line of the developers' log.
struct LogMessage {
  std::chrono::system_clock::time_point FireTime;
  std::string Tag;  // in capitals
  std::string Message;
  engine::Color Color;
};

/// The areas of the game that write to the log.
namespace DebugTags {
inline constexpr const char* CommonTag = "COMMON";
inline constexpr const char* FpsController = "FPS";
inline constexpr const char* ADS = "DEBUG_ADS";
inline constexpr const char* ANALYTICS = "ANALYTICS";
inline constexpr const char* FEEDBACK = "FEEDBACK";
inline constexpr const char* PUSH = "PUSH";
inline constexpr const char* GAME = "GAME";
inline constexpr const char* ASSETBUNDLES = "ASSETBUNDLES";
}  // namespace DebugTags

/// What developers want to know of a run. Each tag can be switched on and off.
class IDebugService : public engine::IInitializable, public engine::IDisposable {
 public:
  static constexpr engine::Color DefaultColor{0, 0, 0, 1};

  engine::Event<const LogMessage&> OnRawLog;  // every line
  engine::Event<const LogMessage&> OnLog;     // those whose tag is on
  engine::Event<> OnTagHolderChanged;

  void Log(const std::string& message) { Log(DebugTags::CommonTag, message, DefaultColor); }
  void Log(const std::string& message, const engine::Color& color) { Log(DebugTags::CommonTag, message, color); }
  void Log(const std::string& tag, const std::string& message) { Log(tag, message, DefaultColor); }
  virtual void Log(const std::string& tag, const std::string& message, const engine::Color& color) = 0;

  virtual std::vector<LogTagHolder*> GetTags() const = 0;
  /// Opens a mail with the whole log.
  virtual void SendLogs() = 0;
};

}  // namespace App
