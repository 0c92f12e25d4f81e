/*
 * Cooks scripted recipes on the griddle, played by a simulated child, and measures where the food,
 * tools and onion end up. A recipe is a list of step names. PlayTo runs the game until a wanted
 * name stands in the steps reached so far, and only then do the tests look up objects, since
 * products have to be on the station before they can be found. Several tests repeat the same play
 * at different frame rates, because the falling and stirring of loose pieces depends on the size
 * of a frame.
 */
#include <gtest/gtest.h>

#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/effects/particles.h"
#include "engine/physics/rigid_body.h"
#include "kitchen/core/products/universal_product.h"
#include "kitchen/stations/hot/griddle/steps/flatting_action.h"
#include "kitchen/stations/hot/grill/grill.h"
#include "sound/sound_manager.h"
#include "tests/kit/extra_steps.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace {

using namespace Kitchen::SceneParts::HotProcessing;
using engine::Ref;
using engine::SceneObject;
using engine::vec3;
using Kitchen::ProductId;

// A game set up for one burger and one list of grill steps, with a child to play it. The
// constructor already starts the cooking, so a test has only to call PlayTo.
struct GriddleGame : KitchenGame {
  GriddleGame(const std::string& burger, const std::string& grillSteps, int framesPerSecond = 30,
              const std::string& ownSteps = "")
      : child(framesPerSecond) {
    // A step that the test defines itself has to be in the kitchen before Cook reads a recipe that
    // names it.
    if (!ownSteps.empty()) AddToKitchen(ownSteps);
    Cook(R"({"_burgerId": ")" + burger + R"(", "_hotProcessingGrillSteps": )" + grillSteps + "}");
  }
  // Counts over the whole history of steps, so a step that was passed earlier satisfies it at
  // once. With times = 2 it plays on until the name has come up twice. The result is false if that
  // does not happen within the limit of 90, hence the ASSERT_TRUE around the calls.
  bool PlayTo(const std::string& step, int times = 1) {
    return child.PlayUntil([&] { return std::ranges::count(steps, step) >= times; }, 90);
  }
  Ref<IGrill> Station() { return Get<Grill>("Grill"); }
  // The product must already be on the station, because the result of GetProduct is used without a
  // check for null.
  SceneObject* Food(ProductId id) { return Station()->Grilling()->GetProduct(id)->Root(); }
  /// From the middle of the frying surface.
  vec3 OnGriddle(const SceneObject& object) {
    // A plain difference of world positions: y is the height above the frying surface, x and z are
    // the distances sideways from its middle.
    return object.Position() - Station()->Teppan()->TeppanBody()->Surface()->Position();
  }

  Rehearsal::Child child;
};

TEST(Griddle, ASecondEggIsWholeAgainAndCanBeBroken) {
  GriddleGame game("Breakfast", R"(["heat", "griddle", "egg", "G_HotProcessing_Teppan_Egg", "sizzle"])");
  // The count of 2 skips the first egg, so what follows looks at the egg after it has been broken
  // once.
  ASSERT_TRUE(game.PlayTo("G_HotProcessing_Teppan_Egg", 2));
  game.Run(1.5f);
  SceneObject* egg = game.Find("GriddleEgg");
  EXPECT_EQ(egg->FindAnywhere("LeftHalf")->Position(), egg->FindAnywhere("RightHalf")->Position());
  EXPECT_TRUE(egg->FindAnywhere("Shell")->ActiveInHierarchy());
  EXPECT_TRUE(egg->FindAnywhere("Crack")->ActiveInHierarchy());
  // The crack is active but has no size yet, so it can grow when the shell is hit.
  EXPECT_EQ(egg->FindAnywhere("Crack")->LocalScale(), vec3(0));
  EXPECT_EQ(egg->FindAnywhere("White")->LocalScale(), vec3(1));
  // The yolk still hangs between 0.11 and 0.17 above the surface, which means that this egg has
  // not been dropped.
  EXPECT_NEAR(game.OnGriddle(*egg->FindAnywhere("Yolk")).y, 0.14f, 0.03f);

  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_Grilling"));
  EXPECT_FALSE(egg->ActiveSelf());
  // The length includes the height, so the fried egg must lie in the middle and also at the level
  // of the surface.
  EXPECT_LT(glm::length(game.OnGriddle(*game.Food(ProductId::Egg))), 0.002f);
}

