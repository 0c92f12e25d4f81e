#pragma once

#include "engine/container/container.h"
#include "services/ads/i_ad_behavior.h"
#include "services/ads/i_ask_for_consent.h"

namespace App {
class IDebugService;
}

namespace Services {

/// The game's side of all ads. For now it only tells what was shown and closed.
class AdvertismentController : public engine::Component, public engine::IInitializable {
  REFLECTED(AdvertismentController)
 public:
  engine::Event<const std::string&, AdType, const std::string&> OnShowed;  // who, what, and the tag of the request
  engine::Event<const std::string&, AdType> OnClosed;

  void Initialize() override;

 private:
  void ShowedHandler(const std::string& behavior, AdType type, const std::string& tag);
  void ClosedHandler(const std::string& behavior, AdType type);

  engine::Injected<App::IDebugService> _debugService;
  engine::Optional<IAdBehavior> _adBehavior;
};

/// Will change the banner from time to time; there is none yet.
class AdvertismentBannerController : public engine::Service {
  REFLECTED(AdvertismentBannerController)
};

struct AdvertismentInstaller {
  /// With `dummies`, also what answers in place of ads.
  template <class Controller, class Consent>
  static void Install(engine::Container& container, bool dummies) {
    container.BindTo<AdvertismentController, Controller>().FromNewObject("AdvertismentController").Eager();
    container.Bind<AdvertismentBannerController>();
    container.BindTo<IAskForConsent, Consent>();
    if (dummies) InstallDummies(container);
  }
  static void InstallDummies(engine::Container& container);
};

}  // namespace Services
