#pragma once

#include "engine/animation/animator.h"
#include "kitchen/stations/assembly/burger/i_burger.h"

namespace engine {
class Spline;
class SplineMesh;
}  // namespace engine

namespace Kitchen::SceneParts::BuildingBurger {

/// Stands on a bottle or a tube and shows the stream of sauce that runs out of its nozzle.
class SauceAnimations : public engine::Component {
  REFLECTED(SauceAnimations)
 public:
  static constexpr const char* SaucesAnimationId = "SaucesAnimation";      // its key among the bottle's components
  static constexpr const char* SqueezeSplineNodes = "SqueezeSplineNodes";  // and that of the nodes among the bun's
  // Of the bottle's own animator.
  static inline const engine::AnimatorParameter AnimationTriggerOpen = "t_open";
  static inline const engine::AnimatorParameter AnimationTriggerCompressed = "t_compressed";
  static inline const engine::AnimatorParameter AnimationTriggerUncompressed = "t_uncompressed";

  /// The stream will run through the first of two nodes and end at the second. Any other number does nothing.
  void Prepare(const SplineNodes& nodes);
  /// One squirt, of 0.4 seconds and as much longer as the stream lasts.
  void Squeeze(float lasts = 0);
  void ResetValues();

  engine::SceneObject* BottleTopWp() const { return &*_bottleTopWp; }

 private:
  engine::Ref<engine::SceneObject> _bottleTopWp;  // at the nozzle
  engine::Ref<engine::SceneObject> _splineRoot;   // switched off until it is prepared
  engine::Ref<engine::Spline> _spline;            // four points, of which the first two lie at the nozzle
  engine::Ref<engine::SplineMesh> _splineMesh;
};

/// The same stream through four nodes, for what has no nozzle of its own.
class AddSauceSpline {
  REFLECTED_RECORD(AddSauceSpline)
  /// With any other number of nodes there is no stream.
  void PrepareSpline(const SplineNodes& nodes, engine::SplineMesh* splineMesh);
  void SqueezeSpline();
  void ResetValues();

 private:
  engine::Ref<engine::Spline> _spline;

  engine::Ref<engine::SplineMesh> _splineMesh;  // none until it is prepared
};

}  // namespace Kitchen::SceneParts::BuildingBurger
