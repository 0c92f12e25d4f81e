/*
 * Checks the small helpers for lists, enums, transforms, animators, grids and rounding. Those that
 * just compute are called on plain values; those that touch scene objects get a scene written as
 * JSON in a game of their own, and frames are run where the effect needs time. The tests share no
 * state, so they can run in any order. Where a helper picks at random, the test repeats the call
 * or checks something that holds for every pick.
 */
#include <gtest/gtest.h>

#include "app/helpers/abstract_quadragulator.h"
#include "app/helpers/animator_extensions.h"
#include "app/helpers/circular_list.h"
#include "app/helpers/enum_util.h"
#include "app/helpers/list_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/drawing/camera.h"
#include "tests/kit/test_game.h"

namespace App {

// Declared out of order and with two members below zero, so that neither the order of declaration
// nor the signed order gives the expected list.
ENUM(Floor, Cellar = -1, Attic = 2, Vault = -2, Ground = 0)

namespace {

using engine::vec3;

TEST(Helpers, ListsArePickedFromAndMixed) {
  std::vector<int> list{5, 7, 5};
  EXPECT_TRUE(ListExtensions::RemoveFirst(list, [](int i) { return i == 5; }));
  EXPECT_FALSE(ListExtensions::RemoveFirst(list, [](int i) { return i == 0; }));
  EXPECT_EQ(list, (std::vector{7, 5}));
  // Which item goes first is left to chance, but 7 and 5 make 12 either way, and the list is empty
  // afterwards.
  EXPECT_EQ(ListExtensions::RemoveRandomItem(list) + ListExtensions::RemoveRandomItem(list), 12);
  // An empty list gives the type's default value instead of throwing.
  EXPECT_EQ(ListExtensions::RemoveRandomItem(list), 0);

  // Every order of three comes up.
  std::set<std::vector<int>> orders;
  // With a fair shuffle, 200 rounds miss one of the six orders about once in 10^15 runs.
  for (int i = 0; i < 200; ++i) {
    std::vector<int> three{1, 2, 3};
    ListExtensions::Shuffle(three);
    orders.insert(three);
  }
  EXPECT_EQ(orders.size(), 6u);
}

TEST(Helpers, ACircularListGoesRound) {
  CircularList<char> list({'a', 'b', 'c'});
  std::string walk;
  for (int i = 0; i < 4; ++i) walk += list.GetNext();
  for (int i = 0; i < 3; ++i) walk += list.GetPrevios();
  // Each step moves first and reads then: from 'a' four steps forward give b, c, a, b, and three
  // back give a, c, b.
  EXPECT_EQ(walk, "bcabacb");
  // An index past either end goes to the opposite end and is not taken modulo the size: 7 would
  // otherwise give 1, not 0, and -5 would give 1, not 2.
  list.SetIndex(7);
  EXPECT_EQ(list.Index(), 0);
  list.SetIndex(-5);
  EXPECT_EQ(list.Index(), 2);
  EXPECT_THROW(CircularList<char>().GetNext(), std::out_of_range);

  list.Insert(0, 'x');
  list.Add('y');
  EXPECT_TRUE(list.Remove('a'));
  EXPECT_FALSE(list.Remove('a') || list.Contains('a'));
  std::string copy = "-----";
  list.CopyTo(copy, 1);
  // The list is now x, b, c, y. From place 1 it just fills the five characters; from place 2 it
  // would need a sixth, hence the throw below.
  EXPECT_EQ(copy, "-xbcy");
  EXPECT_THROW(list.CopyTo(copy, 2), std::out_of_range);
  EXPECT_THROW(list.RemoveAt(4), std::out_of_range);
  list.Clear();
  EXPECT_EQ(list.Index(), 2) << "changes leave the place alone";
  // The index is still 2, which no longer points at anything in an empty list.
  EXPECT_THROW(list.GetCurrent(), std::out_of_range);
}

TEST(Helpers, APieceOfAnArrayLiesInsideIt) {
  const std::vector<int> all{1, 2, 3}, none = ArrayExtensions::SubArray(all, 3, 0);
  EXPECT_EQ(ArrayExtensions::SubArray(all, 1, 2), (std::vector{2, 3}));
  // An index equal to the size is fine with length 0, as for the empty piece above, but one
  // further throws even when nothing is asked for.
  for (const auto& [index, length] : {std::pair{-1, 1}, {2, 2}, {0, -1}, {4, 0}}) {
    EXPECT_THROW(ArrayExtensions::SubArray(all, index, length), std::out_of_range) << index;
  }
  EXPECT_TRUE(CollectionExtensions::IsNullOrEmpty(&none));
  EXPECT_TRUE(CollectionExtensions::IsNullOrEmpty<std::string>(nullptr));
  EXPECT_FALSE(CollectionExtensions::IsNullOrEmpty(&all));
}

TEST(Helpers, ThingsArePlacedByOneCoordinateOrUnderAFinger) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Shelf", "position": [10, 20, 30], "scale": 2},
      {"name": "Eye", "components": [{"type": "engine.Camera"}]}]})");
  engine::Resources::AddData("jar", R"({"position": [1, 1, 1], "scale": 3})");
  engine::SceneObject& shelf = *game.Find("Shelf");
  engine::SceneObject& jar = *TransformExtensions::InstantiateAsChild(
      shelf, game.Engine().Services().GetAssets().Load<engine::Template>("jar"));
  // The template's own position and scale are dropped: the jar sits at the shelf's origin with
  // local scale 1.
  EXPECT_EQ(jar.LocalScale(), vec3(1));
  EXPECT_EQ(jar.Position(), shelf.Position());
  TransformExtensions::SetXY(jar, {12, 24});
  TransformExtensions::SetZ(jar, 36);
  // The setters above take world coordinates, so the shelf's place and scale are taken out again:
  // (12 - 10) / 2 = 1, (24 - 20) / 2 = 2 and (36 - 30) / 2 = 3.
  EXPECT_EQ(jar.LocalPosition(), vec3(1, 2, 3));
  TransformExtensions::SetLocalXY(jar, {4, 5});
  TransformExtensions::SetLocalZ(jar, 6);
  TransformExtensions::AlignChildsByY(shelf, 2);
  // A single child is centred, so its y goes from 5 to 0 while x and z stay.
  EXPECT_EQ(jar.LocalPosition(), vec3(4, 0, 6));

  const engine::Camera& eye = *game.Get<engine::Camera>("Eye");
  const engine::vec2 finger(100, 200);
  const vec3 point = CameraHelpers::GetPerspectivePosition(eye, finger);
  // The point lies on the finger's ray, half the depth between the near and far planes away from
  // the ray's start.
  EXPECT_NEAR(glm::distance(point, eye.ScreenRay(finger).At(0)), (eye.FarPlane() - eye.NearPlane()) / 2, 0.01f);
  EXPECT_LT(glm::distance(engine::vec2(eye.WorldToScreen(point)), finger), 0.5f);
}

