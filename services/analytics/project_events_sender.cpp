/*
 * Forwards events and user properties to the analytics service when the container has one; without
 * it they are dropped, not queued for later.
 */
#include "services/analytics/project_events_sender.h"

#include "engine/data/codecs.h"

namespace Services {

REFLECT(ProjectEventsSender, Service, _analyticsService)

void ProjectEventsSender::LogEvent(const std::string& name, const EventParameters& parameters) {
  if (_analyticsService) _analyticsService->LogEvent(name, parameters);
}

void ProjectEventsSender::SetProperty(const std::string& name, const std::string& value) {
  if (_analyticsService) _analyticsService->SetUserProperty(name, value);
}

}  // namespace Services
