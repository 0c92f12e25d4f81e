/*
 * Puts its object on the spline when the fraction is set and again in the late update, in case the
 * points have moved.
 */
#include "engine/splines/spline_follower.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(SplineFollower, Component, _spline, _percent, SetPercent)

void SplineFollower::SetPercent(float percent) {
  _percent = percent;
  UpdatePose();
}

void SplineFollower::UpdatePose() {
  if (!_spline) return;
  const SplineLine& line = _spline->Line();
  Owner()->SetPosition(line.At(_percent));
  Owner()->SetRotation(LookAlong(line.Direction(_percent), _spline->Owner()->Up()));
}

}  // namespace engine
