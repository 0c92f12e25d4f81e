/*
 * Plays the branches for greens, shrimps, garlic and onion on the cold table and checks the pieces
 * that they leave behind. The full runs go through OneBranch, which cooks a recipe with a single
 * product in its hub and lets a simulated child play until a step or a scene state is reached. The
 * other tests open a small scene from JSON and call one component directly: the plane of a cut,
 * the push of an explosion, the layout and picking of bunches, or the deveining without an
 * animator.
 */
#include <gtest/gtest.h>

#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/physics/rigid_body.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/physics/explosion.h"
#include "kitchen/stations/cold/chopping/half_cutting_product.h"
#include "kitchen/stations/cold/dicing/cutting_cubes.h"
#include "kitchen/stations/cold/greens/green_isolation_element.h"
#include "kitchen/stations/cold/greens/isolation.h"
#include "kitchen/stations/cold/shrimps/peeling_shrimp.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace greens_test {

using namespace Kitchen::SceneParts::ColdProcessing;
using engine::SceneObject;
using engine::vec3;

/// The kitchen with one product on the table.
class OneBranch : public KitchenGame {
 public:
  OneBranch(const char* product, const char* file, const char* branch) {
    // Registers a hub set under the name of the hamburger's, with the one product as its child
    // "It". This comes before Cook, so the recipe finds it when it starts.
    engine::Resources::AddData(
        "kitchen/recipes/hamburger/[HubSet]Hamburger",
        engine::Concat(R"({"template": "kitchen/stations/cold/hub/hub_set", "children": [{"template": ")", file,
                       R"(", "name": "It"}],
            "components": [{"type": "Kitchen.ColdProcessingHub.ProductsSet", "_products": ["It"],
                            "_greens": [{"ProductId": "GreenOnion", "Root": "It"}]}]})"));
    // The product becomes the only key among the hub's branches, so the child has a single thing
    // to choose, and the shared closing step follows.
    Cook(engine::Concat(R"({"_coldProcessingHub": {"hub": "G_ColdProcessing_Hub", "branches": {")", product, R"(": ")",
                        branch, R"("}}, "_coldProcessingEnd": "C_ColdProcessing_End"})"));
  }
  // Compares with the step that is current, not with all that have been entered, so a step that
  // has already passed does not count. The check for empty guards back() before the first step.
  bool PlaysTo(const std::string& step) {
    return child.PlayUntil([&] { return !steps.empty() && steps.back() == step; });
  }

  Rehearsal::Child child;
};

// Carries each vertex from the piece through the world into the space of the board, so the limits
// hold however the board is placed or turned. The lowest vertex may sink 2 mm below the top.
// Sideways only the middle of the piece is tested, so an end may stick out over the edge.
static bool LiesOnBoard(const engine::Sliceable& piece, const SceneObject& boardTop) {
  engine::Bounds bounds;
  for (const vec3& point : piece.Get<engine::MeshRenderer>()->GetMesh()->Data().positions) {
    bounds.Include(boardTop.ToLocal(piece.Owner()->ToWorld(point)));
  }
  return bounds.min.y > -0.002f && std::abs(bounds.Center().x) < 0.2f && std::abs(bounds.Center().z) < 0.14f;
}

TEST(Greens, EachChopHalvesEveryPickedLeafOnceAndAllStayOnTheBoard) {
  OneBranch game("GreenOnion", "green_onion_on_table", "greens");
  ASSERT_TRUE(game.PlaysTo("G_ColdProcessing_Chop"));
  const SceneObject& chopper = *game.Find("Chopper");
  std::vector<std::size_t> counts;
  ASSERT_TRUE(game.child.PlayUntil([&] {
    const auto pieces = chopper.GetAllInChildren<HalfCuttingProduct>();
    // Counts are taken only between chops, when no piece is marked as cut, because during a chop
    // old and new pieces may be there together.
    const bool isAtRest = !pieces.empty() && std::ranges::none_of(pieces, &HalfCuttingProduct::IsCutted);
    // Stores a count only when it differs from the last one, so the many polls between two chops
    // leave a single entry.
    if (isAtRest && (counts.empty() || counts.back() != pieces.size())) counts.push_back(pieces.size());
    return game.steps.back() != "G_ColdProcessing_Chop";
  }));
  // Six pieces double four times. A leaf that was missed or cut twice in one chop would break the
  // row.
  EXPECT_EQ(counts, (std::vector<std::size_t>{6, 12, 24, 48, 96}));
  for (const HalfCuttingProduct* piece : chopper.GetAllInChildren<HalfCuttingProduct>(true)) {
    EXPECT_TRUE(LiesOnBoard(*piece, chopper)) << piece->Owner()->Name();
  }
  EXPECT_FALSE(game.Find("Pair1")->ActiveInHierarchy());
}

