/*
 * Runs the cold table from the hub, where a product is chosen, through the steps of its branch to
 * the hand-over to the grill. Tests of the hub load it with LoadHub and call it directly, while
 * tests of a branch use Prepare to leave a single product on the table and PlayTo to let the child
 * play up to a named step. Sets and scenes made for a test are registered under the names the
 * kitchen looks up, so this has to come before Cook. Much of the outcome is read from the cold
 * processing holder, whose current view changes as the food is worked on.
 */
#include <gtest/gtest.h>

#include "engine/cameras/virtual_camera.h"
#include "engine/data/assets.h"
#include "engine/physics/rigid_body.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/hub/cold_processing_hub.h"
#include "kitchen/stations/cold/pouring/pouring_knife_cinema.h"
#include "kitchen/stations/phases/cold_processing_holder.h"
#include "kitchen/stations/phases/collecting_holder.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace {

using engine::Concat;
using engine::SceneObject;
using engine::vec3;
using Kitchen::ProductId;

/// The real kitchen with a child at the cold table.
class ColdTable : public testing::Test {
 protected:
  /// The only product on the table goes through these steps; the hub's set is made for it.
  void Prepare(const char* product, const char* onTable, const char* steps, const char* more = "") {
    // The product is named both in this set and as the key of the branch below, and the two must
    // agree, because the hub leaves out a branch whose product the set lacks.
    engine::Resources::AddData("[HubSet]Hamburger", Concat(R"({"template": "kitchen/stations/cold/hub/hub_set",
        "components": [{"type": "Kitchen.ColdProcessingHub.ProductsSet", "_products": [")",
                                                           product, R"("]}],
        "children": [{"template": ")",
                                                           onTable, R"("}]})"));
    // The steps go into the array as they are, so they must be quoted names with commas between
    // them. The text in more stands before another field and has to be empty or end with a comma.
    game.Cook(Concat(R"({"_coldProcessingEnd": "C_ColdProcessing_End", )", more,
                     R"("_coldProcessingHub": {"hub": "G_ColdProcessing_Hub", "branches": {")", product, "\": [", steps,
                     "]}}}"));
  }
  /// Gives the kitchen a step "Trial" with these fields and, after a cut to "TrialCamera", these beats.
  static void AddTrialStep(const char* type, const char* fields, const char* beats) {
    // This replaces the whole kitchen scene, so it has to be called before Prepare, which cooks
    // it. The type is only the part after "Kitchen.Storyboards.ColdProcessing.", and both fields
    // and beats follow a comma, so neither may be empty.
    engine::Resources::AddData("scenes/KitchenBurger", Concat(R"({"objects": [
        {"template": "kitchen/stage", "components": [
          {"type": "Kitchen.Installer", "_collectingHolder": "CollectingPhase", "_servingHolder": "ServingPhase",
           "_coldProcessingHolder": "ColdProcessingPhase", "_hotProcessingHolder": "HotProcessingPhase",
           "_buildingBurgerHolder": "BuildingBurgerPhase"}]},
        {"template": "kitchen/room/burger_kitchen"}, {"template": "kitchen/stations/phases"},
        {"name": "TrialCamera", "active": false, "components": [{"type": "engine.VirtualCamera"}]},
        {"name": "Trial", "components": [{"_step": {"bars": "Show"}, "type": "Kitchen.Storyboards.ColdProcessing.)",
                                                              type, "\", ", fields, R"(},
          {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"cut": "TrialCamera"}, )",
                                                              beats, "]}]}]}"));
  }
  bool PlayTo(const std::string& step) {
    // The whole list of steps is searched, not just its end, so a step that has already come
    // counts as reached at once.
    return child.PlayUntil([&] { return std::ranges::count(game.steps, step) > 0; });
  }

  Kitchen::IColdProcessingHolder& Holder() { return *game.Service<Kitchen::IColdProcessingHolder>(); }
  // Looked up anew on each call, since peeling or tipping puts another view in place of the old
  // one. A test that needs the earlier object must keep its pointer before playing on.
  SceneObject* View() { return Holder().CurrentProductView()->Owner(); }
  bool IsOnBoard(const SceneObject* product) {
    return product->ActiveInHierarchy() &&
           glm::distance(product->Position(), Holder().Deck()->DeckWp()->Position()) < 0.001f;
  }
  // The loader counts its calls, which shows whether the hub loads a set again or keeps the one it
  // has. The products are taken by value, so the caller's list is still whole after the move.
  void LoadHub(App::BurgerId burger, std::vector<ProductId> products, bool centred) {
    const auto load = [this](App::BurgerId id, SceneObject* parent) {
      ++loads;
      return game.Service<Kitchen::SetsFactory>()->LoadColdProcessingHubSet(id, parent);
    };
    Holder().Hub()->Init(load, burger, std::move(products), centred);
  }

  KitchenGame game;
  Rehearsal::Child child;
  int loads = 0;
};

TEST_F(ColdTable, TheLastThreeProductsMoveToTheMiddle) {
  game.Cook(R"(["C_ColdProcessing_Start"])");
  std::vector left{ProductId::CheeseEmmental, ProductId::Bun, ProductId::Lettuce, ProductId::MeatRed,
                   ProductId::Tomato};
  const SceneObject* table = game.Find("ColdHub");
  // Where the tomato, which is picked last, stands among five, four, three, two and alone.
  for (const vec3 place : {vec3(0.105f, 0, -0.08f), {0.105f, 0, -0.08f}, {0.19f, 0, 0}, {0.11f, 0, 0}, vec3(0)}) {
    SCOPED_TRACE(left.size());
    LoadHub(App::BurgerId::BigTasty, left, true);
    const auto offered = Holder().Hub()->GetProductsInputItems();
    ASSERT_EQ(offered.size(), left.size());
    // The tomato is last in the list and so last on offer, and its place is measured from the
    // table, wherever that stands in the room.
    EXPECT_LT(glm::distance(table->ToLocal(offered.back().first->Root()->Position()), place), 0.001f);
    EXPECT_TRUE(Holder().Hub()->GetMaskotSettings()->MaskotWP());
    // The hub and the list both lose their first product here, so that the next Init asks for just
    // what is still on the table.
    Holder().Hub()->PickProduct(offered.front().first);
    left.erase(left.begin());
  }
  // Five calls of Init for the same burger may load its set only once.
  EXPECT_EQ(loads, 1);
  // The mascot's settings are there as long as a product is left, and null after the last one is
  // picked, so callers have to check.
  EXPECT_FALSE(Holder().Hub()->GetMaskotSettings());
}

TEST_F(ColdTable, AProductWithoutABranchIsNeitherOfferedNorMoved) {
  game.Cook(R"(["C_ColdProcessing_Start"])");
  LoadHub(App::BurgerId::Hamburger, {ProductId::Pickles}, true);
  // The logged text says that the numbers of products don't match. Although centring is asked for,
  // the lone product then keeps its x of 0.19 and isn't moved to the middle as the lone tomato is.
  EXPECT_TRUE(game.log.Saw("Несовпадение количества продуктов"));
  const auto offered = Holder().Hub()->GetProductsInputItems();
  ASSERT_EQ(offered.size(), 1u);
  EXPECT_FLOAT_EQ(offered[0].first->Root()->LocalPosition().x, 0.19f);
}

TEST_F(ColdTable, TheHandPutsTheLastProductInItsPlaceAndLeaves) {
  game.Cook(R"(["C_ColdProcessing_Start", "C_ColdProcessing_Start", "C_ColdProcessing_Start"])");  // time for the hand
  LoadHub(App::BurgerId::Hamburger, {ProductId::Bun}, false);
  const engine::Ref<SceneObject> bun = Holder().Hub()->GetProductsInputItems().at(0).first->Root();
  // Noted before the animation starts, because the hand lifts the bun away from here and has to
  // bring it back.
  const vec3 place = bun->Position();
  const engine::Ref<SceneObject> hand = game.Find("PuttingHand");

  // Ketchup isn't among the loaded products, so the hand must not appear for it.
  Holder().Hub()->PlayStartAnimation(ProductId::SauceKetchup);
  EXPECT_FALSE(hand->ActiveSelf());
  Holder().Hub()->PlayStartAnimation(ProductId::Bun);
  game.Run(0.05f);
  EXPECT_GT(bun->Position().y, place.y + 0.1f);
  ASSERT_TRUE(game.RunUntil([&] { return !hand->ActiveSelf(); }));
  EXPECT_TRUE(bun->ActiveInHierarchy());
  EXPECT_LT(glm::distance(bun->Position(), place), 0.001f);
}

TEST_F(ColdTable, TheHandBringsAnotherProductOfTheRackWhenTheLastOneIsNotForTheTable) {
  // Onion has a branch and is brought itself. SauceMustard has none, so the bun comes instead,
  // which is on the rack and has a branch; MeatRed has a branch but isn't on the rack.
  for (const auto& [last, brought] : {std::pair(ProductId::Onion, "Onion"), {ProductId::SauceMustard, "Bun"}}) {
    SCOPED_TRACE(brought);
    engine::Resources::AddData("[HubSet]Hamburger", R"({"template": "[HubSet]Cheeseburger"})");
    game.Cook(R"({"_collectingRack": {"_productsToCollecting": ["SauceMustard", "Onion", "Bun"]},
        "_collectingEnd": "C_Collecting_End", "_coldProcessingHub": {"hub": "G_ColdProcessing_Hub",
        "branches": {"MeatRed": "patty", "Bun": "bun", "Onion": "rings"}}})");
    // The last product has to be known before the collecting ends, as the hand chooses by it what
    // to bring.
    game.Service<Kitchen::ICollectingHolder>()->SetLastProductId(last);
    ASSERT_TRUE(game.Reaches("C_Collecting_End"));
    game.Run(0.3f);
    const SceneObject* held = game.Find("PuttingHand")->FindAnywhere(brought);
    EXPECT_TRUE(held && held->ActiveInHierarchy());
  }
}

