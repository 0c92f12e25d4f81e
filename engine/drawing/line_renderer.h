#pragma once

#include "engine/drawing/renderer.h"

namespace engine {

/// A line through some points, turned towards whoever looks at it.
class LineRenderer final : public Renderer {
  REFLECTED(LineRenderer)
 public:
  LineRenderer();

  const std::vector<vec3>& Points() const { return _points; }

  const Color& StartColor() const { return _startColor; }
  const Color& EndColor() const { return _endColor; }
  void SetStartColor(const Color& color) { _startColor = color; }
  void SetEndColor(const Color& color) { _endColor = color; }

  Bounds GetBounds() const override;
  void Draw(std::vector<DrawItem>& items, const View& view) override;

 private:
  std::vector<vec3> _points;
  bool _closed = false;      // back to the first point
  bool _worldSpace = false;  // the points don't move with the object
  float _startWidth = 0.1f;
  float _endWidth = 0.1f;
  Color _startColor;
  Color _endColor;

  Mesh _mesh;
};

}  // namespace engine
