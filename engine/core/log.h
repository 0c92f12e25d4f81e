#pragma once

#include <functional>
#include <sstream>
#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Info, Warning, Error };

void WriteLog(LogLevel level, const std::string& text);

/// Called for every line, beside the terminal. Gives a number to take the listener off with.
int AddLogListener(std::function<void(LogLevel, const std::string&)> listener);
void RemoveLogListener(int number);

template <class... P>
std::string Concat(const P&... parts) {
  std::ostringstream text;
  (text << ... << parts);
  return std::move(text).str();
}

template <class... P>
void LogInfo(const P&... parts) {
  WriteLog(LogLevel::Info, Concat(parts...));
}
/// Something is off, and the game goes on with a sensible default: say where, and what to do.
template <class... P>
void LogWarning(const P&... parts) {
  WriteLog(LogLevel::Warning, Concat(parts...));
}
template <class... P>
void LogError(const P&... parts) {
  WriteLog(LogLevel::Error, Concat(parts...));
}

/// Says what went wrong in the exception being handled; call it from a catch block.
std::string CurrentExceptionText();

/// The exception net: runs a callback, logs what it throws with the place given by `where()`, and goes on.
/// Gives whether the callback ran to its end.
template <class Call, class Where>
bool Guarded(const Call& call, const Where& where) {
  try {
    call();
    return true;
  } catch (...) {
    LogError(where(), ": ", CurrentExceptionText());
    return false;
  }
}

}  // namespace engine
