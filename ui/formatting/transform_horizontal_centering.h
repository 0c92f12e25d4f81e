#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace UI {

/// Spreads objects evenly to both sides of the world's middle when data or code asks for it.
class TransformHorizontalCentering : public engine::Component {
  REFLECTED(TransformHorizontalCentering)
 public:
  /// From one end to the other.
  void RebuildWithExtremeValue();
  /// So far from each other.
  void RebuildWithOffset();
  /// Takes all children.
  void FillObjectList();

 private:
  void Spread(float from, float step);

  std::vector<engine::Ref<engine::SceneObject>> _objects;  // none: all children
  float _extremeValue = -8;
  float _offset = 1;
};

}  // namespace UI
