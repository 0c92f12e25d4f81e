#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace engine {
class ImpulseSource;
}

namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {

/// The knife that slices while the child watches: it comes down tip up, and levels out through the cut.
class CuttingPiecesCinemaKnife : public engine::Component {
  REFLECTED(CuttingPiecesCinemaKnife)
 public:
  engine::vec3 BasicRotation{0, 180, 0};  // of the rotation root at rest
  engine::Event<> OnStartMoving;
  engine::Event<> OnCutEnded;

  /// Over the next cut, and lifted: at once, or with a hop.
  void ForcePrepareFor(const engine::vec3& position);
  void PrepareFor(const engine::vec3& position, engine::Action<> onComplete);
  void Cut(const std::vector<engine::vec3>& path, float time, engine::Action<> onComplete);
  void Shift(const engine::vec3& endPosition, float time, engine::Action<> onComplete);

  engine::Tween JumpTo(const engine::vec3& position);
  engine::Tween MoveByPath(const std::vector<engine::vec3>& path, float time);
  engine::Tween Lift();
  engine::Tween Lower(float time);

 private:
  engine::vec3 LiftedTilt() const { return BasicRotation + engine::kRight * _liftedRotation; }

  engine::Ref<engine::SceneObject> _rotationRoot;  // the part that tilts
  float _liftedRotation = -35;                     // degrees about x
  float _force = 0;                                // of the camera shake of one cut
  engine::Ref<engine::ImpulseSource> _impulseSource;
};

}  // namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema
