#pragma once

#include "engine/container/container.h"
#include "services/analytics/i_analytics_service.h"

namespace App {
class IDebugService;
}

namespace Services {

/// For now it only writes the log: nothing leaves the device.
class CloudAnalyticsService : public engine::Service,
                              public IAnalyticsService,
                              public IVersionHolder,
                              public engine::IInitializable {
  REFLECTED(CloudAnalyticsService)
 public:
  using Interfaces = engine::Contracts<IAnalyticsService, IVersionHolder, engine::IInitializable>;

  void Initialize() override { LogEvent("Start", {}); }
  void LogEvent(const std::string& name, const EventParameters& parameters) override;
  void SetUserProperty(const std::string& name, const std::string& value) override;
  std::string Name() const override { return "Log"; }
  std::string Version() const override { return ""; }

 private:
  engine::Injected<App::IDebugService> _debugService;
};

}  // namespace Services
