#include <gtest/gtest.h>

#include <fstream>

#include "app/loading/level_changer.h"
#include "app/orders/order.h"
#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "engine/platform/files.h"
#include "kitchen/core/auto_play_balancer.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "tests/kit/kitchen_game.h"

namespace RecipesTest {

using namespace Kitchen;

class Parts : public engine::Component {
  REFLECTED(Parts)
 public:
  Configs::ParamsRecipePart mixed;
  Configs::CustomParamProductRecipePart product;
  Configs::CustomParamToolRecipePart tool;
};
REFLECT(Parts, Component, mixed, product, tool)

std::string played;

/// Notes its name and the parameters that it got.
class Noting : public SimpleCinemaStoryBoard {
  REFLECTED(Noting)
 protected:
  void EnterInner() override {
    played += (played.empty() ? "" : " ") + Id();
    const RecipeSequentor& recipe = _kitchen->RecipeSequentor();
    if (recipe.GetParam<bool>()) played += "<true>";
    Note(recipe.GetParam<ProductId>());
    Note(recipe.GetParam<ToolId>());
    Note(recipe.GetParam<BurgerLayerId>());
  }

  engine::Injected<KitchenSceneController> _kitchen;

 private:
  template <class Param>
  static void Note(Param param) {
    if (param != Param{}) played += "<" + engine::EnumName(param) + ">";
  }
};
REFLECT(Noting, SimpleCinemaStoryBoard, _kitchen)

/// Chooses onion, then bun, then tomato; it notes how many products the cold hub has left.
class Choosing : public Noting {
  REFLECTED(Choosing)
 protected:
  void EnterInner() override {
    Noting::EnterInner();
    const std::size_t left = _kitchen->RecipeHolder().ColdProcessing().GetHubProductsList().size();
    if (left > 0) played += std::to_string(left);
    const ProductId choices[] = {ProductId::Onion, ProductId::Bun, ProductId::Tomato};
    dynamic_cast<Configs::ProductHubStep&>(*Step()).SetId(choices[_chosen++ % 3]);
  }

 private:
  int _chosen = 0;
};
REFLECT(Choosing, Noting)

class Recipes : public testing::Test {
 protected:
  /// The steps as they are played, on a stage with storyboards A to H, a hub and the preparations.
  std::string Play(std::string_view recipe, float ratio = 1) {
    std::string objects = R"({"name": "Hub", "components": [
        {"type": "RecipesTest.Choosing", "_step": {"type": "Kitchen.Configs.ProductHubStep"}}]},
      {"name": "Stay", "components": [{"type": "Kitchen.SimpleCinemaStoryBoard", "_step": {"bars": "Show"}},
        {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"delay": 60}]}]})";
    for (const char* name : {"A", "B", "C", "D", "E", "F", "G", "H", "1.PrepareCollecting", "2.PrepareColdProcessing",
                             "3.PrepareHotProcessing", "4.PrepareBuildingBurger", "5.PrepareServing"}) {
      objects += engine::Concat(R"(, {"name": ")", name, R"(", "components": [{"type": "RecipesTest.Noting"}]})");
    }
    played.clear();
    game.CookOnStage(objects, recipe, ratio);
    game.Frame();
    return played;
  }
  /// A file among the game's data, in place of one of that name.
  static void AddFile(const std::string& name, const std::string& text) {
    const std::filesystem::path folder = engine::PrivateFolder() / "data";
    std::filesystem::create_directories((folder / name).parent_path());
    std::ofstream(folder / name) << text;
    std::vector<std::filesystem::path> folders = engine::Resources::Folders();
    folders.insert(folders.begin(), folder);
    engine::Resources::Open(folders);
  }
  static void Blocks(const std::string& blocks) { AddFile("kitchen/recipes/blocks/test.json", blocks); }
  void ExpectBackInTheVillageWithNothingCounted() {
    EXPECT_TRUE(
        game.RunUntil([&] { return game.Service<App::LevelChanger>()->CurrentLevel() == App::LevelId::Village; }));
    EXPECT_TRUE(game.log.Saw("1.[Hamburger]Recipe can't be loaded"));
    EXPECT_FALSE(game.IsFinished());
    EXPECT_EQ(game.Service<App::SavesService>()->CompletedCycles(), 0);
  }

  KitchenGame game;
};

