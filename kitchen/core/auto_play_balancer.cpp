/*
 * Draws a random number against a threshold that leans against past choices; ratios below 0.1 or
 * above 0.9 are decided outright and not counted.
 */
#include "kitchen/core/auto_play_balancer.h"

#include "engine/core/math.h"

namespace Kitchen {

bool AutoPlayBalancer::StartStoryboard() {
  const float ratio = _getInteractiveRatioDelegate();
  if (ratio < 0.1f) return false;
  if (ratio > 0.9f) return true;

  const int total = _countInteractive + _countCinema;
  const double share = total > 0 ? static_cast<double>(_countInteractive) / total : ratio;
  // With ratio 0.5 and 8 of 10 steps played, this gives 0.5 - 0.3 * 0.6 = 0.32. Before any counted
  // step the share equals the ratio, so nothing is corrected.
  const double threshold = ratio + (ratio - share) * _correctionStrength;
  const bool interactive = engine::RandomFloat(0, 1) < threshold;
  ++(interactive ? _countInteractive : _countCinema);
  return interactive;
}

}  // namespace Kitchen
