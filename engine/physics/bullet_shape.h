#pragma once

#include <memory>

#include "engine/physics/solid.h"

struct btDefaultCollisionConstructionInfo;
class btCollisionShape;
class btTransform;
class btVector3;

namespace engine {

/// How many of Bullet's units a metre has. It is at its best with things of 0.1 to 10 units, and ours are a pea, a
/// slice and a pan: it counts in centimetres.
inline constexpr float kBulletUnits = 100;

/// Bullet's usual pools take 4 MB. Pairs of touching shapes beyond these come from the heap.
btDefaultCollisionConstructionInfo WithPoolsFor(int pairs);

btVector3 ToBullet(const vec3& v);
btTransform ToBullet(const Solid::Pose& pose);

/// A solid as Bullet takes it, with the numbers that it reads.
struct SimulatedShape {
  std::vector<vec3> points;
  std::vector<std::uint32_t> indices;
  std::shared_ptr<void> triangles;
  std::shared_ptr<btCollisionShape> shape;
  bool falls;  // made for a body that falls: surfaces are hulls then
};

/// `owner` is what Bullet hands back when it asks about the shape.
std::shared_ptr<SimulatedShape> MakeSimulatedShape(const Solid& solid, bool falls, const void* owner = nullptr);

bool Overlap(const SimulatedShape& a, const Solid::Pose& atA, const SimulatedShape& b, const Solid::Pose& atB);

struct SweepHit {
  float distance;  // along the ray
  vec3 point;
  vec3 normal;  // of what was hit
};
/// A convex sweep: where a box or ball that moves along the ray first touches the other shape.
std::optional<SweepHit> SweepShape(const SimulatedShape& moving, const quat& rotation, const Ray& ray, float distance,
                                   const SimulatedShape& other, const Solid::Pose& pose);

}  // namespace engine
