// An ingredient is picked, and goes into the pan from its plate, on a spoon or on a knife.

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/products/product_heap.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/stations/hot/common/prepare_animation_transforms.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"
#include "kitchen/stations/hot/sauce/add/add_product_plate.h"
#include "kitchen/stations/hot/sauce/hot_steps/hot_sauce_step.h"
#include "kitchen/stations/hot/sauce/instruments/butter_and_spice.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using Storyboards::HotProcessing::Hints;

/// It is the turn of the ingredient that the recipe names.
class PickSauceInstrumentStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(PickSauceInstrumentStoryboard)
 public:
  // The instrument itself plays the pick-up and receives done, so each ingredient can take its own
  // time.
  void PickUp(Action<> done) { Station().CurrentInstrument()->PickUpAnimation(done); }

 protected:
  /// It becomes the current one. One that the set lacks leaves none, so the steps after this one are left out too.
  void CheckIngredient() override {
    Station().SetCurrentInstrument(_sceneController->RecipeSequentor().GetParam<ProductId>());
  }
  // Needs the current instrument that CheckIngredient has set, as its owner is dereferenced here.
  void EnterInner() override { FollowWith(_followCameras, Station().CurrentInstrument()->Owner()); }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  VirtualCameras _followCameras;
};
REFLECT(PickSauceInstrumentStoryboard, SequenceStoryBoard, _hotProcessingHolder, _sceneController, _followCameras,
        PickUp)

/// The child taps it.
class PickSauceHubInstrumentInputAction : public HotSauceStep<AbstractTapGameplayStoryboard> {
  REFLECTED(PickSauceHubInstrumentInputAction)
 protected:
  InputManager::InputItems Items() override { return {Station().CurrentInstrument()->InputItem()}; }
  TutorialSettings GetTutorialSettings() override {
    // The mascot's place is a part of the current instrument, so the hint moves with the
    // ingredient instead of using one fixed waypoint.
    return Hints({Station().CurrentInstrument()->InputItem()->Owner()}, PointingRight(InstrumentPart("MaskotWp")));
  }
};
REFLECT(PickSauceHubInstrumentInputAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)

/// Its plate is tipped over the pan.
class PutPlateStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(PutPlateStoryboard)
 public:
  // Fetched from the station in EnterInner, so none of the methods below may run earlier. The
  // member has the same name as its type, which is why the type is written with Sauce:: in front.
  Ref<Sauce::AddProductPlateAnimation> AddProductPlateAnimation;

  void SetPlateOnPosition(Action<> done) {
    // Switched on only now; EnterInner has already moved it to the pan and given it the plate.
    AddProductPlateAnimation->Owner()->SetActive(true);
    PrepareAnimationTransforms::Prepare(*_addPlate, *AddProductPlateAnimation, Pan()->TipPourWp(), done, true);
  }
  void PlayAddingAnimation(Action<> done) { AddProductPlateAnimation->AddIngredients(done); }
  void FinishAnimation(Action<> done) { AddProductPlateAnimation->FinishAnimation(done); }
  void Dispose() {
    AddProductPlateAnimation->Dispose();
    _addPlate->Dispose();
  }

 protected:
  // The result is dropped: looking the part up is the whole check that this instrument has a plate
  // of the right type.
  void CheckIngredient() override { InstrumentPart<AddProductPlate>("Plate"); }
  void EnterInner() override {
    _addPlate = InstrumentPart<AddProductPlate>("Plate");
    AddProductPlateAnimation = Station().AddProductPlateAnimation();
    AddProductPlateAnimation->Owner()->SetPosition(Pan()->RootWp()->Position());
    // The animation comes from the station and the plate from the ingredient, so the two are
    // joined anew at each entry.
    AddProductPlateAnimation->SetPlate(_addPlate->Owner());
    _addPlate->Initialize();
    // Set at entry, before PlayAddingAnimation can run. The animation picks the moment at which
    // the food leaves the plate, which is separate from the done of that step.
    AddProductPlateAnimation->SetReleaseContentCallback({this, &PutPlateStoryboard::ReleaseContent});
  }

 private:
  void ReleaseContent() {
    // The pan takes the heap before the plate releases it; the other way round, GetHeap would be
    // asked of a plate that has already let its content go.
    Pan()->AddProduct(_addPlate->GetHeap());
    _addPlate->ReleaseContent();
  }

  // The plate of the current ingredient, fetched again at each entry, since the next ingredient
  // brings another.
  Ref<AddProductPlate> _addPlate;
};
REFLECT(PutPlateStoryboard, SequenceStoryBoard, _hotProcessingHolder, SetPlateOnPosition, PlayAddingAnimation,
        FinishAnimation, Dispose)

