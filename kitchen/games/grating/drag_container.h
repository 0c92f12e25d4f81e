#pragma once

#include "gameplays/drag_distance/drag_object.h"
#include "kitchen/core/products/components_holder.h"

namespace Gameplays::DragDistance {

/// The root of a "[Grate]" template: what slides on the grater, and the product's other parts by name.
class DragContainer : public engine::Component {
  REFLECTED(DragContainer)
 public:
  engine::Ref<DragDistance::DragObject> DragObject() const { return _dragObject; }
  const UniversalComponentsHolder& ComponentsHolder() const { return _componentsHolder; }

 private:
  engine::Ref<DragDistance::DragObject> _dragObject;
  UniversalComponentsHolder _componentsHolder;
};

}  // namespace Gameplays::DragDistance
