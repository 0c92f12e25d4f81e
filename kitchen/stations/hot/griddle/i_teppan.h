#pragma once

#include <functional>
#include <vector>

#include "app/product_id.h"
#include "engine/core/action.h"
#include "engine/core/lifetime.h"
#include "engine/tween/ease.h"
#include "gameplays/input/i_input_item.h"
#include "gameplays/swipe/swipe_settings.h"

namespace Gameplays::Painting {
class PaintingObject;
}
namespace Kitchen {
class ProductHeap;
class UniversalProduct;
}  // namespace Kitchen

namespace Kitchen::SceneParts::HotProcessing {

class ForkWithButter;
class SimpleGrilledProduct;

/// Eight points round the griddle. Unseen walls stand on them and keep loose pieces from falling off.
struct TeppanCage {
  REFLECTED_RECORD(TeppanCage)
  engine::Ref<engine::SceneObject> Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight;
};

/// The plate itself.
class ITeppanBody : public Gameplays::Swipe::ISwipeable {
 public:
  virtual const std::vector<engine::Ref<engine::SceneObject>>& ProductsWps() const = 0;
  virtual engine::Ref<InputManager::IInputItem> SelectButton() const = 0;
  virtual engine::Ref<engine::SceneObject> TutorialShakeRoot() const = 0;
  virtual engine::Ref<engine::SceneObject> TutorialMaskotRoot() const = 0;
  /// The middle of what food is fried on.
  virtual engine::Ref<engine::SceneObject> Surface() const = 0;
  virtual engine::Ref<engine::SceneObject> CageParent() const = 0;
  virtual const TeppanCage& Cage() const = 0;
  // Neither of these two calls back: the shot sets their pace.
  virtual void Show(engine::Action<> onComplete) = 0;
  virtual void PlaceOnGrill(engine::Action<> onComplete) = 0;
  virtual void PlayFryingLoopSfx() = 0;
  virtual void StopFryingLoopSfx() = 0;
};

/// A hand brings a plate of loose pieces and tips it over the griddle.
class IDropProduct {
 public:
  using CreateHeap = std::function<ProductHeap*(engine::SceneObject* parent)>;

  virtual ~IDropProduct() = default;
  virtual void SetDroppingParent(engine::Ref<engine::SceneObject> parent) = 0;
  virtual void CreateProducts(const CreateHeap& create) = 0;
  /// Says over which spot the plate is tipped.
  virtual void ReparentAnimation(engine::Ref<engine::SceneObject> wp) = 0;
  virtual void ShowIngredientPlate(engine::Action<> onComplete) = 0;
  virtual void DropProducts(engine::Action<> onComplete, engine::Action<> dropSfxCallback) = 0;
  /// Reports when the empty plate has left.
  virtual void EndAnimation(engine::Action<> onComplete) = 0;
};

/// The butter that the child spreads over the griddle.
class IButterPainting {
 public:
  virtual ~IButterPainting() = default;
  virtual engine::Ref<Gameplays::Painting::PaintingObject> ButterPaintingObject() const = 0;
  virtual engine::Ref<HotProcessing::ForkWithButter> ForkWithButter() const = 0;
  virtual void Setup(engine::Ref<engine::SceneObject> wp) = 0;
  virtual void Prepare() = 0;
  virtual void Boiling() = 0;
};

/// The spatula that stirs loose pieces until they are brown, and pushes them together.
class IMixing {
 public:
  virtual ~IMixing() = default;
  /// The one heap that takes their place in the end.
  virtual engine::Ref<SimpleGrilledProduct> MixingGrilledProduct() const = 0;
  virtual void SetProducts(std::vector<engine::Ref<UniversalProduct>> products) = 0;
  /// From now on the cage moves with the spatula's clips.
  virtual void SetUp(engine::Ref<engine::SceneObject> wp, const TeppanCage& cage) = 0;
  virtual void StartMixing(engine::Action<> onComplete) = 0;
  virtual void EndMixing(engine::Action<> onComplete) = 0;
  virtual void ReplaceProducts() = 0;
};

/// An egg is held over the griddle, cracks, and runs out.
class IEggPut {
 public:
  virtual ~IEggPut() = default;
  virtual engine::Ref<InputManager::IInputItem> ClickItem() const = 0;
  /// Each time with a whole egg.
  virtual void Show(engine::Ref<engine::SceneObject> target, engine::Action<> onComplete) = 0;
  virtual void Crack(engine::Action<> onComplete) = 0;
  virtual void Break(engine::Action<> onComplete) = 0;
  virtual void Dispose() = 0;
};

enum class FlattingSpeedType { Stop = 0, Slow = 1, Fast = 2 };
enum class PressStates { Press = 0, Flatting = 1 };

/// The hand press: it squashes a meat ball, and is then rolled round on it.
class IPress : public Gameplays::Swipe::ISwipeable {
 public:
  virtual engine::Ref<engine::SceneObject> Root() const = 0;
  virtual float PressDuration() const = 0;
  virtual engine::Ease PressEaseType() const = 0;
  /// Comes down from above the picture and stops over the ball.
  virtual void PressPrepare(engine::Ref<engine::SceneObject> productWp, engine::Action<> onComplete) = 0;
  virtual void PressAnimation(engine::Action<> onComplete) = 0;
  virtual void FlattingPrepare(engine::Ref<engine::SceneObject> productWp) = 0;
  virtual void SetPressState(PressStates state) = 0;
  virtual void MoveToWp(engine::Ref<engine::SceneObject> wp, engine::Action<> onComplete, bool isOut) = 0;
  virtual void SetFlattingSpeedType(FlattingSpeedType speed) = 0;
  virtual void Dispose() = 0;
};

/// Two meat balls become two thin patties, one after the other.
class ITeppanMeatBallsPress {
 public:
  using Product = engine::Ref<SimpleGrilledProduct>;
  using LoadProduct = std::function<SimpleGrilledProduct*(ProductId, engine::SceneObject* parent)>;

