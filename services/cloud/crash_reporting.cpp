/*
 * Asks the SDK to report uncaught exceptions; the request goes through the base's line, so it
 * waits until the SDK is ready.
 */
#include "services/cloud/crash_reporting.h"

#include <stdexcept>

#include "engine/data/codecs.h"

namespace Services {

REFLECT(CloudCrashReportingService, AbstractCloudAppService)

void CloudCrashReportingService::Initialize() {
  AbstractCloudAppService::Initialize();
  CheckAction([](CloudSdk& sdk) { sdk.ReportUncaughtExceptionsAsFatal(); });
}

void CloudCrashReportingService::TestCrash() {
  throw std::runtime_error("Test exception please ignore");
}

}  // namespace Services
