/*
 * Splits a rectangle into cells and hands out their middles as points or as trigger colliders.
 * Both ways share the walk in Cells and differ in how a flat corner becomes a point in space: (x,
 * 0, y) on the ground, (x, y, 0) for the upright grid.
 */
#include "app/helpers/abstract_quadragulator.h"

#include "engine/data/codecs.h"

namespace App::AbstractQuadragulator {

using engine::vec2;
using engine::vec3;

REFLECT(QuadragulatorCell, Component)

/// Neighbouring triggers are so much smaller than their cells that they never touch.
static constexpr float kDeltaBetweenColliders = 0.0005f;

/// The middles of the cells, column by column.
static std::vector<vec2> Cells(const vec2& center, float width, float height, const vec2& cellSize,
                               const std::function<bool(const vec2& corner)>& test) {
  const vec2 half(width / 2, height / 2);
  std::vector<vec2> cells;
  // With a step of 0 the loops below would never end.
  if (cellSize.x <= 0 || cellSize.y <= 0) return cells;
  // Goes on while the cell's low corner is inside. A width of 10 around 0 with cells of 4 gives
  // corners at -5, -1 and 3, and the last cell reaches 7, beyond the edge at 5.
  for (float x = center.x - half.x; x < center.x + half.x; x += cellSize.x) {
    for (float y = center.y - half.y; y < center.y + half.y; y += cellSize.y) {
      const bool taken = test({x, y}) && test({x + cellSize.x, y}) && test({x, y + cellSize.y}) &&
                         test({x + cellSize.x, y + cellSize.y});
      if (taken) cells.push_back(vec2(x, y) + cellSize / 2.0f);
    }
  }
  return cells;
}

std::vector<vec3> QuadragulateVirtual(const vec2& center, float width, float height, const vec2& cellSize,
                                      const CornerTest& test) {
  std::vector<vec3> points;
  // Calling an empty std::function throws, so a missing test counts as passed.
  const auto passes = [&](const vec2& corner) { return !test || test({corner.x, 0, corner.y}); };
  for (const vec2& cell : Cells(center, width, height, cellSize, passes)) points.push_back({cell.x, 0, cell.y});
  return points;
}

std::vector<engine::BoxCollider*> Quadragulate(const vec2& center, float width, float height, const vec2& cellSize,
                                               engine::SceneObject* parent, const CornerTest& test) {
  std::vector<engine::BoxCollider*> made;
  const auto passes = [&](const vec2& corner) { return !test || test(vec3(corner, 0)); };
  for (const vec2& cell : Cells(center, width, height, cellSize, passes)) {
    made.push_back(CreateCell(cell, cellSize, parent));
  }
  return made;
}

engine::BoxCollider* CreateCell(const vec2& position, const vec2& size, engine::SceneObject* parent) {
  engine::SceneObject* object = engine::SceneObject::Create("Cell");
  auto* collider = object->Add<engine::BoxCollider>();
  collider->SetTrigger(true);
  // A cell of 1 by 1 gets a trigger of 0.9995 by 0.9995, centred in the cell.
  collider->SetSize(vec3(size - kDeltaBetweenColliders, 0));
  object->SetPosition(vec3(position, 0));
  object->SetParent(parent);
  return collider;
}

}  // namespace App::AbstractQuadragulator
