/*
 * Declares the parts that grate a product into the bowl, as interfaces with one component for
 * each. Grate is the front: it passes work to a holder for the graters and a holder for the piece,
 * and joins their callbacks into one. The two holders do not know each other; Grate hands the
 * chosen grater's waypoint to the piece's holder. The order of use is Init, Prepare,
 * SetGratingProgress as often as needed, then EndingAnimation.
 */
#pragma once

#include <functional>
#include <vector>

#include "engine/core/action.h"
#include "engine/tween/ease.h"
#include "kitchen/games/grating/drag_container.h"
#include "kitchen/stations/hot/sauce/sauce_hub.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

// A declaration is enough, as the type is used here just inside a Ref; the source file includes
// the whole of it.
class ProductToGrate;

/// The grater for one product.
class Grater : public engine::Component {
  REFLECTED(Grater)
 public:
  // The type is written with its namespace because the method of the same name hides it inside
  // this class.
  Kitchen::ProductId ProductId() const { return _productId; }
  // Placed by OnCreate, halfway between the limiters and turned like the grater.
  engine::Ref<engine::SceneObject> ProductWp() const { return _productWp; }
  // The ends of a stroke.
  engine::Ref<engine::SceneObject> Limiter1() const { return _limiter1; }
  engine::Ref<engine::SceneObject> Limiter2() const { return _limiter2; }
  // Undone by OutAnimation, which hides the grater once it is out.
  void Show() { Owner()->SetActive(true); }

 protected:
  void OnCreate() override;

 private:
  // Compared by ChooseGrater with the product that is asked for.
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<engine::SceneObject> _productWp, _limiter1, _limiter2;
};

/// Brings a grater over the bowl, and takes it away.
class IGratersHolder {
 public:
  virtual ~IGratersHolder() = default;
  // What the last ChooseGrater found, which can be none.
  virtual engine::Ref<Grater> CurrentGrater() const = 0;
  /// None when there is none for that product.
  virtual engine::Ref<Grater> ChooseGrater(ProductId product) = 0;
  // Call it after ChooseGrater has found a grater, which this shows and moves in.
  virtual void Prepare(engine::Action<> onComplete) = 0;
  // Calls back when the grater is out and hidden.
  virtual void OutAnimation(engine::Action<> onComplete) = 0;
};

/// Data places it out of the picture; it works at its parent's origin.
class GratersHolder : public engine::Component, public IGratersHolder {
  REFLECTED(GratersHolder)
 public:
  engine::Ref<Grater> CurrentGrater() const override { return _currentGrater; }
  engine::Ref<Grater> ChooseGrater(ProductId product) override;
  void Prepare(engine::Action<> onComplete) override;
  void OutAnimation(engine::Action<> onComplete) override;

 protected:
  // Taken once, before the first Prepare moves the holder, and used by OutAnimation as the place
  // to leave for.
  void OnCreate() override { _outPosition = Owner()->Position(); }

 private:
  // If two have the same product, the first is chosen.
  std::vector<engine::Ref<Grater>> _graters;
  float _inOutDuration = 1;  // seconds
  engine::Ease _inOutEase = engine::Ease::InOutSine;

  engine::Ref<Grater> _currentGrater;
  engine::vec3 _outPosition{0};
};

/// Has the piece that is grated.
class IGrateProductHolder {
 public:
  using LoadProductToGrate =
      std::function<Gameplays::DragDistance::DragContainer*(ProductId, engine::SceneObject* parent)>;

  virtual ~IGrateProductHolder() = default;
  virtual engine::Ref<Gameplays::DragDistance::DragObject> DragProduct() const = 0;
  // Replaces the reference to any earlier piece without destroying it, so call Dispose between two
  // products.
  virtual void LoadProduct(ProductId product, const LoadProductToGrate& load) = 0;
  // Sets the pose of the piece's root and shows the holder.
  virtual void InitProduct(const Pose& pose) = 0;
  /// The piece hops onto the waypoint.
  virtual void Prepare(engine::Ref<engine::SceneObject> waypoint, engine::Action<> onComplete) = 0;
  // Needs a loaded piece.
  virtual void SetDiveProgress(float progress) = 0;
  /// The piece is gone.
  virtual void Dispose() = 0;
};

