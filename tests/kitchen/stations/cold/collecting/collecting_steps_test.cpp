/*
 * Plays the collecting steps at the fridge and the rack in a whole game and compares the products
 * left in the scene with those that the recipe asked for. Most tests cook a recipe written as
 * JSON, let time pass until a given step is entered, and then read the scene objects, the log or
 * the running sound loops. Product lists and places are read while the collecting step is current,
 * because the later checks need the state from before the hand came. The doors, the splitting of
 * shelves and the old rack step are called directly instead.
 */
#include <gtest/gtest.h>

#include "kitchen/games/collecting_from_groups/collecting_from_groups_gameplay_controller.h"
#include "kitchen/games/collecting_from_groups/product_set.h"
#include "kitchen/games/collecting_with_list/product_set.h"
#include "kitchen/stations/cold/collecting/fridge.h"
#include "kitchen/stations/cold/collecting/fridge_storyboards.h"
#include "kitchen/stations/cold/collecting/rack.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/run/checks.h"

namespace collecting_steps_test {

using enum Kitchen::ProductId;
using Kitchen::ProductId;

// Counts the products of each kind whose scene object has been switched off. With two buns of
// which one is inactive, the result is {Bun: 1}.
template <class Products>
std::map<ProductId, int> GoneOfEach(const Products& products) {
  std::map<ProductId, int> gone;
  // Active products add 0 here, which still creates their entry. So a kind of which nothing is
  // gone appears with 0, and callers can check that it was left alone.
  for (const auto& product : products) gone[product->ProductId()] += !product->Owner()->ActiveSelf();
  return gone;
}

TEST(CollectingSteps, TheWatchedHandTakesTwoProductsAndTheRestComesAlongBeforeTheFridgeFallsSilent) {
  // The floats are the local heights of the places that the hand emptied, in a multiset so that
  // two places at one height would count twice. The second row wants four products and still
  // expects two heights, since the others go without the hand. Bacon expects none.
  const std::pair<std::string, std::multiset<float>> cases[] = {
      {R"("_productsToCollectingOnShelves": ["MeatRed"], "_productsToCollectingOnDoor": ["Pickles"])", {0.92f, 1.22f}},
      {R"("_productsToCollectingOnShelves": ["MeatRed", "Lettuce", "Tomato"],
          "_productsToCollectingOnDoor": ["CheeseEmmental"])",
       {0.92f, 1.22f}},
      {R"("_productsToCollectingOnShelves": ["Tomato"])", {0.92f}},
      {R"("_productsToCollectingOnShelves": ["Bacon"])", {}}};
  for (const auto& [wanted, shelvesTakenFrom] : cases) {
    SCOPED_TRACE(wanted);
    KitchenGame game;
    // Each row holds the inside of the _collectingFridge object, so it must be complete key and
    // value pairs without the outer braces.
    game.Cook(R"({"_collectingFridge": {)" + wanted + R"(},
                  "_steps": ["C_Collecting_Start", "C_Collecting_Fridge_Shelves", "C_Kitchen_Introduce"]})");
    ASSERT_TRUE(game.Reaches("C_Collecting_Fridge_Shelves"));
    const auto fridge = game.Service<Kitchen::ICollectingHolder>()->Fridge();
    // Remembers where every shelf product hung before the hand moved anything. A changed parent is
    // later the sign that the hand took it.
    std::map<engine::SceneObject*, engine::SceneObject*> places;
    for (const auto& product : fridge->ShelvesSet()->Products()) {
      places[product->Owner()] = product->Owner()->Parent();
    }
    std::set<engine::SceneObject*> emptiedByHand;
    // The parents are compared on every poll and the emptied places are gathered in a set, so a
    // place counts once however long its product stays away. A product that is merely switched off
    // keeps its parent and does not count.
    ASSERT_TRUE(game.RunUntil(
        [&] {
          for (const auto& [product, place] : places) {
            if (product->Parent() != place) emptiedByHand.insert(place);
          }
          return game.steps.size() == 3;
        },
        20));
    std::multiset<float> shelves;
    for (const engine::SceneObject* place : emptiedByHand) shelves.insert(place->LocalPosition().y);
    EXPECT_EQ(shelves, shelvesTakenFrom);
    auto products = fridge->DoorSet()->Products();
    std::ranges::copy(fridge->ShelvesSet()->Products(), std::back_inserter(products));
    for (const auto& [kind, gone] : GoneOfEach(products)) {
      const std::string name = engine::EnumName(kind);
      // The name is searched together with its quotes, so a kind whose name is only a part of a
      // wanted one is not mistaken for it. For a wanted kind exactly one piece may go, however
      // many of it there are.
      EXPECT_EQ(gone, wanted.find("\"" + name + "\"") == std::string::npos ? 0 : 1) << name;
    }
    EXPECT_FALSE(game.Find("Chef")->ActiveSelf() || game.Find("Grabber")->ActiveSelf());
    EXPECT_FALSE(game.Find("FridgeInside")->ActiveSelf());
    EXPECT_FALSE(Rehearsal::SoundLoops().contains("s_Fridge.Drone_Loop"));
  }
}

