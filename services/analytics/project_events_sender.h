/*
 * Hands out groups of events that share one way out: each group is built with two callbacks that
 * lead back to LogEvent and SetProperty here, which pass the data on if an analytics service is
 * present.
 */
#pragma once

#include <string>

#include "engine/container/container.h"
#include "services/analytics/event_groups.h"

namespace Services {

/// The game's events, in groups. Without a service that takes them in, nothing happens.
class ProjectEventsSender : public engine::Service {
  REFLECTED(ProjectEventsSender)
 public:
  const Services::UserEventGroup& UserEventGroup() const { return _userEventGroup; }
  const KitchenEventsGroup& KitchenEventGroup() const { return _kitchenEventGroup; }
  const Services::ApplicationEventGroup& ApplicationEventGroup() const { return _applicationEventGroup; }

  void LogEvent(const std::string& name, const EventParameters& parameters);
  void SetProperty(const std::string& name, const std::string& value);

 private:
  // Called from the member initializers while the sender is still being constructed, so it only
  // binds the two methods. _analyticsService is declared above the groups and therefore exists
  // before them.
  template <class Group>
  Group MakeGroup() {
    return Group({this, &ProjectEventsSender::LogEvent}, {this, &ProjectEventsSender::SetProperty});
  }

  engine::Optional<IAnalyticsService> _analyticsService;
  Services::UserEventGroup _userEventGroup = MakeGroup<Services::UserEventGroup>();
  KitchenEventsGroup _kitchenEventGroup = MakeGroup<KitchenEventsGroup>();
  Services::ApplicationEventGroup _applicationEventGroup = MakeGroup<Services::ApplicationEventGroup>();
};

}  // namespace Services
