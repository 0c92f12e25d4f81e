/*
 * Runs the meat stations of the cold table: the mincer with its motor, plate and feeding hand,
 * then the press and the meatballs. The fixture holds a whole game and a simulated child. Tests
 * that work a station by hand first stop at a step that waits for the child and then call the
 * station through the holder, with measured pauses between the calls. The others play a recipe up
 * to a step and look at the scene. Sound loops, the log and the animator's motor value show
 * whether a station has really come to rest.
 */
#include <gtest/gtest.h>

#include "engine/animation/animator.h"
#include "engine/splines/spline_mesh.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/games/cutting_pieces/main_product.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/mincer/i_mincer.h"
#include "kitchen/stations/cold/press/i_press_cutlet.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/run/checks.h"

namespace {

using engine::SceneObject;

/// The real kitchen, with these steps at the mincer and the press.
class Mincing : public testing::Test {
 protected:
  /// A step that waits for the child, who does nothing: the test works the station itself.
  void StandAtTheMincer() {
    game.Cook(R"({"_coldProcessingStart": "G_ColdProcessing_Mince_SwitchOn"})");
    ASSERT_TRUE(game.Reaches("G_ColdProcessing_Mince_SwitchOn"));
    game.Run(0.1f);
  }
  // Is true for a step that was entered at any time, even if the game has gone on since.
  bool PlayTo(const std::string& step) {
    return child.PlayUntil([&] { return std::ranges::count(game.steps, step) > 0; });
  }
  Kitchen::IColdProcessingHolder& Holder() { return *game.Service<Kitchen::IColdProcessingHolder>(); }
  float MotorSpeed() { return game.Get<engine::Animator>("Machine")->GetFloat("f_stateMincer"); }
  /// From 0 to 1.
  float PlateFill() {
    // The heap is measured between two marker objects on the plate, so the result doesn't depend
    // on where the plate stands. Two of five pieces give 0.4.
    const auto heightOf = [&](const char* name) { return game.Find("MincePlate")->FindAnywhere(name)->Position().y; };
    return (heightOf("Heap") - heightOf("Empty")) / (heightOf("Full") - heightOf("Empty"));
  }

