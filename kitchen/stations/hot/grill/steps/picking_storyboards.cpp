// Raw food and tools are picked up, and the food comes on the grill.

#include "engine/data/codecs.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/holders/common_holder.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/drag_n_drop_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/common/hot_processing_waypoints_holder.h"
#include "kitchen/stations/hot/common/pick_tool.h"
#include "kitchen/stations/hot/common/place_product.h"
#include "kitchen/stations/hot/common/product_pick_animations.h"
#include "kitchen/stations/hot/grill/raw_products.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

using Gameplays::MaskotTutorialLayerAction;
using Gameplays::MaskotTutorialLayerSettings;

namespace {

// Finds the raw product for the grill's current id, anew at each call. It never returns an empty
// reference: a set without the product ends in an exception that names both, so callers use the
// result without a check.
Ref<SceneParts::HotProcessing::PickRawProduct> PickedProduct(const SceneParts::HotProcessing::IGrill& grill) {
  const auto set = grill.RawProducts()->ProductsSet();
  const ProductId product = grill.CurrentRawProductId();
  if (const auto found = set->FindProduct(product)) return found;
  throw std::runtime_error(
      engine::Concat(set->Owner()->Name(), " has no ", engine::EnumName(product), " to pick: add one to its file"));
}

/// Makes the product that the recipe names the current one, which the steps after a pick use as well. Throws when the
/// set lacks it: the pick is then left out, since a child would find nothing to touch.
void ChoosePick(SceneParts::HotProcessing::IGrill& grill, ProductId product) {
  // Must be set before the check, because PickedProduct reads the id back from the grill. If the
  // check throws, the id stays set until the next choice replaces it.
  grill.SetRawProductId(product);
  // Called only for its exception; the product itself is not needed yet.
  PickedProduct(grill);
}

}  // namespace

/// The child picks the product that the recipe names.
class GrillPickProduct : public SequenceStoryBoard {
  REFLECTED(GrillPickProduct)
 public:
  bool GetAllowAutoPlay() const override { return false; }

 protected:
  // Used for its side effect: it never asks for a skip, but makes the choice before EnterInner and
  // the members read the current product.
  bool CheckForAutoSkip() override {
    ChoosePick(*_hotProcessingHolder->Grill(), _sceneController->RecipeSequentor().GetParam<ProductId>());
    return false;
  }
  void EnterInner() override {
    const auto grill = _hotProcessingHolder->Grill();
    // Without cameras of its own the step doesn't ask the set for a target.
    if (_cameras.empty()) return;
    FollowWith(_cameras, grill->RawProducts()->GetCameraFollowForProduct(grill->CurrentRawProductId()));
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _cameras;
};
REFLECT(GrillPickProduct, SequenceStoryBoard, _sceneController, _hotProcessingHolder, _cameras)

class GrillPickProductWaitForPick : public AbstractTapGameplayStoryboard {
  REFLECTED(GrillPickProductWaitForPick)
 protected:
  void EnterInner() override {
    const auto grill = _hotProcessingHolder->Grill();
    // Kept for the step, so that the taps and the hint agree on whether there is something to
    // touch.
    _inputItem = grill->RawProducts()->GetProductInputItem(grill->CurrentRawProductId());
  }
  /// With nothing to touch, a tap anywhere moves the step on.
  InputManager::InputItems Items() override {
    // With no item the list is truly empty and doesn't hold one empty reference, which would count
    // as an entry.
    return _inputItem ? InputManager::InputItems{_inputItem} : InputManager::InputItems();
  }
  TutorialSettings GetTutorialSettings() override {
    // Nothing to touch means nothing to point at, so both the wiggle and the mascot are left out.
    if (!_inputItem) return std::nullopt;
    const ProductId product = _hotProcessingHolder->Grill()->CurrentRawProductId();
    const auto raw = _hotProcessingHolder->Grill()->RawProducts();
    return Hints(
        {raw->GetProductTutorialItem(product)},
        MaskotTutorialLayerSettings(raw->ProductsSet()->GetMaskotWP(product), MaskotTutorialLayerAction::ShowToLeft));
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  Ref<InputManager::IInputItem> _inputItem;
};
REFLECT(GrillPickProductWaitForPick, AbstractTapGameplayStoryboard, _hotProcessingHolder)

class ProductPickAnimHand : public SimpleCinemaStoryBoard {
  // The hand can take the product in two calls, Grab and then MoveAway, or in one with
  // GrabAndMove. The two that carry it off also see to it that it is hidden afterwards; Grab alone
  // leaves it visible.
  REFLECTED(ProductPickAnimHand)
 public:
  void Grab(Action<> done) {
    Hand()->PlayInAnimation(_commonHolder->Grabber(), PickedProduct(*_hotProcessingHolder->Grill()), done);
    FollowWith(_followCameras, Hand()->FocusRoot());
  }
  void GrabAndMove(Action<> done) {
    // The callback is wrapped, so the hiding is arranged at the end of the movement and before the
    // caller hears of it.
    Hand()->PlayInOutAnimation(_commonHolder->Grabber(), PickedProduct(*_hotProcessingHolder->Grill()),
                               HideProductThen(done));
    FollowWith(_followCameras, Hand()->FocusRoot());
  }
  // Sets no camera target, so the cameras keep the one that an earlier Grab gave them.
  void MoveAway(Action<> done) { Hand()->PlayOutAnimation(_commonHolder->Grabber(), HideProductThen(done)); }