struct Walk {
  const char* name;
  const char* recipe;
  const char* played;
  float ratio = 1;
  const char* logged = nullptr;
};
class RecipeWalks : public Recipes, public testing::WithParamInterface<Walk> {};

TEST_P(RecipeWalks, PlaysItsStepsAndThenTheOrderIsCooked) {
  Blocks(R"({"testEither": {"cinema": "A", "interactive": ["B", "C"]}, "testTwo": ["testEither", "D"]})");
  EXPECT_EQ(Play(GetParam().recipe, GetParam().ratio), GetParam().played);
  EXPECT_TRUE(game.IsFinished());
  EXPECT_TRUE(!GetParam().logged || game.log.Saw(GetParam().logged));
}

const Walk kWalks[] = {
    {"Queues", R"(["A", ["B", ["C"]], "A"])", "A B C A"},
    {"ParametersCollectFromOutsideAndEndWithTheirQueue",
     R"([{"with": "Salt", "steps": ["A", "B<Tool.Forceps><true>", "C<Layer.Bacon>"]}, "D"])",
     "A<Salt> B<true><Salt><Forceps> C<Salt><Bacon> D"},
    {"ASecondParameterOfOneTypeIsRefused", R"([{"with": "Salt", "steps": ["A<Pepper>"]}])", "A<Salt>", 1,
     "two parameters"},
    {"Watched", R"(["testTwo"])", "A D", 0},
    {"Played", R"(["testTwo<Egg>"])", "B<Egg> C<Egg> D<Egg>"},
    {"AMarkedBlockIsAlwaysWatched", R"(["testTwo!", "testTwo"])", "A D B C D"},
    {"AVariantWithOneSide", R"([{"interactive": "A"}])", "A", 0},
    {"EmptyQueuesDontEndTheRecipe", R"([[], "A", ["B", {"with": "Salt", "steps": []}], [[]], "C", []])", "A B C"},
    {"AnEmptyVariantDoesntEndTheRecipe", R"([{"turns": []}, "A"])", "A", 1, "Not found any steps for VariantStep"},
    {"TheHubComesBeforeEveryBranch",
     R"([{"hub": "Hub", "branches": {"Bun": ["A", "B"], "Onion": "C<Onion>", "Tomato": "D"}}, "E"])",
     "Hub C<Onion> Hub A B Hub D E"},
    {"AChoiceWithoutABranchEndsTheHub", R"([{"hub": "Hub", "branches": {"Bun": "A"}}, "B"])", "Hub B", 1,
     "no branch left for Onion"},
    {"AnUnknownStepIsLeftOut", R"(["A", "Nowhere", "C"])", "A C", 1, "Not found story board with id = Nowhere"},
    {"EmptyBranchesAndHubs", R"([{"hub": "Hub", "branches": {"Onion": [], "Bun": []}},
                                 {"hub": "Hub", "branches": {}}, "A"])",
     "Hub Hub A"},
    {"AllPhasesInOrderWhateverTheirMarks", R"({
       "_collectingEnabled": false, "_servingEnabled": false,
       "_collectingStart": "A", "_collectingFridge": {"_step": "B"}, "_collectingRack": {"_step": "C"},
       "_collectingEnd": "D", "_coldProcessingStart": "E", "_coldProcessingEnd": "F",
       "_coldProcessingHub": {"hub": "Hub", "branches": {"Bun": "A", "Onion": "B"}},
       "_additionalHotProcessingRecipes": [
         {"type": "Kitchen.Configs.ColdSauceRecipe", "_params": ["SauceBurger"], "_start": "A", "_mixing": "C",
          "_hub": {"hub": "Hub", "branches": {"Tomato": "B"}}, "_end": "D"},
         {"type": "Kitchen.Configs.HotSauceRecipe", "_steps": ["E<Butter>", "F"]}],
       "_hotProcessingGrillSteps": ["G", "H"], "_buildingBurgerSteps": ["A", "B"], "_servingSteps": [["C", "D"]]})",
     "1.PrepareCollecting A B C D 2.PrepareColdProcessing E Hub2 B Hub1 A F 3.PrepareHotProcessing A<SauceBurger> "
     "Hub<SauceBurger> B<SauceBurger> C<SauceBurger> D<SauceBurger> E<Butter> F G H 4.PrepareBuildingBurger A B "
     "5.PrepareServing C D"},
};
INSTANTIATE_TEST_SUITE_P(Recipes, RecipeWalks, testing::ValuesIn(kWalks),
                         [](const auto& one) { return one.param.name; });

