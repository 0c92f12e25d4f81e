/*
 * Runs the stirring of a hot sauce. Init ties the spatula, the pan and the food's parents
 * together; after that each Process call takes the new progress and from it sets the sauce's
 * level, the sinking of the food and the steam.
 */
#include "kitchen/stations/hot/sauce/instruments/spatula_mixing.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/physics/collider.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/stations/hot/sauce/mixing/rigidbody_target_follower.h"
#include "kitchen/stations/hot/sauce/pan/i_sauce_frying_pan.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(GrabbableSpatula, Component, _dragObject, _sauceMesh)
REFLECT(SauceSpatulaMixing, Component, _sceneCameras, _inputCollider, _rigidbodyTargetFollower, _sauceLayerShowCurve,
        _drownContentCurve)

void SauceSpatulaMixing::Init(Ref<IMixingTool> spatula, Ref<ISauceFryingPan> pan,
                              const std::vector<Ref<SceneObject>>& rotateParents) {
  _saucePan = pan;
  Owner()->SetActive(true);
  _rigidbodyTargetFollower->Init(spatula->DragObject()->Owner());
  // The level is worked out from _progress at the time the pan asks, so Process needs only to
  // store the new value and call UpdateSauceLayer.
  pan->InitSauceLayer([self = Ref(this)] { return self->_sauceLayerShowCurve(self->_progress); });
  pan->ChangePhysicsState(false);
  pan->ShowSauceLayer();
  _rigidbodyTargetFollower->Enable();
  _rotator.Init(rotateParents, _rigidbodyTargetFollower->Owner());
  _whiskController.Init(pan->RootWp(), spatula, _inputCollider, _sceneCameras->MainCamera().Camera());
}

void SauceSpatulaMixing::Process(float progress) {
  constexpr float kSecondsToSteam = 0.5f;
  _progress = progress;
  DisableSmokeFx();
  // Each call starts the wait anew: after calls at 0, 0.2 and 0.4 seconds, steam comes at 0.9 if
  // no other follows.
  _smokeUpdateTween = Tween::Call(kSecondsToSteam, {this, [this] { _saucePan->SwitchSmokeFx(true); }});
  _saucePan->UpdateSauceLayer();
  _saucePan->DrownContent(_drownContentCurve(progress));
  _rotator.Rotate();
  _whiskController.Process(progress);
}

void SauceSpatulaMixing::DisableSmokeFx() {
  // The waiting call is killed first, or it would switch the steam on again later.
  _smokeUpdateTween.Kill();
  _saucePan->SwitchSmokeFx(false);
}

void SauceSpatulaMixing::Dispose() {
  // Stops the follower alone; steam is ended separately, by DisableSmokeFx.
  _rigidbodyTargetFollower->Disable();
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
