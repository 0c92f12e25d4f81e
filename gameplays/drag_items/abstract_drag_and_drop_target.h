#pragma once

#include "engine/data/codecs.h"
#include "engine/physics/physics.h"

namespace Gameplays {

/// A place on a 2D layer that takes the items with certain identifiers.
template <class T>
class AbstractDragAndDropTarget : public engine::Component {
  REFLECTED(AbstractDragAndDropTarget)
 public:
  /// Whether an item with this identifier belongs here.
  virtual bool Compare(const T& id) const = 0;
};
REFLECT_TEMPLATE((template <class T>), (AbstractDragAndDropTarget<T>), (engine::Component))

/// How long an item that found no place takes to fly back.
inline constexpr float kSecondsToOrigin = 0.5f;

/// The nearest target behind a point that takes this identifier, by a sphere cast into the screen; or null.
template <class U, class T>
U* FindTargetBehind(const engine::vec3& point, const T& id, engine::LayerMask layers = engine::Physics::UsualLayers(),
                    float distance = engine::Physics::kUnlimited) {
  constexpr float kRadius = 0.5f;
  for (const engine::Hit& hit : engine::Physics::SweepBall({point, engine::kForward}, kRadius, layers, distance)) {
    for (U* target : hit.collider->Owner()->template GetAll<U>()) {
      if (target->Compare(id)) return target;
    }
  }
  return nullptr;
}

}  // namespace Gameplays
