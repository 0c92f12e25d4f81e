#pragma once

#include <utility>
#include <vector>

#include "engine/tween/ease.h"
#include "kitchen/stations/cold/pouring/load_pouring_product.h"

namespace engine {
class RigidBody;
}
namespace Kitchen {
class HandView;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

class TableDeck;

/// The chef pushes all slices off the raised board in one stroke.
class IPouringKnifeCinema {
 public:
  using LoadProduct = LoadPouringProduct;

  virtual ~IPouringKnifeCinema() = default;
  virtual engine::Ref<engine::SceneObject> DeckSurfaceWp() const = 0;
  virtual engine::Ref<engine::SceneObject> Plate() const = 0;
  virtual void Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) = 0;
  /// The knife comes down behind the slices.
  virtual void Prepare(engine::Action<> endAnimationCallback) = 0;
  /// The stroke. It calls back once, as the knife starts on its way out.
  virtual void Action(engine::Action<> endAnimationCallback) = 0;
  virtual void DeckOut(engine::Action<> endAnimationCallback) = 0;
  /// Calls back when a clip says so.
  virtual void WaitForAnimationCallback(engine::Action<> endAnimationCallback) = 0;
  virtual void DisposeDeck() = 0;
  virtual void Dispose() = 0;
};

class PouringKnifeCinema : public engine::Component, public IPouringKnifeCinema {
  REFLECTED(PouringKnifeCinema)
 public:
  engine::Ref<engine::SceneObject> DeckSurfaceWp() const override;
  engine::Ref<engine::SceneObject> Plate() const override { return _plate; }
  void Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) override;
  void Prepare(engine::Action<> endAnimationCallback) override;
  void Action(engine::Action<> endAnimationCallback) override;
  void DeckOut(engine::Action<> endAnimationCallback) override;
  void WaitForAnimationCallback(engine::Action<> callback) override { _endAnimationCallback = std::move(callback); }
  /// For the event that ends the awaited clip.
  void EndAnimationCallback() { std::exchange(_endAnimationCallback, {})(); }
  void DisposeDeck() override;
  void Dispose() override;

 private:
  void SetStartPositions();

  // Durations are seconds.
  engine::Ref<engine::RigidBody> _knife;
  engine::Ref<TableDeck> _deck;
  engine::Ref<engine::SceneObject> _plate;
  engine::Ref<HandView> _handView;
  float _handGrip = 2;
  engine::Ref<engine::SceneObject> _knifeStartWp, _deckStartWp;
  engine::Ref<engine::SceneObject> _knifePrepareWp;
  float _prepareDuration = 0.5f;
  engine::Ease _prepareEase = engine::Ease::OutCubic;
  std::vector<engine::Ref<engine::SceneObject>> _knifePath;  // the stroke and the way out
  float _actionDuration = 1;
  engine::Ease _actionEase = engine::Ease::InOutSine;
  float _knifeOutDuration = 0.6f;
  engine::Ref<engine::SceneObject> _deckOutWp;
  float _deckOutDuration = 0.8f;
  engine::Ease _deckOutEase = engine::Ease::InOutSine;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Action<> _endAnimationCallback;
  engine::Ref<engine::SceneObject> _currentProduct;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
