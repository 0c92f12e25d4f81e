#pragma once

namespace Services {

/// Knows when the game may ask a grown-up to rate it.
class IFeedbackRequestChecker {
 public:
  virtual ~IFeedbackRequestChecker() = default;
  /// True when it is time now; it then counts as asked for this number of finished orders.
  virtual bool CheckFeedbackRequest() = 0;
  /// The same without any trace.
  virtual bool NeedToShow() const = 0;
};

}  // namespace Services
