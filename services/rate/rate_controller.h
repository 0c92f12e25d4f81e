#pragma once

#include <chrono>
#include <string>

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"

namespace Services {

class IInternetConnection;
class InAppReviewFlow;
class IParentalControl;
class PushController;

/// Leads grown-ups to where they can rate the game.
class RateController : public engine::Service {
  REFLECTED(RateController)
 public:
  using Interfaces = engine::Contracts<>;
  static constexpr const char* RateAvailablePrefs = "Common.Rate.Available";
  static constexpr const char* RateByPushData = "RateByPush";

  /// Until somebody was led to the shop.
  bool IsVotingAvailibale() const { return _isVotingAvailable.Value(); }

  /// Asks a grown-up first, then for the internet, and tells of both.
  virtual void RateNow(engine::Action<> parentalControlSuccess = {}, engine::Action<> internetSuccess = {});
  /// To the shop's review sheet at once, and where none comes to the game's page there.
  virtual void Transition();

  /// Whether the game was opened by a tap on the reminder to rate it.
  bool GetOpenedWithRateByPush() const;
  /// Schedules that reminder, in a build that has reminders.
  void CreateRatePush(const std::string& title, const std::string& body,
                      std::chrono::system_clock::time_point fireTime);

 private:
  engine::Injected<IInternetConnection> _internetConnection;
  engine::Injected<IParentalControl> _parentalControl;
  engine::Optional<InAppReviewFlow> _inAppReview;
  engine::Optional<PushController> _pushController;

  App::SerializedPrefsBool _isVotingAvailable{RateAvailablePrefs, true};
};

struct RateInstaller {
  /// Without the review inside the game, the game's page in the shop is opened.
  static void Install(engine::Container& container, bool withInAppReview);
};

}  // namespace Services
