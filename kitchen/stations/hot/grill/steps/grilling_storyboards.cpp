// The food browns and is turned.

#include <algorithm>
#include <memory>

#include "engine/cameras/camera_follow.h"
#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"
#include "sound/players/grill_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

/// A close, low look at the food as it starts to sizzle, then all of it from above.
class Grilling : public SimpleCinemaStoryBoard {
  // The camera is given its target on entry. The smoke and the two views are separate calls, and
  // nothing in this class sets their order.
  REFLECTED(Grilling)
 public:
  void PlaySmokeFx() { _overlayController->OverlayParticles()->PlayGrillSmokeParticles(); }
  void StopSmokeFx() { _overlayController->OverlayParticles()->StopGrillSmokeParticles(); }
  void GrillingWormViewAnimation(Action<> done) {
    // The camera stands in its place first, and only then starts to trail.
    if (auto* body = _wormViewCamera->Get<engine::CameraFollow>()) {
      // The damping is set through a delayed call of zero seconds and not directly, which puts it
      // after the camera's first placing. The real clock keeps that call from depending on the
      // game's time scale.
      Tween::Call(0, {body, [body] { body->SetDamping(vec3(1)); }}).SetClock(engine::TweenClock::Real);
    }
    // The callback is handed on untouched, so the animation itself says when this part is over.
    _hotProcessingHolder->Grill()->Grilling()->GrillingWormViewAnimation(done);
  }
  void GrillingOverviewAnimation(Action<> done) {
    _hotProcessingHolder->Grill()->Grilling()->GrillingOverviewAnimation(done);
  }

 protected:
  void EnterInner() override {
    // Whatever GrillingWormViewInit returns is what the low camera follows.
    FollowWith({_wormViewCamera}, _hotProcessingHolder->Grill()->Grilling()->GrillingWormViewInit());
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  engine::Injected<Overlay::OverlayController> _overlayController;
  Ref<engine::VirtualCamera> _wormViewCamera;
};
// Methods stand in this list beside the fields, so one that is renamed in the class must be
// renamed here too.
REFLECT(Grilling, SimpleCinemaStoryBoard, _hotProcessingHolder, _overlayController, _wormViewCamera, PlaySmokeFx,
        StopSmokeFx, GrillingWormViewAnimation, GrillingOverviewAnimation)

/// A close look at the patty, on which the cheese melts.
class OverviewCutlet : public SimpleCinemaStoryBoard {
  REFLECTED(OverviewCutlet)
 public:
  void FryingAnimation() {
    // FryingAction returns an action, and the second pair of brackets runs it. There is no
    // callback, so nothing here waits for the frying to end.
    _hotProcessingHolder->Grill()->Grilling()->FryingAction()();
    _sfxHandler->PlaySFX(Sound::OverviewCutletSFXPlayer::Grilling);
  }

 protected:
  void EnterInner() override {
    // The order of the list is the order of preference: with both Cutlet and MeatballFirst on the
    // grill, Cutlet is looked at. TryGetProduct fills in _currentProduct, and the loop stops at
    // the first success.
    for (const ProductId id : _productIds) {
      if (_hotProcessingHolder->Grill()->Grilling()->TryGetProduct(id, _currentProduct)) break;
    }
    // SpotOf reads through the product, so it may only be called with one. If no listed id is
    // found on a first entry, the cameras get no target here.
    if (_currentProduct) FollowWith(_cameras, SpotOf(_currentProduct));
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _cameras;
  Ref<Sound::UniversalSFXHandler> _sfxHandler;
  std::vector<ProductId> _productIds{ProductId::Cutlet, ProductId::MeatballFirst, ProductId::MeatballSecond};
  Ref<SimpleGrilledProduct> _currentProduct;
};
REFLECT(OverviewCutlet, SimpleCinemaStoryBoard, _hotProcessingHolder, _cameras, _sfxHandler, _productIds,
        FryingAnimation)

/// The child taps what the recipe names on the grill: for Bun, either half.
class GrillHub : public AbstractTapGameplayStoryboard {
  REFLECTED(GrillHub)
 protected:
  // Read once on entry, so that the taps and the hint are about the same product for the whole
  // step.
  void EnterInner() override { _currentProductId = _sceneController->RecipeSequentor().GetParam<ProductId>(); }
  InputManager::InputItems Items() override {
    return _hotProcessingHolder->Grill()->Grilling()->GetProductInputItems(_currentProductId);
  }
  TutorialSettings GetTutorialSettings() override {
    // No mascot is passed, so the wiggle is the only hint.
    return Hints({_hotProcessingHolder->Grill()->Grilling()->GetProductTutorialObject(_currentProductId)});
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  ProductId _currentProductId = ProductId::Unknown;
};
REFLECT(GrillHub, AbstractTapGameplayStoryboard, _sceneController, _hotProcessingHolder)

/// What has not been turned yet. The loop and its tap step share one list.
using ProductsToTurn = std::shared_ptr<std::vector<ProductId>>;
using PickProductDelegate = Action<ProductId>;

// Offers what is left in the shared list and reports the tapped id. It doesn't change the list
// itself; that is left to the delegate.
class ProductTurnAction : public AbstractTapOneOfManyGameplayStoryboard<ProductId> {
  REFLECTED(ProductTurnAction)
 public:
  void Init(ProductsToTurn products, PickProductDelegate pickProductDelegate) {
    // Takes over the pointer and not a copy of the ids, so what ProductsTurn erases is gone from
    // the next offer as well.
    _products = std::move(products);
    _pickProductDelegate = std::move(pickProductDelegate);
  }

