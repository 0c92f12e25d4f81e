#include "gameplays/input/base_input_item.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/recipes/running_hub.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/stations/assembly/burger/sauces_holder.h"
#include "kitchen/stations/assembly/steps/assembly_storyboard.h"
#include "sound/players/assembly_players.h"

// The three ways in which it is decided what goes onto the burger next.

namespace Kitchen::Storyboards::BuildingBurger {

using SceneParts::BuildingBurger::ProductItems;

namespace {

/// What is still to be used wiggles, and the mascot points at one of them.
Gameplays::Common::GameplayTutorialSettings HintsAt(const SceneParts::BuildingBurger::IBuildingBurgerProductSet& set) {
  std::vector<engine::Ref<engine::SceneObject>> things;
  for (const auto& [product, thing] : set.GetProductTutorialItems()) things.push_back(thing);
  return {Gameplays::ShakeTutorialLayerSettings(things, 1), set.GetMaskotSettings()};
}

}  // namespace

/// The child taps what goes on next, and the recipe plays the branch of that product.
class BuildingBurgerHub : public AbstractTapOneOfManyGameplayStoryboard<engine::Ref<Product>> {
  REFLECTED(BuildingBurgerHub)
 protected:
  void EnterInner() override {
    if (!_hubStep) _hubStep = dynamic_cast<Configs::ProductHubStep*>(Step());
    MatchProductsAndBranches();
  }
  TutorialSettings GetTutorialSettings() override { return HintsAt(*_buildingBurgerHolder->ProductSet()); }
  Choices GetInputItems() override { return _buildingBurgerHolder->ProductSet()->GetProductsInputItems(); }
  void PickInner(const Choice& choice) override {
    const engine::Ref<Product> product = choice.first;
    if (_hubStep) _hubStep->SetId(product->ProductId());
    _buildingBurgerHolder->SetProduct(product->ProductId());
    _buildingBurgerHolder->ProductSet()->PickProduct(product);
  }

 private:
  /// A tap on a product without a branch would start that of another.
  void MatchProductsAndBranches() {
    auto* hub = Configs::RunningHub(_hubStep.Get(), _sceneController->RecipeHolder().BurgerRecipe());
    if (!hub) return;
    ProductItems& items = _buildingBurgerHolder->ProductSet()->GetProductsInputItems();
    std::erase_if(items, [&](const Choice& item) { return !hub->FindBranch(item.first->ProductId()); });
    std::vector<ProductId> offered;
    for (const Choice& item : items) offered.push_back(item.first->ProductId());
    Configs::KeepBranchesOf(offered, *hub);
  }

  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;

  engine::Ref<Configs::ProductHubStep> _hubStep;
};
REFLECT(BuildingBurgerHub, BaseTapGameplayStoryboard, _sceneController, _buildingBurgerHolder)

/// The child taps the products in any order, and each goes onto the burger by itself.
class BuildingBurgerUniversal : public AbstractTapOneOfManyGameplayStoryboard<engine::Ref<Product>> {
  REFLECTED(BuildingBurgerUniversal)
 protected:
  void EnterInner() override {
    _buildingBurgerHolder->ProductSet()->Products()->PrepareForUniversal(
        [this](BurgerLayerId layerId) { return LayerOf(*_buildingBurgerHolder, layerId).Get(); });
  }
  void StartGameplay() override {
    if (Items().empty()) return BaseGameplayStoryboard::EndGameplay();
    AbstractTapOneOfManyGameplayStoryboard::StartGameplay();
  }
  /// A tap doesn't end this step; the last drop does.
  void EndGameplay() override {}
  Choices GetInputItems() override {
    _tutorialController->SetSettings(HintsAt(*_buildingBurgerHolder->ProductSet()).Settings());
    return Items();
  }
  void PickInner(const Choice& choice) override {
    const engine::Ref<Product> product = choice.first;
    const engine::Ref<IBurger> burger = BurgerOf(*_buildingBurgerHolder);
    const engine::Ref<BurgerLayer> layer = GetBurgerLayer(*product);
    if (product->BurgerLayerId() == BurgerLayerId::SauceBurger)
      burger->GetSauceHolder()->SetSauce(product->ProductId());
    const auto sound = [this, layer] {
      _sfxPlayer->SetSelectedBurgerLayerId(layer->LayerId());
      _sfxHandler->PlaySFX(Sound::UniversalBuildingBurgerSFXPlayer::Put);
    };
    product->PlayDropAnimation(burger, layer.Get(), {this, sound},
                               {this, [this, product] { CheckForEndGame(product); }});
  }

 private:
  ProductItems& Items() const { return _buildingBurgerHolder->ProductSet()->GetProductsInputItems(); }

  /// Sauces go onto the top bun, all but the caramel onion, which is a layer of its own.
  engine::Ref<BurgerLayer> GetBurgerLayer(const Product& product) const {
    const ProductId id = product.ProductId();
    const bool onBun = engine::EnumName(id).starts_with("Sauce") && id != ProductId::SauceCaramelOnion;
    return LayerOf(*_buildingBurgerHolder, onBun ? BurgerLayerId::BunTop : product.BurgerLayerId());
  }

  void CheckForEndGame(const engine::Ref<Product>& product) {
    std::erase_if(Items(), [&](const Choice& item) { return item.first == product; });
    StartGameplay();
  }

  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::UniversalBuildingBurgerSFXPlayer> _sfxPlayer;
};
REFLECT(BuildingBurgerUniversal, BaseTapGameplayStoryboard, _buildingBurgerHolder, _sfxHandler, _sfxPlayer)

/// The recipe itself names the next product.
class PickProduct : public SequenceStoryBoard {
  REFLECTED(PickProduct)
 public:
  bool GetAllowAutoPlay() const override { return false; }
  /// The mascot only comes as the hint of the tap.
  void MascotShowOnItem() {}

 protected:
  void EnterInner() override {
    _buildingBurgerHolder->SetProduct(_sceneController->RecipeSequentor().GetParam<ProductId>());
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
};
REFLECT(PickProduct, SequenceStoryBoard, _sceneController, _buildingBurgerHolder, MascotShowOnItem)

}  // namespace Kitchen::Storyboards::BuildingBurger

namespace Kitchen::Storyboards::HotProcessing {

/// The child taps the product that the recipe has named.
class PickProductWaitForAction : public AbstractTapGameplayStoryboard {
  REFLECTED(PickProductWaitForAction)
 protected:
  TutorialSettings GetTutorialSettings() override {
    const Gameplays::MaskotTutorialLayerSettings mascot(_buildingBurgerHolder->MaskotWp(),
                                                        Gameplays::MaskotTutorialLayerAction::ShowToLeft);
    return Gameplays::Common::GameplayTutorialSettings(std::nullopt, mascot);
  }
  InputManager::InputItems Items() override {
    const auto product = BuildingBurger::CurrentProductOf(*_buildingBurgerHolder);
    return product ? InputManager::InputItems{product->InputItem()} : InputManager::InputItems{};
  }

 private:
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
};
REFLECT(PickProductWaitForAction, AbstractTapGameplayStoryboard, _buildingBurgerHolder)

}  // namespace Kitchen::Storyboards::HotProcessing
