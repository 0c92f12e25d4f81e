/*
 * Runs the two ways in which a spoon brings sauce onto the burger. In SaucePainting the child
 * paints: the painting object is set up, the spoon slides to the brush, and then the gameplay
 * starts; completing it hides the spoon. In AddSauceSpoon the hand plays clips: entering chooses
 * the sauce layer and gives it to the hand, the two Wait methods play the dipping and the
 * spreading, and leaving hangs the layer on the burger. Both take the product from the holder and
 * at the end tell the burger's sauce holder which sauce it got.
 */
#include "kitchen/core/storyboards/gameplay/painting_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/assembly/burger/sauces_holder.h"
#include "kitchen/stations/assembly/spoon/spoons.h"
#include "kitchen/stations/assembly/steps/assembly_storyboard.h"

namespace Kitchen::Storyboards::BuildingBurger {

/// The child spreads the sauce over the top bun with a spoon.
class SaucePainting : public AbstractPaintingGameplayStoryboard {
  REFLECTED(SaucePainting)
 public:
  Kitchen::ProductId ProductId() const { return _buildingBurgerHolder->Product(); }
  engine::SceneObject* PaintingParent() const {
    return LayerOf(*_buildingBurgerHolder, BurgerLayerId::BunTop)->Owner();
  }
  engine::vec3 GetBrushPosition() const { return GameplayController()->Brush()->Position(); }

 protected:
  void EnterInner() override { FollowWith(_cameras, PaintingParent()); }
  TutorialSettings GetTutorialSettings() override {
    const Gameplays::ShakeTutorialLayerSettings wiggle({_buildingBurgerHolder->SauceSpoon()->TutorialObject()}, 3,
                                                       Gameplays::ShakeTweenID::ColoringFromTop);
    return Gameplays::Common::GameplayTutorialSettings(wiggle, std::nullopt);
  }
  /// The painting starts when the spoon has arrived.
  void StartGameplay() override {
    // Without a painting object for this sauce the base class starts as usual: no spoon comes and
    // the bowl stays.
    if (!PaintingObject()) return AbstractPaintingGameplayStoryboard::StartGameplay();
    // Init goes before ShowSpoon, which asks GetBrushPosition at once to know where to slide in.
    // PreCompleteAction is handed over here and runs as the controller's callback.
    GameplayController()->Init(PaintingObject().Get(), {this, &SaucePainting::PreCompleteAction});
    TakeSpoonFromBowl();
    _buildingBurgerHolder->SauceSpoon()->ShowSpoon([step = engine::Ref(this)] { return step->GetBrushPosition(); },
                                                   {this, [this] { BaseGameplayStoryboard::StartGameplay(); }});
  }
  engine::Ref<Gameplays::Painting::PaintingObject> PaintingObject() override {
    return _buildingBurgerHolder->ProductSet()->Sauces()->GetPaintingObject(ProductId());
  }
  void PreCompleteAction() override {
    _buildingBurgerHolder->SauceSpoon()->HideSpoon();
    BurgerOf(*_buildingBurgerHolder)->GetSauceHolder()->SetSauce(ProductId());
  }

 private:
  /// The bowl leaves: behind the hand it would seem that the fingers dip into it, and later that it is to be tapped.
  void TakeSpoonFromBowl() {
    const UniversalComponentsHolder& bowl = CurrentProductOf(*_buildingBurgerHolder)->ComponentsHolder();
    if (const auto spoon = bowl.GetData<engine::SceneObject>("Spoon")) spoon->SetActive(false);
    // Has to happen before the bowl is sent away: Fill hangs the heap on the child's spoon, so it
    // doesn't leave with the bowl.
    if (const auto sauce = bowl.GetData<engine::SceneObject>("Spoonful"))
      _buildingBurgerHolder->SauceSpoon()->Fill(*sauce);
    SendAwayCurrentProduct(*_buildingBurgerHolder);
  }

  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  VirtualCameras _cameras;
};
REFLECT(SaucePainting, AbstractPaintingGameplayStoryboard, _buildingBurgerHolder, _cameras)

/// The hand takes a spoonful and spreads it on the top bun; caramel onion goes onto the tower instead.
class AddSauceSpoon : public SimpleCinemaStoryBoard {
  REFLECTED(AddSauceSpoon)
 public:
  void WaitForGetAnimation(engine::Action<> onEnd) {
    // When EnterInner found no sauce there is nothing to play, and onEnd runs at once so that
    // whoever waits for it can go on.
    _sauceLayer ? Hand()->PlayGetSauceAnimation(std::move(onEnd)) : onEnd();
  }
  void WaitForSetAnimation(engine::Action<> onEnd) {
    _sauceLayer ? Hand()->PlaySetSauceAnimation(std::move(onEnd)) : onEnd();
  }

