#pragma once

#include <functional>
#include <vector>

#include "app/ids.h"
#include "app/product_id.h"
#include "engine/core/action.h"
#include "engine/core/lifetime.h"
#include "gameplays/input/i_input_item.h"
#include "gameplays/swipe/swipe_settings.h"

class GrillSwitcher;
namespace Gameplays::DragNDrop {
class DragObject;
class DragPlane;
class DropTarget;
}  // namespace Gameplays::DragNDrop

// What the steps of the cooking know of the grill.
namespace Kitchen::SceneParts::HotProcessing {

class CheeseToBreak;
class CookedProductsSet;
class GrillingSet;
class IPickTool;
class IPlaceProduct;
class IProductPickAnimHand;
class IProductPickAnimJump;
class IPutOnionToProduct;
class ITeppan;
class RawProductsSet;
class SimpleGrilledProduct;

/// Is told that a product has come on the grill, and whether it has yet to glide to its spot.
using PlaceProductCallback = engine::Action<engine::Ref<SimpleGrilledProduct>, bool>;

/// The appliance itself.
class IGrillBox {
 public:
  virtual ~IGrillBox() = default;
  virtual engine::Ref<InputManager::IInputItem> GrillInputItem() const = 0;
  virtual engine::Ref<InputManager::IInputItem> GrillSwitcherInputItem() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DragPlane> PlaceProductsDragPlane() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DropTarget> PlaceProductsDropTarget() const = 0;
  /// Reports when the knob has turned; the needle of the thermometer climbs on for five seconds.
  virtual void SwitcherOnAnimation(engine::Action<> endCallback) = 0;
  /// Flames, glowing coals, a glowing grate: six seconds.
  virtual void HeatOnAnimation(engine::Action<> endCallback) = 0;
};

/// What lies ready in front of the grill.
class IRawProducts {
 public:
  using LoadRawProductsSet = std::function<RawProductsSet*(App::BurgerId, engine::SceneObject* parent)>;

  virtual ~IRawProducts() = default;
  virtual engine::Ref<engine::SceneObject> MaskotWPPlaceProducts() const = 0;
  virtual engine::Ref<RawProductsSet> ProductsSet() const = 0;
  virtual void Init(const LoadRawProductsSet& load, App::BurgerId burger, PlaceProductCallback placeCallback) = 0;
  virtual engine::Ref<engine::SceneObject> GetCameraFollowForProduct(ProductId product) = 0;
  virtual void ShowSet(engine::Action<> endCallback) = 0;
  virtual std::vector<engine::Ref<Gameplays::DragNDrop::DragObject>> GetDragProducts() const = 0;
  virtual engine::Ref<InputManager::IInputItem> GetProductInputItem(ProductId product) const = 0;
  virtual engine::Ref<engine::SceneObject> GetProductTutorialItem(ProductId product) const = 0;
  virtual void Dispose() = 0;
};

/// The spots on the grate and what lies on them.
class IGrilling {
 public:
  using LoadGrillingSetDelegate = std::function<GrillingSet*(App::BurgerId, engine::SceneObject* parent)>;

  virtual ~IGrilling() = default;
  // What one step leaves for a later one: cheese melts, and wobbles when its patty is moved.
  virtual engine::Action<> FryingAction() const = 0;
  virtual void SetFryingAction(engine::Action<> action) = 0;
  virtual engine::Action<> AdditionalProductReaction() const = 0;
  virtual void SetAdditionalProductReaction(engine::Action<> action) = 0;

