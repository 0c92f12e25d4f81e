#pragma once

#include "app/product_id.h"
#include "gameplays/common/abstract_gameplay_controller.h"

namespace Kitchen {
class GameplaysFactory;
}

namespace Gameplays::CuttingPieces {

class MainProduct;

/// The child saws a product into slices, which stay on the board when the game is over.
class CuttingPiecesGameplayController : public AbstractGameplayController {
  REFLECTED(CuttingPiecesGameplayController)
 public:
  /// Only kept here, for the step that takes the slices away later.
  engine::Action<> DisposeCallback;

  /// Makes "[CuttingPieces]" + the product.
  void Init(Kitchen::ProductId productId, engine::SceneObject* productParent);
  void SetDisposeCallback(engine::Action<> action) { DisposeCallback = std::move(action); }

  // These do nothing while there is no product.
  void Dispose(bool) override { SetProductState(false); }
  void SetProductState(bool state);
  /// Sets the product exactly on its new parent.
  void Reparent(engine::SceneObject* parent);

 protected:
  void StartGameplayInner() override;
  void EndGameplayInner() override;

 private:
  engine::Injected<Kitchen::GameplaysFactory> _gameplaysFactory;

  engine::Ref<MainProduct> _mainProduct;
};

}  // namespace Gameplays::CuttingPieces
