#pragma once

#include "engine/container/services.h"
#include "engine/core/action.h"
#include "engine/core/curve.h"
#include "engine/objects/component.h"
#include "kitchen/stations/hot/sauce/mixing/mixing.h"

namespace App {
class SceneCameras;
}
namespace engine {
class MeshRenderer;
}
namespace InputManager {
class IInputItem;
}
namespace Sound {
class AbstractSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class ISaucePlate;
class RigidbodyTargetFollower;

/// The whisk. It stands along its y axis, with its origin in the middle of the wires.
class GrabbableWhisk : public engine::Component, public IMixingTool {
  REFLECTED(GrabbableWhisk)
 public:
  engine::Ref<engine::SceneObject> MoveParent() const { return _moveParent; }
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }
  engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() const override { return _dragObject; }
  engine::Ref<engine::MeshRenderer> SauceMesh() const { return _sauceMesh; }

  void Prepare();
  void ShowMesh(float progress) override;
  /// Lifts it out of the picture.
  void Hide(engine::Action<> onComplete);
  /// Hidden and clean.
  void Dispose();

 private:
  engine::Ref<engine::SceneObject> _moveParent;  // its own object: the breading shows and hides that one
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<Gameplays::DragNDrop::DragObject> _dragObject;
  engine::Ref<engine::MeshRenderer> _sauceMesh;  // the coating, which grows from scale 0
};

/// Offers the whisk to the child, and puts it into the bowl.
class GrabbableWhiskAnimation : public engine::Component {
  REFLECTED(GrabbableWhiskAnimation)
 public:
  void Init(engine::Ref<engine::SceneObject> whiskMoveParent);
  void Show(engine::Action<> onComplete);
  void PutOnPlace(engine::Action<> onComplete);
  void Dispose();

 private:
  engine::Ref<engine::SceneObject> _startWp, _showWp, _onPlateWp;
  engine::Ref<Sound::AbstractSFXPlayer> _sfxPlayer;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Ref<engine::SceneObject> _whiskMoveParent;
};

/// While the child stirs, the whisk follows the finger, the ingredients turn, and the sauce rises over them.
class WhiskMixing : public engine::Component {
  REFLECTED(WhiskMixing)
 public:
  void Init(engine::Ref<IMixingTool> tool, engine::Ref<ISaucePlate> saucePlate);
  /// From 0 to 1.
  void Process(float progress);
  void Dispose();

  void PlayProgressSfx();
  void StopProgressSfx();
  void WhiskMoveOutSfx();

 private:
  engine::Ref<engine::Collider> _inputCollider;  // its top is the height at which the whisk circles
  engine::Ref<RigidbodyTargetFollower> _rigidbodyTargetFollower;
  engine::Curve _sauceLayerShowCurve;  // the sauce's level for each progress
  std::vector<engine::Ref<engine::SceneObject>> _rotateParents;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Injected<App::SceneCameras> _sceneCameras;

  MixingRotator _rotator;
  WhiskController _whiskController;
  engine::Ref<ISaucePlate> _saucePlate;
  float _progress = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
