// One starter for each kind of mini-game. Each run gets fresh food, so a key can be pressed again and again.

#include "debug/dev_scene/abstract_gameplay_starter.h"
#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "gameplays/drag_n_drop/drag_n_drop_gameplay_controller.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "gameplays/painting/painting_gameplay_controller.h"
#include "gameplays/painting/painting_object.h"
#include "gameplays/swipe/swipe_gameplay_controller.h"
#include "gameplays/tap/tap_gameplay_controller.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "kitchen/games/collecting_with_list/collecting_with_list_gameplay_controller.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "kitchen/games/cutting_pieces/cutting_pieces_gameplay_controller.h"
#include "kitchen/games/peeling/peeling_gameplay_controller.h"
#include "kitchen/stations/cold/collecting/fridge.h"
#include "kitchen/stations/cold/collecting/rack.h"

namespace Debug {

using engine::Ref;
using engine::SceneObject;
using Gameplays::AbstractGameplayController;

// What the peeling and tap starters return from PauseBeforeStart in place of the inherited value.
constexpr float kShortPause = 0.3f;

// Empties a parent but keeps the parent itself, so the reference to it stays good for the next
// run. The starters call it in Prepare and not in TidyUp: whatever a run leaves behind goes just
// before new food is made. The loop needs Children() to stay unchanged while Destroy is being
// called.
static void DestroyChildren(SceneObject& parent) {
  for (SceneObject* child : parent.Children()) engine::World::Destroy(child);
}

// Runs the search in the fridge. Prepare replaces the shelves set, TidyUp ends the game and hides
// the fridge, and the doors are opened and closed in between by this starter rather than by the
// gameplay.
class FridgeGameplayStarter : public AbstractGameplayStarter {
  REFLECTED(FridgeGameplayStarter)
 protected:
  AbstractGameplayController& Gameplay() const override { return *_fridgeGameplay; }
  void Prepare() override {
    _fridge->Owner()->SetActive(true);
    // On a first run there may be no set yet, hence the test. Later runs find the set of the run
    // before, which must go so that two sets don't stand on the shelves at once.
    if (const auto old = _fridge->ShelvesSet()) engine::World::Destroy(old->Owner());
    // The fridge decides when to call the lambda and with which parent; the lambda only passes the
    // request on to the injected factory. The burger comes from _burgerId, so another value there
    // changes the set without a change in code.
    _fridge->LoadSets(
        {}, [this](auto burger, auto parent) { return _setsFactory->LoadFridgeShelvesProductSet(burger, parent); },
        _burgerId);
    // ShelvesSet() is asked again here, after the load. The pointer read above belongs to the
    // destroyed set and must not be reused.
    _fridgeGameplay->Init(_fridge->ShelvesSet(), _products);
    _fridge->OpenDoors(1);
  }
  // The interval stands after the callback, so whatever is appended later waits a moment once the
  // doors have been told to close. TidyUp switches the whole fridge off, doors included, and
  // without the wait the closing could be cut short.
  void AppendEnding(const engine::Sequence& completion) override {
    completion.AppendCallback({this, [this] { _fridge->CloseDoors(0.4f); }}).AppendInterval(kPause);
  }
  void TidyUp() override {
    // The game is disposed while its objects are still active, and the fridge is hidden
    // afterwards. The other starters that dispose in TidyUp keep the same order.
    _fridgeGameplay->Dispose(true);
    _fridge->Owner()->SetActive(false);
  }

 private:
  Ref<Kitchen::SceneParts::Collecting::Fridge> _fridge;
  Ref<Gameplays::CollectingWithList::CollectingWithListGameplayController> _fridgeGameplay;
  App::BurgerId _burgerId = App::BurgerId::Hamburger;  // whose set stands on the shelves
  std::vector<Kitchen::ProductId> _products;           // to be found there
  engine::Injected<Kitchen::SetsFactory> _setsFactory;
};
REFLECT(FridgeGameplayStarter, AbstractGameplayStarter, _fridge, _fridgeGameplay, _burgerId, _products, _setsFactory)

class RackGameplayStarter : public AbstractGameplayStarter {
  REFLECTED(RackGameplayStarter)
 protected:
  AbstractGameplayController& Gameplay() const override { return *_rackGameplay; }
  void Prepare() override {
    _rack->Owner()->SetActive(true);
    // Has to come before Init, which is given this same root: cleared afterwards, it would lose
    // whatever Init had put there.
    DestroyChildren(*_rack->ProductSetRoot());
    _rackGameplay->Init(_burgerId, _products, _rack->ProductSetRoot().Get(), {});
  }
  void TidyUp() override {
    _rackGameplay->Dispose(true);
    _rack->Owner()->SetActive(false);
  }

