/*
 * Gives the cooking steps one object through which they reach the tools and parts of the grill.
 * The parts are held as interfaces and handed out by plain getters, so a step needs to know only
 * the grill. Besides these, the grill keeps two things of its own: the raw product being worked
 * on, which one step can set for another to read, and the switcher, which exists from OnStart on.
 */
#pragma once

#include <optional>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "kitchen/core/switchers.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace Kitchen::SceneParts::HotProcessing {

class Grill : public engine::Component, public IGrill {
  REFLECTED(Grill)
 public:
  engine::Ref<IGrillBox> GrillBox() const override { return _grillBox; }
  engine::Ref<IPickTool> PickTool() const override { return _pickTool; }
  engine::Ref<IProductPickAnimHand> PickProductAnimHand() const override { return _pickProductAnimHand; }
  engine::Ref<IProductPickAnimJump> PickProductAnimJump() const override { return _pickProductAnimJump; }
  engine::Ref<IRawProducts> RawProducts() const override { return _rawProducts; }
  engine::Ref<IGrilling> Grilling() const override { return _grilling; }
  engine::Ref<ICookedProducts> CookedProducts() const override { return _cookedProducts; }
  engine::Ref<IForcepsForTurning> ForcepsForTurning() const override { return _forcepsForTurning; }
  engine::Ref<ISalting> Salting() const override { return _salting; }
  engine::Ref<IRemoveBun> RemoveBun() const override { return _removeBun; }
  engine::Ref<IRemoveCutlet> RemoveCutlet() const override { return _removeCutlet; }
  engine::Ref<ICheesePlaceToCutlet> CheesePlaceToCutlet() const override { return _cheesePlaceToCutlet; }
  engine::Ref<ICheeseSlicesUnpack> CheeseSlicesUnpack() const override { return _cheeseSlicesUnpack; }
  engine::Ref<ICheeseSliceToCutlet> CheeseSliceToCutlet() const override { return _cheeseSliceToCutlet; }
  engine::Ref<IPlaceProduct> PlaceProduct() const override { return _placeProduct; }
  engine::Ref<ITeppan> Teppan() const override { return _teppan; }
  engine::Ref<IPutOnionToProduct> PutOnionToProduct() const override { return _putOnionToProduct; }

  ProductId CurrentRawProductId() const override { return _currentRawProductId; }
  // Throws std::bad_optional_access if it is called before OnStart. The reference stays good as
  // long as the grill lives, unless OnStart runs again.
  GrillSwitcher& Switcher() override { return _switcher.value(); }
  void Dispose() override;
  // Just stores the id; no part of the grill is told of the change, so readers have to ask again.
  void SetRawProductId(ProductId product) override { _currentRawProductId = product; }

 protected:
  void OnStart() override;

 private:
  // These two come from the container and not from the scene, and OnStart dereferences both.
  engine::Injected<KitchenStateMachine> _stateMachine;
  engine::Injected<MainCameraController> _cameraController;
  engine::Ref<IGrillBox> _grillBox;
  engine::Ref<IPickTool> _pickTool;
  engine::Ref<IProductPickAnimHand> _pickProductAnimHand;
  engine::Ref<IProductPickAnimJump> _pickProductAnimJump;
  engine::Ref<IRawProducts> _rawProducts;
  // Dispose calls this and _cookedProducts without a check, so both have to be set.
  engine::Ref<IGrilling> _grilling;
  engine::Ref<ICookedProducts> _cookedProducts;
  engine::Ref<IForcepsForTurning> _forcepsForTurning;
  engine::Ref<ISalting> _salting;
  engine::Ref<IRemoveBun> _removeBun;
  engine::Ref<IRemoveCutlet> _removeCutlet;
  engine::Ref<ICheesePlaceToCutlet> _cheesePlaceToCutlet;
  engine::Ref<ICheeseSlicesUnpack> _cheeseSlicesUnpack;
  engine::Ref<ICheeseSliceToCutlet> _cheeseSliceToCutlet;
  engine::Ref<IPlaceProduct> _placeProduct;
  engine::Ref<ITeppan> _teppan;
  engine::Ref<IPutOnionToProduct> _putOnionToProduct;

  // Unknown until a step sets it. Dispose doesn't reset it, so the last product remains.
  ProductId _currentRawProductId = ProductId::Unknown;
  // Optional because the switcher can't be made until the services are there.
  std::optional<GrillSwitcher> _switcher;
};

}  // namespace Kitchen::SceneParts::HotProcessing
