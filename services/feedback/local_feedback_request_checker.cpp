/*
 * Decides by the number of finished orders whether to ask for a rating. CheckFeedbackRequest
 * stores the number it agreed to, so the same number is refused next time.
 */
#include "services/feedback/local_feedback_request_checker.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "services/feedback/feedback_controller.h"
#include "services/rate/rate_controller.h"

namespace Services {

REFLECT(LocalFeedbackRequestChecker, Service, _savesService, _rateController, _feedbackController)

bool LocalFeedbackRequestChecker::NeedToShow() const {
  const int cycles = _savesService->CompletedCycles();
  if (cycles <= 0 || cycles == _lastCycleShown.Value()) return false;
  if (!_rateController->IsVotingAvailibale() || _feedbackController->FeedbackRequestSuccess()) return false;
  // Asked before the current order is counted, 1 means that the second is just done: true. With 2
  // it is false, with 3 true again.
  return cycles % 2 == 1;
}

bool LocalFeedbackRequestChecker::CheckFeedbackRequest() {
  if (!NeedToShow()) return false;
  _lastCycleShown.SetValue(_savesService->CompletedCycles());
  return true;
}

}  // namespace Services
