#pragma once

#include "engine/drawing/drawing.h"
#include "engine/objects/component.h"

namespace engine {

/// Everything see-through on and below its object is sorted as one thing among the others.
class SortingGroup final : public Component {
  REFLECTED(SortingGroup)
 public:
  void SetOrder(int order) { _order = order; }
  int Order() const { return _order; }

  /// The unit that an object belongs to, or null.
  static const SortingUnit* UnitOf(const SceneObject& object);

 protected:
  void OnEnable() override { ++_running; }
  void OnDisable() override { --_running; }

 private:
  int _layer = 0;
  int _order = 0;

  SortingUnit _unit;
  inline static int _running = 0;  // mostly 0: then nobody needs to look for one
};

}  // namespace engine
