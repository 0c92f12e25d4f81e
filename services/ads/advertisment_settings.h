#pragma once

#include <vector>

#include "ui/popups/popup_id.h"

namespace Services {

struct AdvertismentSettings {
  /// Whoever plays counts as a child, whatever age was entered.
  static constexpr bool AlwaysUnderage = true;
  /// Popups during which the banner pauses and the idle time starts anew.
  inline static const std::vector<UI::PopupId> BannerAutoHidePopupsList;
  /// Whether an interstitial comes when nobody plays, and after how long.
  static constexpr bool ShowInterstitialWithCooldown = false;
  static constexpr float InterstitialAutoShowTimeInSeconds = 59;
};

}  // namespace Services
