#pragma once

#include <memory>

#include "engine/cameras/camera_blend.h"
#include "engine/container/container.h"
#include "gameplays/mascot/mascot_animator.h"
#include "gameplays/mascot/mascot_state_machine.h"
#include "gameplays/mascot/signals.h"
#include "gameplays/tutorial/scheduler/tutorial_object.h"

namespace engine {
class Particles;
class SignalBus;
}  // namespace engine
namespace Sound {
class UniversalSFXHandler;
}
namespace Kitchen {
class CharacterLookController;
class MainCameraController;
}  // namespace Kitchen

namespace Kitchen::Mascot {

class Mascot;

/// Lets the mascot cheer when the child has done the right thing. It listens from the start.
class MascotHandler : public engine::Tracked {
 public:
  MascotHandler(Mascot& mascot, engine::SignalBus& signalBus);

  void Subscribe();
  void Unsubscribe();
  void RightAction(const RightActionSignal& signal);

 private:
  Mascot& _mascot;
  engine::SignalBus& _signalBus;
};

/// The little burger who shows the child what to touch. It pops up beside the thing, points at it, and is gone at
/// once when the camera cuts. With a VoiceTutorialObject beside it, it calls out while it stands there.
class Mascot : public engine::Component, public engine::IInitializable, public Gameplays::Tutorial::ITutorialObject {
  REFLECTED(Mascot)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;

  /// Takes the waypoint's place, turn and size.
  void ShowOnWp(engine::Ref<engine::SceneObject> waypoint);
  /// Takes its place and turn only; no puff, no sound.
  void ShowOnWpInstant(engine::Ref<engine::SceneObject> waypoint);
  void Show();
  void ShowInstant();
  /// It counts as shown for the half second that this takes.
  void Hide();
  void HideInstant();
  bool IsShowed() const { return _animationObject->ActiveInHierarchy(); }

  /// At the next tween update, in the order of the calls; ignored while it is hidden.
  void SwitchState(StateId state);
  StateId CurrentState() const { return _mascotStateMachine->Current(); }
  void LookAt(engine::Ref<engine::SceneObject> target);

  bool IsAvailable() const override { return _waitsForChild; }
  engine::SceneObject* TutorialTarget() const override { return Owner(); }

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;

 private:
  void OnBlendUpdated(engine::BlendStyle style);
  void PlayPoof();
  void StopWaiting();

  engine::Injected<engine::SignalBus> _signalBus;
  engine::Injected<MainCameraController> _cameraController;
  engine::Ref<engine::SceneObject> _animationObject;  // the figure itself
  MascotAnimator _animator;
  engine::Ref<CharacterLookController> _lookController;
  engine::Ref<engine::Particles> _poofFX;  // may be missing
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  std::unique_ptr<MascotStateMachine> _mascotStateMachine;
  std::unique_ptr<MascotHandler> _mascotHandler;
  bool _waitsForChild = false;
};

}  // namespace Kitchen::Mascot
