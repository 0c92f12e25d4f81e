#pragma once

#include <chrono>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "engine/core/math.h"

namespace App {

class LogTagHolder;

/// One line of the developers' log.
struct LogMessage {
  static constexpr const char* EditorLogFormat = "<color=#{0}>{1}{2}: {3}</color>";
  static constexpr const char* RuntimeLogFormat = "{1}{2}: {3}";

  std::chrono::system_clock::time_point FireTime;
  std::string Tag;  // in capitals
  std::string Message;
  engine::Color Color;

  /// "[14:03:09]FPS: text"; with the color's tags around it where they are understood.
  std::string GetMessage(bool withTime, bool withColor) const;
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

/// Keeps the latest lines of each tag. Those whose tag is on also go to the terminal; a new tag is off.
class DebugService : public engine::Service, public IDebugService {
  REFLECTED(DebugService)
 public:
  using Interfaces = engine::Contracts<IDebugService>;
  static constexpr const char* TagsPrefsName = "DEBUG_SERVICE_LOG_HOLDERS";

  DebugService();
  ~DebugService() override;

  /// Brings back the tags of earlier runs.
  void Initialize() override;
  void Dispose() override {}

  using IDebugService::Log;
  void Log(const std::string& tag, const std::string& message, const engine::Color& color) override;
  /// In the order in which they were first used.
  std::vector<LogTagHolder*> GetTags() const override;
  void SendLogs() override;
  /// Switches every known tag: of the running log, or without one those that the next run will find.
  static void SetStateForAllTagHolders(bool enabled);

 private:
  LogTagHolder& Add(const std::string& tag, std::optional<bool> enabled = {});
  void TagChangedHandler();
  void SaveTags() const;

  std::vector<std::unique_ptr<LogTagHolder>> _tags;
  inline static DebugService* _running = nullptr;  // the one initialized last
};

}  // namespace App
