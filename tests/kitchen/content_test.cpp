/*
 * Checks the game's real content against the code that uses it. Most tests open the real kitchen,
 * since storyboards can only be found in an open scene, and then compare names and references from
 * recipes, templates, sounds and code with what is there. ContentCheck does the walking for
 * recipes and blocks, and the last test feeds it a faulty recipe to show that it does complain.
 * Two tests cook instead: one for the choice of camera moves, one for a tester's run beside a
 * normal order.
 */
#include <gtest/gtest.h>

#include <nlohmann/json.hpp>
#include <set>

#include "app/autoplay/auto_test_holder.h"
#include "app/orders/burger_table.h"
#include "app/storage/file_manager.h"
#include "engine/data/codecs.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/core/recipes/step_catalog.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "sound/sound_manager.h"
#include "tests/kit/kitchen_game.h"
#include "tests/kitchen/content_check.h"

namespace ContentTest {

using namespace Kitchen;

// What data binds (hooks of shots, references, methods of clip events) is checked when it is loaded, and the clip
// events that code waits for when it starts to listen: LogWatch fails on each.
class KitchenContent : public testing::Test {
 protected:
  // Belongs to the scene that is open now, so a test has to open its scene before it calls this.
  engine::Assets& SceneAssets() { return engine::Scenes::Current().Services().GetAssets(); }