TEST_F(ColdTable, ABranchWhoseProductTheSetLacksIsLeftOut) {
  game.Cook(R"({"_coldProcessingHub": {"hub": "G_ColdProcessing_Hub",
      "branches": {"Onion": "rings", "Bun": "bun", "MeatRed": "patty", "Pickles": "pickles"}}})");
  EXPECT_TRUE(child.PlayUntil([&] { return game.IsFinished(); }, 120));
  // Of the four branches Onion drops out, so the hub comes up three times, once for each product
  // that is left.
  EXPECT_EQ(std::ranges::count(game.steps, "G_ColdProcessing_Hub"), 3);
  EXPECT_TRUE(game.log.Saw("offers no Onion"));
}

TEST_F(ColdTable, AStepTellsItsCamerasWhereTheFoodIs) {
  struct Case {
    const char *type, *fields, *beats, *before, *followed;
  };
  const char* const follows = R"("_followCameras": ["TrialCamera"])";
  const char* const cameras = R"("_cameras": ["TrialCamera"])";
  // Each row gives the step's type, fields and beats, the steps that must run before it and the
  // object to follow. For the second row the branch becomes "G_ColdProcessing_RemovePart",
  // "Trial".
  for (const Case& one :
       {Case{"StartCharacterPick", follows, R"({"await": ".:Grab"})", "", "FetchFocus"},
        {"CuttingPiecesCinemaSecond", follows, R"({"delay": 1})", R"("G_ColdProcessing_RemovePart", )", "TableDeck"},
        {"PeelingUniversalSequence", cameras, R"({"delay": 1})", "", "PeelingUniversal"},
        {"PouringKnife.PouringKnifeCinemaStoryboard", cameras, R"({"do": ".:SetCamerasFollow"}, {"delay": 1})",
         R"("G_ColdProcessing_RemovePart", "C_ColdProcessing_CuttingPieces", )", "CinemaKnifePouring"}}) {
    SCOPED_TRACE(one.type);
    AddTrialStep(one.type, one.fields, one.beats);
    // The joined text is a temporary that lives until this call returns, so Prepare may read the
    // pointer but not keep it.
    Prepare("Onion", "onion_on_table", Concat(one.before, R"("Trial")").c_str());
    ASSERT_TRUE(PlayTo("Trial"));
    game.Run(0.2f);
    const SceneObject* followed = game.Get<engine::VirtualCamera>("TrialCamera")->Follow();
    ASSERT_TRUE(followed);
    const SceneObject* expected = game.Find(one.followed);
    // The camera may follow the named object or something within it, such as a point on the food.
    EXPECT_TRUE(followed == expected || followed->IsInside(expected)) << followed->Name();
  }
}

