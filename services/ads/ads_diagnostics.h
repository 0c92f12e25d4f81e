#pragma once

#include <string>
#include <utility>
#include <vector>

// What an ads module may offer to the debug panel. The game comes without one.
namespace Services {

class IMediationTestSuiteController {
 public:
  virtual ~IMediationTestSuiteController() = default;
  virtual bool EnableDebugServers() const = 0;
  virtual void SetEnableDebugServers(bool enabled) = 0;
};

class IBaseRevenueCollector {
 public:
  virtual ~IBaseRevenueCollector() = default;
  virtual std::string TimeToNextReport() const = 0;
  virtual int ElementsCount() const = 0;
};

class IAdsRevenueCollector : public IBaseRevenueCollector {};

class IAdvertismentVersionHolder {
 public:
  virtual ~IAdvertismentVersionHolder() = default;
  /// Each adapter's name and version.
  virtual std::vector<std::pair<std::string, std::string>> GetAdaptersVersions() const = 0;
};

}  // namespace Services