 private:
  Ref<Kitchen::SceneParts::Collecting::Rack> _rack;
  Ref<Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController> _rackGameplay;
  App::BurgerId _burgerId = App::BurgerId::Hamburger;  // whose set stands on the boards
  std::vector<Kitchen::ProductId> _products;           // to be taken from there
};
REFLECT(RackGameplayStarter, AbstractGameplayStarter, _rack, _rackGameplay, _burgerId, _products)

class PeelingGameplayStarter : public AbstractGameplayStarter {
  REFLECTED(PeelingGameplayStarter)
 protected:
  AbstractGameplayController& Gameplay() const override { return *_peelingGameplay; }
  void Prepare() override {
    _peeling->SetActive(true);
    // Called on each run, after the world is switched on, so a second key press starts with a new
    // onion and not with the peeled one.
    _peelingGameplay->Init(Kitchen::ProductId::Onion);
  }
  float PauseBeforeStart() const override { return kShortPause; }
  void TidyUp() override {
    _peelingGameplay->Dispose(false);
    _peeling->SetActive(false);
  }

 private:
  Ref<SceneObject> _peeling;
  Ref<Gameplays::Peeling::PeelingGameplayController> _peelingGameplay;
};
REFLECT(PeelingGameplayStarter, AbstractGameplayStarter, _peeling, _peelingGameplay)

class TapGameplayStarter : public AbstractGameplayStarter {
  REFLECTED(TapGameplayStarter)
 protected:
  AbstractGameplayController& Gameplay() const override { return *_tapGameplay; }
  void Prepare() override {
    _tap->SetActive(true);
    InitializeTaps();
  }
  float PauseBeforeStart() const override { return kShortPause; }
  void AppendEnding(const engine::Sequence& completion) override {
    // The order is pause, dispose, pause. The first interval keeps the finished state in view, and
    // the second leaves time between Dispose and whatever follows in the sequence. With Dispose
    // moved to TidyUp, the world would be hidden directly after it.
    completion.AppendInterval(kPause)
        .AppendCallback({this, [this] { _tapGameplay->Dispose(false); }})
        .AppendInterval(kPause);
  }
  void TidyUp() override { _tap->SetActive(false); }

 private:
  // Makes a new sequence on each call from the groups set in the data, so progress made in one run
  // isn't carried over in the sequence itself. It adds to the controller, so Prepare calls it just
  // once per run.
  void InitializeTaps() { _tapGameplay->AddTap(Gameplays::Tap::MakeTapSequence(_targetTapGroups, _isManualSwitch)); }

  Ref<SceneObject> _tap;
  Ref<Gameplays::Tap::TapGameplayController> _tapGameplay;
  std::vector<Gameplays::Tap::TargetTapGroup> _targetTapGroups;
  bool _isManualSwitch = false;
};
REFLECT(TapGameplayStarter, AbstractGameplayStarter, _tap, _tapGameplay, _targetTapGroups, _isManualSwitch)

class SwipeGameplayStarter : public AbstractGameplayStarter {
  REFLECTED(SwipeGameplayStarter)
 protected:
  AbstractGameplayController& Gameplay() const override { return *_swipeGameplay; }
  void Prepare() override { _swipeWorld->SetActive(true); }
  // Overridden because StartGameplay needs the _swipe settings next to the callback. onEnd is
  // moved on and must not be used here afterwards; the gameplay is then the one to call it.
  void Play(engine::Action<> onEnd) override { _swipeGameplay->StartGameplay(std::move(onEnd), {_swipe, {}}); }
  void TidyUp() override { _swipeWorld->SetActive(false); }

 private:
  Ref<SceneObject> _swipeWorld;
  Ref<Gameplays::Swipe::SwipeGameplayController> _swipeGameplay;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipe;
};
REFLECT(SwipeGameplayStarter, AbstractGameplayStarter, _swipeWorld, _swipeGameplay, _swipe)

class CuttingPiecesGameplayStarter : public AbstractGameplayStarter {
  REFLECTED(CuttingPiecesGameplayStarter)
 protected:
  AbstractGameplayController& Gameplay() const override { return *_cuttingPiecesGameplay; }
  void Prepare() override {
    _cuttingPieces->SetActive(true);
    // Pieces cut in the last run may still hang here. They are removed before Init receives the
    // parent, never after, or the new product could go with them.
    DestroyChildren(*_productWp);
    _cuttingPiecesGameplay->Init(Kitchen::ProductId::MeatRed, _productWp.Get());
  }
  void TidyUp() override {
    _cuttingPiecesGameplay->Dispose(false);
    _cuttingPieces->SetActive(false);
  }

