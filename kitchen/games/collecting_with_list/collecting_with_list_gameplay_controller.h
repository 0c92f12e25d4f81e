#pragma once

#include <deque>
#include <string>
#include <vector>

#include "app/product_id.h"
#include "gameplays/common/abstract_gameplay_controller.h"

namespace App {
class SceneCameras;
}
namespace engine {
class PositionConstraint;
class RotationConstraint;
}  // namespace engine
namespace Sound {
class FridgeCollectingSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Gameplays::CollectingWithList {

class Hand;
class Product;
class ProductList;
class ProductSet;

/// The fridge's mini-game: the phone shows a product, the child finds it and taps it, and so on to the end of the list.
class CollectingWithListGameplayController : public AbstractGameplayController {
  REFLECTED(CollectingWithListGameplayController)
 public:
  /// What keeps the phone and the hand before the camera.
  struct Constraints {
    REFLECTED_RECORD(Constraints)
    engine::Ref<engine::PositionConstraint> Position;
    engine::Ref<engine::RotationConstraint> Rotation;
  };

  /// Shuffles the caller's list, and asks in that order.
  void Init(engine::Ref<ProductSet> productSet, std::vector<Kitchen::ProductId>& productsToCollect);
  void Skip() override;
  void Dispose(bool isHard) override;

  engine::Ref<ProductSet> Set() const { return _productSet; }
  engine::Ref<ProductList> Phone() const { return _productList; }

 protected:
  void StartGameplayInner() override;
  void EndGameplayInner() override;

 private:
  /// False when the list is done.
  bool AskForNextProduct();
  void OnProductClick(Product& product);
  void OnPicked();
  void PlaySFX(const std::string& sfxName);
  void StopSFX(const std::string& sfxName);
  void EndGame() { EndGameplay(); }

  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Ref<ProductList> _productList;
  engine::Ref<Hand> _hand;
  Constraints _constraints;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::FridgeCollectingSFXPlayer> _sfxPlayer;

  engine::Ref<ProductSet> _productSet;
  std::deque<Kitchen::ProductId> _productsToCollect;
  Kitchen::ProductId _currentNeedProduct = Kitchen::ProductId::Unknown;
};

}  // namespace Gameplays::CollectingWithList
