#pragma once

#include <utility>

#include "gameplays/simple_tap/simple_tap_gameplay_controller.h"
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"

namespace Kitchen {

/// What the steps of the tap mini-game share.
class BaseTapGameplayStoryboard : public AbstractGameplayStoryboard<Gameplays::SimpleTap::SimpleTapGameplayController> {
  REFLECTED(BaseTapGameplayStoryboard)
 protected:
  engine::Ref<Gameplays::SimpleTap::SimpleTapGameplayController> GameplayController() const override {
    return _gameplaysHolder->TapGameplay();
  }
  void AwaitTap(InputManager::InputItems items, engine::Action<> onTap);

 private:
  Gameplays::SimpleTap::SimpleTapGameplaySerializedSettings _settings;
};

/// The child taps one of the items; when there are none, anywhere.
class AbstractTapGameplayStoryboard : public BaseTapGameplayStoryboard {
  REFLECTED(AbstractTapGameplayStoryboard)
 protected:
  virtual InputManager::InputItems Items() = 0;

  void StartGameplay() override;
};

/// The child chooses one of several things by tapping it. With nothing to choose from the step is over at once.
template <class T>
class AbstractTapOneOfManyGameplayStoryboard : public BaseTapGameplayStoryboard {
 protected:
  using Choice = std::pair<T, engine::Ref<InputManager::IInputItem>>;
  using Choices = std::vector<Choice>;

  virtual Choices GetInputItems() = 0;
  virtual void PickInner(const Choice& choice) = 0;

  bool AllowAutoPlay() const override { return false; }
  void StartGameplay() override {
    const Choices choices = GetInputItems();
    if (choices.empty()) return EndGameplay();
    for (const Choice& choice : choices) AwaitTap({choice.second}, {this, [this, choice] { Pick(choice); }});
    CheckForSkip();
  }
  void SkipInner() override { GameplayController()->SkipFirst(); }

 private:
  void Pick(const Choice& choice) {
    InterruptTutorial();
    GameplayController()->BreakAll();
    PickInner(choice);
    EndGameplay();
  }
};

}  // namespace Kitchen
