/*
 * Takes onion rings through flour, egg and crumbs to the serving plate, both as a whole game
 * played by a simulated child and as single calls on the set and its props. The fixture places an
 * order, opens the kitchen and returns the breading set, on which most tests then work directly.
 * Callbacks made by Counting share one counter, so the expected numbers are running totals over a
 * test. Time moves only when a test runs the game or lets the child play.
 */
#include "kitchen/stations/hot/breading/breading.h"

#include <gtest/gtest.h>

#include "app/orders/order.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/trace_distance/trace_distance_gameplay_controller.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/stations/hot/breading/props/egg_beat_up.h"
#include "kitchen/stations/hot/breading/props/egg_break.h"
#include "kitchen/stations/hot/breading/set/breading_set.h"
#include "tests/kit/kitchen_game.h"
#include "tests/kit/trial_recipe.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/run/checks.h"

namespace {

using BreadingParts::DragProducts::BreadingProduct;
using BreadingParts::Set::BreadingSet;
using engine::SceneObject;

class TheBreading : public testing::Test {
 protected:
  /// The kitchen with the rings' set on the worktop.
  BreadingSet& Start() {
    UseRecipe(R"(["breading"])", App::BurgerId::BaconCheeseburger);
    // The services must exist before the order can be stored in one of them, and the order must be
    // there before the kitchen scene opens, so this empty scene comes first.
    game.Open(R"({"objects": []})");  // starts the game's services
    auto& order = game.Service<App::OrderHolder>()->CurrentOrder;
    order = std::make_shared<App::Order>(App::OrdererInfo{}, App::KitchenId::Burger,
                                         static_cast<int>(App::BurgerId::BaconCheeseburger));
    order->SetState(App::Order::OrderStatus::Started);
    game.OpenScene("KitchenBurger");
    game.Run(0.1f);
    return *engine::Ref<IBreadingHub>(game.Get<BreadingHub>("Breading"))->BreadingSet();
  }
  // Every action made here adds to the same counter, whichever call reports.
  engine::Action<> Counting() {
    return {&game, [this] { ++reports; }};
  }
  static int CrumbsOn(const BreadingProduct& ring) {
    // A crumb counts from half of its full size on, so one that is still growing or shrinking
    // falls clearly on one side.
    return int(
        std::ranges::count_if(ring.BreadingMeshes(), [](const auto& one) { return one->LocalScale().x > 0.5f; }));
  }

