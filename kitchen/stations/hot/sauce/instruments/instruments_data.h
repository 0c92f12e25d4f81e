#pragma once

#include <vector>

#include "app/product_id.h"
#include "kitchen/core/products/components_holder.h"

namespace InputManager {
class BaseInputItem;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class ButterSlicing;
class ButterSliding;
class GrabbableSpatula;
class PouringLiquid;
class PouringPan;
class SaucePourOutPlate;
class SauceSpatulaMixing;
class SpiceSpoonAnimation;

/// One ingredient of a hot sauce as it stands beside the stove. Steps find its parts by key: "Plate" for what is tipped
/// in, "SurfaceWp" for a spice, "MoveParent" and "Animator" for a bottle or a pat of butter, and "InverseMoveParent"
/// for the middle of that pat.
class SauceInstrument : public engine::Component {
  REFLECTED(SauceInstrument)
 public:
  engine::Ref<InputManager::BaseInputItem> InputItem() const { return _inputItem; }
  const UniversalComponentsHolder& ComponentHolder() const { return _universalComponentsHolder; }
  /// It can be touched no more.
  void PickUpAnimation(engine::Action<> callback = {});
  void Highlight();

 private:
  engine::Ref<InputManager::BaseInputItem> _inputItem;
  UniversalComponentsHolder _universalComponentsHolder;
};

/// The ingredients of one hot sauce.
class InstrumentsSet : public engine::Component {
  REFLECTED(InstrumentsSet)
 public:
  struct InstrumentsInfo {
    REFLECTED_RECORD(InstrumentsInfo)
    Kitchen::ProductId ProductId = Kitchen::ProductId::Unknown;
    engine::Ref<SauceInstrument> Instrument;
  };

  /// The first of that product; throws when there is none.
  engine::Ref<SauceInstrument> GetInstrument(ProductId productId) const;

 private:
  std::vector<InstrumentsInfo> _instruments;
};

namespace Hot {

/// All that works around the pan: the rigs that every hot sauce shares, and the ingredients of this one.
class IInstrumentsData {
 public:
  virtual ~IInstrumentsData() = default;
  /// The ingredients are made under it.
  virtual engine::Ref<engine::SceneObject> SetRootHot() const = 0;
  virtual engine::Ref<Sauce::PouringLiquid> PouringLiquid() const = 0;
  virtual engine::Ref<Sauce::PouringPan> PouringPan() const = 0;
  virtual engine::Ref<SaucePourOutPlate> PourOutPlate() const = 0;
  virtual engine::Ref<Sauce::SpiceSpoonAnimation> SpiceSpoonAnimation() const = 0;
  virtual engine::Ref<Sauce::GrabbableSpatula> GrabbableSpatula() const = 0;
  virtual engine::Ref<SauceSpatulaMixing> SpatulaMixing() const = 0;
  virtual engine::Ref<Sauce::ButterSlicing> ButterSlicing() const = 0;
  virtual engine::Ref<Sauce::ButterSliding> ButterSliding() const = 0;
  virtual void SetInstrumentsSet(engine::Ref<InstrumentsSet> set) = 0;
  /// Throws without a set, or when the set lacks it.
  virtual engine::Ref<SauceInstrument> GetInstrument(ProductId productId) const = 0;
  /// All of it is put away.
  virtual void Dispose() = 0;
};

class InstrumentsData : public engine::Component, public IInstrumentsData {
  REFLECTED(InstrumentsData)
 public:
  engine::Ref<engine::SceneObject> SetRootHot() const override { return _hotRootWp; }
  engine::Ref<Sauce::PouringLiquid> PouringLiquid() const override { return _pouringLiquid; }
  engine::Ref<Sauce::PouringPan> PouringPan() const override { return _pouringPan; }
  engine::Ref<SaucePourOutPlate> PourOutPlate() const override { return _pourOutPlate; }
  engine::Ref<Sauce::SpiceSpoonAnimation> SpiceSpoonAnimation() const override { return _spiceSpoonAnimation; }
  engine::Ref<Sauce::GrabbableSpatula> GrabbableSpatula() const override { return _grabbableSpatula; }
  engine::Ref<SauceSpatulaMixing> SpatulaMixing() const override { return _spatulaMixing; }
  engine::Ref<Sauce::ButterSlicing> ButterSlicing() const override { return _butterSlicing; }
  engine::Ref<Sauce::ButterSliding> ButterSliding() const override { return _butterSliding; }
  void SetInstrumentsSet(engine::Ref<InstrumentsSet> set) override;
  engine::Ref<SauceInstrument> GetInstrument(ProductId productId) const override;
  void Dispose() override;

 private:
  engine::Ref<engine::SceneObject> _hotRootWp;
  engine::Ref<Sauce::PouringLiquid> _pouringLiquid;
  engine::Ref<Sauce::SpiceSpoonAnimation> _spiceSpoonAnimation;
  engine::Ref<Sauce::PouringPan> _pouringPan;
  engine::Ref<SaucePourOutPlate> _pourOutPlate;
  engine::Ref<SauceSpatulaMixing> _spatulaMixing;
  engine::Ref<Sauce::GrabbableSpatula> _grabbableSpatula;
  engine::Ref<Sauce::ButterSlicing> _butterSlicing;
  engine::Ref<Sauce::ButterSliding> _butterSliding;

  engine::Ref<InstrumentsSet> _instrumentsSet;
};

}  // namespace Hot
}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
