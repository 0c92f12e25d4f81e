// The griddle comes onto the grill and is buttered; loose pieces are tipped onto it and stirred.

#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_heap.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/painting_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/griddle/butter_painting.h"
#include "kitchen/stations/hot/griddle/steps/griddle_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

// Brings the griddle into view and sets it on the grill; TeppanWaitForPick takes the tap that
// picks it.
class TeppanPick : public GriddleStep<SequenceStoryBoard> {
  REFLECTED(TeppanPick)
 public:
  // The empty action means that no one is told when the griddle has arrived. The same holds for
  // PlaceOnGrill.
  void ShowTeppan() { Body()->Show({}); }
  void PlaceOnGrill() { Body()->PlaceOnGrill({}); }
};
REFLECT(TeppanPick, SequenceStoryBoard, _hotProcessingHolder, ShowTeppan, PlaceOnGrill)

class TeppanWaitForPick : public GriddleStep<AbstractTapGameplayStoryboard> {
  REFLECTED(TeppanWaitForPick)
 protected:
  InputManager::InputItems Items() override { return {Body()->SelectButton()}; }
  TutorialSettings GetTutorialSettings() override {
    // The object that shakes and the place of the mascot both come from the griddle body, so the
    // hint fits whichever body is in use.
    return Hints({Body()->TutorialShakeRoot()},
                 Gameplays::MaskotTutorialLayerSettings(Body()->TutorialMaskotRoot(),
                                                        Gameplays::MaskotTutorialLayerAction::ShowToLeft));
  }
};
REFLECT(TeppanWaitForPick, AbstractTapGameplayStoryboard, _hotProcessingHolder)

class TeppanPickReaction : public SimpleCinemaStoryBoard {
  // Adds nothing to its base. It does not touch the griddle, so it has no holder to list.
  REFLECTED(TeppanPickReaction)
};
REFLECT(TeppanPickReaction, SimpleCinemaStoryBoard)

class TeppanButter : public GriddleStep<SequenceStoryBoard> {
  REFLECTED(TeppanButter)
 public:
  void Boiling() { Teppan()->ButterPainting()->Boiling(); }

 protected:
  void EnterInner() override {
    // The painting is given the griddle's surface before it is prepared.
    Teppan()->ButterPainting()->Setup(Body()->Surface());
    Teppan()->ButterPainting()->Prepare();
  }
};
REFLECT(TeppanButter, SequenceStoryBoard, _hotProcessingHolder, Boiling)

class TeppanButterPainting : public GriddleStep<AbstractPaintingGameplayStoryboard> {
  // Spreads the butter: the painting gameplay moves a brush, and the fork with the butter is made
  // to follow it.
  REFLECTED(TeppanButterPainting)
 public:
  void ShowForkWithButter(Action<> done) { Fork()->Show(done); }

 protected:
  Ref<Gameplays::Painting::PaintingObject> PaintingObject() override {
    return Teppan()->ButterPainting()->ButterPaintingObject();
  }
  // Left empty on purpose of the override: whatever the base does at this point is not done here.
  void PreCompleteAction() override {}
  TutorialSettings GetTutorialSettings() override {
    // The hint shakes the fork, not the surface to be painted; the second part of the settings
    // stays empty.
    const Gameplays::ShakeTutorialLayerSettings wiggle({Fork()->TutorialObject()}, 8,
                                                       Gameplays::ShakeTweenID::ColoringFromTop);
    return Gameplays::Common::GameplayTutorialSettings(wiggle, std::nullopt);
  }
  void EnterInner() override {
    // The object is switched on before the base enters and starts to work with it.
    PaintingObject()->Owner()->SetActive(true);
    AbstractPaintingGameplayStoryboard::EnterInner();
  }
  void StartGameplay() override {
    // The fork is tied to the brush before play begins, so it is in step from the first stroke.
    // This needs the gameplay controller to exist by then.
    Fork()->Follow(GameplayController()->Brush());
    AbstractPaintingGameplayStoryboard::StartGameplay();
  }
  void EndGameplay() override {
    // The reverse of the start: play ends first, then the fork goes, and nothing waits for it to
    // be gone.
    AbstractPaintingGameplayStoryboard::EndGameplay();
    Fork()->Hide({});
  }

 private:
  // Looked up anew for each use, so no reference is kept here.
  Ref<SceneParts::HotProcessing::ForkWithButter> Fork() const { return Teppan()->ButterPainting()->ForkWithButter(); }
};
REFLECT(TeppanButterPainting, AbstractPaintingGameplayStoryboard, _hotProcessingHolder, ShowForkWithButter)

class TeppanButterPaintingCompleteReaction : public SimpleCinemaStoryBoard {
  REFLECTED(TeppanButterPaintingCompleteReaction)
};
REFLECT(TeppanButterPaintingCompleteReaction, SimpleCinemaStoryBoard)

