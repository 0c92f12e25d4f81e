#pragma once

#include <map>

#include "app/ids.h"
#include "services/analytics/i_analytics_service.h"
#include "services/cloud/cloud_app_controller.h"

namespace App {
class IDebugService;
}

namespace Services {

/// What events of several scenes may want to share.
class AnalyticsEventsData : public engine::Service {
  REFLECTED(AnalyticsEventsData)
 public:
  inline static bool MultiEventsAvailable = false;
  inline static std::map<App::LevelId, std::string> ScenesIds;
  std::string CurrentGameCycleId = "0";
};

/// Hands events to the SDK once it is ready, and writes them into the developers' log at once.
class CloudAnalyticsService : public AbstractCloudAppService, public IAnalyticsService {
  REFLECTED(CloudAnalyticsService)
 public:
  using Interfaces = engine::Contracts<IAnalyticsService, IVersionHolder, engine::IInitializable>;

  void Initialize() override;
  bool IsInitialized() const override { return AbstractCloudAppService::IsInitialized(); }
  void LogEvent(const std::string& name) override { LogEvent(name, EventParameters()); }
  /// The SDK has no such events.
  void LogEvent(const std::string&, const std::vector<std::string>&) override {}
  /// The SDK gets the texts, doubles and 64-bit integers; the log shows every pair.
  void LogEvent(const std::string& name, const EventParameters& parameters) override;
  void SetUserProperty(const std::string& name, const std::string& value) override;
  std::string Name() const override { return CloudSdk::Name; }
  std::string Version() const override { return CloudSdk::Version; }

 private:
  engine::Injected<App::IDebugService> _debugService;
};

/// For builds without the SDK: it only writes the log.
class DummyAnalyticsService : public engine::Service, public IAnalyticsService {
  REFLECTED(DummyAnalyticsService)
 public:
  using Interfaces = engine::Contracts<IAnalyticsService, IVersionHolder, engine::IInitializable>;

  void Initialize() override {}
  bool IsInitialized() const override { return true; }
  void LogEvent(const std::string& name) override { LogEvent(name, EventParameters()); }
  void LogEvent(const std::string& name, const std::vector<std::string>&) override { LogEvent(name); }
  void LogEvent(const std::string& name, const EventParameters& parameters) override;
  void SetUserProperty(const std::string& name, const std::string& value) override;
  std::string Name() const override { return "Dummy"; }
  std::string Version() const override { return ""; }

 private:
  engine::Injected<App::IDebugService> _debugService;
};

struct AnalyticsInstaller {
  template <class Analytics>
  static void Install(engine::Container& container) {
    container.BindInterfacesAndSelf<Analytics>();
    container.Bind<AnalyticsEventsData>();
  }
};

}  // namespace Services