TEST(Helpers, MembersBelowZeroComeLast) {
  // The values sort as if unsigned: 0, 2, then -2, then -1, which is the largest of all.
  EXPECT_EQ(EnumUtil::GetValues<Floor>(), (std::vector{Floor::Ground, Floor::Attic, Floor::Vault, Floor::Cellar}));
}

TEST(Helpers, APoseSetImmediatelyWakesItsAnimator) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Pot", "children": [{"name": "Lid"}], "components": [{"type": "engine.Animator",
      "_controller": {"triggers": ["t_open"], "bools": ["b_shut"], "states": [{"name": "Closed"},
        {"name": "Open", "clip": {"tracks": {"Lid": {"position": [[0, [0, 1, 0]], [1, [0, 2, 0]]]}}}}],
        "transitions": [{"to": "Open", "when": ["t_open"]}]}}]}]})");
  engine::Animator& animator = *game.Get<engine::Animator>("Pot");
  animator.SetEnabled(false);
  AnimatorExtensions::SetTriggerImmediately(animator, "t_open");
  // The clip lifts the lid from 1 to 2 within a second, so a height of 2 shows that the animator
  // woke, took the transition and played to the end.
  game.Run(1.1f);
  EXPECT_EQ(game.Find("Lid")->LocalPosition().y, 2);
  animator.SetEnabled(false);
  AnimatorExtensions::SetBoolImmediately(animator, "b_shut", true);
  EXPECT_TRUE(animator.Enabled());
}

