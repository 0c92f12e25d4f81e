/*
 * Runs the washing of one product as storyboard steps, from dropping a dirty one into the sink to
 * laying a clean one on the deck. The steps don't call each other; they share state through
 * _coldProcessingHolder, mainly its Sink. SinkStart gives the sink its product, so it has to run
 * before the steps that use CurrentProduct. Many steps set up a scene part in EnterInner and start
 * its animation from a separate method that passes onComplete on, so the setup must come first.
 * Swipe steps only supply the settings of their scene part.
 */
#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "gameplays/washing/washing_gameplay_controller.h"
#include "gameplays/washing/washing_product.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/i_place_to_deck.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/sink/i_sink.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "sound/players/washing_players.h"

namespace Kitchen {

/// The child sprays the product clean.
class Washing : public ColdStep<AbstractGameplayStoryboard<Gameplays::Washing::WashingGameplayController>> {
  REFLECTED(Washing)
 public:
  // Gives the controller the bottom of the sink and the current product, then lets the base class
  // finish entering. The sink must already have its product, since the raw pointer is taken from
  // CurrentProduct at this moment.
  void InitGameplay(engine::Action<> onReady) {
    const auto sink = _coldProcessingHolder->Sink();
    GameplayController()->Init(sink->SinkBottomWp().Get(), sink->CurrentProduct().Get(), onReady);
    // The qualified name matters: a plain EnterComplete() would reach the empty override below and
    // do nothing.
    BaseGameplayStoryboard::EnterComplete();
  }

 protected:
  engine::Ref<Gameplays::Washing::WashingGameplayController> GameplayController() const override {
    return _gameplaysHolder->WashingGameplay();
  }
  // Empty so that a virtual call can't run the base's part before the controller has its product;
  // InitGameplay makes that call itself.
  void EnterComplete() override {}  // InitGameplay has started the mini-game
};
REFLECT(Washing, BaseGameplayStoryboard, _coldProcessingHolder, InitGameplay)

}  // namespace Kitchen

namespace Kitchen::Storyboards::ColdProcessing::Washing {

using engine::Action;
using engine::Injected;

/// Swaps the picked product for a dirty one, which drops into the sink.
class SinkStart : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(SinkStart)
 public:
  // Needs EnterInner to have run, because that is where the sink receives the product to be
  // thrown.
  void ThrowProduct(Action<> onComplete) { _coldProcessingHolder->Sink()->Enter()->ThrowProduct(onComplete); }

 protected:
  // Replaces the picked product in four steps: hide the old view, create a washing product with
  // the same id, tell the holder, tell the sink. The product has to exist before the last two,
  // which both receive it.
  void EnterInner() override {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    // The old view is only switched off here; PlaceProductToDeck later gives the holder a new one
    // through RefreshProductView.
    holder.CurrentProductView()->Owner()->SetActive(false);
    const Cold::WashingProductRef product = _productsFactory->CreateWashingProduct(
        holder.CurrentProductId(), holder.Sink()->Enter()->StartProductWp().Get());
    // The holder gets the scene object, while the sink gets the typed reference that its washing
    // stages work with.
    holder.SetProcessedProduct(product->Owner());
    holder.Sink()->SinkEnterInit(product);
  }

 private:
  Injected<ProductsFactory> _productsFactory;
};
REFLECT(SinkStart, SimpleCinemaStoryBoard, _coldProcessingHolder, _productsFactory, ThrowProduct)

/// The lettuce loses its stalk.
class SinkRemovePart : public SequenceStoryBoard {
  REFLECTED(SinkRemovePart)
};
REFLECT(SinkRemovePart, SequenceStoryBoard)

class RemovePartAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(RemovePartAction)
 protected:
  // Returned by value, so the gameplay works on a copy and the settings kept by the sink's entry
  // part stay as they are.
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return _coldProcessingHolder->Sink()->Enter()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(RemovePartAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder)

class RemovePartReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(RemovePartReaction)
 public:
  void CutPartJumpOut(Action<> onComplete) { _coldProcessingHolder->Sink()->Enter()->CutPartJumpOut(onComplete); }
};
REFLECT(RemovePartReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, CutPartJumpOut)

/// The child pulls the hose out, for the first product of a burger only.
class SinkFaucetOn : public ColdStep<SequenceStoryBoard> {
  REFLECTED(SinkFaucetOn)
 public:
  void HandPrepare(Action<> onComplete) { _coldProcessingHolder->Sink()->Faucet()->HandPrepare(onComplete); }

 protected:
  // False on the first entry, true from then on: with two products, the first runs the hose steps
  // and the second skips them. Nothing here resets the flag, so it lasts as long as this
  // storyboard object.
  bool CheckForAutoSkip() override { return _isCompleted; }
  void EnterInner() override {
    _coldProcessingHolder->Sink()->FaucetInit();
    // Set on entry and not on completion, so the step counts as done as soon as it has begun.
    _isCompleted = true;
  }

