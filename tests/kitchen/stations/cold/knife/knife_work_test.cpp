/*
 * Checks the knife steps of the cold table: offering and taking the knife, slicing, pouring the
 * slices into the bowl, bursting onion into rings and laying a product on the board. Table cooks a
 * recipe and tells the cold processing holder which product is being cut, as if the earlier steps
 * had been played. The tests then either let the simulated child play up to a step, or fetch one
 * station from the holder and call it directly with a callback. Much of the checking is done on
 * positions, with waits that let movements and falling pieces come to an end.
 */
#include <gtest/gtest.h>

#include <optional>

#include "engine/drawing/renderer.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/hands/grabbable_element.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/stations/cold/deck/i_place_to_deck.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/knife/pick_knife.h"
#include "kitchen/stations/cold/knife/pick_knife_cinema.h"
#include "kitchen/stations/cold/pouring/pouring_knife_cinema.h"
#include "kitchen/stations/cold/rings/dividing.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace knife_work_test {

using engine::SceneObject;
using engine::vec3;
using Kitchen::ProductId;

/// The table with a product on it, as if the child had picked that.
struct Table : KitchenGame {
  // The holder is a service of the game, so it is fetched after Cook. Product and state are set
  // before any time is played, because the steps under test take both from the holder. The frame
  // rate belongs to the child, who moves the clock.
  Table(ProductId product, std::string_view recipe, float ratio, float framesPerSecond = 60) : child(framesPerSecond) {
    Cook(recipe, ratio);
    holder = Service<Kitchen::IColdProcessingHolder>();
    holder->RefreshProduct(product);
    holder->SetProductState(Kitchen::ProductState::CuttingSlices);
  }
  /// Until that step has been entered so many times.
  bool PlayTo(const std::string& step, int times = 1) {
    // The count must be equal to times, not just reach it, so call this before the step has been
    // entered more often than that.
    return child.PlayUntil([&] { return std::ranges::count(steps, step) == times; });
  }
  /// How many loose pieces there are, and how many of them lie in the bowl that the step has left.
  std::pair<int, int> PiecesInBowl() {
    std::pair<int, int> pieces;
    for (const engine::RigidBody* body : World().FindAll<engine::RigidBody>()) {
      // Kinematic bodies are not moved by physics and so are not loose pieces. Bodies outside
      // KnifeWork belong to other stations.
      if (body->IsKinematic() || !body->Owner()->IsInside(Find("KnifeWork"))) continue;
      // Uses the middle of the collider, since the origin of a piece need not lie inside its
      // shape.
      const vec3 middle = body->Owner()->GetInChildren<engine::Collider>()->GetBounds().Center();
      const vec3 place = middle - holder->ProcessedProduct()->Position();
      ++pieces.first;
      // The bowl is taken as an upright cylinder around the processed product, 0.125 in radius and
      // 0.07 high. A piece on the rim or under the bottom is counted as loose but not as in the
      // bowl.
      pieces.second += std::hypot(place.x, place.z) < 0.125f && place.y > 0 && place.y < 0.07f;
    }
    return pieces;
  }

  Rehearsal::Child child;
  Kitchen::IColdProcessingHolder* holder;
};

TEST(KnifeWork, EverySliceEndsInTheBowlEachTimeOnAFastAndOnASlowMachine) {
  struct Case {
    ProductId product;
    int slices;
    float ratio, framesPerSecond;
  };
  // Ratio and frame rate are crossed over the two products, so four runs cover each ratio at both
  // 60 and 8 frames per second.
  for (const Case& one : {Case{ProductId::Pickles, 4, 1, 60},
                          {ProductId::Pickles, 4, 0, 8},
                          {ProductId::Onion, 5, 1, 8},
                          {ProductId::Onion, 5, 0, 60}}) {
    SCOPED_TRACE(engine::Concat(engine::EnumName(one.product), " at ratio ", one.ratio));
    Table table(one.product, R"(["pour", "C_ColdProcessing_End_Character", "pour", "C_ColdProcessing_End_Character"])",
                one.ratio, one.framesPerSecond);
    for (int round = 1; round <= 2; ++round) {
      ASSERT_TRUE(table.PlayTo("C_ColdProcessing_End_Character", round));
      table.child.Wait(1.3f);
      // The first number also catches leftovers: if the slices of round one were still loose in
      // round two, it would be twice as high.
      EXPECT_EQ(table.PiecesInBowl(), std::pair(one.slices, one.slices)) << "round " << round;
    }
    // The two closing steps are always there, so "pour" becomes one step at ratio 1 (2 + 2 = 4)
    // and two at ratio 0 (4 + 2 = 6).
    EXPECT_EQ(table.steps.size(), one.ratio == 1 ? 4u : 6u);
  }
}