/// A spoonful of it is strewn over the pan.
class AddSpiceSpoonStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(AddSpiceSpoonStoryboard)
 public:
  void Show(Action<> done) {
    // The same spoon is used in two places: here it appears at the ingredient's surface, and Pour
    // moves it to the pan. Each time the position is set before the animation starts.
    _spiceSpoonAnimation->Owner()->SetPosition(_spiceWp->Position());
    _spiceSpoonAnimation->Show(done);
  }
  void Pour(Action<> done) {
    _spiceSpoonAnimation->Owner()->SetPosition(Pan()->RootWp()->Position());
    // ShowSpice is passed apart from done, so the spice need not wait for the end of the pour to
    // appear in the pan.
    _spiceSpoonAnimation->Pour(done, {this, &AddSpiceSpoonStoryboard::ShowSpice});
  }

 protected:
  // Looked up only as a check; EnterInner fetches the same part again to keep it.
  void CheckIngredient() override { InstrumentPart("SurfaceWp"); }
  void EnterInner() override {
    _spiceSpoonAnimation = Instruments()->SpiceSpoonAnimation();
    _spiceWp = InstrumentPart("SurfaceWp");
    FollowWith(_followCameras, Station().CurrentInstrument()->Owner());
  }

 private:
  void ShowSpice() {
    // The colour comes first, so that the wrap is not raised to 1 while it still shows the colour
    // of an earlier spice. The spoon's meshes are passed along to be coloured as well.
    Pan()->SetSpiceColor(_sceneController->RecipeSequentor().GetParam<ProductId>(),
                         _spiceSpoonAnimation->ColoredMeshes());
    Pan()->UpdateSpiceWrap(1);
  }

  engine::Injected<KitchenSceneController> _sceneController;
  VirtualCameras _followCameras;

  Ref<SpiceSpoonAnimation> _spiceSpoonAnimation;
  Ref<SceneObject> _spiceWp;
};
REFLECT(AddSpiceSpoonStoryboard, SequenceStoryBoard, _hotProcessingHolder, _sceneController, _followCameras, Show, Pour)

/// A pat of butter is cut off, slides into the pan and melts.
class AddButterStoryboard : public HotSauceStep<SequenceStoryBoard> {
  REFLECTED(AddButterStoryboard)
 public:
  void Show(Action<> done) { _butterSlicing->Show(done); }
  void Cut(Action<> done) {
    // The next shot takes the pat over first: it would vanish with the knife.
    const auto end = [slicing = _butterSlicing, done] {
      done();
      slicing->Disable();
    };
    _butterSlicing->Cut({this, end});
  }
  void Slide(Action<> done) {
    const Ref<ButterSliding> sliding = Instruments()->ButterSliding();
    // The third argument is the offset from the move parent to the inverse one: with heights of
    // 1.5 and 2 it points 0.5 up. It is worked out here, before HandPatToPan changes the parent
    // and moves the pat.
    sliding->Init(Pan()->RootWp(), Pan()->ButterSlideWp(),
                  _butterInverseMoveParent->Position() - _butterMoveParent->Position(), _butterMoveParent);
    // Two separate callbacks: the first hands the pat to the pan, the second ends the step.
    sliding->Slide({this, &AddButterStoryboard::HandPatToPan}, done);
  }

 protected:
  void CheckIngredient() override { InstrumentPart("InverseMoveParent"); }
  void EnterInner() override {
    _butterSlicing = Instruments()->ButterSlicing();
    _butterMoveParent = InstrumentPart("MoveParent");
    _butterInverseMoveParent = InstrumentPart("InverseMoveParent");
    // Show and Cut work on this slicing, so it gets the ingredient's move parent at entry. The
    // follow target is asked for only afterwards.
    _butterSlicing->Init(_butterMoveParent);
    FollowWith(_followCameras, _butterSlicing->FollowTarget());
  }

 private:
  void HandPatToPan() {
    // The new parent has to be set first: the tween goes to local zero, which then means the pan's
    // root. Under the old parent the pat would glide to that parent's origin instead.
    _butterMoveParent->SetParent(&*Pan()->RootWp());
    engine::Tween::MoveLocal(_butterMoveParent, engine::vec3(0), 1);
    // Melting is triggered as the glide begins, not after it. The animator is looked up on the
    // current instrument, so the butter must still be the current ingredient.
    InstrumentPart<engine::Animator>("Animator")->SetTrigger("t_melt");
  }

  VirtualCameras _followCameras;

  Ref<ButterSlicing> _butterSlicing;
  Ref<SceneObject> _butterMoveParent, _butterInverseMoveParent;
};
REFLECT(AddButterStoryboard, SequenceStoryBoard, _hotProcessingHolder, _followCameras, Show, Cut, Slide)

/// The child pulls the knife down.
class SliceButterAction : public HotSauceStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(SliceButterAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    // The same slicing that AddButterStoryboard initialises, so the swipe acts on the butter set
    // up there.
    return Instruments()->ButterSlicing()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(SliceButterAction, AbstractSwypeGameplayStoryboard, _hotProcessingHolder)

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot
