#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/products/product_wrapping_data.h"
#include "kitchen/core/props/sauce_materials_config.h"
#include "kitchen/core/recipes/running_hub.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/core/switchers.h"
#include "kitchen/stations/hot/sauce/sauce_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Injected;
using engine::Ref;

/// Puts out the bowl and the ingredients of the sauce that the recipe names.
class PrepareSauceCold : public SauceStep<AbstractPrepareCookingPhaseStoryboard> {
  REFLECTED(PrepareSauceCold)
 protected:
  void Prepare() override {
    const auto sauce = _sceneController->RecipeSequentor().GetParam<ProductId>();
    const Ref<engine::SceneObject> root = Hub().SetRootCold();
    Station().SetHubRoot(root);
    Station().SetSauceId(sauce);
    Hub().SetSauceSet(_sauceFactory->CreateSauceSet(sauce, root.Get()));

    Bowl().Prepare();
    Bowl().SetMaterialsConfig(_sauceMaterialsConfig.Get());
    Bowl().SetWrappigConfig(_wrappingConfig.Get());
    // A sauce that follows at once has the bowl out before the camera cuts, and keeps it.
    const auto clearAway = [this, run = ++_runs] {
      if (run == _runs) Bowl().Dispose();
    };
    Station().Switcher().AddSwitcher({BaseSwitcher::Never(), {this, clearAway}});
  }

 private:
  Injected<KitchenSceneController> _sceneController;
  Injected<SauceFactory> _sauceFactory;
  Injected<SauceMaterialsConfig> _sauceMaterialsConfig;
  Injected<ProductWrappingData> _wrappingConfig;

  int _runs = 0;
};

/// The camera comes to the bowl or to the stove.
class SauceStartStoryboard : public SimpleCinemaStoryBoard {
  REFLECTED(SauceStartStoryboard)
};

/// The child taps the ingredient that goes in next.
class SauceColdHubStoryboard : public SauceStep<AbstractTapOneOfManyGameplayStoryboard<Ref<Sauce::Product>>> {
  REFLECTED(SauceColdHubStoryboard)
 protected:
  void EnterInner() override {
    if (!_hubStep) _hubStep = dynamic_cast<Configs::ProductHubStep*>(Step());
    Bowl().InitBrineLayer([hub = Station().SauceHub()] { return hub->GetBrineLevel(); });
    if (auto* hub = Branching()) {
      std::vector<ProductId> left;
      for (const Choice& choice : Hub().GetProductsInputItems()) left.push_back(choice.first->ProductId());
      Configs::KeepBranchesOf(left, *hub);
    }
  }

  /// Only those with a branch: a tap on another would be followed by the steps of the wrong ingredient.
  Choices GetInputItems() override {
    Choices choices = Hub().GetProductsInputItems();
    const auto* hub = Branching();
    std::erase_if(choices, [&](const Choice& choice) { return !hub || !hub->FindBranch(choice.first->ProductId()); });
    return choices;
  }

  TutorialSettings GetTutorialSettings() override {
    std::vector<Ref<engine::SceneObject>> products;
    for (const Choice& choice : GetInputItems()) products.emplace_back(choice.first->Owner());
    return Hints(products);
  }

  void PickInner(const Choice& choice) override {
    if (_hubStep) _hubStep->SetId(choice.first->ProductId());
    Station().PickProduct(choice.first);
  }

 private:
  Configs::ProductHubSequence* Branching() const {
    return Configs::RunningHub(_hubStep.Get(), _sceneController->RecipeHolder().BurgerRecipe());
  }

  Injected<KitchenSceneController> _sceneController;
  Ref<Configs::ProductHubStep> _hubStep;
};

/// Stars for the finished sauce, cold or hot.
class FinishSauceStoryboard : public SequenceStoryBoard {
  REFLECTED(FinishSauceStoryboard)
 public:
  void PlayFx() { _overlayController->OverlayParticles()->PlayGratsParticles(); }

 protected:
  void EnterInner() override {
    const auto full = std::ranges::find_if(_vessels, [](const auto& vessel) { return vessel->ActiveInHierarchy(); });
    if (full != _vessels.end()) FollowWith(_cameras, *full);
  }

 private:
  Injected<Overlay::OverlayController> _overlayController;
  std::vector<Ref<engine::SceneObject>> _vessels;  // in which a sauce can end; the first that is out is shown
  VirtualCameras _cameras;
};

REFLECT(PrepareSauceCold, AbstractPrepareCookingPhaseStoryboard, _sceneController, _sauceFactory, _sauceMaterialsConfig,
        _wrappingConfig, _hotProcessingHolder)
REFLECT(SauceStartStoryboard, SimpleCinemaStoryBoard)
REFLECT(SauceColdHubStoryboard, BaseTapGameplayStoryboard, _hotProcessingHolder, _sceneController)
REFLECT(FinishSauceStoryboard, SequenceStoryBoard, _overlayController, _vessels, _cameras, PlayFx)

}  // namespace Kitchen::Storyboards::HotProcessing