TEST(Griddle, RingsAndItsWiggleInviteToSpreadTheButterAlsoAfterEachTouch) {
  GriddleGame game("MushroomSwiss", R"(["heat", "griddle", "G_HotProcessing_Teppan_Butter"])");
  ASSERT_TRUE(game.PlayTo("G_HotProcessing_Teppan_Butter"));
  const SceneObject* rings = game.Find("ButterRings");
  const SceneObject* fork = game.Find("ButterFork");
  // Each round ends with the rings gone, so the next one proves that they come back after a touch
  // and not just at the start.
  for (int touches = 0; touches < 3; ++touches) {
    SCOPED_TRACE(touches);
    game.child.Wait(3);
    EXPECT_TRUE(rings->ActiveInHierarchy());
    const SceneObject* butter = fork->FindAnywhere("TutorialShake");
    // The wiggle passes through its rest pose again and again. One look could hit that moment, so
    // this waits for a rotation that differs from the identity.
    EXPECT_TRUE(game.child.WaitUntil([&] { return butter->LocalRotation() != engine::quat(1, 0, 0, 0); }, 2));
    game.child.Tap(Rehearsal::OnScreen(fork->Position()));
    EXPECT_TRUE(game.child.WaitUntil([&] { return !rings->ActiveSelf(); }, 1));
  }
}

TEST(Griddle, SaltFallsOnBothBallsOfMeat) {
  GriddleGame game("DoubleSmash",
                   R"(["heat", "griddle", "place_with_balls", "C_HotProcessing_Grill_Salting", "smash"])");
  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_Salting"));
  const auto* grains = game.Find("GrillSalting")->FindAnywhere("Grains")->Get<engine::Particles>();
  std::set<ProductId> salted;
  // The result is not needed here: if the time runs out, the set has fewer than two balls and the
  // expectation below reports it.
  game.child.PlayUntil(
      [&] {
        for (const ProductId ball : {ProductId::MeatballFirst, ProductId::MeatballSecond}) {
          const vec3 off = grains->Owner()->Position() - game.Food(ball)->Position();
          // The height is left out, as the grains start above the meat. A ball counts only while
          // grains are really emitted within 0.02 of its middle, seen from above.
          if (grains->IsEmitting() && glm::length(vec3(off.x, 0, off.z)) < 0.02f) salted.insert(ball);
        }
        return salted.size() == 2;
      },
      3);
  EXPECT_EQ(salted.size(), 2u);
}

TEST(Griddle, TippedSlicesLieStillInsideTheRimAndNoneStandsOnEdge) {
  constexpr float kRim = 0.155f;                    // its inner side, from the middle
  for (const int framesPerSecond : {20, 24, 25}) {  // each throws them differently
    SCOPED_TRACE(framesPerSecond);
    GriddleGame game("MushroomSwiss", R"(["heat", "griddle", "drop<OnionHalf>", "drop<MushroomChampignons>", "stir"])",
                     framesPerSecond);
    ASSERT_TRUE(game.PlayTo("G_HotProcessing_Teppan_PickTool"));
    game.Run(2);
    for (const auto& piece : game.Station()->Teppan()->ProductsInTeppan()) {
      EXPECT_TRUE(piece->Get<engine::RigidBody>()->IsSleeping());
      // The absolute value accepts either side up. A limit of 0.5 is a tilt of 60 degrees, so a
      // slice may lean on another but not stand on its edge.
      EXPECT_GT(std::abs((piece->Owner()->Rotation() * engine::kUp).y), 0.5f);
      const auto* look = piece->Owner()->GetInChildren<engine::MeshRenderer>();
      float reach = 0;
      // Measures the corners of the mesh and not the origin, because a slice whose middle is
      // inside can still stick out over the rim. The rim is square, so x and z count separately: a
      // corner at x 0.10 and z -0.15 gives a reach of 0.15, which is just inside.
      for (const vec3& corner : look->GetMesh()->Data().positions) {
        const vec3 at = look->Owner()->ToWorld(corner) - game.Station()->Teppan()->TeppanBody()->Surface()->Position();
        reach = std::max({reach, std::abs(at.x), std::abs(at.z)});
      }
      EXPECT_LT(reach, kRim);
    }
  }
}

