/*
 * Runs small scenes, written as JSON, through the physics engine and checks where bodies come to
 * rest, which contacts are told and what rays and sweeps meet. A test opens its scene in a
 * TestGame, lets game time pass with Run or RunUntil, then compares positions, velocities or what
 * the Feeler components wrote down. Many scenes share one board and one kind of slice, whose sizes
 * give the expected heights. The query tests at the end let hardly any time pass between a change
 * and the next ray, so they also check that queries see the change at once.
 */
#include "engine/physics/physics.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/data/codecs.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/shapes/shapes.h"
#include "engine/platform/files.h"
#include "engine/tween/tween.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;

/// Writes down what touches its object.
class Feeler : public Component {
  REFLECTED(Feeler)
 public:
  // Entries stand in the order of the calls, so comparing the whole list also checks the order and
  // that nothing was told twice.
  std::vector<std::string> felt;
  bool ignoresWhatItHits = false;
  // Counts physics steps, not frames. Tests use it to stop at a given step and to check how many a
  // second has.
  int steps = 0;

 protected:
  void OnFixedUpdate() override { ++steps; }
  // The name is that of the object holding the collider. For a body built from child colliders
  // that is the child, not the object with the body.
  void OnTriggerEnter(Collider* other) override { felt.push_back("enter " + other->Owner()->Name()); }
  void OnTriggerExit(Collider* other) override { felt.push_back("exit " + other->Owner()->Name()); }
  void OnCollisionEnter(const Collision& collision) override {
    felt.push_back("hit " + collision.other->Owner()->Name());
    // Comes after the hit is written down, so the list keeps that one hit although the piece then
    // falls on through.
    if (ignoresWhatItHits) collision.own->Ignore(collision.other);
  }
};
REFLECT(Feeler, Component, ignoresWhatItHits)

using Felt = std::vector<std::string>;

// The height of 0.02 is centred on the origin, so the top lies at y = 0.01. A slice is 0.01 high,
// so one lying flat on the board has its centre at 0.01 + 0.005 = 0.015, the height several tests
// expect. Without a rigid body the board stays where it is put.
constexpr const char* kBoard =
    R"({"name": "Board", "components": [{"type": "engine.BoxCollider", "_size": [0.4, 0.02, 0.3]}]})";

// The name goes into the JSON as it is, so one with a quote or a backslash would break the scene.
std::string Slice(const std::string& name, const vec3& at, const std::string& more = "") {
  return Concat(R"({"name": ")", name, R"(", "position": [)", at.x, ",", at.y, ",", at.z,
                R"(], "components": [{"type": "engine.BoxCollider", "_size": [0.03, 0.01, 0.03]},
                   {"type": "engine.RigidBody", "_mass": 0.02}, {"type": "test.Feeler"}]})",
                more);
}

// Takes the straight distance between the points, so errors along the three axes count together. A
// position that is not a number fails as well, since no less-than holds for it.
void ExpectNear(const vec3& actual, const vec3& expected, float tolerance, const char* what) {
  EXPECT_LT(glm::distance(actual, expected), tolerance)
      << what << ": " << actual.x << " " << actual.y << " " << actual.z;
}