 protected:
  Choices GetInputItems() override {
    Choices choices;
    // Built anew from the list at each call. With Cutlet and MeatballFirst waiting, a tap on
    // Cutlet leaves MeatballFirst alone for the next round. The id travels with its input item, so
    // PickInner needs no search.
    for (const ProductId id : *_products) choices.emplace_back(id, Product(id)->InputItem());
    return choices;
  }
  TutorialSettings GetTutorialSettings() override {
    std::vector<Ref<SceneObject>> things;
    // Goes through the same list as the choices, so food that was already picked no longer
    // wiggles.
    for (const ProductId id : *_products) things.emplace_back(Product(id)->Root());
    return Hints(things);
  }
  // Ends in ProductsTurn::PickProduct, which strikes the id off the list and prepares the turn.
  void PickInner(const Choice& choice) override { _pickProductDelegate(choice.first); }

 private:
  Ref<SimpleGrilledProduct> Product(ProductId id) const {
    return _hotProcessingHolder->Grill()->Grilling()->GetProduct(id);
  }

  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  // Starts as an empty list and not as null, so the loops above can read it even before Init.
  ProductsToTurn _products = std::make_shared<std::vector<ProductId>>();
  PickProductDelegate _pickProductDelegate;
};
REFLECT(ProductTurnAction, BaseTapGameplayStoryboard, _hotProcessingHolder)

class ProductTurnAnimation : public SimpleCinemaStoryBoard {
  REFLECTED(ProductTurnAnimation)
 public:
  // Called by PickProduct after each tap. It has to run before TurnProductAnimation, which turns
  // whatever was stored here last.
  void Init(Ref<SimpleGrilledProduct> product) {
    _product = product;
    FollowWith(_cameras, SpotOf(product));
  }
  void TurnProductAnimation(Action<> done) {
    // The forceps do the turning and get the callback, so they decide when the step may go on.
    _hotProcessingHolder->Grill()->ForcepsForTurning()->TurnProduct(_product, done);
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _cameras;
  Ref<SimpleGrilledProduct> _product;
};
REFLECT(ProductTurnAnimation, SimpleCinemaStoryBoard, _hotProcessingHolder, _cameras, TurnProductAnimation)

/// A tap and a turn, until all that needs it has been turned.
class ProductsTurn : public AbstractDynamicQueueStoryBoard {
  // One action and one animation serve all rounds. They are given new data for each product and
  // are not made again.
  REFLECTED(ProductsTurn)
 public:
  void PickProduct(ProductId product) {
    // The id goes at the tap and not after the turn. With the last product the list is therefore
    // already empty while its turn is still to be played.
    std::erase(*_products, product);
    _productTurnAnimation->Init(_hotProcessingHolder->Grill()->Grilling()->GetProduct(product));
  }

 protected:
  void EnterInner() override {
    // An id finds only its first spot, so it is turned once.
    _products = std::make_shared<std::vector<ProductId>>();
    // The ids keep the order in which they are given: MeatballFirst, MeatballFirst, Cutlet becomes
    // MeatballFirst, Cutlet.
    for (const ProductId id : _hotProcessingHolder->Grill()->Grilling()->GetProductsForTurning()) {
      if (!std::ranges::count(*_products, id)) _products->push_back(id);
    }
    // Must follow the making of the new list, or the tap step would go on reading the one from an
    // earlier entry.
    _productTurnAction->Init(_products, {this, &ProductsTurn::PickProduct});
  }
  // No list yet counts as completed, and so does an empty one: when nothing needs turning, there
  // is no tap to wait for.
  bool IsCompleted() const override { return !_products || _products->empty(); }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  Ref<ProductTurnAction> _productTurnAction;
  Ref<ProductTurnAnimation> _productTurnAnimation;
  ProductsToTurn _products;
};
REFLECT(ProductsTurn, AbstractDynamicQueueStoryBoard, _hotProcessingHolder, _productTurnAction, _productTurnAnimation)

}  // namespace Kitchen::Storyboards::HotProcessing