  virtual void LoadGrillingSet(const LoadGrillingSetDelegate& load, App::BurgerId burger) = 0;
  virtual engine::Ref<SimpleGrilledProduct> GetProduct(ProductId id) const = 0;
  /// True when there is such a spot, even an empty one.
  virtual bool TryGetProduct(ProductId id, engine::Ref<SimpleGrilledProduct>& product) const = 0;
  virtual std::vector<engine::Ref<SimpleGrilledProduct>> GetProducts(const std::vector<ProductId>& ids) const = 0;
  /// Marks the one that it gives as salted.
  virtual bool TryGetRandomUnsaltedProduct(engine::Ref<SimpleGrilledProduct>& product, bool fallbackToSalted) = 0;
  // These two match by a part of the name: Bun finds BunTop and BunBottom.
  virtual InputManager::InputItems GetProductInputItems(ProductId id) const = 0;
  virtual engine::Ref<engine::SceneObject> GetProductTutorialObject(ProductId id) const = 0;
  virtual void Dispose() = 0;
  virtual void PlaceProduct(engine::Ref<SimpleGrilledProduct> product, bool moveToZero) = 0;
  /// Gives the point that the low camera follows from one product to the next.
  virtual engine::Ref<engine::SceneObject> GrillingWormViewInit() = 0;
  virtual void GrillingWormViewAnimation(engine::Action<> endCallback) = 0;
  virtual void GrillingOverviewAnimation(engine::Action<> endCallback) = 0;
  virtual std::vector<ProductId> GetProductsForTurning() const = 0;
  virtual engine::Ref<engine::SceneObject> GetWp(ProductId id) const = 0;
};

/// The board on which everything ends up.
class ICookedProducts {
 public:
  using LoadCookedProductsSetDelegate = std::function<CookedProductsSet*(App::BurgerId, engine::SceneObject* parent)>;

  virtual ~ICookedProducts() = default;
  virtual void LoadGrillingSet(const LoadCookedProductsSetDelegate& load, App::BurgerId burger) = 0;
  virtual engine::Ref<engine::SceneObject> GetWpForProduct(ProductId id) const = 0;
  virtual void Dispose() = 0;
};

class IForcepsForTurning {
 public:
  virtual ~IForcepsForTurning() = default;
  virtual void TurnProduct(engine::Ref<SimpleGrilledProduct> product, engine::Action<> endCallback) = 0;
};

/// The hand that takes a bun off the grate, and after a cut lays it down.
class IRemoveBun {
 public:
  virtual ~IRemoveBun() = default;
  virtual void TurnAnimation(engine::Ref<SimpleGrilledProduct> product, engine::Action<> endCallback) = 0;
  virtual void Prepare(engine::Ref<engine::SceneObject> wp, engine::Action<> endCallback) = 0;
  virtual void PutAnimation(engine::Action<> endCallback) = 0;
};

/// The spatula that does the same with everything else.
class IRemoveCutlet {
 public:
  virtual ~IRemoveCutlet() = default;
  virtual void LiftUpCutlet(engine::Ref<SimpleGrilledProduct> product, engine::Action<> additionalReaction,
                            engine::Action<> endCallback, engine::Action<> stopFryingLoop) = 0;
  virtual void PrepareForPutCutlet(engine::Ref<engine::SceneObject> wp) = 0;
  virtual void PutCutlet(engine::Action<> additionalReaction, engine::Action<> endCallback) = 0;
  virtual void Dispose() = 0;
};

/// Two hands that turn a mill over the food.
class ISalting {
 public:
  enum class SaltingMode { Full = 0, Short = 1 };

  virtual ~ISalting() = default;
  /// Without a mill for it, or without a product, there is no show, and the next two report at once.
  virtual void StartSalting(ProductId seasoning, engine::Ref<SimpleGrilledProduct> product, SaltingMode mode) = 0;
  virtual void StartSpin(engine::Action<> endCallback) = 0;
  virtual void EndSalting(engine::Action<> endCallback) = 0;
  virtual void Dispose() = 0;
};

/// Two hands that break a piece off a block of cheese and lay it on the patty.
class ICheesePlaceToCutlet : public Gameplays::Swipe::ISwipeable {
 public:
  using LoadCheese = std::function<CheeseToBreak*(ProductId, engine::SceneObject* parent)>;

