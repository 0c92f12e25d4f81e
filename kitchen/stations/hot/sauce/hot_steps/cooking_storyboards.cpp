// The stove is lit, and what is in the pan is fried and stirred.

#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/products/product_wrapping_data.h"
#include "kitchen/core/props/sauce_materials_config.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/core/switchers.h"
#include "kitchen/stations/hot/common/fly_to.h"
#include "kitchen/stations/hot/common/hot_processing_waypoints_holder.h"
#include "kitchen/stations/hot/common/pick_tool.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"
#include "kitchen/stations/hot/sauce/hot_steps/hot_sauce_step.h"
#include "kitchen/stations/hot/sauce/instruments/spatula_mixing.h"
#include "kitchen/stations/hot/sauce/pan/stove.h"
#include "sound/players/sauce_players.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using Storyboards::HotProcessing::Hints;

/// Sets out the pan and the ingredients of the sauce that the recipe names, until the sauce is finished.
class PrepareSauceHot : public HotSauceStep<Storyboards::AbstractPrepareCookingPhaseStoryboard> {
  REFLECTED(PrepareSauceHot)
 protected:
  void Prepare() override {
    // The recipe's current parameter is the sauce here; it becomes the station's sauce id and also
    // selects the instruments set.
    const auto sauce = _sceneController->RecipeSequentor().GetParam<ProductId>();
    const Ref<SceneObject> root = Instruments()->SetRootHot();
    Station().SetHubRoot(root);
    Station().SetSauceId(sauce);
    Pan()->Prepare();
    // The pan gets both configs before the later steps ask it for sauce materials and textures.
    Pan()->SetMaterialsConfig(_sauceMaterialsConfig.Get());
    Pan()->SetWrappigConfig(_wrappingConfig.Get());
    Instruments()->SetInstrumentsSet(_sauceFactory->CreateInstrumentsSet(sauce, &*root));
    // The clean-up keeps its own copy of the run number. If a second sauce is prepared before the
    // first clean-up is called, _runs is 2 while that callback still holds 1, so it returns early
    // and the pan and instruments of the second sauce stay.
    Station().Switcher().AddSwitcher(
        {Storyboards::BaseSwitcher::Never(), {this, [this, run = ++_runs] { PutAway(run); }}});
  }

 private:
  void PutAway(int run) {
    if (run != _runs) return;  // the next sauce has set them out before the camera cut
    Pan()->Dispose();
    Instruments()->Dispose();
  }

  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<ProductWrappingData> _wrappingConfig;
  engine::Injected<SauceMaterialsConfig> _sauceMaterialsConfig;
  engine::Injected<SauceFactory> _sauceFactory;
  // Raised by each Prepare; only the clean-up that holds the newest number may dispose of
  // anything.
  int _runs = 0;
};
// The base registered here is not the HotSauceStep template, so the inherited _hotProcessingHolder
// has to be listed along with the class's own fields.
REFLECT(PrepareSauceHot, Storyboards::AbstractPrepareCookingPhaseStoryboard, _hotProcessingHolder, _sceneController,
        _wrappingConfig, _sauceMaterialsConfig, _sauceFactory)

class HobOnStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(HobOnStoryboard)
 public:
  // The stove receives done, so it decides when this step is over.
  void TurnOn(Action<> done) { Station().Stove()->TurnOn(done); }
};
REFLECT(HobOnStoryboard, SequenceStoryBoard, _hotProcessingHolder, TurnOn)

/// The child taps the knob.
class TumblerAction : public HotSauceStep<AbstractTapGameplayStoryboard> {
  REFLECTED(TumblerAction)
 protected:
  InputManager::InputItems Items() override { return {Station().Stove()->InputItem()}; }
  TutorialSettings GetTutorialSettings() override {
    // The hint points at the owner of the same input item that Items offers, so the object shown
    // is the one that reacts to the tap.
    return Hints({Station().Stove()->InputItem()->Owner()}, PointingRight(_maskotWp));
  }

 private:
  Ref<SceneObject> _maskotWp;
};
REFLECT(TumblerAction, AbstractTapGameplayStoryboard, _hotProcessingHolder, _maskotWp)

class HobOnAnimationStoryboard : public HotSauceStep<SimpleCinemaStoryBoard> {
  REFLECTED(HobOnAnimationStoryboard)
 public:
  void TurnOn(Action<> done) {
    // HeatUp takes no callback, so the step does not learn when the heat is up; a timer of 1 calls
    // done instead.
    Station().Stove()->HeatUp();
    Tween::Call(1, done);
  }
};
REFLECT(HobOnAnimationStoryboard, SimpleCinemaStoryBoard, _hotProcessingHolder, TurnOn)

class HobOffStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(HobOffStoryboard)
 public:
  // Reverses both TurnOn and HeatUp in one call. It takes no callback, so the sequence does not
  // wait for the stove here.
  void TurnOff() {
    Station().Stove()->TurnOff();
    Station().Stove()->HeatDown();
  }
};
REFLECT(HobOffStoryboard, SequenceStoryBoard, _hotProcessingHolder, TurnOff)

/// The onions turn brown.
class SauceFryingStoryboard : public HotSauceStep<SimpleCinemaStoryBoard> {
  REFLECTED(SauceFryingStoryboard)
 public:
  void ProcessFrying(Action<> done) {
    // Set before the tween starts, so that its first update already works on the caramel onion
    // texture.
    Pan()->SetSauceTexture(ProductId::SauceCaramelOnion);
    // Progress runs from 0 to 1 over a duration of 3. The getter returns a constant 0, so each run
    // starts from the beginning, wherever an earlier one ended.
    Tween::Value(
        this, [] { return 0.0f; }, [this](float progress) { Pan()->UpdateFryingTexture(progress); }, 1, 3)
        .OnComplete(done);
  }
};
REFLECT(SauceFryingStoryboard, SimpleCinemaStoryBoard, _hotProcessingHolder, ProcessFrying)

