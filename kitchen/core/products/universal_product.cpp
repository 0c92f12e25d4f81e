/*
 * Hands the element's one mesh renderer to each of its states, which write their looks to it.
 */
#include "kitchen/core/products/universal_product.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(BaseWrappingElement, DataObject, _meshRenderer, _states)
REFLECT(UniversalProduct, Component, _interactionElement, Dispose)

void BaseWrappingElement::Init() {
  for (const auto& state : _states) state->Init(_meshRenderer);
}

}  // namespace Kitchen