TEST(Physics, PiecesRestOnABoardAndASpatulaPushesThem) {
  TestGame game;
  game.Open(Concat(R"({"objects": [)", kBoard, ",", Slice("A", {0, 0.02f, 0}), ",", Slice("B", {0.002f, 0.035f, 0}),
                   ",", Slice("C", {0, 0.05f, 0.002f}), R"(, {"name": "Spatula", "position": [-0.1, 0.03, 0],
                     "components": [{"type": "engine.BoxCollider", "_size": [0.01, 0.036, 0.1]}]}]})"));
  RigidBody* top = game.Get<RigidBody>("C");
  // C lies on top and has the whole pile under it, so its sleep is taken as the sign that the pile
  // has settled.
  EXPECT_TRUE(game.RunUntil([&] { return top->IsSleeping(); }, 3));
  // Each slice adds 0.01 of height: 0.015, 0.025, 0.035. The small sideways offsets must survive
  // the landing, so the pile may not slide either.
  ExpectNear(game.Find("A")->Position(), {0, 0.015f, 0}, 0.001f, "A");
  ExpectNear(game.Find("B")->Position(), {0.002f, 0.025f, 0}, 0.001f, "B");
  ExpectNear(game.Find("C")->Position(), {0, 0.035f, 0.002f}, 0.001f, "C");

  // The spatula is 0.036 high around y = 0.03 and so spans 0.012 to 0.048: it clears the board's
  // top by 0.002 and still reaches all three slices. It has no body, so it is moved by the tween,
  // on the clock of the physics.
  Tween::MoveX(game.Find("Spatula"), 0.05f, 1).SetClock(TweenClock::Physics);
  game.Run(2);
  for (const char* name : {"A", "B", "C"}) {
    const vec3 at = game.Find(name)->Position();
    // The spatula ends at 0.05 and is 0.005 thick on the side it pushes with. A slice is 0.015
    // from centre to edge, so touching it means x = 0.07; the bound of 0.065 leaves 0.005 for
    // slices that turned or slid.
    EXPECT_GT(at.x, 0.05f + 0.005f + 0.01f) << name;
    // Lying on the board means 0.015, so anything lower was pressed into it.
    EXPECT_GT(at.y, 0.014f) << name;
  }
}

TEST(Physics, ThinPiecesDontFallThroughBoards) {
  TestGame game;
  game.Open(Concat(R"({"objects": [)", kBoard, ",", Slice("Slice", {0, 0.1f, 0}), "]}"));
  // At 50 steps a second, 20 per second is 0.4 a step. The first step alone would carry the slice
  // from 0.1 to -0.3, past a board 0.02 thick, without the two ever overlapping at the end of a
  // step.
  game.Get<RigidBody>("Slice")->SetVelocity({0, -20, 0});
  game.Run(1);
  EXPECT_NEAR(game.Find("Slice")->Position().y, 0.015f, 0.001f);
}

TEST(Physics, ADieRestsOnItsBulgingSideAndNotSunkIntoTheBoard) {
  TestGame game;
  game.Open(Concat(R"({"objects": [)", kBoard, R"(, {"name": "Die", "position": [0, 0.022, 0], "components": [
    {"type": "engine.RigidBody", "_mass": 0.005}, {"type": "engine.MeshCollider", "_convex": true}]}]})"));
  MeshData die = Build(BoxShape{vec3(0.018f), 0});
  // Adds a corner that no triangle uses, 0.0028 below the underside at -0.009. Just the convex
  // hull takes it in, so the die has to rest on a point that its box alone doesn't have.
  die.positions.emplace_back(0, -0.0118f, 0);
  Mesh mesh(die);
  game.Get<MeshCollider>("Die")->SetMesh(&mesh);
  // Asserted, because a height read while the die still moves would mean nothing.
  ASSERT_TRUE(game.RunUntil([&] { return game.Get<RigidBody>("Die")->IsSleeping(); }, 5));
  // Follows the added corner into the world: whichever way the die leans, that corner has to touch
  // the board's top at 0.01.
  EXPECT_NEAR(game.Find("Die")->ToWorld({0, -0.0118f, 0}).y, 0.01f, 0.0005f);
}

// Only the address sanitizer is sure to see this one go wrong.
TEST(Physics, AFastPieceAndItsBoardMayGoInTheMomentOfImpact) {
  // The slice starts with its underside 0.085 above the board and falls at least 0.04 a step, so
  // it lands by the third step. Stopping after one, two, three and four steps covers the time
  // before, during and after the impact.
  for (int steps = 1; steps <= 4; ++steps) {
    TestGame game;
    game.Open(
        Concat(R"({"objects": [)", kBoard, ",", Slice("Slice", {0, 0.1f, 0}), ",", Slice("Other", {1, 0, 0}), "]}"));
    game.Get<RigidBody>("Slice")->SetVelocity({0, -2, 0});
    game.RunUntil([&] { return game.Get<Feeler>("Slice")->steps >= steps; });
    // Both partners of a contact go in the same pause between steps, while the physics may still
    // hold on to what it found out about them.
    for (const char* name : {"Slice", "Board"}) game.Find(name)->SetActive(false);
    game.Run(0.5f);
    // Other lies far beside the board and falls freely. It shows that the simulation goes on after
    // the two are gone.
    EXPECT_LT(game.Find("Other")->Position().y, -0.5f);
  }
}