 private:
  Ref<SceneParts::HotProcessing::IProductPickAnimHand> Hand() const {
    return _hotProcessingHolder->Grill()->PickProductAnimHand();
  }
  Action<> HideProductThen(Action<> done) {
    // Copies the callback, since this runs when the animation ends and the function has long
    // returned.
    const auto hideLater = [this, done] {
      // Looked up now and held by the inner action, so a later change of the current id can't hide
      // another product.
      SceneObject* product = PickedProduct(*_hotProcessingHolder->Grill())->Root();
      // The product stays visible until the next step, so it doesn't vanish from the hand while
      // this shot still shows it. The switch is added before done is called: the other way round,
      // done could already bring on the next step, and the hiding would come one step late.
      _sceneController->CommonSwitcher().AddSwitcher(
          {BaseSwitcher::AtNextStep(), {product, [product] { product->SetActive(false); }}});
      done();
    };
    return {this, hideLater};
  }

  engine::Injected<ICommonHolder> _commonHolder;
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _followCameras;
};
REFLECT(ProductPickAnimHand, SimpleCinemaStoryBoard, _commonHolder, _sceneController, _hotProcessingHolder,
        _followCameras, Grab, GrabAndMove, MoveAway)

/// The product that the recipe names hops away by itself.
class ProductPickAnimJump : public SimpleCinemaStoryBoard {
  REFLECTED(ProductPickAnimJump)
 public:
  void Jump(Action<> done) {
    const auto grill = _hotProcessingHolder->Grill();
    // The callback goes on unwrapped: this class doesn't hide the product, as the hand's steps do.
    grill->PickProductAnimJump()->PlayAnimation(PickedProduct(*grill), done);
  }

