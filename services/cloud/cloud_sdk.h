#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "engine/core/event.h"

namespace Services {

/// The place of the library that would report how the game is used and how it crashes. This one keeps the latest events
/// in memory: nothing leaves the device.
class CloudSdk {
 public:
  static constexpr const char* Name = "Local analytics";
  static constexpr const char* Version = "1.0";
  /// A game that is never closed must not fill the memory.
  static constexpr std::size_t kMostEvents = 500;

  using Value = std::variant<std::string, double, std::int64_t>;
  using Parameters = std::vector<std::pair<std::string, Value>>;
  struct LoggedEvent {
    std::string name;
    Parameters parameters;
    friend bool operator==(const LoggedEvent&, const LoggedEvent&) = default;
  };

  struct LinkEventArgs {
    virtual ~LinkEventArgs() = default;
  };
  struct ReceivedLinkEventArgs : LinkEventArgs {
    std::string url;
  };

  virtual ~CloudSdk() = default;

  /// News of links that lead into the game, on the main thread.
  engine::Event<const LinkEventArgs&> OnDynamicLink;

  /// Says whether it can run on this device: on the main thread, at once or later.
  virtual void CheckDependencies(std::function<void(bool available)> answer) { answer(true); }
  virtual void LogEvent(const std::string& name, const Parameters& parameters) {
    if (_events.size() == kMostEvents) _events.erase(_events.begin());
    _events.push_back({name, parameters});
  }
  virtual void SetUserProperty(const std::string& name, const std::string& value) { _userProperties[name] = value; }
  virtual void ReportUncaughtExceptionsAsFatal() { _reportsUncaughtExceptions = true; }

  const std::vector<LoggedEvent>& Events() const { return _events; }
  const std::map<std::string, std::string>& UserProperties() const { return _userProperties; }
  bool ReportsUncaughtExceptions() const { return _reportsUncaughtExceptions; }

 private:
  std::vector<LoggedEvent> _events;
  std::map<std::string, std::string> _userProperties;
  bool _reportsUncaughtExceptions = false;
};

}  // namespace Services