  virtual engine::Ref<engine::SceneObject> CameraFollowWp() const = 0;
  virtual engine::Ref<engine::SceneObject> CameraLookAtWp() const = 0;
  virtual void Init(engine::Ref<engine::SceneObject> onCutletWp, ProductId cheese, const LoadCheese& load) = 0;
  virtual void Prepare(engine::Action<> endCallback) = 0;
  virtual void Reaction(engine::Action<> endCallback) = 0;
  virtual void Dispose() = 0;
};

/// A wrapped slice of cheese: one swipe opens it, the next pulls it out.
class ICheeseSlicesUnpack {
 public:
  virtual ~ICheeseSlicesUnpack() = default;
  virtual engine::Ref<engine::SceneObject> ProductTransform() const = 0;
  virtual const Gameplays::Swipe::SwipeGameplayComponentsSettings& UnpackSwipeSettings() const = 0;
  virtual const Gameplays::Swipe::SwipeGameplayComponentsSettings& PullOutSwipeSettings() const = 0;
  virtual void Init() = 0;
  /// Each call moves on by one stage.
  virtual void OpenPackAnimation(engine::Action<> endCallback) = 0;
  virtual void WaitForAnimationEnd(engine::Action<> endCallback) = 0;
  virtual void Dispose() = 0;
};

/// The hand that lays a slice on the patty. It keeps in touch with its slices after it has gone.
class ICheeseSliceToCutlet {
 public:
  using LoadCheeseSliceDelegate = std::function<engine::SceneObject*(ProductId, engine::SceneObject* parent)>;

  virtual ~ICheeseSliceToCutlet() = default;
  /// `processedProduct`, a second patty that has been turned, gets its slice at once.
  virtual void Init(ProductId cheese, const LoadCheeseSliceDelegate& load,
                    engine::Ref<engine::SceneObject> processedProduct, engine::Ref<engine::SceneObject> mainObject) = 0;
  virtual void FryingAnimation() = 0;
  virtual void AdditionalProductReaction() = 0;
  virtual void WaitForAnimationEnd(engine::Action<> endCallback) = 0;
  virtual void Dispose() = 0;
};

/// The grill station with all that works at it.
class IGrill {
 public:
  virtual ~IGrill() = default;
  virtual engine::Ref<IGrillBox> GrillBox() const = 0;
  virtual engine::Ref<IPickTool> PickTool() const = 0;
  virtual engine::Ref<IProductPickAnimHand> PickProductAnimHand() const = 0;
  virtual engine::Ref<IProductPickAnimJump> PickProductAnimJump() const = 0;
  virtual engine::Ref<IRawProducts> RawProducts() const = 0;
  virtual engine::Ref<IGrilling> Grilling() const = 0;
  virtual engine::Ref<ICookedProducts> CookedProducts() const = 0;
  virtual engine::Ref<IForcepsForTurning> ForcepsForTurning() const = 0;
  virtual engine::Ref<ISalting> Salting() const = 0;
  virtual engine::Ref<IRemoveBun> RemoveBun() const = 0;
  virtual engine::Ref<IRemoveCutlet> RemoveCutlet() const = 0;
  virtual engine::Ref<ICheesePlaceToCutlet> CheesePlaceToCutlet() const = 0;
  virtual engine::Ref<ICheeseSlicesUnpack> CheeseSlicesUnpack() const = 0;
  virtual engine::Ref<ICheeseSliceToCutlet> CheeseSliceToCutlet() const = 0;
  virtual engine::Ref<IPlaceProduct> PlaceProduct() const = 0;
  virtual engine::Ref<ITeppan> Teppan() const = 0;
  virtual engine::Ref<IPutOnionToProduct> PutOnionToProduct() const = 0;

  /// What was picked last; the steps that follow lay, drop or unwrap it.
  virtual ProductId CurrentRawProductId() const = 0;
  /// From the scene's first frame on.
  virtual GrillSwitcher& Switcher() = 0;
  /// Clears the grate and the board.
  virtual void Dispose() = 0;
  virtual void SetRawProductId(ProductId product) = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing
