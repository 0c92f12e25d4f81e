#pragma once

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"

namespace Services {

class IInternetConnection;
class IParentalControl;

/// Leads grown-ups to where they can rate the game.
class RateController : public engine::Service {
  REFLECTED(RateController)
 public:
  using Interfaces = engine::Contracts<>;
  static constexpr const char* RateAvailablePrefs = "Common.Rate.Available";

  /// Until somebody was led to the shop.
  bool IsVotingAvailibale() const { return _isVotingAvailable.Value(); }

  /// Asks a grown-up first, then for the internet, and tells of both.
  void RateNow(engine::Action<> parentalControlSuccess = {}, engine::Action<> internetSuccess = {});
  /// To the shop at once.
  void Transition();

  /// Whether the game was opened by a tap on the reminder to rate it. None is sent yet.
  bool GetOpenedWithRateByPush() const { return false; }

 private:
  engine::Injected<IInternetConnection> _internetConnection;
  engine::Injected<IParentalControl> _parentalControl;

  App::SerializedPrefsBool _isVotingAvailable{RateAvailablePrefs, true};
};

struct RateInstaller {
  /// The shop's own page is used whether or not its dialog inside the game is asked for: there is none yet.
  static void Install(engine::Container& container, [[maybe_unused]] bool withInAppReview) {
    container.BindInterfacesAndSelf<RateController>();
  }
};

}  // namespace Services
