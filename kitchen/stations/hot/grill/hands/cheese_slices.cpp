/*
 * Plays the clips that open a pack of sliced cheese and lay slices on the patty. Both components
 * bind named clip events once in OnCreate; the handlers look up their fields when an event fires,
 * so those may be set later. For laying, Init loads one or two slices and switches the hand on,
 * WaitForAnimationEnd stores what follows, and triggers reach the slices through a shared list of
 * animators.
 */
#include "kitchen/stations/hot/grill/hands/cheese_slices.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

REFLECT(CheeseSlicesUnpack, Component, _animator, _animatorHandler, _unpackSwipeSettings, _pullOutSwipeSettings,
        _rightHandView)
REFLECT(CheeseSliceToCutlet, Component, _animationRoot, _animatorHandler, _cheeseParent, _rightHandView)

void CheeseSlicesUnpack::OnCreate() {
  // Either event ends the current wait, be it set by OpenPackAnimation or WaitForAnimationEnd.
  const Action<> end{this, [this] { _endAnimationCallback(); }};
  _animatorHandler->Init({{"MoveCamera", end}, {"EndAnimation", end}});
}

void CheeseSlicesUnpack::OpenPackAnimation(Action<> endCallback) {
  // Stored before the trigger, so the clip's event finds it.
  _endAnimationCallback = std::move(endCallback);
  _animator->SetTrigger("t_unpack");
}

void CheeseSliceToCutlet::OnCreate() {
  const auto leaveSlice = [this] {
    // From here the slice belongs to the main object, no longer to the hand.
    if (_cheeseToProcess) _cheeseToProcess->SetParent(&*_mainObjectTransform);
  };
  _animatorHandler->Init({{"SetGrip", {this, [this] { _rightHandView->SetGrip(0.25f, 0.2f); }}},
                          {"UngripHand", {this, [this] { _rightHandView->SetGrip(0.1f, 0.2f); }}},
                          {"CheeseLayOnCutlet", {this, [this] { TellSlices("t_put"); }}},
                          {"Reparent", {this, leaveSlice}},
                          {"EndAnimation", {this, [this] { _endAnimationCallback(); }}}});
}

void CheeseSliceToCutlet::Init(ProductId cheese, const LoadCheeseSliceDelegate& load, Ref<SceneObject> processedProduct,
                               Ref<SceneObject> mainObject) {
  _cheeseToProcess = LoadSlice(cheese, load, *_cheeseParent);
  if (processedProduct) {
    _processedCheese = LoadSlice(cheese, load, *processedProduct);
    if (_processedCheese) _processedCheese->SetLocalEulerAngles({0, 0, -180});  // its patty lies upside down
  }
  _mainObjectTransform = mainObject;
  // Switching on starts the clip, so the slice and its later parent are set before.
  Owner()->SetActive(true);
  _rightHandView->SetGrip(0.1f, 0);
  _animationRoot->SetPosition(mainObject->Position());
}

Ref<SceneObject> CheeseSliceToCutlet::LoadSlice(ProductId cheese, const LoadCheeseSliceDelegate& load,
                                                SceneObject& parent) {
  SceneObject* slice = load ? load(cheese, &parent) : nullptr;
  // The entry may be empty for a slice without an animator; TellSlices skips it.
  if (slice) _cheesesAnimators.emplace_back(slice->GetInChildren<engine::Animator>(true));
  return slice;
}

void CheeseSliceToCutlet::TellSlices(const char* trigger) {
  // One trigger reaches both the slice in the hand and the one on the other patty.
  for (const auto& animator : _cheesesAnimators) {
    if (animator) animator->SetTrigger(trigger);
  }
}

void CheeseSliceToCutlet::WaitForAnimationEnd(Action<> endCallback) {
  if (!Owner()->ActiveInHierarchy()) return endCallback();  // there was no patty, so no clip plays
  _endAnimationCallback = std::move(endCallback);
}

}  // namespace Kitchen::SceneParts::HotProcessing
