#include "engine/core/log.h"

#include <atomic>
#include <cstdio>
#include <exception>
#include <map>
#include <mutex>

#include "engine/core/log_terminal.h"

namespace engine {
namespace {

struct Listeners {
  std::recursive_mutex mutex;
  std::map<int, std::function<void(LogLevel, const std::string&)>> byNumber;
  int last = 0;
};

Listeners& AllListeners() {
  static Listeners& listeners = *new Listeners;
  return listeners;
}

std::atomic<LogLevel> lowestOnTerminal = LogLevel::Info;

}  // namespace

void SetTerminalLogLevel(LogLevel lowest) {
  lowestOnTerminal = lowest;
}

void WriteLog(LogLevel level, const std::string& text) {
  static constexpr const char* kPrefixes[] = {"", "warning: ", "error: "};
  if (level >= lowestOnTerminal) std::fprintf(stderr, "%s%s\n", kPrefixes[static_cast<int>(level)], text.c_str());
  Listeners& listeners = AllListeners();
  const std::scoped_lock lock(listeners.mutex);
  const auto snapshot = listeners.byNumber;
  for (const auto& [number, listener] : snapshot) listener(level, text);
}

int AddLogListener(std::function<void(LogLevel, const std::string&)> listener) {
  Listeners& listeners = AllListeners();
  const std::scoped_lock lock(listeners.mutex);
  listeners.byNumber.emplace(++listeners.last, std::move(listener));
  return listeners.last;
}

void RemoveLogListener(int number) {
  Listeners& listeners = AllListeners();
  const std::scoped_lock lock(listeners.mutex);
  listeners.byNumber.erase(number);
}

std::string CurrentExceptionText() {
  try {
    throw;
  } catch (const std::exception& exception) {
    return exception.what();
  } catch (...) {
    return "an unknown exception";
  }
}

}  // namespace engine
