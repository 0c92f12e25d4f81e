#pragma once

#include <deque>
#include <optional>
#include <string>

#include "app/helpers/string_extensions.h"
#include "app/logging/debug_service.h"
#include "app/storage/serialized_prefs.h"

namespace App {

/// One area of the log: its switch, which is remembered, and its latest lines.
class LogTagHolder : public engine::Tracked {
 public:
  static constexpr const char* LogEnabledPrefsFormat = "DEBUG_LOGS_TAG_{0}";

  /// On or off as it was left, unless `enabled` says it.
  explicit LogTagHolder(const std::string& tag, std::optional<bool> enabled = {})
      : _tag(tag),
        _logEnable(StringExtensions::Format(LogEnabledPrefsFormat, {tag})),
        _enabled(enabled.value_or(_logEnable.Value())) {}

  const std::string& Tag() const { return _tag; }

  bool Enabled() const { return _enabled; }
  void SetEnabled(bool enabled) {
    _enabled = enabled;
    _logEnable.SetValue(enabled);
    OnEnabledChanged();
  }
  engine::Event<> OnEnabledChanged;

  /// Those of the last two or three burgers: a game that is never closed must not fill the memory.
  static constexpr std::size_t kMostMessages = 500;
  std::deque<LogMessage> Messages;  // the oldest first

 private:
  std::string _tag;
  SerializedPrefsBool _logEnable;
  bool _enabled;
};

}  // namespace App