TEST(Greens, APieceIsCutAcrossItsLongestSideInTheWorld) {
  // The normal points along the longest side as it lies in the world. In the third row the length
  // of 3 is along the local x axis, and the turn by 90 degrees about y lays it along the world's
  // z, so (0, 0, 1) is expected and not (1, 0, 0).
  const struct {
    const char *size, *rotation;
    vec3 normal;
  } cases[] = {{"[3, 1, 2]", "0", {1, 0, 0}}, {"[1, 3, 2]", "0", {0, 1, 0}}, {"[3, 1, 2]", "[0, 90, 0]", {0, 0, 1}}};
  for (const auto& [size, rotation, normal] : cases) {
    TestGame game(TestGame::With::GameResources);
    game.Open(engine::Concat(R"({"objects": [{"template": "kitchen/stations/cold/chopping/piece", "name": "Piece",
      "position": [5, 5, 5], "rotation": )",
                             rotation, R"(,
      "components": [{"type": "engine.MeshRenderer", "_mesh": {"box": )",
                             size, "}}]}]}"));
    HalfCuttingProduct& piece = *game.Get<HalfCuttingProduct>("Piece");
    piece.Refresh();
    EXPECT_EQ(piece.SplitPlane().normal, normal) << size << rotation;
    // The piece stands at (5, 5, 5), so a plane that was left in local space would miss it by
    // about 5 and not pass through its middle.
    EXPECT_NEAR(piece.SplitPlane().SignedDistance(piece.Owner()->Position()), 0, 0.01f);
  }
}

TEST(Greens, AnExplosionKicksOnlyWhatIsNearButNotAtItsEpicenter) {
  TestGame game(TestGame::With::GameResources);
  game.Open(R"({"objects": [{"template": "kitchen/products/garlic/skin", "name": "Middle"},
    {"template": "kitchen/products/garlic/skin", "name": "Near", "position": [-0.08, 0, 0]},
    {"template": "kitchen/products/garlic/skin", "name": "Far", "position": [0.2, 0, 0]},
    {"name": "Board", "components": [{"type": "engine.BoxCollider"}]}]})");
  // Near is 0.08 from the center and Far 0.2, one on each side of the 0.1 given here. Middle lies
  // right at the center, where there is no direction to push it in, so it must stay at rest and
  // not get an undefined velocity. The board has a collider but no body listed, and must not upset
  // the explosion.
  Kitchen::Explosion(vec3(0), 0.1f, 0.02f, 0.02f).Explode();
  const auto velocity = [&](const char* name) { return game.Get<engine::RigidBody>(name)->Velocity(); };
  EXPECT_EQ(velocity("Middle"), vec3(0));
  EXPECT_EQ(velocity("Far"), vec3(0));
  // Near lies on the negative x side, so the push away from the center points along negative x.
  EXPECT_NEAR(glm::distance(velocity("Near"), vec3(-2, 0, 0)), 0, 0.001f);
}

