#pragma once

#include <memory>
#include <string>

#include "engine/core/event.h"
#include "engine/data/reflect.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace Services {

/// A request to the shop, which fills it in when it has an answer.
struct ReviewOperation {
  bool IsDone = false;
  int Error = 0;       // 0: none
  std::string Result;  // of the request: what the launch needs
};

/// The shop's side of the review. As it stands it answers at once and shows no sheet; a phone's shop overrides it.
class ReviewManager {
 public:
  using Operation = std::shared_ptr<const ReviewOperation>;
  virtual ~ReviewManager() = default;

  virtual Operation RequestReviewFlow() { return std::make_shared<ReviewOperation>(ReviewOperation{true}); }
  virtual Operation LaunchReviewFlow(const std::string&) {
    return std::make_shared<ReviewOperation>(ReviewOperation{true});
  }
};

enum class InAppReviewStatus { Ready = 0, Waiting = 1, Success = 3 };

/// Asks the shop for its review sheet over the game. The shop doesn't tell whether it showed one, but a sheet pauses
/// the game: without a pause the fallback runs. Meanwhile fingers reach nothing.
class InAppReviewFlow : public engine::Component {
  REFLECTED(InAppReviewFlow)
 public:
  static constexpr float ApplicationPauseWaitTime = 0.1f;  // seconds
  static constexpr float RequestWaitTime = 10;             // then a silent shop counts as an error

  /// Dropped while one is under way.
  void StartReview(engine::Action<> fallback);
  void SetReviewManager(std::unique_ptr<ReviewManager> manager) { _reviewManager = std::move(manager); }

 protected:
  void OnCreate() override;

 private:
  void PauseHandler(bool paused);
  engine::Routine Review();
  engine::Routine WaitUntil(std::function<bool()> condition, float limit);
  void Finish();
  void FallBack();

  std::unique_ptr<ReviewManager> _reviewManager = std::make_unique<ReviewManager>();
  InAppReviewStatus _status = InAppReviewStatus::Ready;
  engine::Action<> _fallback;
};

}  // namespace Services
