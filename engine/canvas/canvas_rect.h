#pragma once

#include "engine/core/math.h"
#include "engine/objects/component.h"

namespace engine {

/// A rectangle of a canvas, with its object in the middle. A sprite on the same object is an image: it fills the
/// rectangle and stops touches. A text on it wraps at its width.
class CanvasRect : public Component {
  REFLECTED(CanvasRect)
 public:
  const vec2& Size() const { return _size; }
  /// The room it asks of a layout group or a scroll view that gives it this width.
  vec2 Measure(float width);
  bool Flexible() const { return _flexible; }
  bool TakesTouches() const { return _takesTouches; }
  void SetPreferredHeight(float height) { _preferred.y = height; }

  /// Takes an area, measured from its parent's middle.
  void Place(const Rect& area);
  /// Where its anchors put it in a parent of this size.
  Rect AnchoredIn(const vec2& parent) const;
  bool Contains(const vec3& worldPoint) const;

 private:
  vec4 _anchors{0, 0, 1, 1};  // left, lower, right and upper edge, as shares of the parent
  vec4 _offsets{0};           // pixels added to each of these
  vec2 _preferred{0};         // the least it asks for
  bool _flexible = false;     // in a layout group it shares the room that is left over
  bool _fitsText = false;     // it also asks for the height of its text
  bool _takesTouches = true;  // false: its image lets them through
  bool _movable = false;      // the layout gives it a size, and leaves its position to code

  vec2 _size{0};
};

/// Lines up the active rectangles below it: from the top in its whole width, or from the left in its whole height.
class CanvasLayoutGroup : public Component {
  REFLECTED(CanvasLayoutGroup)
 public:
  vec2 Measure(float width) const;
  void Arrange(const vec2& size) const;

 private:
  bool _horizontal = false;
  float _spacing = 0;  // pixels
  float _padding = 0;
};

}  // namespace engine
