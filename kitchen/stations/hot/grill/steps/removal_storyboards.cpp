// What is done leaves the grill, and the grill is cleared.

#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/camera/virtual_camera_behaviors.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/cast/watcher.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"
#include "kitchen/stations/hot/grill/cooked_products.h"
#include "kitchen/stations/hot/grill/raw_products.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::vec3;

/// A hand takes the top of the bun to the board; the bottom gets there during the cut.
class RemoveBun : public SimpleCinemaStoryBoard {
  REFLECTED(RemoveBun)
 public:
  // Looks the bun top up again at each call and keeps it in _bunTopProduct, so that the cameras
  // and the hand get the same product. The callback goes to the hand, and this method itself does
  // not wait.
  void TurnAnimation(Action<> done) {
    const auto grill = _hotProcessingHolder->Grill();
    _bunTopProduct = grill->Grilling()->GetProduct(ProductId::BunTop);
    FollowWith(_bunCameras, SpotOf(_bunTopProduct));
    grill->RemoveBun()->TurnAnimation(_bunTopProduct, done);
  }
  // Needs the bottom bun to be among the products on the grill, and the cooked products to have a
  // place for both halves. The bottom is moved here in one jump; for the top, the hand is only
  // told its place, and PutAnimation carries it there.
  void Prepare() {
    const auto grill = _hotProcessingHolder->Grill();
    SceneObject* bottom = grill->Grilling()->GetProduct(ProductId::BunBottom)->Root();
    // The parent comes first because local position and angles count from it. The two zeros then
    // put the bun exactly on its marker and unturned; set before the new parent, they would refer
    // to the old one.
    bottom->SetParent(&*grill->CookedProducts()->GetWpForProduct(ProductId::BunBottom));
    bottom->SetLocalPosition(vec3(0));
    bottom->SetLocalEulerAngles(vec3(0));
    grill->RemoveBun()->Prepare(grill->CookedProducts()->GetWpForProduct(ProductId::BunTop), {});
  }
  void PutAnimation(Action<> done) { _hotProcessingHolder->Grill()->RemoveBun()->PutAnimation(done); }

 protected:
  // Clears the raw products' deck, then asks the cooked products to load the set for the burger of
  // the current recipe. The other hooks look for their places in those cooked products.
  void EnterInner() override {
    const auto grill = _hotProcessingHolder->Grill();
    grill->RawProducts()->ProductsSet()->DisposeDeck();
    // The cooked products call this with a burger and a parent. The factory stays on this side, so
    // the grill needs to know nothing of how a set is loaded.
    const auto load = [this](App::BurgerId burger, SceneObject* parent) {
      return _setsFactory->LoadHotProcessingCookedProductsSet(burger, parent);
    };
    grill->CookedProducts()->LoadGrillingSet(load, _sceneController->RecipeHolder().BurgerId());
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<SetsFactory> _setsFactory;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _bunCameras;
  // Found at run time by TurnAnimation, so it is not in the REFLECT list below.
  Ref<SimpleGrilledProduct> _bunTopProduct;
};
REFLECT(RemoveBun, SimpleCinemaStoryBoard, _sceneController, _setsFactory, _hotProcessingHolder, _bunCameras,
        TurnAnimation, Prepare, PutAnimation)

/// The spatula lifts a product, and after a cut slides it onto its place on the board.
class AbstractRemoval : public SimpleCinemaStoryBoard {
  REFLECTED(AbstractRemoval)
 protected:
  // The holder is private, so derived steps reach the grill through this.
  Ref<SceneParts::HotProcessing::IGrill> Grill() const { return _hotProcessingHolder->Grill(); }
  // Aims both shots on entry: the given cameras at the product on the grill, _bunCameras at its
  // place on the board. The second shot is thus ready before the cut to it.
  void Aim(ProductId id, const VirtualCameras& productCameras) {
    FollowWith(productCameras, SpotOf(Grill()->Grilling()->GetProduct(id)));
    FollowWith(_bunCameras, Grill()->CookedProducts()->GetWpForProduct(id));
  }
  // Serves any product id, although the rig it drives is named for the cutlet. The grilling's
  // additional reaction goes along, which is how cheese laid on a patty earlier gets to answer the
  // lift.
  void LiftUp(ProductId id, Action<> done, Action<> stopFryingLoop) {
    const auto grilling = Grill()->Grilling();
    Grill()->RemoveCutlet()->LiftUpCutlet(grilling->GetProduct(id), grilling->AdditionalProductReaction(), done,
                                          stopFryingLoop);
  }
  void PrepareForPut(ProductId id) {
    Grill()->RemoveCutlet()->PrepareForPutCutlet(Grill()->CookedProducts()->GetWpForProduct(id));
  }
  // Takes no id: the rig was given the product in LiftUp and the place in PrepareForPut, so both
  // have to come before.
  void Put(Action<> done) {
    Grill()->RemoveCutlet()->PutCutlet(Grill()->Grilling()->AdditionalProductReaction(), done);
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _bunCameras;
};
REFLECT(AbstractRemoval, SimpleCinemaStoryBoard, _hotProcessingHolder, _bunCameras)

class RemoveCutlet : public AbstractRemoval {
  REFLECTED(RemoveCutlet)
 public:
  // The empty last argument means that there is no frying loop for this step to stop.
  void LiftUpCutlet(Action<> done) { LiftUp(ProductId::Cutlet, done, {}); }
  void PrepareForPutCutlet() { PrepareForPut(ProductId::Cutlet); }
  void PutCutlet(Action<> done) { Put(done); }

