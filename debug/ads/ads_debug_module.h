#pragma once

#include <chrono>
#include <memory>

#include "debug/panel/abstract_debug_module.h"
#include "services/ads/ads_diagnostics.h"

namespace Localization {
class ILocalizationController;
}
namespace Services {
class AdvertismentBannerController;
class AdvertismentShowWithCooldown;
}  // namespace Services

namespace Debug {

class AdsDebugDropdowns;
class AdsDebugPanel;
class AdsDebugTimers;

/// Tries out the mediation layer of an ads module. Without one the page stays empty.
class AdsDebugModule : public AbstractDebugModule {
  REFLECTED(AdsDebugModule)
 public:
  ENUM_IN_CLASS(View, AdTypes = 0, Networks = 1)
  ENUM_IN_CLASS(CrosspromoIconDebugMode, AllVantorRules = 0, IgnoreServerRules = 1, IgnoreAppRules = 2,
                IgnoreAllRules = 3)

  // Both are for the ads module to read: the stored mode at its next start.
  static constexpr const char* DebugMediationModeValue = "FORCED_MEDIATION_MODE";
  inline static CrosspromoIconDebugMode CurrentCrosspromoIconDebugMode = CrosspromoIconDebugMode::AllVantorRules;

  AdsDebugModule();
  ~AdsDebugModule() override;

  std::string ModuleName() const override { return "Ads"; }
  void Show() override;
  void Hide() override;

 protected:
  void InitInner() override;
  void OnUpdate() override;

 private:
  void CreateBannerButtons();
  void CreateRewardButton();
  void CreateMediationMode();
  void CreateConsentRows();
  void RefreshConsentStatus();
  void PickValueHandler();
  AdsDebugPanel& ZoneList() const;

  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Injected<Services::AdvertismentBannerController> _bannerController;
  engine::Optional<Services::IAdsTestSuite> _adsTestSuite;
  engine::Optional<Services::IMediationTestSuiteController> _mediationTestSuiteController;
  engine::Optional<Services::AdvertismentShowWithCooldown> _advertismentShowWithCooldown;
  engine::Optional<Services::IUMPController> _umpController;

  engine::Ref<DebugLabel> _rawLanguageLabel, _umpStatusLabel;
  engine::Ref<DebugBaseButton> _rewardStateButton;
  std::unique_ptr<AdsDebugDropdowns> _debugDropdowns;
  std::unique_ptr<AdsDebugTimers> _debugTimers;
};

/// Chooses which zones are listed: those of one ad type, or those of one network.
class AdsDebugDropdowns : public engine::Tracked {
 public:
  engine::Event<> OnPickValue;

  void CreateDropdowns(AbstractDebugModule& page, const std::vector<Services::AdType>& adTypes,
                       const std::vector<Vantor::Mediation::MediationNetwork>& networks);
  AdsDebugModule::View CurrentView() const { return _currentView; }
  Services::AdType CurrentAdType() const { return _currentAdType; }
  Vantor::Mediation::MediationNetwork CurrentNetwork() const { return _currentNetwork; }

 private:
  void PickView();

  engine::Ref<DebugBaseDropDown> _viewDropdown, _adTypeDropdown, _networkDropdown;
  AdsDebugModule::View _currentView = AdsDebugModule::View::AdTypes;
  Services::AdType _currentAdType = Services::AdType::Banner;
  Vantor::Mediation::MediationNetwork _currentNetwork = Vantor::Mediation::MediationNetwork::CrosspromoFeatured;
};

/// The seconds since the last cache pass and since the last banner.
class AdsDebugTimers : public engine::Tracked {
 public:
  AdsDebugTimers(AbstractDebugModule& page, Services::AdvertismentBannerController& bannerController,
                 Services::IMediationTestSuiteController& controller);
  void Update();

 private:
  using Moment = std::chrono::sys_time<std::chrono::duration<double>>;

  engine::Injected<Services::AdvertismentBannerController> _bannerController;
  engine::Injected<Services::IMediationTestSuiteController> _mediationTestSuiteController;
  Moment _lastCacheTime = std::chrono::sys_days(std::chrono::year(1) / 1 / 1);  // never
  engine::Ref<DebugLabel> _cacheTimerLabel, _bannerRotationTimerLabel;
};

/// The rules by which the icon for the studio's other games is shown.
struct AdsDebugCrosspromoIcon {
  static void CreateRows(AbstractDebugModule& page, Services::IMediationTestSuiteController& controller);
};

}  // namespace Debug
