#pragma once

namespace Services {

struct AdvertismentSettings {
  /// Whoever plays counts as a child, whatever age was entered.
  static constexpr bool AlwaysUnderage = true;
};

}  // namespace Services