/// Two bunches, the right one first, with these layouts for them.
static Isolation& OpenBunches(TestGame& game, const char* layouts) {
  game.Open(engine::Concat(R"({"objects": [
    {"template": "[GreensIsolation]GreenOnion", "name": "Right", "position": [1, 0, 0]},
    {"template": "[GreensIsolation]GreenOnion", "name": "Left", "position": [-1, 0, 0]},
    {"name": "Corner", "children": [{"name": "A", "position": [-0.5, 0, 0]}, {"name": "B"},
                                    {"name": "C", "position": [0.5, 0, 0]}, {"name": "Gone"}],
     "components": [{"type": "Kitchen.SceneParts.ColdProcessing.Isolation", "_hideWp": "Gone",
                     "_movingWaypointsInfos": )",
                           layouts, "}]}]}"));
  game.Frame();
  Isolation& isolation = *game.Get<Isolation>("Corner");
  // Right is added before Left, so the order in which bunches arrive is the reverse of their
  // places from left to right.
  for (const char* name : {"Right", "Left"}) isolation.AddGreen(game.Get<GreenIsolationElement>(name));
  return isolation;
}

TEST(Greens, BunchesKeepTheirOrderAndGetPlacesWhateverTheLayouts) {
  // A layout fits when it has as many waypoints as there are bunches, here two. Places go from
  // left to right whatever the order in the list: of C, B, A the left bunch gets A and the right
  // one B. With three waypoints and one equally near to two, the three are taken. A single
  // waypoint is shared, and without a layout both bunches hang on the corner itself.
  const struct {
    const char* layouts;
    bool fits;
    const char* places;  // of the left and the right bunch
  } cases[] = {
      {R"([{"Waypoints": ["B"]}, {"Waypoints": ["C", "A"]}])", true, "AC"},
      {R"([{"Waypoints": ["Gone", "Gone", "Gone", "Gone"]}, {"Waypoints": ["C", "B", "A"]}, {"Waypoints": ["C"]}])",
       false, "AB"},
      {R"([{"Waypoints": ["B"]}])", false, "BB"},
      {"[]", false, "CornerCorner"},
  };
  for (const auto& [layouts, fits, places] : cases) {
    TestGame game(TestGame::With::GameResources);
    Isolation& isolation = OpenBunches(game, layouts);
    if (fits) {
      isolation.RefreshParents();
    } else {
      // The strict call refuses when no layout has the right number. The tolerant one then runs on
      // the same object, so the throw must leave it usable.
      EXPECT_THROW(isolation.RefreshParents(), std::invalid_argument);
      isolation.RefreshParentsWithNearestLayout();
    }
    EXPECT_EQ(game.Find("Left")->Parent()->Name() + game.Find("Right")->Parent()->Name(), places) << layouts;
  }
}

TEST(Greens, ABunchIsPickedBareEvenWhenTheBoardHasTooFewSpots) {
  TestGame game(TestGame::With::GameResources);
  Isolation& isolation = OpenBunches(game, "[]");
  isolation.SetGatheringWps({game.Find("A"), game.Find("B")});
  // The same bunch is tapped three times with two spots to fill. The first two leaves go to A and
  // B, and the third goes under Gone, the object given as _hideWp, so that the bunch can still
  // become bare.
  for (int tap = 0; tap < 3; ++tap) isolation.Gather(isolation.Elements()[0]);
  EXPECT_TRUE(game.log.Saw("no free spot"));
  EXPECT_FALSE(isolation.Elements()[0]->IsGatherAvailable());
  for (const char* place : {"A", "B", "Gone"}) EXPECT_EQ(game.Find(place)->ChildCount(), 1) << place;
}

TEST(Shrimps, BothEndUpBareInTheBowlWhichIsClearedAwayAfterwards) {
  OneBranch game("Shrimp", "shrimp_on_table", "shrimps");
  ASSERT_TRUE(game.PlaysTo("C_ColdProcessing_End_Character"));
  const SceneObject& station = *game.Find("ShrimpCleaning");
  const std::vector<Shrimp*> shrimps = station.Find("Plate")->GetAllInChildren<Shrimp>();
  ASSERT_EQ(shrimps.size(), 2u);
  for (const Shrimp* shrimp : shrimps) {
    EXPECT_LT(glm::length(shrimp->Root()->LocalPosition()), 0.001f);
    // One renderer is left on each shrimp, so whatever else was drawn on it has been taken off.
    EXPECT_EQ(shrimp->Root()->GetAllInChildren<engine::MeshRenderer>().size(), 1u);
  }

  // One swipe too many takes nothing off, and the step goes on.
  bool wentOn = false;
  station.Get<ShellOff>()->ResetPartIndex();
  station.Get<ShellOff>()->ShellOut(shrimps[0]->GetShellPart(), {&game, [&] { wentOn = true; }});
  EXPECT_TRUE(wentOn && game.log.Saw("ShellPart or Wp is null"));

  EXPECT_TRUE(game.child.PlayUntil([&] { return !station.ActiveSelf(); }));
}

TEST(Shrimps, WithoutAnAnimatorTweensDoTheDeveining) {
  KitchenGame game;
  game.Open(R"({"objects": [{"name": "Shrimp", "position": [1, 1, 1]}, {"name": "Station",
    "components": [{"type": "Kitchen.UniversalAnimatorHandler"},
      {"type": "Kitchen.SceneParts.ColdProcessing.Deveining", "_objectRoot": "Rig", "_shrimpWp": "Rig",
       "_animatorHandler": ".", "_debugKnifeRoot": "Knife", "_debugKnifeWp": "Rig", "_debugKnifeOutWp": "Out"}],
    "children": [{"name": "Rig", "active": false}, {"name": "Knife"}, {"name": "Out", "position": [3, 0, 0]}]}]})");
  Deveining& deveining = *game.Get<Deveining>("Station");
  bool isDone = false;
  deveining.Init(game.Find("Shrimp"));
  // The cut is started from the callback of Show, so isDone needs both parts to report their end
  // even though no animator is there to time them.
  deveining.Show({&game, [&] { deveining.MakeCut({&game, [&] { isDone = true; }}); }});
  ASSERT_TRUE(game.RunUntil([&] { return isDone; }));
  // The shrimp started at (1, 1, 1) and ends 0.1 above that place, not at the rig in the origin,
  // while the knife has left for Out at x = 3.
  EXPECT_NEAR(glm::distance(game.Find("Shrimp")->Position(), vec3(1, 1.1f, 1)), 0, 0.001f);
  EXPECT_NEAR(game.Find("Knife")->Position().x, 3, 0.001f);
}

