/*
 * Plays the washing mini-game with a simulated child and checks its progress, its end and the
 * state it leaves. DirtyBall writes a product with a known row of dirt, and Sink puts it in a
 * scene, starts the game and counts the ready and end callbacks. Tests that touch at a set moment
 * call WaitUntilReady first, then press, move or lift the finger. Most finish with
 * ExpectOverAndTidy, which demands exactly one end, a dry faucet back in its place and no dirt
 * left on the product.
 */
#include <gtest/gtest.h>

#include "engine/effects/particles.h"
#include "engine/physics/rigid_body.h"
#include "gameplays/common/knock_off.h"
#include "gameplays/washing/dirt_pieces.h"
#include "gameplays/washing/washing_faucet_controller.h"
#include "gameplays/washing/washing_gameplay_controller.h"
#include "gameplays/washing/washing_product.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"

namespace washing_test {

using namespace Gameplays::Washing;
using engine::vec2;
using engine::vec3;
using Rehearsal::Child;

/// A ball that stands still, with a row of dirt across its front: 2 cm apart, from x = -0.09 on.
std::string DirtyBall(int count, const char* kind = "crumb") {
  std::string dirt;
  // Each piece begins with a comma because it follows the "Clean" child, so a count of 0 still
  // gives a valid list. Ten pieces reach from x = -0.09 to 0.09, 1 cm in front of the clean ball
  // of radius 0.14.
  for (int i = 0; i < count; ++i) {
    dirt += engine::Concat(R"(, {"template": "gameplays/washing/)", kind, R"(", "name": "Dirt)", i,
                           R"(", "scale": 0.5, "position": [)", -0.09 + 0.02 * i, ", 0, -0.15]}");
  }
  return R"({"name": "Ball", "components": [
      {"type": "Gameplays.Washing.WashingProduct", "_rotatingParent": ".", "_rotationSpeed": 0, "_faucetParent": ".",
       "_faucetStartWp": ".", "_inputItem": ["."]}, {"type": "engine.BallCollider", "_radius": 0.2, "_isTrigger": true},
      {"type": "InputManager.BaseInputItem"}, {"type": "Gameplays.Washing.WashingTargetMarker", "_product": "."}],
    "children": [{"name": "Clean", "layer": "Washing",
      "components": [{"type": "engine.BallCollider", "_radius": 0.14}]})" +
         dirt + "]}";
}

struct Sink : MiniGameScene, engine::Tracked {
  explicit Sink(const std::string& dirty, float framesPerSecond = 60)
      : MiniGameScene(R"({"template": "gameplays/washing/washing"},
          {"name": "Bottom", "position": [0, -0.3, 0],
           "components": [{"type": "engine.BoxCollider", "_size": [2, 0.1, 2]}]},)" +
                      dirty),
        child(framesPerSecond) {
    // The base class has opened the scene by now, so the pointers found by the member initializers
    // below are already set.
    game->Init(Find("Bottom"), product, {this, [this] { ++readies; }});
    game->StartGameplay(CountEnd());
  }
  void WaitUntilReady() {
    ASSERT_TRUE(child.WaitUntil([&] { return readies == 1; }));
  }
  void ExpectOverAndTidy() {
    // The extra time would also let a second end show up in the count.
    child.Wait(3);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(faucet->IsWaterRunning());
    EXPECT_EQ(faucet->Owner()->Parent(), Find("FaucetWp"));
    EXPECT_EQ(faucet->Owner()->LocalPosition(), vec3(0));
    for (const BaseDirtPiece* piece : World().FindAll<BaseDirtPiece>()) {  // smears are off, crumbs lie in the sink
      // The bottom's centre is at y = -0.3 and it is 0.1 thick, so its top is at -0.25.
      EXPECT_NEAR(piece->Owner()->Position().y, -0.25f, 0.02f) << piece->Owner()->Path();
    }
  }

  WashingGameplayController* game = First<WashingGameplayController>();
  WashingProduct* product = First<WashingProduct>();
  WashingFaucetController* faucet = First<WashingFaucetController>();
  Child child;
  int readies = 0;
};

TEST(Washing, AChildWashesTheTomatoOnAFastAndOnASlowMachine) {
  for (const float framesPerSecond : {60.0f, 8.0f}) {
    Sink sink(R"({"template": "[Washing]Tomato"})", framesPerSecond);
    EXPECT_TRUE(sink.child.PlayUntil([&] { return sink.ends > 0; }, 30));
    EXPECT_EQ(sink.child.Complaints(), "");
    sink.ExpectOverAndTidy();
    EXPECT_FALSE(sink.Get<engine::Particles>("Drops")->IsEmitting());

    int stops = 0;
    for (int i = 0; i < 2; ++i) sink.product->StopRotationSmoothly({&sink, [&] { ++stops; }}, 1.5f);
    sink.child.Wait(2);
    EXPECT_EQ(stops, 1);  // the second time it wasn't spinning
  }
}

