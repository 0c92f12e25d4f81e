#pragma once

#include <memory>
#include <vector>

#include "engine/container/container.h"
#include "services/ads/i_ad_behavior.h"
#include "services/ads/i_ask_for_consent.h"

namespace App {
class IDebugService;
}

namespace Services {

class AdShowingHandler;
class RewardThenInterstitialShowBehavior;

/// The facade of all ads. It logs what the provider reports and tells the game of it, on the main thread. A tag is any
/// text; it travels with a request and comes back when the ad is shown and rewarded.
class AdvertismentController : public engine::Component, public engine::IInitializable, public engine::IDisposable {
  REFLECTED(AdvertismentController)
 public:
  AdvertismentController();
  ~AdvertismentController() override;

  // Each names first the provider that it comes from.
  engine::Event<const std::string&> OnAdvertismentInit;  // "Master" is the facade itself
  engine::Event<const std::string&, AdType> OnLoaded, OnFailedLoad, OnClosed, OnFinished, OnFailedShowed, OnClicked;
  engine::Event<const std::string&, AdType, const std::string&> OnShowed;  // with the tag
  engine::Event<const std::string&, const std::string&> OnRewardRecieved;  // with the tag

  void Initialize() override;
  void Dispose() override;
  virtual void Init();
  bool IsInitialized() const { return _isInitialized; }

  /// A banner always is.
  bool IsAvailable(AdType type) const;
  /// Only while ads are on. Banners are left to AdvertismentBannerController, here and below.
  void Show(AdType type, const std::string& tag);
  /// Whether ads are on or not.
  void ShowForced(AdType type, const std::string& tag);
  /// The second kind when there is none of the first, or when that fails to show.
  void Show(AdType adType1, AdType adType2, const std::string& tag);
  /// See RewardThenInterstitialShowBehavior.
  void ShowRewardThenInterstitial(const std::string& tag, engine::Action<> callback, engine::Action<> failedCallback);

  void DebugMessage(const std::string& message) const;

 private:
  bool AdsEnabled() const { return _adsSwitch && _adsSwitch->AdsEnabled(); }
  bool CheckAdBehavior() const { return bool(_adBehavior); }
  void ShowAdWithFailedCallback(AdType type, const std::string& tag, engine::Action<> failedCallback);
  void ListenToProvider();

  engine::Injected<App::IDebugService> _debugService;
  engine::Optional<IAdsSwitch> _adsSwitch;
  engine::Optional<IAdBehavior> _adBehavior;
  engine::Injected<IAskForConsent> _askForConsent;

  bool _isInitialized = false;
  std::unique_ptr<engine::Tracked> _listening;  // owns the handlers on the provider's events
  std::unique_ptr<RewardThenInterstitialShowBehavior> _rewardThenInterstitial;
  std::vector<std::unique_ptr<AdShowingHandler>> _showings;
};

struct AdvertismentInstaller {
  /// With `dummies`, also what answers in place of ads.
  template <class Controller, class Consent>
  static void Install(engine::Container& container, bool dummies) {
    container.BindTo<AdvertismentController, Controller>().FromNewObject("AdvertismentController").Eager();
    InstallCompanions(container);
    container.BindTo<IAskForConsent, Consent>();
    InstallDummies(container, dummies);
  }
  static void InstallDummies(engine::Container& container, bool dummies);

 private:
  static void InstallCompanions(engine::Container& container);
};

}  // namespace Services
