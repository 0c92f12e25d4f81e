#pragma once

#include <vector>

#include "engine/container/services.h"
#include "engine/data/enumeration.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace App {
class LoadscreenManager;
}

namespace Village {

class AnimationAbility;
class Character;
class EnteringCutscene;
class InteractionPoint;
class RotationAbility;

struct LineEntry {
  engine::Ref<InteractionPoint> place;
  engine::Ref<Character> villager;
};
/// The villagers in line and their places, the front one first.
using Line = std::vector<LineEntry>;

/// Brings the line at the burger house to life: the greeting, the order, the reward, and how the others pass the time.
class LineAnimationScenarioController : public engine::Component {
  REFLECTED(LineAnimationScenarioController)
 public:
  /// Default: the first one orders. FirstEnter: all greet before that. Complete: the first one has its burger, eats it
  /// and leaves, and the next one orders.
  ENUM_IN_CLASS(Scenario, Default = 0, FirstEnter = 1, Complete = 2)
  using CreateOrder = engine::Action<Character&>;

  // Seconds between two pastimes of a villager.
  static constexpr float MinAnimationInterval = 2;
  static constexpr float MaxAnimationInterval = 4;

  void Init(Line line, CreateOrder createOrder);
  /// Once for each visit.
  void Play(Scenario scenario);
  /// The third and the fourth of the line have a chat.
  engine::Routine TalkAction();

 private:
  using IdleAction = engine::Routine (LineAnimationScenarioController::*)(AnimationAbility&, RotationAbility&);

  engine::Routine FirstIntroScenario();
  engine::Routine OneCharacterHelloSequence(LineEntry entry);
  engine::Routine OrderAction();
  void FaceEachOther(Character& orderer);
  void FaceTheChild(Character& orderer);

  void FinishBurgerAction() { Start(FinishAction()); }
  engine::Routine FinishAction();
  void MoveLineAction();
  engine::Routine MoveUp(engine::Ref<Character> mover, engine::Ref<InteractionPoint> place, bool toTheFront);
  /// It always ends: one who hasn't arrived long after it should have is put there.
  engine::Routine Walk(engine::Ref<Character> villager, engine::vec3 goal);

  void StartSeparateIdleScenario();
  engine::Routine IdleScenario(engine::Ref<Character> villager);
  engine::Routine LookAtMenuAction(AnimationAbility& animation, RotationAbility& rotation);
  engine::Routine SniffFlower(AnimationAbility& animation, RotationAbility& rotation);
  engine::Routine Dance(AnimationAbility& animation, RotationAbility& rotation);
  engine::Routine ShakeOff(AnimationAbility& animation, RotationAbility& rotation);
  engine::Routine KickRock(AnimationAbility& animation, RotationAbility& rotation);
  engine::Routine OneCharacterTalkAction(AnimationAbility& animation, RotationAbility& rotation);

  engine::RunningRoutine Start(engine::Routine routine) { return engine::Routines::Start(this, std::move(routine)); }

  engine::Optional<App::LoadscreenManager> _loadscreenManager;
  engine::Ref<Character> _cook;  // orders are taken without him too, and without the cutscene
  engine::Ref<engine::SceneObject> _menuPoint;
  engine::Ref<engine::SceneObject> _nearChairPoint;
  engine::Ref<engine::SceneObject> _onChairPoint;
  engine::Ref<engine::SceneObject> _outPoint;  // out of sight
  engine::Ref<EnteringCutscene> _cutscene;

  Line _lineCharacters;  // those who have moved up stay listed under their old places
  std::vector<IdleAction> _idleActions;
  IdleAction _previousIdleAction = nullptr;  // of anybody in the line
  CreateOrder _createOrderDelegate;
  std::size_t _stillMovingUp = 0;
};

}  // namespace Village
