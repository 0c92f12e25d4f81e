// The steps around the fridge and the rack: the way there, and the way on to the table.

#include <algorithm>

#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/cast/chef.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/holders/i_gameplays_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/collecting/fridge.h"
#include "kitchen/stations/cold/collecting/rack.h"
#include "kitchen/stations/cold/hub/cold_processing_hub.h"
#include "kitchen/stations/cold/mincer/i_mincer.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "kitchen/stations/phases/collecting_holder.h"

namespace Kitchen::Storyboards {

/// The mincer stands on the worktop from the start.
class PrepareCollecting : public ColdStep<AbstractPrepareCookingPhaseStoryboard> {
  REFLECTED(PrepareCollecting)
 protected:
  void Prepare() override { _coldProcessingHolder->Mincer()->Show(); }
};
REFLECT(PrepareCollecting, AbstractPrepareCookingPhaseStoryboard, _coldProcessingHolder)

/// The first look round the kitchen.
class KitchenIntroduce : public SimpleCinemaStoryBoard {
  REFLECTED(KitchenIntroduce)
};

/// Stocks the fridge and the rack for this burger, and sends the chef there.
class CollectingStart : public SimpleCinemaStoryBoard {
  REFLECTED(CollectingStart)
 public:
  void StartMoveChef() {
    // EnterInner() has already put the chef at the first point, so the walk begins with the
    // second: on a path A, B, C the chef stands at A and goes to B and C. The check also keeps
    // begin() + 1 within the path when it is empty, and a path of one point means no walk.
    if (_chefPath.size() > 1) _commonHolder->Chef()->Move({_chefPath.begin() + 1, _chefPath.end()}, 2.8f);
  }

 protected:
  void EnterInner() override {
    StockFridge();
    StockRack();
    _chefPath = _collectingHolder->ChefPath();
    // The path needs at least one point, as at(0) throws on an empty one. The path is stored first
    // because StartMoveChef() uses it later in the shot.
    _commonHolder->Chef()->MoveInstant(_chefPath.at(0));
    _commonHolder->Chef()->SetState(true);
  }

  void ExitInner() override {
    // The chef is not switched off at this exit but by a switcher set for the next step, so the
    // state from EnterInner() holds until then.
    _sceneController->CommonSwitcher().AddSwitcher(
        {BaseSwitcher::AtNextStep(), {this, [this] { _commonHolder->Chef()->SetState(false); }}});
  }

 private:
  void StockFridge() {
    // The door's loader comes first and the shelves' second. Both have the same type, so swapping
    // them would compile and put each set in the wrong place.
    _collectingHolder->Fridge()->LoadSets(
        [this](auto burger, auto parent) { return _setsFactory->LoadFridgeDoorProductSet(burger, parent); },
        [this](auto burger, auto parent) { return _setsFactory->LoadFridgeShelvesProductSet(burger, parent); },
        _sceneController->RecipeHolder().BurgerId());
  }

  void StockRack() {
    const Configs::RecipeHolder& recipe = _sceneController->RecipeHolder();
    // A reference to the recipe's own list, not a copy: the game and the rack are both given this
    // one.
    std::vector<ProductId>& products = recipe.Collecting().GetRackProducts();
    const auto rack = _collectingHolder->Rack();
    // The game reports products through this callback, and each report overwrites the one before.
    // What remains is the product that CollectingEnd asks for as LastProductId().
    auto* set = _gameplaysHolder->RackCollecting()->Init(
        recipe.BurgerId(), products, rack->ProductSetRoot().Get(),
        {this, [this](ProductId product) { _collectingHolder->SetLastProductId(product); }});
    rack->SetProductsToCollect(products);
    // The set exists only once the game's Init() has returned it, so the game has to be set up
    // before the rack can be given its set.
    rack->SetProductSet(set);
  }

  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<ICollectingHolder> _collectingHolder;
  engine::Injected<ICommonHolder> _commonHolder;
  engine::Injected<IGameplaysHolder> _gameplaysHolder;

  std::vector<engine::Ref<engine::SceneObject>> _chefPath;
};

/// All that was collected stands on the table, and a hand puts the last of it there.
class CollectingEnd : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CollectingEnd)
 public:
  // The product is chosen at the moment of the call, so by then the collecting must have recorded
  // its last product and EnterInner() must have filled the hub.
  void PlayHandAnimation() { _coldProcessingHolder->Hub()->PlayStartAnimation(ProductToPutDown()); }
  /// The mascot has no part here: it calls back at once.
  void PlayMascot(engine::Action<> onComplete) { onComplete(); }
  void PlayParticles() { _overlayController->OverlayParticles()->PlayGratsParticles(); }

 protected:
  void EnterInner() override {
    const Configs::RecipeHolder& recipe = _sceneController->RecipeHolder();
    // The hub gets the same list of products that ProductToPutDown() searches, so a product found
    // there is one that the hub was set up with.
    _coldProcessingHolder->Hub()->Init(
        [this](auto burger, auto parent) { return _setsFactory->LoadColdProcessingHubSet(burger, parent); },
        recipe.BurgerId(), recipe.ColdProcessing().GetHubProductsList(), false);
  }

 private:
  /// The watched rack may end with a sauce or an egg, which never stand on this table: then another of its products.
  ProductId ProductToPutDown() const {
    const Configs::RecipeHolder& recipe = _sceneController->RecipeHolder();
    const std::vector<ProductId> onTable = recipe.ColdProcessing().GetHubProductsList();
    const ProductId last = _collectingHolder->LastProductId();
    // The usual case: the product taken last also belongs on the table, and the hand puts down
    // that very one.
    if (std::ranges::count(onTable, last) > 0) return last;
    // The search goes through the table's list and stops at the first product that the rack also
    // had, so the table's order decides. With onion, meat and tomato on the table, and egg, tomato
    // and onion from the rack, a last egg gives the onion.
    const auto other = std::ranges::find_first_of(onTable, recipe.Collecting().GetRackProducts());
    // If the table and the rack share nothing, the last product is returned although the table's
    // list lacks it, so the caller gets an id in every case.
    return other != onTable.end() ? *other : last;
  }

  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<Overlay::OverlayController> _overlayController;
  engine::Injected<ICollectingHolder> _collectingHolder;
};

REFLECT(KitchenIntroduce, SimpleCinemaStoryBoard)
REFLECT(CollectingStart, SimpleCinemaStoryBoard, _setsFactory, _sceneController, _collectingHolder, _commonHolder,
        _gameplaysHolder, StartMoveChef)
REFLECT(CollectingEnd, SimpleCinemaStoryBoard, _setsFactory, _sceneController, _overlayController, _collectingHolder,
        _coldProcessingHolder, PlayHandAnimation, PlayMascot, PlayParticles)

}  // namespace Kitchen::Storyboards
