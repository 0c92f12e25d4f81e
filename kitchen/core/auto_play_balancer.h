#pragma once

#include <functional>

namespace Kitchen {

/// Decides for each step that can be watched or played, and keeps the share of played ones near the ratio that suits
/// the child: a proportional controller on top of chance.
class AutoPlayBalancer {
 public:
  explicit AutoPlayBalancer(std::function<float()> getInteractiveRatio)
      : _getInteractiveRatioDelegate(std::move(getInteractiveRatio)) {}

  /// True: the child plays this step. False: it watches.
  bool StartStoryboard();

 private:
  std::function<float()> _getInteractiveRatioDelegate;
  float _correctionStrength = 0.6f;

  int _countInteractive = 0;
  int _countCinema = 0;
};

}  // namespace Kitchen