  KitchenGame game;
};

TEST_F(KitchenContent, EveryRecipeCanBePlayedThroughEveryVariantAndBranch) {
  game.OpenScene("KitchenBurger");
  for (const App::BurgerId burger : engine::EnumValues<App::BurgerId>()) {
    // Burgers without a recipe are passed over here; the next test decides which of them must have
    // one.
    if (!engine::Resources::HasData(Configs::RecipeLoader::RecipeName(burger))) continue;
    SCOPED_TRACE(engine::EnumName(burger));
    Configs::BurgerRecipe* recipe = Configs::RecipeLoader::LoadRecipe(SceneAssets(), burger);
    ASSERT_TRUE(recipe);
    EXPECT_EQ(recipe->BurgerId(), burger);
    // A new check for each burger keeps its complaints under that burger's name in the trace.
    ContentCheck check(*game.Service<KitchenStateMachine>());
    check.CheckRecipe(*recipe);
    EXPECT_EQ(check.Complaints(), "");
  }
}

// These keys are put together from a product's name, and one without a row is just silent.
TEST_F(KitchenContent, EveryBurgerThatCanBeOrderedHasARecipe) {
  // No scene is opened here, so the table comes from the engine's own assets and not from a
  // scene's.
  const auto& table = *game.Engine().Services().GetAssets().Load<App::BurgerTable>("Configs/Burgers");
  for (const App::BurgerId burger : engine::EnumValues<App::BurgerId>()) {
    // None is no burger to order, and one marked as coming soon may still be without a recipe.
    if (burger == App::BurgerId::None || table.IsComingSoon(burger)) continue;
    EXPECT_TRUE(engine::Resources::HasData(Kitchen::Configs::RecipeLoader::RecipeName(burger)))
        << engine::EnumName(burger);
  }
}

TEST_F(KitchenContent, WhatComesFromTheRackOrGoesIntoTheSinkHasItsSounds) {
  game.OpenScene("KitchenBurger");
  std::set<std::string> keys;
  for (const App::BurgerId burger : engine::EnumValues<App::BurgerId>()) {
    if (!engine::Resources::HasData(Configs::RecipeLoader::RecipeName(burger))) continue;
    Configs::BurgerRecipe* recipe = Configs::RecipeLoader::LoadRecipe(SceneAssets(), burger);
    ASSERT_TRUE(recipe);
    for (const ProductId product : recipe->CollectingRack().ProductsToCollecting()) {
      // For Bun the two keys are s_Fridge.BunPick and s_Fridge.PutBunOnTable.
      keys.insert("s_Fridge." + engine::EnumName(product) + "Pick");
      keys.insert("s_Fridge.Put" + engine::EnumName(product) + "OnTable");
    }
  }
  for (const ProductId product : engine::EnumValues<ProductId>()) {
    const std::string name = engine::EnumName(product);
    // A washing template is the sign that a product goes into the sink, whatever recipe it belongs
    // to.
    if (engine::Resources::HasData("[Washing]" + name)) keys.insert("s_BigTasty." + name + "FallIntoSink");
  }
  // Two known keys prove that both loops above found something. If they gathered nothing, the loop
  // below would have nothing to check and the test would pass.
  EXPECT_TRUE(keys.contains("s_Fridge.BunPick") && keys.contains("s_BigTasty.TomatoFallIntoSink"));
  for (const std::string& key : keys) EXPECT_TRUE(game.Service<Sound::SoundManager>()->IsClipExists(key)) << key;
}

TEST_F(KitchenContent, EveryBlockCanBePlayed) {
  game.OpenScene("KitchenBurger");
  Configs::StepCatalog& catalog = Configs::StepCatalog::Of(SceneAssets());
  const engine::Scope scope;
  engine::Reading reading(SceneAssets(), scope);
  ContentCheck check(*game.Service<KitchenStateMachine>());
  // The engine value is made from a pointer to the name, so the name has to be a variable that
  // lives through the read.
  for (const nlohmann::json name : catalog.BlockNames()) {
    // Blocks are walked without a burger or product, so templates named after a burger are not
    // asked for here.
    if (Configs::AbstractStep* block = catalog.Read(engine::Value(&name), reading)) check.CheckBlock(*block);
  }
  // One check serves all blocks, so a failure lists the complaints of all of them together.
  EXPECT_EQ(check.Complaints(), "");
}

TEST_F(KitchenContent, NoStepHidesAnotherOfItsName) {
  game.OpenScene("KitchenBurger");
  // Inactive objects are searched too, because a storyboard that is switched off is one of the
  // things to find.
  for (AbstractStoryBoard* storyBoard : game.World().FindAll<AbstractStoryBoard>(true)) {
    if (!storyBoard->Step()) continue;
    // The lookup by name must lead back to this same object. It gives another one, or none, when a
    // name is used twice or the storyboard is off.
    EXPECT_EQ(game.Service<KitchenStateMachine>()->FindStoryBoard(storyBoard->Id()), storyBoard)
        << storyBoard->Owner()->Path() << " is switched off, or has the name of another step";
  }
}

/// Whether the object or one below it has a table of components with this key.
bool HoldsComponent(const engine::Value& object, const char* key) {
  // Searches the object's own components first, then each child in depth, and stops at the first
  // hit.
  const engine::Value components = object["components"], children = object["children"];
  for (std::size_t i = 0; i < components.Size(); ++i) {
    if (components[i]["_componentsHolder"][key]) return true;
  }
  for (std::size_t i = 0; i < children.Size(); ++i) {
    if (HoldsComponent(children[i], key)) return true;
  }
  return false;
}

// Renamed in data or in their class, these would be missed without a word.
TEST_F(KitchenContent, TheNamesThatCodeAsksForExist) {
  game.OpenScene("KitchenBurger");
  for (const char* step :
       {"C_Building_End", "C_ColdProcessing_End_Character", "C_ColdProcessing_End_Zoom", "C_Collecting_End",
        "C_HotProcessing_Grill_End", "C_HotProcessing_Grill_OverviewProducts", "C_HotProcessing_Sauces_Universal_End",
        "G_ColdProcessing_CuttingCubes", "G_ColdProcessing_Dividing"}) {
    EXPECT_TRUE(game.Service<KitchenStateMachine>()->FindStoryBoard(step)) << step;
  }
  EXPECT_TRUE(engine::Resources::HasData("[CuttingCubes]Onion"));
  for (const auto& [type, member] : {std::pair{"engine.MeshRenderer", "_mesh"},
                                     {"engine.SpriteRenderer", "_sprite"},
                                     {"SaucesHolder", "_texturesData"}}) {
    const engine::Type* known = engine::Type::Find(type);
    // The type is tested first, so a renamed type is a failed expectation and not a call on null.
    EXPECT_TRUE(known && known->FindField(member)) << type << " " << member;
  }
  // The keys are looked for in the resolved template, at any depth, so moving a component to
  // another child doesn't break the test.
  for (const auto& [product, key] : {std::pair{"kitchen/products/bun/bun_on_table", "HorizonalCutting"},
                                     {"kitchen/stations/assembly/spoon/sauce_bowl", "Spoon"},
                                     {"kitchen/stations/assembly/spoon/sauce_bowl", "Spoonful"}}) {
    EXPECT_TRUE(HoldsComponent(engine::ResolvedData(product), key)) << product << " " << key;
  }
}

TEST_F(KitchenContent, TheWaysToFilmAStepTakeTurnsAndNoMoveCrossesTheRoom) {
  const std::string overview = "C_HotProcessing_Grill_OverviewProducts";
  // The text in before goes into the list as it is, so it brings its own quotes, comma and space;
  // empty, it leaves the list with just the start and the overview.
  const auto waysAfter = [&](const std::string& before) {
    std::set<std::string> ways;
    // Two visits are enough for two ways that take turns. The set forgets their order, so it
    // doesn't matter which comes first.
    for (int visit = 0; visit < 2; ++visit) {
      game.Cook(engine::Concat(R"({"_burgerId": "Hamburger", "_steps": ["C_HotProcessing_Grill_Start", )", before, "\"",
                               overview, "\"]}"));
      EXPECT_TRUE(game.Reaches(overview));
      ways.insert(game.Service<KitchenStateMachine>()->CurrentStoryBoardName());
    }
    return ways;
  };
  EXPECT_EQ(waysAfter(""), (std::set{overview + "/Cut", overview + "/PullBack"}));
  // Coming from the introduction, both visits must take the cut, or the set would hold a second
  // name.
  EXPECT_EQ(waysAfter(R"("C_Kitchen_Introduce", )"), std::set{overview + "/Cut"});
}

TEST_F(KitchenContent, TheKitchenShowsATestersRunAndCooksTheOrderAllTheSame) {
  // A bare list of steps is cooked as a Hamburger, which the comparison of burgers below relies
  // on.
  game.Cook(R"(["C_Kitchen_Introduce"])");
  const KitchenSceneController& kitchen = *game.Service<KitchenSceneController>();
  EXPECT_FALSE(kitchen.AutoTest());
  ::Common::Utils::FileManager::Save(
      Debug::AutoTest::AutoTestSettingsFileName,
      std::string_view(R"({"BurgerIds": ["BigTasty"], "InteractivePercents": ["x40"], "Iterations": 1})"));
  // The settings have to be saved before this call: until now the kitchen had no tester's run, and
  // the expectation after it needs one.
  game.Service<Debug::AutoTestHolder>()->Initialize();
  ASSERT_TRUE(kitchen.AutoTest());
  kitchen.AutoTest()->StartNewIteration();
  EXPECT_EQ(kitchen.AutoTest()->BurgerId(), App::BurgerId::BigTasty);
  // The tester's run has moved on to BigTasty, while the kitchen keeps the burger that was
  // ordered.
  EXPECT_EQ(kitchen.BurgerId(), App::BurgerId::Hamburger);
  EXPECT_TRUE(game.Finishes());
}

// Stand-ins with the names of classes that ask for templates.
class CollectingEnd : public SimpleCinemaStoryBoard {
  // Reflected as ContentTest.CollectingEnd, it takes the check's row for CollectingEnd, which asks
  // for [HubSet]{B} and makes that the offer.
  REFLECTED(CollectingEnd)
};
class CuttingPieces : public SimpleCinemaStoryBoard {
  // Its row asks for [CuttingPieces]{P} and leaves the cut CuttingSlices behind.
  REFLECTED(CuttingPieces)
};
class PickDeckStoryboard : public SimpleCinemaStoryBoard {
  // Its row asks for [Pouring]{P}{C}, so it shows whether a cut made by an earlier step is carried
  // on.
  REFLECTED(PickDeckStoryboard)
};
REFLECT(CollectingEnd, SimpleCinemaStoryBoard)
REFLECT(CuttingPieces, SimpleCinemaStoryBoard)
REFLECT(PickDeckStoryboard, SimpleCinemaStoryBoard)

TEST_F(KitchenContent, TheCheckFindsWhatLacks) {
  // The burger is None, so this is the set that the End step asks for. It offers Onion and Egg,
  // while the hub below has branches for Onion and Flour.
  engine::Resources::AddData("[HubSet]None", R"({"children": [
      {"components": [{"type": "Hub.Product", "_productId": "Onion"}]},
      {"components": [{"type": "Hub.Product", "_productId": "Egg"}]}]})");
  // Each part of the recipe brings out a complaint of its own. In the Flour branch, Lost has no
  // object on the stage, and Slice cuts the flour so that Pour must ask for its slices. The last
  // entry gives a parameter to a step that already has one of that type.
  game.CookOnStage(R"(
      {"name": "End", "components": [{"type": "ContentTest.CollectingEnd"}]},
      {"name": "Hub", "components": [{"type": "Kitchen.BaseStoryBoard"}]},
      {"name": "Slice", "components": [{"type": "Kitchen.SequenceStoryBoard"}], "children": [
        {"name": "Cut", "components": [{"type": "ContentTest.CuttingPieces"}]}]},
      {"name": "Pour", "components": [{"type": "ContentTest.PickDeckStoryboard"}]})",
                   R"({"_burgerId": "None", "_collectingFridge": {"_productsToCollectingOnDoor": ["Salt"]}, "_steps": [
      "End", {"hub": "Hub", "branches": {"Onion": [], "Flour": [{"cinema": "Lost", "interactive": "Slice"}, "Pour"]}},
      {"with": "true", "steps": ["End<false>"]}]})");
  ContentCheck check(*game.Service<KitchenStateMachine>());
  check.CheckRecipe(game.Service<KitchenSceneController>()->RecipeHolder().BurgerRecipe());
  for (const char* complaint :
       {"the fridge needs the template [PhonePreview]Salt", "Lost has no storyboard", "Hub lacks its \"_step\"",
        "[HubSet]None offers Egg, Onion, but the branches are Flour, Onion", "End doesn't start with a shot",
        "Slice/Cut needs the template [CuttingPieces]Flour", "Pour needs the template [Pouring]FlourCuttingSlices",
        "gives a second parameter"}) {
    // Only a piece of each complaint is looked for in the whole text, so further complaints don't
    // fail the test.
    EXPECT_NE(check.Complaints().find(complaint), std::string::npos) << complaint << " in\n" << check.Complaints();
  }
}

}  // namespace ContentTest
