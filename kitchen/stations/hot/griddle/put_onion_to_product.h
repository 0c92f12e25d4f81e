/*
 * Declares the hand that brings onion from a plate to the patties and lays one portion on each.
 * Init must come first, since it takes the patties and connects the clip events; Dispose switches
 * the hand off again.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::SceneParts::HotProcessing {

class PutOnionToProduct : public engine::Component, public IPutOnionToProduct {
  REFLECTED(PutOnionToProduct)
 public:
  // PutOnionToProductStoryboard has a constant with the same text for where the hand goes. Change
  // both together, or the hand and the onion part ways.
  static constexpr const char* TopWpName = "OnTopWp";

  void Init(std::vector<engine::Ref<SimpleGrilledProduct>> products) override;
  void TakeOnionFromPlate(engine::Action<> onComplete) override;
  void ActionAnimation(engine::Action<> onComplete) override;
  void HandToMeatBall(engine::Ref<engine::SceneObject> wp, engine::Action<> onComplete, float duration) override;
  void PlateOut() override;
  // Starts nothing: it swaps the callback while the clip is already running, to wait for its next
  // report.
  void WaitForAnimationEnd(engine::Action<> onComplete) override { _endAnimationCallback = std::move(onComplete); }
  void Dispose() override;

 private:
  void LeaveOnion();

  engine::Ref<engine::SceneObject> _handRoot;
  engine::Ref<engine::Animator> _handAnimator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<HandView> _handView;
  float _gripValue = 2;
  float _ungripValue = 0.3f;
  engine::Ref<engine::SceneObject> _plateRoot;
  float _plateOutHeight = 1;  // metres over the floor, where the plate is out of the picture
  engine::Ref<engine::SceneObject> _handPlateWp;
  std::vector<engine::Ref<engine::SceneObject>> _onions;  // in the hand, one for each patty

  // Goes with _onions by index, so the order given to Init decides which onion lands where.
  std::vector<engine::Ref<SimpleGrilledProduct>> _products;
  std::size_t _currentProductIndex = 0;
  // There is one slot, so a later wait drops the callback of an earlier one.
  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::SceneParts::HotProcessing
