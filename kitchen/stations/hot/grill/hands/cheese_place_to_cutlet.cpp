/*
 * Lets two hands break a piece off a block of cheese and lay it on the patty. Init loads the block
 * and ties the steps to named events, Prepare puts the hands in place, and Reaction starts the
 * show, in that order. The events come from the animator's clips or, without an animator, from a
 * tween sequence that raises the same names for the two moves of the piece. Both ways end in the
 * callback that was stored last.
 */
#include "kitchen/stations/hot/grill/hands/cheese_place_to_cutlet.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(CheeseToBreak, Component, _breakPiece)
REFLECT(CheesePlaceToCutlet, Component, _root, _animator, _animatorHandler, _leftHandView, _leftHandGripForce,
        _leftHandCheeseWp, _rightHandView, _rightHandGripForce, _rightHandCheeseWp, _reparentDuration, _cameraFollowWp,
        _cameraLookAtWp, _swipeGameplayComponentsSettings, _debugRightHandRoot)

namespace {
constexpr const char* kCheeseToHand = "ReparentCheeseToHand";
constexpr const char* kCheeseToCutlet = "ReparentCheeseToCutlet";
}  // namespace

void CheesePlaceToCutlet::Init(Ref<SceneObject> onCutletWp, ProductId cheese, const LoadCheese& load) {
  _onCutletWp = onCutletWp;
  _currentCheese = load ? load(cheese, &*_leftHandCheeseWp) : nullptr;
  const auto letGo = [this] {
    if (_rightHandView) _rightHandView->SetGrip(0.15f, 0.2f);
  };
  // EndAnimation reads the field when it fires, so one binding serves both Prepare and Reaction.
  _animatorHandler->Init({{kCheeseToHand, {this, [this] { GlidePieceTo(*_rightHandCheeseWp); }}},
                          {kCheeseToCutlet, {this, [this] { GlidePieceTo(*_onCutletWp); }}},
                          // "more information"
                          {"SetGrip<ДопИнфо>", {this, letGo}},
                          {"EndAnimation", {this, [this] { _endAnimationCallback(); }}}});
  Owner()->SetActive(true);
}

void CheesePlaceToCutlet::GlidePieceTo(SceneObject& holder) {
  const Ref<SceneObject> piece = _currentCheese->BreakPiece();
  // Parent first: the tweens work in local space, where zero is the holder's own place and
  // rotation, so the piece keeps up with a moving hand.
  piece->SetParent(&holder);
  Tween::MoveLocal(piece, vec3(0), _reparentDuration);
  Tween::RotateLocal(piece, vec3(0), _reparentDuration);
}

void CheesePlaceToCutlet::Prepare(Action<> endCallback) {
  _endAnimationCallback = endCallback;
  _root->SetPosition(_onCutletWp->Position());
  _root->SetRotation(_onCutletWp->Rotation());
  _root->SetActive(true);
  _leftHandView->SetGrip(_leftHandGripForce, 0);
  if (_rightHandView) _rightHandView->SetGrip(_rightHandGripForce, 0);
  // Without an animator no event will come to end this step.
  if (!_animator) endCallback();
}

void CheesePlaceToCutlet::Reaction(Action<> endCallback) {
  // Init was given no spot, so there is nothing to lay the cheese on.
  if (!_onCutletWp) return endCallback();
  _endAnimationCallback = std::move(endCallback);
  _animator ? _animator->SetTrigger("t_action") : PlayTweenShow();
}

void CheesePlaceToCutlet::PlayTweenShow() {
  // Takes 0.5 + 0.5 + 1 + 0.5 = 2.5 seconds. Each half second after an event leaves room for the
  // glide of the piece, 0.2 seconds by default. Both targets are read now, not when their move
  // starts.
  Sequence::Create()
      .Append(Tween::Move(_debugRightHandRoot, _leftHandCheeseWp->Position(), 0.5f))
      .AppendCallback({this, [this] { _animatorHandler->AnimationEvent(kCheeseToHand); }})
      .AppendInterval(0.5f)
      .Append(Tween::Move(_debugRightHandRoot, _onCutletWp->Position(), 1))
      .AppendCallback({this, [this] { _animatorHandler->AnimationEvent(kCheeseToCutlet); }})
      .AppendInterval(0.5f)
      .AppendCallback(_endAnimationCallback);
}

}  // namespace Kitchen::SceneParts::HotProcessing