// A sleeping body is not looked at until something wakes it, so each way of taking the board away
// has to wake what lay on it.
TEST(Physics, WhatLosesItsSupportFalls) {
  const std::function<void(SceneObject*)> losses[] = {
      [](SceneObject* board) { board->Get<Collider>()->SetEnabled(false); },
      [](SceneObject* board) { board->SetActive(false); },
      [](SceneObject* board) { World::Destroy(board); },
      [](SceneObject* board) {
        board->SetPosition({5, 0, 0});
      },
      [](SceneObject* board) { board->Get<Collider>()->SetTrigger(true); },
  };
  for (const auto& lose : losses) {
    TestGame game;
    game.Open(Concat(R"({"objects": [)", kBoard, ",", Slice("Slice", {0, 0.02f, 0}), "]}"));
    // The slice must really be asleep first; one still awake would fall without being woken and
    // prove nothing.
    ASSERT_TRUE(game.RunUntil([&] { return game.Get<RigidBody>("Slice")->IsSleeping(); }, 3));
    lose(game.Find("Board"));
    game.Run(0.5f);
    // Prints the index into losses, which tells the way that failed.
    EXPECT_LT(game.Find("Slice")->Position().y, -0.5f) << &lose - losses;
  }
}

TEST(Physics, BodiesAreCarriedAndLetGo) {
  TestGame game;
  // The body sits on Pear while the colliders sit on its children, so both balls belong to one
  // body. Hand's scale of 2 puts Pear at 0.1 * 2 = 0.2 in the world.
  game.Open(R"({"objects": [{"name": "Hand", "position": [0, 1, 0], "scale": 2, "children": [
    {"name": "Pear", "position": [0.1, 0, 0],
     "components": [{"type": "engine.RigidBody", "_isKinematic": true, "_mass": 0.5}],
     "children": [{"name": "Belly", "components": [{"type": "engine.BallCollider", "_radius": 0.03}]},
                  {"name": "Neck", "position": [0, 0.05, 0],
                   "components": [{"type": "engine.BallCollider", "_radius": 0.01}]}]}]}]})");
  SceneObject* pear = game.Find("Pear");
  RigidBody* body = pear->Get<RigidBody>();
  // A kinematic body takes no impulse. Were this one kept for later, the exact comparison below
  // would fail.
  body->AddImpulse({1, 0, 0});
  game.Run(0.2f);
  // No time runs between moving the hand and reading the pear, so the child follows its parent at
  // once and not at the next step.
  game.Find("Hand")->SetPosition({0, 2, 0});
  EXPECT_EQ(pear->Position(), vec3(0.2f, 2, 0));

  body->SetKinematic(false);
  body->SetGravity(false);
  // An impulse of 0.5 on a mass of 0.5 gives a speed of 1, hence 0.5 of way in half a second.
  body->AddImpulse({0, 0, 0.5f});
  game.Run(0.5f);
  ExpectNear(pear->Position(), {0.2f, 2, 0.5f}, 0.03f, "after the kick");
  body->SetVelocity({0, 0, 0});
  // 90 degrees a second for half a second makes 45. Forward then has x = sin 45 = 0.71, which also
  // checks the sense of the turn.
  body->SetAngularVelocity({0, glm::radians(90.0f), 0});  // the way Euler angles count: from z towards x
  game.Run(0.5f);
  EXPECT_NEAR(pear->EulerAngles().y, 45, 3);
  EXPECT_GT(pear->Forward().x, 0.5f);

  body->SetGravity(true);
  game.Run(0.5f);
  EXPECT_LT(pear->Position().y, 1);
  // The pear is falling fast by now. Becoming kinematic has to stop it on the spot, with no speed
  // left to carry it on.
  body->SetKinematic(true);
  const vec3 held = pear->Position();
  game.Run(0.2f);
  EXPECT_EQ(pear->Position(), held);
}