TEST(Washing, MostOfTheDirtIsEnoughOnceTheFingerLifts) {
  const struct {
    int washed;
    bool lifts, finishes;
  } cases[] = {{6, true, false}, {7, false, false}, {7, true, true}, {10, false, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.washed);
    Sink sink(DirtyBall(10), 8);  // the whole stroke takes three frames
    sink.WaitUntilReady();
    sink.child.Press(sink.At("Dirt0"));
    // At 8 frames a second the finger jumps over several pieces per frame, so those between two
    // positions have to be washed as well.
    sink.child.MoveTo(sink.At(engine::Concat("Dirt", c.washed - 1)), 0.3f);
    sink.child.Wait(0.3f);
    // Washed crumbs become children of the bottom, which makes them easy to count.
    EXPECT_EQ(sink.Find("Bottom")->ChildCount(), c.washed);
    if (c.lifts) sink.child.Lift();
    sink.child.Wait(0.3f);
    EXPECT_EQ(sink.game->IsWashing(), !c.finishes);
    if (c.finishes) sink.ExpectOverAndTidy();
  }
}

TEST(Washing, TheFaucetFollowsTheFingerWithoutHidingWhatItWashes) {
  Sink sink(DirtyBall(1));
  sink.WaitUntilReady();
  const engine::SceneObject& head = *sink.faucet->Owner();
  sink.child.Press(sink.At("Ball"));
  sink.child.Wait(2);
  // The front of the clean ball, whose radius is 0.14, on the line from the camera to its centre.
  const vec3 washed(0, 0, -0.14f);
  EXPECT_TRUE(sink.faucet->IsWaterRunning());
  // The point 8.5 cm ahead of the head has to meet the washed spot within 3 mm.
  EXPECT_LT(glm::distance(head.Position() + head.Forward() * 0.085f, washed), 0.003f);
  // The camera looks along z, so a distance in x and y keeps the head out of the line of sight.
  EXPECT_GT(glm::length(vec2(head.Position())), 0.03f);

  // 170 pixels are about 0.17 m: beyond the clean ball's 0.14, but within the product's trigger of
  // 0.2.
  sink.child.MoveTo(sink.At("Ball") + vec2(0, 170));  // on the outside, with nothing to wash behind it
  sink.child.Wait(0.1f);
  EXPECT_FALSE(sink.faucet->IsWaterRunning());
}

TEST(Washing, ATapWashesItsShareAndLetsTheWaterRunForAMoment) {
  Sink sink(DirtyBall(10, "smear"));
  sink.WaitUntilReady();
  sink.child.Tap(sink.At("Ball") + vec2(0, 80));
  EXPECT_TRUE(sink.faucet->IsWaterRunning());
  EXPECT_EQ(sink.product->WashingProgress(), 0);  // smears count when they have faded
  sink.child.Wait(0.7f);
  // Two of the ten smears are one tap's share.
  EXPECT_NEAR(sink.product->WashingProgress(), 0.2f, 1e-6f);
  EXPECT_FALSE(sink.faucet->IsWaterRunning());

  // Halves go to the even number: 2.5 gives 2, and 3.5 gives 4.
  EXPECT_EQ(Gameplays::PiecesPerTap(5, 0.5f), 2u);
  EXPECT_EQ(Gameplays::PiecesPerTap(7, 0.5f), 4u);
}

TEST(Washing, AProductWithoutDirtIsDoneAtOnce) {
  Sink sink(DirtyBall(0));
  // Nobody touches the screen here; the game has to end by itself.
  sink.WaitUntilReady();
  sink.ExpectOverAndTidy();
}

TEST(Washing, SkippedAtAnyMomentItEndsOnceAndLeavesNothingRunning) {
  for (const float seconds : {0.1f, 1.0f, 2.0f}) {  // the faucet comes, washes, goes
    SCOPED_TRACE(seconds);
    Sink sink(DirtyBall(2));
    sink.child.Press(sink.At("Dirt0"));
    // The finger rests on the first piece for at most 1 s; in the case of 2 s it spends the other
    // second moving to the second piece.
    sink.child.Wait(std::min(seconds, 1.0f));
    if (seconds > 1) sink.child.MoveTo(sink.At("Dirt1"), seconds - 1);
    sink.game->Skip();
    sink.ExpectOverAndTidy();
  }
}

}  // namespace washing_test
