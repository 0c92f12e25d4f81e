#pragma once

#include "kitchen/stations/cold/pouring/load_pouring_product.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// Two hands take the board with the cut product and raise it for pouring.
class IPickDeck {
 public:
  using LoadProduct = LoadPouringProduct;

  virtual ~IPickDeck() = default;
  /// Shows its own board with the product on it, and the hands still out of reach.
  virtual void Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) = 0;
  /// The hands come and close on the board.
  virtual void Prepare(engine::Action<> endAnimationCallback) = 0;
  virtual void RaiseDeck(engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
