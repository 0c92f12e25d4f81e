#pragma once

#include "app/ids.h"
#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace engine {
class Container;
}
namespace Kitchen::SceneParts::Common {
class IChef;
}
namespace Village {
class CharacterVisual;
}

namespace Kitchen::SceneParts::Serving {

/// The hand-over: the chef on one side of the counter, the villager who ordered on the other.
class IIssuingOrder {
 public:
  virtual ~IIssuingOrder() = default;
  virtual engine::Ref<engine::SceneObject> TrayWp() const = 0;
  /// Brings the chef and seats a customer of this kind; the cat stands in for a kind without a figure.
  virtual void Init(Common::IChef& chef, App::CharacterTypeId customerId) = 0;
  virtual void CustomerJoy() = 0;
};

class IssuingOrder : public engine::Component, public IIssuingOrder {
  REFLECTED(IssuingOrder)
 public:
  engine::Ref<engine::SceneObject> TrayWp() const override { return _trayWp; }
  void Init(Common::IChef& chef, App::CharacterTypeId customerId) override;
  void CustomerJoy() override;

 private:
  Village::CharacterVisual* InstantiateCustomer(App::CharacterTypeId customerId);
  Village::CharacterVisual* LoadCustomerTemplate(App::CharacterTypeId customerId);

  engine::Ref<engine::SceneObject> _chefWp;
  engine::Ref<engine::SceneObject> _customerWp;    // on the seat; scaled by up to 1.6, which its parent undoes
  engine::Ref<engine::SceneObject> _trayWp;        // where the tray comes to rest
  engine::Injected<engine::Container> _container;  // the customer's voice needs the sound manager

  engine::Ref<Village::CharacterVisual> _currentCustomer;
};

}  // namespace Kitchen::SceneParts::Serving
