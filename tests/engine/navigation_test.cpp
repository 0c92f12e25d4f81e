/*
 * Checks walking on areas laid out in JSON scenes: ways around obstacles, area masks, changes
 * under way, and ground that is empty, too wide or sloping. Most tests use a fixture with a green,
 * a garden, a table, a hidden wall and two agents, and run the game until an agent has no path,
 * distance or velocity left. Expected places follow from the edges of the areas, so moving or
 * resizing one in the scene changes the numbers in the tests.
 */
#include "engine/navigation/navigation.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/navigation/navigation_agent.h"
#include "engine/platform/files.h"
#include "tests/kit/test_game.h"

using namespace engine;

namespace {

/// A village green with a table on it, and a garden along its far side.
class Villagers : public testing::Test {
 protected:
  // Folder() writes the area list before the game is made with that folder as its resources, so
  // the names are there when the scene opens.
  Villagers() : game(TestGame::With::Nothing, {.resources = {Folder()}}) {
    // The green spans x -10 to 10 and z -6 to 6, the table x -2 to 2 and z -1 to 1. The garden's
    // corners count from its position, so it covers z 2 to 6. The wall would cover z -7.25 to
    // -0.75, overlapping the table and reaching beyond the green.
    game.Open(R"({"objects": [
      {"name": "Green", "components": [{"type": "engine.WalkArea", "_size": [20, 12]}]},
      {"name": "Garden", "position": [-10, 0, 2],
       "components": [{"type": "engine.WalkArea", "_area": "Garden", "_corners": [[0, 0], [20, 0], [20, 4], [0, 4]]}]},
      {"name": "Table", "components": [{"type": "engine.WalkArea", "_area": "Not Walkable", "_size": [4, 2]}]},
      {"name": "Wall", "active": false, "position": [0, 0, -4],
       "components": [{"type": "engine.WalkArea", "_area": "Not Walkable", "_size": [2, 6.5]}]},
      {"name": "Ann", "position": [-5, 0, 0], "components": [{"type": "engine.NavigationAgent", "_speed": 2}]},
      {"name": "Bob", "position": [5, 0, 0], "components": [{"type": "engine.NavigationAgent", "_speed": 2}]}]})");
    ann = game.Get<NavigationAgent>("Ann");
    bob = game.Get<NavigationAgent>("Bob");
  }

  static std::filesystem::path Folder() {
    const std::filesystem::path folder = PrivateFolder() / "navigation";
    std::filesystem::create_directories(folder);
    // The place in the list is the number of the area, which masks use as a bit: the garden is 2.
    // The stream is a temporary, so the file is closed at the end of the statement.
    std::ofstream(folder / "navigation.json") << R"({"areas": ["Walkable", "Not Walkable", "Garden"]})";
    return folder;
  }

  static vec3 At(const NavigationAgent* agent) { return agent->Owner()->Position(); }
  static bool Stands(const NavigationAgent* agent) {
    return !agent->HasPath() && agent->RemainingDistance() == 0 && agent->Velocity() == vec3(0);
  }
  /// Runs until the agent stands, and gives the largest z on its way.
  float WalkToTheEnd(const NavigationAgent* agent) {
    // Lower than any z on the green, so the first look replaces it. If the agent doesn't arrive,
    // the test fails here but still gets a value.
    float farthest = -100;
    EXPECT_TRUE(game.RunUntil([&] {
      farthest = std::max(farthest, At(agent).z);
      return Stands(agent);
    }));
    return farthest;
  }

  TestGame game;
  NavigationAgent* ann;
  NavigationAgent* bob;
};

TEST_F(Villagers, WalkAroundATableAndPastEachOther) {
  // Each goes to about where the other starts, so they must meet beside the table.
  ASSERT_TRUE(ann->SetDestination({5, 0, 0.1f}));
  ASSERT_TRUE(bob->SetDestination({-5, 0, 0}));
  float nearest = 100;
  EXPECT_TRUE(game.RunUntil([&] {
    for (const NavigationAgent* agent : {ann, bob}) {
      EXPECT_FALSE(std::abs(At(agent).x) < 2 && std::abs(At(agent).z) < 1) << "on the table";
      EXPECT_EQ(At(agent).y, 0);
    }
    nearest = std::min(nearest, glm::distance(At(ann), At(bob)));
    return Stands(ann) && Stands(bob);
  }));
  EXPECT_GT(nearest, 0.3f);
  EXPECT_LT(glm::distance(At(ann), {5, 0, 0.1f}), 1e-4f);
  EXPECT_LT(glm::distance(At(bob), {-5, 0, 0}), 1e-4f);
  // She looks the way she walked, within about 45 degrees of +x.
  EXPECT_GT(ann->Owner()->Forward().x, 0.7f);

  // Standing, she can be turned and carried by others.
  ann->Owner()->SetEulerAngles({0, 180, 0});
  ann->Owner()->SetPosition({4, 1, 0});
  game.Run(0.5f);
  // Even a height of 1 above the ground stays, because an agent without a path leaves its object
  // alone.
  EXPECT_EQ(At(ann), vec3(4, 1, 0));
  EXPECT_NEAR(ann->Owner()->EulerAngles().y, 180, 1e-3f);
}

TEST_F(Villagers, StayInTheirAreas) {
  const int walkable = Navigation::FindArea("Walkable"), garden = Navigation::FindArea("Garden");
  EXPECT_EQ(garden, 2);
  EXPECT_EQ(Navigation::FindArea("Moon"), -1);

  // The short way past the table leads through the garden.
  game.Find("Ann")->SetPosition({-3, 0, 1.5f});
  // At z = 1.5 she stands between the table's edge at 1 and the garden at 2. With the garden
  // masked out she must squeeze through that strip.
  ann->SetAreas(1u << walkable);
  ann->SetDestination({3, 0, 1.5f});
  EXPECT_LT(WalkToTheEnd(ann), 2.01f);
  EXPECT_GT(At(ann).x, 2.9f);
  ann->SetDestination({3, 0, 5});  // in the garden: she stops at the fence
  EXPECT_LT(WalkToTheEnd(ann), 2.2f);
  ann->SetAreas(Navigation::kAllAreas);
  ann->SetDestination({3, 0, 5});
  EXPECT_NEAR(WalkToTheEnd(ann), 5, 1e-3f);

  // The garden begins 0.5 away from z = 1.5: within a reach of 1, but not of 0.2. The last point
  // hangs 3 above the ground, too high for a reach of 1.
  const std::optional<vec3> fence = Navigation::Nearest({0, 0, 1.5f}, 1, 1u << garden);
  ASSERT_TRUE(fence);
  EXPECT_NEAR(fence->z, 2, 0.2f);
  EXPECT_FALSE(Navigation::Nearest({0, 0, 1.5f}, 0.2f, 1u << garden));
  EXPECT_FALSE(Navigation::Nearest({0, 3, 3}, 1));
}

TEST_F(Villagers, TakeChangesAsTheyCome) {
  ann->SetDestination({5, 0, -3});
  game.Run(0.5f);
  // Her way at negative z is closed while she walks, so she must find a new one on the table's
  // other side, where z is above 1.
  game.Find("Wall")->SetActive(true);  // from the table to the edge of the green
  EXPECT_GT(WalkToTheEnd(ann), 1);
  EXPECT_LT(glm::distance(At(ann), {5, 0, -3}), 1e-3f);

  ann->SetDestination({-5, 0, 0});
  game.Run(0.5f);
  // Warping puts her on the ground, from y = 0.3 to 0, and drops the path she was on.
  EXPECT_TRUE(ann->Warp({-6, 0.3f, 3}));
  EXPECT_EQ(At(ann), vec3(-6, 0, 3));
  EXPECT_TRUE(Stands(ann));
  ann->SetStoppingDistance(1);
  ann->SetDestination({-6, 0, -3});
  game.Run(0.5f);
  // Disabling drops the path and takes her off the ground. Enabling brings back the ground but not
  // the destination, which has to be set again.
  ann->SetEnabled(false);
  EXPECT_TRUE(Stands(ann));
  EXPECT_FALSE(ann->IsOnGround());
  EXPECT_FALSE(ann->SetDestination({-6, 0, -3}));
  ann->SetEnabled(true);
  EXPECT_TRUE(ann->IsOnGround());
  ann->SetDestination({-6, 0, -3});
  WalkToTheEnd(ann);
  // She comes from z = 3 and stops 1 short of -3.
  EXPECT_NEAR(At(ann).z, -2, 0.05f);

  // 40 m beyond the edge of the green. The failed warp leaves him off the ground, so later
  // destinations are refused too.
  EXPECT_FALSE(bob->Warp({50, 0, 0}));
  EXPECT_TRUE(game.log.Saw("no walkable ground is near"));
  EXPECT_FALSE(bob->IsOnGround());
  EXPECT_FALSE(bob->SetDestination({0, 0, 3}));
}

TEST_F(Villagers, EverybodyArrivesAtACrowdedPlace) {
  // Bob stands exactly on her goal. She still reaches it, and he isn't pushed away.
  bob->Warp({0, 0, 4});
  ann->SetDestination({0, 0, 4});
  WalkToTheEnd(ann);
  EXPECT_LT(glm::distance(At(ann), {0, 0, 4}), 1e-3f);
  EXPECT_EQ(At(bob), vec3(0, 0, 4));
}

TEST_F(Villagers, AnEmptyAreaIsNoTrouble) {
  // No pieces, one corner, two corners and no shape at all: none of them encloses ground, and the
  // green must work beside them.
  game.Open(R"({"objects": [{"name": "Green", "components": [{"type": "engine.WalkArea", "_size": [20, 12]}]},
    {"name": "Nothing", "components": [
      {"type": "engine.WalkArea", "_area": "Not Walkable", "_mesh": {"pieces": []}},
      {"type": "engine.WalkArea", "_area": "Not Walkable", "_corners": [[0, 0]]},
      {"type": "engine.WalkArea", "_corners": [[0, 0], [1, 0]]}, {"type": "engine.WalkArea"}]}]})");
  EXPECT_TRUE(Navigation::Nearest({0, 0, 0}, 1));
}

TEST_F(Villagers, StandStillWhereTheGroundReachesFarTooWide) {
  // The x of the third corner. 400 is just past the limit of 300 m, and -1e9 is far past it; both
  // are refused with a message.
  for (const char* corner : {"400", "-1e9"}) {
    game.Open(Concat(R"({"objects": [
      {"name": "Green", "components": [{"type": "engine.WalkArea", "_corners": [[0, 0], [4, 4], [)",
                     corner, R"(, 0]]}]},
      {"name": "Ann", "components": [{"type": "engine.NavigationAgent"}]}]})"));
    EXPECT_FALSE(game.Get<NavigationAgent>("Ann")->SetDestination({2, 0, 2})) << corner;
    EXPECT_TRUE(game.log.Saw("more than 300 m wide"));
  }
}

TEST(Navigation, HillsAreWalkedOver) {
  TestGame game;
  // The box's top lies at y = 0. The slope is 4.3 long and tilted by 20 degrees about x = 4, so
  // its lower end is at x = 1.98, y = -0.04, close enough to the box's edge at x = 2 to join.
  game.Open(R"({"objects": [
    {"name": "Ramp", "components": [{"type": "engine.WalkArea",
      "_mesh": {"box": [4, 1, 4], "at": [0, -0.5, 0], "round": 0}}]},
    {"name": "Slope", "position": [4, 0.7, 0], "rotation": [0, 0, 20],
     "components": [{"type": "engine.WalkArea", "_size": [4.3, 4]}]},
    {"name": "Ann", "components": [{"type": "engine.NavigationAgent"}]},
    {"name": "Moon", "components": [{"type": "engine.WalkArea", "_area": "Moon", "_size": [1, 1]}]}]})");
  NavigationAgent* ann = game.Get<NavigationAgent>("Ann");
  ASSERT_TRUE(ann->SetDestination({5, 1.07f, 0}));
  // An area with an unknown name is reported, and the other ground still carries her.
  EXPECT_TRUE(game.log.Saw("lists no area \"Moon\""));
  EXPECT_TRUE(game.RunUntil([&] { return !ann->HasPath(); }));
  EXPECT_NEAR(ann->Owner()->Position().x, 5, 0.01f);
  // One metre past the slope's middle: 0.7 + tan(20°) = 1.06.
  EXPECT_NEAR(ann->Owner()->Position().y, 1.06f, 0.1f);
}

}  // namespace
