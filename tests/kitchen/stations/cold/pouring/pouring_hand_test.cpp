/*
 * Follows four tomato slices from the board into a bowl and checks that a hand holds them on both
 * sides of the handover. The board and the bowl each have slices of their own, so the test
 * compares the last frame of the first set with the first frame of the second, and then lets the
 * slices fall.
 */
#include <gtest/gtest.h>

#include "engine/drawing/renderer.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "tests/kit/kitchen_game.h"

namespace {

using engine::SceneObject;
using engine::vec3;
using Kitchen::ProductId;

TEST(PouringHand, TheSlicesLeaveTheBoardInAHandAndFallIntoTheBowlFromOne) {
  KitchenGame game;
  game.Cook(R"(["C_ColdProcessing_PouringHand"])");
  // The recipe has no step that picks a product, so the tomato is put in place by hand before the
  // pouring step is reached.
  game.Service<Kitchen::IColdProcessingHolder>()->RefreshProductView(
      ProductId::Tomato, game.Service<Kitchen::ProductsFactory>()->CreateRawProduct(ProductId::Tomato, nullptr));
  ASSERT_TRUE(game.Reaches("C_ColdProcessing_PouringHand"));

  const auto slices = [](const SceneObject* food) {
    std::vector<vec3> middles;
    for (const char* name : {"Slice1", "Slice2", "Slice3", "Slice4"}) {
      // The centre of the drawn mesh is measured, not the position of the named object, which may
      // lie elsewhere.
      middles.push_back(food->FindAnywhere(name)->GetInChildren<engine::MeshRenderer>()->GetBounds().Center());
    }
    return middles;
  };
  const auto expectHeld = [](const std::vector<vec3>& middles, const SceneObject* hand) {
    for (const vec3 middle : middles) EXPECT_LT(glm::distance(middle, hand->Position()), 0.07f);
  };

  const SceneObject* bowl = game.Find("HandPouring")->Find("Bowl");
  const SceneObject* board = game.Service<Kitchen::IColdProcessingHolder>()->Deck()->DeckWp().Get();
  std::vector<vec3> onBoard;
  ASSERT_TRUE(game.RunUntil(
      [&] {
        // Returning before the update keeps onBoard at the last frame in which the bowl was still
        // hidden.
        if (bowl->ActiveInHierarchy()) return true;
        onBoard = slices(board);
        return false;
      },
      3));
  expectHeld(onBoard, game.Find("GatheringHand"));
  expectHeld(slices(bowl), bowl->Find("DroppingHand/Hand"));

  game.Run(1);
  for (const vec3 middle : slices(bowl)) EXPECT_LT(glm::distance(middle, bowl->Position()), 0.06f);
}

}  // namespace
