/*
 * Follows single ad requests to their answer through provider events. AdShowingHandler listens
 * until its kind of ad is shown or fails, and reports only the failure.
 * RewardThenInterstitialShowBehavior holds one request at a time: a rewarded ad that fails gives
 * way to an interstitial, and the closing of either settles the request as success or failure.
 */
#include "services/ads/ad_showing.h"

#include <strings.h>

#include "services/ads/advertisment_controller.h"

namespace Services {

using engine::Action;

void AdShowingHandler::Show() {
  _isWatching = true;
  // Subscribing comes first, so an answer given while Show is still running is heard as well.
  _adBehavior.OnShowed += Action{this, &AdShowingHandler::ShowedHandler};
  _adBehavior.OnFailedShowed += Action{this, &AdShowingHandler::FailedShowedHandler};
  _adBehavior.Show(_type, _tag);
}

void AdShowingHandler::ShowedHandler(const std::string&, AdType type, const std::string&) {
  if (type == _type) Unsubscribe();
}

void AdShowingHandler::FailedShowedHandler(const std::string&, AdType type) {
  if (type != _type) return;
  Unsubscribe();
  const std::string tag = _tag;  // the callback may end this handler
  _failure(_adBehavior, type, tag);
}

void AdShowingHandler::Unsubscribe() {
  _isWatching = false;
  _adBehavior.OnShowed -= Action{this, &AdShowingHandler::ShowedHandler};
  _adBehavior.OnFailedShowed -= Action{this, &AdShowingHandler::FailedShowedHandler};
}

void RewardThenInterstitialShowBehavior::Show(const std::string& tag, Action<> success, Action<> fail) {
  if (_inProgress) return;
  const bool rewarded = _ads.IsAvailable(AdType::Rewarded);
  if (!rewarded && !_ads.IsAvailable(AdType::Interstitial)) return fail();
  _tag = tag;
  _success = std::move(success);
  _fail = std::move(fail);
  _inProgress = true;
  _rewardReceived = false;
  _ads.OnClosed += Action{this, &RewardThenInterstitialShowBehavior::ClosedHandler};
  if (rewarded) {
    // An interstitial needs neither handler, as its closing alone counts as success.
    _ads.OnFailedShowed += Action{this, &RewardThenInterstitialShowBehavior::FailedShowedHandler};
    _ads.OnRewardRecieved += Action{this, &RewardThenInterstitialShowBehavior::RewardHandler};
  }
  _ads.ShowForced(rewarded ? AdType::Rewarded : AdType::Interstitial, _tag);
}

void RewardThenInterstitialShowBehavior::FailedShowedHandler(const std::string& behavior, AdType type) {
  // Failures of other providers are passed over, since the waterfall may still find a rewarded ad.
  if (type != AdType::Rewarded || behavior != RewardedWaterfallTag) return;
  StopAwaitingReward();
  _ads.ShowForced(AdType::Interstitial, _tag);
}

void RewardThenInterstitialShowBehavior::RewardHandler(const std::string&, const std::string& tag) {
  if (strcasecmp(tag.c_str(), _tag.c_str()) != 0) return;
  StopAwaitingReward();
  _rewardReceived = true;
}

void RewardThenInterstitialShowBehavior::ClosedHandler(const std::string&, AdType type) {
  if (type == AdType::Banner) return;
  // From here on a late reward changes nothing: a rewarded ad closed before its reward counts as
  // failed.
  StopAwaitingReward();
  _ads.OnClosed -= Action{this, &RewardThenInterstitialShowBehavior::ClosedHandler};
  _inProgress = false;
  const bool earned = type == AdType::Interstitial || (type == AdType::Rewarded && _rewardReceived);
  // The callback is copied and _inProgress cleared first, since the callback may call Show again
  // and overwrite _success and _fail.
  const Action<> answer = earned ? _success : _fail;
  answer();
}

void RewardThenInterstitialShowBehavior::StopAwaitingReward() {
  _ads.OnFailedShowed -= Action{this, &RewardThenInterstitialShowBehavior::FailedShowedHandler};
  _ads.OnRewardRecieved -= Action{this, &RewardThenInterstitialShowBehavior::RewardHandler};
}

}  // namespace Services