TEST(Physics, AHeapSurvivesBeingScaledToNothing) {
  TestGame game;
  game.Open(Concat(R"({"objects": [)", kBoard, R"(, {"name": "Heap", "children": [)", Slice("A", {-0.03f, 0.02f, 0}),
                   ",", Slice("B", {0.03f, 0.02f, 0}), "]}]}"));
  game.Run(0.2f);
  SceneObject* heap = game.Find("Heap");
  // Zero leaves the colliders without extent and the heap's transform without an inverse. One
  // division by it would spread infinities or not-a-numbers through the positions, and growing
  // back to 1 would not remove them.
  for (const float scale : {0.5f, 0.0f, 0.5f, 1.0f}) {
    heap->SetLocalScale(vec3(scale));
    game.Run(0.1f);
  }
  game.Run(1);
  // The tolerance is wide because the slices may be shoved about while they shrink and grow; what
  // counts is that they lie on the board again.
  ExpectNear(game.Find("A")->Position(), {-0.03f, 0.015f, 0}, 0.02f, "A");
  ExpectNear(game.Find("B")->Position(), {0.03f, 0.015f, 0}, 0.02f, "B");
}

/// Round slices in a steep bowl get jammed, and one that trembles there would keep all of them awake.
TEST(Physics, AHeapRestsThoughOneSliceTrembles) {
  constexpr int kHeaps = 12;
  int resting = 0;
  for (int heap = 0; heap < kHeaps; ++heap) {
    std::string slices;
    for (int i = 0; i < 5; ++i) {
      // An angle in radians that spreads the slices round a ring of radius 0.03. Heap 0 has 0, 3,
      // 6, 9, 12 and heap 1 has 0, 4, 8, 12, 16, so each heap is different but the same in every
      // run.
      const float way = float(i * (heap + 3));
      slices +=
          Concat(R"(, {"position": [)", 0.03f * std::sin(way), ",", 0.03f + 0.012f * float(i), ",",
                 0.03f * std::cos(way), R"(], "rotation": [)", 20 * std::sin(way * 3), R"(, 0, 10], "components": [
        {"type": "engine.RigidBody", "_drag": 1.5, "_angularDrag": 3},
        {"type": "engine.MeshCollider", "_convex": true, "_bounce": 0.2, "_friction": 0.3, "_mesh": {"around": 8,
          "steps": 1, "lathe": [[0, 0], [0.026, 0], [0.03, 0.0025], [0.026, 0.005], [0, 0.005]]}}]})");
    }
    TestGame game;
    // The bowl is not convex, as a hull would fill its hollow. Its inner wall climbs from radius
    // 0.03 at the floor to 0.1 at the rim, and the slices have radius 0.03 as well, so they can't
    // all lie flat on the floor and get wedged on the wall.
    game.Open(Concat(R"({"objects": [{"components": [{"type": "engine.MeshCollider", "_friction": 0.1, "_mesh": {
      "smooth": false, "around": 12,
      "lathe": [[0.15, 0], [0.15, 0.3], [0.1, 0.3], [0.03, 0.01], [0, 0.01], [0, 0], [0.15, 0]]}}]})",
                     slices, "]}"));
    // The bowl has no body, so this list holds the five slices.
    const std::vector<RigidBody*> bodies = game.World().FindAll<RigidBody>();
    game.Run(0.1f);
    // Adds 1 when all five sleep at the same moment within three seconds.
    resting += game.RunUntil([&] { return std::ranges::all_of(bodies, &RigidBody::IsSleeping); }, 3);
  }
  // 12 * 3 / 4 is 9, so at least 10 heaps must come to rest; a couple may go on trembling.
  EXPECT_GT(resting, kHeaps * 3 / 4);
}

