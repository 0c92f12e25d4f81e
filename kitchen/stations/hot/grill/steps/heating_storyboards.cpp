// The grill is chosen, switched on and heats up, and the raw food arrives.

#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/grill/grilling_set.h"
#include "kitchen/stations/hot/grill/raw_products.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

namespace {

// Prepares both sides of the grill for one burger: the raw food with the callback that places it,
// and the set that it is placed in. Both get the same burger id, so that the products and their
// spots belong together.
void LoadGrillSets(SceneParts::HotProcessing::IGrill& grill, const SetsFactory& sets, App::BurgerId burger) {
  const auto grilling = grill.Grilling();
  // Copies grilling, because a drop comes long after this function has returned and its locals are
  // gone.
  const auto place = [grilling](Ref<SimpleGrilledProduct> product, bool moveToZero) {
    grilling->PlaceProduct(product, moveToZero);
  };
  // A free function has no object of its own to tie the callback to, so it is tied to the factory.
  grill.RawProducts()->Init(
      [&](App::BurgerId id, SceneObject* parent) { return sets.LoadHotProcessingRawProductsSet(id, parent); }, burger,
      {&sets, place});
  // Loaded after the callback has been handed out. That is fine as long as nothing is placed while
  // the raw set is being prepared.
  grilling->LoadGrillingSet(
      [&](App::BurgerId id, SceneObject* parent) { return sets.LoadHotProcessingGrillingSet(id, parent); }, burger);
}

}  // namespace

// Gets the sets ready without asking the child for anything. GrillPick makes the same call on
// entry, so either step prepares the grill, and going through both loads the sets twice.
class GrillStart : public SimpleCinemaStoryBoard {
  REFLECTED(GrillStart)
 protected:
  void EnterInner() override {
    LoadGrillSets(*_hotProcessingHolder->Grill(), *_setsFactory, _sceneController->RecipeHolder().BurgerId());
  }

 private:
  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(GrillStart, SimpleCinemaStoryBoard, _setsFactory, _sceneController, _hotProcessingHolder)

/// The child taps the grill.
class GrillPick : public AbstractTapGameplayStoryboard {
  REFLECTED(GrillPick)
 protected:
  void EnterInner() override {
    // Done on entry and not on the tap, so the loading is started before the child has touched the
    // grill.
    LoadGrillSets(*_hotProcessingHolder->Grill(), *_setsFactory, _sceneController->RecipeHolder().BurgerId());
  }
  // The grill is the only thing listed, so it is the only thing offered for the tap.
  InputManager::InputItems Items() override { return {_hotProcessingHolder->Grill()->GrillBox()->GrillInputItem()}; }

 private:
  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(GrillPick, AbstractTapGameplayStoryboard, _setsFactory, _sceneController, _hotProcessingHolder)

class GrillOnCinema : public SequenceStoryBoard {
  // Adds nothing to the sequence that it derives from. The type of its own gives it a name of its
  // own in the REFLECT line.
  REFLECTED(GrillOnCinema)
};
REFLECT(GrillOnCinema, SequenceStoryBoard)

class GrillSwitchOn : public SequenceStoryBoard {
  // Also an empty sequence: which steps it plays, and in what order, is not fixed in this class.
  REFLECTED(GrillSwitchOn)
};
REFLECT(GrillSwitchOn, SequenceStoryBoard)

/// The child taps the knob.
class GrillSwitchOnAction : public AbstractTapGameplayStoryboard {
  REFLECTED(GrillSwitchOnAction)
 protected:
  // This step only asks for the tap. Turning the knob and heating the grill are left to the two
  // classes below, so each can be shown in its own shot.
  InputManager::InputItems Items() override {
    return {_hotProcessingHolder->Grill()->GrillBox()->GrillSwitcherInputItem()};
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(GrillSwitchOnAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)

class GrillSwitchOnReaction : public SimpleCinemaStoryBoard {
  REFLECTED(GrillSwitchOnReaction)
 public:
  // The empty action means that nobody is told when the knob has turned, so the length of the step
  // can't depend on it.
  void SwitcherOnAnimation() { _hotProcessingHolder->Grill()->GrillBox()->SwitcherOnAnimation({}); }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(GrillSwitchOnReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, SwitcherOnAnimation)

/// The heat can't be awaited: the shot says how long it is watched.
class GrillSwitchOnAnimation : public SimpleCinemaStoryBoard {
  REFLECTED(GrillSwitchOnAnimation)
 public:
  // Starts the heat and returns. The smoke is not tied to it and has to be started by its own
  // call.
  void GrillHeatOnAnimation() { _hotProcessingHolder->Grill()->GrillBox()->HeatOnAnimation({}); }
  void PlaySmokeFx() { _overlayController->OverlayParticles()->PlayGrillSmokeParticles(); }
  // Nothing in this class stops the smoke on leaving, so this has to be called. Grilling plays and
  // stops the same overlay particles.
  void StopSmokeFx() { _overlayController->OverlayParticles()->StopGrillSmokeParticles(); }

 private:
  engine::Injected<Overlay::OverlayController> _overlayController;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(GrillSwitchOnAnimation, SimpleCinemaStoryBoard, _overlayController, _hotProcessingHolder, GrillHeatOnAnimation,
        PlaySmokeFx, StopSmokeFx)

/// Only a look at the grill.
class GrillOverview : public SimpleCinemaStoryBoard {
  REFLECTED(GrillOverview)
};
REFLECT(GrillOverview, SimpleCinemaStoryBoard)

class GrillProductsOverview : public SimpleCinemaStoryBoard {
  REFLECTED(GrillProductsOverview)
 public:
  // Needs the raw set that LoadGrillSets prepares, so GrillStart or GrillPick must have run
  // before. ShowSet gets the callback and ends the wait.
  void ShowSetAnimation(Action<> done) { _hotProcessingHolder->Grill()->RawProducts()->ShowSet(done); }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(GrillProductsOverview, SimpleCinemaStoryBoard, _hotProcessingHolder, ShowSetAnimation)

}  // namespace Kitchen::Storyboards::HotProcessing
