/*
 * Declares four components that each gather the villagers of one place and offer one operation
 * without arguments per villager. They hold references and no record of what has been played.
 */
#pragma once

#include <vector>

#include "engine/objects/component.h"

// The extras of the welcome's flights. The flights call these operations as the camera comes by.

namespace Village {

// The name is enough for the references below; the full class is needed only where abilities are
// asked for.
class Character;

class BazaarCutsceneController : public engine::Component {
  REFLECTED(BazaarCutsceneController)
 public:
  void PlayLookingCharacter();
  void PlayHello1Character();
  void PlayHello2Character();

 private:
  engine::Ref<Character> _lookingCharacter;
  engine::Ref<Character> _hello1Character;
  engine::Ref<Character> _hello2Character;
};

class BurgerCutsceneController : public engine::Component {
  REFLECTED(BurgerCutsceneController)
 public:
  void PlayFlowerCharacter();
  void PlayLookingCharacter();

 private:
  engine::Ref<Character> _lookingCharacter;
  engine::Ref<Character> _flowerCharacter;
};

class HomeCutsceneController : public engine::Component {
  REFLECTED(HomeCutsceneController)
 public:
  void PlaySpeakCharacter();
  void PlayHearCharacter();

 private:
  engine::Ref<Character> _speakCharacter;
  engine::Ref<Character> _hearCharacter;
};

class PizzeriaCutsceneController : public engine::Component {
  REFLECTED(PizzeriaCutsceneController)
 public:
  void PlayWalkingCharacter();
  void PlaySittingCharacter();

 private:
  engine::Ref<Character> _walkingCharacter;
  // Passed on in list order, so the order of the points decides the route.
  std::vector<engine::Ref<engine::SceneObject>> _walkingPath;
  engine::Ref<Character> _sittingCharacter;
};

}  // namespace Village
