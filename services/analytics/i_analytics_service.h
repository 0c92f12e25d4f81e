#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "engine/container/container.h"

namespace Services {

/// The value of an event's parameter. The first alternative stands for a value that is absent.
using EventValue = std::variant<std::monostate, std::string, double, std::int64_t, int, float, bool>;
/// What an event says beside its name, in this order.
using EventParameters = std::vector<std::pair<std::string, EventValue>>;

/// Who does it, for the developers' pages.
class IVersionHolder {
 public:
  virtual ~IVersionHolder() = default;
  virtual std::string Name() const = 0;
  virtual std::string Version() const = 0;
};

/// Takes in how the game is used.
class IAnalyticsService : public virtual engine::IInitializable, public IVersionHolder {
 public:
  virtual bool IsInitialized() const = 0;
  virtual void LogEvent(const std::string& name) = 0;
  virtual void LogEvent(const std::string& name, const std::vector<std::string>& texts) = 0;
  virtual void LogEvent(const std::string& name, const EventParameters& parameters) = 0;
  virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
};

}  // namespace Services
