#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "engine/tween/ease.h"
#include "gameplays/swipe/swipe_settings.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

/// The plate that takes what is fried. Its swipe sends the product over.
class ITransferToPlate : public Gameplays::Swipe::ISwipeable {
 public:
  virtual void Init() = 0;
  /// The plate comes to the fryer.
  virtual void PreparePlate(engine::Action<> endCallback) = 0;
  /// The product jumps onto the plate, which then takes it to the desk.
  virtual void TransferProduct(engine::Ref<engine::SceneObject> product, engine::Action<> endCallback) = 0;
  virtual void Dispose() = 0;
};

class TransferToPlate : public engine::Component, public ITransferToPlate {
  REFLECTED(TransferToPlate)
 public:
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  void Init() override { Owner()->SetActive(true); }
  void PreparePlate(engine::Action<> endCallback) override { MovePlate(_platePrepareWp, std::move(endCallback)); }
  void TransferProduct(engine::Ref<engine::SceneObject> product, engine::Action<> endCallback) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  void MovePlate(engine::Ref<engine::SceneObject> wp, engine::Action<> endCallback);

  engine::Ref<engine::SceneObject> _plate;
  engine::Ref<engine::SceneObject> _productWp;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  engine::Ref<engine::SceneObject> _platePrepareWp;
  engine::Ref<engine::SceneObject> _deskWp;
  float _moveDuration = 0;  // seconds, of the plate
  float _jumpPower = 0.3f;  // metres
  float _duration = 1;      // seconds, of the jump
  engine::Ease _ease = engine::Ease::InOutSine;
};

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
