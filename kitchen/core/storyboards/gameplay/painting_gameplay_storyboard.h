#pragma once

#include "gameplays/painting/painting_gameplay_controller.h"
#include "gameplays/painting/painting_object.h"
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"

namespace Kitchen {

/// The child spreads sauce or butter over something.
class AbstractPaintingGameplayStoryboard
    : public AbstractGameplayStoryboard<Gameplays::Painting::PaintingGameplayController> {
  REFLECTED(AbstractPaintingGameplayStoryboard)
 protected:
  virtual engine::Ref<Gameplays::Painting::PaintingObject> PaintingObject() = 0;
  /// The painting is done, and its closing fade is about to start.
  virtual void PreCompleteAction() = 0;

  engine::Ref<Gameplays::Painting::PaintingGameplayController> GameplayController() const override {
    return _gameplaysHolder->PaintingGameplay();
  }
  void StartGameplay() override;
};

}  // namespace Kitchen
