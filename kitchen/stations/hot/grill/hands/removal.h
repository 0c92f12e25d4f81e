/*
 * Declares the two tools that clear the grate, each a component behind an interface used by the
 * cooking steps. Both remember the product, the target and the pending callbacks from one call to
 * the next, so one object handles one product at a time.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen
namespace Sound {
class TakeProductSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing {

// The hand stays visible after TurnAnimation has reported, and hides itself only when the put clip
// ends.
class RemoveBun : public engine::Component, public IRemoveBun {
  REFLECTED(RemoveBun)
 public:
  // The product has to offer a point of this name, since TurnAnimation places the hand there.
  static constexpr const char* HandWpName = "HandWp";

  void TurnAnimation(engine::Ref<SimpleGrilledProduct> product, engine::Action<> endCallback) override;
  void Prepare(engine::Ref<engine::SceneObject> wp, engine::Action<> endCallback) override;
  void PutAnimation(engine::Action<> endCallback) override;

  // The clips' events.
  void GripHand();
  void Reparent();
  void EndAnimation() { _endAnimationCallback(); }

 private:
  engine::Ref<engine::Animator> _animator;
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _productHandWp;  // the bun rides on it

  engine::Ref<SimpleGrilledProduct> _product;
  // TurnAnimation and PutAnimation share this field, so starting one before the other has ended
  // drops the callback still waiting.
  engine::Action<> _endAnimationCallback;
  engine::Ref<engine::SceneObject> _productWp;  // where it is put
};

// Putting the product down does not hide this tool; the caller does that with Dispose.
class RemoveCutlet : public engine::Component, public IRemoveCutlet {
  REFLECTED(RemoveCutlet)
 public:
  void LiftUpCutlet(engine::Ref<SimpleGrilledProduct> product, engine::Action<> additionalReaction,
                    engine::Action<> endCallback, engine::Action<> stopFryingLoop) override;
  void PrepareForPutCutlet(engine::Ref<engine::SceneObject> wp) override;
  void PutCutlet(engine::Action<> additionalReaction, engine::Action<> endCallback) override;
  void Dispose() override { Owner()->SetActive(false); }

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _cutletRoot;  // the product rides on it
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::TakeProductSFXPlayer> _sfxPlayer;

  // LiftUpCutlet sets all three. PutCutlet replaces the last two and leaves the first as the lift
  // set it.
  engine::Action<> _stopFryingLoopSfxCallback, _additionalProduceReactionCallback, _endAnimationCallback;
  engine::Ref<SimpleGrilledProduct> _currentProduct;
  engine::Ref<engine::SceneObject> _cutletWp;  // where it is put
};

}  // namespace Kitchen::SceneParts::HotProcessing
