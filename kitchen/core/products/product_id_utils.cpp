/*
 * Turns a product id into that of its halved or cut form and back, by editing the enumerator's
 * name and looking the result up. A name that matches no id gives back the id that was passed in.
 */
#include "kitchen/core/products/product_id_utils.h"

namespace ProductIdUtils {
namespace {

using Kitchen::ProductId;

ProductId WithEnding(ProductId product, const char* ending) {
  return engine::EnumValue<ProductId>(engine::EnumName(product) + ending).value_or(product);
}

ProductId WithoutEnding(ProductId product, std::string_view ending) {
  std::string name = engine::EnumName(product);
  // Each search begins anew, so every occurrence goes, not only one at the end.
  for (std::size_t at; (at = name.find(ending)) != std::string::npos;) name.erase(at, ending.size());
  return engine::EnumValue<ProductId>(name).value_or(product);
}

}  // namespace

ProductId GetHalfProductId(ProductId product) {
  return WithEnding(product, Half);
}
ProductId RevertHalfProductId(ProductId product) {
  return WithoutEnding(product, Half);
}
ProductId GetRemovePartProductId(ProductId product) {
  return WithEnding(product, RemovePart);
}
ProductId RevertRemovePartProductId(ProductId product) {
  return WithoutEnding(product, RemovePart);
}

}  // namespace ProductIdUtils
