/*
 * Checks that objects below a parent with a negative scale keep their pose, thickness and solid
 * outside. Both tests open the same scene, in which a hand scaled by -1 along x holds a rotated
 * palm with a spline mesh and a collider.
 */
#include <gtest/gtest.h>

#include "engine/physics/physics.h"
#include "engine/splines/spline_mesh.h"
#include "tests/kit/test_game.h"

namespace mirroring_test {

using namespace engine;

// The palm is turned about two axes, so the mirroring doesn't lie along its own axes.
constexpr const char* kLeftHand = R"({"objects": [
  {"name": "Knife", "position": [1, 2, 3], "rotation": [10, 20, 30]},
  {"name": "LeftHand", "rotation": [0, 15, 0], "scale": [-1, 1, 1], "children": [
    {"name": "Palm", "rotation": [0, 40, 30], "components": [
      {"type": "engine.Spline", "_points": [{"at": [0, 0, 0]}, {"at": [0, 0, 0.01]}]},
      {"type": "engine.SplineMesh", "_spline": "Palm", "_channels": [{"radii": [0.5]}]},
      {"type": "engine.MeshCollider", "_convex": true, "_mesh": {"ball": 1}}]}]}]})";

void ExpectSamePose(const mat4& a, const mat4& b) {
  for (int column = 0; column < 4; ++column) EXPECT_LT(glm::distance(a[column], b[column]), 1e-4f) << column;
}

TEST(Mirroring, AKnifeKeepsItsPoseInALeftHandAndOutOfIt) {
  TestGame game;
  game.Open(kLeftHand);
  SceneObject &knife = *game.Find("Knife"), &palm = *game.Find("Palm");
  // Position, rotation and world scale must together still give the whole matrix, mirroring
  // included.
  ExpectSamePose(Compose(palm.Position(), palm.Rotation(), palm.WorldScale()), palm.WorldMatrix());
  const mat4 before = knife.WorldMatrix();
  knife.SetParent(&palm);
  ExpectSamePose(knife.WorldMatrix(), before);
  knife.SetParent(nullptr);
  ExpectSamePose(knife.WorldMatrix(), before);
}

TEST(Mirroring, FingersKeepTheirThicknessAndAreHitFromOutside) {
  TestGame game;
  game.Open(kLeftHand);
  EXPECT_NEAR(game.Get<SplineMesh>("Palm")->GetBounds().Size().y, 1, 0.05f);
  // Mirroring reverses the winding of triangles. The ray from z = -2 must still meet the near side
  // at z = -0.5, hence 1.5.
  EXPECT_NEAR(Physics::Raycast({{0, 0, -2}, kForward}).distance, 1.5f, 0.05f);
}

}  // namespace mirroring_test
