/*
 * Registers the fields of the recipe parts for reading from data, and gathers a part's parameters.
 */
#include "kitchen/core/recipes/recipe_parts.h"

#include "engine/data/codecs.h"
#include "kitchen/core/recipes/step_catalog.h"

namespace Kitchen::Configs {

REFLECT(BaseRecipePart, void, _step)
REFLECT(FridgeRecipePart, BaseRecipePart, _productsToCollectingOnDoor, _productsToCollectingOnShelves)
REFLECT(RackRecipePart, BaseRecipePart, _productsToCollecting)
REFLECT(ParamsRecipePart, BaseRecipePart, _params)
REFLECT(CustomParamProductRecipePart, BaseRecipePart, _productId)
REFLECT(CustomParamToolRecipePart, BaseRecipePart, _toolId)

ParamDictionary ParamsRecipePart::GetParams() const {
  ParamDictionary dictionary;
  // All parameters write into the same dictionary, in list order, so a later one sees what the
  // earlier ones have left there.
  for (const Param& param : _params) param->Update(dictionary);
  return dictionary;
}

}  // namespace Kitchen::Configs
