/*
 * Finds out what the child can do by asking the players that AddPlayer has registered, each for
 * one component class. FindOffer walks the scene and passes every running component it meets to
 * its class's player through OfferOf, stopping at the first offer with a move. ThingsOf and
 * TapOneOf help players to put their offers together.
 */
#include "tests/rehearsal/child/offer.h"

#include "engine/objects/world.h"
#include "tests/rehearsal/child/child.h"

namespace Rehearsal {
namespace {

struct KnownPlayer {
  const engine::Type& (*type)();
  std::function<Offer(const engine::Component&)> look;
};

std::vector<KnownPlayer>& KnownPlayers() {
  // Static within the function, so that it exists whenever a Player object in another file
  // registers during static initialization, whose order across files isn't fixed.
  static std::vector<KnownPlayer> players;
  return players;
}

/// Remembered by class, since every component of the scene is asked many times a second.
const KnownPlayer* PlayerOf(const engine::Type& type) {
  // Holds pointers into the vector of players, and null for classes without one. All players must
  // therefore be registered before the first lookup: a later one could move the vector's elements,
  // and remembered answers wouldn't change.
  static std::unordered_map<const engine::Type*, const KnownPlayer*> byType;
  const auto [entry, isNew] = byType.try_emplace(&type, nullptr);
  if (isNew) {
    const auto found =
        std::ranges::find_if(KnownPlayers(), [&](const KnownPlayer& player) { return type.Is(player.type()); });
    if (found != KnownPlayers().end()) entry->second = &*found;
  }
  return entry->second;
}

FoundOffer FindOfferAmong(std::span<engine::SceneObject* const> objects) {
  for (const engine::SceneObject* object : objects) {
    // An inactive object hides everything below it. Otherwise its own components come first, then
    // its children, then its next sibling.
    if (!object->ActiveInHierarchy()) continue;
    for (engine::Component* component : object->Components()) {
      if (Offer offer = OfferOf(*component); offer.move) return {std::move(offer), component};
    }
    if (FoundOffer below = FindOfferAmong(object->Children())) return below;
  }
  return {};
}

}  // namespace

void AddPlayer(const engine::Type& (*type)(), std::function<Offer(const engine::Component&)> look) {
  KnownPlayers().push_back({type, std::move(look)});
}

Offer OfferOf(const engine::Component& component) {
  // A stopped component gives an empty offer, which is also how Child notices that a move is over.
  const KnownPlayer* player = component.IsRunning() ? PlayerOf(component.GetType()) : nullptr;
  return player ? player->look(component) : Offer();
}

FoundOffer FindOffer() {
  return FindOfferAmong(engine::World::Current().Roots());
}

Things ThingsOf(const InputManager::InputItems& items) {
  Things things;
  for (const auto& item : items) {
    const auto* component = dynamic_cast<const engine::Component*>(item.Get());
    if (!component) continue;
    const std::vector<engine::Collider*> colliders = component->Owner()->GetAll<engine::Collider>();
    // One collider for each item, the first that is running; items that have none, or are no
    // components, are left out.
    const auto running = std::ranges::find_if(colliders, &engine::Collider::IsRunning);
    if (running != colliders.end()) things.push_back(*running);
  }
  return things;
}

Offer TapOneOf(Things things) {
  // A move without things would mean a tap anywhere, so with no things there must be no move
  // either.
  if (things.empty()) return {};
  return {std::move(things), [](Child& child, engine::vec2 start, const engine::Collider*) { child.Tap(start); }};
}

}  // namespace Rehearsal
