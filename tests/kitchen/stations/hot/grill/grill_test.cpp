/*
 * Checks the grill in two ways: by cooking whole recipes in the real kitchen, and by opening small
 * scenes with just the tongs, cheese or hands under test. In the first way a test may replace the
 * burger's sets, then calls Cook, plays up to a step and reads positions and browning from the
 * products on the grate. In the second it calls a part directly, lets time run and counts its
 * reports or samples its meshes while it moves. Sets must be replaced before Cook.
 */
#include "kitchen/stations/hot/grill/grill.h"

#include <gtest/gtest.h>

#include "engine/animation/animator.h"
#include "engine/data/assets.h"
#include "engine/drawing/material.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/effects/particles.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/products/universal_product.h"
#include "kitchen/stations/hot/common/prepare_animation_transforms.h"
#include "kitchen/stations/hot/grill/grilling_set.h"
#include "kitchen/stations/hot/grill/hands/cheese_place_to_cutlet.h"
#include "kitchen/stations/hot/grill/hands/forceps_for_turning.h"
#include "kitchen/stations/hot/grill/hands/salting.h"
#include "kitchen/stations/hot/grill/raw_products.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"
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

/// The grill in the real kitchen, with the Hamburger's sets unless a test brings its own.
struct GrillGame : KitchenGame {
  // Stores the JSON under the name of the Hamburger's own set, so the kitchen finds it in place of
  // the usual one. The tag "[GrillingSet]" gives
  // "kitchen/recipes/hamburger/[GrillingSet]Hamburger".
  void UseSet(const std::string& tag, std::string_view text) {
    engine::Resources::AddData("kitchen/recipes/hamburger/" + tag + "Hamburger", text);
  }
  // Builds a raw set from the common template with the given product as its child "First". The
  // product is a path below kitchen/products, such as "salt/salt_at_grill".
  void BringToTheGrill(const std::string& product) {
    UseSet("[RawProductsSet]", R"({"template": "kitchen/stations/hot/grill/sets/raw_set",
      "children": [{"name": "First", "template": "kitchen/products/)" +
                                   product + R"("}]})");
  }
  // Looks through all the steps reached so far, so a step that is already past counts too. It
  // returns false when the limit of 90 runs out first.
  bool PlayTo(const std::string& step) {
    return child.PlayUntil([&] { return std::ranges::count(steps, step) > 0; }, 90);
  }
  bool PlayThrough() {
    return child.PlayUntil([&] { return IsFinished(); }, 90);
  }
  Ref<IGrilling> Grate() { return Get<Grill>("Grill")->Grilling(); }
  // The product must be on the grate, as it is used without a check. Take the part for granted
  // only if the template is known to have it.
  SceneObject* PartOf(ProductId product, const char* name) {
    return Grate()->GetProduct(product)->Root()->FindAnywhere(name);
  }
  // Reads the progress from the renderer's own material, so products that share a look can still
  // differ in browning.
  float Browning(ProductId product, const char* mesh) {
    return PartOf(product, mesh)->Get<engine::MeshRenderer>()->OwnMaterial().GetFloat("_GrillProgress");
  }

  Rehearsal::Child child{30};
};

TEST(Grill, OnlyPepperLeavesSpecks) {
  for (const std::string mill : {"salt", "pepper"}) {
    // A new game for each mill, because the set of raw products is chosen before the cooking
    // starts.
    GrillGame game;
    game.BringToTheGrill(mill + "/" + mill + "_at_grill");
    game.Cook(R"(["heat", "place", ")" + mill + R"(", "sizzle"])");
    ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_Grilling"));
    for (const char* specks : {"Specks1", "Specks3"}) {
      // The specks are part of the patty in both cases. With salt they have to be there but stay
      // hidden.
      EXPECT_EQ(game.PartOf(ProductId::Cutlet, specks)->ActiveInHierarchy(), mill == "pepper") << mill;
    }
  }
}

