#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/core/curve.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"
#include "kitchen/stations/hot/sauce/mixing/mixing.h"

namespace App {
class SceneCameras;
}
namespace engine {
class MeshRenderer;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class ISauceFryingPan;
class RigidbodyTargetFollower;

/// The spatula that follows the finger round the pan.
class GrabbableSpatula : public engine::Component, public IMixingTool {
  REFLECTED(GrabbableSpatula)
 public:
  engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() const override { return _dragObject; }
  engine::Ref<engine::MeshRenderer> SauceMesh() const { return _sauceMesh; }
  /// Its coat of sauce doesn't grow.
  void ShowMesh(float) override {}

 private:
  engine::Ref<Gameplays::DragNDrop::DragObject> _dragObject;
  engine::Ref<engine::MeshRenderer> _sauceMesh;
};

/// Stirring in the pan: the food turns with the spatula and sinks, the sauce rises, and it steams when left alone.
class SauceSpatulaMixing : public engine::Component {
  REFLECTED(SauceSpatulaMixing)
 public:
  /// The spatula's distance from the middle of the pan is as far as it will ever get.
  void Init(engine::Ref<IMixingTool> spatula, engine::Ref<ISauceFryingPan> pan,
            const std::vector<engine::Ref<engine::SceneObject>>& rotateParents);
  /// From 0 to 1.
  void Process(float progress);
  void DisableSmokeFx();
  void Dispose();

 private:
  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Ref<engine::Collider> _inputCollider;  // the spatula goes where the finger's ray meets it
  engine::Ref<RigidbodyTargetFollower> _rigidbodyTargetFollower;
  engine::Curve _sauceLayerShowCurve;  // the sauce's level by progress
  engine::Curve _drownContentCurve;    // how far the food has sunk

  MixingRotator _rotator;
  WhiskController _whiskController;
  engine::Ref<ISauceFryingPan> _saucePan;
  float _progress = 0;
  engine::Tween _smokeUpdateTween;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
