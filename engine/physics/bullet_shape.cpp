/*
 * Makes Bullet collision shapes from Solids and answers whether two of them overlap or where one
 * meets another on its way. HullOf reduces points to a convex hull with triangles, and
 * MakeSimulatedShape picks the Bullet shape for each kind of Solid; Overlap and SweepShape then
 * place finished shapes at poses. Lengths are multiplied by kBulletUnits on their way into Bullet
 * and points divided by it on their way out, while HullOf stays in the engine's own units.
 */
#include "engine/physics/bullet_shape.h"

#include <LinearMath/btConvexHullComputer.h>
#include <btBulletCollisionCommon.h>

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float kMargin = 0.001f * kBulletUnits;     // the collision margin of hulls
constexpr float kThinnest = 0.0005f * kBulletUnits;  // half of it; flat boxes for touches get some body

// Vertices of a hull: raycasts want it exact, and for things that fall each vertex costs time.
constexpr int kCornersToTouch = 64;
constexpr int kCornersToFall = 26;

/// The support points in so many directions, spread evenly over a sphere.
std::vector<vec3> Corners(const std::vector<vec3>& points, int directions) {
  // In radians, about 137.5 degrees. Turning by it from one direction to the next keeps them from
  // lining up above each other.
  const float goldenAngle = 2.39996323f;
  std::vector<vec3> corners;
  for (int i = 0; i < directions; ++i) {
    // Equal steps in height cut a sphere into bands of equal area, which makes the spread even:
    // four directions have y at 0.75, 0.25, -0.25 and -0.75. The other factor is the radius of the
    // circle at that height.
    const float y = 1 - 2 * (i + 0.5f) / directions, around = std::sqrt(1 - y * y);
    const vec3 direction(std::cos(i * goldenAngle) * around, y, std::sin(i * goldenAngle) * around);
    // The point furthest along the direction. There has to be at least one point, as the result is
    // dereferenced.
    const vec3 corner = *std::max_element(points.begin(), points.end(), [&](const vec3& a, const vec3& b) {
      return glm::dot(a, direction) < glm::dot(b, direction);
    });
    // Corners are unchanged copies of the points, so exact comparison finds repeats. A shape with
    // few corners gives fewer than the number of directions.
    if (std::find(corners.begin(), corners.end(), corner) == corners.end()) corners.push_back(corner);
  }
  return corners;
}

/// The hull, shrunk by the collision margin so that pieces lie on each other without a gap.
std::shared_ptr<btCollisionShape> MakeHull(const Solid& solid) {
  // Where there are few, each counts: without the one in the middle of its outer side a die would sink into the board.
  std::vector<vec3> corners =
      solid.points.size() > kCornersToFall ? Corners(solid.points, kCornersToFall) : solid.points;
  for (vec3& corner : corners) corner *= kBulletUnits;
  btConvexHullComputer computer;
  // Moves the faces inwards by kMargin, but by no more than 0.3 of the distance from the centre to
  // the nearest face, so thin pieces keep a core: with that face 0.002 away, the limit is 0.0006
  // and not 0.001. The result is the amount really used, which isn't above 0 for a flat solid.
  const float skin = computer.compute(&corners[0].x, sizeof(vec3), int(corners.size()), kMargin, 0.3f);
  auto hull = std::make_shared<btConvexHullShape>();
  if (skin > 0) {
    // With false, the bounds aren't worked out again for each point; recalcLocalAabb() does it
    // once for all.
    for (int i = 0; i < computer.vertices.size(); ++i) hull->addPoint(computer.vertices[i], false);
  } else {  // flat
    for (const vec3& corner : corners) hull->addPoint({corner.x, corner.y, corner.z}, false);
  }
  hull->recalcLocalAabb();
  // Gives back as margin just what the shrinking took, so that the outside is where the solid's
  // faces were.
  hull->setMargin(skin > 0 ? skin : kThinnest);
  return hull;
}

}  // namespace

