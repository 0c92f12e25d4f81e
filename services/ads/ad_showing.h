#pragma once

#include <string>

#include "services/ads/i_ad_behavior.h"

namespace Services {

class AdvertismentController;

/// Shows one ad and watches until one of its kind was shown or failed to.
class AdShowingHandler : public engine::Tracked {
 public:
  using Failure = engine::Action<IAdBehavior&, AdType, const std::string&>;

  AdShowingHandler(IAdBehavior& adBehavior, AdType type, std::string tag, Failure failure)
      : _adBehavior(adBehavior), _type(type), _tag(std::move(tag)), _failure(std::move(failure)) {}

  void Show();
  bool IsWatching() const { return _isWatching; }

 private:
  void ShowedHandler(const std::string& behavior, AdType type, const std::string& tag);
  void FailedShowedHandler(const std::string& behavior, AdType type);
  void Unsubscribe();

  IAdBehavior& _adBehavior;
  AdType _type;
  std::string _tag;
  Failure _failure;
  bool _isWatching = false;
};

/// An ad in return for something: a rewarded one, or else an interstitial. It succeeds when the interstitial closes, or
/// the rewarded one after its reward.
class RewardThenInterstitialShowBehavior : public engine::Tracked {
 public:
  /// The provider that has tried all others: when it fails, no rewarded ad will come.
  static constexpr const char* RewardedWaterfallTag = "RewardedWaterfall";

  explicit RewardThenInterstitialShowBehavior(AdvertismentController& ads) : _ads(ads) {}

  /// Dropped, without a callback, while another request runs.
  void Show(const std::string& tag, engine::Action<> success, engine::Action<> fail);

 private:
  void FailedShowedHandler(const std::string& behavior, AdType type);
  void RewardHandler(const std::string& behavior, const std::string& tag);
  void ClosedHandler(const std::string& behavior, AdType type);
  void StopAwaitingReward();

  AdvertismentController& _ads;
  bool _rewardReceived = false;
  bool _inProgress = false;
  std::string _tag = "unset";
  engine::Action<> _success, _fail;
};

}  // namespace Services
