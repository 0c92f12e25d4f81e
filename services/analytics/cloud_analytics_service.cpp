#include "services/analytics/cloud_analytics_service.h"

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"

namespace Services {

REFLECT(CloudAnalyticsService, Service, _debugService)

static constexpr engine::Color kMagenta{1, 0, 1, 1};

void CloudAnalyticsService::LogEvent(const std::string& name, const EventParameters& parameters) {
  std::string line = name;
  for (const auto& [key, value] : parameters) line += "_(" + key + "=" + value + ")";
  _debugService->Log(App::DebugTags::ANALYTICS, line, kMagenta);
}

void CloudAnalyticsService::SetUserProperty(const std::string& name, const std::string& value) {
  _debugService->Log(App::DebugTags::ANALYTICS, "Set property " + name + " = " + value, kMagenta);
}

}  // namespace Services
