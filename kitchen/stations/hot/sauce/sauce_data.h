/*
 * Gives the steps of a sauce one place to find the station's props and its present state. The
 * props are references filled in through reflection, and the code here never replaces them. The
 * sauce, the hub root, the product and the instrument are set by callers as play goes on. Setting
 * the sauce or the hub root only stores it, so the hub has to be given its product set by a call
 * of its own.
 */
#pragma once

#include <optional>
#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "kitchen/core/switchers.h"
#include "kitchen/stations/hot/sauce/i_sauce_data.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class SauceData : public engine::Component, public ISauceData {
  REFLECTED(SauceData)
 public:
  // Pairs a product with the plate it is added from. GetAddPlate searches these in order, so with
  // two entries for one product the second is never reached.
  struct AddPlates {
    REFLECTED_RECORD(AddPlates)
    Kitchen::ProductId ProductId = Kitchen::ProductId::Unknown;
    engine::Ref<AddProductPlate> Plate;
  };

  ProductId CurrentSauceId() const override { return _currentSauceId; }
  void SetSauceId(ProductId sauce) override { _currentSauceId = sauce; }
  engine::Ref<engine::SceneObject> CurrentHubRoot() const override { return _currentHubRoot; }
  void SetHubRoot(engine::Ref<engine::SceneObject> root) override { _currentHubRoot = root; }
  // Throws std::bad_optional_access when it is called before OnCreate.
  SauceSwitcher& Switcher() override { return _switcher.value(); }

  engine::Ref<ISauceHub> SauceHub() const override { return _sauceHub; }
  // Null until the first PickProduct; a new pick replaces it.
  engine::Ref<Product> CurrentProduct() const override { return _currentProduct; }
  void PickProduct(engine::Ref<Product> product) override;
  engine::Ref<ISaucePlate> SaucePlate() const override { return _plate; }
  engine::Ref<ISauceTube> SauceTube() const override { return _sauceTube; }
  /// Throws when there is none.
  engine::Ref<AddProductPlate> GetAddPlate(ProductId product) const override;
  // The type is written with Sauce:: because the method has the same name and hides it inside the
  // class. The getters and fields below do so for the same reason.
  engine::Ref<Sauce::AddProductPlateAnimation> AddProductPlateAnimation() const override { return _addProduct; }
  engine::Ref<IGrate> Grate() const override { return _grate; }
  engine::Ref<PouringBrine> BrineJar() const override { return _pouringBrine; }
  engine::Ref<Sauce::BrineAnimation> BrineAnimation() const override { return _brine; }
  engine::Ref<Sauce::Saltcellar> Saltcellar() const override { return _saltcellar; }
  engine::Ref<Sauce::SaltingAnimation> SaltingAnimation() const override { return _salting; }
  engine::Ref<Sauce::GrabbableWhisk> GrabbableWhisk() const override { return _grabbableWhisk; }
  engine::Ref<Sauce::GrabbableWhiskAnimation> GrabbableWhiskAnimation() const override { return _whisk; }
  engine::Ref<Sauce::WhiskMixing> WhiskMixing() const override { return _whiskMixing; }

  engine::Ref<Sauce::Stove> Stove() const override { return _stove; }
  engine::Ref<ISauceFryingPan> FryingPan() const override { return _fryingPan; }
  engine::Ref<Hot::IInstrumentsData> InstrumentsData() const override { return _instrumentsData; }
  // Null before the first SetCurrentInstrument, and also after a call whose lookup threw.
  engine::Ref<SauceInstrument> CurrentInstrument() const override { return _currentInstrument; }
  void SetCurrentInstrument(ProductId product) override;

 protected:
  void OnCreate() override;

 private:
  // The switcher is made from these two, so they must be resolved before OnCreate runs.
  engine::Injected<KitchenStateMachine> _kitchenStateMachine;
  engine::Injected<MainCameraController> _mainCameraController;
  engine::Ref<ISaucePlate> _plate;
  engine::Ref<ISauceFryingPan> _fryingPan;
  engine::Ref<ISauceHub> _sauceHub;
  engine::Ref<Hot::IInstrumentsData> _instrumentsData;
  engine::Ref<PouringBrine> _pouringBrine;
  std::vector<AddPlates> _addPlates;
  engine::Ref<Sauce::Saltcellar> _saltcellar;
  engine::Ref<ISauceTube> _sauceTube;
  engine::Ref<Sauce::GrabbableWhisk> _grabbableWhisk;
  engine::Ref<Sauce::Stove> _stove;
  engine::Ref<Sauce::BrineAnimation> _brine;
  engine::Ref<Sauce::SaltingAnimation> _salting;
  engine::Ref<Sauce::AddProductPlateAnimation> _addProduct;
  engine::Ref<Sauce::GrabbableWhiskAnimation> _whisk;
  engine::Ref<Sauce::WhiskMixing> _whiskMixing;
  engine::Ref<IGrate> _grate;

  // Unknown means that no sauce has been set yet.
  ProductId _currentSauceId = ProductId::Unknown;
  engine::Ref<engine::SceneObject> _currentHubRoot;
  engine::Ref<Product> _currentProduct;
  engine::Ref<SauceInstrument> _currentInstrument;
  // Being optional, it can be made in place later, and SauceSwitcher needs no default constructor.
  std::optional<SauceSwitcher> _switcher;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