/// It starts so slowly that it could be taken for something that lies still.
TEST(Physics, ADieThatHardlyLeansOnItsEdgeTopples) {
  TestGame game;
  // Turned by 45 degrees the die would balance on an edge, 0.01 * 1.414 above the board, with its
  // centre at 0.0241. It starts a hair above that and 0.6 degrees past the balance, so gravity
  // barely turns it at first.
  game.Open(Concat(R"({"objects": [)", kBoard, R"(, {"name": "Die", "position": [0, 0.0242, 0],
    "rotation": [0, 0, 45.6], "components": [{"type": "engine.BoxCollider", "_size": [0.02, 0.02, 0.02]},
      {"type": "engine.RigidBody"}]}]})"));
  EXPECT_TRUE(game.RunUntil([&] { return game.Get<RigidBody>("Die")->IsSleeping(); }, 3));
  // Flat on a side the centre is at 0.01 + 0.01 = 0.02. A die that fell asleep on its edge would
  // pass the wait above but fail here, at 0.024.
  EXPECT_NEAR(game.Find("Die")->Position().y, 0.02f, 0.001f);
}

TEST(Physics, ExplosionsThrowThingsUpAndAway) {
  TestGame game;
  game.Open(
      Concat(R"({"objects": [)", kBoard, ",", Slice("Ring", {0.05f, 0.015f, 0}), ",", Slice("Far", {2, 0, 0}), "]}"));
  // Ring's mass is 0.02, so the full impulse of 0.02 would give it a speed of 1. It lies 0.052
  // from the centre, and with a reach of 1 about 0.948 of that is left. Far, at 2, is out of
  // reach.
  for (const char* name : {"Ring", "Far"}) game.Get<RigidBody>(name)->AddExplosionImpulse(0.02f, {0, 0, 0}, 1, 1);
  // No time runs after the blast, so the velocities hold the impulse alone, without gravity, and
  // Far's must be exactly zero.
  const vec3 velocity = game.Get<RigidBody>("Ring")->Velocity();
  EXPECT_NEAR(glm::length(velocity), 0.95f, 0.01f);
  // The last 1 shifts the push upwards: from (0.05, 0.015) to (0.05, 1.015), which is about 20
  // times as much up as sideways.
  EXPECT_GT(velocity.y, velocity.x * 10);
  EXPECT_GT(velocity.x, 0);
  EXPECT_EQ(game.Get<RigidBody>("Far")->Velocity(), vec3(0));
}

TEST(Physics, ContactsAreTold) {
  TestGame game;
  game.Open(Concat(R"({"objects": [
    {"name": "Board", "components": [{"type": "engine.BoxCollider", "_size": [0.4, 0.02, 0.3]},
      {"type": "test.Feeler"}]},
    {"name": "Zone", "position": [0, 0.1, 0],
     "components": [{"type": "engine.BoxCollider", "_size": [0.1, 0.05, 0.1], "_isTrigger": true},
       {"type": "test.Feeler"}]},
    {"name": "Cup", "position": [0, 0.2, 0], "components": [{"type": "engine.RigidBody"}, {"type": "test.Feeler"}],
     "children": [{"name": "Wall", "components": [
       {"type": "engine.BallCollider", "_radius": 0.01}, {"type": "test.Feeler"}]}]}]})"));
  game.Run(1);
  EXPECT_EQ(game.Get<Feeler>("Cup")->felt, (Felt{"enter Zone", "exit Zone", "hit Board"}));
  // The collider sits on Wall and the body on Cup, and both are told the same. The other side
  // hears of Wall alone, as the next lines check.
  EXPECT_EQ(game.Get<Feeler>("Wall")->felt, game.Get<Feeler>("Cup")->felt);
  EXPECT_EQ(game.Get<Feeler>("Zone")->felt, (Felt{"enter Wall", "exit Wall"}));
  // One entry, though the ball goes on lying on the board: a lasting contact is not told again.
  EXPECT_EQ(game.Get<Feeler>("Board")->felt, (Felt{"hit Wall"}));
  EXPECT_EQ(game.Get<Feeler>("Cup")->steps, 50);
}