TEST_F(ColdTable, TheWatchedPouringCanWaitForTheEndOfAClip) {
  AddTrialStep("PouringKnife.PouringKnifeCinemaStoryboard", R"("_cameras": [])",
               R"({"await": ".:WaitForAnimationCallback"})");
  Prepare("Pickles", "pickles_on_table", R"("C_ColdProcessing_CuttingPieces", "Trial", "C_ColdProcessing_End_Zoom")");
  ASSERT_TRUE(PlayTo("Trial"));
  // Far longer than a frame, to show that the step really waits for the callback and doesn't end
  // by itself.
  game.Run(3);
  EXPECT_EQ(game.steps.back(), "Trial");
  game.Get<Kitchen::Cold::PouringKnifeCinema>("CinemaKnifePouring")->EndAnimationCallback();
  EXPECT_TRUE(game.Reaches("C_ColdProcessing_End_Zoom", 0.1f));
}

TEST_F(ColdTable, EveryWayToTheBoardEndsOnIt) {
  for (const char* start : {"Deck", "Character", "CharacterPick"}) {
    SCOPED_TRACE(start);
    Prepare("MeatRed", "meat_on_table",
            Concat("\"C_ColdProcessing_Start_", start, R"(", "C_ColdProcessing_End_Zoom")").c_str());
    ASSERT_TRUE(PlayTo("C_ColdProcessing_End_Zoom"));
    game.Run(0.5f);
    EXPECT_TRUE(IsOnBoard(View()));
    EXPECT_TRUE(Holder().Deck()->DeckTransform()->ActiveSelf());
  }
}

TEST_F(ColdTable, EitherPeelingLeavesAnOnionOnTheBoardThatIsHalvedAtItsOwnHeight) {
  // The second way takes three steps, throwing, peeling in the air and catching, and has to leave
  // the same result as the taps.
  for (const char* peel :
       {R"("G_ColdProcessing_PeelByTaps")", R"("throw", "G_ColdProcessing_PeelInTheAir", "C_ColdProcessing_Catch")"}) {
    SCOPED_TRACE(peel);
    Prepare(
        "Onion", "onion_on_table",
        Concat(R"("C_ColdProcessing_Start_Deck", )", peel, R"(, "halve_onion", "C_ColdProcessing_End_Zoom")").c_str());
    ASSERT_TRUE(PlayTo("C_ColdProcessing_Start_Deck"));
    // Kept now because View() gives the peeled onion's object later, and this one has to be gone
    // by then.
    const SceneObject* unpeeled = View();
    ASSERT_TRUE(PlayTo("C_ColdProcessing_End_Zoom"));

    EXPECT_FALSE(unpeeled->ActiveInHierarchy());
    EXPECT_TRUE(IsOnBoard(View()));
    EXPECT_EQ(Holder().CurrentProductId(), ProductId::OnionHalf);
    EXPECT_EQ(Holder().ProcessedProduct().Get(), View());
    // The knife is compared with the slicing point of the present view, so hands left at a height
    // fit for another product would fail here.
    EXPECT_NEAR(game.Find("HalvingHands")->Find("KnifeRoot")->Position().y,
                Holder().CurrentProductView()->SliceHorizontalWp()->Position().y, 0.0001f);
    EXPECT_EQ(child.Complaints(), "");
  }
}

TEST_F(ColdTable, ThePickleIsTippedIntoABowlThatStaysUntilTheProductIsDone) {
  Prepare("Pickles", "pickles_on_table",
          R"("C_ColdProcessing_Start_Deck", "G_ColdProcessing_JarOpen", "slice", "tip", "C_ColdProcessing_End_Zoom")");
  ASSERT_TRUE(PlayTo("G_ColdProcessing_JarOpen"));
  const SceneObject* jar = View();
  ASSERT_TRUE(PlayTo("C_ColdProcessing_End_Zoom"));
  EXPECT_FALSE(jar->ActiveInHierarchy());
  EXPECT_NE(View(), jar);

  game.Run(1);
  // For the pickle the processed product is the bowl. It is held on its own, since the bowl is
  // looked at again after the branch has gone on.
  const engine::Ref<SceneObject> bowl = Holder().ProcessedProduct();
  ASSERT_TRUE(bowl->ActiveInHierarchy());
  // The slices lie under the bowl's last child, so anything added to the bowl behind them would
  // break this search.
  const auto slices = bowl->Children().back()->GetAllInChildren<engine::RigidBody>();
  EXPECT_EQ(slices.size(), 4u);
  for (const engine::RigidBody* slice : slices) {
    EXPECT_LT(glm::distance(slice->Owner()->Position(), bowl->Position()), 0.125f);
  }
  // The bowl has to outlast End_Zoom and may go only with this step, which Prepare sets as the end
  // of cold processing.
  ASSERT_TRUE(PlayTo("C_ColdProcessing_End"));
  EXPECT_FALSE(bowl->ActiveInHierarchy());
}

TEST_F(ColdTable, AllThatIsPreparedStaysUntilTheGrillHasIt) {
  engine::Resources::AddData("scenes/KitchenBurger", [] {
    std::string scene = engine::ResolvedData("scenes/KitchenBurger").ToText();
    // The new object goes right behind the first bracket, which has to be the one that opens the
    // object list. Its closing comma needs another object after it. The edited text is returned by
    // value, so it outlives the local string.
    return scene.insert(scene.find('[') + 1, R"({"name": "C_HOTPROCESSING_GRILL_OVERVIEWPRODUCTS", "components": [
        {"type": "Kitchen.SimpleCinemaStoryBoard", "_step": {"bars": "Show"}},
        {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"cut": "HubShot"}, {"delay": 1}]}]},)");
  }());
  game.Cook(R"(["C_ColdProcessing_End", "C_ColdProcessing_Start", "C_HOTPROCESSING_GRILL_OVERVIEWPRODUCTS"])");
  ASSERT_TRUE(game.Reaches("C_ColdProcessing_Start"));
  game.Run(0.5f);
  // The set has to survive the step after the cold ending and may vanish only when the grill's
  // overview begins.
  const SceneObject* set = game.Find("ColdEnding")->Child(0);
  EXPECT_TRUE(set->ActiveInHierarchy());
  ASSERT_TRUE(game.Reaches("C_HOTPROCESSING_GRILL_OVERVIEWPRODUCTS"));
  EXPECT_FALSE(set->ActiveInHierarchy());
}

}  // namespace
