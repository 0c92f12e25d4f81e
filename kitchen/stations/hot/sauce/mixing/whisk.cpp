/*
 * Brings the whisk in, runs the stirring and takes the whisk away again. GrabbableWhiskAnimation
 * tweens the move parent that it gets in Init, so Init comes before Show and PutOnPlace.
 * WhiskMixing joins the whisk, the plate, the rotator and the finger control in its own Init, and
 * Process then passes new progress on to them. The plate's layers read that progress through
 * callbacks that WhiskMixing hands over.
 */
#include "kitchen/stations/hot/sauce/mixing/whisk.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/stations/hot/sauce/i_sauce_plate.h"
#include "kitchen/stations/hot/sauce/mixing/rigidbody_target_follower.h"
#include "sound/players/sauce_players.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Action;
using engine::Ref;
using engine::Tween;
using WhiskSounds = Sound::GrabableWhiskSfxPlayer;

REFLECT(GrabbableWhisk, Component, _moveParent, _inputItem, _dragObject, _sauceMesh)
REFLECT(GrabbableWhiskAnimation, Component, _startWp, _showWp, _onPlateWp, _sfxPlayer, _sfxHandler)
REFLECT(WhiskMixing, Component, _inputCollider, _rigidbodyTargetFollower, _sauceLayerShowCurve, _rotateParents,
        _sfxHandler, _sceneCameras)

void GrabbableWhisk::Prepare() {
  Owner()->SetActive(true);
}

// At 0 the coating has no size and can't be seen; at 1 it has its full size.
void GrabbableWhisk::ShowMesh(float progress) {
  _sauceMesh->Owner()->SetLocalScale(engine::vec3(progress));
}

// The parent stays raised afterwards; GrabbableWhiskAnimation::Show puts it back at _startWp.
void GrabbableWhisk::Hide(Action<> onComplete) {
  // It starts slowly, or it would be out of the picture within a frame.
  Tween::MoveLocalY(_moveParent, 3, 1).SetEase(engine::Ease::InCubic).OnComplete(std::move(onComplete));
}

void GrabbableWhisk::Dispose() {
  Owner()->SetActive(false);
  ShowMesh(0);
}

void GrabbableWhiskAnimation::Init(Ref<engine::SceneObject> whiskMoveParent) {
  _whiskMoveParent = whiskMoveParent;
  Owner()->SetActive(true);
}

void GrabbableWhiskAnimation::Show(Action<> onComplete) {
  Owner()->SetActive(true);
  _whiskMoveParent->SetPosition(_startWp->Position());
  _whiskMoveParent->SetRotation(_startWp->Rotation());  // however the breading has left it
  Tween::Move(_whiskMoveParent, _showWp->Position(), 0.45f).OnComplete(std::move(onComplete));
}

void GrabbableWhiskAnimation::PutOnPlace(Action<> onComplete) {
  constexpr float kSeconds = 0.75f;
  _sfxPlayer->Init();
  _sfxHandler->PlaySFX(WhiskSounds::Pick);
  Tween::Rotate(_whiskMoveParent, _onPlateWp->Rotation(), kSeconds);
  // The turn and the jump last equally long, so the completion of the jump stands for both.
  Tween::Jump(_whiskMoveParent, _onPlateWp->Position(), 0.15f, 1, kSeconds).OnComplete(std::move(onComplete));
}

void GrabbableWhiskAnimation::Dispose() {
  Owner()->SetActive(false);
}

void WhiskMixing::Init(Ref<IMixingTool> tool, Ref<ISaucePlate> saucePlate) {
  _saucePlate = saucePlate;
  _progress = 0;
  Owner()->SetActive(true);
  _rigidbodyTargetFollower->Init(tool->DragObject()->Owner());
  // The callback reads _progress when it is called, not now, so it sees later changes.
  saucePlate->InitSauceLayer([self = Ref(this)] { return self->_sauceLayerShowCurve(self->_progress); });
  // The brine's factor falls from 1 to 0 by half way: at a progress of 0.25 it is 0.5.
  saucePlate->InitBrineLayer([self = Ref(this)] { return 1 - std::clamp(2 * self->_progress, 0.0f, 1.0f); });
  saucePlate->ShowSauceLayer();
  _rigidbodyTargetFollower->Enable();
  // The rotator watches the follower's object, not the tool itself.
  _rotator.Init(_rotateParents, _rigidbodyTargetFollower->Owner());
  _whiskController.Init(saucePlate->RootWp(), tool, _inputCollider, _sceneCameras->MainCamera().Camera());
}

void WhiskMixing::Process(float progress) {
  // The exchange yields the old progress while it stores the new one: from 0.4 to 0.45, Grind gets
  // 0.05. The layers are updated after it, since their callbacks read _progress.
  _saucePlate->Grind(_rigidbodyTargetFollower->Owner()->Position(), progress - std::exchange(_progress, progress));
  _saucePlate->UpdateSauceLayer();
  _saucePlate->UpdateBrineLayer();
  _rotator.Rotate();
  _whiskController.Process(progress);
}

void WhiskMixing::Dispose() {
  _rigidbodyTargetFollower->Disable();
  Owner()->SetActive(false);
}

void WhiskMixing::PlayProgressSfx() {
  _sfxHandler->PlaySFX(WhiskSounds::Mixing);
}

void WhiskMixing::StopProgressSfx() {
  _sfxHandler->StopSFX(WhiskSounds::Mixing);
}

void WhiskMixing::WhiskMoveOutSfx() {
  _sfxHandler->PlaySFX(WhiskSounds::MoveOut);
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