TEST(Grill, EachProductBrownsInItsTurnAndThePattyEndsOnTheBun) {
  GrillGame game;
  game.Cook(R"(["grill_hamburger"])");
  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_Grilling"));
  EXPECT_EQ(game.Browning(ProductId::Cutlet, "Patty"), 0);
  game.Run(3);
  // After 3 seconds the patty has stopped at the value of its first stage, while the bun has not
  // begun to brown.
  EXPECT_FLOAT_EQ(game.Browning(ProductId::Cutlet, "Patty"),
                  game.Grate()->GetProduct(ProductId::Cutlet)->GrillingStep1());
  EXPECT_EQ(game.Browning(ProductId::BunBottom, "Toast"), 0);
  for (const ProductId unmarked : {ProductId::Cutlet, ProductId::BunBottom}) {
    const SceneObject* marks = game.PartOf(unmarked, "Marks");
    // Asks for the renderer as well, so that marks without a mesh do not pass as marks that are
    // merely hidden.
    EXPECT_TRUE(marks->Get<engine::MeshRenderer>() && !marks->ActiveSelf()) << engine::EnumName(unmarked);
  }

  ASSERT_TRUE(game.PlayTo("G_HotProcessing_Grill_Turn"));
  EXPECT_EQ(game.Browning(ProductId::BunBottom, "Toast"), 1);
  // The bun is done before the patty is turned. The patty reaches 1 only after its second side has
  // been on the grate.
  EXPECT_LT(game.Browning(ProductId::Cutlet, "Patty"), 1);
  EXPECT_TRUE(game.PartOf(ProductId::Cutlet, "Marks")->ActiveSelf());

  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_End"));
  EXPECT_EQ(game.Browning(ProductId::Cutlet, "Patty"), 1);
  const SceneObject* patty = game.Grate()->GetProduct(ProductId::Cutlet)->Root();
  const SceneObject* bun = game.Grate()->GetProduct(ProductId::BunBottom)->Root();
  // An up vector that points down shows that the patty still lies on its turned side when it rests
  // on the bun.
  EXPECT_NEAR(patty->Up().y, -1, 0.001f);
  EXPECT_LT(glm::distance(patty->Position(), bun->Position() + vec3(0, 0.021f, 0)), 0.002f);  // both origins are on top
  EXPECT_LT((bun->Rotation() * engine::kUp).y, -0.99f) << "the toasted side is up";
}

// Gives every product the name "Food", so the tests can run the same code for different products.
void OpenForcepsAndFood(TestGame& game, const std::string& product) {
  game.Open(R"({"objects": [{"template": "kitchen/stations/hot/grill/hands/forceps_for_turning"},
    {"template": "[Grilled])" +
            product + R"(", "name": "Food"}]})");
}

TEST(Grill, NoJawSinksIntoThePattyThatIsTossed) {
  for (const std::string patty : {"Cutlet", "FlattedMeatballFirst"}) {
    SCOPED_TRACE(patty);
    TestGame game(TestGame::With::GameResources);
    OpenForcepsAndFood(game, patty);
    const auto* meat = game.Find("Food")->FindAnywhere("Patty")->Get<engine::MeshRenderer>();
    // These bounds are in the mesh's own space, which is why the corners of the jaws are brought
    // into that space below. The check then holds however the patty tumbles.
    const engine::Bounds& bounds = meat->GetMesh()->GetBounds();
    auto* tongs = game.Get<ForcepsForTurning>("ForcepsForTurning");
    bool turned = false;
    // Ties the callback to the tongs and lets the loop below know when the turn is over.
    const engine::Action<> end{tongs, [&] { turned = true; }};
    tongs->TurnProduct(game.Get<SimpleGrilledProduct>("Food"), end);
    float deepest = 0;
    EXPECT_TRUE(game.RunUntil([&] {
      for (const char* name : {"UpperJaw", "LowerJaw"}) {
        const auto* jaw = tongs->Owner()->FindAnywhere(name)->Get<engine::MeshRenderer>();
        for (const vec3& corner : jaw->GetMesh()->Data().positions) {
          const vec3 at = meat->Owner()->ToLocal(jaw->Owner()->ToWorld(corner));
          // The distance to the nearer of the two flat sides. It is negative for a point above or
          // below the patty.
          const float belowSkin = std::min(at.y - bounds.min.y, bounds.max.y - at.y);
          // Treats the patty as a round disc and takes the smallest way out. With a half height of
          // 0.01 and a radius of 0.05, a corner at height 0.007 and 0.03 from the axis is 0.003
          // deep. A corner outside gives a negative value and leaves deepest as it is.
          deepest = std::max(deepest, std::min(belowSkin, bounds.max.x - std::hypot(at.x, at.z)));
        }
      }
      return turned;
    }));
    EXPECT_LT(deepest, 0.005f);
  }
}

