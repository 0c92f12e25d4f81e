/*
 * Splits the job of laying block cheese on a patty between two components: one knows the piece
 * that comes off its block, the other moves that piece from hand to patty. A single stored
 * callback serves both waits, so one step has to end before the next one starts.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::SceneParts::HotProcessing {

/// A block of cheese with a piece that comes off.
class CheeseToBreak : public engine::Component {
  REFLECTED(CheeseToBreak)
 public:
  engine::Ref<engine::SceneObject> BreakPiece() const { return _breakPiece; }

 private:
  engine::Ref<engine::SceneObject> _breakPiece;
};

class CheesePlaceToCutlet : public engine::Component, public ICheesePlaceToCutlet {
  REFLECTED(CheesePlaceToCutlet)
 public:
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  engine::Ref<engine::SceneObject> CameraFollowWp() const override { return _cameraFollowWp; }
  engine::Ref<engine::SceneObject> CameraLookAtWp() const override { return _cameraLookAtWp; }
  // Has to run before Prepare, which reads the position of onCutletWp.
  void Init(engine::Ref<engine::SceneObject> onCutletWp, ProductId cheese, const LoadCheese& load) override;
  // Calls back at once without an animator, otherwise on the EndAnimation event.
  void Prepare(engine::Action<> endCallback) override;
  // Calls back at once when Init got no spot on the patty.
  void Reaction(engine::Action<> endCallback) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  // Reparents the piece, then brings it to the holder's zero within _reparentDuration.
  void GlidePieceTo(engine::SceneObject& holder);
  void PlayTweenShow();

  engine::Ref<engine::SceneObject> _root;
  engine::Ref<engine::Animator> _animator;  // none: tweens move the right hand
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<HandView> _leftHandView;
  float _leftHandGripForce = 0.7f;
  engine::Ref<engine::SceneObject> _leftHandCheeseWp;  // holds the block
  engine::Ref<HandView> _rightHandView;
  float _rightHandGripForce = 0.7f;
  engine::Ref<engine::SceneObject> _rightHandCheeseWp;  // holds the piece
  float _reparentDuration = 0.2f;                       // seconds in which the piece glides to its next place
  engine::Ref<engine::SceneObject> _cameraFollowWp, _cameraLookAtWp;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  engine::Ref<engine::SceneObject> _debugRightHandRoot;  // what those tweens move

  engine::Ref<engine::SceneObject> _onCutletWp;
  engine::Ref<CheeseToBreak> _currentCheese;
  // Replaced by Prepare and by Reaction; the event runs whichever was set last.
  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::SceneParts::HotProcessing
