/*
 * Small records that pair a recipe step with the data belonging to it: product lists, parameters,
 * or a single product or tool id. The base holds the step for all of them, and the fields are
 * filled through reflection, as there are no setters.
 */
#pragma once

#include "kitchen/core/recipes/steps.h"

namespace Kitchen::Configs {

/// A step of a recipe together with what that step is about.
struct BaseRecipePart {
  REFLECTED_RECORD(BaseRecipePart)
  virtual ~BaseRecipePart() = default;

  // Null when the place was left empty; a recipe that lists this step among its children passes
  // over it.
  AbstractStep* Step() const { return _step.Get(); }
  // Empty here, so a part without parameters can be asked in the same way as one that has them.
  virtual ParamDictionary GetParams() const { return {}; }

 private:
  StepRef<> _step;
};

/// The lists are the recipe's own: the collecting games shuffle them in place.
struct FridgeRecipePart : BaseRecipePart {
  REFLECTED_RECORD(FridgeRecipePart)
  std::vector<ProductId>& ProductsToCollectingOnDoor() { return _productsToCollectingOnDoor; }
  std::vector<ProductId>& ProductsToCollectingOnShelves() { return _productsToCollectingOnShelves; }

 private:
  std::vector<ProductId> _productsToCollectingOnDoor;
  std::vector<ProductId> _productsToCollectingOnShelves;
};

struct RackRecipePart : BaseRecipePart {
  REFLECTED_RECORD(RackRecipePart)
  std::vector<ProductId>& ProductsToCollecting() { return _productsToCollecting; }

 private:
  std::vector<ProductId> _productsToCollecting;
};

struct ParamsRecipePart : BaseRecipePart {
  REFLECTED_RECORD(ParamsRecipePart)
  ParamDictionary GetParams() const override;

 private:
  ParamList _params;
};

struct CustomParamProductRecipePart : BaseRecipePart {
  REFLECTED_RECORD(CustomParamProductRecipePart)
  Kitchen::ProductId ProductId() const { return _productId; }

 private:
  // A part whose data names no product keeps the enumerator of value zero.
  Kitchen::ProductId _productId{};
};

struct CustomParamToolRecipePart : BaseRecipePart {
  REFLECTED_RECORD(CustomParamToolRecipePart)
  Kitchen::ToolId ToolId() const { return _toolId; }

 private:
  Kitchen::ToolId _toolId{};
};

}  // namespace Kitchen::Configs
