/*
 * Runs the deep fryer from pouring the oil to taking out the food, mostly through a simulated
 * child who plays up to a named step. FryerGame adds short ways to the station, its product, the
 * sounds and the browning of a piece. Some tests register their own set for the order before
 * cooking, which changes the product or removes the bottle. Others leave out steps or build a bare
 * scene, to see that a station with parts missing still comes to its end.
 */
#include <gtest/gtest.h>

#include "engine/data/assets.h"
#include "engine/drawing/material.h"
#include "engine/drawing/renderer.h"
#include "engine/physics/collider.h"
#include "engine/platform/screen.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/stations/hot/fryer/adding_oil.h"
#include "kitchen/stations/hot/fryer/deep_frying_set.h"
#include "kitchen/stations/hot/fryer/frying_product.h"
#include "kitchen/stations/hot/fryer/i_deep_frying.h"
#include "kitchen/stations/hot/fryer/place_product.h"
#include "sound/sound_manager.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace {

using namespace Kitchen::SceneParts::HotProcessing::DeepFryer;
using engine::SceneObject;

/// The order is a Hamburger, which has no set for the fryer unless a test gives it one.
struct FryerGame : KitchenGame {
  bool PlayTo(const std::string& step) {
    // Looks for the step anywhere in the list, so it returns true at once for a step that has
    // already been passed.
    return child.PlayUntil([&] { return std::ranges::count(steps, step) > 0; });
  }
  // Needs the DeepFrying object to exist, so conditions that run from the start of a game look for
  // it first.
  IDeepFrying& Station() { return *Get<IDeepFrying>("DeepFrying"); }
  SceneObject* Product() { return Station().ProductsSetHolder()->Set()->FryingProduct()->Root(); }
  bool IsHeard(const char* sound) { return Service<Sound::SoundManager>()->IsPlayed(sound); }
  static float Browning(SceneObject* food) {
    return food->Get<engine::MeshRenderer>()->OwnMaterial().GetFloat("_GrillProgress");
  }

  Rehearsal::Child child{30};
};

TEST(Fryer, OilRunsAndRisesOnlyWhileTheBottleIsHeld) {
  FryerGame game;
  game.Cook(R"(["fryer"])");
  ASSERT_TRUE(game.PlayTo("G_Fryer_PutOil"));
  const SceneObject* stream = game.Find("OilFlow")->Find("Stream");
  const auto level = [&] { return game.Find("FryerOilSurface")->Position().y; };
  // The level is noted before the bottle is touched, as the base for the rise checked later.
  const float empty = level();
  game.child.Wait(2);

  game.child.Press(game.child.Aim(*game.Find("OilRig")->FindAnywhere("Mouth")->Get<engine::Collider>()));
  game.child.Wait(0.3f);
  EXPECT_FALSE(stream->ActiveInHierarchy()) << "the bottle is still tipping";
  game.child.Wait(1.2f);
  EXPECT_TRUE(stream->ActiveInHierarchy());
  EXPECT_TRUE(game.IsHeard("s_Fryer.Pour_Loop"));
  EXPECT_GT(level(), empty + 0.01f);

  game.child.Lift();
  // Three seconds let the bottle tip back and the last oil run out. Only after that is the level
  // expected to stay exactly the same.
  game.child.Wait(3);
  const float paused = level();
  game.child.Wait(1);
  EXPECT_FALSE(stream->ActiveInHierarchy());
  EXPECT_FALSE(game.IsHeard("s_Fryer.Pour_Loop"));
  EXPECT_EQ(level(), paused);

  ASSERT_TRUE(game.PlayTo("G_Fryer_PlaceProduct"));
  // The pauses must not cost any oil: the surface ends at the full mark, however often the bottle
  // was let go.
  EXPECT_NEAR(level(), game.Find("DeepFryer")->Find("FullWp")->Position().y, 1e-4);
}