TEST(Physics, WhatIgnoresEachOtherPassesThrough) {
  const std::filesystem::path folder = PrivateFolder() / "physics";
  std::filesystem::create_directories(folder);
  // The files have to be complete before the game takes the folder as its resources. Each stream
  // is a temporary, closed at the end of its statement.
  std::ofstream(folder / "layers.json") << R"(["Water"])";
  std::ofstream(folder / "physics.json") << R"({"apart": [["Water", "Default"]]})";
  TestGame game(TestGame::With::Nothing, {.resources = {folder}});
  game.Open(Concat(R"({"objects": [)", kBoard, ",", Slice("Dirt", {0, 0.05f, 0}), ",", Slice("Crumb", {0.1f, 0.05f, 0}),
                   ",", Slice("Drop", {-0.1f, 0.05f, 0}), "]}"));
  game.Get<Feeler>("Dirt")->ignoresWhatItHits = true;
  // The layer changes on an object already in the scene. The board names no layer, and Drop
  // passing through it shows that it counts as Default.
  game.Find("Drop")->SetLayer(Layers::Find("Water"));
  game.Run(1);
  EXPECT_EQ(game.Get<Feeler>("Dirt")->felt, Felt{"hit Board"});
  EXPECT_LT(game.Find("Dirt")->Position().y, -0.1f);
  EXPECT_LT(game.Find("Drop")->Position().y, -0.1f);
  // Crumb shares the board and has neither exception, so it shows that the board itself still
  // holds.
  EXPECT_NEAR(game.Find("Crumb")->Position().y, 0.015f, 0.001f);
}

TEST(Physics, RaysMeetEveryShapeWhereItIs) {
  TestGame game;
  game.Open(
      R"({"objects": [{"name": "Root", "position": [0, 1, 0], "rotation": [0, 90, 0], "scale": 2, "children": [{"name": "Thing"}]}]})");
  // A box of 0.1, 0.2, 0.3 becomes 0.6 along the world's x, 0.4 along y and 0.2 along z. A ray
  // from z = -5 thus meets it after 4.9 and one from x = -5 after 4.7.
  SceneObject* thing = game.Find("Thing");
  Mesh mesh(Build(BoxShape{vec3(0.1f, 0.2f, 0.3f), 0}));
  const auto box = [&] { thing->Add<BoxCollider>()->SetSize({0.1f, 0.2f, 0.3f}); };
  const auto flat = [&] { thing->Add<BoxCollider>()->SetSize({0.1f, 0.2f, 0}); };
  const auto ball = [&] { thing->Add<BallCollider>()->SetRadius(0.1f); };
  const auto capsule = [&] { thing->Add<CapsuleCollider>(); };
  const auto surface = [&] { thing->Add<MeshCollider>()->SetMesh(&mesh); };
  const auto hull = [&] {
    thing->Add<MeshCollider>()->SetMesh(&mesh);
    // The same mesh as a solid: a ray from within misses the hull, as it does the box, while the
    // bare surface is met from behind, with its normal turned against the ray.
    thing->Get<MeshCollider>()->SetConvex(true);
  };
  // The root's scale doubles everything, and its turn lays the thing's z along the world's x.
  const struct {
    const char* name;
    std::function<void()> add;
    Ray ray;
    float distance;  // -1: passes by
    vec3 normal;
  } cases[] = {
      {"box, long side", box, {{0, 1, -5}, kForward}, 4.9f, -kForward},
      {"box, end", box, {{-5, 1.19f, 0}, kRight}, 4.7f, -kRight},
      {"box, past the end", box, {{0.31f, 1, -5}, kForward}, -1, {}},
      {"box, from inside", box, {{0, 1, 0}, kForward}, -1, {}},
      {"box, behind", box, {{0, 1, 1}, kForward}, -1, {}},
      {"flat box", flat, {{-5, 1, 0.09f}, kRight}, 5, -kRight},
      {"ball", ball, {{0, 6, 0}, -kUp}, 4.8f, kUp},
      {"ball, past it", ball, {{0.15f, 6, 0.15f}, -kUp}, -1, {}},
      {"capsule, end", capsule, {{0, 9, 0}, -kUp}, 6, kUp},
      {"capsule, side", capsule, {{0, 1.9f, -5}, kForward}, 4, -kForward},
      {"mesh", surface, {{-5, 1.19f, 0}, kRight}, 4.7f, -kRight},
      {"mesh, from inside", surface, {{0, 1, 0}, kForward}, 0.1f, -kForward},
      {"hull", hull, {{-5, 1.19f, 0}, kRight}, 4.7f, -kRight},
      {"hull, past the end", hull, {{0.31f, 1, -5}, kForward}, -1, {}},
      {"hull, from inside", hull, {{0, 1, 0}, kForward}, -1, {}},
  };
  for (const auto& [name, add, ray, distance, normal] : cases) {
    add();
    // The collider was added a moment ago and no frame has run since, so the ray must find it
    // without waiting for a step.
    const Hit hit = Physics::Raycast(ray);
    ASSERT_EQ(bool(hit), distance >= 0) << name;
    if (hit) {
      EXPECT_NEAR(hit.distance, distance, 1e-4f) << name;
      ExpectNear(hit.normal, normal, 1e-3f, name);
      ExpectNear(hit.point, ray.At(distance), 1e-4f, name);
    }
    World::Destroy(thing->Get<Collider>());
    // Lets the destruction take effect before the next case puts its own collider on the same
    // thing.
    game.Frame();
  }
}