/// A plate of what was picked last is held over the griddle; its members let the child tip it.
class TeppanDropProduct : public GriddleStep<SequenceStoryBoard> {
  REFLECTED(TeppanDropProduct)
 public:
  void ShowPlateWithProduct(Action<> done) { Teppan()->DropProduct()->ShowIngredientPlate(done); }
  // Reports through the first callback of DropProducts. The form below leaves that one empty and
  // uses the second.
  void DropProductsIntoTeppan(Action<> done) { Teppan()->DropProduct()->DropProducts(done, {}); }
  /// This form also starts the sound of frying.
  void DropProductsIntoTeppan() {
    // Nothing waits for this form; the callback serves the sound alone.
    Teppan()->DropProduct()->DropProducts({}, {this, [this] { Body()->PlayFryingLoopSfx(); }});
  }
  void EndAnimation(Action<> done) { Teppan()->DropProduct()->EndAnimation(done); }

 protected:
  void EnterInner() override {
    const auto drop = Teppan()->DropProduct();
    // The raw product picked last decides both the spot and, in CreateHeap, the kind of heap.
    const Ref<SceneObject> spot = Spot(Grill()->CurrentRawProductId());
    drop->ReparentAnimation(spot);
    FollowWith(_followCameras, spot);
    // The cage and the parent for the dropped pieces are set before any piece is made.
    Body()->CageParent()->SetActive(true);
    drop->SetDroppingParent(Body()->Surface());
    // The plate chooses the parent and calls back for the heap, so this step supplies the factory
    // and the bookkeeping.
    drop->CreateProducts([this](SceneObject* parent) { return CreateHeap(parent); });
  }

 private:
  ProductHeap* CreateHeap(SceneObject* parent) {
    ProductHeap* heap = _factory->CreateProductHeap(Grill()->CurrentRawProductId(), parent);
    // A product without a heap gives null, which is passed on to the caller, and no piece is
    // added.
    if (!heap) return nullptr;
    // Each piece is also entered with the griddle, from whose list TeppanMixing later takes what
    // it stirs and disposes of.
    for (const auto& piece : heap->Products()) Teppan()->AddProduct(piece);
    return heap;
  }

  engine::Injected<GrillFactory> _factory;
  VirtualCameras _followCameras;
};
// The name DropProductsIntoTeppan has two overloads, so each entry in brackets tells which is
// meant: the first takes no argument, the second an Action.
REFLECT(TeppanDropProduct, SequenceStoryBoard, _hotProcessingHolder, _factory, _followCameras, ShowPlateWithProduct,
        (DropProductsIntoTeppan), (DropProductsIntoTeppan, Action<>), EndAnimation)

class TeppanDropProdutSwipeGameplay : public GriddleStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(TeppanDropProdutSwipeGameplay)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    // The swipe settings are those of the griddle body, with the hint moved to the spot of the
    // product on the plate.
    return Body()->SwipeGameplayComponentsSettings().WithHintAt(Spot(Grill()->CurrentRawProductId()));
  }
};
REFLECT(TeppanDropProdutSwipeGameplay, AbstractSwypeGameplayStoryboard, _hotProcessingHolder)

class TeppanDropProductReaction : public SimpleCinemaStoryBoard {
  REFLECTED(TeppanDropProductReaction)
};
REFLECT(TeppanDropProductReaction, SimpleCinemaStoryBoard)

class TeppanMixing : public GriddleStep<SimpleCinemaStoryBoard> {
  // Stirs the pieces that were tipped in, then trades them for a single finished product.
  REFLECTED(TeppanMixing)
 public:
  void StartMixing(Action<> done) {
    const auto mixing = Teppan()->Mixing();
    // Pieces, surface and cage must be in place before the animation starts, as it works on them.
    mixing->SetProducts(Teppan()->ProductsInTeppan());
    mixing->SetUp(Body()->Surface(), Body()->Cage());
    mixing->StartMixing(done);
  }
  void EndMixing(Action<> done) { Teppan()->Mixing()->EndMixing(done); }
  void ReplaceProducts() {
    // The loose pieces go first, then the finished mesh is entered with the grill as the product,
    // and last the mixing makes its own exchange.
    for (const auto& piece : Teppan()->ProductsInTeppan()) piece->Dispose();
    Grill()->Grilling()->PlaceProduct(Teppan()->Mixing()->MixingGrilledProduct(), false);
    Teppan()->Mixing()->ReplaceProducts();
  }
};
REFLECT(TeppanMixing, SimpleCinemaStoryBoard, _hotProcessingHolder, StartMixing, EndMixing, ReplaceProducts)

}  // namespace Kitchen::Storyboards::HotProcessing