TEST(KnifeWork, SlicesGoAtTheNextShotButCheeseStaysToTheEndOfItsBranch) {
  for (const float ratio : {0.0f, 1.0f}) {
    // The second of each pair is the product that the holder must name after the slicing. The
    // onion turns from OnionRemovePart into Onion, while the cheese remains what it was.
    for (const auto& [product, after] : {std::pair(ProductId::OnionRemovePart, ProductId::Onion),
                                         {ProductId::CheeseEmmental, ProductId::CheeseEmmental}}) {
      SCOPED_TRACE(engine::Concat(engine::EnumName(product), " at ratio ", ratio));
      Table table(product, R"(["slice", "C_ColdProcessing_PickKnife", "C_ColdProcessing_End_Character",
                               "C_ColdProcessing_PickKnife"])",
                  ratio);
      ASSERT_TRUE(table.PlayTo("C_ColdProcessing_End_Character"));
      const SceneObject* slice = table.holder->Deck()->DeckWp()->FindAnywhere("Slice4");
      ASSERT_TRUE(slice);
      EXPECT_EQ(slice->ActiveInHierarchy(), product == ProductId::CheeseEmmental);
      EXPECT_EQ(table.holder->CurrentProductId(), after);
      // The same step has already been entered once before the closing one, so only its second
      // entry marks the end of the branch.
      ASSERT_TRUE(table.PlayTo("C_ColdProcessing_PickKnife", 2));
      EXPECT_FALSE(slice->ActiveInHierarchy());
    }
  }
}

TEST(KnifeWork, TheKnifeIsOfferedNowAndThenOrWhenTheRecipeInsists) {
  // After a turn the next is passed over; the chance then grows, and is certain at the fifth.
  const std::pair<const char*, std::set<int>> cases[] = {
      {R"(["knife", "knife"])", {1}},
      {R"(["knife", "knife<true>", "knife"])", {2}},
      {R"(["knife", "knife", "knife", "knife", "knife", "knife"])", {2, 3}}};
  for (const auto& [recipe, turns] : cases) {
    Table table(ProductId::Pickles, recipe, 1);
    ASSERT_TRUE(table.child.PlayUntil([&] { return table.IsFinished(); }));
    EXPECT_TRUE(turns.contains(static_cast<int>(table.Find("KnifeOffer")->Activations()))) << recipe;
  }
}

TEST(KnifeWork, OnionIsBurstWhereItFellAndEachTapTakesItsShareOfTheSlicesAndTheRingsStayInTheBowl) {
  for (const auto& [ratio, station] : {std::pair(0.0f, "CinemaKnifePouring"), {1.0f, "KnifePouring"}}) {
    SCOPED_TRACE(station);
    Table table(ProductId::Onion, R"(["pour", "G_ColdProcessing_Dividing", "C_ColdProcessing_End_Character"])", ratio);
    ASSERT_TRUE(table.PlayTo("G_ColdProcessing_Dividing"));
    std::vector<vec3> fallen;
    // Overwrites the positions on each round, so what remains is the last picture before the
    // pouring station was switched off.
    while (table.Find(station)->ActiveSelf()) {
      fallen.clear();
      for (const engine::RigidBody* body : table.Find(station)->GetAllInChildren<engine::RigidBody>()) {
        if (!body->IsKinematic()) fallen.push_back(body->Owner()->Position());
      }
      table.child.Wait(0.02f);
    }
    const auto slices = table.holder->Dividing()->Plate()->GetAllInChildren<engine::MeshRenderer>();
    // Slices are matched by index below, so both searches must find the same number in the same
    // order.
    ASSERT_EQ(slices.size(), fallen.size());
    for (size_t i = 0; i < fallen.size(); ++i) {
      const SceneObject* slice = slices[i]->Owner()->Parent();
      EXPECT_LT(glm::distance(slice->Position(), fallen[i]), 0.002f);
      // The upward axis of the slice may lean by about 25 degrees at most, so it has to lie flat
      // on the plate.
      EXPECT_GT((slice->Rotation() * engine::kUp).y, 0.9f) << "it is still falling";
    }
    // These are totals after each tap: the first brings 9 rings and the next two add 3 each. The
    // pauses add up to 0.9 s, so a tap doesn't fall into the movement of the one before.
    for (const int rings : {9, 12, 15}) {
      table.child.Tap({320, 200});
      table.child.Wait(0.3f);
      EXPECT_EQ(table.Find("LooseRings")->ChildCount(), rings);
      table.child.Wait(0.6f);
    }
    table.holder->Dividing()->Action();
    table.child.Wait(1);
    // All 15 loose bodies are rings, so no whole slice may be left among them.
    EXPECT_EQ(table.PiecesInBowl(), std::pair(15, 15));
  }
}