 private:
  Ref<SceneObject> _cuttingPieces;
  Ref<Gameplays::CuttingPieces::CuttingPiecesGameplayController> _cuttingPiecesGameplay;
  Ref<SceneObject> _productWp;
};
REFLECT(CuttingPiecesGameplayStarter, AbstractGameplayStarter, _cuttingPieces, _cuttingPiecesGameplay, _productWp)

class DragNDropGameplayStarter : public AbstractGameplayStarter {
  REFLECTED(DragNDropGameplayStarter)
 protected:
  AbstractGameplayController& Gameplay() const override { return *_dragNDropGameplay; }
  void Prepare() override {
    _dragNDropWorld->SetActive(true);
    // Taken only once, on the first run, before the player has moved anything. If the scene puts
    // the object at x = 1 and the player drops it at x = 5, the next Prepare finds _home filled,
    // skips this line and sets x back to 1. Reading the position on each run would make 5 the new
    // home.
    if (!_home) _home = _dragObject->Owner()->Position();
    _dragObject->Owner()->SetPosition(*_home);
    // Comes after the move, so the gameplay starts with the object already at home.
    _dragNDropGameplay->Init(_dragPlane.Get(), _dropTarget.Get(), _dragObject.Get());
  }
  void TidyUp() override {
    _dragNDropGameplay->Dispose(false);
    // A run can end while the object still counts as dragged. As the object outlives the run, the
    // flag would otherwise be carried into the next one.
    _dragObject->SetDraggingState(false);
    _dragNDropWorld->SetActive(false);
  }

 private:
  Ref<SceneObject> _dragNDropWorld;
  Ref<Gameplays::DragNDrop::DragNDropGameplayController> _dragNDropGameplay;
  Ref<Gameplays::DragNDrop::DragPlane> _dragPlane;
  Ref<Gameplays::DragNDrop::DropTarget> _dropTarget;
  Ref<Gameplays::DragNDrop::DragObject> _dragObject;

  // Optional, since any vector, zero included, can be a real position and none could stand for
  // "not read yet". It is run-time state and so is left out of the REFLECT list below.
  std::optional<engine::vec3> _home;  // where the scene put the dragged thing
};
REFLECT(DragNDropGameplayStarter, AbstractGameplayStarter, _dragNDropWorld, _dragNDropGameplay, _dragPlane, _dropTarget,
        _dragObject)

class PaintingGameplayStarter : public AbstractGameplayStarter {
  REFLECTED(PaintingGameplayStarter)
 protected:
  AbstractGameplayController& Gameplay() const override { return *_paintingGameplay; }
  void Prepare() override {
    _paintingWorld->SetActive(true);
    // Removes the coat of the last run. No pointer to it is kept in the class, so the parent is
    // the only way to find it.
    DestroyChildren(*_coatWp);
    // Made through the injected container, with _coatWp as the parent; this is what lets
    // DestroyChildren find the coat at the next start.
    auto* coat = _container->Instantiate<Gameplays::Painting::PaintingObject>(_coat.Get(), _coatWp.Get());
    // The coat is prepared before the gameplay gets to see it in Init, so keep these two calls in
    // this order.
    coat->Prepare();
    _paintingGameplay->Init(coat, {});
  }
  void TidyUp() override {
    _paintingGameplay->Dispose(false);
    _paintingWorld->SetActive(false);
  }

 private:
  Ref<SceneObject> _paintingWorld;
  Ref<Gameplays::Painting::PaintingGameplayController> _paintingGameplay;
  Ref<engine::Template> _coat;  // with a PaintingObject
  // Parent of the coats. Anything else placed under it in the scene is destroyed at the first
  // start.
  Ref<SceneObject> _coatWp;
  engine::Injected<engine::Container> _container;
};
REFLECT(PaintingGameplayStarter, AbstractGameplayStarter, _paintingWorld, _paintingGameplay, _coat, _coatWp, _container)

}  // namespace Debug
