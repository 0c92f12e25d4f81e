/*
 * Runs the shop's review on Android as one routine: request, launch, then a short wait for the
 * pause that tells of a sheet. The status admits one run at a time, and each way out of the
 * routine passes through Finish, which makes it Ready again and gives input back. Other platforms
 * get the fallback at once.
 */
#include "services/rate/in_app_review_flow.h"

#include <utility>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "ui/touch/input_block_manager.h"

namespace Services {

REFLECT(InAppReviewFlow, Component)

void InAppReviewFlow::OnCreate() {
  engine::Application::Paused() += engine::Action{this, &InAppReviewFlow::PauseHandler};
}

void InAppReviewFlow::PauseHandler(bool paused) {
  // A pause outside a review must not count: Success would stay set, and StartReview only begins
  // from Ready.
  if (paused && _status == InAppReviewStatus::Waiting) _status = InAppReviewStatus::Success;
}

void InAppReviewFlow::StartReview(engine::Action<> fallback) {
  if (engine::Application::GetPlatform() != engine::Platform::Android) return fallback();
  if (_status != InAppReviewStatus::Ready) return;
  _fallback = std::move(fallback);
  engine::Routines::Start(this, Review());
}

engine::Routine InAppReviewFlow::Review() {
  _status = InAppReviewStatus::Waiting;
  UI::InputBlockManager::SetInputState(this, false);

  const ReviewManager::Operation request = _reviewManager->RequestReviewFlow();
  co_await WaitUntil([&request] { return request->IsDone; }, RequestWaitTime);
  if (!request->IsDone || request->Error != 0) co_return FallBack();

  const ReviewManager::Operation launch = _reviewManager->LaunchReviewFlow(request->Result);
  co_await WaitUntil([&launch] { return launch->IsDone; }, ApplicationPauseWaitTime);
  if (!launch->IsDone) co_return Finish();  // the sheet is probably up
  if (launch->Error != 0) co_return FallBack();

  // If the pause already came during the launch, the condition holds and this takes no frame.
  co_await WaitUntil([this] { return _status != InAppReviewStatus::Waiting; }, ApplicationPauseWaitTime);
  if (_status != InAppReviewStatus::Success) co_return FallBack();
  Finish();
}

engine::Routine InAppReviewFlow::WaitUntil(std::function<bool()> condition, float limit) {
  // Ends on the condition or the limit without telling which, so Review checks the state again
  // after each wait.
  for (float waited = 0; !condition() && waited < limit; waited += engine::Time::UnscaledDelta()) {
    co_await engine::Wait::NextFrame();
  }
}

void InAppReviewFlow::Finish() {
  _status = InAppReviewStatus::Ready;
  UI::InputBlockManager::SetInputState(this, true);
}

void InAppReviewFlow::FallBack() {
  Finish();
  // Finish comes first and the member is emptied before the call, so the fallback finds the flow
  // ready for a new review.
  std::exchange(_fallback, {})();
}

}  // namespace Services