TEST(Grill, WhatHangsFromTheTongsKeepsAboveTheGrateAndLiesOnItsOtherSideWhereItLay) {
  for (const std::string id : {"Bacon", "Shrimp"}) {
    SCOPED_TRACE(id);
    TestGame game(TestGame::With::GameResources);
    OpenForcepsAndFood(game, id);
    SceneObject* food = game.Find("Food")->FindAnywhere("Look");
    // Finds the world box around all the mesh corners of a part, as it is posed at that moment.
    const auto extentOf = [](SceneObject* part) {
      // The start values are the wrong way round on purpose, so that corners replace them. This
      // works for food near the origin, where a part has corners below 1 and above -1 on each
      // axis.
      vec3 low(1), high(-1);
      for (const auto* mesh : part->GetAllInChildren<engine::MeshRenderer>()) {
        for (const vec3& corner : mesh->GetMesh()->Data().positions) {
          const vec3 at = mesh->Owner()->ToWorld(corner);
          low = glm::min(low, at), high = glm::max(high, at);
        }
      }
      return std::pair(low, high);
    };
    // The box before the turn, against which the lowest point on the way and the final place are
    // compared.
    const auto [low, high] = extentOf(food);
    auto* tongs = game.Get<ForcepsForTurning>("ForcepsForTurning");
    bool turned = false;
    tongs->TurnProduct(game.Get<SimpleGrilledProduct>("Food"), {tongs, [&] { turned = true; }});
    float lowest = 1, tallest = 0, belowTheJaws = 0;
    EXPECT_TRUE(game.RunUntil([&] {
      const auto [bottom, top] = extentOf(food);
      lowest = std::min(lowest, bottom.y);
      // Only the moment when the food hangs longest is judged, so belowTheJaws starts again from 0
      // whenever a greater height is found.
      if (top.y - bottom.y > tallest) {
        tallest = top.y - bottom.y, belowTheJaws = 0;
        for (SceneObject* piece : food->Children()) {
          // Compares the top of each piece with the top of the whole. If the tops are at 0.30,
          // 0.29 and 0.25, the result is 0.05, and the third piece hangs too low to be held by the
          // jaws.
          belowTheJaws = std::max(belowTheJaws, top.y - extentOf(piece).second.y);
        }
      }
      return turned;
    }));
    EXPECT_GT(lowest, low.y - 0.003f);
    // Proves that the food really hung down, since a product that was turned while flat would pass
    // the other checks.
    EXPECT_GT(tallest, 0.1f);
    EXPECT_LT(belowTheJaws, 0.015f) << "a piece hangs from another, not from the tongs";
    const auto [restingLow, restingHigh] = extentOf(food);
    // Comparing both corners of the box checks the place and the size together, so the food may
    // neither shift nor stay stretched.
    EXPECT_LT(glm::distance(restingLow, low), 0.004f);
    EXPECT_LT(glm::distance(restingHigh, high), 0.004f);
    EXPECT_LT(game.Find("Food")->Up().y, -0.999f);
  }
}

TEST(Grill, TongsLayTheHotBunOnItsBackAndTheHandKeepsAway) {
  GrillGame game;
  game.Cook(R"(["heat", "place", "buns", "meat"])");
  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_RemoveBun"));
  const SceneObject* bun = game.Grate()->GetProduct(ProductId::BunTop)->Root();
  const SceneObject* hand = game.Find("RemoveBun")->FindAnywhere("Hand");
  float nearest = 1, highest = 0;
  ASSERT_TRUE(game.child.PlayUntil([&] {
    // A hidden hand may be parked anywhere, so its distance counts only while it can be seen.
    if (hand->ActiveInHierarchy()) nearest = std::min(nearest, glm::distance(hand->Position(), bun->Position()));
    // Measured from the grill's own origin, so the place of the grill in the kitchen does not
    // matter.
    highest = std::max(highest, bun->Position().y - game.Find("Grill")->Position().y);
    return std::ranges::count(game.steps, "C_HotProcessing_Grill_RemoveCutlet") > 0;
  }));
  EXPECT_GT(nearest, 0.2f);
  EXPECT_GT(highest, 0.2f) << "it was never lifted";
  EXPECT_LT(bun->Up().y, -0.999f);
}

TEST(Grill, BothPattiesBrownAlike) {
  GrillGame game;
  for (const std::string tag : {"[RawProductsSet]", "[GrillingSet]"}) {
    // The Hamburger's set becomes a mere reference to the BigBro's set with the same tag, which
    // brings a second patty, Meatball, to the grill. Both sets have to change together, or the
    // second patty would have no spot.
    game.UseSet(tag, R"({"template": ")" + tag + R"(BigBro"})");
  }
  game.Cook(R"(["heat", "place_two_decks", "sizzle"])");
  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_Grilling"));
  game.Run(3);
  // Checked first, because two patties that had not browned at all would be equal too.
  EXPECT_GT(game.Browning(ProductId::Cutlet, "Patty"), 0);
  EXPECT_FLOAT_EQ(game.Browning(ProductId::Meatball, "Patty"), game.Browning(ProductId::Cutlet, "Patty"));
}

TEST(Grill, AfterwardsNothingOfItRunsOrSounds) {
  // Runs the recipe at both ends, 0 and 1, of the ratio that is passed to Cook.
  for (const float ratio : {0.0f, 1.0f}) {
    GrillGame game;
    game.Cook(R"(["grill_hamburger", "assemble_hamburger"])", ratio);
    // The assembling follows the grilling, so by this step the grill has long been left and all
    // its animators, particles and loops must be at rest.
    ASSERT_TRUE(game.PlayTo("C_Building_End"));
    const SceneObject* grill = game.Find("Grill");
    for (const auto* animator : grill->GetAllInChildren<engine::Animator>())
      EXPECT_FALSE(animator->IsRunning()) << animator->DebugName();
    for (const auto* particles : grill->GetAllInChildren<engine::Particles>())
      EXPECT_FALSE(particles->IsEmitting()) << particles->DebugName();
    for (const char* loop : {"s_Grilling.StoveDrone_Loop", "s_Grilling.BunOnGrill_Loop"}) {
      EXPECT_FALSE(game.Service<Sound::SoundManager>()->IsPlayed(loop)) << loop;
    }
  }
}

