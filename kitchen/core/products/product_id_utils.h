#pragma once

#include "app/product_id.h"

/// What a product is called once it is halved or has lost its end. One without such a form stays as it is.
namespace ProductIdUtils {

inline constexpr const char* Half = "Half";
inline constexpr const char* RemovePart = "RemovePart";

Kitchen::ProductId GetHalfProductId(Kitchen::ProductId product);
Kitchen::ProductId RevertHalfProductId(Kitchen::ProductId product);
Kitchen::ProductId GetRemovePartProductId(Kitchen::ProductId product);
Kitchen::ProductId RevertRemovePartProductId(Kitchen::ProductId product);

}  // namespace ProductIdUtils
