#pragma once

#include "engine/container/container.h"
#include "services/ads/i_ad_behavior.h"
#include "services/ads/i_ask_for_consent.h"

// The game shows no ads: these answer in their place.

namespace Services {

class DummyAdBehavior : public engine::Service, public IAdBehavior {
  REFLECTED(DummyAdBehavior)
 public:
  using Interfaces = engine::Contracts<IAdBehavior>;
  bool Initiated() const override { return false; }
  void Init() override {}
  bool IsAvailable(AdType) const override { return false; }
  bool IsAnyBannerShowed() const override { return false; }
  void Show(AdType, const std::string&) override {}
  void Hide(AdType) override {}
  void SetBannerPause(bool) override {}
};

/// Counts as answered with no, so nobody is asked.
class WithOutConsent : public engine::Service, public IAskForConsent {
  REFLECTED(WithOutConsent)
 public:
  using Interfaces = engine::Contracts<IAskForConsent>;
  bool ConsentExists() const override { return true; }
  bool ConsentResult() const override { return false; }
  void SetConsentResult(bool) override {}
  void ClearValues() override {}
};

}  // namespace Services
