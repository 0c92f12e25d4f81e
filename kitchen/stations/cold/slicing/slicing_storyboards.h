#pragma once

#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/games/cutting_pieces/cutting_pieces_gameplay_controller.h"
#include "kitchen/stations/cold/cold_step.h"

namespace engine {
class VirtualCamera;
}
namespace Kitchen {
class ProductsFactory;
}  // namespace Kitchen

// Both steps leave the slices on the board until the next step's first shot; cheese stays until its branch ends.

namespace Kitchen::Storyboards::ColdProcessing {

/// The child saws the product on the board into slices. The first letter of its name is Cyrillic.
class СuttingPieces
    : public ColdStep<AbstractGameplayStoryboard<Gameplays::CuttingPieces::CuttingPiecesGameplayController>> {
  REFLECTED(СuttingPieces)
 protected:
  engine::Ref<Gameplays::CuttingPieces::CuttingPiecesGameplayController> GameplayController() const override {
    return _gameplaysHolder->CuttingPiecesGameplay();
  }
  TutorialSettings GetTutorialSettings() override;
  void EnterInner() override;
  void ExitInner() override;
};
using CuttingPieces = СuttingPieces;

/// The chef slices it.
class CuttingPiecesCinemaSecond : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CuttingPiecesCinemaSecond)
 public:
  void StartAnimation(engine::Action<> onComplete);

 protected:
  void EnterInner() override;
  void ExitInner() override;

 private:
  engine::Injected<ProductsFactory> _productsFactory;
  std::vector<engine::Ref<engine::VirtualCamera>> _followCameras;  // they follow the product's focus root
};

}  // namespace Kitchen::Storyboards::ColdProcessing
