/*
 * Covers cheese that comes ready sliced: one component opens the pack, the other lays a slice, and
 * a second one on another patty if there is one. Each keeps a single callback that its clip events
 * run, so a later wait replaces an earlier one. Init switches a component on and Dispose only
 * switches it off, which leaves its fields as they were.
 */
#pragma once

#include <vector>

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

class CheeseSlicesUnpack : public engine::Component, public ICheeseSlicesUnpack {
  REFLECTED(CheeseSlicesUnpack)
 public:
  engine::Ref<engine::SceneObject> ProductTransform() const override { return Owner(); }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& UnpackSwipeSettings() const override {
    return _unpackSwipeSettings;
  }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& PullOutSwipeSettings() const override {
    return _pullOutSwipeSettings;
  }
  void Init() override { Owner()->SetActive(true); }
  void OpenPackAnimation(engine::Action<> endCallback) override;
  // Sets no trigger, unlike OpenPackAnimation; it only changes what the next event runs.
  void WaitForAnimationEnd(engine::Action<> endCallback) override { _endAnimationCallback = std::move(endCallback); }
  void Dispose() override { Owner()->SetActive(false); }

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _unpackSwipeSettings, _pullOutSwipeSettings;
  engine::Ref<HandView> _rightHandView;

  engine::Action<> _endAnimationCallback;
};

/// The hand that lays a slice of cheese on the patty. Its clip plays when it is switched on.
class CheeseSliceToCutlet : public engine::Component, public ICheeseSliceToCutlet {
  REFLECTED(CheeseSliceToCutlet)
 public:
  // processedProduct may be null, and then only one slice is loaded. mainObject is required, as
  // its position is read.
  void Init(ProductId cheese, const LoadCheeseSliceDelegate& load, engine::Ref<engine::SceneObject> processedProduct,
            engine::Ref<engine::SceneObject> mainObject) override;
  void FryingAnimation() override { TellSlices("t_hot"); }
  void AdditionalProductReaction() override { TellSlices("t_reaction"); }
  // Calls back at once while the object is inactive, since no clip can then raise the event.
  void WaitForAnimationEnd(engine::Action<> endCallback) override;
  void Dispose() override { Owner()->SetActive(false); }

 protected:
  void OnCreate() override;

 private:
  // Null without a loader or a slice; otherwise it also adds the slice's animator to the list.
  engine::Ref<engine::SceneObject> LoadSlice(ProductId cheese, const LoadCheeseSliceDelegate& load,
                                             engine::SceneObject& parent);
  void TellSlices(const char* trigger);

  engine::Ref<engine::SceneObject> _animationRoot;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _cheeseParent;  // holds the slice
  engine::Ref<HandView> _rightHandView;

  // The slice's parent after the Reparent event.
  engine::Ref<engine::SceneObject> _mainObjectTransform;
  engine::Action<> _endAnimationCallback;
  // The slice in the hand, and the one put straight onto the other patty.
  engine::Ref<engine::SceneObject> _cheeseToProcess, _processedCheese;
  std::vector<engine::Ref<engine::Animator>> _cheesesAnimators;
};

}  // namespace Kitchen::SceneParts::HotProcessing