  KitchenGame game;
  Rehearsal::Child child;
};

TEST_F(Mincing, TheSlicesLieOnEveryBoardAsTheKnifeHasLeftThem) {
  StandAtTheMincer();
  const auto slicesOn = [](const SceneObject* board, std::initializer_list<const char*> names) {
    std::vector<engine::vec3> middles;
    for (const char* name : names) {
      const auto* mesh = board->Find(name)->GetInChildren<engine::MeshRenderer>(true);
      // Middles are taken relative to the board but along the axes of the world, so the boards can
      // be compared only while they are turned the same way.
      middles.push_back(mesh->GetBounds().Center() - board->Position());
    }
    return middles;
  };
  constexpr auto kMeat = Kitchen::ProductId::MeatRed;
  const auto* sawn = game.Service<Kitchen::GameplaysFactory>()->CreateCuttingPiecesGameplayProduct(kMeat, nullptr);
  const SceneObject* food = sawn->Owner()->Find("Food");
  // No knife has worked on this product, so the slices are put by hand onto the markers where the
  // cutting would leave them.
  for (const std::string n : {"1", "2", "3", "4"}) {
    food->Find("Slice" + n)->SetPosition(food->Find("Place" + n)->Position());
    food->Find("Slice" + n)->SetRotation(food->Find("Place" + n)->Rotation());
  }
  const auto* preview = game.Service<Kitchen::ProductsFactory>()->CreateDeckPreviewProduct(kMeat, nullptr);

  const auto asCut = slicesOn(food, {"Slice2", "Slice1", "Slice4", "Slice3", "Rest"});
  const auto onItsWay = slicesOn(preview->Owner(), {"Slice2", "Slice1", "Slice4", "Slice3", "Rest"});
  // The pieces for feeding are numbered in another order than the slices: Piece1 corresponds to
  // Slice2, Piece2 to Slice1, and Piece5 to the rest. The lists must keep this order, for they are
  // compared by index.
  const auto toFeed =
      slicesOn(game.Find("Feeding")->Find("Root/Slider"), {"Piece1", "Piece2", "Piece3", "Piece4", "Piece5"});
  // The slider's origin lies 0.02 lower relative to the meat than that of the cut product, so the
  // same picture is expected higher by that much.
  const engine::vec3 boardTop = {0, 0.02f, 0};
  for (std::size_t i = 0; i < asCut.size(); ++i) {
    EXPECT_LT(glm::distance(onItsWay[i], asCut[i]), 0.001f) << i;
    EXPECT_LT(glm::distance(toFeed[i], asCut[i] + boardTop), 0.001f) << i;
  }
}

TEST_F(Mincing, EachPieceFillsAFifthOfThePlateAndTheLastOneStopsTheMotor) {
  StandAtTheMincer();
  const auto mincer = Holder().Mincer();
  mincer->SwitchOn({});
  game.Run(2.5f);
  // Asks for the current piece at each call, because the mincer moves on to the next one after a
  // piece is fed.
  const auto feed = [&] { mincer->PlayMincingMeatAnimation(mincer->MincerDragNDrop()->DragObject()->Owner()); };

  feed();
  game.Run(1);
  feed();
  game.Run(1.2f);
  // It is now 2.2 s after the first piece and 1.2 s after the second. The motor must still run at
  // full speed, and 2.2 s later it has slowed to 0.5 but not stopped, since pieces are left.
  EXPECT_FLOAT_EQ(MotorSpeed(), 1) << "the second piece has called off the slow-down after the first";
  game.Run(2.2f);
  EXPECT_FLOAT_EQ(MotorSpeed(), 0.5f);
  EXPECT_NEAR(PlateFill(), 0.4f, 0.01f);
  EXPECT_EQ(Rehearsal::SoundLoops(), std::set<std::string>{"s_Grinder.Work_Loop"});

  // Three pieces are fed with no time between them, so the fills overlap and still have to add up
  // to a full plate.
  for (int piece = 3; piece <= 5; ++piece) feed();
  EXPECT_FALSE(mincer->MincerDragNDrop()->DragObject());
  EXPECT_TRUE(game.log.Saw("has no piece left"));
  // No drag object is left to ask for its owner, so the sixth call passes null itself. The plate
  // must stay at 1 and the motor must still stop.
  mincer->PlayMincingMeatAnimation(nullptr);
  game.Run(3.5f);
  EXPECT_NEAR(PlateFill(), 1, 0.01f) << "a sixth piece doesn't lift the heap off the plate";
  EXPECT_FLOAT_EQ(MotorSpeed(), 0);
  EXPECT_TRUE(Rehearsal::SoundLoops().empty());
  EXPECT_TRUE(game.Find("Strands")->GetAllInChildren<engine::SplineMesh>().empty()) << "all are back in their pool";
}

TEST_F(Mincing, TheHandThatFeedsTheMincerStaysUntilTheMeatIsInTheFunnel) {
  StandAtTheMincer();
  const auto feeder = Holder().CinemaMincer();
  bool fed = false;
  feeder->Grab({});
  game.Run(1.2f);
  // The callback sets fed, and the loop below moves the clock in steps of 0.02 s so that the
  // mincer takes over the meat right when the hand has arrived.
  feeder->MoveToMincer({game.Find("Machine"), [&] { fed = true; }});
  while (!fed) game.Run(0.02f);
  Holder().Mincer()->CinemaPlayMincingMeatAnimation(feeder->Meat(), feeder->MeatRoot(), {});
  feeder->HideHand();

  const SceneObject* hand = game.Find("CinemaMincer")->Find("Hand");
  // Noted after HideHand was called. The hand may drift by less than 0.08 until the meat has sunk
  // below the funnel marker, and only then may it disappear.
  const engine::vec3 opened = hand->Position();
  while (feeder->Meat()->Position().y > game.Find("InsideFunnel")->Position().y) game.Run(0.02f);
  EXPECT_LT(glm::distance(hand->Position(), opened), 0.08f);
  game.Run(1);
  EXPECT_FALSE(hand->ActiveInHierarchy());
}

TEST_F(Mincing, TheSlicesFallIntoTheFunnelFromTheHandAndTheirBoardLeaves) {
  game.Cook(R"({"_coldProcessingStart": ["C_ColdProcessing_Mince_Feed", "C_ColdProcessing_Start"]})");
  ASSERT_TRUE(game.Reaches("C_ColdProcessing_Mince_Feed"));
  // The handful in the hand and the falling one are separate objects. One is swapped for the other
  // at the drop, and the checks below make sure that the change can't be seen.
  const SceneObject* held = game.Find("CinemaMincer")->Find("Hand/Pile/Handful");
  const SceneObject* falling = game.Find("FallingSlices");
  const SceneObject* board = game.Find("CinemaMincer")->Find("CuttingBoard");
  const auto places = [](const SceneObject* handful) {
    std::vector<engine::vec3> places;
    for (const auto* slice : handful->GetAllInChildren<engine::MeshRenderer>(true)) {
      places.push_back(slice->Owner()->Position());
    }
    return places;
  };

  ASSERT_TRUE(game.RunUntil([&] { return held->ActiveInHierarchy(); }, 2));
  for (const auto* slice : held->GetAllInChildren<engine::MeshRenderer>()) {
    EXPECT_GT(slice->GetBounds().min.y, game.Find("SlicesOnBoard")->Position().y - 0.003f) << slice->Owner()->Path();
  }

  // Keeps the places from the last poll before the falling handful appears. The tolerance of 0.01
  // leaves room for the movement of that one frame.
  std::vector<engine::vec3> last;
  ASSERT_TRUE(game.RunUntil(
      [&] {
        if (falling->ActiveInHierarchy()) return true;
        last = places(held);
        return false;
      },
      3));
  EXPECT_FALSE(held->ActiveInHierarchy());
  const std::vector<engine::vec3> now = places(falling);
  ASSERT_EQ(now.size(), 5u);
  for (std::size_t i = 0; i < now.size(); ++i) EXPECT_LT(glm::distance(now[i], last[i]), 0.01f) << i;

  ASSERT_TRUE(game.RunUntil([&] { return !board->ActiveInHierarchy(); }, 5));
  // The board must be over 1 away from the plate when it is switched off, so it has moved off and
  // did not just vanish from its place.
  EXPECT_GT(glm::distance(board->Position(), game.Find("MincePlate")->Position()), 1);
}

TEST_F(Mincing, TheFirstMinceLiesOnThePlateUntilTheHeapCoversIt) {
  game.Cook(R"({"_coldProcessingStart": ["G_ColdProcessing_Mince_SwitchOn", "feed"]})");
  const auto strands = [&] { return game.Find("Strands")->GetAllInChildren<engine::SplineMesh>(); };
  ASSERT_TRUE(child.PlayUntil([&] { return !strands().empty(); }));
  const SceneObject* plate = game.Find("MincePlate");
  const auto* heap = plate->FindAnywhere("Curls")->GetInChildren<engine::MeshRenderer>(true);
  const float plateTop = plate->FindAnywhere("Top")->Position().y;
  // The heap is there from the start but lies hidden under the top of the plate until it is
  // lifted.
  EXPECT_LT(heap->GetBounds().max.y, plateTop) << "no mince yet";
  game.Run(0.45f);
  for (const auto* strand : strands()) {
    // A strand is drawn only as far as ClipTo, so the point of its line at that value is its
    // visible head.
    const engine::vec3 head = strand->GetSpline()->Line().At(strand->ClipTo());
    EXPECT_LT(game.Find("Machine")->ToLocal(head).x, 0.11f) << "it shows in its hole before the slice is swallowed";
  }
  game.Run(2.45f);
  EXPECT_EQ(strands().size(), 7u);
  for (const auto* strand : strands()) {
    // The box of each strand must lie inside that of the heap, with a margin of 0.01 at the sides
    // and 0.005 at the top. Then the strands are covered and can be taken away without a visible
    // jump.
    const engine::Bounds lying = strand->GetBounds(), cover = heap->GetBounds();
    EXPECT_GT(lying.Center().y, plateTop);
    EXPECT_LT(lying.max.y, cover.max.y - 0.005f);
    EXPECT_GT(lying.min.x, cover.min.x + 0.01f);
    EXPECT_LT(lying.max.x, cover.max.x - 0.01f);
    EXPECT_GT(lying.min.z, cover.min.z + 0.01f);
    EXPECT_LT(lying.max.z, cover.max.z - 0.01f);
  }
}

TEST_F(Mincing, AMotorThatIsStoppedWhileItStartsUpStaysSilent) {
  StandAtTheMincer();
  const auto mincer = Holder().Mincer();
  mincer->ForceShowMeatInPlate({});  // stops it after 1.5 s
  // The motor is switched on 0.15 s before the stop is due, so the stop falls into the start-up. A
  // work loop that began after it would have nothing left to end it.
  game.Run(1.35f);
  mincer->SwitchOn({});
  // The second call tries a doubled start, which must not leave a loop behind either.
  mincer->SwitchOn({});
  game.Run(4);
  EXPECT_TRUE(Rehearsal::SoundLoops().empty());
}

TEST_F(Mincing, ThePressRepeatsItsLastSwipeWhenItHasNoMore) {
  StandAtTheMincer();
  // Asking for the settings uses up a swipe. The first call takes the last one without a word in
  // the log, and the second has to return the same area again and report it.
  const engine::Collider* area = Holder().PressCutlet()->SwipeGameplayComponentsSettings().Collider();
  EXPECT_TRUE(game.log.Lines().empty());
  EXPECT_EQ(Holder().PressCutlet()->SwipeGameplayComponentsSettings().Collider(), area);
  EXPECT_TRUE(game.log.Saw("has no swipe left"));
}

TEST_F(Mincing, ThePattyStaysOnTheBoardForThePraiseAndNoLonger) {
  game.Cook(R"(["C_ColdProcessing_MincedMeat_Dump", "G_ColdProcessing_Press", "C_ColdProcessing_End_Character",
                "C_ColdProcessing_Start"])");
  ASSERT_TRUE(PlayTo("C_ColdProcessing_End_Character"));
  game.Run(0.5f);
  // The reference is taken during the praise, so the check after the next step looks at this patty
  // even if the holder has a new product by then.
  const engine::Ref<SceneObject> patty = Holder().ProcessedProduct();
  EXPECT_TRUE(patty->ActiveInHierarchy());
  EXPECT_NEAR(patty->WorldScale().y, 1, 0.01f) << "it has sprung up again";
  ASSERT_TRUE(PlayTo("C_ColdProcessing_Start"));
  EXPECT_FALSE(patty->ActiveInHierarchy());
}