TEST(Griddle, StirredPiecesStayOnItBrownAndBecomeOneHeap) {
  // Both counters run on over all three frame rates, so the share at the end is taken from all the
  // looks together.
  int seen = 0, onEdge = 0;
  for (const int framesPerSecond : {8, 30, 60}) {
    SCOPED_TRACE(framesPerSecond);
    GriddleGame game("MushroomSwiss", R"(["heat", "griddle", "drop<OnionHalf>", "drop<MushroomChampignons>", "stir",
      "place", "buns", "lift<TeppanMix>", "C_HotProcessing_Grill_End"])",
                     framesPerSecond);
    ASSERT_TRUE(game.PlayTo("C_HotProcessing_Teppan_Mixing"));
    // Taken by value, so the pieces can still be checked after the finished mix has replaced them
    // on the griddle.
    const auto pieces = game.Station()->Teppan()->ProductsInTeppan();
    ASSERT_EQ(pieces.size(), 15u);
    auto* sounds = game.Service<Sound::SoundManager>();
    EXPECT_TRUE(sounds->IsPlayed("s_Mushroom.Frying_Loop"));

    float farthest = 0, lowest = 0, highest = 0;
    std::vector<vec3> lying;
    ASSERT_TRUE(game.child.PlayUntil([&] {
      // Cleared at each look, so after the loop it holds the positions from the last look, the one
      // in which TeppanMix appeared. The comparison with the heap below relies on this.
      lying.clear();
      for (const auto& piece : pieces) {
        const vec3 at = game.OnGriddle(*piece->Owner());
        lying.push_back(at);
        farthest = std::max({farthest, std::abs(at.x), std::abs(at.z)});
        lowest = std::min(lowest, at.y);
        highest = std::max(highest, at.y);
        ++seen;
        // Adds one for a piece that is tilted by more than about 45 degrees.
        onEdge += std::abs((piece->Owner()->Rotation() * engine::kUp).y) < 0.7f;
      }
      return game.Station()->Grilling()->GetProduct(ProductId::TeppanMix) != nullptr;
    }));
    EXPECT_LT(farthest, 0.16f);
    EXPECT_GT(lowest, -0.012f);
    EXPECT_GT(highest, 0.07f) << "the spatula lifts nothing";
    for (const auto& piece : pieces) {
      // The loose pieces are hidden once the mix takes their place. Otherwise both would be seen
      // at once.
      EXPECT_FALSE(piece->Owner()->ActiveSelf());
      EXPECT_EQ(piece->Owner()->GetInChildren<engine::MeshRenderer>(true)->Values().GetFloat("_WrapStrength"), 1);
    }
    EXPECT_TRUE(game.Food(ProductId::TeppanMix)->ActiveInHierarchy());
    for (const auto* slice : game.Food(ProductId::TeppanMix)->GetAllInChildren<engine::MeshRenderer>()) {
      const vec3 at = game.OnGriddle(*slice->Owner());
      const auto way = [&](const vec3& piece) { return glm::distance(piece, at); };
      // For each slice of the heap, finds the nearest loose piece at the moment of the swap. A
      // distance under 0.002 means that the eye sees no jump.
      EXPECT_LT(way(*std::ranges::min_element(lying, {}, way)), 0.002f) << "the heap changes when it is swapped in";
    }

    ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_End"));
    EXPECT_FALSE(sounds->IsPlayed("s_Mushroom.Frying_Loop"));
  }
  EXPECT_LT(float(onEdge) / float(seen), 0.01f) << "only what turns over in its fall may stand";
}

