// The steps around the fridge and the rack: the way there, and the way on to the table.

#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/cast/chef.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/holders/collecting_holder.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/holders/gameplays_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/simple_story_boards.h"
#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "kitchen/stations/cold/collecting/fridge.h"
#include "kitchen/stations/cold/collecting/rack.h"

namespace Kitchen::Storyboards {

/// The first look round the kitchen.
class KitchenIntroduce : public SimpleCinemaStoryBoard {
  REFLECTED(KitchenIntroduce)
};

/// Stocks the fridge and the rack for this burger, and sends the chef there.
class CollectingStart : public SimpleCinemaStoryBoard {
  REFLECTED(CollectingStart)
 public:
  void StartMoveChef() {
    if (_chefPath.size() > 1) _commonHolder->Chef()->Move({_chefPath.begin() + 1, _chefPath.end()}, 2.8f);
  }

 protected:
  void EnterInner() override {
    StockFridge();
    StockRack();
    _chefPath = _collectingHolder->ChefPath();
    _commonHolder->Chef()->MoveInstant(_chefPath.at(0));
    _commonHolder->Chef()->SetState(true);
  }

  void ExitInner() override {
    _sceneController->CommonSwitcher().AddSwitcher(
        {BaseSwitcher::AtNextStep(), {this, [this] { _commonHolder->Chef()->SetState(false); }}});
  }

 private:
  void StockFridge() {
    _collectingHolder->Fridge()->LoadSets(
        [this](auto burger, auto parent) { return _setsFactory->LoadFridgeDoorProductSet(burger, parent); },
        [this](auto burger, auto parent) { return _setsFactory->LoadFridgeShelvesProductSet(burger, parent); },
        _sceneController->RecipeHolder().BurgerId());
  }

  void StockRack() {
    const Configs::RecipeHolder& recipe = _sceneController->RecipeHolder();
    std::vector<ProductId>& products = recipe.Collecting().GetRackProducts();
    const auto rack = _collectingHolder->Rack();
    auto* set = _gameplaysHolder->RackCollecting()->Init(
        recipe.BurgerId(), products, rack->ProductSetRoot().Get(),
        {this, [this](ProductId product) { _collectingHolder->SetLastProductId(product); }});
    rack->SetProductsToCollect(products);
    rack->SetProductSet(set);
  }

  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<ICollectingHolder> _collectingHolder;
  engine::Injected<ICommonHolder> _commonHolder;
  engine::Injected<IGameplaysHolder> _gameplaysHolder;

  std::vector<engine::Ref<engine::SceneObject>> _chefPath;
};

REFLECT(KitchenIntroduce, SimpleCinemaStoryBoard)
REFLECT(CollectingStart, SimpleCinemaStoryBoard, _setsFactory, _sceneController, _collectingHolder, _commonHolder,
        _gameplaysHolder, StartMoveChef)

}  // namespace Kitchen::Storyboards
