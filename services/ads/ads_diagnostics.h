#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "services/ads/ad_type.h"
#include "services/ads/mediation.h"

// What an ads module may offer to the debug panel. The game comes without one.
namespace Services {

/// One placement of ads.
class IAdsZone : public engine::IDisposable {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnFailedLoad;

  virtual Vantor::Mediation::MediationZoneDataProxy ZoneData() const = 0;
  virtual bool IsLoaded() const = 0;
  virtual bool IsShowed() const = 0;
  virtual bool IsLoadingInProgress() const = 0;
  virtual void Load() = 0;
};

class IBannerZone : public IAdsZone {};

/// Works the mediation layer by hand.
class IMediationTestSuiteController {
 public:
  using Zones = std::map<AdType, std::vector<std::shared_ptr<IAdsZone>>>;

  virtual ~IMediationTestSuiteController() = default;

  /// The zones were asked to fill their caches.
  engine::Event<> OnCache;

  /// Whether the waterfall loads the zones by itself.
  virtual bool WaterfallState() const = 0;
  /// Seconds between two cache passes.
  virtual float CacheRepeateTime() const = 0;
  virtual bool EnableDebugServers() const = 0;
  virtual void SetEnableDebugServers(bool enabled) = 0;
  /// Empty while the layer isn't ready.
  virtual Zones Init() = 0;
  virtual bool IsThisCurrentBanner(const IAdsZone& zone) const = 0;
  virtual void SetWaterfallState(bool running) = 0;
  virtual void Show(AdType type, IAdsZone& zone) = 0;
  virtual void ShowBigIcon() = 0;
  /// Whether ads of this type are switched on.
  virtual bool GetAdTypeState(AdType type) const = 0;
  virtual void SetAdTypeState(AdType type, bool on) = 0;
};

/// The mediation network's own test screen.
class IAdsTestSuite {
 public:
  virtual ~IAdsTestSuite() = default;
  virtual void Show() = 0;
};

/// The consent form.
class IUMPController {
 public:
  virtual ~IUMPController() = default;

  engine::Event<> OnStatusChanged;
  engine::Event<> OnCompleted;

  virtual std::string CurrentStatus() const = 0;
  virtual bool Completed() const = 0;
  virtual void RequestConsentInformation() = 0;
  virtual void ResetConsentInformation() = 0;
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
