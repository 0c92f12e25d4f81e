#pragma once

#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/phases/serving_holder.h"

namespace App {
class OrderHolder;
}
namespace Kitchen {
class IBuildingBurgerHolder;
class ICommonHolder;
class KitchenSceneController;
class SetsFactory;
}  // namespace Kitchen

namespace Kitchen::Storyboards::Serving {

/// The counter needs no preparation: each step shows its own things.
class PrepareServing : public AbstractPrepareCookingPhaseStoryboard {
  REFLECTED(PrepareServing)
 protected:
  void Prepare() override {}
};

/// The burger stands on the counter and its box arrives; the members pack it.
class ServingPacking : public SequenceStoryBoard {
  REFLECTED(ServingPacking)
 public:
  void StartAnimation(engine::Action<> endAnimationCallback);

 protected:
  void EnterInner() override;

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<IServingHolder> _servingHolder;
};

/// The child swipes the burger towards the box.
class ServingPackingAction : public AbstractSwypeGameplayStoryboard {
  REFLECTED(ServingPackingAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override;

 private:
  engine::Injected<IServingHolder> _servingHolder;
};

/// The box gobbles the burger up and is carried off.
class ServingPackingReaction : public SimpleCinemaStoryBoard {
  REFLECTED(ServingPackingReaction)
 public:
  void PackingBoxAnimation(engine::Action<> endAnimationCallback);
  void HandAnimation(engine::Action<> endAnimationCallback);

 private:
  engine::Injected<IServingHolder> _servingHolder;
};

/// The tray comes with the box on it.
class ServingPickStart : public SimpleCinemaStoryBoard {
  REFLECTED(ServingPickStart)
 public:
  void MoveTray(engine::Action<> endAnimationCallback);

 protected:
  void EnterInner() override;

 private:
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  engine::Injected<IServingHolder> _servingHolder;
};

/// All choices of extras, in the order of the picking part's compositions.
class ServingPickGameSequence : public SequenceStoryBoard {
  REFLECTED(ServingPickGameSequence)
};

/// The chef pushes the tray to the villager who ordered; to the cat, when the kitchen was opened without an order.
class IssuingOrder : public SimpleCinemaStoryBoard {
  REFLECTED(IssuingOrder)
 public:
  void MoveTray();
  void PlayCustomerJoyAnimation();

 protected:
  void EnterInner() override;

 private:
  engine::Injected<App::OrderHolder> _orderHolder;
  engine::Injected<ICommonHolder> _commonHolder;
  engine::Injected<IServingHolder> _servingHolder;
};

/// Confetti.
class ServingEnd : public SimpleCinemaStoryBoard {
  REFLECTED(ServingEnd)
 public:
  void PlayParticles();

 private:
  engine::Injected<Overlay::OverlayController> _overlayController;
};

}  // namespace Kitchen::Storyboards::Serving
