#pragma once

#include "engine/splines/spline.h"

namespace engine {

/// Keeps its object at a fraction of a spline and turned along it: the tap at the end of a hose.
class SplineFollower : public Component {
  REFLECTED(SplineFollower)
 public:
  /// After the other late hooks: the spline's points have been moved by then.
  static constexpr int kOrder = 500;

  /// From 0 at the spline's start to 1 at its end.
  void SetPercent(float percent);

 protected:
  void OnLateUpdate() override { UpdatePose(); }

 private:
  void UpdatePose();

  Ref<Spline> _spline;
  float _percent = 0;
};

}  // namespace engine
