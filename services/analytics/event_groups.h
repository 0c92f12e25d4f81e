#pragma once

#include <optional>
#include <string>
#include <utility>

#include "engine/core/action.h"
#include "services/analytics/i_analytics_service.h"

namespace Services {

/// Knows the names and parameters of some of the game's events.
class AbstractEventGroup {
 public:
  using LogEventAction = engine::Action<const std::string&, const EventParameters&>;
  using SetPropertyAction = engine::Action<const std::string&, const std::string&>;

  AbstractEventGroup(LogEventAction logEvent, SetPropertyAction setProperty)
      : _logEvent(std::move(logEvent)), _setProperty(std::move(setProperty)) {}

 protected:
  void LogEvent(const std::string& name, const EventParameters& parameters) const { _logEvent(name, parameters); }
  void SetProperty(const std::string& name, const std::string& value) const { _setProperty(name, value); }

 private:
  LogEventAction _logEvent;
  SetPropertyAction _setProperty;
};

class ApplicationEventGroup : public AbstractEventGroup {
 public:
  /// What the village is called where the kitchen names its step.
  static constexpr const char* VillageName = "Gallivo";

  using AbstractEventGroup::AbstractEventGroup;
  /// The game was closed or left in the background. The kitchen has no name to give before its first step.
  void SendExitApplicationEvent(const std::optional<std::string>& storyboardName) const;
};

class KitchenEventsGroup : public AbstractEventGroup {
 public:
  using AbstractEventGroup::AbstractEventGroup;
  /// The order was given up.
  void SendExitFromKitchenEvent(const std::optional<std::string>& storyboardName) const;
};

class UserEventGroup : public AbstractEventGroup {
 public:
  using AbstractEventGroup::AbstractEventGroup;
  /// The child's age group, "4_5", and the percentage of steps that are played, "50".
  void SendUserAgeGroupUpdateEvent(const std::string& age, const std::string& ratio) const;
};

}  // namespace Services
