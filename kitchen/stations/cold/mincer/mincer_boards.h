#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "engine/tween/ease.h"
#include "kitchen/stations/cold/mincer/i_mincer.h"

namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// The board that takes the sliced meat from the table over to the mincer.
class MincedMeatStartAnimation : public engine::Component {
  REFLECTED(MincedMeatStartAnimation)
 public:
  /// Calls back while the board is still sliding, so that the cut falls into the movement.
  void PlayDeckAwayAnimation(engine::Action<> callback);
  void PlayDeckNotAwayAnimation();
  void HideDeckFromView();
  void Dispose() { _deckParent->SetActive(false); }

 private:
  using Wp = engine::Ref<engine::SceneObject>;

  void PutAt(const Wp& wp);
  void SlideTo(const Wp& wp, float seconds, engine::Ease ease);

  engine::Ref<engine::SceneObject> _animParent;
  engine::Ref<engine::SceneObject> _deckParent;  // the board; it must stand at _awayStartWp when the meat is put on it
  Wp _awayStartWp;
  Wp _awayEndWp;
  Wp _enterStartWp;
  Wp _enterEndWp;
  Wp _hideWp;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

class MincerDragNDrop : public engine::Component, public IMincerDragNDrop {
  REFLECTED(MincerDragNDrop)
 public:
  bool Completed() const override { return _dragObjects.empty(); }
  engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() const override { return _dragPlane; }
  engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() const override { return _dropTarget; }
  engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() override;
  void Show(engine::Action<> endAnimationCallback) override;
  void Hide(engine::Action<> endAnimationCallback) override;

  /// The piece goes down the mincer's mouth, as a child of `root` or, without one, of this board.
  void Mincing(engine::Ref<engine::SceneObject> piece, engine::Ref<engine::SceneObject> root,
               engine::Action<> onComplete);

 private:
  engine::Ref<Gameplays::DragNDrop::DragPlane> _dragPlane;
  engine::Ref<Gameplays::DragNDrop::DropTarget> _dropTarget;
  std::vector<engine::Ref<Gameplays::DragNDrop::DragObject>> _dragObjects;  // those still on the board
  engine::Ref<engine::SceneObject> _root;                                   // shown and hidden as a whole
  engine::Ref<engine::SceneObject> _moveRoot;                               // what slides
  engine::Ref<engine::SceneObject> _startWp;
  engine::Ref<engine::SceneObject> _nearWp;
  engine::Ref<engine::SceneObject> _finishWp;
  std::vector<engine::Ref<engine::SceneObject>> _mincingPath;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
