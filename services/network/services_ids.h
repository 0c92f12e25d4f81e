#pragma once

#include <string>

#include "engine/platform/application.h"

namespace Services {

/// Where the game leads grown-ups.
struct ServicesIds {
  /// The game's own page in the shop.
  static std::string VotingURL() { return "market://details?id=" + engine::Application::Identity().packageId; }
};

}  // namespace Services
