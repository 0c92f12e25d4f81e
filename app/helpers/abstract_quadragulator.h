#pragma once

#include <functional>
#include <vector>

#include "engine/physics/collider.h"

/// Covers a rectangle with a grid of cells. Only those are taken whose four corners pass the test, if there is one.
/// Cells of the last column and row may stick out.
namespace App::AbstractQuadragulator {

using CornerTest = std::function<bool(const engine::vec3& corner)>;

/// The middles of the cells, on the ground; the rectangle's second side runs along z.
std::vector<engine::vec3> QuadragulateVirtual(const engine::vec2& center, float width, float height,
                                              const engine::vec2& cellSize, const CornerTest& test = {});
/// An upright grid of triggers.
std::vector<engine::BoxCollider*> Quadragulate(const engine::vec2& center, float width, float height,
                                               const engine::vec2& cellSize, engine::SceneObject* parent,
                                               const CornerTest& test = {});
engine::BoxCollider* CreateCell(const engine::vec2& position, const engine::vec2& size, engine::SceneObject* parent);

/// Knows whether something is in its cell.
class QuadragulatorCell : public engine::Component {
  REFLECTED(QuadragulatorCell)
 public:
  bool IsBussy() const { return _isBussy; }

 protected:
  void OnTriggerEnter(engine::Collider*) override { _isBussy = true; }
  void OnTriggerExit(engine::Collider*) override { _isBussy = false; }

 private:
  bool _isBussy = false;
};

}  // namespace App::AbstractQuadragulator
