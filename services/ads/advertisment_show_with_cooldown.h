#pragma once

#include "engine/container/container.h"
#include "services/ads/ad_type.h"

namespace App {
class IDebugService;
class LevelChanger;
}  // namespace App
namespace UI {
class PopupManager;
}

namespace Services {

class AdvertismentController;
class IMonetizationController;

/// Asks for an interstitial when nobody has touched the game for a while. AdvertismentSettings says whether it runs.
class AdvertismentShowWithCooldown : public engine::Service,
                                     public engine::IInitializable,
                                     public engine::IDisposable,
                                     public engine::ITickable {
  REFLECTED(AdvertismentShowWithCooldown)
 public:
  /// The time runs on meanwhile.
  bool DisabledForDebug = false;

  void Initialize() override;
  void Dispose() override;
  void Tick() override;

  void SetState(bool on);
  void ResetTimer() { _timer = 0; }

 private:
  bool IsIdle() const;
  void TryToShow();
  void OnShowedHandler(const std::string& behavior, AdType type, const std::string& tag);
  void OnClosedHandler(const std::string& behavior, AdType type);

  engine::Injected<AdvertismentController> _ads;
  engine::Injected<App::IDebugService> _debugService;
  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<UI::PopupManager> _popupManager;
  engine::Injected<IMonetizationController> _monetizationController;

  float _timer = 0;  // idle seconds
  bool _fullscreenAdsShowed = false;
  bool _state = true;
};

}  // namespace Services
