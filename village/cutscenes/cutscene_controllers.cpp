/*
 * Makes villagers act in four places by handing a request to one of the character's abilities. The
 * methods keep no state, so they do not depend on one another's order, and they do not tell the
 * caller when the action ends.
 */
#include "village/cutscenes/cutscene_controllers.h"

#include "engine/data/codecs.h"
#include "village/villagers/abilities/animation_ability.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/character.h"

namespace Village {

// Nothing here assigns the references, and the methods use them untested: they must be filled, and
// the characters must own the ability asked for, before a flight calls.
REFLECT(BazaarCutsceneController, Component, _lookingCharacter, _hello1Character, _hello2Character,
        PlayLookingCharacter, PlayHello1Character, PlayHello2Character)
REFLECT(BurgerCutsceneController, Component, _lookingCharacter, _flowerCharacter, PlayFlowerCharacter,
        PlayLookingCharacter)
REFLECT(HomeCutsceneController, Component, _speakCharacter, _hearCharacter, PlaySpeakCharacter, PlayHearCharacter)
REFLECT(PizzeriaCutsceneController, Component, _walkingCharacter, _walkingPath, _sittingCharacter, PlayWalkingCharacter,
        PlaySittingCharacter)

void BazaarCutsceneController::PlayLookingCharacter() {
  _lookingCharacter->GetAbility<AnimationAbility>()->IdleStore();
}

void BazaarCutsceneController::PlayHello1Character() {
  _hello1Character->GetAbility<AnimationAbility>()->HappyJump();
}

void BazaarCutsceneController::PlayHello2Character() {
  _hello2Character->GetAbility<AnimationAbility>()->HappyJump();
}

void BurgerCutsceneController::PlayFlowerCharacter() {
  _flowerCharacter->GetAbility<AnimationAbility>()->Dance();
}

void BurgerCutsceneController::PlayLookingCharacter() {
  _lookingCharacter->GetAbility<AnimationAbility>()->IdleStore();
}

void HomeCutsceneController::PlaySpeakCharacter() {
  _speakCharacter->GetAbility<AnimationAbility>()->Talk(true);
}

void HomeCutsceneController::PlayHearCharacter() {
  _hearCharacter->GetAbility<AnimationAbility>()->Laught();
}

void PizzeriaCutsceneController::PlayWalkingCharacter() {
  // At this pace a path of 3 metres takes 10 seconds.
  constexpr float kStrollSpeed = 0.3f;  // metres a second
  std::vector<engine::vec3> path;
  // The positions are read at the call, in the order of the list, so a point that moves later does
  // not change this path.
  for (const auto& point : _walkingPath) path.push_back(point->Position());
  _walkingCharacter->GetAbility<CinemaMoveAbility>()->MoveByPath(path, kStrollSpeed);
}

void PizzeriaCutsceneController::PlaySittingCharacter() {
  _sittingCharacter->GetAbility<AnimationAbility>()->KitchenSit(true);
}

}  // namespace Village