 private:
  bool _isCompleted = false;
};
REFLECT(SinkFaucetOn, SequenceStoryBoard, _coldProcessingHolder, HandPrepare)

class FaucetOnAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(FaucetOnAction)
 protected:
  // Works like RemovePartAction, but the settings come from the faucet.
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return _coldProcessingHolder->Sink()->Faucet()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(FaucetOnAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder)

class FaucetOnReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(FaucetOnReaction)
 public:
  void PullHose(Action<> onComplete) { _coldProcessingHolder->Sink()->Faucet()->PullHose(onComplete); }
};
REFLECT(FaucetOnReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, PullHose)

/// The product is put under the water, washed and shaken dry.
class SinkWashingSequence : public SequenceStoryBoard {
  REFLECTED(SinkWashingSequence)
};
REFLECT(SinkWashingSequence, SequenceStoryBoard)

class SinkWashingEnter : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(SinkWashingEnter)
 public:
  // The setup for this is WashingInit, which EnterInner calls, so the step must have been entered
  // first.
  void PrepareWashing(Action<> onComplete) { _coldProcessingHolder->Sink()->PrepareWashing(onComplete); }

 protected:
  void EnterInner() override { _coldProcessingHolder->Sink()->WashingInit(); }
};
REFLECT(SinkWashingEnter, SimpleCinemaStoryBoard, _coldProcessingHolder, PrepareWashing)

class SinkWashingEnd : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(SinkWashingEnd)
 public:
  // Either path calls onComplete once: a still product does so at once and without a sound, a
  // spinning one hands the callback to StopRotationSmoothly, while the shake sound plays alongside
  // the slowdown.
  void EndingAnimation(Action<> onComplete) {
    const Cold::WashingProductRef product = _coldProcessingHolder->Sink()->CurrentProduct();
    if (!product->IsSpinning()) return onComplete();  // one that stands still would never call back
    product->StopRotationSmoothly(onComplete, 1.5f);
    // The product is set before PlaySFX, so that the player already knows it when the shake sound
    // starts.
    _sfxPlayer->SetCurrentProductId(product->ProductId());
    _sfxPlayer->SfxHandler()->PlaySFX(Sound::WashingEndSFXPlayer::Shake);
  }
  void Particles() { _overlayController->OverlayParticles()->PlayGratsParticles(); }

 private:
  Injected<Overlay::OverlayController> _overlayController;
  engine::Ref<Sound::WashingEndSFXPlayer> _sfxPlayer;
};
REFLECT(SinkWashingEnd, SimpleCinemaStoryBoard, _coldProcessingHolder, _overlayController, _sfxPlayer, EndingAnimation,
        Particles)

/// A hand lifts the product out.
class SinkEnd : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(SinkEnd)
 public:
  // EndInit both prepares the hand and receives the callback, so this step needs no EnterInner.
  void HandAnimation(Action<> onComplete) { _coldProcessingHolder->Sink()->EndInit(onComplete); }
};
REFLECT(SinkEnd, SimpleCinemaStoryBoard, _coldProcessingHolder, HandAnimation)

/// The clean product is laid on the board, where the next step finds it.
class PlaceProductToDeck : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PlaceProductToDeck)
 public:
  void PlaceToDeckAnimation(Action<> onComplete) { _coldProcessingHolder->PlaceToDeck()->Animation(onComplete); }

 protected:
  // Creates the product that replaces the washed one, with the current id. It starts under the
  // parent of the placing animation, and the deck point is passed along as the place to go.
  void EnterInner() override {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    _productView =
        _productsFactory->CreateRawProduct(holder.CurrentProductId(), holder.PlaceToDeck()->ProductParent().Get());
    holder.PlaceToDeck()->Init(holder.CurrentProductId(), _productView, holder.Deck()->DeckWp());
  }
  // Makes the result of the animation lasting: the view moves to the deck, the holder learns of
  // it, and the placing part is put away. It relies on the view that EnterInner created.
  void ExitInner() override {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    // Has to come before Dispose: once under the deck, the view no longer hangs on the scene part
    // that is being put away.
    _productView->Owner()->SetParent(holder.Deck()->DeckWp().Get());
    // Without this the holder would not be told of the new view, and the next step would not find
    // the product on the board.
    holder.RefreshProductView(holder.CurrentProductId(), _productView);
    holder.PlaceToDeck()->Dispose();
  }

 private:
  Injected<ProductsFactory> _productsFactory;

  // Carries the new view from EnterInner to ExitInner.
  engine::Ref<ProductView> _productView;
};
REFLECT(PlaceProductToDeck, SimpleCinemaStoryBoard, _coldProcessingHolder, _productsFactory, PlaceToDeckAnimation)

}  // namespace Kitchen::Storyboards::ColdProcessing::Washing
