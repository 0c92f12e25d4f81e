#pragma once

#include "engine/container/container.h"
#include "services/ads/ad_type.h"

namespace App {
class IDebugService;
}

namespace Services {

class AdvertismentController;

/// Silences the whole game while an ad fills the screen.
class AdvertismentSoundSwitcher : public engine::Service, public engine::IInitializable, public engine::IDisposable {
  REFLECTED(AdvertismentSoundSwitcher)
 public:
  void Initialize() override;
  void Dispose() override;
  /// Full volume or none, whatever it was before.
  void SetGameSound(bool on);

 private:
  void OnShowedHandler(const std::string& behavior, AdType type, const std::string& tag);
  void OnClosedHandler(const std::string& behavior, AdType type);

  engine::Injected<App::IDebugService> _debugService;
  engine::Injected<AdvertismentController> _ads;
};

}  // namespace Services
