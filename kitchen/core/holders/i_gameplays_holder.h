/*
 * Declares the access to the mini-game controllers without the component that stores them, so that
 * steps can depend on the getters alone. The controllers are declared ahead and handed out as
 * engine references, which keeps their headers out of the code that includes this one. An
 * implementation must override every getter before it can be instantiated.
 */
#pragma once

#include "engine/core/lifetime.h"

namespace Gameplays::SimpleTap {
// Enough for a getter's return type; code that uses the controller behind the reference needs its
// full definition.
class SimpleTapGameplayController;
}
namespace Gameplays::Hold {
class SimpleHoldGameplayController;
}
namespace Gameplays::Swipe {
class SwipeGameplayController;
}
namespace Gameplays::DragNDrop {
class DragNDropGameplayController;
}
namespace Gameplays::TraceDistance {
class TraceDistanceGameplayController;
}
namespace Gameplays::DragDistance {
class DragDistanceGameplayController;
}
namespace Gameplays::CollectingWithList {
class CollectingWithListGameplayController;
}
namespace Gameplays::CollectingFromGroups {
class CollectingFromGroupsGameplayController;
}
namespace Gameplays::Peeling {
class PeelingGameplayController;
}
namespace Gameplays::CuttingPieces {
class CuttingPiecesGameplayController;
}
namespace Gameplays::Washing {
class WashingGameplayController;
}
namespace Gameplays::Painting {
class PaintingGameplayController;
}

namespace Kitchen {

/// The kitchen's mini-games, one of each kind.
class IGameplaysHolder {
 public:
  // Lets an implementation be destroyed correctly through a pointer to the interface.
  virtual ~IGameplaysHolder() = default;
  // The interface doesn't promise a set reference, here or in the getters below.
  virtual engine::Ref<Gameplays::SimpleTap::SimpleTapGameplayController> TapGameplay() const = 0;
  virtual engine::Ref<Gameplays::Hold::SimpleHoldGameplayController> HoldGameplay() const = 0;
  virtual engine::Ref<Gameplays::Swipe::SwipeGameplayController> SwipeGameplay() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DragNDropGameplayController> DragNDropGameplay() const = 0;
  virtual engine::Ref<Gameplays::TraceDistance::TraceDistanceGameplayController> TraceDistanceGameplay() const = 0;
  virtual engine::Ref<Gameplays::DragDistance::DragDistanceGameplayController> DragDistanceGameplay() const = 0;
  // Fridge and rack name places; the return types tell which collecting mini-game is meant.
  virtual engine::Ref<Gameplays::CollectingWithList::CollectingWithListGameplayController> FridgeCollecting() const = 0;
  virtual engine::Ref<Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController> RackCollecting()
      const = 0;
  virtual engine::Ref<Gameplays::Peeling::PeelingGameplayController> PeelingGameplay() const = 0;
  virtual engine::Ref<Gameplays::CuttingPieces::CuttingPiecesGameplayController> CuttingPiecesGameplay() const = 0;
  virtual engine::Ref<Gameplays::Washing::WashingGameplayController> WashingGameplay() const = 0;
  virtual engine::Ref<Gameplays::Painting::PaintingGameplayController> PaintingGameplay() const = 0;
};

}  // namespace Kitchen
