#include "engine/animation/animator.h"
#include "gameplays/overlay/overlay_controller.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/gameplay/painting_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/assembly/burger/sauces_holder.h"
#include "kitchen/stations/assembly/set/building_burger_set.h"
#include "kitchen/stations/assembly/steps/assembly_storyboard.h"

namespace Kitchen::Storyboards::BuildingBurger {

/// There is nothing to get ready: the set is laid out in the first shot.
class PrepareBuildingBurger : public AbstractPrepareCookingPhaseStoryboard {
  REFLECTED(PrepareBuildingBurger)
 protected:
  void Prepare() override {}
};
REFLECT(PrepareBuildingBurger, AbstractPrepareCookingPhaseStoryboard)

/// Shows the open burger and all that goes onto it.
class BuildingBurgerStart : public SimpleCinemaStoryBoard {
  REFLECTED(BuildingBurgerStart)
 public:
  /// The mascot keeps out of this shot.
  void MascotGreeting() {}

 protected:
  void EnterInner() override {
    _buildingBurgerHolder->ProductSet()->Init(
        [this](auto burger, auto parent) { return _setsFactory->LoadBuildingBurgerSet(burger, parent); },
        _sceneController->RecipeHolder().BurgerId());
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
};
REFLECT(BuildingBurgerStart, SimpleCinemaStoryBoard, _sceneController, _setsFactory, _buildingBurgerHolder,
        MascotGreeting)

}  // namespace Kitchen::Storyboards::BuildingBurger

namespace Kitchen {

/// The top bun closes the burger. At its exit the burger is hidden, so the next step must start with a cut.
class BuildingBurgerEnd : public SimpleCinemaStoryBoard {
  REFLECTED(BuildingBurgerEnd)
 public:
  void CloseBurger(engine::Action<> endAnimationCallback) {
    const auto burger = _buildingBurgerHolder->ProductSet()->Burger();
    const engine::Ref<SaucesHolder> sauces = burger->GetSauceHolder();
    burger->CloseBurger(std::move(endAnimationCallback),
                        sauces ? engine::Action<>{sauces.Get(), &SaucesHolder::ShowSaucesDrops} : engine::Action<>{});
  }
  void PlayFx() { _overlayController->OverlayParticles()->PlayGratsParticles(); }

 protected:
  void EnterInner() override {
    using namespace Storyboards::BuildingBurger;
    FollowWith(_cameras, LayerOf(*_buildingBurgerHolder, BurgerLayerId::BunBottom)->Owner());
  }
  void ExitInner() override { _buildingBurgerHolder->ProductSet()->Dispose(); }

 private:
  engine::Injected<Overlay::OverlayController> _overlayController;
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  VirtualCameras _cameras;
};
REFLECT(BuildingBurgerEnd, SimpleCinemaStoryBoard, _overlayController, _buildingBurgerHolder, _cameras, CloseBurger,
        PlayFx)

/// A close look at two sauces that run into each other on the top bun.
class BuildingBurgerAddTwoSoices : public SimpleCinemaStoryBoard {
  REFLECTED(BuildingBurgerAddTwoSoices)
};
REFLECT(BuildingBurgerAddTwoSoices, SimpleCinemaStoryBoard)

/// Lets a mix that its set holds back with an animator spread over the top bun.
class SauceBlending : public engine::Component {
  REFLECTED(SauceBlending)
 public:
  void Blend() {
    const auto sauces = Storyboards::BuildingBurger::BurgerOf(*_buildingBurgerHolder)->GetSauceHolder();
    for (engine::Animator* mix : sauces->Owner()->GetAllInChildren<engine::Animator>()) mix->SetTrigger("t_blend");
  }

 private:
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
};
REFLECT(SauceBlending, Component, _buildingBurgerHolder, Blend)

/// The child spreads sauce over something that stands in the scene itself, and in no burger's set.
class BuildingBurgerPainting : public AbstractPaintingGameplayStoryboard {
  REFLECTED(BuildingBurgerPainting)
 protected:
  engine::Ref<Gameplays::Painting::PaintingObject> PaintingObject() override { return _paintingObject; }
  void PreCompleteAction() override {}

 private:
  engine::Ref<Gameplays::Painting::PaintingObject> _paintingObject;
};
REFLECT(BuildingBurgerPainting, AbstractPaintingGameplayStoryboard, _paintingObject)

}  // namespace Kitchen
