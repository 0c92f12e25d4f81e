#pragma once

#include "engine/core/action.h"
#include "engine/objects/scene_object.h"

namespace Gameplays::DragNDrop {
class DragObject;
class DragPlane;
class DropTarget;
}  // namespace Gameplays::DragNDrop
namespace InputManager {
class IInputItem;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// The board from which the child feeds the mincer.
class IMincerDragNDrop {
 public:
  virtual ~IMincerDragNDrop() = default;
  /// No piece is left on the board.
  virtual bool Completed() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() const = 0;
  /// Takes the next piece for good; none from an empty board.
  virtual engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() = 0;
  virtual void Show(engine::Action<> endAnimationCallback) = 0;
  virtual void Hide(engine::Action<> endAnimationCallback) = 0;
};

/// The mincer with its plate. It works once in a visit to the kitchen.
class IMincer {
 public:
  virtual ~IMincer() = default;
  virtual engine::Ref<InputManager::IInputItem> MincerInputItem() const = 0;
  virtual engine::Ref<InputManager::IInputItem> MincerButtonInputItem() const = 0;
  virtual engine::Ref<InputManager::IInputItem> PlateInputItem() const = 0;
  virtual engine::Ref<engine::SceneObject> PlateTutorialObject() const = 0;
  virtual engine::Ref<IMincerDragNDrop> MincerDragNDrop() const = 0;
  virtual engine::Ref<engine::SceneObject> MascotStartWp() const = 0;
  virtual engine::Ref<engine::SceneObject> MascotMincingWp() const = 0;
  virtual engine::Ref<engine::SceneObject> MascotPlateWp() const = 0;

  virtual void Show() = 0;
  /// The board leaves the table. The first action is told where the meat lies on it; the second must hide that meat.
  virtual void PlayDeckAwayAnimation(engine::Action<engine::Ref<engine::SceneObject>> reparentMeatAction,
                                     engine::Action<> disableMeatCallback, engine::Action<> callback) = 0;
  /// That board arrives at the mincer; and draws back out of view.
  virtual void PlayDeckNotAwayAnimation() = 0;
  virtual void HideDeck() = 0;
  /// The button calls for a finger. The board that brought the meat is put away.
  virtual void WaitForSwitchOn() = 0;
  /// The motor starts, and the plate comes.
  virtual void SwitchOn(engine::Action<> endAnimationCallback) = 0;
  /// Swallows one piece and fills a fifth of the plate.
  virtual void PlayMincingMeatAnimation(engine::Ref<engine::SceneObject> piece) = 0;
  /// Only swallows it.
  virtual void CinemaPlayMincingMeatAnimation(engine::Ref<engine::SceneObject> piece,
                                              engine::Ref<engine::SceneObject> root, engine::Action<> onComplete) = 0;
  /// Fills the whole plate and stops.
  virtual void ForceShowMeatInPlate(engine::Action<> onComplete) = 0;
  /// No strands are seen after it.
  virtual void DisposeSplines() = 0;
  virtual void PickPlateAnimation(engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

/// The hand that feeds the mincer while the child watches.
class ICinemaMincer {
 public:
  virtual ~ICinemaMincer() = default;
  virtual engine::Ref<engine::SceneObject> FocusPoint() const = 0;
  virtual engine::Ref<engine::SceneObject> Meat() const = 0;
  /// Where the hand lets go of the meat.
  virtual engine::Ref<engine::SceneObject> MeatRoot() const = 0;
  virtual void Grab(engine::Action<> onComplete) = 0;
  virtual void MoveToMincer(engine::Action<> onComplete) = 0;
  virtual void HideHand() = 0;
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
