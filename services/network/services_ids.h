#pragma once

#include <string>

#include "engine/platform/application.h"

namespace Services {

/// The web addresses to which the game leads grown-ups.
struct ServicesIds {
  // A release puts the studio's own pages here.
  static constexpr const char* PrivacyPolicyUrl = "https://burger-village.example/privacy.html";
  static constexpr const char* TermOfUseUrl = "https://burger-village.example/terms.html";
  static constexpr const char* PublucherURL = "https://burger-village.example/shop/studio";

  static constexpr const char* ProjectTag = "GAME";

  /// The game's own page in the shop.
  static std::string VotingURL() { return "market://details?id=" + engine::Application::Identity().packageId; }
};

}  // namespace Services
