/*
 * Binds a products factory to its pouring method, so that pouring stations need only a plain
 * callable.
 */
#include "kitchen/stations/cold/pouring/load_pouring_product.h"

#include "kitchen/core/composition/factories.h"

namespace Kitchen::SceneParts::ColdProcessing {

LoadPouringProduct PouringProductsOf(const ProductsFactory& factory) {
  return std::bind_front(&ProductsFactory::CreatePouringProduct, &factory);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
