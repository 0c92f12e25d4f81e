#pragma once

#include <memory>

#include "engine/physics/solid.h"

class btCollisionShape;

namespace engine {

/// How many of Bullet's units a metre has. It is at its best with lengths from 0.1 to 10, and our things reach from a
/// pea to a table: it counts in decimetres.
inline constexpr float kBulletUnits = 10;

/// A solid as Bullet takes it, with the numbers that it reads.
struct SimulatedShape {
  std::vector<vec3> points;
  std::vector<std::uint32_t> indices;
  std::shared_ptr<void> triangles;
  std::shared_ptr<btCollisionShape> shape;
  bool falls;  // made for a body that falls: surfaces are hulls then
};

std::shared_ptr<SimulatedShape> MakeSimulatedShape(const Solid& solid, bool falls);

}  // namespace engine
