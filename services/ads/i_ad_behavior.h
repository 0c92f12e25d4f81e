#pragma once

#include <string>

#include "engine/core/event.h"
#include "services/ads/ad_type.h"

namespace Services {

/// Where banners appear.
ENUM(BannerPosition, Top = 0, Bottom = 1)

/// Whoever brings the ads. Its events come on the main thread and name it first.
class IAdBehavior {
 public:
  virtual ~IAdBehavior() = default;

  engine::Event<const std::string&, AdType, const std::string&> OnShowed;  // with the tag of the request
  engine::Event<const std::string&, AdType> OnClosed;

  virtual bool IsAvailable(AdType type) const = 0;
  virtual bool IsAnyBannerShowed() const = 0;
  virtual void Show(AdType type, const std::string& tag) = 0;
  virtual void Hide(AdType type) = 0;
};

class IAdsSettings {
 public:
  virtual ~IAdsSettings() = default;
  virtual Services::BannerPosition BannerPosition() const = 0;
};

}  // namespace Services