btDefaultCollisionConstructionInfo WithPoolsFor(int pairs) {
  btDefaultCollisionConstructionInfo info;
  // Bullet sets these pools aside in advance, so a world that compares few pairs can do with far
  // less memory.
  info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = pairs;
  return info;
}

// For positions and sizes only: a direction would lose its unit length.
btVector3 ToBullet(const vec3& v) {
  return btVector3(v.x, v.y, v.z) * kBulletUnits;
}
btTransform ToBullet(const Solid::Pose& pose) {
  const quat& turn = pose.rotation;
  // Bullet takes the quaternion with w last. Rotations need no scaling.
  return btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w), ToBullet(pose.position));
}

Solid Solid::HullOf(const std::vector<vec3>& points) {
  Solid hull;
  hull.kind = Kind::Hull;
  // Without points the hull stays empty, and MakeSimulatedShape makes a shape of it that touches
  // nothing.
  if (points.empty()) return hull;
  const std::vector<vec3> corners = Corners(points, kCornersToTouch);
  btConvexHullComputer computer;
  // Neither shrunk nor scaled, since these points serve as the solid's own geometry; margin and
  // units come in with MakeHull.
  computer.compute(&corners[0].x, sizeof(vec3), int(corners.size()), 0, 0);
  vec3 middle(0);
  for (int i = 0; i < computer.vertices.size(); ++i) {
    const btVector3& point = computer.vertices[i];
    hull.points.emplace_back(point.x(), point.y(), point.z());
    // The mean of the vertices lies within the hull, which is all that addTriangle needs to tell
    // outside from inside.
    middle += hull.points.back() / float(computer.vertices.size());
  }
  const auto addTriangle = [&](int a, int b, int c) {
    const vec3 normal = glm::cross(hull.points[b] - hull.points[a], hull.points[c] - hull.points[a]);
    // Turns all triangles counterclockwise as seen from outside. With the middle at 0 and corners
    // (0, 0, 1), (0, 1, 1) and (1, 0, 1), the normal is (0, 0, -1), the product is -1, and the
    // last two change places.
    if (glm::dot(normal, hull.points[a] - middle) < 0) std::swap(b, c);
    for (const int corner : {a, b, c}) hull.indices.push_back(static_cast<std::uint32_t>(corner));
  };
  for (int i = 0; i < computer.faces.size(); ++i) {
    const btConvexHullComputer::Edge* first = &computer.edges[computer.faces[i]];
    const btConvexHullComputer::Edge* edge = first->getNextEdgeOfFace();
    // Cuts a face into a fan around its first corner and stops at the edge that leads back there.
    // Corners 0, 1, 2, 3 give 0 1 2 and 0 2 3.
    for (; edge->getTargetVertex() != first->getSourceVertex(); edge = edge->getNextEdgeOfFace()) {
      addTriangle(first->getSourceVertex(), edge->getSourceVertex(), edge->getTargetVertex());
    }
  }
  return hull;
}

