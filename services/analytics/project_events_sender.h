#pragma once

#include <string>

#include "engine/container/container.h"

namespace Services {

class IAnalyticsService;

/// The game's events, by name. Without a service that takes them in, nothing happens.
class ProjectEventsSender : public engine::Service {
  REFLECTED(ProjectEventsSender)
 public:
  /// The game was closed or left in the background; `place` says where the child was.
  void SendExitApplicationEvent(const std::string& place);
  /// The order was given up.
  void SendExitFromKitchenEvent(const std::string& place);
  /// The child's age group, "4_5", and the percentage of steps that are played, "50".
  void SendUserAgeGroupUpdateEvent(const std::string& ageGroup, const std::string& interactivePercent);

 private:
  engine::Optional<IAnalyticsService> _analyticsService;
};

}  // namespace Services
