// The fryer is switched on, heats up and is filled with oil.

#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/hold_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/common/lacks.h"
#include "kitchen/stations/hot/fryer/adding_oil.h"
#include "kitchen/stations/hot/fryer/deep_frying_set.h"
#include "kitchen/stations/hot/fryer/steps/fryer_step.h"

namespace Kitchen::Storyboards::HotProcessing::DeepFryer {

using engine::Action;
using engine::Ref;

/// A burger without a set of its own gets the onion rings.
class DeepFryerStart : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(DeepFryerStart)
 protected:
  void EnterInner() override {
    Station()->Init();
    const App::BurgerId ordered = _sceneController->RecipeHolder().BurgerId();
    // Looks for the data under the name that the factory forms for this burger. If there is none,
    // the id passed below is BaconCheeseburger, whose own data is not checked here.
    const bool hasSet = engine::Resources::HasData(SetsFactory::NameOf("[DeepFryingSet]", ordered));
    // Lets the holder load a set without knowing the factory. It captures this step, so it may be
    // called only while the step exists.
    const auto load = [this](App::BurgerId burger, engine::SceneObject* parent) {
      return _setsFactory->LoadHotProcessingDeepFryingSet(burger, parent);
    };
    Station()->ProductsSetHolder()->Init(load, hasSet ? ordered : App::BurgerId::BaconCheeseburger);
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<SetsFactory> _setsFactory;
};
REFLECT(DeepFryerStart, SimpleCinemaStoryBoard, _hotProcessingHolder, _sceneController, _setsFactory)

class DeepFryerSwitchOnSequence : public SequenceStoryBoard {
  REFLECTED(DeepFryerSwitchOnSequence)
};
REFLECT(DeepFryerSwitchOnSequence, SequenceStoryBoard)

/// The child taps the knob.
class SwitchOnAction : public FryerStep<AbstractTapGameplayStoryboard> {
  REFLECTED(SwitchOnAction)
 protected:
  InputManager::InputItems Items() override { return {Fryer()->SwitcherInputItem()}; }
};
REFLECT(SwitchOnAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)

class SwitchOnReaction : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(SwitchOnReaction)
 public:
  // The step lasts as long as the animation, since done is handed on to the fryer; Heating below
  // has no such callback.
  void SwitchOnAnimation(Action<> done) { Fryer()->SwitchOnAnimation(done); }
};
REFLECT(SwitchOnReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, SwitchOnAnimation)

/// The heat can't be awaited: the shot says how long it is watched.
class DeepFryerHeating : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(DeepFryerHeating)
 public:
  void Heating() { Fryer()->Heating(); }
};
REFLECT(DeepFryerHeating, SimpleCinemaStoryBoard, _hotProcessingHolder, Heating)

/// The child taps the bottle.
class PickOil : public FryerStep<AbstractTapGameplayStoryboard> {
  REFLECTED(PickOil)
 protected:
  void EnterInner() override {
    // Looked up once on entry and kept for Items(). It is empty if the set has no bottle.
    _inputItem = Station()->ProductsSetHolder()->GetProductInputItem(ProductId::SunflowerOil);
  }
  InputManager::InputItems Items() override {
    // Without a bottle the list has to be empty; putting the empty reference in it would give a
    // list of one item that doesn't exist.
    return _inputItem ? InputManager::InputItems{_inputItem} : InputManager::InputItems();
  }

 private:
  Ref<InputManager::IInputItem> _inputItem;
};
REFLECT(PickOil, AbstractTapGameplayStoryboard, _hotProcessingHolder)

class PutOil : public FryerStep<SequenceStoryBoard> {
  REFLECTED(PutOil)
 public:
  /// The bottle jumps over the fryer.
  void Init(Action<> done) {
    const auto set = Station()->ProductsSetHolder();
    // The tapped bottle gives the point at which the pouring one appears, so this must come before
    // its disposal. It is dereferenced unchecked, which is why CheckForAutoSkip looks for the same
    // product.
    Station()->AddingOil()->Init(Fryer()->DeepFryerCenterWp(), set->GetPickProduct(ProductId::SunflowerOil)->TopWp(),
                                 done);
    // Doesn't wait for done: the tapped bottle goes as soon as the other has been given its start.
    set->DisposeProduct(ProductId::SunflowerOil);
  }

 protected:
  bool CheckForAutoSkip() override {
    return Lacks(*this, Station()->ProductsSetHolder()->GetPickProduct(ProductId::SunflowerOil), "SunflowerOil");
  }
};
REFLECT(PutOil, SequenceStoryBoard, _hotProcessingHolder, Init)

/// The bottle tips while the child holds it, and the oil rises.
class PutOilAction : public FryerStep<AbstractHoldGameplayStoryboard> {
  REFLECTED(PutOilAction)
 protected:
  void EnterInner() override {
    _isActive = true;
    // Fetched before the base enters, so that Items() already has the bottle if the base asks for
    // it there.
    _inputItem = Station()->AddingOil()->GetOilInputItem();
    AbstractHoldGameplayStoryboard::EnterInner();
  }
  InputManager::InputItems Items() override { return {_inputItem}; }
  void OnUpdate() override {
    // The flag lets updates through only between entry and exit, so the controller's progress
    // isn't read outside the mini-game.
    if (_isActive) ShowProgress();
  }
  void ExitInner() override {
    // The mini-game ends in the frame in which the bottle is upright again.
    ShowProgress();
    _isActive = false;
  }

 private:
  // Two separate values: the hold progress sets only the tilt, the gameplay progress only the oil
  // level. With a hold of 0 and a gameplay progress of 1 the bottle gets tilt 0 and the fryer
  // filling 1.
  void ShowProgress() {
    Station()->AddingOil()->SetAddingTiltState(GameplayController()->HoldProgress());
    Fryer()->SetFillingValue(GameplayController()->GameplayProgress());
  }

  Ref<InputManager::IInputItem> _inputItem;
  bool _isActive = false;
};
REFLECT(PutOilAction, AbstractHoldGameplayStoryboard, _hotProcessingHolder)

class PutOilReaction : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(PutOilReaction)
 public:
  void Reaction(Action<> done) { Station()->AddingOil()->OilBottleOutAnimation(done); }

 protected:
  // Reaction only starts the bottle's way out and still needs AddingOil for it, so the disposal is
  // left to the exit.
  void ExitInner() override { Station()->AddingOil()->Dispose(); }
};
REFLECT(PutOilReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, Reaction)

}  // namespace Kitchen::Storyboards::HotProcessing::DeepFryer