 protected:
  bool CheckForAutoSkip() override {
    // Makes its own choice, so it works without a GrillPickProduct around it. The later steps then
    // find the same current id.
    ChoosePick(*_hotProcessingHolder->Grill(), _sceneController->RecipeSequentor().GetParam<ProductId>());
    return false;
  }
  void EnterInner() override {
    const auto grill = _hotProcessingHolder->Grill();
    FollowWith(_cameras, grill->RawProducts()->GetCameraFollowForProduct(grill->CurrentRawProductId()));
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  VirtualCameras _cameras;
};
REFLECT(ProductPickAnimJump, SimpleCinemaStoryBoard, _sceneController, _hotProcessingHolder, _cameras, Jump)

/// A hand lays what was picked last on its spot.
class PlaceProductsSide : public SimpleCinemaStoryBoard {
  // On entry the product is made and the hand is told its target. The hand then plays its landing,
  // the grill takes the product over, and the hand is put away when the next step comes.
  REFLECTED(PlaceProductsSide)
 public:
  void PlayHandLandAnimation(Action<> done) {
    // The hand holds the product by its "Grab" component, so a product that is laid down this way
    // needs one. The end of the movement leads to EndHandLandAnimation and not straight to the
    // caller.
    _hotProcessingHolder->Grill()->PlaceProduct()->PlayPlaceAnimation(
        _product->ComponentsHolder().GetData<IGrabbableElement>("Grab"),
        {this, [this, done] { EndHandLandAnimation(done); }});
  }
  void EndHandLandAnimation(Action<> done) {
    // Passes false because the hand has already brought the food to its spot; food that was
    // dropped by the child passes true and is moved there. It is placed before done is called, so
    // the next step finds it on the grill.
    _hotProcessingHolder->Grill()->Grilling()->PlaceProduct(_product, false);
    done();
  }