TEST(Grill, RawProductsThatWereClearedAwayComeBackWithTheirSet) {
  GrillGame game;
  game.Cook(R"(["grill_hamburger"])");
  // Asks anew on each call, because the grill does not exist until the cooking has loaded it.
  const auto raw = [&] { return game.Get<Grill>("Grill")->RawProducts(); };
  // The order of the conditions matters: the grill is looked up first, and only when it is there
  // are its raw products asked for their set.
  ASSERT_TRUE(game.child.PlayUntil([&] { return game.Find("Grill") && raw()->ProductsSet(); }));
  // Keeps the pointer over Dispose. The set is only hidden by it, and ShowSet must bring back this
  // same object.
  const SceneObject* set = raw()->ProductsSet()->Owner();
  raw()->Dispose();
  EXPECT_FALSE(set->ActiveInHierarchy());
  raw()->ShowSet({});
  EXPECT_TRUE(set->ActiveInHierarchy());
}

TEST(Grill, AStepThatFindsNothingToWorkOnLetsTheCookingGoOn) {
  // In each case the food, spot or tool that a step needs is not there. A null in "logged" means
  // that no particular message is required, only that the game goes on.
  const struct {
    const char* steps;
    const char* logged;
  } cases[] = {
      {R"("C_HotProcessing_Grill_Salting", "C_HotProcessing_Grill_Peppering")", nullptr},
      {R"("sizzle", "G_HotProcessing_Grill_Turn")", nullptr},
      {R"("put<BunTop>", "sizzle")", nullptr},
      {R"("C_HotProcessing_Grill_CheeseSlice", "C_HotProcessing_Grill_OverviewCutlet")",
       "Отсутствует продукт для выкладывания сыра"},
      {R"("G_HotProcessing_Grill_PickTool")", "has no tool None"},
      {R"("G_HotProcessing_Grill_BreakCheese")", "finds no Cutlet"},
      {R"("griddle", "G_HotProcessing_Teppan_Egg")", "finds no spot for Egg"},
      {R"("griddle", "G_HotProcessing_Teppan_Smash")", "finds no MeatballFirst"},
      {R"("C_HotProcessing_Teppan_Stack")", "finds no MeatballFirst"},
      {R"("G_HotProcessing_Grill_Hub<Bacon>")", nullptr},
  };
  for (const auto& [steps, logged] : cases) {
    SCOPED_TRACE(steps);
    GrillGame game;
    // The steps are written without brackets so that they can be put between "heat" and a closing
    // overview. Reaching the end shows that the step in the middle has not blocked the recipe.
    game.Cook(engine::Concat(R"(["heat", )", steps, R"(, "C_HotProcessing_Grill_Overview"])"));
    EXPECT_TRUE(game.PlayThrough());
    EXPECT_TRUE(!logged || game.log.Saw(logged));
  }
}

TEST(Grill, WhatTheSetLacksIsNotPickedAndTheCookingGoesOnByItself) {
  GrillGame game;
  // Neither Egg nor Shrimp is in the Hamburger's set. A step that waited for a tap on them would
  // never end, so each has to log the lack and pass on.
  game.Cook(R"(["C_HotProcessing_Grill_Start", "G_HotProcessing_Grill_PickProduct<Egg>",
    "C_HotProcessing_Grill_PickJump<Shrimp>", "C_HotProcessing_Grill_Overview"])");
  EXPECT_TRUE(game.Finishes());  // with nobody to tap anything
  EXPECT_TRUE(game.log.Saw("Hamburger has no Egg to pick"));
  EXPECT_TRUE(game.log.Saw("Hamburger has no Shrimp to pick"));
}

TEST(Grill, TheKnobAndTheHeatReportOnceWhenTheyAreDone) {
  // Pairs each animation, as a pointer to a member function, with the seconds after which it has
  // to report.
  const struct {
    void (IGrillBox::*show)(engine::Action<>);
    float seconds;
  } cases[] = {{&IGrillBox::SwitcherOnAnimation, 0.7f}, {&IGrillBox::HeatOnAnimation, 6}};
  GrillGame game;
  // The game waits at the picking step meanwhile, so the test can call the animations itself.
  game.Cook(R"(["G_HotProcessing_Grill_Pick"])");
  for (const auto& [show, seconds] : cases) {
    SCOPED_TRACE(seconds);
    int reports = 0;
    (*game.Get<Grill>("Grill")->GrillBox().*show)({&game, [&] { ++reports; }});
    // Narrows the report down to 0.1 seconds on either side: the knob must be silent at 0.6 and
    // have reported at 0.8, the heat at 5.9 and 6.1.
    game.Run(seconds - 0.1f);
    EXPECT_EQ(reports, 0);
    game.Run(0.2f);
    EXPECT_EQ(reports, 1);
    game.Run(6);  // the needle climbs on
    EXPECT_EQ(reports, 1);
  }
}