 protected:
  void EnterInner() override {
    _sauceInPlate = CurrentProductOf(*_buildingBurgerHolder);
    engine::SceneObject* target = _sauceInPlate ? ChooseLayer() : nullptr;
    // ExitInner tests the same field, so a step without a sauce leaves the burger and the hand
    // untouched.
    if (!_sauceLayer) {
      return engine::LogWarning("the set has no ", engine::EnumName(_buildingBurgerHolder->Product()), " to spread");
    }
    const UniversalComponentsHolder& bowl = _sauceInPlate->ComponentsHolder();
    const engine::Ref<engine::SceneObject> dipWp = bowl.GetData<engine::SceneObject>("DipWp");
    // The order matters: SetAddingRootWp copies the layer's position while it still lies on the
    // burger. PrepareSauce then hangs the layer on the hand and zeroes its local position, after
    // which the place to spread it would be lost.
    Hand()->SetAddingRootWp(_sauceLayer->Owner());
    Hand()->SetDipWp(dipWp.Get());
    Hand()->PrepareSauce(_sauceLayer.Get(), false);
    FollowWith(_camerasSauce, dipWp);
    FollowWith(_camerasBun, target);
    if (const auto spoon = bowl.GetData<engine::SceneObject>("Spoon")) spoon->SetActive(false);
  }

  void ExitInner() override {
    // Both fields are emptied for the next entry. ChooseLayer doesn't reset _holder for caramel
    // onion, so an old one would take the onion here, and an old _sauceLayer would get past the
    // check in EnterInner.
    const auto holder = std::exchange(_holder, nullptr);
    const auto sauce = std::exchange(_sauceLayer, nullptr);
    if (!sauce) return;
    const engine::Ref<IBurger> burger = BurgerOf(*_buildingBurgerHolder);
    // PrepareSauce has left the layer hanging on the hand, so it needs a new parent: the bun's
    // holder takes an ordinary sauce, the burger's root takes caramel onion.
    if (holder) {
      holder->SetSauce(sauce.Get());
    } else {
      sauce->Owner()->SetParent(burger->BurgerRoot());
    }
    burger->GetSauceHolder()->SetSauce(_buildingBurgerHolder->Product());
    // The hand isn't switched off on leaving; Dispose is handed to the burger's switcher under
    // AtNextStep.
    _buildingBurgerHolder->BuildingBurgerSwitcher().AddSwitcher(
        {BaseSwitcher::AtNextStep(), {this, [this] { Hand()->Dispose(); }}});
    _sauceInPlate->PlayAwayAnimation();
  }

 private:
  using SpoonSauceHolder = SceneParts::BuildingBurger::AddSpoonSauceHolder;

  engine::Ref<IAddSauceSpoon> Hand() const { return _buildingBurgerHolder->AddSauceSpoon(); }

  /// Gives what the sauce will lie on.
  engine::SceneObject* ChooseLayer() {
    const engine::Ref<IBurger> burger = BurgerOf(*_buildingBurgerHolder);
    if (_sauceInPlate->ProductId() == ProductId::SauceCaramelOnion) {
      // Taken before PlaceLayer, so that the camera gets the top of the tower as it was without
      // the onion.
      engine::SceneObject* top = burger->GetLastCompletedBurgerLayer()->TopWp();
      _sauceLayer = burger->GetBurgerLayer(BurgerLayerId::SauceCaramelOnion);
      burger->PlaceLayer(_sauceLayer.Get());
      return top;
    }
    const engine::Ref<BurgerLayer> bun = burger->GetBurgerLayer(BurgerLayerId::BunTop);
    // The bun may lack a holder, or the holder this sauce. Either way _sauceLayer stays empty,
    // which EnterInner reports.
    _holder = bun->ComponentsHolder().GetData<SpoonSauceHolder>(SpoonSauceHolder::Key);
    if (_holder) _sauceLayer = _holder->GetSauce(_sauceInPlate->ProductId());
    return bun->Owner();
  }

  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  VirtualCameras _camerasSauce, _camerasBun;

  engine::Ref<Product> _sauceInPlate;
  engine::Ref<SpoonSauceHolder> _holder;  // none for caramel onion
  engine::Ref<BurgerLayer> _sauceLayer;   // none outside the step, and when the set has no such sauce
};
REFLECT(AddSauceSpoon, SimpleCinemaStoryBoard, _buildingBurgerHolder, _camerasSauce, _camerasBun, WaitForGetAnimation,
        WaitForSetAnimation)

}  // namespace Kitchen::Storyboards::BuildingBurger
