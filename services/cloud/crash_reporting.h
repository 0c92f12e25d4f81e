#pragma once

#include "services/cloud/cloud_app_controller.h"

namespace Services {

class ICrashReportingService : public virtual engine::IInitializable {
 public:
  /// Throws, for a developer who wants to see a report arrive.
  virtual void TestCrash() = 0;
};

/// Has the SDK report exceptions that nobody caught as crashes.
class CloudCrashReportingService : public AbstractCloudAppService, public ICrashReportingService {
  REFLECTED(CloudCrashReportingService)
 public:
  void Initialize() override;
  void TestCrash() override;
};

/// For a build that reports its crashes; the game as it is doesn't.
struct CrashReportingInstaller {
  template <class Reporting>
  static void Install(engine::Container& container) {
    container.BindTo<ICrashReportingService, Reporting>();
  }
};

}  // namespace Services