TEST(Grill, TheMillsClipsCloseAndOpenEachHand) {
  // The events belong to one run of the mill and must stay in this order. The right hand closes to
  // 2 before it opens to 0, and the left closes to 1.65 before it opens, so each opening starts
  // from a closed hand.
  const struct {
    void (Salting::*event)();
    const char* hand;
    float grip;
  } cases[] = {{&Salting::StartSaltingSetGrip1, "RightHand", 2},
               {&Salting::StartSaltingSetGrip2, "RightHand", 0},
               {&Salting::StartSaltingSetGrip3, "LeftHand", 1.65f},
               {&Salting::EndSaltingSetGrip1, "LeftHand", 0}};
  GrillGame game;
  game.Cook(R"(["heat", "place", "turn"])");
  ASSERT_TRUE(game.PlayTo("G_HotProcessing_Grill_Turn"));
  // The cast to a reference throws if the grill has another kind of ISalting, so the test cannot
  // go on with the wrong one.
  auto& mill = dynamic_cast<Salting&>(*game.Get<Grill>("Grill")->Salting());
  // The hands are read below while the mill is at work, so the salting is started before the
  // events are called.
  mill.StartSalting(ProductId::Pepper, game.Grate()->GetProduct(ProductId::Cutlet), ISalting::SaltingMode::Full);
  for (const auto& [event, hand, grip] : cases) {
    (mill.*event)();
    // Gives the fingers time to reach the new grip, which is not taken on in an instant.
    game.Run(0.4f);
    EXPECT_FLOAT_EQ(mill.Owner()->FindAnywhere(hand)->GetInChildren<Kitchen::HandView>()->Grip(), grip) << hand;
  }
}

TEST(Grill, AProductWithoutASpotDoesNotHoldUpTheDragging) {
  GrillGame game;
  // This set has spots for the two halves of the bun only. The Cutlet is still dragged to the
  // grill, so its missing spot must be logged without stopping the recipe.
  game.UseSet("[GrillingSet]", R"({"components": [{"type": "Kitchen.SceneParts.HotProcessing.GrillingSet",
    "_wps": [{"_productId": "BunTop", "_wp": "."}, {"_productId": "BunBottom", "_wp": "."}]}]})");
  game.Cook(R"(["heat", "place"])");
  EXPECT_TRUE(game.PlayThrough());
  EXPECT_TRUE(game.log.Saw("Missing wp for grilledProduct with id Cutlet"));
}

TEST(Grill, SeasoningGoesToWhatHasHadNoneAndToTheSecondMeatBall) {
  GrillGame game;
  // One set with spots for all four products, so that each can be laid down at the moment the test
  // chooses.
  game.UseSet("[GrillingSet]", R"({"components": [{"type": "Kitchen.SceneParts.HotProcessing.GrillingSet", "_wps": [
    {"_productId": "BunTop", "_wp": "."}, {"_productId": "MeatballFirst", "_wp": "."},
    {"_productId": "MeatballSecond", "_wp": "."}, {"_productId": "Cutlet", "_wp": "."}]}]})");
  // Makes a product named "Loose" plus its id from the Cutlet's template and gives it that id. The
  // text ends with a comma, so several of them can stand in front of other objects in the list.
  const auto food = [](const char* id) {
    return engine::Concat(R"({"template": "[Grilled]Cutlet", "name": "Loose)", id, R"(", "components": [
      {"type": "Kitchen.SceneParts.HotProcessing.SimpleGrilledProduct", "_productId": ")",
                          id, R"("}]}, )");
  };
  game.CookOnStage(food("MeatballFirst") + food("MeatballSecond") + food("Cutlet") + R"(
    {"template": "[Grilled]BunTop", "name": "LooseBunTop"}, {"template": "[GrillingSet]Hamburger", "name": "Set"},
    {"name": "Grate", "components": [{"type": "Kitchen.SceneParts.HotProcessing.Grilling"}]})",
                   "[]");
  IGrilling& grate = *game.Get<IGrilling>("Grate");
  // The loader ignores its arguments and hands over the set that already stands in the scene.
  grate.LoadGrillingSet([&](auto, auto) { return game.Get<GrillingSet>("Set"); }, App::BurgerId::Hamburger);
  const auto lay = [&](const std::string& id) {
    grate.PlaceProduct(game.Get<SimpleGrilledProduct>("Loose" + id), false);
  };
  // Returns the id of the product that was chosen, or Unknown if there was none, so each
  // expectation below fits on one line.
  const auto season = [&](bool fallback) {
    Ref<SimpleGrilledProduct> product;
    return grate.TryGetRandomUnsaltedProduct(product, fallback) ? product->ProductId() : ProductId::Unknown;
  };

  lay("BunTop");
  // A bun is never chosen for seasoning, not even with the fallback.
  EXPECT_EQ(season(true), ProductId::Unknown);
  lay("Cutlet");
  EXPECT_EQ(season(false), ProductId::Cutlet);
  // The choice itself marks the Cutlet as seasoned, so a second call without the fallback finds
  // nothing. With the fallback the same Cutlet is offered again.
  EXPECT_EQ(season(false), ProductId::Unknown);
  EXPECT_EQ(season(true), ProductId::Cutlet);
  lay("MeatballFirst");
  EXPECT_EQ(season(false), ProductId::MeatballFirst);  // the second one's spot is empty
  // Makes the first ball unseasoned again, so that it would be a fair choice beside the second.
  game.Get<SaltingProduct>("LooseMeatballFirst")->SetSaltingState(false);
  lay("MeatballSecond");
  // Repeated because the choice is random by name. The second ball has to win each time, even
  // though the first call has already marked it and the first ball is still without salt.
  for (int i = 0; i < 4; ++i) EXPECT_EQ(season(false), ProductId::MeatballSecond);
}

