/*
 * Runs the step in which one of several products is tapped. Entering starts the hub phase on the
 * holder, switches the deck on and fills the hub from the recipe; the choices and the tutorial are
 * then read from the hub. A pick is passed on to the recipe step, the hub and the holder, which
 * leaves the product's object as the one the following steps work on.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/recipes/running_hub.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/hub/cold_processing_hub.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

/// The child taps the product to prepare next.
class ColdProcessingHubStoryBoard
    : public ColdStep<AbstractTapOneOfManyGameplayStoryboard<engine::Ref<Kitchen::ColdProcessingHub::Product>>> {
  REFLECTED(ColdProcessingHubStoryBoard)
 protected:
  void EnterInner() override {
    // Null when the current step is of another type; PickInner checks for that before it writes
    // the id.
    _hubStep = dynamic_cast<Configs::ProductHubStep*>(Step());
    _coldProcessingHolder->HubStart();
    _coldProcessingHolder->Deck()->SetState(true);
    const Configs::RecipeHolder& recipe = _sceneController->RecipeHolder();
    // The hub calls the lambda only while it has no set, so entering this step again reuses the
    // one already loaded.
    _coldProcessingHolder->Hub()->Init(
        [this](auto burger, auto parent) { return _setsFactory->LoadColdProcessingHubSet(burger, parent); },
        recipe.BurgerId(), recipe.ColdProcessing().GetHubProductsList(), true);
    // Must follow the hub's Init, as GetInputItems reads its list. The offered ids come from the
    // hub and not from the recipe because Init has dropped those the set can't show.
    if (auto* branching = Configs::RunningHub(_hubStep.Get(), recipe.BurgerRecipe())) {
      std::vector<ProductId> offered;
      for (const Choice& choice : GetInputItems()) offered.push_back(choice.first->ProductId());
      Configs::KeepBranchesOf(offered, *branching);
    }
  }

  // Built anew at each call, so a product picked earlier is no longer among the choices.
  Choices GetInputItems() override { return _coldProcessingHolder->Hub()->GetProductsInputItems(); }

  TutorialSettings GetTutorialSettings() override {
    std::vector<engine::Ref<engine::SceneObject>> views;
    for (const Choice& choice : GetInputItems()) views.emplace_back(choice.first->ProductView()->Owner());
    return Gameplays::Common::GameplayTutorialSettings(Gameplays::ShakeTutorialLayerSettings(views, 1),
                                                       _coldProcessingHolder->Hub()->GetMaskotSettings());
  }

  void PickInner(const Choice& choice) override {
    const auto& product = choice.first;
    // Records which product was chosen in the recipe step itself, where that step is a product
    // hub.
    if (_hubStep) _hubStep->SetId(product->ProductId());
    // The hub only strikes the product from its lists. The object lives on, which is why its root
    // can still be handed to the holder below.
    _coldProcessingHolder->Hub()->PickProduct(product);
    _coldProcessingHolder->PickProduct(product);
    _coldProcessingHolder->SetProcessedProduct(product->Root());
  }

 private:
  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<KitchenSceneController> _sceneController;

  engine::Ref<Configs::ProductHubStep> _hubStep;
};

REFLECT(ColdProcessingHubStoryBoard, BaseTapGameplayStoryboard, _setsFactory, _sceneController, _coldProcessingHolder)

}  // namespace Kitchen::Storyboards::ColdProcessing