TEST(Fryer, TheRingsLandInTheBasketAndTurnGoldenButTheNextOnesStartRaw) {
  for (const float framesPerSecond : {8.0f, 15.0f, 30.0f, 60.0f}) {
    SCOPED_TRACE(framesPerSecond);
    FryerGame game;
    game.Cook(R"(["fryer"])");
    // This child plays at the rate under test until the rings are in the basket. From then on
    // game.child takes over at its own 30 frames per second.
    Rehearsal::Child child(framesPerSecond);
    ASSERT_TRUE(child.PlayUntil([&] { return !game.steps.empty() && game.steps.back() == "C_Fryer_Frying"; }));
    const SceneObject* raw = game.Product()->Find("Raw");
    for (SceneObject* ring : raw->Children()) {
      // Takes a point 8 millimetres above the ring's origin, in the basket's own space. It must be
      // within 0.08 of the middle on both axes and between 0.003 and 0.027 high, so a ring that
      // hangs over the rim or has sunk through the bottom fails.
      const engine::vec3 place = game.Find("FryerCell")->ToLocal(ring->ToWorld({0, 0.008f, 0}));
      EXPECT_LT(std::max(std::abs(place.x), std::abs(place.z)), 0.08f);
      EXPECT_NEAR(place.y, 0.015f, 0.012f);
      EXPECT_LT(game.Browning(ring), 0.2f);
    }

    // The raw and the fried look have separate rings in the same order, so ring i of one can be
    // compared with ring i of the other.
    const auto places = [&](const char* look) {
      std::vector<engine::vec3> all;
      for (const SceneObject* ring : game.Product()->Find(look)->Children()) {
        all.push_back(game.Find("FryerCell")->ToLocal(ring->Position()));
      }
      return all;
    };
    const std::vector<engine::vec3> loose = places("Raw");
    // Waits for the moment of the swap, when a difference between the two looks would be seen as a
    // jump.
    ASSERT_TRUE(game.child.PlayUntil([&] { return game.Product()->Find("Fried")->ActiveInHierarchy(); }));
    const std::vector<engine::vec3> fried = places("Fried");
    for (std::size_t i = 0; i < loose.size(); ++i) {
      EXPECT_LT(glm::distance(fried.at(i), loose[i]), 0.001f) << "ring " << i << " has changed places";
    }

    ASSERT_TRUE(game.PlayTo("C_Fryer_End"));
    EXPECT_EQ(game.Browning(raw->Child(0)), 1);
    EXPECT_FALSE(raw->ActiveInHierarchy());
    EXPECT_TRUE(game.Product()->Find("Fried")->ActiveInHierarchy());

    // A second set is loaded after the first has turned golden. If the browning had been written
    // to a material that the sets share, this one would start brown.
    const DeepFryingSet* next =
        game.Service<Kitchen::SetsFactory>()->LoadHotProcessingDeepFryingSet(App::BurgerId::BaconCheeseburger, nullptr);
    EXPECT_EQ(game.Browning(next->FryingProduct()->Root()->Find("Raw/Near")), 0);

    ASSERT_TRUE(game.Finishes());
    EXPECT_FALSE(game.Product()->ActiveInHierarchy());
    EXPECT_FALSE(game.IsHeard("s_Fryer.Fry_Loop"));
  }
}

TEST(Fryer, AHandHoldsThePlateWithTongsAndNeverComesOverTheFryer) {
  FryerGame game;
  game.Cook(R"(["fryer"])");
  const auto canDrag = [&] {
    // The station can't be asked before it exists, so the object is looked for first. A running
    // drop target means that the plate may be dragged now.
    return game.Find("DeepFrying") && game.Station().PlaceProduct()->DragNDrop()->DropTarget()->IsRunning();
  };
  ASSERT_TRUE(game.child.PlayUntil(canDrag));
  const SceneObject* plate = game.Product()->Parent();
  const SceneObject* tongs = plate->Find("PlateHand/Tongs");
  ASSERT_TRUE(tongs && tongs->ActiveInHierarchy());
  EXPECT_LT(glm::length(tongs->LocalPosition()), 0.001f) << "they are still on their way";

  const SceneObject *hand = tongs->Find("Hand"), *fryer = game.Find("DeepFryer");
  constexpr float kEdge = -0.18f, kKnuckles = 0.05f;
  // The hand may not pass the fryer's edge at -0.18, counting 0.05 for its knuckles. At x = -0.25
  // they reach -0.20, which is clear, while at -0.20 they reach -0.15 and are over the fryer.
  const auto isClear = [&] { return fryer->ToLocal(hand->Position()).x + kKnuckles < kEdge; };
  game.child.Press(game.child.Aim(*game.Station().ProductsSetHolder()->Set()->DragProduct()->Collider));
  game.child.MoveTo({engine::Screen::Width() * 0.95f, engine::Screen::Height() * 0.5f});
  game.child.Wait(0.5f);
  EXPECT_TRUE(isClear()) << "the finger has gone past the fryer";
  game.child.Lift();
  bool staysClear = true;
  ASSERT_TRUE(game.child.PlayUntil([&] {
    // Checked on each turn of the play until the basket goes down, so a single frame over the
    // fryer is enough to fail. A hidden hand doesn't count.
    staysClear = staysClear && (!hand->ActiveInHierarchy() || isClear());
    return std::ranges::count(game.steps, "G_Fryer_CellDown") > 0;
  }));
  EXPECT_TRUE(staysClear);
}