  virtual ~ITeppanMeatBallsPress() = default;
  virtual engine::Ref<IPress> PressTool() const = 0;
  /// `load` makes the patties.
  virtual void Init(Product first, Product second, const LoadProduct& load) = 0;
  virtual Product GetCurrentProduct() const = 0;
  virtual Product GetCurrentFlattedProduct() const = 0;
  /// From 0, as the press has left it, to 1, spread to its full size.
  virtual void SetProductState(float value) = 0;
  /// Swaps the squashed ball for its patty.
  virtual void ChangeCurrentProductState() = 0;
  virtual void PressReaction(float duration, engine::Ease ease) = 0;
  /// Goes on to the second ball. Tells where the press goes, and whether that was the last.
  virtual void FlattingReaction(engine::Ref<engine::SceneObject>& pressWp, bool& isComplete) = 0;
  virtual void Dispose() = 0;
};

/// The spatula that lays one thin patty on the other, and both on the bun.
class ITeppanMeatBallsTake {
 public:
  virtual ~ITeppanMeatBallsTake() = default;
  virtual void Init(engine::Ref<SimpleGrilledProduct> lower, engine::Ref<SimpleGrilledProduct> upper,
                    engine::Ref<engine::SceneObject> onBunWp) = 0;
  virtual void InitTool(engine::Action<> onComplete) = 0;
  virtual void PutAndTakeCutlets(engine::Action<> onComplete) = 0;
  virtual void PutCutletsToBun(engine::Action<> onComplete) = 0;
  /// With none, what the spatula carries stays at its last stop.
  virtual void CurrentProductReparent(engine::Ref<engine::SceneObject> parent) = 0;
  virtual void Dispose() = 0;
};

/// A hand takes diced onion from a plate and strews it over each patty.
class IPutOnionToProduct {
 public:
  virtual ~IPutOnionToProduct() = default;
  virtual void Init(std::vector<engine::Ref<SimpleGrilledProduct>> products) = 0;
  virtual void TakeOnionFromPlate(engine::Action<> onComplete) = 0;
  virtual void ActionAnimation(engine::Action<> onComplete) = 0;
  virtual void HandToMeatBall(engine::Ref<engine::SceneObject> wp, engine::Action<> onComplete, float duration) = 0;
  virtual void PlateOut() = 0;
  virtual void WaitForAnimationEnd(engine::Action<> onComplete) = 0;
  virtual void Dispose() = 0;
};

/// The griddle, a flat plate that is laid over one half of the grill, with all that works on it.
class ITeppan {
 public:
  virtual ~ITeppan() = default;
  virtual engine::Ref<ITeppanBody> TeppanBody() const = 0;
  virtual engine::Ref<IDropProduct> DropProduct() const = 0;
  virtual engine::Ref<IButterPainting> ButterPainting() const = 0;
  virtual engine::Ref<IMixing> Mixing() const = 0;
  virtual engine::Ref<IEggPut> EggPut() const = 0;
  virtual engine::Ref<ITeppanMeatBallsPress> MeatBallsPress() const = 0;
  virtual engine::Ref<ITeppanMeatBallsTake> MeatBallsTake() const = 0;

  /// What has been dropped on it, to be stirred.
  virtual std::vector<engine::Ref<UniversalProduct>>& ProductsInTeppan() = 0;
  virtual void AddProduct(engine::Ref<UniversalProduct> product) = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing
