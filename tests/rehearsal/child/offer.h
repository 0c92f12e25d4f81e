#pragma once

#include <functional>
#include <vector>

#include "engine/physics/collider.h"
#include "gameplays/input/i_input_item.h"

namespace Rehearsal {

class Child;

using Things = std::vector<engine::Ref<engine::Collider>>;

/// What the child can do at this moment. An empty one means: nothing.
struct Offer {
  /// What the finger may come down on; each is checked for being easy to hit. None: anywhere.
  Things things;
  /// One go at it. `start` is a point of the screen on one of the things, a little off its middle, and `thing` is that
  /// one; without things they are a point near the screen's middle, and null. The move needs no end of its own: it is
  /// broken off, and the finger lifted, as soon as its component stops running or offers nothing.
  std::function<void(Child& child, engine::vec2 start, const engine::Collider* thing)> move;
  /// Whether an arrow on the overlay should show the way to a child that waits.
  bool withTip = false;
  /// What a hint may point at beside the things.
  std::vector<engine::Ref<engine::SceneObject>> alsoHinted;
};

/// The colliders through which fingers reach these items now.
Things ThingsOf(const InputManager::InputItems& items);
/// A tap on any of them; nothing when there are none.
Offer TapOneOf(Things things);

void AddPlayer(const engine::Type& (*type)(), std::function<Offer(const engine::Component&)> look);

/// Teaches the child one mini-game, or a station's own things to touch. Each has a file in tests/rehearsal/players/:
///
///     Offer OfferOfJar(const Jar& jar) { return jar.IsWaiting() ? TapOneOf({jar.LidCollider()}) : Offer(); }
///     const Player jarPlayer(OfferOfJar);
///
/// It is asked about each running component of that class, and gets it as const: a player looks, and plays by touch
/// alone.
template <class T>
struct Player {
  explicit Player(Offer (*look)(const T&)) {
    AddPlayer(&T::StaticType,
              [look](const engine::Component& component) { return look(static_cast<const T&>(component)); });
  }
};

/// An offer with the component that makes it.
struct FoundOffer {
  Offer offer;
  engine::Ref<engine::Component> source;
  explicit operator bool() const { return bool(offer.move); }
};

/// The first offer in the scene that is not empty.
FoundOffer FindOffer();
Offer OfferOf(const engine::Component& component);

}  // namespace Rehearsal
