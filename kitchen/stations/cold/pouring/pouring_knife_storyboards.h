#pragma once

#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"

namespace engine {
class VirtualCamera;
}
namespace Kitchen {
class ProductsFactory;
}  // namespace Kitchen

// Both steps leave their board and the full bowl on the table, until onion slices are to be burst into rings or the
// branch ends.

namespace Kitchen::Storyboards::ColdProcessing::PouringKnife {

/// The child pushes the slices into the bowl: its members take turns at a swipe and a shot of the stroke.
class PouringKnifeStoryboard : public ColdStep<SequenceStoryBoard> {
  REFLECTED(PouringKnifeStoryboard)
 public:
  void Prepare(engine::Action<> callback);
  /// The first stroke; at every later call, the second.
  void PouringAction(engine::Action<> callback);

 protected:
  void EnterInner() override;
  void ExitInner() override;

 private:
  engine::Injected<IGameplaysHolder> _gameplaysHolder;
  engine::Injected<ProductsFactory> _productsFactory;

  bool _isFirstAction = true;
};

class PouringKnifeAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(PouringKnifeAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override;
};

/// The chef does it.
class PouringKnifeCinemaStoryboard : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PouringKnifeCinemaStoryboard)
 public:
  void SetCamerasFollow();
  void Prepare(engine::Action<> callback);
  void Action(engine::Action<> callback);
  void DeckOut(engine::Action<> callback);
  void WaitForAnimationCallback(engine::Action<> callback);

 protected:
  void EnterInner() override;
  void ExitInner() override;

 private:
  engine::Injected<ProductsFactory> _productsFactory;
  engine::Injected<IGameplaysHolder> _gameplaysHolder;
  std::vector<engine::Ref<engine::VirtualCamera>> _cameras;  // those that follow the board
};

}  // namespace Kitchen::Storyboards::ColdProcessing::PouringKnife