TEST(Garlic, TheClovesStayUntilTheChoppingShot) {
  OneBranch game("Garlic", "garlic_on_table", "garlic");
  const SceneObject& smashed = *game.Find("GarlicSmashing")->Find("Smashed");
  // First waits for the smashed cloves to appear, since they are also inactive before the smashing
  // and the second wait would end at once.
  ASSERT_TRUE(game.child.PlayUntil([&] { return smashed.ActiveInHierarchy(); }));
  EXPECT_FALSE(game.Find("GarlicSmashing")->FindAnywhere("View")->ActiveInHierarchy());
  ASSERT_TRUE(game.child.PlayUntil([&] { return !smashed.ActiveInHierarchy(); }));
  // Checked as soon as the smashed cloves vanish: the four pieces must already be on the chopper,
  // so that the garlic is never missing between the two.
  EXPECT_EQ(game.Find("Chopper")->GetAllInChildren<HalfCuttingProduct>().size(), 4u);
}

TEST(Dicing, TheOnionIsWholeFromTheFirstPictureUntilTheKnifeHalvesIt) {
  OneBranch game("Onion", "onion_on_table", "cubes");
  ASSERT_TRUE(game.PlaysTo("G_ColdProcessing_PickKnife"));
  const engine::Ref onion = game.Service<Kitchen::ProductsFactory>()->CreateCuttingCubesProduct(
      Kitchen::ProductId::Onion, game.Find("TableDeck")->Find("CuttingProductWp"));
  game.Get<CuttingCubes>("Dicer")->Init(onion, {});  // where the frame's animators have moved already
  const SceneObject& otherHalf = *onion->Owner()->FindAnywhere("OtherHalf");
  // No time has passed since Init, so this is the state of the first picture: the second half sits
  // exactly on the first and the onion looks whole. A second later the cut has moved it away.
  EXPECT_EQ(otherHalf.LocalPosition(), vec3(0));
  game.child.Wait(1);
  EXPECT_GT(glm::length(otherHalf.LocalPosition()), 0.05f);
}

TEST(Dicing, TheWholeOnionFallsIntoCubesAndIsClearedAwayForThePouring) {
  OneBranch game("Onion", "onion_on_table", "cubes");
  ASSERT_TRUE(game.PlaysTo("C_ColdProcessing_PickDeck"));
  const SceneObject& place = *game.Find("TableDeck")->Find("CuttingProductWp");
  const auto cubes = place.GetAllInChildren<engine::Sliceable>(true);
  EXPECT_GE(cubes.size(), 27u);
  for (const engine::Sliceable* cube : cubes) {
    // A body that is not kinematic is moved by physics, so the cubes have really fallen and were
    // not just placed.
    EXPECT_FALSE(cube->Get<engine::RigidBody>()->IsKinematic());
    EXPECT_TRUE(LiesOnBoard(*cube, place)) << cube->Owner()->Name();
  }
  ASSERT_TRUE(game.child.PlayUntil([&] { return game.IsFinished(); }));
  // Searches the place afresh, because the pointers in cubes may no longer be valid once the
  // pieces are cleared away.
  EXPECT_TRUE(place.GetAllInChildren<engine::MeshRenderer>().empty());
  EXPECT_FALSE(game.Find("Dicer")->ActiveSelf());
}

}  // namespace greens_test
