#pragma once

#include <functional>

#include "app/product_id.h"
#include "engine/objects/scene_object.h"
#include "kitchen/core/composition/product_state.h"

namespace Kitchen {
class ProductsFactory;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// Makes the loose pieces of a cut product under a parent.
using LoadPouringProduct = std::function<engine::SceneObject*(ProductId, ProductState, engine::SceneObject* parent)>;

/// Makes the loose pieces from the "[Pouring]" templates. The factory must outlive it.
LoadPouringProduct PouringProductsOf(const ProductsFactory& factory);

}  // namespace Kitchen::SceneParts::ColdProcessing