TEST(Physics, TapsSeeTheSceneAsItIsNow) {
  TestGame game;
  Resources::AddData("layers", R"(["Food", "Ignore"])");
  // Comes before the scene is opened, as the scene names the layer Food.
  Layers::Load();
  game.Open(R"({"objects": [
    {"name": "Near", "position": [0, 0, 1], "components": [{"type": "engine.BoxCollider", "_isTrigger": true}]},
    {"name": "Middle", "position": [0, 0, 3], "layer": "Food", "components": [{"type": "engine.BoxCollider"}]},
    {"name": "Glass", "position": [0, 0, 5], "layer": "Ignore", "components": [{"type": "engine.BoxCollider"}]},
    {"name": "Far", "position": [0, 0, 7], "components": [{"type": "engine.BoxCollider"}]}]})");
  const Ray ray{{0, 0, -1}, kForward};
  const auto names = [&](const std::vector<Hit>& hits) {
    std::string text;
    for (const Hit& hit : hits) text += hit.collider->Owner()->Name() + " ";
    return text;
  };
  // Unless told otherwise a ray leaves out the layer Ignore, so Glass is missing; an empty mask in
  // the next call lets it in.
  EXPECT_EQ(names(Physics::RaycastAll(ray)), "Near Middle Far ");
  EXPECT_EQ(names(Physics::RaycastAll(ray, {})), "Near Middle Glass Far ");
  // The boxes are 1 wide, so Middle at z = 3 begins at 2.5, which is 3.5 from the ray's start and
  // within 4. Far begins at 7.5.
  EXPECT_EQ(names(Physics::RaycastAll(ray, Physics::UsualLayers(), 4)), "Near Middle ");
  EXPECT_EQ(names({Physics::Raycast(ray, LayerMask::Of({"Food"}))}), "Middle ");
  Hit few[2];
  // Three colliders qualify but there is room for two: the nearest are kept, in order, and the
  // count tells how many were written.
  EXPECT_EQ(Physics::RaycastInto(few, ray), 2u);
  EXPECT_EQ(few[1].collider->Owner()->Name(), "Middle");
  EXPECT_NEAR(game.Get<Collider>("Far")->Raycast(ray).distance, 7.5f, 1e-5f);

  game.Get<Collider>("Near")->SetEnabled(false);
  EXPECT_EQ(names({Physics::Raycast(ray)}), "Middle ");
  EXPECT_FALSE(game.Get<Collider>("Near")->Raycast(ray));
  // At z = 9 Middle is now behind Far at 7, so the order of the hits turns round.
  game.Find("Middle")->SetPosition({0, 0, 9});
  EXPECT_EQ(names(Physics::RaycastAll(ray)), "Far Middle ");
  game.Find("Far")->SetActive(false);
  EXPECT_EQ(names(Physics::RaycastAll(ray)), "Middle ");
  // The child's collider is shifted by -2 from Middle's place at 9 and so lies at 7, in front of
  // its parent.
  SceneObject::Create("New", game.Find("Middle"))->Add<BoxCollider>()->SetCenter({0, 0, -2});
  EXPECT_EQ(names(Physics::RaycastAll(ray)), "New Middle ");
  World::Destroy(game.Find("New"));
  game.Frame();
  EXPECT_EQ(names(Physics::RaycastAll(ray)), "Middle ");
  const Bounds bounds = game.Get<Collider>("Middle")->GetBounds();
  EXPECT_EQ(bounds.min, vec3(-0.5f, -0.5f, 8.5f));
}