TEST(KnifeWork, TheWatchedStrokeReportsItsEndOnce) {
  Table table(ProductId::Pickles, R"(["G_ColdProcessing_PickKnife"])", 1);
  int reports = 0;
  table.holder->PouringKnifeCinema()->Action({&table, [&] { ++reports; }});
  // Waits well on after the first report, so that a second one would be counted too.
  table.child.Wait(4);
  EXPECT_EQ(reports, 1);
}

TEST(KnifeWork, TheChefsKnifeLiesWhereItLayHoweverFarTheHandHadGot) {
  Table table(ProductId::Pickles, R"(["G_ColdProcessing_PickKnife"])", 1);
  const auto hand = table.holder->PickKnifeCinema();
  // The holder gives out an interface that has no owner of its own, so the cast goes to the
  // component behind it. Cast as a reference, it throws if there is none.
  const SceneObject* knife = dynamic_cast<engine::Component&>(*hand)
                                 .Owner()
                                 ->GetAllInChildren<Common::InteractionElement::BasicGrabbableElement>(true)
                                 .at(0)
                                 ->Owner();
  const vec3 place = knife->Position();
  // The first round ends without a grab and the other two after one, so Dispose is tried from both
  // states, and the last round shows that the hand can be used again.
  for (const bool taken : {false, true, true}) {
    hand->Init();
    // TakeAway must wait for the callback of TakeKnife, for until then the hand does not hold the
    // knife.
    if (taken) hand->TakeKnife({&table, [&] { hand->TakeAway({}); }});
    table.child.Wait(2.5f);
    EXPECT_EQ(glm::distance(knife->Position(), place) > 0.1f, taken);
    hand->Dispose();
    table.child.Wait(1);
    EXPECT_LT(glm::distance(knife->Position(), place), 0.001f);
  }
}

TEST(KnifeWork, AHandCarriesOffTheTappedKnifeEachTimeThatItIsOffered) {
  Table table(ProductId::Pickles, R"(["slice"])", 1);
  const auto offer = table.holder->PickKnife();
  const SceneObject* knife = offer->TutorialItem().Get();
  const SceneObject* fist = dynamic_cast<engine::Component&>(*offer).Owner()->Find("Leaving/Taken/Fist");
  const vec3 away = fist->Position();
  std::optional<vec3> place;
  for (int taken = 0; taken < 2; ++taken) {
    offer->Show();
    table.child.Wait(0.7f);
    // The place is noted once the first offer has settled, and the second offer has to bring the
    // knife back to it.
    if (!place) place = knife->Position();
    EXPECT_LT(glm::distance(knife->Position(), *place), 0.001f);
    EXPECT_LT(glm::distance(fist->Position(), away), 0.001f);
    bool gone = false;
    offer->Take({&table, [&] { gone = true; }});
    table.child.Wait(0.55f);
    // The offset between fist and knife is measured while the hand holds it. If it is the same
    // 0.35 s later, though the knife has moved by more than 0.2, the hand is really carrying it.
    const vec3 grip = fist->Position() - knife->Position();
    EXPECT_LT(glm::length(grip), 0.13f);  // it holds the end of the handle
    table.child.Wait(0.35f);
    EXPECT_GT(glm::distance(knife->Position(), *place), 0.2f);
    EXPECT_LT(glm::distance(fist->Position() - knife->Position(), grip), 0.005f);
    table.child.Wait(0.2f);
    EXPECT_TRUE(gone);
  }
}

TEST(KnifeWork, AHandLaysOneWashedProductAfterAnotherOnTheBoard) {
  Table table(ProductId::Tomato, R"(["G_ColdProcessing_PickKnife"])", 1);
  const auto hand = table.holder->PlaceToDeck();
  const auto board = table.holder->Deck()->DeckWp();
  int placed = 0;
  for (int round = 1; round <= 2; ++round) {
    // Each round makes a new tomato under the hand's own parent object, since the one before has
    // stayed on the board.
    Kitchen::ProductView* tomato =
        table.Service<Kitchen::ProductsFactory>()->CreateRawProduct(ProductId::Tomato, hand->ProductParent().Get());
    hand->Init(ProductId::Tomato, tomato, board);
    table.child.Wait(1);
    EXPECT_FALSE(tomato->IsRunning());  // nothing shows before the hand brings it
    hand->Animation({&table, [&] { ++placed; }});
    table.child.Wait(0.1f);
    // Shortly after the start the tomato must still be in the air, so it is brought down and does
    // not appear on the board at once.
    EXPECT_GT(tomato->Owner()->Position().y, board->Position().y + 0.1f);
    table.child.Wait(3);
    EXPECT_EQ(placed, round);
    EXPECT_TRUE(tomato->IsRunning());
    EXPECT_LT(glm::distance(tomato->Owner()->Position(), board->Position()), 0.001f);
    hand->Dispose();
  }
}

}  // namespace knife_work_test
