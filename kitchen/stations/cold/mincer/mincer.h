#pragma once

#include "engine/objects/component.h"
#include "engine/tween/sequence.h"
#include "kitchen/stations/cold/mincer/i_mincer.h"
#include "kitchen/stations/cold/mincer/minced_splines.h"

namespace engine {
class Animator;
}
namespace Sound {
class MincerSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::ColdProcessing {

class MincedMeatStartAnimation;
class MincerDragNDrop;

/// The electric mincer: it hums while it waits, rattles while it chews, and heaps what comes out on its plate.
class Mincer : public engine::Component, public IMincer {
  REFLECTED(Mincer)
 public:
  static constexpr float MincedSplineAnimationTime = 3;  // seconds that a strand is on its way

  engine::Ref<InputManager::IInputItem> MincerInputItem() const override { return _mincerInputItem; }
  engine::Ref<InputManager::IInputItem> MincerButtonInputItem() const override { return _mincerButtonInputItem; }
  engine::Ref<InputManager::IInputItem> PlateInputItem() const override { return _plateInputItem; }
  engine::Ref<engine::SceneObject> PlateTutorialObject() const override { return _plate; }
  engine::Ref<IMincerDragNDrop> MincerDragNDrop() const override;
  engine::Ref<engine::SceneObject> MascotStartWp() const override { return _mascotStartWp; }
  engine::Ref<engine::SceneObject> MascotMincingWp() const override { return _mascotMincingWp; }
  engine::Ref<engine::SceneObject> MascotPlateWp() const override { return _mascotPlateWp; }

  void Show() override { Owner()->SetActive(true); }
  void PlayDeckAwayAnimation(engine::Action<engine::Ref<engine::SceneObject>> reparentMeatAction,
                             engine::Action<> disableMeatCallback, engine::Action<> callback) override;
  void PlayDeckNotAwayAnimation() override;
  void HideDeck() override;
  void WaitForSwitchOn() override;
  void SwitchOn(engine::Action<> endAnimationCallback) override;
  void PlayMincingMeatAnimation(engine::Ref<engine::SceneObject> piece) override;
  void CinemaPlayMincingMeatAnimation(engine::Ref<engine::SceneObject> piece, engine::Ref<engine::SceneObject> root,
                                      engine::Action<> onComplete) override;
  void ForceShowMeatInPlate(engine::Action<> onComplete) override;
  void DisposeSplines() override { _mincedSplines.Dispose(); }
  void PickPlateAnimation(engine::Action<> endAnimationCallback) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  /// Brings the motor and its sound to a speed: 0 stands still, 0.5 idles, 1 chews.
  engine::Tween SetValue(float value, float time);
  void UpdateMeatInPlate();

  engine::Ref<InputManager::IInputItem> _mincerInputItem;
  engine::Ref<InputManager::IInputItem> _mincerButtonInputItem;
  engine::Ref<InputManager::IInputItem> _plateInputItem;
  engine::Ref<engine::SceneObject> _mascotStartWp;
  engine::Ref<engine::SceneObject> _mascotMincingWp;
  engine::Ref<engine::SceneObject> _mascotPlateWp;
  engine::Ref<engine::Animator> _animator;  // is told "t_attention" and "f_stateMincer"
  engine::Ref<MincedMeatStartAnimation> _startAnimation;
  engine::Ref<ColdProcessing::MincerDragNDrop> _dragNDrop;
  engine::Ref<engine::SceneObject> _deckSurfaceWp;  // on the board of the start animation
  engine::Ref<engine::SceneObject> _plate;
  engine::Ref<engine::SceneObject> _plateShowWp;
  engine::Ref<engine::SceneObject> _plateHideWp;
  engine::Ref<engine::SceneObject> _platePickWp;
  engine::Ref<engine::SceneObject> _plateHand;    // on the plate: takes it when it is switched on
  engine::Ref<engine::SceneObject> _meatInPlate;  // the heap, which rises through the plate
  engine::Ref<engine::SceneObject> _meatInPlateShowWp;
  engine::Ref<engine::SceneObject> _meatInPlateHideWp;
  MincedSplines _mincedSplines;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::MincerSFXPlayer> _player;

  engine::Action<> _disableMeatCallback;
  int _actionsCounter = 0;       // pieces minced so far
  engine::Sequence _motorStart;  // runs until the hum has begun
};

}  // namespace Kitchen::SceneParts::ColdProcessing
