/*
 * Takes an onion through the whole cutting game: it is halved, marked tap by tap, sliced in the
 * remaining directions, and released group by group until it lies as cubes on the board. The
 * product hands out waypoints in order, the test cuts at them, and part groups then let their
 * pieces fall. The order matters, since the groups can only release pieces that the earlier slices
 * have made. A second test checks which parts are removed by name.
 */
#include <gtest/gtest.h>

#include "engine/drawing/renderer.h"
#include "engine/physics/rigid_body.h"
#include "engine/slicing/sliceable.h"
#include "gameplays/cutting_cubes/cutting_product.h"
#include "gameplays/cutting_cubes/part_group.h"
#include "gameplays/simple_tap/simple_tap_gameplay_controller.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"

namespace cutting_cubes_test {

using namespace Gameplays::CuttingCubes;
using engine::Ref;
using engine::SceneObject;

TEST(CuttingCubes, TapByTapAnOnionIsMarkedAndFallsIntoCubes) {
  // The board is 0.02 thick and centred at -0.01, so its top lies at y = 0, the height that the
  // final check measures from.
  MiniGameScene scene(R"({"template": "[CuttingCubes]Onion"},
    {"name": "Board", "position": [0, -0.01, 0], "layer": "Ignore",
     "components": [{"type": "engine.BoxCollider", "_size": [0.4, 0.02, 0.3]}]})");
  CuttingProduct& onion = *scene.First<CuttingProduct>();
  Rehearsal::Child child;
  // Cuts the pieces present at the start of the call; the list is taken once, before the first
  // cut.
  const auto slice = [&](const SceneObject& wp, const engine::vec3& normal) {
    for (engine::Sliceable* piece : onion.Owner()->GetAllInChildren<engine::Sliceable>()) {
      piece->Slice(engine::Plane::Through(wp.Position(), normal));
    }
  };
  const auto waitForTap = [&] {
    using namespace Gameplays::SimpleTap;
    scene.First<SimpleTapGameplayController>()->StartGameplay(
        scene.CountEnd(), {{onion.CuttingInputItem()}, SimpleTapGameplaySerializedSettings()});
    // The count is remembered anew for each call, so an end from an earlier tap can't satisfy this
    // wait.
    ASSERT_TRUE(child.PlayUntil([&, before = scene.ends] { return scene.ends > before; }));
  };

  child.Wait(1);  // until it has rolled onto its cut face
  slice(*onion.GetNextHorizontalWp(), engine::kUp);
  for (const Ref<PartGroup>& group : onion.PartGroups()) group->DestroyNegParts();
  child.Wait(0.1f);
  EXPECT_EQ(onion.Owner()->GetAllInChildren<engine::Sliceable>().size(), 3u);

  Ref<SceneObject> wp;
  std::string way;
  // The first waypoint is fetched without moving on, and the step at the end of each pass returns
  // false after the last one.
  for (bool more = onion.TryGetCurrentWaypoint(wp); more; more = onion.TryMoveToNextWaypoint(wp)) {
    waitForTap();
    onion.ShowCutline();
    way += wp->Name() + engine::Concat(":", scene.Find("Lines1")->GetAllInChildren<engine::Renderer>().size(), " ");
  }
  // Each cut adds one line to Lines1 and keeps the earlier ones, hence 1, 2, 3.
  EXPECT_EQ(way, "Cut1:1 Cut2:2 Cut3:3 ");
  // Past the end the call fails again and also leaves wp null, so no stale waypoint remains.
  EXPECT_FALSE(onion.TryMoveToNextWaypoint(wp) || wp);

  // Together with the first cut these use up the three horizontal waypoints, so the next request
  // gives null.
  for (int i = 0; i < 2; ++i) slice(*onion.GetNextHorizontalWp(), engine::kUp);
  EXPECT_EQ(onion.GetNextHorizontalWp(), nullptr);
  for (const Ref<SceneObject>& cut : onion.CuttingWps()) slice(*cut, engine::kForward);

  onion.SetWaypointsList(CuttingType::CuttingCubes);
  std::vector<std::size_t> loose;
  for (bool more = onion.TryGetCurrentWaypoint(wp); more; more = onion.TryMoveToNextWaypoint(wp)) {
    waitForTap();
    // Slicing has made new pieces, so the lists are refreshed before the group is let go;
    // otherwise those could stay fixed.
    onion.RefreshPartGroupsLists();
    onion.GetCurrentPartGroup()->SetKinematicState(false);
    onion.GetCurrentPartGroup()->HideCutlines();
    // Counts bodies that are no longer kinematic, meaning free to fall.
    loose.push_back(
        std::ranges::count(scene.World().FindAll<engine::RigidBody>(), false, &engine::RigidBody::IsKinematic));
  }
  ASSERT_EQ(loose.size(), 3u);
  // Each of the first two taps must free at least 8 more pieces, and after the third no sliceable
  // piece may still be fixed.
  EXPECT_GE(loose[0], 8u);
  EXPECT_GE(loose[1], loose[0] + 8);
  EXPECT_EQ(loose[2], scene.World().FindAll<engine::Sliceable>().size());

  child.Wait(2);
  EXPECT_FALSE(scene.Find("Lines3")->ActiveSelf());
  // Bounds are built from mesh points in world space, so a tilted cube is measured as it lies. The
  // small negative limit allows for slight sinking into the board.
  for (const engine::Sliceable* cube : scene.World().FindAll<engine::Sliceable>()) {  // a heap on the board
    engine::Bounds bounds;
    for (const engine::vec3& point : cube->Get<engine::MeshRenderer>()->GetMesh()->Data().positions) {
      bounds.Include(cube->Owner()->ToWorld(point));
    }
    EXPECT_GT(bounds.min.y, -0.002f) << cube->Owner()->Path();
    EXPECT_LT(glm::length(bounds.Center()), 0.1f) << cube->Owner()->Path();
  }
  EXPECT_EQ(child.Complaints(), "");
}

TEST(CuttingCubes, OnlyNamesThatEndInNegAreTakenAway) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Group", "components": [{"type": "Gameplays.CuttingCubes.PartGroup"}],
                             "children": [{"name": "A_neg"}, {"name": "A_neg_pos"}, {"name": "A_pos_neg"}]}]})");
  PartGroup& group = *game.Get<PartGroup>("Group");
  group.DestroyNegParts();
  // The list must be right immediately, while the children themselves are counted after a frame
  // has run.
  ASSERT_EQ(group.GetChildParts().size(), 1u);
  game.Frame();
  ASSERT_EQ(group.Owner()->ChildCount(), 1);
  // "_neg" in the middle of a name doesn't count: A_neg_pos stays, while A_neg and A_pos_neg go.
  EXPECT_EQ(group.GetChildParts()[0]->Name(), "A_neg_pos");
}

}  // namespace cutting_cubes_test
