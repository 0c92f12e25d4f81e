#pragma once

#include <deque>

#include "engine/core/curve.h"
#include "engine/core/gradient.h"
#include "engine/drawing/renderer.h"

namespace engine {

/// A ribbon that marks where its object has just been: behind a fingertip that shows a swipe, a whisk, a spoon.
class Trail : public Renderer {
  REFLECTED(Trail)
 public:
  static constexpr int kOrder = 600;  // when its object has been moved

  Trail();

  /// Forgets where the object has been.
  void Clear() { _points.clear(); }

  /// From the object to the end of the ribbon.
  const Gradient& Colors() const { return _colors; }
  void SetColors(Gradient colors) { _colors = std::move(colors); }
  void SetWidthMultiplier(float multiplier) { _widthMultiplier = multiplier; }
  float Duration() const { return _time; }

  Bounds GetBounds() const override;
  void Draw(std::vector<DrawItem>& items, const View& view) override;

 protected:
  void OnDisable() override;
  void OnLateUpdate() override;

 private:
  struct Point {
    vec3 place;
    float age;
  };

  void Build(MeshData& data, const View& view) const;

  float _time = 0.4f;    // seconds that a place stays marked
  float _width = 0.03f;  // metres
  float _widthMultiplier = 1;
  Curve _widthOverLength;  // from the object to the end; thins out unless set
  Gradient _colors;
  Ref<Texture> _picture;  // its left edge lies at the object

  std::deque<Point> _points;  // the newest one first; it moves with the object
  Mesh _shape;
};

}  // namespace engine