TEST_F(Recipes, APartOfARecipeCarriesItsParametersAsDataWritesThem) {
  game.CookOnStage(R"({"name": "Shelf", "components": [{"type": "Kitchen.BaseStoryBoard"}, {"type": "RecipesTest.Parts",
      "mixed": {"_step": "Shelf", "_params": ["Salt", "Tool.Spoon"]},
      "product": {"_productId": "Egg"}, "tool": {"_toolId": "Knife"}}]})",
                   R"(["Shelf"])");
  const Parts& parts = *game.Get<Parts>("Shelf");
  const Configs::ParamDictionary params = parts.mixed.GetParams();
  EXPECT_EQ(parts.mixed.Step()->Name(), "Shelf");
  EXPECT_EQ(std::any_cast<ProductId>(params.at(typeid(ProductId))), ProductId::Salt);
  EXPECT_EQ(std::any_cast<ToolId>(params.at(typeid(ToolId))), ToolId::Spoon);
  EXPECT_EQ(parts.product.ProductId(), ProductId::Egg);
  EXPECT_EQ(parts.tool.ToolId(), ToolId::Knife);
}

TEST_F(Recipes, VersionsTakeTurnsFromVisitToVisit) {
  for (int round = 0; round < 3; ++round) {
    std::string all;
    for (int visit = 0; visit < 3; ++visit) {
      all += Play(R"([{"turns": ["A", "B", "C"]}, "Stay"])");
    }
    std::ranges::sort(all);
    EXPECT_EQ(all, "ABC");
  }
}

class BrokenRecipes : public Recipes, public testing::WithParamInterface<const char*> {};

TEST_P(BrokenRecipes, LeadBackToTheVillageAndCountNothing) {
  Blocks(R"({"testLoop": ["A", "testLoop"]})");
  EXPECT_EQ(Play(GetParam()), "");
  ExpectBackInTheVillageWithNothingCounted();
  EXPECT_TRUE(game.log.Saw("Recipe: ") || game.log.Saw("blocks/test: "));
}
INSTANTIATE_TEST_SUITE_P(Recipes, BrokenRecipes,
                         testing::Values(R"(["A", "noSuchBlock"])", R"(["testLoop"])", R"(["A<Gravel>"])",
                                         R"([{"cinema": "A", "interaktive": "B"}])",
                                         R"([{"hub": "Hub", "branches": {"Gravel": "A"}}])"));

TEST_F(Recipes, TheNearestNameOfAMisspeltParameterIsTold) {
  EXPECT_EQ(Play(R"(["A<Peper>"])"), "");
  EXPECT_TRUE(game.log.Saw(R"(did you mean "Pepper"?)"));
  ExpectBackInTheVillageWithNothingCounted();
}

TEST_F(Recipes, AnUnreadableFileLeadsBackToTheVillageToo) {
  AddFile("1.[Hamburger]Recipe.json", R"({"type": "Kitchen.Configs.Burg)");
  game.OpenScene("KitchenBurger");
  ExpectBackInTheVillageWithNothingCounted();
  EXPECT_TRUE(game.log.Saw("is no valid data file"));
}

TEST(AutoPlayBalancer, KeepsTheShareOfPlayedStepsNearTheRatio) {
  engine::SeedRandom(1);
  // How often the second choice is played after a played first one, and after a watched one.
  int firsts[2] = {}, seconds[2] = {};
  for (int visit = 0; visit < 4000; ++visit) {
    AutoPlayBalancer balancer([] { return 0.5f; });
    const bool first = balancer.StartStoryboard();
    ++firsts[first];
    seconds[first] += balancer.StartStoryboard();
  }
  EXPECT_NEAR(firsts[true] / 4000.0, 0.5, 0.03);
  EXPECT_NEAR(1.0 * seconds[true] / firsts[true], 0.2, 0.03);
  EXPECT_NEAR(1.0 * seconds[false] / firsts[false], 0.8, 0.03);

  AutoPlayBalancer watching([] { return 0.09f; }), playing([] { return 0.91f; });
  for (int step = 0; step < 100; ++step) {
    ASSERT_FALSE(watching.StartStoryboard());
    ASSERT_TRUE(playing.StartStoryboard());
  }
}

}  // namespace RecipesTest
