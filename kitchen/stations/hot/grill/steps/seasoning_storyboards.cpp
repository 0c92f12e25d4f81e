// Salt, pepper and cheese.

#include "app/helpers/list_extensions.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/grill/hands/cheese_place_to_cutlet.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

using SceneParts::HotProcessing::ISalting;

/// Hands turn a mill over one product, if possible one that has had none yet.
class AbstractSeasoning : public SimpleCinemaStoryBoard {
  REFLECTED(AbstractSeasoning)
 public:
  void StartSpin(Action<> done) { Mill()->StartSpin(done); }

 protected:
  // The same mill rig serves salt and pepper; the derived classes tell it which by the product id.
  Ref<ISalting> Mill() const { return _hotProcessingHolder->Grill()->Salting(); }
  // The lookup writes its find into _currentProduct, which the derived classes later hand to the
  // mill. When it finds nothing, the method logs that and leaves before the cameras are aimed.
  void EnterInner() override {
    if (!_hotProcessingHolder->Grill()->Grilling()->TryGetRandomUnsaltedProduct(_currentProduct, true)) {
      return engine::LogInfo("Have no unsalted products");
    }
    FollowWith(_cameras, SpotOf(_currentProduct));
  }
  void ExitInner() override {
    // The mill is cleared through the switcher under AtNextStep, not on exit. Mill() is called
    // inside the lambda, so the rig is looked up when that moment comes.
    _kitchenSceneController->CommonSwitcher().AddSwitcher(
        {BaseSwitcher::AtNextStep(), {this, [this] { Mill()->Dispose(); }}});
  }

  // Set by EnterInner and read by StartSalting in the derived classes, so salting has to start
  // after the step is entered.
  Ref<SimpleGrilledProduct> _currentProduct;

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  engine::Injected<KitchenSceneController> _kitchenSceneController;
  VirtualCameras _cameras;
};
REFLECT(AbstractSeasoning, SimpleCinemaStoryBoard, _hotProcessingHolder, _kitchenSceneController, _cameras, StartSpin)

class Salting : public AbstractSeasoning {
  REFLECTED(Salting)
 public:
  // Salt runs in the Short mode and has a separate EndSalting hook to finish it.
  void StartSalting() { Mill()->StartSalting(ProductId::Salt, _currentProduct, ISalting::SaltingMode::Short); }
  void EndSalting(Action<> done) { Mill()->EndSalting(done); }
};
REFLECT(Salting, AbstractSeasoning, StartSalting, EndSalting)

class Peppering : public AbstractSeasoning {
  REFLECTED(Peppering)
 public:
  // Pepper runs in the Full mode, and this class offers no hook to end it.
  void StartSalting() { Mill()->StartSalting(ProductId::Pepper, _currentProduct, ISalting::SaltingMode::Full); }
};
REFLECT(Peppering, AbstractSeasoning, StartSalting)

/// A hand lays a slice of the cheese that was picked last on a patty; a second patty has its slice already.
class CheeseSlicePlaceToCutlet : public SimpleCinemaStoryBoard {
  REFLECTED(CheeseSlicePlaceToCutlet)
 public:
  void WaitForAnimationEnd(Action<> done) {
    _hotProcessingHolder->Grill()->CheeseSliceToCutlet()->WaitForAnimationEnd(done);
  }

