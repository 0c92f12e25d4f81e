/*
 * Hands out one controller for each kind of mini-game, through an interface that a scene component
 * implements. Each getter returns its own private reference as it stands: nothing is created,
 * started or checked on the way. The controllers are only declared ahead, so code that calls into
 * one must include that controller's header itself. A further mini-game needs four matching
 * additions here: the forward declaration, the pure virtual getter, its override and the field.
 */
#pragma once

#include "engine/objects/component.h"

namespace Gameplays::SimpleTap {
// A declaration is enough for this type and the eleven controllers below, since the holder only
// stores and copies references to them and doesn't call their methods.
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
  // Virtual, so that deleting an implementation through a pointer to this interface also runs the
  // destructor of the derived class.
  virtual ~IGameplaysHolder() = default;
  // Like the other getters, this is const and returns the reference by value: a caller may reset
  // its copy without changing what the holder keeps, but both lead to the same controller.
  virtual engine::Ref<Gameplays::SimpleTap::SimpleTapGameplayController> TapGameplay() const = 0;
  virtual engine::Ref<Gameplays::Hold::SimpleHoldGameplayController> HoldGameplay() const = 0;
  virtual engine::Ref<Gameplays::Swipe::SwipeGameplayController> SwipeGameplay() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DragNDropGameplayController> DragNDropGameplay() const = 0;
  virtual engine::Ref<Gameplays::TraceDistance::TraceDistanceGameplayController> TraceDistanceGameplay() const = 0;
  virtual engine::Ref<Gameplays::DragDistance::DragDistanceGameplayController> DragDistanceGameplay() const = 0;
  // Named after the place and not after the mini-game: the fridge uses the CollectingWithList
  // controller, the rack below the CollectingFromGroups one.
  virtual engine::Ref<Gameplays::CollectingWithList::CollectingWithListGameplayController> FridgeCollecting() const = 0;
  virtual engine::Ref<Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController> RackCollecting()
      const = 0;
  virtual engine::Ref<Gameplays::Peeling::PeelingGameplayController> PeelingGameplay() const = 0;
  virtual engine::Ref<Gameplays::CuttingPieces::CuttingPiecesGameplayController> CuttingPiecesGameplay() const = 0;
  virtual engine::Ref<Gameplays::Washing::WashingGameplayController> WashingGameplay() const = 0;
  virtual engine::Ref<Gameplays::Painting::PaintingGameplayController> PaintingGameplay() const = 0;
};

// Being a Component lets it live on a scene object, while the second base lets callers depend on
// the interface alone. Since the getters are pure virtual there, a missing override would leave
// this class abstract.
class GameplaysHolder : public engine::Component, public IGameplaysHolder {
  REFLECTED(GameplaysHolder)
 public:
  engine::Ref<Gameplays::SimpleTap::SimpleTapGameplayController> TapGameplay() const override { return _tapGameplay; }
  engine::Ref<Gameplays::Hold::SimpleHoldGameplayController> HoldGameplay() const override { return _holdGameplay; }
  engine::Ref<Gameplays::Swipe::SwipeGameplayController> SwipeGameplay() const override { return _swipeGameplay; }
  engine::Ref<Gameplays::DragNDrop::DragNDropGameplayController> DragNDropGameplay() const override {
    return _dragNDropGameplay;
  }
  engine::Ref<Gameplays::TraceDistance::TraceDistanceGameplayController> TraceDistanceGameplay() const override {
    return _traceDistanceGameplay;
  }
  engine::Ref<Gameplays::DragDistance::DragDistanceGameplayController> DragDistanceGameplay() const override {
    return _dragDistanceGameplay;
  }
  engine::Ref<Gameplays::CollectingWithList::CollectingWithListGameplayController> FridgeCollecting() const override {
    return _fridgeCollecting;
  }
  engine::Ref<Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController> RackCollecting() const override {
    return _rackCollecting;
  }
  engine::Ref<Gameplays::Peeling::PeelingGameplayController> PeelingGameplay() const override {
    return _peelingGameplay;
  }
  engine::Ref<Gameplays::CuttingPieces::CuttingPiecesGameplayController> CuttingPiecesGameplay() const override {
    return _cuttingPiecesGameplay;
  }
  engine::Ref<Gameplays::Washing::WashingGameplayController> WashingGameplay() const override {
    return _washingGameplay;
  }
  engine::Ref<Gameplays::Painting::PaintingGameplayController> PaintingGameplay() const override {
    return _paintingGameplay;
  }

 private:
  // No constructor here fills these references. One that hasn't been set is empty, and its getter
  // passes that on, so the caller has to deal with it.
  engine::Ref<Gameplays::SimpleTap::SimpleTapGameplayController> _tapGameplay;
  engine::Ref<Gameplays::Hold::SimpleHoldGameplayController> _holdGameplay;
  engine::Ref<Gameplays::Swipe::SwipeGameplayController> _swipeGameplay;
  engine::Ref<Gameplays::DragNDrop::DragNDropGameplayController> _dragNDropGameplay;
  engine::Ref<Gameplays::TraceDistance::TraceDistanceGameplayController> _traceDistanceGameplay;
  engine::Ref<Gameplays::DragDistance::DragDistanceGameplayController> _dragDistanceGameplay;
  engine::Ref<Gameplays::CollectingWithList::CollectingWithListGameplayController> _fridgeCollecting;
  engine::Ref<Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController> _rackCollecting;
  engine::Ref<Gameplays::Peeling::PeelingGameplayController> _peelingGameplay;
  engine::Ref<Gameplays::CuttingPieces::CuttingPiecesGameplayController> _cuttingPiecesGameplay;
  engine::Ref<Gameplays::Washing::WashingGameplayController> _washingGameplay;
  engine::Ref<Gameplays::Painting::PaintingGameplayController> _paintingGameplay;
};

}  // namespace Kitchen
