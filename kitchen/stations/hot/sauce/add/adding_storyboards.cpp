/*
 * Runs the steps that bring a plate, bottle, jar or salt cellar to the bowl and empty it there.
 * The storyboards keep little state: they fetch rigs and carriers from the station, place the rig
 * at the bowl, and pass the sequence's callbacks on to the animations. Plate, jar and salt share
 * CarryOver, while the bottle is moved by the sauce tube. Preparation has to run first, since it
 * links carrier and rig, and Dispose last. The tap and swipe classes only supply input for the
 * rigs in use.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/stations/hot/common/prepare_animation_transforms.h"
#include "kitchen/stations/hot/sauce/add/add_product_plate.h"
#include "kitchen/stations/hot/sauce/add/brine.h"
#include "kitchen/stations/hot/sauce/add/salt.h"
#include "kitchen/stations/hot/sauce/add/sauce_tube.h"
#include "kitchen/stations/hot/sauce/sauce_layer.h"
#include "kitchen/stations/hot/sauce/sauce_step.h"

// How the ingredient that the child has picked gets into the bowl. Each class has its hooks in the order of a run.

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

namespace {

// Expects the rig to stand at the bowl already. It is switched on before the transforms are
// prepared, and the carrier is then led to the vessel's pouring marker.
void CarryOver(const IAddProductsContainer& vessel, const Sauce::Cold::IAddProduct& carrier, Sauce::AddingRig& rig,
               Action<> onComplete) {
  rig.Owner()->SetActive(true);
  SceneParts::HotProcessing::PrepareAnimationTransforms::Prepare(carrier, rig, vessel.TipPourWp(),
                                                                 std::move(onComplete), true);
}

}  // namespace

/// Its plate is tipped over the bowl.
class AddProductFromPlateStoryboard : public SauceStep<SequenceStoryBoard> {
  REFLECTED(AddProductFromPlateStoryboard)
 public:
  Ref<Sauce::AddProductPlateAnimation> AddProductPlateAnimation;  // the rig in use

  // Looks up plate and rig for the picked product; the other hooks use both without a test, so
  // this has to run first.
  void Prepare() {
    _addPlate = Station().GetAddPlate(PickedId());
    AddProductPlateAnimation = Station().AddProductPlateAnimation();
    AddProductPlateAnimation->Owner()->SetPosition(Bowl().RootWp()->Position());
    Replace(*_addPlate->Owner());
    AddProductPlateAnimation->SetPlate(_addPlate->Owner());
    AddProductPlateAnimation->PlayPickSfx();
    _addPlate->Initialize();
    // Comes after Initialize, so the spare is a copy of the seated heap, and well before the clip
    // releases the original.
    _addPlate->KeepRefill();
    AddProductPlateAnimation->SetReleaseContentCallback({this, &AddProductFromPlateStoryboard::ReleaseContent});
  }
  void SetPlateOnPosition(Action<> onComplete) {
    CarryOver(Bowl(), *_addPlate, *AddProductPlateAnimation, std::move(onComplete));
  }
  void PlayAddingAnimation(Action<> onComplete) {
    AddProductPlateAnimation->AddIngredients(std::move(onComplete));
    // The sound is timed separately from the clip, 0.6 s after the trigger, so a change to the
    // clip's timing needs a change here.
    Tween::Call(0.6f, {&*AddProductPlateAnimation, &Sauce::AddProductPlateAnimation::PlayDropToBowlSfx});
  }
  void FinishAnimation(Action<> onComplete) { AddProductPlateAnimation->FinishAnimation(std::move(onComplete)); }
  // The rig hides the plate along with itself; the plate then resets its support and goes home a
  // moment later.
  void Dispose() {
    AddProductPlateAnimation->Dispose();
    _addPlate->Dispose();
  }

 protected:
  // The lookup itself is the check, so its result is dropped.
  void CheckIngredient() override { Station().GetAddPlate(PickedId()); }

 private:
  void ReleaseContent() {
    // The bowl must get the heap before the plate's ReleaseContent below, which clears the plate's
    // reference; after that GetHeap would return null.
    if (const Ref<ProductHeap> heap = _addPlate->GetHeap()) Bowl().AddProduct(heap);
    Hub().CompleteProduct(PickedId(), 1);
    Bowl().UpdateBrineLayer();
    _addPlate->ReleaseContent();
  }

  Ref<Sauce::AddProductPlate> _addPlate;
};

// Behaves just like its parent, but is a type of its own for the scene data to name.
class AddOnionFromPlateStoryboard : public AddProductFromPlateStoryboard {
  REFLECTED(AddOnionFromPlateStoryboard)
};

/// Its bottle is squeezed, once for each tap.
class AddSauceStoryboard : public SauceStep<SequenceStoryBoard> {
  REFLECTED(AddSauceStoryboard)
 public:
  static constexpr int TotalNumberOfReactions = 3;

  void Prepare() {
    Tube().Prepare(Station().CurrentProduct()->Owner(), Part<SceneObject>("NeckWp"), Part<engine::Animator>("Animator"),
                   Stream());
    _currentNumberOfReactions = 0;
  }
  void PlaceOnPosition(Action<> onComplete) { Tube().MoveToPosition(Bowl().AddSauceWp(), std::move(onComplete)); }
  // The tube gets an empty callback and onComplete goes to a zero-length tween, so the sequence
  // moves on without waiting for the cap.
  void Open(Action<> onComplete) {
    Tube().Open({});
    Tween::Call(0, std::move(onComplete));
  }
  void PlayAnimation(Action<> onComplete) {
    // The count goes up before the division: three taps report 1/3, 2/3 and 1. Without the cast,
    // integer division would give 0, 0 and 1.
    Hub().CompleteProduct(PickedId(), static_cast<float>(++_currentNumberOfReactions) / TotalNumberOfReactions);
    // The puddle has to exist before the animation starts, since the bottle follows its spline
    // nodes; it is shown once the squeeze has begun.
    const Ref<Sauce::SaucePuddle> puddle = Bowl().PrepareNextPuddle(PickedId());
    Tube().PlaySaucingAnimation(std::move(onComplete), puddle->SplineNodes());
    puddle->Show();
    Bowl().UpdateBrineLayer();
  }
  void Dispose(Action<> onComplete) { Tube().Dispose(std::move(onComplete)); }

 protected:
  void CheckIngredient() override { Stream(); }

 private:
  Sauce::ISauceTube& Tube() const { return *Station().SauceTube(); }
  template <class T>
  Ref<T> Part(std::string_view key) const {
    // Finds a part of the current bottle by its key, so each bottle has to carry the keys used in
    // this class.
    const Ref<Sauce::Product> bottle = Station().CurrentProduct();
    return PartOf<T>(*bottle, bottle->UniversalComponentsHolder(), key);
  }
  Ref<SceneParts::BuildingBurger::SauceAnimations> Stream() const {
    return Part<SceneParts::BuildingBurger::SauceAnimations>("SauceAnimations");
  }

  int _currentNumberOfReactions = 0;
};

class AddSauceTapAction : public SauceStep<AbstractTapGameplayStoryboard> {
  REFLECTED(AddSauceTapAction)
 protected:
  InputManager::InputItems Items() override { return {Station().SauceTube()->InputItem()}; }
};

/// The jar is opened and poured.
class PourBrineStoryboard : public SauceStep<SequenceStoryBoard> {
  REFLECTED(PourBrineStoryboard)
 public:
  void PrepareJar() {
    Jar().Owner()->SetActive(true);
    Replace(*Jar().Owner());
    Rig().Owner()->SetPosition(Bowl().RootWp()->Position());
  }
  void Show(Action<> onComplete) { CarryOver(Bowl(), Jar(), Rig(), std::move(onComplete)); }
  void RemoveCap(Action<> onComplete) {
    Rig().OpenSFX();
    Jar().RemoveCap(std::move(onComplete));
  }
  // Jar and rig get the same two callbacks, but in a different parameter order. They are copied,
  // not moved, because a move into the first call would leave the second with an empty one.
  void Pour(Action<> onComplete) {
    const Action<> startPouring{this, &Self::StartPouring};
    Jar().Pour(onComplete, startPouring);
    Rig().Pour(startPouring, {}, onComplete);
  }
  void Dispose() {
    Jar().Dispose();
    Rig().Dispose();
  }

 protected:
  void CheckIngredient() override { Hub().GetProductPosition(ProductId::Brine); }

 private:
  Sauce::PouringBrine& Jar() const { return *Station().BrineJar(); }
  Sauce::BrineAnimation& Rig() const { return *Station().BrineAnimation(); }
  // Runs when the brine starts to flow, not at the end of the clip, so progress and the layer in
  // the bowl change along with the stream.
  void StartPouring() {
    Hub().CompleteProduct(ProductId::Brine, 1);
    Bowl().ShowBrineLayer();
  }
};

class SauceOpenJarAction : public SauceStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(SauceOpenJarAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return Station().BrineAnimation()->SwipeGameplayComponentsSettings();
  }
};

/// The salt cellar is shaken.
class AddSaltStoryboard : public SauceStep<SequenceStoryBoard> {
  REFLECTED(AddSaltStoryboard)
 public:
  void Prepare() {
    const Ref<Sauce::Saltcellar> saltcellar = Station().Saltcellar();
    saltcellar->Prepare();
    Replace(*saltcellar->Owner());
    Rig().Owner()->SetPosition(Bowl().RootWp()->Position());
    // The rig has to know the cellar before CarryOver and the shaking.
    Rig().Init(saltcellar);
    FollowWith(_camerasPlate, Bowl().RootWp());
  }
  void PlaceOnPosition(Action<> onComplete) {
    CarryOver(Bowl(), *Station().Saltcellar(), Rig(), std::move(onComplete));
  }
  void PlayAnimation(Action<> onComplete) {
    // The colour is set before the wrap is raised to 1, so the spice does not appear in an earlier
    // colour.
    Bowl().SetSpiceColor(PickedId(), {});
    Bowl().UpdateSpiceWrap(1);
    Rig().StartAdding(std::move(onComplete));
  }
  void Hide(Action<> onComplete) { Rig().Hide(std::move(onComplete)); }
  void FinishAnimation(Action<> onComplete) { Rig().FinishHide(std::move(onComplete)); }
  void Dispose() { Rig().Dispose(); }

 private:
  Sauce::SaltingAnimation& Rig() const { return *Station().SaltingAnimation(); }

  VirtualCameras _camerasPlate;
};

class SaltingTapAction : public SauceStep<AbstractTapGameplayStoryboard> {
  REFLECTED(SaltingTapAction)
 protected:
  InputManager::InputItems Items() override { return {Station().Saltcellar()->InputItem()}; }
};

// These entries name the storyboard base and not SauceStep, so the _hotProcessingHolder that comes
// from SauceStep is listed for each class; the onion class gets it through its parent.
REFLECT(AddProductFromPlateStoryboard, SequenceStoryBoard, _hotProcessingHolder, Prepare, SetPlateOnPosition,
        PlayAddingAnimation, FinishAnimation, Dispose)
REFLECT(AddOnionFromPlateStoryboard, AddProductFromPlateStoryboard)
REFLECT(AddSauceStoryboard, SequenceStoryBoard, _hotProcessingHolder, Prepare, PlaceOnPosition, Open, PlayAnimation,
        Dispose)
REFLECT(AddSauceTapAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)
REFLECT(PourBrineStoryboard, SequenceStoryBoard, _hotProcessingHolder, PrepareJar, Show, RemoveCap, Pour, Dispose)
REFLECT(SauceOpenJarAction, AbstractSwypeGameplayStoryboard, _hotProcessingHolder)
REFLECT(AddSaltStoryboard, SequenceStoryBoard, _hotProcessingHolder, _camerasPlate, Prepare, PlaceOnPosition,
        PlayAnimation, Hide, FinishAnimation, Dispose)
REFLECT(SaltingTapAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)

}  // namespace Kitchen::Storyboards::HotProcessing
