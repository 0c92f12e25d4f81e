/*
 * Declares the random choice of extras as a template method: the base class draws, and each kind
 * supplies only its list of products and how many to offer. The kinds are reflected data objects,
 * so a storyboard can hold one through the base class without knowing which it is.
 */
#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/objects/object.h"

namespace Kitchen::Storyboards::Serving::Pick {

/// Decides which extras of one kind the child may choose from.
class AbstractProductGenerator : public engine::DataObject {
  REFLECTED(AbstractProductGenerator)
 public:
  /// Different ones, drawn at random.
  virtual std::vector<ProductId> Generate() const;

 protected:
  // The entries should differ, because Generate removes one entry per draw and would offer a
  // repeated product twice.
  virtual std::vector<ProductId> AllProducts() const = 0;
  // Must not exceed the size of AllProducts, since Generate draws without putting anything back.
  virtual std::size_t Count() const = 0;
};

class DrinkGenerator : public AbstractProductGenerator {
  REFLECTED(DrinkGenerator)
 protected:
  std::vector<ProductId> AllProducts() const override;
  std::size_t Count() const override { return 3; }
};

class GlovesGenerator : public AbstractProductGenerator {
  REFLECTED(GlovesGenerator)
 protected:
  std::vector<ProductId> AllProducts() const override;
  std::size_t Count() const override { return 2; }
};

class PotatosGenerator : public AbstractProductGenerator {
  REFLECTED(PotatosGenerator)
 protected:
  std::vector<ProductId> AllProducts() const override;
  std::size_t Count() const override { return 2; }
};

class SaucesGenerator : public AbstractProductGenerator {
  REFLECTED(SaucesGenerator)
 protected:
  std::vector<ProductId> AllProducts() const override;
  std::size_t Count() const override { return 4; }
};

}  // namespace Kitchen::Storyboards::Serving::Pick
