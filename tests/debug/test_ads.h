/*
 * Stands in for the ads services behind the debug panel, so that its rows can be tested without a
 * real ad network. One object implements all the interfaces and keeps what it was asked in public
 * fields, which a test reads or sets directly. Its two zones are shared with whoever calls Init,
 * so a load started from the panel is counted in the same objects that the test looks at.
 */
#pragma once

#include "services/ads/ads_diagnostics.h"
#include "services/ads/i_ad_behavior.h"

// An ads module that only notes what it is asked.

template <class Kind>
struct TestZone : Kind {
  TestZone(Vantor::Mediation::MediationNetwork network, const char* id) : data(network, id) {}
  Vantor::Mediation::MediationZoneDataProxy ZoneData() const override { return data; }
  bool IsLoaded() const override { return loaded; }
  bool IsShowed() const override { return showed; }
  bool IsLoadingInProgress() const override { return loading; }
  // Loading is only counted. The three flags stay as they are, so a zone does not become loaded by
  // itself.
  void Load() override { ++loads; }
  void Dispose() override {}

  Vantor::Mediation::MediationZoneDataProxy data;
  bool loaded = false, showed = false, loading = false;
  int loads = 0;
};

struct TestAds : engine::Service,
                 Services::IMediationTestSuiteController,
                 Services::IAdsTestSuite,
                 Services::IUMPController,
                 Services::IAdsRevenueCollector,
                 Services::IAdvertismentVersionHolder,
                 Services::IAdsSwitch {
  using Interfaces = engine::Contracts<IMediationTestSuiteController, IAdsTestSuite, IUMPController,
                                       IAdsRevenueCollector, IAdvertismentVersionHolder, IAdsSwitch>;
  using AdType = Services::AdType;
  using Network = Vantor::Mediation::MediationNetwork;

  bool WaterfallState() const override { return waterfall; }
  float CacheRepeateTime() const override { return 29.7f; }
  bool EnableDebugServers() const override { return debugServers; }
  // The count tells a repeated choice of the same value from no choice at all, which the flag
  // alone could not.
  void SetEnableDebugServers(bool enabled) override { debugServers = enabled, ++serverPicks; }
  Zones Init() override { return ready ? Zones{{AdType::Banner, {banner}}, {AdType::Rewarded, {video}}} : Zones{}; }
  bool IsThisCurrentBanner(const Services::IAdsZone&) const override { return false; }
  void SetWaterfallState(bool running) override { waterfall = running; }
  // Every request adds a word and a space, so the order can be checked too: the test suite
  // followed by the big icon gives "suite icon ".
  void Show(AdType, Services::IAdsZone& zone) override { shown += zone.ZoneData().ZoneId() + " "; }
  void ShowBigIcon() override { shown += "icon "; }
  // Only the rewarded type can be off; the others always report true. The setter ignores its type,
  // so switching any type changes the rewarded one.
  bool GetAdTypeState(AdType type) const override { return type != AdType::Rewarded || rewards; }
  void SetAdTypeState(AdType, bool on) override { rewards = on; }
  void Show() override { shown += "suite "; }
  std::string CurrentStatus() const override { return consent; }
  bool Completed() const override { return false; }
  // The status is set before the event is raised, so a listener that reads it back gets the new
  // one.
  void RequestConsentInformation() override { consent = "obtained", OnStatusChanged(); }
  void ResetConsentInformation() override { consent = "unknown", OnStatusChanged(); }
  std::string TimeToNextReport() const override { return "soon"; }
  int ElementsCount() const override { return revenues; }
  std::vector<std::pair<std::string, std::string>> GetAdaptersVersions() const override { return {{"Strips", "2.1"}}; }

  bool AdsEnabled() const override { return true; }

  // The zones differ both in type and in network, so a filter by either can show one without the
  // other.
  std::shared_ptr<TestZone<Services::IBannerZone>> banner =
      std::make_shared<TestZone<Services::IBannerZone>>(Network::AdMob, "strip");
  std::shared_ptr<TestZone<Services::IAdsZone>> video =
      std::make_shared<TestZone<Services::IAdsZone>>(Network::CrosspromoBackFill, "clip");
  bool ready = true, waterfall = false, debugServers = true, rewards = true;
  int serverPicks = 0, revenues = 0;
  std::string shown, consent = "required";
};
