#pragma once

#include <memory>
#include <vector>

#include "engine/core/curve.h"
#include "engine/objects/scene_object.h"

namespace App {
template <class T>
class GenericPool;
}
namespace engine {
class Particles;
class Spline;
class SplineMesh;
class Template;
}  // namespace engine

namespace Kitchen::SceneParts::ColdProcessing {

/// The strands that curl out of the mincer. Each slides along a spline that starts in the barrel and ends on the plate,
/// under the growing heap, so nobody sees it come or go.
class MincedSplines {
  REFLECTED_RECORD(MincedSplines)
 public:
  static constexpr float SplineOffset = 0.2813063f;  // a strand's length, as a share of its spline's

  void CheckForInit();
  /// One strand along each spline.
  void PlayAnimation(float animationTime);
  /// Hides those on their way, and all later ones.
  void Dispose();

 private:
  static void SetSplineChannelValue(engine::SplineMesh& strand, float value);

  engine::Ref<engine::SceneObject> _splinesParent;
  engine::Ref<engine::Template> _mincedSplineTemplate;
  std::vector<engine::Ref<engine::Spline>> _strandSplines;
  std::vector<engine::Curve> _moveCurves;  // each strand eases by one of them
  engine::Ref<engine::Particles> _fallingMeatFx;

  std::shared_ptr<App::GenericPool<engine::SplineMesh>> _pool;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