TEST(Fryer, HidingThePlaceToDropTakesItsTargetAndItsPlaneAway) {
  FryerGame game;
  game.Cook(R"(["fryer"])");
  const auto place = [&] { return game.Station().PlaceProduct()->DragNDrop(); };
  ASSERT_TRUE(game.child.PlayUntil([&] { return game.Find("DeepFrying") && place()->DropTarget()->IsRunning(); }));
  // Hiding must switch off both the target and the plane, since either one left running fails the
  // check.
  place()->Hide();
  EXPECT_FALSE(place()->DropTarget()->IsRunning() || place()->DragPlane()->IsRunning());
}

TEST(Fryer, ABurgersOwnProductSlidesInFromItsBoardAndKeepsItsLook) {
  FryerGame game;
  // The data has to be added before Cook, which starts the game that loads the set. The template
  // supplies the rest of the set, and only the product to fry is replaced.
  engine::Resources::AddData("[DeepFryingSet]Hamburger", R"({
    "template": "[DeepFryingSet]BaconCheeseburger",
    "components": [{"type": "Kitchen.SceneParts.HotProcessing.DeepFryer.DeepFryingSet", "_fryingProduct": "Nugget"}],
    "children": [{"name": "Board", "children": [{"name": "Nugget", "components": [
      {"type": "Kitchen.SceneParts.HotProcessing.DeepFryer.FryingProduct", "_parent": "."}]}]}]})");
  game.Cook(R"(["fryer"])");
  ASSERT_TRUE(game.PlayTo("G_Fryer_CellDown"));
  // This product has no raw and fried looks below it, so it must get through the frying as one
  // plain object.
  EXPECT_EQ(game.Product()->Name(), "Nugget");
  EXPECT_LT(glm::distance(game.Product()->Position(), game.Find("FryerCell")->Position()), 0.01f);
  ASSERT_TRUE(game.PlayTo("C_Fryer_End"));
  EXPECT_TRUE(game.Product()->IsInside(game.Find("FryerTransfer")));
}

TEST(Fryer, ASetWithoutABottleIsFriedWithoutPouring) {
  FryerGame game;
  // The empty _pickProducts replaces the template's list, which leaves the set without a bottle to
  // pour from.
  engine::Resources::AddData("[DeepFryingSet]Hamburger", R"({"template": "[DeepFryingSet]BaconCheeseburger",
    "components": [{"type": "Kitchen.SceneParts.HotProcessing.DeepFryer.DeepFryingSet", "_pickProducts": []}]})");
  game.Cook(R"(["fryer"])");
  EXPECT_TRUE(game.PlayTo("C_Fryer_End"));
  EXPECT_TRUE(game.log.Saw("finds no SunflowerOil"));
}

TEST(Fryer, AnOilRigWithoutAnAnimatorNeverPoursAndHopsAway) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Fryer", "position": [1, 0, 0]}, {"name": "Bottle", "position": [3, 0, 0]},
    {"name": "Rig", "components": [
      {"type": "Kitchen.SceneParts.HotProcessing.DeepFryer.AddingOilObject", "_root": "."}]}]})");
  auto* rig = game.Get<AddingOilObject>("Rig");
  rig->Init(game.Find("Fryer"), game.Find("Bottle"));
  // The rig stands at the origin with both the fryer and the bottle along +x, and a turn of 90
  // degrees makes its z axis point that way.
  EXPECT_NEAR(rig->Owner()->LocalEulerAngles().y, 90, 0.01f);
  EXPECT_NO_THROW(rig->SetTiltStateValue(1)) << "it has no stream to show";

  int reports = 0;
  rig->OutAnimation({rig, [&] { ++reports; }});
  // After 1.4 seconds the way out is still going on. One second later it is over and has reported
  // exactly once.
  game.Run(1.4f);
  EXPECT_EQ(reports, 0);
  game.Run(1);
  EXPECT_EQ(reports, 1);
  // The point one ahead of the rig is at (1, 1, 1), so without a turn the rig itself is at (1, 1,
  // 0), right above the fryer.
  EXPECT_LT(glm::distance(rig->Owner()->ToWorld({0, 0, 1}), engine::vec3(1, 1, 1)), 0.001f) << "unturned, a metre up";
}

TEST(Fryer, WithNothingInTheBasketTheFryingIsOverAtOnce) {
  FryerGame game;
  // The recipe leaves out the pouring and the placing, so the frying begins with an empty basket
  // and must not wait for food to brown.
  game.Cook(R"(["C_Fryer_Start", "C_Fryer_Frying", "C_Fryer_End"])");
  EXPECT_TRUE(game.Finishes(8));
  EXPECT_TRUE(game.log.Saw("nothing to fry"));
}

}  // namespace