TEST(Physics, SweepsAndOverlapsFindWhatTheyTouch) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Pea", "position": [0.02, 0, 0], "components": [{"type": "engine.BallCollider", "_radius": 0.005}]},
    {"name": "Slice", "position": [0.1, 0.1, 0.1], "rotation": [0, 45, 0],
     "components": [{"type": "engine.BoxCollider", "_size": [0.02, 0.002, 0.02]}]},
    {"name": "Table", "position": [0, -0.1, 0], "components": [{"type": "engine.MeshCollider", "_mesh": null}]}]})");
  Mesh top(Build(BoxShape{vec3(1, 0.02f, 1), 0}));
  game.Get<MeshCollider>("Table")->SetMesh(&top);
  const auto names = [](const auto& found) {
    std::string text;
    for (const auto& one : found) {
      // Rays and sweeps return hits, which have a distance, while overlaps return pointers to
      // colliders; this picks the way to the owner for each.
      if constexpr (requires { one.distance; }) {
        text += one.collider->Owner()->Name() + " ";
      } else {
        text += one->Owner()->Name() + " ";
      }
    }
    return text;
  };
  // The pea's near side is at 0.02 - 0.005 = 0.015, so the two radii lie just short of it and just
  // past it.
  EXPECT_EQ(names(Physics::OverlapBall({0, 0, 0}, 0.0149f)), "");
  EXPECT_EQ(names(Physics::OverlapBall({0, 0, 0}, 0.0151f)), "Pea ");
  EXPECT_EQ(names(Physics::OverlapBall({0, -0.085f, 0.3f}, 0.0051f)), "Table ");
  // Turned by 45 degrees, the slice reaches 0.0141 along z, and this box begins at 0.113, inside
  // that. The next one is within the slice's upright bounds but 0.0106 from its centre along the
  // diagonal, where the side is at 0.01.
  EXPECT_EQ(names(Physics::OverlapBox({0.1f, 0.1f, 0.115f}, {0.004f, 0.004f, 0.004f})), "Slice ");  // at its corner
  EXPECT_EQ(names(Physics::OverlapBox({0.1095f, 0.1f, 0.1095f}, {0.004f, 0.004f, 0.004f})), "");    // beside its side

  // Flying slantwise without end: first what it touches at its start.
  const vec3 slant = glm::normalize(vec3(1));
  const std::vector<Hit> hits = Physics::SweepBox({{0.015f, 0, 0}, slant}, {0.02f, 0.02f, 0.02f});
  EXPECT_EQ(names(hits), "Pea Slice ");
  // The box already overlaps the pea where it starts, which counts as a hit at distance zero.
  EXPECT_EQ(hits[0].distance, 0);
  const std::vector<Hit> down = Physics::SweepBall({{0.02f, 3, 0}, -kUp}, 0.01f);
  ASSERT_EQ(names(down), "Pea Table ");
  // The ball's centre stops its radius above what it meets: at 0.005 + 0.01 over the pea and at
  // -0.09 + 0.01 over the table, so 3 - 0.015 and 3 + 0.08. The hit point lies on the surface, not
  // at that centre.
  EXPECT_NEAR(down[0].distance, 2.985f, 0.0005f);
  EXPECT_NEAR(down[1].distance, 3.08f, 0.0005f);
  ExpectNear(down[1].point, {0.02f, -0.09f, 0}, 0.0005f, "where it meets the table");
  ExpectNear(down[1].normal, kUp, 0.001f, "the table's normal");
  const std::vector<Hit> hair = Physics::SweepBall({{0.105f, 3, 0.1f}, -kUp}, 0.0001f);
  ASSERT_EQ(names(hair), "Slice Table ");
  ExpectNear(hair[0].point, {0.105f, 0.101f, 0.1f}, 0.0002f, "where a hair meets the slice");
}

}  // namespace test
