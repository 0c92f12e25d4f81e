#pragma once

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"
#include "services/feedback/i_feedback_request_checker.h"

namespace App {
class SavesService;
}

namespace Services {

class FeedbackController;
class RateController;

/// Lets the game ask for a rating after every second order, until somebody rated it or wrote to the studio.
class LocalFeedbackRequestChecker : public engine::Service, public IFeedbackRequestChecker {
  REFLECTED(LocalFeedbackRequestChecker)
 public:
  using Interfaces = engine::Contracts<IFeedbackRequestChecker>;
  static constexpr const char* LastCycleShownKey = "RATE_LAST_CYCLE_SHOWN";

  /// Asked before the order is counted.
  bool CheckFeedbackRequest() override;
  bool NeedToShow() const override;

 private:
  engine::Injected<App::SavesService> _savesService;
  engine::Injected<RateController> _rateController;
  engine::Injected<FeedbackController> _feedbackController;

  App::SerializedPrefsInt _lastCycleShown{LastCycleShownKey, 0};
};

}  // namespace Services
