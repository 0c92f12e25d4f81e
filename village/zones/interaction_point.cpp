/*
 * Tracks which villager holds a place and where to stand for it.
 */
#include "village/zones/interaction_point.h"

#include "engine/data/codecs.h"
#include "engine/navigation/navigation.h"
#include "village/villagers/abilities/dispose_ability.h"
#include "village/villagers/character.h"

namespace Village {

REFLECT(InteractionPoint, Component, _target)
REFLECT(InteractionPointFactory, Service, _container)

engine::vec3 InteractionPoint::GetClosestPosition() const {
  const engine::vec3 target = _target->Position();
  // With no ground within reach, the target's own position serves.
  return engine::Navigation::Nearest(target, 1).value_or(target);
}

void InteractionPoint::Reserve(Character& character) {
  _character = &character;
  const auto releaseIfStillHeld = [this, holder = _character] {
    // The handler outlives an early release. If A released the point and B took it, A's leaving
    // must not free B's place.
    if (_character == holder) Release();
  };
  if (const auto dispose = character.GetAbility<DisposeAbility>())
    dispose->OnDisposeAction += {this, releaseIfStillHeld};
}

}  // namespace Village