 protected:
  // Picks the patty to cover, and the one already covered if there are two. With both meatballs on
  // the grill, RemoveRandomItem takes one out as _productToProcess, one is left, and GetRandomItem
  // returns that one as _processedProduct. With a single cutlet the list is empty after the first
  // pick, and _processedProduct is not assigned.
  void EnterInner() override {
    const auto grill = _hotProcessingHolder->Grill();
    std::vector<Ref<SimpleGrilledProduct>> patties = grill->Grilling()->GetProducts(_productIds);
    // "there is no product to lay the cheese on"
    if (patties.empty()) return engine::LogWarning("Отсутствует продукт для выкладывания сыра");
    // Has to remove its pick, not just read it, or the second draw could return the same patty.
    _productToProcess = App::ListExtensions::RemoveRandomItem(patties);
    if (!patties.empty()) _processedProduct = App::ListExtensions::GetRandomItem(patties);

    FollowWith(_cameras, _productToProcess->Root());
    // The cheese is the raw product picked last. The lambda goes through the virtual CreateSlice,
    // so a derived class can change the slice and keep the rest of this step. The covered patty
    // may be null, which tells the rig that there is one patty only.
    grill->CheeseSliceToCutlet()->Init(
        grill->CurrentRawProductId(),
        [this](ProductId cheese, SceneObject* parent) { return CreateSlice(*_grillFactory, cheese, parent); },
        _processedProduct ? _processedProduct->Root() : nullptr, _productToProcess->Root());
  }
  // The slice must go on living with the patty after this step, so its reactions are handed to the
  // grilling: one for frying, one for when the patty is handled. The removal steps later fetch the
  // second through AdditionalProductReaction.
  void ExitInner() override {
    const auto grilling = _hotProcessingHolder->Grill()->Grilling();
    const auto slices = _hotProcessingHolder->Grill()->CheeseSliceToCutlet();
    // The lambdas hold the slices' Ref by value and do not go through this storyboard's fields.
    // They may run after the Dispose below, so both reactions have to keep working on a disposed
    // rig.
    grilling->SetFryingAction({this, [slices] { slices->FryingAnimation(); }});
    grilling->SetAdditionalProductReaction({this, [slices] { slices->AdditionalProductReaction(); }});
    slices->Dispose();
  }
  // The factory is passed in because _grillFactory is private and overrides cannot reach it.
  virtual SceneObject* CreateSlice(const GrillFactory& factory, ProductId cheese, SceneObject* parent) const {
    return factory.CreateCheeseSlice(cheese, parent);
  }

 private:
  engine::Injected<GrillFactory> _grillFactory;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _cameras;
  // One list covers both layouts, a single cutlet or two meatballs; EnterInner works with
  // whichever of them GetProducts returns.
  std::vector<ProductId> _productIds{ProductId::Cutlet, ProductId::MeatballFirst, ProductId::MeatballSecond};
  Ref<SimpleGrilledProduct> _productToProcess, _processedProduct;
};
REFLECT(CheeseSlicePlaceToCutlet, SimpleCinemaStoryBoard, _grillFactory, _hotProcessingHolder, _cameras, _productIds,
        WaitForAnimationEnd)

/// The same for a smashed patty: on one so wide and thin, cheese melts in its own way.
class CheeseSlicePlaceToFlatted : public CheeseSlicePlaceToCutlet {
  REFLECTED(CheeseSlicePlaceToFlatted)
 protected:
  SceneObject* CreateSlice(const GrillFactory& factory, ProductId cheese, SceneObject* parent) const override {
    return factory.CreateFlattedCheeseSlice(cheese, parent);
  }
};
REFLECT(CheeseSlicePlaceToFlatted, CheeseSlicePlaceToCutlet)

/// Two hands hold a block of the cheese that was picked last over the patty; its members break a piece off.
class CheesePlaceToCutletSequence : public SequenceStoryBoard {
  REFLECTED(CheesePlaceToCutletSequence)
 public:
  // Has to match the name of the marker on the patty where the cheese goes.
  static constexpr const char* OnTopWpName = "OnTopWp";

  void Prepare(Action<> done) { _hotProcessingHolder->Grill()->CheesePlaceToCutlet()->Prepare(done); }

 protected:
  // Skips the whole sequence when there is no cutlet. EnterInner relies on this, as it uses the
  // cutlet without a test of its own.
  bool CheckForAutoSkip() override {
    return Lacks(*this, _hotProcessingHolder->Grill()->Grilling()->GetProduct(ProductId::Cutlet), "Cutlet");
  }
  void EnterInner() override {
    const auto grill = _hotProcessingHolder->Grill();
    const auto hands = grill->CheesePlaceToCutlet();
    FollowWith(_cameras, hands->CameraFollowWp());
    // The cameras follow one marker of the hands and look at another, so both the position and the
    // aim of the shot come from the rig.
    for (const auto& camera : _cameras) camera->SetLookAt(hands->CameraLookAtWp().Get());
    // The hands get the place on top of the patty, the cheese picked last and a way to create the
    // block. The swipe and the reaction below use the same rig, so this has to come before them.
    hands->Init(grill->Grilling()->GetProduct(ProductId::Cutlet)->GetWp(OnTopWpName), grill->CurrentRawProductId(),
                [this](ProductId cheese, SceneObject* parent) {
                  return _productsFactory->CreateCheeseToBreak(cheese, parent);
                });
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  engine::Injected<ProductsFactory> _productsFactory;
  VirtualCameras _cameras;
};
REFLECT(CheesePlaceToCutletSequence, SequenceStoryBoard, _hotProcessingHolder, _productsFactory, _cameras, Prepare)

class BreakCheeseAction : public AbstractSwypeGameplayStoryboard {
  REFLECTED(BreakCheeseAction)
 protected:
  // The swipe is described by the hands' rig, which the enclosing sequence has set up on entry.
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return _hotProcessingHolder->Grill()->CheesePlaceToCutlet()->SwipeGameplayComponentsSettings();
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(BreakCheeseAction, AbstractSwypeGameplayStoryboard, _hotProcessingHolder)

class BreakCheeseReaction : public SimpleCinemaStoryBoard {
  REFLECTED(BreakCheeseReaction)
 public:
  void Reaction(Action<> done) { _hotProcessingHolder->Grill()->CheesePlaceToCutlet()->Reaction(done); }

