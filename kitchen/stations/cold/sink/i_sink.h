#pragma once

#include "engine/core/action.h"
#include "gameplays/swipe/swipe_settings.h"

namespace Gameplays::Washing {
class WashingProduct;
}

namespace Kitchen::SceneParts::ColdProcessing {

using WashingProductRef = engine::Ref<Gameplays::Washing::WashingProduct>;

/// A dirty product drops into the sink. The swipe takes its stalk off.
class ISinkEnter : public Gameplays::Swipe::ISwipeable {
 public:
  /// Where the caller makes the product.
  virtual engine::Ref<engine::SceneObject> StartProductWp() const = 0;
  virtual void Init(WashingProductRef product) = 0;
  virtual void ThrowProduct(engine::Action<> endAnimationCallback) = 0;
  virtual void CutPartJumpOut(engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

/// A hand takes the spray head of the tap. The swipe pulls it out on its hose.
class IFaucet : public Gameplays::Swipe::ISwipeable {
 public:
  virtual void Init() = 0;
  virtual void HandPrepare(engine::Action<> endAnimationCallback) = 0;
  virtual void PullHose(engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

/// The place where the product turns under the water.
class IWashing {
 public:
  virtual ~IWashing() = default;
  virtual void Init(WashingProductRef product) = 0;
  /// Brings the product there.
  virtual void PrepareFaucet(engine::Action<> endAnimationCallback) = 0;
  virtual engine::Ref<engine::SceneObject> GetWashingWp() const = 0;
  virtual void Dispose() = 0;
};

/// A hand lifts the clean product out.
class ISinkEnd {
 public:
  virtual ~ISinkEnd() = default;
  /// `dispose` comes when the product leaves the place where it was.
  virtual void HandAnimation(WashingProductRef product, engine::Action<> dispose,
                             engine::Action<> endAnimationCallback) = 0;
};

/// The washing station. It hands the product from each of its parts to the next, in the order of the operations below.
class ISink {
 public:
  virtual ~ISink() = default;
  virtual WashingProductRef CurrentProduct() const = 0;
  /// Where the product lands, and its dirt gathers.
  virtual engine::Ref<engine::SceneObject> SinkBottomWp() const = 0;
  virtual engine::Ref<ISinkEnter> Enter() const = 0;
  virtual engine::Ref<IFaucet> Faucet() const = 0;
  virtual engine::Ref<IWashing> Washing() const = 0;
  virtual engine::Ref<ISinkEnd> SinkEnd() const = 0;

  virtual void SinkEnterInit(WashingProductRef product) = 0;
  virtual void FaucetInit() = 0;
  virtual void WashingInit() = 0;
  virtual void PrepareWashing(engine::Action<> endAnimationCallback) = 0;
  virtual void EndInit(engine::Action<> endAnimationCallback) = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