TEST(Helpers, ChildrenStandInARowAndThingsTakeACurvedWay) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Row", "position": [0, 0, 5], "children": [{"name": "a"},
      {"name": "off", "active": false, "position": [9, 0, 0]}, {"name": "b"}]}]})");
  engine::SceneObject& row = *game.Find("Row");
  // With the last argument true the inactive child is left out: the two others stand 2 apart
  // around the middle, at -1 and 1, and "off" keeps its 9.
  TransformExtensions::AlignChildsByX(row, 2, true);
  EXPECT_EQ(game.Find("a")->LocalPosition().x, -1);
  EXPECT_EQ(game.Find("b")->LocalPosition().x, 1);
  EXPECT_EQ(game.Find("off")->LocalPosition().x, 9);
  EXPECT_EQ(TransformExtensions::GetDepthLevel(*game.Find("b")), 2);

  for (int i = 0; i < 20; ++i) {
    // The first point lies halfway along x, but its y is random within the lowest or highest
    // quarter of the climb from 0 to 2, which bends the way; hence the twenty tries.
    const vec3 side = TransformExtensions::GetPathToPosition(row, {4, 2, 9})[0];
    EXPECT_EQ(side.x, 2);
    EXPECT_TRUE((side.y >= 0 && side.y <= 0.5f) || (side.y >= 1.5f && side.y <= 2)) << side.y;
  }
  TransformExtensions::MoveBySpline(row, {4, 2, 9}, 0.5f);
  game.Run(0.6f);
  // The target's z of 9 is ignored: the row keeps its own 5.
  EXPECT_LT(glm::distance(row.Position(), vec3(4, 2, 5)), 1e-4f);
}

TEST(Helpers, AGridTakesTheCellsWhoseCornersPass) {
  const auto left = [](const vec3& corner) { return corner.x <= 0 && corner.y == 0; };
  const std::vector<vec3> cells = AbstractQuadragulator::QuadragulateVirtual({0, 0}, 1, 1, {0.5f, 0.5f}, left);
  // The unit square around zero splits into four cells. The two on the right have corners at x =
  // 0.5 and fail, so the two centred on x = -0.25 remain.
  EXPECT_EQ(cells, (std::vector<vec3>{{-0.25f, 0, -0.25f}, {-0.25f, 0, 0.25f}}));

  TestGame game;
  game.Open(R"({"objects": [{"name": "Area", "position": [3, 0, 0]}]})");
  const auto triggers = AbstractQuadragulator::Quadragulate({0, 0}, 1, 1, {0.5f, 0.5f}, game.Find("Area"));
  ASSERT_EQ(triggers.size(), 4u);
  // The cells lie in the xy plane here, and around the given centre in world space, although the
  // area object stands at x = 3.
  EXPECT_EQ(triggers[3]->Owner()->Position(), vec3(0.25f, 0.25f, 0));
  EXPECT_TRUE(triggers[3]->IsTrigger());

  const auto* cell = triggers[3]->Owner()->Add<AbstractQuadragulator::QuadragulatorCell>();
  engine::Resources::AddData("pea", R"({"position": [5, 5, 0], "components": [
      {"type": "engine.BoxCollider", "_size": 0.1}, {"type": "engine.RigidBody", "_isKinematic": true}]})");
  engine::SceneObject* pea = engine::Scenes::Current().Services().Instantiate("pea");
  // Lets the pea exist outside the cells first, so that moving it in is a real entry and moving it
  // out a real exit.
  game.Run(0.1f);
  pea->SetPosition({0.25f, 0.25f, 0});
  EXPECT_TRUE(game.RunUntil([&] { return cell->IsBussy(); }, 1));
  pea->SetPosition({5, 5, 0});
  EXPECT_TRUE(game.RunUntil([&] { return !cell->IsBussy(); }, 1));
}

TEST(Helpers, DecimalsAreRoundedHalfToEven) {
  // 2.5 and -2.5 are exact halves and go to the even 2 and -2; rounding away from zero would give
  // 3 and -3.
  EXPECT_EQ(ColoringExtensions::Round({1.25f, 2.5f, -2.5f}, 0), vec3(1, 2, -2));
  EXPECT_LT(glm::distance(ColoringExtensions::Round({0.125f, 3.5f, 0.7f}, 1), vec3(0.1f, 3.5f, 0.7f)), 1e-6f);
}

}  // namespace
}  // namespace App
