#pragma once

#include "village/villagers/abilities/abstract_ability.h"

namespace Village {

/// A villager's moves. Their clips and how one leads to the next stand in resources/characters/controller.json: a
/// gesture waits for the one before it, and walking or turning cuts it short.
class AnimationAbility : public AbstractAbility {
  REFLECTED(AnimationAbility)
 public:
  /// Shows the pose at once.
  void Update();

  void GreetingsAnimation();
  void LookAtMenu();
  void IdleStore();
  void Talk(bool state);
  void Hear(bool state);
  void HappyJump();
  /// Rubs its tummy or falls over with hunger, by chance.
  void HungryFall();
  void ShakeOff();
  void Laught();
  void SniffFlower();
  void Dance();
  void KickRock();

  // The cook's.
  void RecordOrder(bool state);
  void WaveHands();
  void CookWaveHands() { WaveHands(); }

  /// Hops onto a seat after 1 s, or down from it to the target after 0.5 s. The shell stays where it stands.
  void Sit(bool state, const engine::SceneObject& target);
  void KitchenSit(bool state);
  /// Stands and walks with a tray from now on.
  void TakeBurger();
  /// Once it is seated. From then on it walks like one who has had enough.
  void Eat();
  void ChangeWalkType() {}  // TakeBurger and Eat have chosen the walk
};

}  // namespace Village
