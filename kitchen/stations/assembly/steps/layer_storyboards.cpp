/*
 * Shows a sliced product going onto the burger in two steps. AddCuttedProductSequence lets the
 * hand reach for the plate, and AddCuttedProduct shows the layer landing. Entering either step
 * points the cameras, while TakeProduct and ShowProduct play the animation and pass on the
 * callback for its end. The hand that the first step brings in stays until the second one enters,
 * and the plate leaves when that one exits.
 */
#include "kitchen/core/cast/grabber.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/assembly/set/take_product.h"
#include "kitchen/stations/assembly/steps/assembly_storyboard.h"

namespace Kitchen::Storyboards::BuildingBurger {

/// The hand reaches for the slices on their plate; its members then show them landing.
class AddCuttedProductSequence : public SequenceStoryBoard {
  REFLECTED(AddCuttedProductSequence)
 public:
  void TakeProduct(engine::Action<> endAnimationCallback) {
    const engine::Ref<Product> product = Picked();
    // With nothing to reach for, the callback still runs, so the sequence isn't held up.
    if (!product) return endAnimationCallback();
    _buildingBurgerHolder->TakeProduct()->Take(_commonHolder->Grabber(), product, std::move(endAnimationCallback));
  }

 protected:
  void EnterInner() override {
    if (const engine::Ref<Product> product = Picked()) FollowWith(_cameras, product->Root());
  }

 private:
  /// At the hub the child has picked it; in a line the recipe has named it.
  engine::Ref<Product> Picked() const {
    // The pick may date from an earlier hub, so it counts only while its id is the holder's
    // product. If tomato was picked and the recipe has since named cheese, the ids differ and the
    // set's cheese is used.
    const engine::Ref<Product> picked = _buildingBurgerHolder->ProductSet()->PickedProduct();
    const bool current = picked && picked->ProductId() == _buildingBurgerHolder->Product();
    return current ? picked : CurrentProductOf(*_buildingBurgerHolder);
  }

  engine::Injected<ICommonHolder> _commonHolder;
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  VirtualCameras _cameras;
};
REFLECT(AddCuttedProductSequence, SequenceStoryBoard, _commonHolder, _buildingBurgerHolder, _cameras, TakeProduct)

/// The layer that the recipe names falls onto the burger, and its empty plate leaves.
class AddCuttedProduct : public SimpleCinemaStoryBoard {
  REFLECTED(AddCuttedProduct)
 public:
  void ShowProduct(engine::Action<> endAnimationCallback) {
    // Relies on EnterInner having read the layer; until then _layerId is None.
    BurgerOf(*_buildingBurgerHolder)->ShowLayerAnimation(_layerId, std::move(endAnimationCallback));
  }

 protected:
  void EnterInner() override {
    // Take leaves the grabber active, so it is put away here, before the landing is shown.
    _commonHolder->Grabber()->Dispose();
    _layerId = _sceneController->RecipeSequentor().GetParam<BurgerLayerId>();
    if (const auto layer = LayerOf(*_buildingBurgerHolder, _layerId)) FollowWith(_cameras, layer->Owner());
  }
  void ExitInner() override { SendAwayCurrentProduct(*_buildingBurgerHolder); }

 private:
  engine::Injected<ICommonHolder> _commonHolder;
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  VirtualCameras _cameras;

  BurgerLayerId _layerId = BurgerLayerId::None;
};
REFLECT(AddCuttedProduct, SimpleCinemaStoryBoard, _commonHolder, _sceneController, _buildingBurgerHolder, _cameras,
        ShowProduct)

}  // namespace Kitchen::Storyboards::BuildingBurger
