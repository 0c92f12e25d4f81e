// Oil is poured into the pan, and the finished sauce out of it.

#include "engine/animation/animator.h"
#include "engine/core/approximately.h"
#include "engine/data/codecs.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/props/sauce_materials_config.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/hold_gameplay_storyboard.h"
#include "kitchen/stations/hot/common/prepare_animation_transforms.h"
#include "kitchen/stations/hot/sauce/hot_steps/hot_sauce_step.h"
#include "kitchen/stations/hot/sauce/instruments/pouring.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

/// Opens the bottle and brings it over the pan.
class PouringLiquidStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(PouringLiquidStoryboard)
 public:
  void PlaceOnPosition(Action<> done) {
    _pouringLiquid->Open();
    // The bottle is passed twice, as both the thing to place and the owner of the animation;
    // PutPlateStoryboard passes two different objects there.
    PrepareAnimationTransforms::Prepare(*_pouringLiquid, *_pouringLiquid, Pan()->LiquidPourWp(), done, true);
  }
  void Hide(Action<> done) { _pouringLiquid->Hide(done); }

 protected:
  void CheckIngredient() override {
    // The result is dropped; the lookup is the check that the current ingredient can be poured
    // from.
    InstrumentPart("MoveParent");
    // Tells the pan which liquid is coming before PorLiquidAction reports any amount of it.
    Pan()->InitLiquid(_sceneController->RecipeSequentor().GetParam<ProductId>());
  }
  void EnterInner() override {
    _pouringLiquid = Instruments()->PouringLiquid();
    _pouringLiquid->Owner()->SetPosition(Pan()->RootWp()->Position());
    // The pouring helper belongs to the instruments set, while the moving parent, animator and
    // input item are those of the current ingredient, so they are wired together at each entry.
    _pouringLiquid->Init(InstrumentPart("MoveParent"), InstrumentPart<engine::Animator>("Animator"),
                         Station().CurrentInstrument()->InputItem());
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;

  Ref<PouringLiquid> _pouringLiquid;
};
REFLECT(PouringLiquidStoryboard, SequenceStoryBoard, _hotProcessingHolder, _sceneController, PlaceOnPosition, Hide)

/// Brings the pan over the dish.
class SaucePourOutStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(SaucePourOutStoryboard)
 public:
  void PlaceOnPosition(Action<> done) {
    const Ref<PouringPan> pouringPan = Instruments()->PouringPan();
    pouringPan->Owner()->SetActive(true);  // an earlier sauce has sent it away
    pouringPan->Owner()->SetPosition(Instruments()->PourOutPlate()->RootWp()->Position());
    // The visible pan is hung under the waypoint before PlaceOnPosition receives that waypoint, so
    // it goes along with any move of it.
    Pan()->VisualRoot()->SetParent(&*Pan()->PourOutWp());
    pouringPan->PlaceOnPosition(Pan()->PourOutWp(), done);
  }

 protected:
  void EnterInner() override {
    // The dish gets its sauce look before it is enabled, so an earlier look is not shown.
    Instruments()->PourOutPlate()->InitVisual(*_materialsConfig, ProductId::SauceCaramelOnion);
    Instruments()->PourOutPlate()->Enable();
  }

 private:
  engine::Injected<SauceMaterialsConfig> _materialsConfig;
};
REFLECT(SaucePourOutStoryboard, SequenceStoryBoard, _hotProcessingHolder, _materialsConfig, PlaceOnPosition)

/// The child holds something to tip it, until all has run out.
class AbstractPouringAction : public HotSauceStep<AbstractHoldGameplayStoryboard> {
  // Derived classes supply Items and Pour; this class calls Pour while the step is active and sees
  // to it that the closing call reports the pour as finished.
  REFLECTED(AbstractPouringAction)
 protected:
  /// Every frame; both from 0 to 1.
  virtual void Pour(float tilt, float poured) = 0;

  TutorialSettings GetTutorialSettings() override {
    // Shakes the first input item, so Items must not return an empty list.
    return Gameplays::Common::GameplayTutorialSettings(
        Gameplays::ShakeTutorialLayerSettings({Items().front()->Transform()}, 1),
        Gameplays::MaskotTutorialLayerSettings(_maskotWp, _maskotAction));
  }
  void EnterInner() override {
    // Raised at each entry, because the end of the previous pour has lowered it.
    _isActive = true;
    HotSauceStep::EnterInner();
  }
  void OnUpdate() override {
    if (!_isActive) return;
    const auto hold = GameplayController();
    // The tutorial goes as soon as the item is tipped at all.
    if (hold->HoldProgress() > 0) InterruptTutorial();
    Pour(hold->HoldProgress(), hold->GameplayProgress());
    // Tested after Pour, so the frame that reaches 1 is still passed on; later frames are ignored.
    if (engine::Approximately(hold->GameplayProgress(), 1)) _isActive = false;
  }
  void ExitInner() override {
    // A skip or one long frame ends the mini-game before its end was seen here; the stream must not run on.
    if (std::exchange(_isActive, false)) Pour(0, 1);
  }

 private:
  Ref<SceneObject> _maskotWp;
  Gameplays::MaskotTutorialLayerAction _maskotAction = Gameplays::MaskotTutorialLayerAction::ShowToRight;

  bool _isActive = false;
};
REFLECT(AbstractPouringAction, AbstractHoldGameplayStoryboard, _hotProcessingHolder, _maskotWp, _maskotAction)

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot

namespace Kitchen::Storyboards::HotProcessing::DeepFryer {

using SceneParts::HotProcessing::Sauce::Hot::AbstractPouringAction;

/// The bottle, into the pan.
class PorLiquidAction : public AbstractPouringAction {
  REFLECTED(PorLiquidAction)
 protected:
  InputManager::InputItems Items() override { return {Instruments()->PouringLiquid()->InputItem()}; }
  void Pour(float tilt, float poured) override {
    // The hold sets the tilt of the bottle, while the amount goes to the pan. Letting go lowers
    // the first without taking back the second.
    Instruments()->PouringLiquid()->SetAddingTiltState(tilt);
    Pan()->ProcessLiquid(_sceneController->RecipeSequentor().GetParam<ProductId>(), poured);
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
};
// _hotProcessingHolder is not repeated here, since the registered base AbstractPouringAction lists
// it.
REFLECT(PorLiquidAction, AbstractPouringAction, _sceneController)

/// The pan, into the dish.
class PorOutAction : public AbstractPouringAction {
  REFLECTED(PorOutAction)
 protected:
  InputManager::InputItems Items() override { return {Instruments()->PouringPan()->InputItem()}; }
  void Pour(float tilt, float poured) override {
    Instruments()->PouringPan()->SetAddingTiltState(tilt);
    // Unlike the bottle, the pan needs both values: the tilt and how much has already gone.
    Instruments()->PouringPan()->Empty(tilt, poured);
    if (poured > 0) Instruments()->PourOutPlate()->Process(poured);  // until then the dish is empty
    // What Drain returns is handed to the dish piece by piece. The closing call from ExitInner
    // comes through here too, so after a skip Drain still gets a poured value of 1.
    for (const auto& food : Pan()->Drain(tilt, poured)) Instruments()->PourOutPlate()->Catch(food);
  }
};
REFLECT(PorOutAction, AbstractPouringAction)

}  // namespace Kitchen::Storyboards::HotProcessing::DeepFryer
