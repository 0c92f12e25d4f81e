/*
 * Plays washing at the sink and the dividing of leaves with a product that is already in hand.
 * Picked cooks a recipe, gives the holder a raw product and supplies a simulated child, who either
 * plays on alone until a condition holds or makes single presses and taps. The tests then look at
 * the scene, the holder and the log to see what each station leaves behind.
 */
#include <gtest/gtest.h>

#include "engine/drawing/renderer.h"
#include "engine/physics/rigid_body.h"
#include "engine/platform/screen.h"
#include "gameplays/washing/washing_product.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/leaves/dividing_leafs.h"
#include "kitchen/stations/cold/sink/i_sink.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace sink_test {

using engine::SceneObject;
using Kitchen::ProductId;

/// The kitchen with a product in hand, as if the child had picked that.
struct Picked : KitchenGame {
  Picked(ProductId product, std::string_view recipe) {
    // Cook comes first, since the holder and the factory are services of the game that it starts.
    Cook(recipe);
    holder = Service<Kitchen::IColdProcessingHolder>();
    holder->RefreshProductView(product, Service<Kitchen::ProductsFactory>()->CreateRawProduct(product, nullptr));
  }

  Kitchen::IColdProcessingHolder* holder = nullptr;
  Rehearsal::Child child;
};

TEST(Sink, TwoWashingsPullTheHoseOnceAndLeaveNothingBehind) {
  Picked game(ProductId::Lettuce, R"(["C_ColdProcessing_Sink_Start", "G_ColdProcessing_Sink_RemovePart", "wash",
                                      "C_ColdProcessing_Sink_Start", "wash", "C_ColdProcessing_Start"])");
  int pulls = 0;
  bool pulling = false;
  ASSERT_TRUE(game.child.PlayUntil([&] {
    // Counts the moments at which the hose begins to be pulled, not the frames in which it is.
    // States of off, on, on, off add 1, because only the first "on" follows an "off".
    const bool before = std::exchange(pulling, game.Find("HosePulling")->ActiveInHierarchy());
    pulls += pulling && !before;
    // The size is checked first, so that back() is never called on an empty list.
    return game.steps.size() > 2 && game.steps.back() == "C_ColdProcessing_Start";
  }));

  EXPECT_EQ(pulls, 1);
  EXPECT_TRUE(game.Find("RestingHead")->ActiveInHierarchy());
  EXPECT_EQ(game.Find("SinkStation")->GetInChildren<Gameplays::Washing::WashingProduct>(), nullptr);
  EXPECT_EQ(game.Find("SinkStation")->GetInChildren<engine::RigidBody>(), nullptr) << "dirt is still falling";
  // The part removed in the first visit must not come back with the second washing.
  EXPECT_FALSE(game.Find("Stalk")->ActiveInHierarchy());
  const SceneObject* washed = game.holder->CurrentProductView()->Owner();
  EXPECT_TRUE(washed->ActiveInHierarchy());
  // The washed product has to be back on the deck's waypoint, within two millimetres, and not
  // merely visible somewhere.
  EXPECT_LT(glm::distance(washed->Position(), game.holder->Deck()->DeckWp()->Position()), 0.002f);
}

TEST(Sink, AGloveShowsTheWashingUntilTheChildBegins) {
  Picked game(ProductId::Tomato, R"(["C_ColdProcessing_Sink_Start", "G_ColdProcessing_Sink_Washing"])");
  const SceneObject& stream = *game.Find("WashingGameplay")->FindAnywhere("Stream");
  const auto isGloveShown = [&] {
    const auto product = game.holder->Sink()->CurrentProduct();
    // There may be no product in the sink yet, so the pointer is tested before the glove is looked
    // up.
    return product && product->Owner()->FindAnywhere("Glove")->ActiveInHierarchy();
  };
  ASSERT_TRUE(game.RunUntil(isGloveShown));
  // By hand: the child's own strokes are whole, and the water is off again after each.
  game.child.Press({engine::Screen::Width() / 2, engine::Screen::Height() / 2});
  game.child.Wait(0.3f);
  EXPECT_TRUE(stream.ActiveInHierarchy());
  EXPECT_FALSE(isGloveShown());
}

TEST(Sink, ShakingAProductThatDoesNotSpinEndsAtOnce) {
  Picked game(ProductId::Tomato, R"(["C_ColdProcessing_Sink_Start", "G_ColdProcessing_Sink_Washing"])");
  ASSERT_TRUE(game.child.PlayUntil([&] {
    const auto product = game.holder->Sink()->CurrentProduct();
    return product && product->IsSpinning();
  }));
  // The test stops the spin itself, with nobody to call back, while the washing still goes on. The
  // child must then be able to finish although the product no longer turns.
  game.holder->Sink()->CurrentProduct()->StopRotationSmoothly({}, 0.1f);

  EXPECT_TRUE(game.child.PlayUntil([&] { return game.IsFinished(); }));
}

TEST(Leaves, TappedLeavesLieFlatOnThePlateAndThenNoneIsLeft) {
  Picked game(ProductId::Lettuce, R"(["G_ColdProcessing_DividingLeafs", "C_ColdProcessing_Start"])");
  for (int leaf = 0; leaf < 3; ++leaf) {
    game.child.Wait(1.5f);
    // The tap aims six centimetres above the waypoint of the head. The wait before each tap gives
    // the previous leaf time to get to the plate.
    game.child.Tap(Rehearsal::OnScreen(game.Find("HeadWp")->Position() + engine::vec3(0, 0.06f, 0)));
  }
  ASSERT_TRUE(game.Reaches("C_ColdProcessing_Start"));

  const engine::Ref<SceneObject> plate = game.holder->ProcessedProduct();
  const auto leaves = plate->GetAllInChildren<Gameplays::DragNDrop::DragObject>();
  EXPECT_EQ(leaves.size(), 3u);
  for (const auto* leaf : leaves) {
    // An upward component above 0.98 allows a tilt of about 11 degrees at most, so a leaf that
    // stands or leans on another one fails.
    EXPECT_GT(leaf->Owner()->GetInChildren<engine::Renderer>()->Owner()->Up().y, 0.98f) << leaf->Owner()->Name();
  }

  // All three leaves are used up, so asking for one more leaf or one more place must give null and
  // a line in the log, not a crash.
  EXPECT_FALSE(game.holder->DividingLeafs()->DragNDrop()->DragObject());
  EXPECT_FALSE(game.holder->DividingLeafs()->DragNDrop()->PlateWp());
  EXPECT_TRUE(game.log.Saw("no leaf is left"));
  EXPECT_TRUE(game.log.Saw("no place on the plate is left"));
}

}  // namespace sink_test