/// The grill's spatula is offered at the stove.
class GrabSpatulaStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(GrabSpatulaStoryboard)
 public:
  bool GetAllowAutoPlay() const override { return false; }
  // Show and PickTool both use the tool that EnterInner fetches, so neither may run before the
  // step is entered.
  void Show(Action<> done) { _pickTool->ShowTool(ToolId::Spatula, done); }
  void PickTool(Action<> done) { _pickTool->PickedTool(ToolId::Spatula, done); }

 protected:
  void EnterInner() override {
    const auto& wps = _hotProcessingHolder->WaypointsHolder()->PickToolWps().SauceWps();
    _pickTool = _hotProcessingHolder->Grill()->PickTool();
    // The pick tool belongs to the grill. It is given the sauce waypoints at each entry, before
    // Show, or the spatula would use whatever waypoints it was last given.
    _pickTool->InitWps(wps.ShowWp(), wps.HideWp());
  }

 private:
  Ref<IPickTool> _pickTool;
};
REFLECT(GrabSpatulaStoryboard, SequenceStoryBoard, _hotProcessingHolder, Show, PickTool)

class PickSpatulaAction : public HotSauceStep<AbstractTapGameplayStoryboard> {
  REFLECTED(PickSpatulaAction)
 protected:
  InputManager::InputItems Items() override {
    // Asks the grill for the pick tool again, as the _pickTool of GrabSpatulaStoryboard is private
    // to that step. The waypoints set there belong to the tool and hold here too.
    return {_hotProcessingHolder->Grill()->PickTool()->GetToolInputItem(ToolId::Spatula)};
  }
  TutorialSettings GetTutorialSettings() override {
    return Hints({_hotProcessingHolder->Grill()->PickTool()->GetTutorialObject(ToolId::Spatula)},
                 PointingRight(_hotProcessingHolder->WaypointsHolder()->PickToolWps().SauceWps().MaskotWp()));
  }
};
REFLECT(PickSpatulaAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)

/// Brings the spatula into the pan, and takes it out when its members have stirred.
class HotSauceMixingStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(HotSauceMixingStoryboard)
 public:
  // Has to run before the other steps of this class: PlaceSpatulaOnPlace and HideSpatula
  // dereference the spatula fetched here.
  void Prepare() {
    _spatula = Instruments()->GrabbableSpatula();
    // The mesh on the spatula gets the same sauce id that the frying step gives to the pan.
    Pan()->SetSauceMaterial(ProductId::SauceCaramelOnion, _spatula->SauceMesh());
  }
  void PlaceSpatulaOnPlace(Action<> done) {
    const Ref<SceneObject> spatula = _spatula->Owner();
    // Moved to the start before it is switched on; otherwise it could be seen for a moment where
    // it was last left, such as high up after HideSpatula.
    spatula->SetPosition(Pan()->SpatulaStartWp()->Position());
    spatula->SetActive(true);
    // Called when the flight ends. The mixing takes hold of the spatula only after FlyTo has
    // finished with it, and done comes last, so the next step finds the mixing initialised. done
    // is captured by copy because this method has returned by then.
    const auto startStirring = [this, done] {
      Instruments()->SpatulaMixing()->Init(_spatula, Pan(), Pan()->RotationTransforms());
      done();
    };
    FlyTo(spatula, *Pan()->SpatulaWp(), {this, startStirring});
  }
  // Lifts the spatula by 3 from wherever the stirring left it. With the cubic ease it has risen
  // only 0.375 at half time (0.5 cubed, times 3).
  void HideSpatula(Action<> done) {
    // It starts slowly, or it would be out of the picture within a frame.
    Tween::MoveY(_spatula->Owner(), 3, 1).SetRelative().SetEase(engine::Ease::InCubic).OnComplete(done);
  }
  // Ends the mixing that began with Init when the spatula landed in PlaceSpatulaOnPlace.
  void Dispose() { Instruments()->SpatulaMixing()->Dispose(); }

 private:
  Ref<GrabbableSpatula> _spatula;
};
REFLECT(HotSauceMixingStoryboard, SequenceStoryBoard, _hotProcessingHolder, Prepare, PlaceSpatulaOnPlace, HideSpatula,
        Dispose)

/// The child stirs.
class SpatulaMixing : public HotSauceStep<AbstractTraceDistanceGameplayStoryboard> {
  REFLECTED(SpatulaMixing)
 protected:
  // The spatula's own object serves as the tip whose path is measured.
  Ref<SceneObject> TipWp() override { return Instruments()->GrabbableSpatula()->Owner(); }
  // Relies on the mixing's Init, which HotSauceMixingStoryboard calls once the spatula is in the
  // pan.
  void ProgressUpdated(float progress) override { Instruments()->SpatulaMixing()->Process(progress); }
  // The sound follows the input, not the progress: it starts when input starts and stops when
  // input ends.
  void InputStarted() override { _sfxHandler->PlaySFX(Sound::HotSauceSfxPlayer::Stir); }
  void InputEnded() override { _sfxHandler->StopSFX(Sound::HotSauceSfxPlayer::Stir); }
  void ExitInner() override {
    HotSauceStep::ExitInner();
    // The smoke is switched off on every exit, whatever progress was reached.
    Instruments()->SpatulaMixing()->DisableSmokeFx();
  }

 private:
  Ref<Sound::UniversalSFXHandler> _sfxHandler;
};
REFLECT(SpatulaMixing, AbstractTraceDistanceGameplayStoryboard, _hotProcessingHolder, _sfxHandler)

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot
