/*
 * Checks the cutting of meshes at three levels: the geometry of the halves, meshes that are cut by
 * their data, and live objects that are sliced into two. The geometric part rests on Volume and
 * FoldedArea, which ExpectDicesSoundly applies to both halves of a cut before it cuts those halves
 * by the remaining planes. The live part uses Fruit, a component with values, an operation and
 * references to things inside and outside its object, to see what the halves hold afterwards.
 */
#include <gtest/gtest.h>

#include "engine/data/codecs.h"
#include "engine/data/operation.h"
#include "engine/drawing/renderer.h"
#include "engine/physics/physics.h"
#include "engine/slicing/mesh_slicing.h"
#include "engine/slicing/sliceable.h"
#include "tests/kit/test_game.h"

namespace slicing_test {

using namespace engine;

// Puts a reference inside a record inside a list, so that copying has to reach deeper than the
// direct fields of a component.
struct Seed {
  REFLECTED_RECORD(Seed)
  Ref<SceneObject> at;
};
REFLECT(Seed, void, at)

class Fruit : public Component {
  REFLECTED(Fruit)
 public:
  void Ripen() { ++ripeness; }

  // The second value stays -1 until OnCreate copies the first into it, which shows whether a
  // copied component has its values before it is told of its creation.
  int ripeness = 0, ripenessWhenCreated = -1;
  std::vector<Seed> seeds;
  Ref<Renderer> skin;
  Operation whenSunny;

 protected:
  void OnCreate() override { ripenessWhenCreated = ripeness; }
};
// Ripen is listed so that data can name it, as in ".:Ripen". ripenessWhenCreated is not listed, so
// nothing that works through this list can set it.
REFLECT(Fruit, Component, ripeness, seeds, skin, whenSunny, Ripen)

/// By the divergence theorem: only a closed, rightly wound mesh gives the same from every origin.
double Volume(const Mesh& mesh, const vec3& origin = vec3(0)) {
  const MeshData& data = mesh.Data();
  double volume = 0;
  for (std::size_t i = 0; i < data.indices.size(); i += 3) {
    const auto at = [&](std::size_t corner) { return glm::dvec3(data.positions[data.indices[i + corner]] - origin); };
    // The signed volume of the pyramid from the origin to the triangle: positive if the triangle
    // faces away from the origin, negative if it faces towards it. Over a closed mesh the parts
    // outside the body cancel out.
    volume += glm::dot(at(0), glm::cross(at(1), at(2))) / 6;
  }
  return volume;
}

/// The area of the triangles that lie in the plane and face against `outwards`: of a cap that is folded over.
float FoldedArea(const Mesh& mesh, const Plane& plane, const vec3& outwards) {
  const MeshData& data = mesh.Data();
  float area = 0;
  for (std::size_t i = 0; i < data.indices.size(); i += 3) {
    const vec3 a = data.positions[data.indices[i]], b = data.positions[data.indices[i + 1]],
               c = data.positions[data.indices[i + 2]];
    const auto inPlane = [&](const vec3& point) { return std::abs(plane.SignedDistance(point)) < 1e-6f; };
    // The cross product is twice the area long and points where the triangle faces. A triangle
    // facing along outwards gives a negative number here and counts as 0; one facing against it
    // adds its area, provided that outwards has length 1.
    if (inPlane(a) && inPlane(b) && inPlane(c))
      area += std::max(-glm::dot(glm::cross(b - a, c - a), outwards) / 2, 0.0f);
  }
  return area;
}

// Cuts by the first plane, checks both halves and calls itself for each of them with the rest of
// the planes, so five planes make up to 32 pieces. A plane that misses the mesh is passed over.
// The halves belong to this call's local variable and must live until the inner calls return.
void ExpectDicesSoundly(Mesh& mesh, std::span<const Plane> planes, double tolerance) {
  if (planes.empty()) return;
  const Plane& plane = planes.front();
  const MeshHalves halves = SliceMesh(mesh, plane);
  if (halves.side != MeshHalves::Side::Both) return ExpectDicesSoundly(mesh, planes.subspan(1), tolerance);
  EXPECT_NEAR(Volume(*halves.positive) + Volume(*halves.negative), Volume(mesh), tolerance);
  for (const float side : {1.0f, -1.0f}) {
    Mesh& half = side > 0 ? *halves.positive : *halves.negative;
    // A missing cap would make the volume depend on the origin, so two origins must agree.
    EXPECT_NEAR(Volume(half, {0.1f, 0.2f, -0.3f}), Volume(half), tolerance) << "it is open";
    // The cut face of the positive half looks against the plane's normal and that of the negative
    // half along it, hence the minus before side.
    EXPECT_LT(FoldedArea(half, plane, -side * plane.normal), 1e-8f);
    float furthest = 0;
    // Measures how far a point strays to the wrong side of the plane; points on the right side
    // give a negative number and leave the 0.
    for (const vec3& point : half.Data().positions) furthest = std::max(furthest, -side * plane.SignedDistance(point));
    EXPECT_LT(furthest, 1e-4f);
    ExpectDicesSoundly(half, planes.subspan(1), tolerance);
  }
}

TEST(Slicing, EveryShapeIsDicedIntoClosedPiecesThatAddUpToIt) {
  // The shapes differ in the cut faces they give. The tube, for one, is a ring lying flat: the cut
  // at y = 0 gives a face with a hole in it, and the cut at x = 0 gives separate faces.
  const char* shapes[] = {
      R"({"box": [0.08, 0.04, 0.06], "round": 0})",
      R"({"ball": 0.08, "lumps": 0.004, "inside": {}})",
      R"({"lathe": [[0, -0.02], [0.04, -0.01], [0.04, 0.03], [0.02, 0.03], [0.02, 0], [0, -0.005]]})",  // a cup
      R"({"tube": [[0.03, 0, 0], [0, 0, 0.03], [-0.03, 0, 0], [0, 0, -0.03]], "closed": true, "radii": [0.008]})",
      R"({"extrude": [[-0.04, -0.03], [0.04, -0.03], [0.04, 0.03], [0, -0.01], [-0.04, 0.03]], "depth": 0.03})",
      R"({"inside": {}, "pieces": [{"ball": 0.08}, {"ball": 0.012, "material": 1}, {"box": 0.04, "at": [0.03, 0.02, 0]}]})",
  };
  // The first two pass right through rows of vertices.
  const Plane planes[] = {
      {kUp, 0}, {kRight, 0}, Plane::Through({0.01f, 0.004f, 0}, {1, 2, 3}), {kForward, -0.011f}, {kUp, -0.02f}};
  for (const char* shape : shapes) {
    SCOPED_TRACE(shape);
    TestGame game;
    Resources::AddData("shape", shape);
    Assets assets;
    Mesh& mesh = *assets.Load<Mesh>("shape");
    // Planes that miss are passed over without complaint, so this makes sure that at least the
    // first one really cuts the shape.
    ASSERT_EQ(SliceMesh(mesh, planes[0]).side, MeshHalves::Side::Both);
    // The tolerance is a thousandth of the whole shape and stays the same for the smallest pieces.
    // For the box, 0.08 * 0.04 * 0.06 = 0.000192, so it is about 0.0000002.
    ExpectDicesSoundly(mesh, planes, Volume(mesh) * 1e-3);
  }
}

TEST(Slicing, ASliceInDataShowsTheInsideAndItsShareOfThePicture) {
  TestGame game;
  Resources::AddData("fruit", R"({"inside": {"color": "#ff0000"},
                                  "pieces": [{"box": 0.1, "round": 0}, {"ball": 0.01, "color": "#00ff00"}]})");
  // The cube reaches from -0.05 to 0.05 on each axis. Cut to z from 0 to 0.02 and moved by minus
  // the pivot, it spans x from -0.08 to 0.02 and y from 0 to 0.1, as expected below.
  Resources::AddData("slice", R"({"cut": "fruit", "z": [0, 0.02], "pivot": [0.03, -0.05, 0]})");
  // The cube ends at z = 0.05, so nothing of it lies beyond 0.06.
  Resources::AddData("beside", R"({"cut": "fruit", "z": [0.06, null]})");
  Assets assets;
  Mesh& slice = *assets.Load<Mesh>("slice");
  EXPECT_LT(glm::distance(slice.GetBounds().min, vec3(-0.08f, 0, 0)), 1e-4f);
  EXPECT_LT(glm::distance(slice.GetBounds().max, vec3(0.02f, 0.1f, 0.02f)), 1e-4f);
  ASSERT_EQ(slice.Inside().submesh, 1);
  // The seed keeps its colour, and lies over the flesh.
  const MeshData& data = slice.Data();
  const auto nearest = std::ranges::min_element(data.positions, {}, [](const vec3& point) { return point.z; });
  // The flesh is cut at z = 0, so a point before that belongs to the seed's face. The bounds above
  // allow it to stand out by less than 0.0001.
  EXPECT_LT(nearest->z, 0);
  EXPECT_EQ(data.colors[std::size_t(nearest - data.positions.begin())], (Color{0, 1, 0}));

  // The upper quarter, cut once more: its new face has the upper quarter of the picture, all across.
  const MeshHalves top = SliceMesh(slice, {kUp, -0.075f});
  // Of the part with z below 0.01, the new face is the one that looks forward, which is how the
  // loop finds its vertices.
  const MeshHalves cube = SliceMesh(*top.positive, {kForward, -0.01f});
  const MeshData& piece = cube.negative->Data();
  Bounds uvs;
  for (std::size_t i = 0; i < piece.positions.size(); ++i) {
    if (piece.normals[i] == kForward) uvs.Include(vec3(piece.uvs[i], 0));
  }
  EXPECT_LT(glm::distance(uvs.min, vec3(0, 0.75f, 0)), 1e-3f);
  EXPECT_LT(glm::distance(uvs.max, vec3(1, 1, 0)), 1e-3f);

  Resources::AddData("fried", R"({"cut": "slice", "inside": {"color": "#0000ff"}})");
  const Mesh& fried = *assets.Load<Mesh>("fried");
  // Cutting a slice again without any limits changes only its inside material. The slice it was
  // made from must stay red, so the two can't share that material.
  EXPECT_EQ(fried.Data().positions, slice.Data().positions);
  EXPECT_EQ(fried.Inside().submesh, 1);
  EXPECT_EQ(fried.Inside().material->GetColor(), (Color{0, 0, 1}));
  EXPECT_EQ(slice.Inside().material->GetColor(), (Color{1, 0, 0}));

  assets.Load<Mesh>("beside");
  EXPECT_TRUE(game.log.Saw("leaves nothing of the mesh"));
}

TEST(Slicing, BothHalvesOfALiveObjectKeepTheirComponents) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Board", "position": [1, 0, 0], "rotation": [0, 90, 0], "scale": 2, "children": [
    {"name": "Fruit", "components": [
      {"type": "engine.MeshRenderer", "_mesh": {"box": 0.05, "round": 0}}, {"type": "engine.Sliceable"},
      {"type": "engine.BoxCollider", "_size": 0.05, "_friction": 0.2},
      {"type": "engine.RigidBody", "_isKinematic": true},
      {"type": "slicing_test.Fruit", "seeds": [{"at": "Leaf"}, {"at": "Board"}], "skin": ".", "whenSunny": ".:Ripen"}],
     "children": [{"name": "Leaf", "position": [0, 0, 0.03],
                   "components": [{"type": "engine.MeshRenderer", "_mesh": {"ball": 0.01}}]}]}]}]})");
  Fruit& fruit = *game.Get<Fruit>("Fruit");
  fruit.ripeness = 3;
  fruit.skin->Values().SetFloat("_Gloss", 0.9f);
  // The fruit is 0.05 * 2 = 0.1 wide in the world and spans x from 0.95 to 1.05, so a plane at x =
  // 2 misses it.
  EXPECT_FALSE(fruit.Get<Sliceable>()->Slice(Plane::Through({2, 0, 0}, kRight)).sliced);

  // The plane leaves x from 0.95 to 1.01 to the negative half and the rest to the positive one.
  // The board's turn and scale put the leaf at x = 1.06, wholly on the positive side, so only that
  // half's leaf keeps a mesh.
  const SliceResult result = fruit.Get<Sliceable>()->Slice(Plane::Through({1.01f, 0, 0}, kRight));
  ASSERT_TRUE(result.sliced);
  game.Frame();
  EXPECT_EQ(result.positive->Path(), "Board/Fruit_pos");
  EXPECT_EQ(result.negative->Path(), "Board/Fruit_neg");
  Fruit& twin = *result.positive->Get<Fruit>();
  EXPECT_EQ(twin.ripenessWhenCreated, 3);
  // A reference to something within the fruit must lead to the half's own leaf, while one to the
  // board outside still leads to the same board.
  EXPECT_EQ(twin.seeds[0].at, result.positive->Find("Leaf"));
  EXPECT_EQ(twin.seeds[1].at, game.Find("Board"));
  EXPECT_EQ(twin.skin->Values().GetFloat("_Gloss"), 0.9f);
  // The operation must act on the twin: 4 - 3 = 1. If it still led to the component that was cut,
  // the difference would be -1.
  twin.whenSunny();
  EXPECT_EQ(twin.ripeness - fruit.ripeness, 1);
  EXPECT_TRUE(twin.seeds[0].at->Get<MeshRenderer>()->GetMesh());
  EXPECT_FALSE(fruit.seeds[0].at->Get<MeshRenderer>()->GetMesh());

  // Each is touched where it is now, and outlives the other.
  EXPECT_NEAR(twin.skin->GetBounds().min.x, 1.01f, 1e-4f);
  EXPECT_EQ(Physics::Raycast({{1, 1, 0}, -kUp}).collider->Owner(), result.negative);
  // Before the cut the fruit reached to x = 1.05. A single hit at 1.02 shows that the negative
  // half's collider no longer reaches there.
  const std::vector<Hit> hits = Physics::RaycastAll({{1.02f, 1, 0.01f}, -kUp});
  ASSERT_EQ(hits.size(), 1u);
  EXPECT_EQ(hits[0].collider->Owner(), result.positive);
  EXPECT_EQ(hits[0].collider->Friction(), 0.2f);
  World::Destroy(result.negative.Get());
  game.Frame();
  EXPECT_TRUE(twin.Get<Sliceable>()->Slice({kUp, 0}).sliced);
}

}  // namespace slicing_test