 protected:
  // Puts the hands away, so this has to be the last member of the sequence that uses them.
  void ExitInner() override { _hotProcessingHolder->Grill()->CheesePlaceToCutlet()->Dispose(); }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(BreakCheeseReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, Reaction)

/// The wrapped slice comes into view; its members unwrap it.
class CheeseSlicesUnpackSequence : public SequenceStoryBoard {
  REFLECTED(CheeseSlicesUnpackSequence)
 protected:
  // Starts the life of the pack, which the swipe and reaction classes below share. They fetch it
  // from the grill and do not set it up themselves.
  void EnterInner() override {
    const auto pack = _hotProcessingHolder->Grill()->CheeseSlicesUnpack();
    FollowWith(_cameras, pack->ProductTransform());
    pack->Init();
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _cameras;
};
REFLECT(CheeseSlicesUnpackSequence, SequenceStoryBoard, _hotProcessingHolder, _cameras)

/// Which of the two swipes on the pack a step asks for.
ENUM(TipType, Unpack = 0, PullOut = 1)

class CheeseSlicesUnpackAction : public AbstractSwypeGameplayStoryboard {
  REFLECTED(CheeseSlicesUnpackAction)
 protected:
  // One class serves both swipes, told apart by _tipType. A value that is neither, such as 2,
  // passes both tests, is logged, and yields default settings.
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    const auto pack = _hotProcessingHolder->Grill()->CheeseSlicesUnpack();
    if (_tipType == TipType::Unpack) return pack->UnpackSwipeSettings();
    if (_tipType == TipType::PullOut) return pack->PullOutSwipeSettings();
    engine::LogWarning("Unknown TipType: ", static_cast<int>(_tipType));
    return {};
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  TipType _tipType = TipType::Unpack;
};
REFLECT(CheeseSlicesUnpackAction, AbstractSwypeGameplayStoryboard, _hotProcessingHolder, _tipType)

class CheeseSlicesUnpackReaction : public SimpleCinemaStoryBoard {
  REFLECTED(CheeseSlicesUnpackReaction)
 public:
  // Leaves the pack in place on exit, so that another swipe can follow.
  void OpenPackAnimation(Action<> done) {
    _hotProcessingHolder->Grill()->CheeseSlicesUnpack()->OpenPackAnimation(done);
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(CheeseSlicesUnpackReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, OpenPackAnimation)

class CheeseSlicesFinishReaction : public SimpleCinemaStoryBoard {
  REFLECTED(CheeseSlicesFinishReaction)
 public:
  // The same call as in CheeseSlicesUnpackReaction; nothing in it tells the pack which swipe came
  // before.
  void OpenPackAnimation(Action<> done) {
    _hotProcessingHolder->Grill()->CheeseSlicesUnpack()->OpenPackAnimation(done);
  }
  void WaitForAnimationEnd(Action<> done) {
    _hotProcessingHolder->Grill()->CheeseSlicesUnpack()->WaitForAnimationEnd(done);
  }

 protected:
  // The pack is disposed of here and in no other of these steps, so this one has to close the
  // sequence.
  void ExitInner() override { _hotProcessingHolder->Grill()->CheeseSlicesUnpack()->Dispose(); }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(CheeseSlicesFinishReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, OpenPackAnimation,
        WaitForAnimationEnd)

}  // namespace Kitchen::Storyboards::HotProcessing