TEST(Griddle, AShotThatWaitsForTheTippingMayAskForThePlatesEndAfterItHasLeft) {
  // SlowDrop waits for the drop, lets 2 more seconds pass and only then waits for EndAnimation. If
  // that wait missed an end that had already come, the recipe would hang and never reach the
  // grilling step.
  GriddleGame game("MushroomSwiss", R"(["heat", "griddle", "take<OnionHalf>", "SlowDrop", "sizzle"])", 30, R"json(
    {"name": "SlowDrop", "components": [
      {"type": "Kitchen.Storyboards.HotProcessing.TeppanDropProduct", "_step": {"bars": "Hide"}},
      {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"await": ".:ShowPlateWithProduct"},
        {"await": ".:DropProductsIntoTeppan(...)"}, {"delay": 2}, {"await": ".:EndAnimation"}]}],
     "children": [{"name": "Done", "components": [
       {"type": "Kitchen.Storyboards.HotProcessing.TeppanDropProductReaction"}]}]})json");
  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_Grilling"));
  const auto& pieces = game.Station()->Teppan()->ProductsInTeppan();
  // Without this the loop below would pass on an empty griddle.
  ASSERT_FALSE(pieces.empty());
  for (const auto& piece : pieces) EXPECT_NEAR(game.OnGriddle(*piece->Owner()).y, 0.02f, 0.03f);
}

TEST(Griddle, TwoBallsEndAsAStackOfThinPattiesWithOnionOnTheBun) {
  GriddleGame game("DoubleSmash", R"(["heat", "griddle", "place", "smash", "onions", "turn", "buns", "stack",
    "C_HotProcessing_Grill_End"])");
  ASSERT_TRUE(game.PlayTo("G_HotProcessing_Teppan_Smash"));
  // Remembers the balls themselves, because the same product ids are looked up again after the
  // smashing and the balls must then be out of sight.
  const Ref<SceneObject> balls[] = {game.Food(ProductId::MeatballFirst), game.Food(ProductId::MeatballSecond)};

  ASSERT_TRUE(game.PlayTo("G_HotProcessing_Grill_Hub"));
  const SceneObject* turned = game.Food(ProductId::MeatballFirst);
  const engine::Bounds patty = turned->FindAnywhere("Patty")->Get<engine::Renderer>()->GetBounds();
  engine::Bounds dice;
  for (const auto* die : turned->FindAnywhere("Cubes")->GetAllInChildren<engine::Renderer>()) {
    // Two opposite corners of each die are enough to make the common box enclose them all.
    dice.Include(die->GetBounds().min), dice.Include(die->GetBounds().max);
  }
  // The onion must stick out by more than 0.003 on both sides along x to be seen under the patty.
  EXPECT_LT(dice.min.x, patty.min.x - 0.003f) << "the patty hides the onion that it was turned onto";
  EXPECT_GT(dice.max.x, patty.max.x + 0.003f);

  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_End"));
  for (const auto& ball : balls) EXPECT_FALSE(ball->ActiveInHierarchy());

  SceneObject* lower = game.Food(ProductId::MeatballFirst);
  SceneObject* upper = game.Food(ProductId::MeatballSecond);
  const Ref<SceneObject> bun = game.Station()->CookedProducts()->GetWpForProduct(ProductId::Cutlet);
  EXPECT_EQ(lower->Parent(), bun.Get());
  // The second patty hangs from the first, so it follows when the lower one moves. Their offsets
  // add up: 0.0136 for the lower and 0.018 more for the upper put it 0.0316 above the bun's spot.
  EXPECT_EQ(upper->Parent(), lower);
  EXPECT_TRUE(lower->FindAnywhere("FirstHelping"));
  EXPECT_TRUE(upper->FindAnywhere("SecondHelping"));
  // They have been turned, so each has its origin on top.
  EXPECT_LT(glm::distance(lower->Position(), bun->Position() + vec3(0, 0.0136f, 0)), 0.002f);
  EXPECT_LT(glm::distance(upper->Position(), lower->Position() + vec3(0, 0.018f, 0)), 0.002f);
  for (const SceneObject* patty : {lower, upper}) EXPECT_LT(glm::distance(patty->LocalScale(), vec3(1)), 0.001f);
}