TEST_F(Mincing, BothBallsEndUpRoundEvenOnASlowMachine) {
  // Eight frames per second give steps of 0.125 s, so the growth of the balls must end exactly at
  // scale 1 and not at the value of some late frame.
  child = Rehearsal::Child(8);
  game.Cook(R"(["C_ColdProcessing_MincedMeat_Dump<true>", "G_ColdProcessing_MeatBalls",
                "C_ColdProcessing_End_Character", "C_ColdProcessing_Start"])");
  ASSERT_TRUE(PlayTo("C_ColdProcessing_End_Character"));
  game.Run(0.5f);
  const SceneObject* lump = game.Find("MeatBalls")->Find("Lump");
  for (const SceneObject* half : lump->Children()) {
    EXPECT_NEAR(glm::distance(half->Find("Ball")->LocalScale(), engine::vec3(1)), 0, 0.001f) << half->Name();
  }
  // The halves must also have moved apart, or two round balls could still lie inside each other.
  EXPECT_GT(lump->Find("Right")->Position().x - lump->Find("Left")->Position().x, 0.1f);
  EXPECT_TRUE(Rehearsal::SoundLoops().empty());
  ASSERT_TRUE(PlayTo("C_ColdProcessing_Start"));
  game.Run(0.1f);
  EXPECT_FALSE(lump->ActiveInHierarchy());
}

}  // namespace
