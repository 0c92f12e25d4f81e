/*
 * Keeps the list of villagers in a zone and answers which activities they can use there. The
 * lookups by kind all go through UsableActivities(), which flattens containers into their
 * children. Activities are started once, in OnStart(), and villagers drop off the list through
 * their own dispose event.
 */
#include "village/zones/base_zone.h"

#include <algorithm>

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "village/villagers/abilities/dispose_ability.h"
#include "village/villagers/character.h"

namespace Village {

REFLECT(BaseZone, Component, _charactersRoot, _activities)

void BaseZone::OnStart() {
  // Only the top level is started here; a container has to start its children itself.
  for (const auto& activity : _activities) activity->Init();
}

void BaseZone::AddCharacter(Character& character) {
  _characters.push_back(&character);
  character.Root()->SetParent(_charactersRoot.Get());
  const auto forget = [this, gone = &character] {
    App::ListExtensions::RemoveFirst(_characters, [&](const engine::Ref<Character>& one) { return one == gone; });
  };
  // The villager must have a DisposeAbility: this event is all that takes it off the list.
  character.GetAbility<DisposeAbility>()->OnDisposeAction += {this, forget};
}

std::vector<GallivoActivity*> BaseZone::UsableActivities() const {
  std::vector<GallivoActivity*> own, contained;
  for (const auto& activity : _activities) {
    if (!activity->IsAvailable()) continue;
    if (const auto* container = dynamic_cast<const ContainerActivity*>(activity.get())) {
      // Children are added without asking IsAvailable(), so a lookup can return one whose points
      // are all held. The container itself is left out, and a lookup for its own kind finds
      // nothing.
      for (GallivoActivity* child : container->GetGallivoActivities()) contained.push_back(child);
    } else {
      own.push_back(activity.get());
    }
  }
  own.insert(own.end(), contained.begin(), contained.end());
  return own;
}

GallivoActivity* BaseZone::FindActivity(const engine::Type& kind) const {
  for (GallivoActivity* activity : UsableActivities()) {
    if (activity->GetType().Is(kind)) return activity;
  }
  return nullptr;
}

std::vector<InteractableActivity*> BaseZone::GetActivitiesOfType(const engine::Type& kind) const {
  std::vector<InteractableActivity*> found;
  for (GallivoActivity* activity : UsableActivities()) {
    auto* interactable = dynamic_cast<InteractableActivity*>(activity);
    if (interactable && interactable->GetType().Is(kind)) found.push_back(interactable);
  }
  return found;
}

int BaseZone::GetAvailableActivitiesCount(const engine::Type& kind) const {
  int count = 0;
  // Counts points, not activities: one with 2 free points and a contained one with none give 2.
  for (const InteractableActivity* one : GetActivitiesOfType(kind)) count += one->GetAvailableInteractionPointsCount();
  return count;
}

bool BaseZone::HasAnyAvailableActivity() const {
  // Asks the top level only, so a container answers for its children.
  return std::ranges::any_of(_activities, [](const auto& activity) { return activity->IsAvailable(); });
}

}  // namespace Village
