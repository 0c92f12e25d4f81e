#pragma once

#include <memory>
#include <vector>

#include "engine/container/container.h"
#include "services/ads/advertisment_settings.h"
#include "services/ads/i_ad_behavior.h"

namespace App {
class IDebugService;
}
namespace UI {
class PopupManager;
}

namespace Services {

/// Keeps the banner paused while anybody holds it: a listed popup, an ad for another game of the studio, a developer.
class AdvertismentBannerPause : public engine::Tracked {
 public:
  /// The popup manager may be null.
  AdvertismentBannerPause(UI::PopupManager* popupManager, IAdBehavior& masterAdBehavior,
                          std::vector<UI::PopupId> autoHidePopups = AdvertismentSettings::BannerAutoHidePopupsList);

  /// A holder counts once, however often it pauses.
  void Pause(const void* holder);
  void Resume(const void* holder);
  bool IsPausedByObject(const void* holder) const;
  bool Paused() const { return !_lockObjects.empty(); }
  bool IsWhiteListPopup(UI::PopupId id) const;
  void RefreshPauseState();

 private:
  void PopupShowHandler(UI::PopupId id);
  void PopupHideHandler(UI::PopupId id);
  void ResumeAfterPopups();
  void AdvertismentShowedHandler(const std::string& behavior, AdType type, const std::string& tag);
  void AdvertismentClosedHandler(const std::string& behavior, AdType type);

  engine::Injected<UI::PopupManager> _popupManager;
  engine::Injected<IAdBehavior> _masterAdBehavior;
  std::vector<UI::PopupId> _autoHidePopups;
  std::vector<const void*> _lockObjects;
  bool _needResume = false;
};

/// Once started by Show, it asks the provider for a new banner from time to time.
class AdvertismentBannerController : public engine::Service,
                                     public engine::IInitializable,
                                     public engine::IDisposable,
                                     public engine::ITickable {
  REFLECTED(AdvertismentBannerController)
 public:
  static constexpr float BannerRotationTime = 33;  // seconds of unpaused play

  engine::Event<> OnRotationStateChanged;

  void Initialize() override;
  void Dispose() override;
  void Tick() override;

  /// Starts the rotation, if ads are on.
  void Show();
  void HideBanners();
  /// Ignored before Show.
  void SetRotationState(bool enabled);

  bool RotationEnabled() const { return _rotationEnabled; }
  float Timer() const { return _timer; }
  /// Null before the start of the services, and without a provider.
  AdvertismentBannerPause* BannerPause() const { return _bannerPause.get(); }

 private:
  void AdvertismentInitHandler(const std::string&) { SetRotationState(true); }
  void LogInRed(const std::string& message) const;

  engine::Injected<App::IDebugService> _debugService;
  engine::Optional<IAdsSwitch> _adsSwitch;
  engine::Optional<IAdBehavior> _masterAdBehavior;
  engine::Optional<UI::PopupManager> _popupManager;

  bool _initiated = false;
  bool _rotationEnabled = false;
  float _timer = BannerRotationTime;  // the first banner is due at once
  std::unique_ptr<AdvertismentBannerPause> _bannerPause;
};

}  // namespace Services