 protected:
  void EnterInner() override { Aim(ProductId::Cutlet, _cutletCameras); }
  // Clearing the rig is left to the common switcher under AtNextStep, not done here, so the exit
  // itself does not take the spatula away.
  void ExitInner() override {
    _kitchenSceneController->CommonSwitcher().AddSwitcher(
        {BaseSwitcher::AtNextStep(), {this, [this] { Grill()->RemoveCutlet()->Dispose(); }}});
  }

 private:
  engine::Injected<KitchenSceneController> _kitchenSceneController;
  VirtualCameras _cutletCameras;
};
REFLECT(RemoveCutlet, AbstractRemoval, _kitchenSceneController, _cutletCameras, LiftUpCutlet, PrepareForPutCutlet,
        PutCutlet)

/// For the product that the recipe names.
class RemoveProduct : public AbstractRemoval {
  REFLECTED(RemoveProduct)
 public:
  void LiftUpProduct(Action<> done) {
    // Reads _currentProductId when it is called, not when it is made. For TeppanMix it stops the
    // loop sound of the teppan; for another id it does nothing, so it can be passed along without
    // a test.
    const auto stopFrying = [this] {
      if (_currentProductId == ProductId::TeppanMix) Grill()->Teppan()->TeppanBody()->StopFryingLoopSfx();
    };
    LiftUp(_currentProductId, done, {this, stopFrying});
  }
  void PrepareForPutProduct() { PrepareForPut(_currentProductId); }
  void PutProduct(Action<> done) { Put(done); }

 protected:
  void EnterInner() override {
    // The id has to be read before Aim, and the later hooks reuse it without asking the recipe
    // again.
    _currentProductId = _sceneController->RecipeSequentor().GetParam<ProductId>();
    Aim(_currentProductId, _productCameras);
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  VirtualCameras _productCameras;
  ProductId _currentProductId = ProductId::Unknown;
};
REFLECT(RemoveProduct, AbstractRemoval, _sceneController, _productCameras, LiftUpProduct, PrepareForPutProduct,
        PutProduct)

/// Praise for what lies on the board. The grill is cleared once the next step has looked elsewhere.
class GrillEnding : public SimpleCinemaStoryBoard {
  REFLECTED(GrillEnding)
 public:
  void PlayGratsParticles() { _overlayController->OverlayParticles()->PlayGratsParticles(); }
  // The watcher gets the board place of the cutlet as its target and the owner of the current
  // virtual camera. That camera is read at the moment of the call, so call this while the wanted
  // shot is the current one.
  void StartWatcher() {
    const Ref<AbstractVirtualCameraBehavior> shot = _mainCameraController->CurrentCameraBehavior();
    const Ref<SceneObject> burger = _hotProcessingHolder->Grill()->CookedProducts()->GetWpForProduct(ProductId::Cutlet);
    _commonHolder->Watcher()->StartWatch(burger, _watcherSettings, shot->VirtualCamera()->Owner());
  }
  void StopWatcher() { _commonHolder->Watcher()->StopWatch(); }

 protected:
  // The handler is added after Exit, so a blend update raised during Exit does not clear the
  // grill; the next one does.
  void EnterComplete() override {
    Exit();
    _mainCameraController->OnBrainBlendDefinitionUpdated += Action{this, &GrillEnding::ClearGrill};
  }

 private:
  void ClearGrill(engine::BlendStyle) {
    // Unsubscribing first makes the clearing happen once for each entry. The object and method
    // must be the same pair as in EnterComplete, or the handler would not be found.
    _mainCameraController->OnBrainBlendDefinitionUpdated -= Action{this, &GrillEnding::ClearGrill};
    _hotProcessingHolder->Grill()->Dispose();
  }

  engine::Injected<Overlay::OverlayController> _overlayController;
  engine::Injected<MainCameraController> _mainCameraController;
  engine::Injected<ICommonHolder> _commonHolder;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  SceneParts::Common::WatcherSerializableSettings _watcherSettings;
};
REFLECT(GrillEnding, SimpleCinemaStoryBoard, _overlayController, _mainCameraController, _commonHolder,
        _hotProcessingHolder, _watcherSettings, PlayGratsParticles, StartWatcher, StopWatcher)

}  // namespace Kitchen::Storyboards::HotProcessing