TEST(Grill, ABrokenPieceOfCheeseLiesOnThePatty) {
  GrillGame game;
  game.BringToTheGrill("cheese/dorblu_at_grill");
  game.Cook(R"(["heat", "place", "turn", "crumble", "buns"])");
  ASSERT_TRUE(game.PlayTo("C_HotProcessing_Grill_RemoveBun"));
  const SceneObject* piece = game.PartOf(ProductId::Cutlet, "Piece");
  // The piece must be found before it is used, and it must be shown, as it is checked by its
  // position next.
  ASSERT_TRUE(piece && piece->ActiveInHierarchy());
  // The spot on the grate is the reference, and 0.02 above it is the top of the patty.
  EXPECT_LT(glm::distance(piece->Position(), game.Grate()->GetWp(ProductId::Cutlet)->Position() + vec3(0, 0.02f, 0)),
            0.002f);
  // The patty has been turned over by now, so a piece that simply took on its rotation would lie
  // upside down.
  EXPECT_NEAR(piece->Up().y, 1, 0.001f);
  // The child must have had nothing to complain about on the way here.
  EXPECT_EQ(game.child.Complaints(), "");
}

TEST(Grill, CheeseMeltsWithoutGrowingAndIsTheSameSliceInTheBurger) {
  // The first entry is written as a std::pair to give the list its type. The others can then be
  // plain braces.
  for (const auto& [slice, melted] : {std::pair("CheeseCheddar", "cheddar_melted"),
                                      {"CheeseEmmental", "emmental_melted"},
                                      {"CheeseSwiss", "swiss_melted"}}) {
    SCOPED_TRACE(slice);
    TestGame game(TestGame::With::GameResources);
    game.Open(engine::Concat(R"({"objects": [{"template": "[CheeseSlice])", slice, R"(", "name": "Slice"},
      {"template": "kitchen/products/cheese/)",
                             melted, R"(", "name": "InBurger"}]})"));
    const SceneObject* sheet = game.Find("Slice")->FindAnywhere("Sheet");
    const vec3 laid = sheet->LocalScale();
    game.Find("Slice")->GetInChildren<engine::Animator>()->SetTrigger("t_hot");
    // Lets the melting run out before the final shape is read.
    game.Run(3);
    const vec3 end = sheet->LocalScale();
    // Compares the area and not the sides, so the slice may spread one way if it shrinks the
    // other. From 1 by 1, an end of 1.1 by 0.9 gives 0.99 and passes, while 1.1 by 1.1 gives 1.21
    // and fails.
    EXPECT_NEAR(end.x * end.z, laid.x * laid.z, 0.02f);
    // The melted slice of the grill is exchanged for the one in the burger, so a different scale
    // would be seen as a jump.
    EXPECT_LT(glm::distance(end, game.Find("InBurger")->FindAnywhere("Sheet")->LocalScale()), 1e-4f);
  }
}