class GrateProductHolder : public engine::Component, public IGrateProductHolder {
  REFLECTED(GrateProductHolder)
 public:
  // The key under which Piece looks in the container; the loaded product has to carry its
  // component under this name.
  static constexpr const char* ProductComponentName = "ProductToGrate";

  engine::Ref<Gameplays::DragDistance::DragObject> DragProduct() const override {
    // Valid from a successful LoadProduct until Dispose, which drops the container.
    return _productContainer->DragObject();
  }
  void LoadProduct(ProductId product, const LoadProductToGrate& load) override;
  void InitProduct(const Pose& pose) override;
  void Prepare(engine::Ref<engine::SceneObject> waypoint, engine::Action<> onComplete) override;
  void SetDiveProgress(float progress) override;
  void Dispose() override;

 private:
  // Looked up again on each call, so nothing has to be reset when the product changes.
  engine::Ref<ProductToGrate> Piece() const;

  // Parent of the loaded product. It sits under the grater's waypoint from Prepare until Dispose
  // brings it back.
  engine::Ref<engine::SceneObject> _productRoot;
  float _jumpPower = 0.2f;     // metres
  float _prepareDuration = 1;  // seconds
  engine::Ease _prepareEase = engine::Ease::Linear;

  // Dispose destroys its object and leaves this empty, so a second Dispose has nothing more to
  // destroy.
  engine::Ref<Gameplays::DragDistance::DragContainer> _productContainer;
};

/// Grating into the bowl.
class IGrate {
 public:
  virtual ~IGrate() = default;
  virtual engine::Ref<IGratersHolder> GratersHolder() const = 0;
  virtual engine::Ref<IGrateProductHolder> GrateProductHolder() const = 0;
  virtual engine::Ref<Gameplays::DragDistance::DragObject> Product() const = 0;
  virtual engine::Ref<Grater> CurrentGraterObject() const = 0;
  /// The piece appears in the pose in which the child picked it.
  virtual void Init(engine::Ref<engine::SceneObject> graterWp, ProductId product, const Pose& pose,
                    const IGrateProductHolder::LoadProductToGrate& load) = 0;
  /// Calls back when the grater has come and the piece lies on it.
  virtual void Prepare(engine::Action<> onComplete) = 0;
  /// From 0 to 1.
  virtual void SetGratingProgress(float progress) = 0;
  // Removes the piece at once and calls back when the grater has left.
  virtual void EndingAnimation(engine::Action<> onComplete) = 0;
};

class Grate : public engine::Component, public IGrate {
  REFLECTED(Grate)
 public:
  engine::Ref<IGratersHolder> GratersHolder() const override { return _gratersHolder; }
  engine::Ref<IGrateProductHolder> GrateProductHolder() const override { return _grateProductHolder; }
  engine::Ref<Gameplays::DragDistance::DragObject> Product() const override {
    return _grateProductHolder->DragProduct();
  }
  // Grate keeps no copy of the choice, so this follows the holder's latest ChooseGrater.
  engine::Ref<Grater> CurrentGraterObject() const override { return _gratersHolder->CurrentGrater(); }
  void Init(engine::Ref<engine::SceneObject> graterWp, ProductId product, const Pose& pose,
            const IGrateProductHolder::LoadProductToGrate& load) override;
  void Prepare(engine::Action<> onComplete) override;
  void SetGratingProgress(float progress) override { _grateProductHolder->SetDiveProgress(progress); }
  void EndingAnimation(engine::Action<> onComplete) override;

 private:
  engine::Ref<IGratersHolder> _gratersHolder;
  engine::Ref<IGrateProductHolder> _grateProductHolder;

  // Counts down from 2 in Prepare; at 0 both have arrived.
  int _underWay = 0;  // of grater and piece
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
