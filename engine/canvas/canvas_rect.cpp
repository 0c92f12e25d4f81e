/*
 * Works out how large rectangles want to be and where they go. Measuring runs down the tree: a
 * rectangle asks its layout group, which asks its active members, and the sizes are added up on
 * the way back. Placing then fixes size and position, with areas given by their lower left corner
 * and measured from the parent's middle.
 */
#include "engine/canvas/canvas_rect.h"

#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/text.h"

namespace engine {

REFLECT(CanvasRect, Component, _anchors, _offsets, _preferred, _flexible, _fitsText, _takesTouches, _movable)
REFLECT(CanvasLayoutGroup, Component, _horizontal, _spacing, _padding)

namespace {

void WrapAt(Text& text, float width) {
  if (text.Rectangle() != vec2(width, 0)) text.SetRectangle({width, 0});
}

CanvasRect* MemberOfGroup(const SceneObject& child) {
  return child.ActiveSelf() ? child.Get<CanvasRect>() : nullptr;
}

}  // namespace

// Has a side effect: a fitted text is wrapped at the given width first, because its height depends
// on that.
vec2 CanvasRect::Measure(float width) {
  vec2 size = _preferred;
  if (const auto* group = Get<CanvasLayoutGroup>()) size = glm::max(size, group->Measure(width));
  if (Text* text = _fitsText ? Get<Text>() : nullptr) {
    WrapAt(*text, width);
    size.y = std::max(size.y, text->Rendered().y);
  }
  return size;
}

void CanvasRect::Place(const Rect& area) {
  _size = {area.width, area.height};
  const vec3 middle(vec2(area.x, area.y) + _size / 2.0f, 0);
  if (!_movable && Owner()->LocalPosition() != middle) Owner()->SetLocalPosition(middle);
  if (auto* image = Get<SpriteRenderer>()) image->SetSize(_size);
  if (auto* text = Get<Text>()) WrapAt(*text, _size.x);
}

// Shares count from the parent's middle. In a parent of 200 x 100, anchors 0, 0, 1, 1 with offsets
// 10, 10, -10, -10 give the edges -90, -40, 90, 40, so a size of 180 x 80.
Rect CanvasRect::AnchoredIn(const vec2& parent) const {
  const vec4 edges = (_anchors - 0.5f) * vec4(parent, parent) + _offsets;
  return {edges.x, edges.y, edges.z - edges.x, edges.w - edges.y};
}

bool CanvasRect::Contains(const vec3& worldPoint) const {
  return Rect{-_size.x / 2, -_size.y / 2, _size.x, _size.y}.Contains(vec2(Owner()->ToLocal(worldPoint)));
}

// Heights 30 and 50 with spacing 10 and padding 5 add up to 40 + 60, less the last spacing, plus
// 10: 100. Without members only the padding remains.
vec2 CanvasLayoutGroup::Measure(float width) const {
  const int along = _horizontal ? 0 : 1, across = 1 - along;
  vec2 size(0);
  for (const SceneObject* child : Owner()->Children()) {
    CanvasRect* member = MemberOfGroup(*child);
    if (!member) continue;
    const vec2 asked = member->Measure(width - 2 * _padding);
    size[along] += asked[along] + _spacing;
    size[across] = std::max(size[across], asked[across]);
  }
  size[along] = std::max(size[along] - _spacing, 0.0f);
  return size + 2 * _padding;
}

void CanvasLayoutGroup::Arrange(const vec2& size) const {
  const vec2 inner = size - 2 * _padding;
  const auto flexible = std::ranges::count_if(Owner()->Children(), [](const SceneObject* child) {
    const CanvasRect* member = MemberOfGroup(*child);
    return member && member->Flexible();
  });
  // What the members and padding leave over, split evenly among the flexible ones: 60 spare pixels
  // and two of them make 30 each. It is never negative, so members that don't fit overflow instead
  // of shrinking.
  const vec2 share = flexible ? glm::max(size - Measure(size.x), 0.0f) / static_cast<float>(flexible) : vec2(0);
  float used = 0;
  for (const SceneObject* child : Owner()->Children()) {
    CanvasRect* member = MemberOfGroup(*child);
    if (!member) continue;
    const vec2 asked = member->Measure(inner.x) + (member->Flexible() ? share : vec2(0));
    // A column starts at the upper edge and goes down, since y points up; a row starts at the
    // left.
    member->Place(_horizontal ? Rect{used - inner.x / 2, -inner.y / 2, asked.x, inner.y}
                              : Rect{-inner.x / 2, inner.y / 2 - used - asked.y, inner.x, asked.y});
    used += (_horizontal ? asked.x : asked.y) + _spacing;
  }
}

}  // namespace engine
