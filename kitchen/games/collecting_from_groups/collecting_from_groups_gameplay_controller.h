#pragma once

#include <vector>

#include "app/ids.h"
#include "app/product_id.h"
#include "engine/tween/sequence.h"
#include "gameplays/common/abstract_gameplay_controller.h"

namespace Kitchen {
class HandView;
class SetsFactory;
}  // namespace Kitchen
namespace Sound {
class RackSFXPlayer;
class SoundManager;
class UniversalSFXHandler;
}  // namespace Sound

namespace Gameplays::CollectingFromGroups {

class Product;
class ProductGroup;
class ProductKit;
class ProductSet;

/// The rack's mini-game: the camera visits shelf after shelf, and a hand takes what the child taps there.
class CollectingFromGroupsGameplayController : public AbstractGameplayController {
  REFLECTED(CollectingFromGroupsGameplayController)
 public:
  /// Loads the burger's set; null when it has none. The callback hears each product as its pick starts.
  ProductSet* Init(App::BurgerId burgerId, const std::vector<Kitchen::ProductId>& productsToCollect,
                   engine::SceneObject* productsSetParent, engine::Action<Kitchen::ProductId> pickProductCallback);
  void PrepareGameplay() override { ResetGroupIndex(); }
  void ResetGroupIndex() { _currentGroupIndex = 0; }
  void Skip() override;
  void Dispose(bool isHard) override;

  /// For a storyboard that plays it itself: two products at most, and it ends after one group.
  void InitCinemaMode();
  /// Taps that product for the child. The callback hears whether it was a wanted one; it doesn't come while taps are
  /// ignored, or when the current group has no such product.
  void CollectProductCinema(Kitchen::ProductId productId, const engine::Action<bool>& callback);

  /// Each kind once, in the order given.
  const std::vector<Kitchen::ProductId>& ProductsToCollect() const { return _productsToCollect; }
  bool Wants(const Product& product) const;
  /// Null after the last.
  ProductGroup* CurrentGroup() const;
  /// Neither the camera nor the hand is on its way.
  bool IsWaitingForClick() const { return InProgress() && !_isAnimationPlaying; }

 protected:
  void StartGameplayInner() override;
  void EndGameplayInner() override;

 private:
  using Kits = std::vector<engine::Ref<ProductKit>>;

  void TryNextGroup(bool ignoreCinemaMode);
  Kits RemainingKits() const;
  ProductKit* KitOf(const Product& product) const;
  void ShakeOneOfEach(const Kits& kits);
  void OnProductClick(Product& product, const engine::Action<bool>& resultCallback);
  void Pick(engine::Ref<Product> product);
  void CompletePick(Product& product);
  void OnCameraArrived();
  void Invite(bool state);

  engine::Injected<Kitchen::SetsFactory> _setsFactory;
  engine::Optional<Sound::SoundManager> _soundManager;
  engine::Ref<Kitchen::HandView> _hand;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::RackSFXPlayer> _sfxPlayer;

  engine::Ref<ProductSet> _productSet;
  std::vector<Kitchen::ProductId> _productsToCollect;
  std::size_t _currentGroupIndex = 0;
  engine::Action<Kitchen::ProductId> _pickProductCallback;
  engine::Sequence _pick;
  bool _isAnimationPlaying = false;
  bool _isCinemaMode = false;
};

}  // namespace Gameplays::CollectingFromGroups
