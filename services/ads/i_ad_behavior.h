#pragma once

#include <string>

#include "services/ads/ad_type.h"
#include "services/ads/provider_event.h"

namespace Services {

/// Where banners appear.
ENUM(BannerPosition, Top = 0, Bottom = 1)

/// Whoever brings the ads. It may raise its events on any thread; each names first the provider that it comes from.
class IAdBehavior {
 public:
  virtual ~IAdBehavior() = default;

  ProviderEvent<const std::string&> OnAdvertismentInit;
  ProviderEvent<const std::string&, AdType> OnLoaded;
  ProviderEvent<const std::string&, AdType, const std::string&> OnFailedLoad;  // with the error
  ProviderEvent<const std::string&, AdType> OnClosed;
  ProviderEvent<const std::string&, AdType> OnFinished;
  ProviderEvent<const std::string&, AdType, const std::string&> OnShowed;  // with the tag of the request
  ProviderEvent<const std::string&, AdType> OnFailedShowed;
  ProviderEvent<const std::string&, AdType> OnClicked;
  ProviderEvent<const std::string&, const std::string&> OnRewardRecieved;  // with the tag of the request

  virtual bool Initiated() const = 0;
  virtual void Init() = 0;
  /// Whether one is loaded and could be shown now.
  virtual bool IsAvailable(AdType type) const = 0;
  virtual bool IsAnyBannerShowed() const = 0;
  virtual void Show(AdType type, const std::string& tag) = 0;
  virtual void Hide(AdType type) = 0;
  /// While paused, no banner shows.
  virtual void SetBannerPause(bool paused) = 0;
};

/// Whether ads are shown at all. Where none is bound, as in the game, they are off.
class IAdsSwitch {
 public:
  virtual ~IAdsSwitch() = default;

  engine::Event<> OnAdsDisabled;

  virtual bool AdsEnabled() const = 0;
};

class IAdsSettings {
 public:
  virtual ~IAdsSettings() = default;
  virtual Services::BannerPosition BannerPosition() const = 0;
};

}  // namespace Services