std::shared_ptr<SimulatedShape> MakeSimulatedShape(const Solid& solid, bool falls, const void* owner) {
  auto made = std::make_shared<SimulatedShape>();
  made->falls = falls;
  switch (solid.kind) {
    case Solid::Kind::Box: {
      // Half sizes, as Bullet wants them; the lower limit keeps a box with a side of 0 from having
      // no thickness.
      const vec3 half = glm::max(solid.half * kBulletUnits, vec3(kThinnest));
      made->shape = std::make_shared<btBoxShape>(btVector3(half.x, half.y, half.z));
      break;
    }
    case Solid::Kind::Ball:
      made->shape = std::make_shared<btSphereShape>(solid.radius * kBulletUnits);
      break;
    case Solid::Kind::Capsule:
      // Bullet's height is the distance between the centres of the two round ends: radius 0.1 and
      // reach 0.3 give 0.6, and 0.8 from tip to tip.
      made->shape = std::make_shared<btCapsuleShape>(solid.radius * kBulletUnits, 2 * solid.reach * kBulletUnits);
      break;
    case Solid::Kind::Hull:
    case Solid::Kind::Surface:
      if (solid.points.empty() || solid.indices.empty()) {
        made->shape = std::make_shared<btEmptyShape>();
      } else if (solid.kind == Solid::Kind::Hull || falls) {
        // A surface that falls becomes its hull too, because Bullet's triangle meshes are only for
        // things that don't move.
        made->shape = MakeHull(solid);
      } else {
        // Bullet keeps pointers to these arrays and doesn't copy them. They live in the result
        // beside the shape, and must not be resized while it is in use.
        made->points = solid.points;
        for (vec3& point : made->points) point *= kBulletUnits;
        made->indices = solid.indices;
        auto triangles = std::make_shared<btTriangleIndexVertexArray>(
            int(made->indices.size() / 3), reinterpret_cast<int*>(made->indices.data()), int(3 * sizeof(int)),
            int(made->points.size()), &made->points[0].x, int(sizeof(vec3)));
        // The mesh shape holds only a plain pointer to this, so the result has to own it as well.
        made->triangles = triangles;
        auto surface = std::make_shared<btBvhTriangleMeshShape>(triangles.get(), true);
        surface->setMargin(0);
        made->shape = surface;
      }
      break;
  }
  made->shape->setUserPointer(const_cast<void*>(owner));
  return made;
}

bool Overlap(const SimulatedShape& a, const Solid::Pose& atA, const SimulatedShape& b, const Solid::Pose& atB) {
  struct Touches : btCollisionWorld::ContactResultCallback {
    bool any = false;
    btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper*, int, int,
                             const btCollisionObjectWrapper*, int, int) override {
      // Bullet may also report points of shapes that are merely close, with a distance above 0.
      // Exact touching counts as overlap.
      any = any || point.getDistance() <= 0;
      return 0;
    }
  };
  // Bullet compares two shapes only as part of a world; this one stays empty.
  static btDefaultCollisionConfiguration configuration(WithPoolsFor(16));
  // Made in the first call and shared by all later ones, so two threads must not be in here at
  // once.
  static btCollisionDispatcher dispatcher(&configuration);
  static btDbvtBroadphase broadphase;
  static btCollisionWorld world(&dispatcher, &broadphase, &configuration);
  btCollisionObject first, second;
  first.setCollisionShape(a.shape.get());
  first.setWorldTransform(ToBullet(atA));
  second.setCollisionShape(b.shape.get());
  second.setWorldTransform(ToBullet(atB));
  Touches touches;
  world.contactPairTest(&first, &second, touches);
  return touches.any;
}

std::optional<SweepHit> SweepShape(const SimulatedShape& moving, const quat& rotation, const Ray& ray, float distance,
                                   const SimulatedShape& other, const Solid::Pose& pose) {
  // The same rotation at both ends: the shape slides along the ray without turning.
  const btTransform from = ToBullet({ray.origin, rotation}), to = ToBullet({ray.At(distance), rotation});
  btCollisionObject object;
  object.setWorldTransform(ToBullet(pose));
  btCollisionWorld::ClosestConvexResultCallback met(from.getOrigin(), to.getOrigin());
  // Tests this one object without a world. The cast is unchecked, so the moving shape has to be
  // convex: a box, ball, capsule or hull, not a triangle mesh or an empty shape.
  btCollisionWorld::objectQuerySingle(static_cast<const btConvexShape*>(moving.shape.get()), from, to, &object,
                                      other.shape.get(), object.getWorldTransform(), met, 0);
  if (!met.hasHit()) return std::nullopt;
  const btVector3 &point = met.m_hitPointWorld, &normal = met.m_hitNormalWorld;
  // The fraction is a share of the way, so it applies to the distance in engine units: 0.25 of 2
  // is 0.5. Only the point has to be scaled back.
  return SweepHit{distance * met.m_closestHitFraction, vec3(point.x(), point.y(), point.z()) / kBulletUnits,
                  glm::normalize(vec3(normal.x(), normal.y(), normal.z()))};
}

}  // namespace engine