TEST(CollectingSteps, DoorsThatMoveCalmlyAreSilentAndEachMoveTakesOverFromTheLast) {
  KitchenGame game;
  game.Cook(R"(["G_ColdProcessing_PickKnife"])");
  game.Run(0.1f);
  const auto fridge = game.Service<Kitchen::ICollectingHolder>()->Fridge();
  const engine::SceneObject* inside = game.Find("FridgeInside");
  fridge->OpenDoorsCalmly(1);
  game.Run(0.5f);
  fridge->CloseDoorsCalmly(0.2f);
  // The clock now stands 1.5 s after the opening began, past the 1 s that it would have taken, so
  // any leftover of it would have shown the inside again.
  game.Run(1);
  EXPECT_FALSE(inside->ActiveSelf()) << "the opening that was broken off must not show it again";

  fridge->CloseDoorsCalmly(1);
  fridge->OpenDoorsCalmly(0.2f);
  // Again longer than the 1 s closing that was replaced, so that a closing still at work would
  // have hidden the inside by now.
  game.Run(1.5f);
  EXPECT_TRUE(inside->ActiveSelf());
  EXPECT_FALSE(Rehearsal::SoundLoops().contains("s_Fridge.Drone_Loop"));
}

TEST(CollectingSteps, ShelvesAreToldApartByTheWidestGap) {
  struct Case {
    std::vector<float> heights;
    std::size_t below;  // 0: no split
  };
  // The first row sorts to 0, 0.05, 0.5, 0.55, whose widest gap of 0.45 leaves two below. In the
  // second the widest gap is 0.07, under the limit of 0.1, so there is no split. Two equal gaps
  // split at the lower one, and a gap of just 0.1 is wide enough.
  const Case cases[] = {{{0.55f, 0, 0.5f, 0.05f}, 2},
                        {{0, 0.05f, 0.12f}, 0},
                        {{0, 0.25f, 0.5f}, 1},
                        {{0, 0.1f}, 1},
                        {{1, 1, 1}, 0},
                        {{}, 0}};
  TestGame game;
  game.Open(R"({"objects": []})");
  for (const auto& [heights, below] : cases) {
    std::vector<engine::BoxCollider*> things, lower, upper;
    for (const float height : heights) {
      things.push_back(engine::SceneObject::Create("Thing")->Add<engine::BoxCollider>());
      things.back()->Owner()->SetPosition({0, height, 0});
    }
    EXPECT_EQ(Kitchen::Storyboards::Shelves::TrySplitByLargestYGap(things, 0.1f, lower, upper), below > 0);
    EXPECT_EQ(lower.size(), below);
    // Without a split both lists must stay empty, so the expected size is 0 and not the number of
    // things.
    EXPECT_EQ(upper.size(), below ? heights.size() - below : 0);
  }
}

TEST(CollectingSteps, TheWatchedRackPassesOverWhatItDoesNotHold) {
  KitchenGame game;
  game.Cook(R"({"_collectingRack": {"_productsToCollecting": ["Bun", "Flour"]},
                "_steps": ["C_Collecting_Start", "C_Collecting_Rack", "C_Kitchen_Introduce"]})");
  int takes = 0;
  bool handShown = false;
  ASSERT_TRUE(game.RunUntil(
      [&] {
        // exchange stores the new state and returns the old one, so takes grows by 1 only at the
        // poll where the hand turns from hidden to shown.
        const bool before = std::exchange(handShown, game.Find("Grabber")->ActiveSelf());
        takes += handShown && !before;
        return game.steps.size() == 3;
      },
      20));
  EXPECT_EQ(takes, 1);
  // The product that was passed over must not be remembered as the last one, though it stands last
  // in the recipe.
  EXPECT_EQ(game.Service<Kitchen::ICollectingHolder>()->LastProductId(), Bun);
  EXPECT_TRUE(game.log.Saw("Продукт с id Flour не найден в списке _products"));
}

TEST(CollectingSteps, OneOfEachProductLeavesTheWatchedRackThoughTheHandTakesOnlyTwo) {
  KitchenGame game;
  game.Cook(R"({"_burgerId": "Breakfast", "_collectingRack": {"_productsToCollecting": ["Egg", "GreenOnion", "Bun"]},
                "_steps": ["C_Collecting_Start", "C_Collecting_Rack", "C_Kitchen_Introduce"]})");
  ASSERT_TRUE(game.Reaches("C_Collecting_Rack"));
  const auto products = game.Service<Kitchen::ICollectingHolder>()->Rack()->ProductSet()->GetProducts();
  ASSERT_TRUE(game.Reaches("C_Kitchen_Introduce"));
  // The maps must be equal as a whole. A fourth kind on this rack would bring an entry of its own,
  // even with 0 gone, and fail the check.
  EXPECT_EQ(GoneOfEach(products), (std::map<ProductId, int>{{Egg, 1}, {GreenOnion, 1}, {Bun, 1}}));
}

TEST(CollectingSteps, TheRackThatTapsForTheChildEndsWhicheverProductComesFirst) {
  for (unsigned seed = 1; seed <= 4; ++seed) {
    KitchenGame game;
    // Seeded before the step is put on stage, so that each round starts from its own known random
    // sequence.
    engine::SeedRandom(seed);
    game.CookOnStage(R"({"name": "Old", "components": [
                          {"type": "Kitchen.Storyboards.CollectingRackCinemaOld", "_step": {"bars": "Show"}}]})",
                     R"(["Old"])");
    std::vector<ProductId> picked;
    game.Service<Kitchen::IGameplaysHolder>()->RackCollecting()->Init(
        App::BurgerId::Hamburger, {Bun, SauceKetchup}, nullptr, {&game, [&](ProductId id) { picked.push_back(id); }});
    EXPECT_TRUE(game.Finishes(10));
    // Two products are wanted and one is reported, yet the step has to finish.
    EXPECT_EQ(picked, std::vector{SauceKetchup}) << "the bun is not in the first group";
  }
}

}  // namespace collecting_steps_test
