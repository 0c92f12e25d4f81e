/*
 * Shows, hides and animates the mascot and tells the tutorial when it stops waiting for the child.
 * IsShowed, read from the figure, guards most calls. State changes go through SwitchState, which
 * delays them by a tween call before they reach the state machine. Initialize has to run first, as
 * it creates that machine and the handler that listens for right actions.
 */
#include "gameplays/mascot/mascot.h"

#include "engine/container/signal_bus.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/tween.h"
#include "gameplays/animation/character_look_controller.h"
#include "gameplays/camera/main_camera_controller.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::Mascot {

using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(Mascot, Component, _signalBus, _cameraController, _animationObject, _animator, _lookController, _poofFX,
        _sfxHandler, ShowOnWp, ShowOnWpInstant, Show, ShowInstant, Hide, HideInstant, SwitchState, LookAt)

MascotHandler::MascotHandler(Mascot& mascot, engine::SignalBus& signalBus) : _mascot(mascot), _signalBus(signalBus) {
  Subscribe();
}

void MascotHandler::Subscribe() {
  _signalBus.Subscribe<RightActionSignal>({this, &MascotHandler::RightAction});
}

void MascotHandler::Unsubscribe() {
  _signalBus.Unsubscribe<RightActionSignal>({this, &MascotHandler::RightAction});
}

void MascotHandler::RightAction(const RightActionSignal&) {
  // A hidden mascot doesn't cheer, because SwitchState ignores the call.
  _mascot.SwitchState(StateId::RightReaction);
}

void Mascot::Initialize() {
  _animator.Init();
  _animator.OnPoofParticlesEvent += {this, &Mascot::PlayPoof};
  _mascotStateMachine = std::make_unique<MascotStateMachine>(_animator);
  _mascotHandler = std::make_unique<MascotHandler>(*this, *_signalBus);
}

void Mascot::OnEnable() {
  _cameraController->OnBrainBlendDefinitionUpdated += {this, &Mascot::OnBlendUpdated};
}

void Mascot::OnDisable() {
  if (_cameraController) _cameraController->OnBrainBlendDefinitionUpdated -= {this, &Mascot::OnBlendUpdated};
}

void Mascot::OnUpdate() {
  // The machine doesn't exist before Initialize, and it stands still while the figure is hidden.
  if (_mascotStateMachine && IsShowed()) _mascotStateMachine->Update(engine::Time::Delta());
}

void Mascot::OnBlendUpdated(engine::BlendStyle style) {
  if (style == engine::BlendStyle::Cut) HideInstant();
}

void Mascot::PlayPoof() {
  if (_poofFX) _poofFX->Play();
}

void Mascot::StopWaiting() {
  // The exchange reports only once per Show: a camera cut during the half second of Hide calls
  // this again, but finds the flag already cleared.
  if (std::exchange(_waitsForChild, false)) OnTutorAction();
}

void Mascot::ShowOnWp(Ref<SceneObject> waypoint) {
  engine::LogInfo(waypoint->Name(), " (", waypoint->Path(), ")");
  Owner()->SetPosition(waypoint->Position());
  Owner()->SetRotation(waypoint->Rotation());
  Owner()->SetLocalScale(waypoint->WorldScale());
  Show();
}

void Mascot::ShowOnWpInstant(Ref<SceneObject> waypoint) {
  Owner()->SetPosition(waypoint->Position());
  Owner()->SetRotation(waypoint->Rotation());
  ShowInstant();
}

void Mascot::Show() {
  if (IsShowed()) return;
  // Both objects are needed: Hide switches off the figure, HideInstant the owner.
  Owner()->SetActive(true);
  _animationObject->SetActive(true);
  _sfxHandler->PlaySFX("Poof");
  _waitsForChild = true;
  // Must follow the activation above, since SwitchState does nothing while the figure is inactive.
  SwitchState(StateId::Show);
}

void Mascot::ShowInstant() {
  if (!IsShowed()) Owner()->SetActive(true);
}

void Mascot::Hide() {
  constexpr float kSecondsToVanish = 0.5f;
  if (!IsShowed()) return;
  StopWaiting();
  _animator.SetBool(MascotAnimatorParamId::b_showOnItem, false);
  _animator.SetTrigger(MascotAnimatorParamId::t_hide);
  // The figure stays active for half a second so that the hiding animation can be seen; the owner
  // remains active afterwards.
  Tween::Call(kSecondsToVanish, {this, [this] { _animationObject->SetActive(false); }});
}

void Mascot::HideInstant() {
  if (!IsShowed()) return;
  StopWaiting();
  Owner()->SetActive(false);
  // The machine gets no updates while hidden, so it is reset here instead of keeping the state in
  // which the cut caught it.
  _mascotStateMachine->Reset();
}

void Mascot::SwitchState(StateId state) {
  // The head's bone looks straight at its target with (-90, 190, 0); these turn it 35 degrees to a side.
  constexpr engine::vec3 kHeadToLeft{-90, 225, 0}, kHeadToRight{-90, 155, 0};
  if (!IsShowed()) return;
  const auto change = [=, this] {
    if (!IsShowed()) return;  // the camera has cut meanwhile
    _mascotStateMachine->SwitchState(state);
    // Only the two side states turn the head; for others this function leaves the angle as it is.
    if (state == StateId::ShowOnLeftItem) _lookController->ChangeHeadAdditionalAngle(kHeadToLeft);
    if (state == StateId::ShowOnRightItem) _lookController->ChangeHeadAdditionalAngle(kHeadToRight);
  };
  Tween::Call(0, {this, change});
}

void Mascot::LookAt(Ref<SceneObject> target) {
  _lookController->LookAt(target);
}

}  // namespace Kitchen::Mascot
