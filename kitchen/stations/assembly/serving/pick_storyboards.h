#pragma once

#include <memory>

#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/assembly/serving/product_generators.h"
#include "kitchen/stations/phases/serving_holder.h"

namespace Kitchen::Storyboards::Serving::Pick {

/// One choice of extras: its start, action and reaction.
class PickComposition : public SequenceStoryBoard {
  REFLECTED(PickComposition)
};

/// The extras to choose from come in.
class PickCompositionStart : public SimpleCinemaStoryBoard {
  REFLECTED(PickCompositionStart)
 public:
  void ShowComposition(engine::Action<> endAnimationCallback);

 private:
  engine::Injected<IServingHolder> _servingHolder;
  std::unique_ptr<AbstractProductGenerator> _generator;
};

/// The child taps the one it likes.
class PickCompositionAction : public AbstractTapOneOfManyGameplayStoryboard<ProductId> {
  REFLECTED(PickCompositionAction)
 protected:
  Choices GetInputItems() override;
  void PickInner(const Choice& choice) override { _servingHolder->PickProduct(choice.first); }
  TutorialSettings GetTutorialSettings() override;

 private:
  engine::Injected<IServingHolder> _servingHolder;
};

/// It goes to the tray, and the others leave.
class PickCompositionReaction : public SimpleCinemaStoryBoard {
  REFLECTED(PickCompositionReaction)
 public:
  void PickAnimation(engine::Action<> endAnimationCallback);

 private:
  engine::Injected<IServingHolder> _servingHolder;
};

}  // namespace Kitchen::Storyboards::Serving::Pick