TEST(Grill, HandsWithoutClipsStillCarryThePieceOfCheeseToThePatty) {
  TestGame game(TestGame::With::GameResources);
  // The Breaker has a handler but no animator and no clips, so nothing in the scene can send the
  // events that usually move the hands on.
  game.Open(R"({"objects": [{"name": "PattyTop", "position": [1, 1, 0]},
    {"name": "Block", "components": [{"type": "Kitchen.SceneParts.HotProcessing.CheeseToBreak", "_breakPiece": "Bit"}],
     "children": [{"name": "Bit"}]},
    {"name": "Breaker", "components": [{"type": "Kitchen.UniversalAnimatorHandler"},
       {"type": "Kitchen.SceneParts.HotProcessing.CheesePlaceToCutlet", "_root": ".", "_animatorHandler": ".",
        "_leftHandView": "./Holding", "_leftHandCheeseWp": "./Holding", "_rightHandCheeseWp": "./Snapping",
        "_debugRightHandRoot": "./Snapping"}],
     "children": [{"template": "kitchen/characters/hand/left", "name": "Holding", "position": [0, 0.1, 0]},
                  {"name": "Snapping", "position": [0.3, 0.1, 0]}]}]})");
  auto* hands = game.Get<CheesePlaceToCutlet>("Breaker");
  int reports = 0;
  const engine::Action<> count{hands, [&] { ++reports; }};
  hands->Init(game.Find("PattyTop"), ProductId::CheeseDorblu,
              [&](auto, auto) { return game.Get<CheeseToBreak>("Block"); });
  hands->Prepare(count);
  // With no clip to wait for, Prepare has to report before it returns.
  EXPECT_EQ(reports, 1);
  hands->Reaction(count);
  game.Run(2.4f);
  // Reaction still takes its time: nothing is reported after 2.4 seconds, and the one further
  // report comes by 2.6.
  EXPECT_EQ(reports, 1);
  game.Run(0.2f);
  EXPECT_EQ(reports, 2);
  // The piece must change its parent as well as its place, so that it goes along with the patty
  // from then on.
  EXPECT_EQ(game.Find("Bit")->Parent(), game.Find("PattyTop"));
  EXPECT_LT(glm::distance(game.Find("Bit")->Position(), vec3(1, 1, 0)), 1e-4f);
}

TEST(Grill, TheHandMayHoldAProductForAMomentBeforeItCarriesItOff) {
  GrillGame game;
  // The usual picking takes hold of a product and carries it off in one go. This step puts a
  // second of waiting between Grab and MoveAway, so the product has to stay put in the hand
  // meanwhile.
  AddToKitchen(R"({"name": "SlowPick",
    "components": [{"type": "Kitchen.Storyboards.HotProcessing.GrillPickProduct", "_step": {"bars": "Hide"}}],
    "children": [{"name": "InTwoGoes", "components": [{"type": "Kitchen.Storyboards.HotProcessing.ProductPickAnimHand"},
      {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [
        {"await": ".:Grab"}, {"delay": 1}, {"await": ".:MoveAway"}]}]}]})");
  game.Cook(R"(["heat", "SlowPick<Salt>", "C_HotProcessing_Grill_Overview"])");
  ASSERT_TRUE(game.PlayTo("SlowPick"));
  const SceneObject* salt =
      game.Get<Grill>("Grill")->RawProducts()->ProductsSet()->FindProduct(ProductId::Salt)->Root();
  // A copy of the position, because the object is moved later.
  const vec3 place = salt->Position();
  // Ends while the hand is holding still, before the product may leave its place.
  game.Run(1.2f);
  EXPECT_LT(glm::distance(salt->Position(), place), 0.01f);
  // It is lifted gently, without a jolt in the first frame.
  float lift = 0;
  // Goes on frame by frame until the first one that lifts the salt by at least 0.001, so lift is
  // the rise of that single frame. The check for the end of the game keeps the loop from running
  // forever if the salt never rises.
  while (lift < 0.001f && !game.IsFinished()) {
    const float height = salt->Position().y;
    game.Run(1 / 30.0f);
    lift = salt->Position().y - height;
  }
  EXPECT_LT(lift, 0.01f);
  ASSERT_TRUE(game.PlayThrough());
  // The salt is carried 0.7 along z and then hidden. If it vanished on the spot, the last check
  // alone would not tell.
  EXPECT_NEAR(salt->Position().z - place.z, 0.7f, 0.01f);
  EXPECT_FALSE(salt->ActiveSelf());
}

TEST(Grill, ABendingMeshBrownsInAllItsMaterialsAndLoosePiecesGetACrust) {
  GrillGame game;
  // The Skewer has two materials and two loose parts. Bare has neither a mesh nor anything to
  // wrap, so it must be passed over without harm, while Morsel can take on a crust. The Wait step
  // keeps the game running while the values are set by hand.
  game.CookOnStage(R"({"name": "Skewer", "components": [{"type": "engine.MeshRenderer", "_materials": [{}, {}]},
      {"type": "Kitchen.SceneParts.HotProcessing.SimpleGrilledProduct", "_grilledProductMesh": {
        "_startValue": 0.2, "_endValue": 0.6, "_skinnedMeshRenderers": ["."], "_wrappingParts": ["Bare", "Morsel"]}}],
    "children": [{"name": "Bare", "components": [{"type": "Kitchen.UniversalProduct"}]},
      {"name": "Morsel", "components": [{"type": "engine.MeshRenderer"},
        {"type": "Kitchen.UniversalProduct", "_interactionElement": [
          {"type": "Kitchen.BaseWrappingElement", "_meshRenderer": ".", "_states": [{"type": "Kitchen.Roasted"}]}]}]}]},
    {"name": "Wait", "components": [{"type": "Kitchen.Storyboards.HotProcessing.GrillOverview",
      "_step": {"bars": "Show"}},
      {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"delay": 5}]}]})",
                   R"(["Wait"])");
  const auto crust = [&] { return game.Get<engine::MeshRenderer>("Morsel")->Values().GetFloat("_WrapStrength"); };
  game.Get<SimpleGrilledProduct>("Skewer")->SetGrillingValue(0.5f, 0.1f);
  game.Run(0.2f);
  const float halfDone = crust();
  EXPECT_GT(halfDone, 0);
  // The value is mapped onto the range of the mesh: half of the way from 0.2 to 0.6 is 0.4.
  // Reading material 1 shows that the second one is browned as well.
  EXPECT_FLOAT_EQ(game.Get<engine::MeshRenderer>("Skewer")->OwnMaterial(1).GetFloat("_GrillProgress"), 0.4f);
  game.Get<SimpleGrilledProduct>("Skewer")->SetGrillingValue(1.5f, 0.1f);
  game.Run(0.2f);
  // A value of 1.5 counts as 1 for the crust. It is therefore twice as strong as at 0.5, where an
  // unlimited value would make it three times as strong.
  EXPECT_FLOAT_EQ(crust(), 2 * halfDone);
}

