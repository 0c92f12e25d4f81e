#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Services {

/// What an event says beside its name, in this order. A value may be empty.
using EventParameters = std::vector<std::pair<std::string, std::string>>;

/// Takes in how the game is used.
class IAnalyticsService {
 public:
  virtual ~IAnalyticsService() = default;
  virtual void LogEvent(const std::string& name, const EventParameters& parameters) = 0;
  virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
};

/// Who does it, for the developers' pages.
class IVersionHolder {
 public:
  virtual ~IVersionHolder() = default;
  virtual std::string Name() const = 0;
  virtual std::string Version() const = 0;
};

}  // namespace Services
