#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "kitchen/core/hands/grabbable_element.h"

namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::SceneParts::HotProcessing {

/// A hand brings a product and lays it on the grill.
class IPlaceProduct {
 public:
  virtual ~IPlaceProduct() = default;
  virtual void SetTarget(engine::Ref<engine::SceneObject> target) = 0;
  virtual void PlayPlaceAnimation(GrabbableRef element, engine::Action<> onComplete) = 0;
  virtual void Dispose() = 0;
};

/// The hand that lays a product on the grill. Its clip plays when it is switched on.
class PlaceProduct : public engine::Component, public IPlaceProduct {
  REFLECTED(PlaceProduct)
 public:
  void SetTarget(engine::Ref<engine::SceneObject> target) override;
  void PlayPlaceAnimation(GrabbableRef element, engine::Action<> onComplete) override;
  void Dispose() override { Owner()->SetActive(false); }

 protected:
  void OnCreate() override;

 private:
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _setPositionRoot;
  engine::Ref<engine::SceneObject> _wpProduct;  // the product rides on it
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;

  engine::Ref<engine::SceneObject> _target;
  engine::Action<> _onComplete;
};

}  // namespace Kitchen::SceneParts::HotProcessing