 protected:
  void EnterInner() override {
    const auto grill = _hotProcessingHolder->Grill();
    // The id is the one that the last pick left on the grill, so a pick has to come before this
    // step.
    const Ref<SceneObject> target = grill->Grilling()->GetWp(grill->CurrentRawProductId());
    // Stands under this step's own object at first, until EndHandLandAnimation gives it to the
    // grill.
    _product = _grillFactory->CreateGrilledProduct(grill->CurrentRawProductId(), Owner());
    // Set on entry, before PlayHandLandAnimation needs to know where to go.
    grill->PlaceProduct()->SetTarget(target);
    FollowWith(_cameras, target);
  }
  void ExitInner() override {
    const auto grill = _hotProcessingHolder->Grill();
    // Put off to the next step, so the hand isn't cleared away in the shot that still shows it.
    // The lambda copies grill, which is a local here.
    grill->Switcher().AddSwitcher({BaseSwitcher::AtNextStep(), {this, [grill] { grill->PlaceProduct()->Dispose(); }}});
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  engine::Injected<GrillFactory> _grillFactory;
  VirtualCameras _cameras;
  Ref<SimpleGrilledProduct> _product;
};
REFLECT(PlaceProductsSide, SimpleCinemaStoryBoard, _hotProcessingHolder, _grillFactory, _cameras, PlayHandLandAnimation,
        EndHandLandAnimation)

/// The child drags everything from the board to the grill.
class PlaceProducts : public AbstractDragNDropGroupGameplayStoryboard {
  // Only names what is dragged, on which plane and to which target. What a drop does is up to the
  // product: its OnTargetPlace calls the callback that InitPlacing stored.
  REFLECTED(PlaceProducts)
 protected:
  std::vector<Ref<Gameplays::DragNDrop::DragObject>> DragObjects() override {
    return _hotProcessingHolder->Grill()->RawProducts()->GetDragProducts();
  }
  Ref<Gameplays::DragNDrop::DragPlane> DragPlane() override {
    return _hotProcessingHolder->Grill()->GrillBox()->PlaceProductsDragPlane();
  }
  Ref<Gameplays::DragNDrop::DropTarget> DropTarget() override {
    return _hotProcessingHolder->Grill()->GrillBox()->PlaceProductsDropTarget();
  }
  TutorialSettings GetTutorialSettings() override {
    std::vector<Ref<SceneObject>> things;
    // Asks for the drag objects again, so the hint covers those that are listed at that moment.
    for (const auto& product : DragObjects()) things.emplace_back(product->Owner());
    return Hints(things,
                 MaskotTutorialLayerSettings(_hotProcessingHolder->Grill()->RawProducts()->MaskotWPPlaceProducts(),
                                             MaskotTutorialLayerAction::ShowToRight));
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(PlaceProducts, AbstractDragNDropGroupGameplayStoryboard, _hotProcessingHolder)

/// The tool that the recipe names slides in; its members let the child pick it.
class PickTool : public SequenceStoryBoard {
  REFLECTED(PickTool)
 public:
  using WpsSet = SceneParts::HotProcessing::PickToolWps::WpsSet;

  // Stays None until ShowTool has run. The members read it through ToolOf, so the tool has to be
  // shown before it can be picked.
  Kitchen::ToolId ToolId = Kitchen::ToolId::None;

  bool GetAllowAutoPlay() const override { return false; }
  void ShowTool(Action<> done) {
    // Stored before the tool slides in, so that the tap, the hint and the reaction all mean the
    // tool that is shown.
    ToolId = _sceneController->RecipeSequentor().GetParam<Kitchen::ToolId>();
    _hotProcessingHolder->Grill()->PickTool()->ShowTool(ToolId, done);
  }
  /// The PickTool that this member belongs to, and its tool.
  static Ref<PickTool> Of(const Component& member) { return member.Owner()->GetInParents<PickTool>(); }
  static Kitchen::ToolId ToolOf(const Component& member) { return Of(member)->ToolId; }
  // The step's own waypoints win, and without them the shared ones for the grill are used. It
  // returns a reference, so nothing is copied.
  const WpsSet& Wps() const { return _wps ? *_wps : _hotProcessingHolder->WaypointsHolder()->PickToolWps().GrillWps(); }

 protected:
  // The places for showing and hiding are handed over on entry, before ShowTool moves anything
  // between them.
  void EnterInner() override { _hotProcessingHolder->Grill()->PickTool()->InitWps(Wps().ShowWp(), Wps().HideWp()); }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
  std::optional<WpsSet> _wps;  // for a step at which food lies on the board, where tools are otherwise offered
};
// ToolId is not in the list: it comes from the recipe each time and not from the step's data.
REFLECT(PickTool, SequenceStoryBoard, _sceneController, _hotProcessingHolder, _wps, ShowTool)

class PickToolAction : public AbstractTapGameplayStoryboard {
  REFLECTED(PickToolAction)
 protected:
  // Without an item for the tool there is nothing to tap, and the step is skipped instead of
  // waiting forever. Items can therefore list it without a check of its own.
  bool CheckForAutoSkip() override { return !Item(); }
  InputManager::InputItems Items() override { return {Item()}; }
  TutorialSettings GetTutorialSettings() override {
    // Taken from the enclosing PickTool, so the mascot stands by the same set of waypoints that
    // the tool slid in along.
    const auto& wps = PickTool::Of(*this)->Wps();
    return Hints({_hotProcessingHolder->Grill()->PickTool()->GetTutorialObject(PickTool::ToolOf(*this))},
                 MaskotTutorialLayerSettings(wps.MaskotWp(), MaskotTutorialLayerAction::ShowToRight));
  }

 private:
  // Asked for at each call and not kept, since the tool is known only once ShowTool has run.
  Ref<InputManager::IInputItem> Item() const {
    return _hotProcessingHolder->Grill()->PickTool()->GetToolInputItem(PickTool::ToolOf(*this));
  }

  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(PickToolAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)

class PickToolReaction : public SimpleCinemaStoryBoard {
  REFLECTED(PickToolReaction)
 public:
  void PickToolAnimation(Action<> done) {
    // Reads the same stored id as the tap did, so the tool that reacts is the one that was
    // touched.
    _hotProcessingHolder->Grill()->PickTool()->PickedTool(PickTool::ToolOf(*this), done);
  }

 private:
  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};
REFLECT(PickToolReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, PickToolAnimation)

}  // namespace Kitchen::Storyboards::HotProcessing