// Serves as both interfaces that Prepare asks for, by looking up objects by fixed names. It holds
// no state and searches the current world on each call, so the scene has to be open first and
// contain all these names.
struct NamedObjects : Sauce::Cold::IAddProduct, IAddProductAnimation {
  static SceneObject* Named(const char* name) { return engine::World::Current().FindObject(name, true); }
  Ref<SceneObject> MoveParent() const override { return Named("Carrier"); }
  Ref<SceneObject> ContentRoot() const override { return Named("Content"); }
  Ref<SceneObject> ToolWp() const override { return Named("Tool"); }
  Ref<SceneObject> CustomParentWp() const override { return Named("Tip"); }
  Ref<SceneObject> RootWp() const override { return Named("Rig"); }
  Ref<SceneObject> Hand() const override { return Named("Hand"); }
};

TEST(PrepareAnimationTransforms, TheRigTurnsToTheCarrierWhichGlidesIntoItsHandWithoutAJump) {
  TestGame game;
  // The rig stands at the origin with its tool at (0, 0.2, 0.1) and the hand on the tool. The
  // carrier is 1 away along x and starts out inactive, so Prepare also has to show it.
  game.Open(R"({"objects": [
    {"name": "Rig", "children": [{"name": "Tool", "position": [0, 0.2, 0.1], "children": [
      {"name": "Hand"}]}]}, {"name": "Tip"},
    {"name": "Bowl", "position": [0.2, 0, 0]},
    {"name": "Stand", "position": [1, 0, 0], "children": [{"name": "Carrier", "active": false, "children": [
      {"name": "Content", "position": [0, 0, 0.1]}]}]}]})");
  // Static, so that the callback can set it without a capture. It is reset on the next line
  // because a static keeps its value when the test is repeated in the same process.
  static bool settled;
  settled = false;
  const NamedObjects objects;
  PrepareAnimationTransforms::Prepare(
      objects, objects, game.Find("Bowl"), [] { settled = true; }, true);

  // Forward was along z, and the rig has turned by 90 degrees to face the carrier on the x axis.
  EXPECT_NEAR(game.Find("Rig")->Forward().x, 1, 1e-4f);
  EXPECT_NEAR(game.Find("Tip")->Position().x, 0.2f, 1e-4f);
  // The carrier and its content are still where they were, and the hand has gone to them. This is
  // what avoids a jump when the two are joined.
  EXPECT_LT(glm::distance(game.Find("Content")->Position(), vec3(1, 0, 0.1f)), 1e-4f);
  EXPECT_LT(glm::distance(game.Find("Hand")->Position(), vec3(1, 0, 0)), 1e-4f);
  // Stops just before the grasp is over. Up to then the carrier must not move.
  game.Run(PrepareAnimationTransforms::kGraspSeconds - 0.05f);
  EXPECT_LT(glm::distance(game.Find("Carrier")->Position(), vec3(1, 0, 0)), 1e-4f);
  // The glide is not finished 0.7 seconds after the grasp and must be by 0.8, so the callback
  // comes at its end and not when it starts.
  game.Run(0.75f);
  EXPECT_FALSE(settled);
  game.Run(0.1f);
  EXPECT_TRUE(settled);
  EXPECT_TRUE(game.Find("Carrier")->ActiveInHierarchy());
  // The rig's turn takes the tool's offset along: (0, 0.2, 0.1) becomes (0.1, 0.2, 0), since what
  // was in front along z is now along x. The carrier ends there, in the hand.
  EXPECT_LT(glm::distance(game.Find("Carrier")->Position(), vec3(0.1f, 0.2f, 0)), 1e-4f);
  EXPECT_LT(glm::distance(game.Find("Hand")->Position(), vec3(0.1f, 0.2f, 0)), 1e-4f);
}

}  // namespace