  KitchenGame game;
  int reports = 0;
};

TEST_F(TheBreading, EachOrderStartsBareAndEndsWithCrumbedRingsOnThePlate) {
  // The second round also shows that nothing of the first order, such as the colour of the flour
  // or the coats of the rings, is carried over into the next one. The low frame rate checks that
  // long frames don't skip a part of the game.
  for (const float framesPerSecond : {30.0f, 8.0f}) {
    BreadingSet& set = Start();
    const auto rings = set.BreadingProductContainer()->DragObjects();
    const auto* flour = game.Find("FlourPlate")->FindAnywhere("Flour")->Get<engine::MeshRenderer>();
    EXPECT_FALSE(flour->IsRunning());
    EXPECT_EQ(flour->Values().GetColor("_Spice1Color", {0, 0, 0, 0}).a, 0);
    EXPECT_EQ(set.GetInputItems().size(), 3u);
    for (const auto& ring : rings) {
      EXPECT_EQ(CrumbsOn(*ring), 0);
      EXPECT_FALSE(ring->Skin()->Values().GetTexture("_WrapTex"));
    }

    Rehearsal::Child child(framesPerSecond);
    ASSERT_TRUE(child.PlayUntil([&] { return game.IsFinished(); }, 120));
    EXPECT_EQ(child.Complaints(), "");
    EXPECT_TRUE(set.GetInputItems().empty());
    EXPECT_NEAR(flour->Values().GetColor("_Spice1Color", {}).a, 0.5f, 0.03f);
    for (const auto& ring : rings) {
      EXPECT_GE(CrumbsOn(*ring), 8);
      EXPECT_LT(glm::distance(ring->Root()->Position(), set.ServingPlateWP()->Position()), 0.06f);
    }
    // Both rings lie within 0.06 of the serving waypoint, so they can be up to 0.12 apart. More
    // than 0.07 between them means side by side and not one on the other.
    EXPECT_GT(glm::distance(rings[0]->Root()->Position(), rings[1]->Root()->Position()), 0.07f);
    EXPECT_FALSE(game.Find("SauceWhisk")->ActiveSelf());
    // The whisk is borrowed during the game and has to be back under its own root, hidden.
    EXPECT_TRUE(game.Find("SauceWhisk")->IsInside(game.Find("SauceRoot")));
    for (const std::string& loop : Rehearsal::SoundLoops()) EXPECT_FALSE(loop.starts_with("s_Breading")) << loop;
    game.Run(5);  // back to the village
  }
}

TEST_F(TheBreading, CrumbsClingOneAtATimeAndFallOffByTheirShare) {
  BreadingSet& set = Start();
  const auto ring = set.BreadingProductContainer()->DragObjects()[0];  // of twelve pieces
  set.Init({ring});
  // With twelve pieces, one piece stands for about 0.083 of the progress. So 0.08 still asks for
  // one crumb and 0.09 for a second. A jump to 1.0 asks for all twelve but adds only one per call,
  // which makes three.
  for (const auto& [progress, crumbs] : {std::pair(0.01f, 1), {0.08f, 1}, {0.09f, 2}, {1.0f, 3}}) {
    set.HandleGameplayProgress(progress);
    game.Run(0.2f);
    EXPECT_EQ(CrumbsOn(*ring), crumbs) << progress;
  }
  // Nine crumbs are still to come, so twenty calls are more than enough, and the surplus ones must
  // do no harm.
  for (int i = 0; i < 20; ++i) set.HandleGameplayProgress(1);
  game.Run(0.2f);

  set.SetProduct(ring);
  // Each shake drops two of the twelve crumbs. The seventh finds none left and must still report,
  // or whoever waits for it would be stuck.
  for (const int left : {10, 8, 6, 4, 2, 0, 0}) {
    set.Shake(Counting());
    game.Run(1.1f);
    EXPECT_EQ(CrumbsOn(*ring), left);
  }
  EXPECT_EQ(reports, 7);
}

TEST_F(TheBreading, ARingWobblesInFlourAndEggAndNeverChangesItsCoatAtOnce) {
  BreadingSet& set = Start();
  const auto ring = set.BreadingProductContainer()->DragObjects()[0];
  set.BreadingProductContainer()->Owner()->SetActive(true);
  const auto& skin = ring->Skin()->Values();
  const auto tilt = [&] {
    const engine::vec3 up = ring->Skin()->Owner()->Rotation() * engine::kUp;
    // Rounding can make up.y slightly larger than 1, for which acos gives no number.
    return glm::degrees(std::acos(std::min(up.y, 1.0f)));
  };
  for (const int plate : {0, 1}) {
    const auto coatBefore = skin.GetTexture("_WrapTex");
    set.GetDropTarget(plate)->ReactProduct(ring, {});
    // Stops on the very frame in which the texture changes, or after a second at the latest. Only
    // then does the next check show that the new coat starts out faint and doesn't appear at full
    // strength.
    for (int frame = 0; frame < 30 && skin.GetTexture("_WrapTex") == coatBefore; ++frame) game.Run(1 / 30.0f);
    EXPECT_NE(skin.GetTexture("_WrapTex"), coatBefore);
    EXPECT_LT(skin.GetFloat("_WrapStrength"), 0.1f);
    // The wobble is looked for while it is under way, and three seconds later the ring must lie
    // level with its coat at full strength.
    game.Run(1);
    EXPECT_GT(tilt(), 10);
    game.Run(3);
    EXPECT_NEAR(tilt(), 0, 0.1f);
    EXPECT_FLOAT_EQ(skin.GetFloat("_WrapStrength"), 1);
  }
}

TEST_F(TheBreading, RingsThatFindNoFreeSpotLieOnTheirPlateAndGoOn) {
  BreadingSet& set = Start();
  const auto flourPlate = set.GetDropTarget(0);
  // Asking for a waypoint also takes it, so this check is what leaves the plate without a free
  // spot for the rings that follow.
  EXPECT_NE(flourPlate->GetDropWaypoint(), flourPlate->GetDropWaypoint());  // its only two

  Rehearsal::Child child(15);
  const auto& rings = set.BreadingProductContainer()->DragObjects();
  const auto isFloured = [](const auto& ring) { return ring->Skin()->Values().GetFloat("_WrapStrength") > 0; };
  ASSERT_TRUE(child.PlayUntil([&] { return std::ranges::all_of(rings, isFloured); }, 120));
  for (const auto& ring : rings) {
    // In the plate's own space the distance from its middle is just the length of x and z,
    // wherever the plate stands on the worktop.
    const engine::vec3 place = game.Find("FlourPlate")->ToLocal(ring->Root()->Position());
    EXPECT_LT(std::hypot(place.x, place.z), 0.05f);
    EXPECT_GT(place.y, 0.03f) << "on the flour, not under it";
  }
  // The rings without a spot must not hold up the later steps either.
  EXPECT_TRUE(child.PlayUntil([&] { return game.IsFinished(); }));
}

TEST_F(TheBreading, TapsPastTheEndOfTheWhiskingLeaveHalfOfThePepper) {
  Start();
  const auto* trace = game.Get<Gameplays::TraceDistance::TraceDistanceGameplayController>("TraceDistanceGameplay");
  const auto* flour = game.Find("FlourPlate")->FindAnywhere("Flour")->Get<engine::MeshRenderer>();
  Rehearsal::Child child(15);
  ASSERT_TRUE(child.PlayUntil([&] { return trace->InProgress(); }, 120));
  // The limit of fifty taps makes the test fail, rather than hang, if the whisking never ends.
  for (int taps = 0; taps < 50 && trace->InProgress(); ++taps) {
    child.Tap(Rehearsal::OnScreen(flour->Owner()->Position()));
    child.Wait(1);
  }
  EXPECT_FALSE(trace->InProgress());
  // This makes sure that the last tap really went past the end. Without such an overshoot the
  // check below would say nothing about it.
  ASSERT_GT(trace->GetCurrentProgress(), 1.01f);
  EXPECT_FLOAT_EQ(flour->Values().GetColor("_Spice1Color", {}).a, 0.5f);
}

TEST_F(TheBreading, TheBeatingReportsEndsThatCameBeforeAnybodyAsked) {
  BreadingSet& set = Start();
  auto* beating = game.Get<EggBeatUpAnimationObject>("EggBeating");
  beating->SetUp(set.GetPlateWP(Kitchen::BreadingPlate::Plate_2), {});
  // After five seconds both ends have passed, so both callbacks report at once and make 2. In the
  // second round they are asked for after half a second and must wait, so the total stays at 2
  // until the beating is over and then becomes 4.
  for (const float wait : {5.0f, 0.5f}) {
    beating->StartAnimation();
    game.Run(wait);
    beating->WaitForEndMixingEvent(Counting());
    beating->WaitForEndAnimationEvent(Counting());
    EXPECT_EQ(reports, 2) << "the second egg is still being beaten";
    game.Run(5);
  }
  EXPECT_EQ(reports, 4);
}

TEST_F(TheBreading, ServingReportsAlsoWithoutAProductOrAFreeSpot) {
  BreadingSet& set = Start();
  // No product has been set yet, so there is nothing to move and the report comes at once.
  set.MoveOut(nullptr, Counting());
  EXPECT_EQ(reports, 1);
  set.SetProduct(set.BreadingProductContainer()->DragObjects()[0]);
  // Two of the three calls find a spot and report when their move is over. The third finds none
  // and reports immediately, so the total is 2 now and 4 after the moves.
  for (int i = 0; i < 3; ++i) set.MoveOut(nullptr, Counting());
  EXPECT_EQ(reports, 2);
  game.Run(1.1f);
  EXPECT_EQ(reports, 4);
}

TEST_F(TheBreading, ABurgerWithoutASetIsAnError) {
  Start();
  try {
    game.Service<BreadingParts::Factory::BreadingFactory>()->LoadBreadingSet(App::BurgerId::Hamburger);
    // Reached only if no exception was thrown. The exception is caught by hand because its text
    // matters too.
    FAIL();
  } catch (const std::runtime_error& error) {
    EXPECT_STREQ(error.what(), "Breading set for Hamburger not found");
  }
}

TEST_F(TheBreading, TheEggStaysAfterItsCrackAndReportsItsBreakOnce) {
  BreadingSet& set = Start();
  auto* egg = game.Get<BreadingEggAnimationObject>("EggBreaking");
  SceneObject* rig = egg->Owner()->Find("Rig");
  egg->Init();
  egg->SetUp(set.GetPlateWP(Kitchen::BreadingPlate::Plate_2));
  // Each egg gives three reports, for the showing, the crack and the break, so the second one
  // starts from 3. Init and SetUp are not repeated for it.
  for (int before : {0, 3}) {  // a second egg too
    egg->Show(Counting());
    game.Run(1);
    egg->Break(Counting());
    game.Run(1);
    EXPECT_EQ(reports, before + 2);
    EXPECT_TRUE(rig->ActiveSelf());

    // The first Break only cracks the egg and leaves the rig visible. This second one opens it.
    egg->Break(Counting());
    game.Run(2);
    // The end event is sent by hand after two seconds. Whatever has ended the break by then, the
    // total may rise by one only.
    rig->FindAnywhere("Shell")->Get<Kitchen::UniversalAnimatorHandler>()->AnimationEvent("EndAnimation");
    EXPECT_EQ(reports, before + 3);
    EXPECT_FALSE(rig->ActiveSelf());
  }
}

TEST_F(TheBreading, TheEggIsBrokenAndBeatenWithoutRigsToo) {
  game.Open(R"({"objects": [{"name": "Plate"}, {"name": "Props", "children": [{"name": "Egg"}], "components": [
    {"type": "Kitchen.Burgers.SceneParts.HotProcessing.Breading.Egg.Break.BreadingEggBreakAnimationObject",
     "_demoEgg": "Egg"},
    {"type": "Kitchen.Burgers.SceneParts.HotProcessing.Breading.Egg.BeatUp.BreadingEggBeatUpAnimationObject"}]}]})");
  auto* egg = game.Get<BreadingEggAnimationObject>("Props");
  egg->Init();
  egg->SetUp(game.Find("Plate"));
  for (int step = 1; step <= 3; ++step) {
    // The same two stages of Break apply without a rig: step 2 cracks the egg and keeps it, step 3
    // opens it and hides it.
    step == 1 ? egg->Show(Counting()) : egg->Break(Counting());
    game.Run(0.6f);
    EXPECT_EQ(reports, step);
    EXPECT_EQ(game.Find("Egg")->ActiveSelf(), step < 3);
  }

  float swirl = 0;
  auto* beating = game.Get<EggBeatUpAnimationObject>("Props");
  beating->SetUp(game.Find("Plate"), {&game, [&](float progress) { swirl = progress; }});
  beating->StartAnimation();
  beating->WaitForEndMixingEvent(Counting());
  game.Run(3.1f);
  // The egg's three steps have already reported, so the end of the mixing is the fourth.
  EXPECT_EQ(reports, 4);
  EXPECT_NEAR(swirl, 2, 0.05f);
  // Another second must not push the swirl beyond the 2 it has reached.
  game.Run(1);
  EXPECT_NEAR(swirl, 2, 0.05f);
}

}  // namespace
