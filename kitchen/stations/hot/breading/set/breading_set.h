#pragma once

#include "kitchen/stations/hot/breading/set/breading_set_plate.h"
#include "kitchen/stations/hot/breading/set/breading_set_process_roll.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set {

/// One product after the other is held up, shaken, and laid on the serving plate.
class IBreadingShakeOff {
 public:
  virtual ~IBreadingShakeOff() = default;
  virtual void SetProduct(engine::Ref<DragProducts::BreadingProduct> product) = 0;
  virtual engine::Ref<DragProducts::BreadingProduct> Product() const = 0;
  /// Where it is held up, in the world.
  virtual engine::vec3 GetProductPivot() const = 0;
  virtual void MoveIn(engine::Action<> onComplete) = 0;
  /// Some of its coating falls off.
  virtual void Shake(engine::Action<> onComplete) = 0;
  /// The look point, which may be none, swings halfway along and back. Without a product or a free spot it only
  /// reports.
  virtual void MoveOut(engine::Ref<engine::SceneObject> lookPoint, engine::Action<> onComplete) = 0;
  virtual void ShowServingPlate(engine::Action<> onComplete) = 0;
};

/// All that one burger's breading puts on the worktop: the plates, the products and the serving plate.
class BreadingSet : public engine::Component, public IBreadingRoll, public IBreadingShakeOff {
  REFLECTED(BreadingSet)
 public:
  using ObjectRef = engine::Ref<engine::SceneObject>;
  using Plate = engine::Ref<BreadingSetPlate>;

  struct BreadingShakeOff {
    REFLECTED_RECORD(BreadingShakeOff)
    void SetProduct(engine::Ref<DragProducts::BreadingProduct> product);
    engine::Ref<DragProducts::BreadingProduct> Product() const { return _workingProduct; }
    engine::vec3 GetProductPivot() const { return _showPoint->Position(); }
    void MoveIn(engine::Action<> onComplete);
    void Shake(engine::Action<> onComplete);
    void MoveOut(ObjectRef lookPoint, engine::Action<> onComplete);
    void ShowServingPlate(engine::Action<> onComplete);

   private:
    ObjectRef _showPoint;
    ObjectRef _servingPlate;
    std::vector<ObjectRef> _servingPivots;  // the free spots on it
    float _meshesDropPercent = 0.25f;       // the share of the coating that one shake drops

    engine::Ref<DragProducts::BreadingProduct> _workingProduct;
    std::vector<ObjectRef> _breadingMeshes;  // its coating, shuffled
    std::size_t _dropedMeshes = 0;           // how many of those have fallen
  };

  engine::Ref<DragProducts::BreadingProductContainer> BreadingProductContainer() const {
    return breadingProductContainer;
  }
  engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() const { return _dragPlane; }
  ObjectRef ServingPlateWP() const { return _servingPlateWP; }

  /// None when it has no such plate.
  Plate GetPlate(BreadingPlate id) const;
  ObjectRef GetPlateWP(BreadingPlate id) const { return GetPlate(id)->PlateBottomWp(); }
  Plate GetLastPlate() const { return _plates.at(_plates.size() - 1); }
  /// Throws when the plate has no such thing.
  template <class T>
  T& GetProduct(BreadingPlate plate, ProductId product) const {
    return *GetPlate(plate)->GetProduct<T>(product).at(0);
  }

  // The products visit the plates in their order, counted from 0.
  int NextDropTargetPateNumber() { return ++_currentDropTargetPateNumber; }
  engine::Ref<DragProducts::BreadingSetPlateTarget> GetDropTarget(int plateNumber) const;
  /// Halfway between that plate and where the products come from.
  engine::vec3 GetMidPoint(int plateNumber) const;

  // The plates that are still to be chosen.
  std::vector<std::pair<BreadingPlate, engine::Ref<InputManager::IInputItem>>> GetInputItems() const;
  std::vector<ObjectRef> GetAvailablePlates() const;
  void DisablePlate(BreadingPlate id);

  void DisableProducts(BreadingPlate id) { GetPlate(id)->DisableProducts(); }
  void PlatesAnimation(engine::Action<> onComplete);
  void ProductsAnimation(engine::Action<> onComplete);
  void MoveOutProduct(engine::Action<> onComplete);
  void ShowBreadingProduct(engine::Action<> onComplete);
  void Dispose() { Owner()->SetActive(false); }

  void Init(const DragProducts::BreadingProducts& products) override { _processRoll.Init(products); }
  void FinishGameplay() override { _processRoll.FinishGameplay(); }
  void HandleGameplayProgress(float progress) override { _processRoll.HandleGameplayProgress(progress); }
  void Movement() override { _processRoll.Movement(); }
  void ShakeDragProducts(engine::Action<> onComplete) override { _processRoll.ShakeDragProducts(onComplete); }
  void PlayDustParticles(engine::Action<> onComplete) override { _processRoll.PlayDustParticles(onComplete); }

  void SetProduct(engine::Ref<DragProducts::BreadingProduct> product) override { _shakeOff.SetProduct(product); }
  engine::Ref<DragProducts::BreadingProduct> Product() const override { return _shakeOff.Product(); }
  engine::vec3 GetProductPivot() const override { return _shakeOff.GetProductPivot(); }
  void MoveIn(engine::Action<> onComplete) override { _shakeOff.MoveIn(onComplete); }
  void Shake(engine::Action<> onComplete) override { _shakeOff.Shake(onComplete); }
  void MoveOut(ObjectRef lookPoint, engine::Action<> onComplete) override { _shakeOff.MoveOut(lookPoint, onComplete); }
  void ShowServingPlate(engine::Action<> onComplete) override { _shakeOff.ShowServingPlate(onComplete); }

 private:
  const Plate& PlateAt(int number) const { return _plates.at(static_cast<std::size_t>(number)); }
  std::vector<Plate> AvailablePlates() const;

  std::vector<Plate> _plates;
  ObjectRef _product;  // shows at the start what is going to be breaded
  engine::Ref<DragProducts::BreadingProductContainer> breadingProductContainer;
  engine::Ref<Gameplays::DragNDrop::DragPlane> _dragPlane;
  ObjectRef _servingPlateWP;
  BreadingSetProcessRoll _processRoll;
  BreadingShakeOff _shakeOff;

  std::vector<Plate> _exceptPlates;  // those chosen already
  int _currentDropTargetPateNumber = -1;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set
