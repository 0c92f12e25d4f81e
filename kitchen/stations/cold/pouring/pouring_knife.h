#pragma once

#include <optional>

#include "engine/tween/sequence.h"
#include "gameplays/swipe/swipe_settings.h"
#include "kitchen/stations/cold/pouring/load_pouring_product.h"

namespace engine {
class RigidBody;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

class TableDeck;

/// A raised board, from which the knife pushes the slices into a bowl in two strokes, one for each of the child's
/// swipes.
class IPouringKnife : public Gameplays::Swipe::ISwipeable {
 public:
  using LoadProduct = LoadPouringProduct;

  virtual engine::Ref<engine::SceneObject> Plate() const = 0;
  virtual void Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) = 0;
  /// Shows it all; the knife comes down behind the first slices.
  virtual void Prepare(engine::Action<> callback) = 0;
  virtual void FirstAction(engine::Action<> callback) = 0;
  /// Calls back just before the stroke ends. Then the knife leaves, and the board goes where the table's own one lay.
  virtual void SecondAction(engine::Action<> callback, engine::Ref<engine::SceneObject> tableDeck) = 0;
  virtual void DisposeDeck() = 0;
  virtual void Dispose() = 0;
};

class PouringKnife : public engine::Component, public IPouringKnife {
  REFLECTED(PouringKnife)
 public:
  engine::Ref<engine::SceneObject> Plate() const override { return _plate; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  void Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) override;
  void Prepare(engine::Action<> callback) override;
  void FirstAction(engine::Action<> callback) override;
  void SecondAction(engine::Action<> callback, engine::Ref<engine::SceneObject> tableDeck) override;
  void DisposeDeck() override;
  void Dispose() override;

 private:
  engine::Sequence Stroke(const engine::SceneObject& end, float duration);
  engine::Tween WayBack(const engine::SceneObject& end, const engine::SceneObject& start);
  void PutDeckDown(const engine::SceneObject& tableDeck);

  engine::Ref<TableDeck> _deck;  // its own, not the table's
  engine::Ref<engine::RigidBody> _knife;
  engine::Ref<engine::SceneObject> _startPosition, _startAction1, _endAction1, _startAction2, _endAction2;
  engine::Ref<engine::SceneObject> _centerForPath;     // gives the height of the way back between the strokes
  engine::Ref<engine::SceneObject> _additionalPathWp;  // on that way, over its end
  engine::Ref<engine::SceneObject> _plate;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Ref<engine::SceneObject> _currentProduct;
  std::optional<engine::vec3> _deckPosition, _deckRotation;  // as it was first found
  engine::Sequence _leaving;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
