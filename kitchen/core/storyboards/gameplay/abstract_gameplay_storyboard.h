#pragma once

#include <optional>

#include "gameplays/common/abstract_gameplay_controller.h"
#include "gameplays/common/gameplay_tutorial_settings.h"
#include "kitchen/core/holders/i_gameplays_holder.h"
#include "kitchen/core/storyboards/abstract_storyboard.h"

namespace Kitchen {

/// A step that the child plays: once the camera has arrived it sets the hints, starts a mini-game, and exits with that.
/// Derive from AbstractGameplayStoryboard, or from the base that is made for the mini-game.
class BaseGameplayStoryboard : public AbstractStoryBoard {
  REFLECTED(BaseGameplayStoryboard)
 public:
  bool GetAllowAutoPlay() const override { return AllowAutoPlay(); }

 protected:
  /// None: this step gives no hints.
  using TutorialSettings = std::optional<Gameplays::Common::GameplayTutorialSettings>;

  virtual bool AllowAutoPlay() const { return Controller().AllowAutoPlay(); }
  virtual TutorialSettings GetTutorialSettings() { return std::nullopt; }
  virtual void StartGameplay();
  /// The mini-game calls it when the child is done.
  virtual void EndGameplay();

  void EnterComplete() override;
  void AbandonInner() override;
  void SkipInner() override;

  /// What a mini-game is started with.
  engine::Action<> EndCallback() { return {this, &BaseGameplayStoryboard::EndGameplay}; }
  /// After each start of a mini-game: in auto-play mode it plays itself.
  void CheckForSkip();
  void InterruptTutorial();

  engine::Injected<Gameplays::TutorialController3D> _tutorialController;
  engine::Injected<IGameplaysHolder> _gameplaysHolder;

 private:
  virtual Gameplays::AbstractGameplayController& Controller() const = 0;
};

/// The same with the class of its mini-game's controller.
template <class T>
class AbstractGameplayStoryboard : public BaseGameplayStoryboard {
 protected:
  virtual engine::Ref<T> GameplayController() const = 0;

 private:
  Gameplays::AbstractGameplayController& Controller() const final { return *GameplayController(); }
};

}  // namespace Kitchen
