/*
 * Brings a shot live by a plain cut, a cut hidden under an effect, a cut with a dolly ride, or a
 * blended move. Each way keeps the step's callback, reaches PrepareCamera and ends in
 * CompleteEnter, which exits after the blend time. PrepareCamera hands the blend to the main
 * camera controller and swaps the cameras. The controller's current behavior tells the next shot
 * which camera to switch off.
 */
#include "gameplays/camera/virtual_camera_behaviors.h"

#include "engine/cameras/camera_dolly.h"
#include "engine/cameras/virtual_camera.h"
#include "engine/objects/world.h"
#include "gameplays/camera/main_camera_controller.h"

namespace Kitchen {
namespace {

constexpr float kMoveHeadStart = 0.05f;  // lets the brain show a cut just before, so that the move starts from there
constexpr float kCoverAfterCut = 0.1f;

}  // namespace

REFLECT(AbstractVirtualCameraBehavior, AbstractCameraBehavior, _mainCameraController, _virtualCamera)
REFLECT(CutVirtualCameraBehavior, AbstractVirtualCameraBehavior, _cameraEffectType, _cameraEffectsController)
REFLECT(PathMoveVirtualCameraBehavior, CutVirtualCameraBehavior, _animationCurve, _duration)
REFLECT(AbstractMoveVirtualCameraBehavior, AbstractVirtualCameraBehavior, _blendTime)
REFLECT(MoveVirtualCameraBehavior, AbstractMoveVirtualCameraBehavior, _blendStyle)
REFLECT(CustomMoveVirtualCameraBehavior, AbstractMoveVirtualCameraBehavior, _animationCurve)

void AbstractVirtualCameraBehavior::EnterInner(engine::Action<> enterInner) {
  EnterInnerCallback = std::move(enterInner);
  PrepareCamera();
  CompleteEnter();
}

engine::CameraBlend AbstractVirtualCameraBehavior::CreateBlendDefinition() const {
  return {BlendStyle(), BlendTime(), {}};
}

void AbstractVirtualCameraBehavior::PrepareCamera() {
  // The blend has to be in place before the new camera comes on, or the change would start with
  // the blend of the shot before.
  _mainCameraController->SetBrainBlendDefinition(CreateBlendDefinition());
  if (_virtualCamera) _virtualCamera->Owner()->SetActive(true);
  EnterInnerCallback();
  if (!_virtualCamera) return;  // a misspelled shot was warned of when it was read; the old one stays

  const AbstractVirtualCameraBehavior* current = _mainCameraController->CurrentCameraBehavior();
  const engine::Ref<engine::VirtualCamera> old = current ? current->VirtualCamera() : nullptr;
  // Two shots in a row may share a camera. Going on would switch off the very camera that was
  // switched on above.
  if (old == VirtualCamera()) return;
  // The old camera goes off last, so that there is no moment without an active one.
  if (old) old->Owner()->SetActive(false);
  _mainCameraController->SetCurrentCameraBehavior(this);
}

void CutVirtualCameraBehavior::EnterInner(engine::Action<> enterInner) {
  if (!HasEffect()) return AbstractVirtualCameraBehavior::EnterInner(std::move(enterInner));
  EnterInnerCallback = std::move(enterInner);
  CutUnderEffect().OnComplete({this, [this] { CompleteEnter(); }});
}

engine::Sequence CutVirtualCameraBehavior::CutUnderEffect() {
  // If the scene has no effects controller, the sequence keeps its pauses and cuts uncovered.
  if (!_cameraEffectsController) _cameraEffectsController = engine::World::Current().Find<CameraEffectsController>();
  return engine::Sequence::Create()
      .AppendCallback({this,
                       [this] {
                         if (_cameraEffectsController) _cameraEffectsController->Show(_cameraEffectType);
                       }})
      .AppendInterval(CameraEffectsController::ShowHideTime)
      .AppendCallback({this, [this] { PrepareCamera(); }})
      .AppendInterval(kCoverAfterCut)
      .AppendCallback({this,
                       [this] {
                         if (_cameraEffectsController) _cameraEffectsController->Hide();
                       }})
      .SetTarget(this);
}

void PathMoveVirtualCameraBehavior::EnterInner(engine::Action<> enterInner) {
  // Without a camera or a dolly on it there is nothing to ride, and the shot becomes an ordinary
  // cut.
  if (!_trackedDolly && VirtualCamera()) _trackedDolly = VirtualCamera()->Get<engine::CameraDolly>();
  if (!_trackedDolly) return CutVirtualCameraBehavior::EnterInner(std::move(enterInner));
  EnterInnerCallback = std::move(enterInner);
  const engine::Action<> arrived{this, [this] { CompleteEnter(); }};
  // Back to the start of the track before the cut, or the shot would open where an earlier ride
  // ended.
  _trackedDolly->SetPathPosition(0);
  if (HasEffect()) {
    // The ride follows the last callback of the sequence, so it begins as the cover starts to
    // lift.
    CutUnderEffect().Append(Ride()).OnComplete(arrived);
  } else {
    PrepareCamera();
    Ride().OnComplete(arrived);
  }
}

engine::Tween PathMoveVirtualCameraBehavior::Ride() {
  return engine::Tween::Value(
             this, [] { return 0.0f; }, [this](float position) { _trackedDolly->SetPathPosition(position); }, 1,
             _duration)
      .SetEase(_animationCurve);
}

void AbstractMoveVirtualCameraBehavior::EnterInner(engine::Action<> enterInner) {
  // The callback is captured by copy because this method returns before the delay is over. With a
  // blend of 2 seconds the exit comes about 2.05 seconds after entering.
  DelayedCall(kMoveHeadStart, {this, [this, enterInner] { AbstractVirtualCameraBehavior::EnterInner(enterInner); }});
}

engine::BlendStyle MoveVirtualCameraBehavior::BlendStyle() const {
  // Matched by name, so the numbers of the two enums needn't agree. A name that the engine lacks
  // falls back to EaseInOut.
  return engine::EnumValue<engine::BlendStyle>(engine::EnumName(_blendStyle)).value_or(engine::BlendStyle::EaseInOut);
}

engine::CameraBlend CustomMoveVirtualCameraBehavior::CreateBlendDefinition() const {
  return {BlendStyle(), BlendTime(), _animationCurve};
}

}  // namespace Kitchen