TEST(Griddle, AShotMayStartTheStrewingAndWaitForItsEndLater) {
  // ActionAnimation is only started here, with "do", and its end is awaited as a separate entry.
  // The onion must be on the meat all the same when the turning begins.
  GriddleGame game("DoubleSmash", R"(["heat", "griddle", "place", "Strew", "turn"])", 30, R"json(
    {"name": "Strew", "components": [
      {"type": "Kitchen.Storyboards.HotProcessing.PutOnionToProductStoryboard", "_step": {"bars": "Hide"}},
      {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"await": ".:TakeOnionFromPlate"},
        {"do": ".:ActionAnimation"}, {"await": ".:WaitForAnimationEnd"}]}]})json");
  ASSERT_TRUE(game.PlayTo("G_HotProcessing_Grill_Turn"));
  EXPECT_TRUE(game.Food(ProductId::MeatballFirst)->FindAnywhere("FirstHelping"));
}

TEST(Griddle, ThePressRollsAtThePaceOfTheFingerOnAnyMachine) {
  // The values lie close around the limits: nothing or backwards is Stop, and the change from Slow
  // to Fast falls between 0.1 and 0.13 per second.
  const struct {
    float progressPerSecond;
    FlattingSpeedType speed;
  } cases[] = {{-0.1f, FlattingSpeedType::Stop},
               {0, FlattingSpeedType::Stop},
               {0.1f, FlattingSpeedType::Slow},  // a finger that rests
               {0.13f, FlattingSpeedType::Fast}};
  for (const auto& [progressPerSecond, speed] : cases) {
    for (const float frame : {1 / 8.0f, 1 / 60.0f, 1 / 240.0f}) {
      // SpeedOf gets the progress of one frame and the length of that frame. At 0.13 per second a
      // frame of 1/8 brings 0.01625 and one of 1/240 about 0.00054, yet both must count as Fast.
      EXPECT_EQ(Kitchen::Storyboards::HotProcessing::FlattingAction::SpeedOf(progressPerSecond * frame, frame), speed)
          << progressPerSecond << " in frames of " << frame;
    }
  }
}

TEST(Griddle, StirredSlicesLieFlatOnTheSpatulaAndTheGriddle) {
  int leaning = 0, looks = 0;
  for (const int framesPerSecond : {20, 30, 60}) {
    GriddleGame game("MushroomSwiss", R"(["heat", "griddle", "drop<OnionHalf>", "drop<MushroomChampignons>", "stir"])",
                     framesPerSecond);
    ASSERT_TRUE(game.PlayTo("C_HotProcessing_Teppan_Mixing"));
    const auto pieces = game.Station()->Teppan()->ProductsInTeppan();
    const SceneObject* spatula = game.Find("Heel")->Parent();
    for (int tenth = 0; tenth < 60; ++tenth) {
      game.Run(0.1f);
      for (const auto& piece : pieces) {
        const vec3 up = piece->Owner()->Rotation() * engine::kUp, blade = spatula->Rotation() * engine::kUp;
        // A piece is flat if it lies level with the world or with the blade, either side up. It
        // counts as leaning when it is more than about 37 degrees away from both.
        leaning += std::max(std::abs(up.y), std::abs(glm::dot(up, blade))) < 0.8f;
        ++looks;
      }
    }
  }
  // Three rates with 60 looks at 15 pieces make 2700 looks, so at most 26 of them may find a
  // leaning piece.
  EXPECT_LT(leaning, looks / 100) << "more than those that are just tipped off";
}

}  // namespace
