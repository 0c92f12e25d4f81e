#pragma once

#include <deque>

#include "kitchen/stations/assembly/serving/serving_composition.h"

namespace Kitchen::SceneParts::Serving {

class IPackingBox;

/// The tray, and the choices of extras that fill it one after the other. When the choices have run out, nothing is on
/// offer and every operation calls back at once.
class IPicking {
 public:
  virtual ~IPicking() = default;
  virtual engine::Ref<engine::SceneObject> Tray() const = 0;
  /// Sets the box, with the burger if there is one, on the tray and opens it. The choices start from the first.
  virtual void Init(engine::Ref<IPackingBox> packingPackingBox, engine::Ref<engine::SceneObject> burger) = 0;
  /// The tray jumps into its place.
  virtual void MoveTray(engine::Action<> endAnimationCallback) = 0;
  /// Shows the next choice.
  virtual void ShowComposition(const std::vector<ProductId>& products, engine::Action<> endAnimationCallback) = 0;
  virtual ProductInputItems GetInputItems() const = 0;
  virtual std::vector<engine::Ref<engine::SceneObject>> GetTutorialItems() const = 0;
  virtual engine::Ref<engine::SceneObject> MaskotWP() const = 0;
  /// Calls back while the product is still on its way to the tray.
  virtual void PickProduct(ProductId productId, engine::Action<> endAnimationCallback) = 0;
};

class Picking : public engine::Component, public IPicking {
  REFLECTED(Picking)
 public:
  struct CompositionData {
    REFLECTED_RECORD(CompositionData)
    const engine::Ref<ServingComposition>& Composition() const { return _composition; }
    const engine::Ref<engine::SceneObject>& PickWp() const { return _pickWp; }

   private:
    engine::Ref<ServingComposition> _composition;
    engine::Ref<engine::SceneObject> _pickWp;  // on the tray
  };

  engine::Ref<engine::SceneObject> Tray() const override { return _tray; }
  void Init(engine::Ref<IPackingBox> packingPackingBox, engine::Ref<engine::SceneObject> burger) override;
  void MoveTray(engine::Action<> endAnimationCallback) override;
  void ShowComposition(const std::vector<ProductId>& products, engine::Action<> endAnimationCallback) override;
  ProductInputItems GetInputItems() const override;
  std::vector<engine::Ref<engine::SceneObject>> GetTutorialItems() const override;
  engine::Ref<engine::SceneObject> MaskotWP() const override;
  void PickProduct(ProductId productId, engine::Action<> endAnimationCallback) override;

 private:
  engine::Ref<engine::SceneObject> _tray;  // its place is this object's
  engine::Ref<engine::SceneObject> _trayStartPositionWp;
  engine::Ref<engine::SceneObject> _burgerWp;  // on the tray
  std::vector<CompositionData> _compositions;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  std::deque<CompositionData> _compositionsQueue;
  CompositionData _currentComposition;
};

}  // namespace Kitchen::SceneParts::Serving
