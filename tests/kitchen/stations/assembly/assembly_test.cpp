/*
 * Assembles burgers from recipes and checks the tower, the sauces, the bottle animations and that
 * a recipe which does not fit its set still ends. AssemblyGame turns a burger name and a list of
 * steps into a running game and returns once the product set has its burger. A test then either
 * lets a simulated child play to the end with PlayThrough, or places layers and sauces itself and
 * runs frames in between. Animations advance in those frames, so results that take time are read
 * after Run or RunUntil. The last two tests use a bare TestGame without a burger.
 */
#include <gtest/gtest.h>

#include "engine/cameras/framing.h"
#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/world.h"
#include "engine/platform/files.h"
#include "engine/splines/spline_mesh.h"
#include "kitchen/stations/assembly/burger/burger_layer.h"
#include "kitchen/stations/assembly/burger/sauces_holder.h"
#include "kitchen/stations/assembly/sauce/sauce_animations.h"
#include "kitchen/stations/assembly/set/i_building_burger_product_set.h"
#include "kitchen/stations/assembly/set/product.h"
#include "kitchen/stations/phases/building_burger_holder.h"
#include "tests/kit/extra_steps.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace AssemblyTest {

using namespace Kitchen::SceneParts::BuildingBurger;
using Kitchen::BurgerLayerId;
using Kitchen::ProductId;

class AssemblyGame : public KitchenGame {
 public:
  /// Until the set of that burger is laid out.
  AssemblyGame(const std::string& burger, const std::string& steps, float ratio = 1, const std::string& ownSteps = "") {
    // The extra steps have to be in the kitchen before Cook, whose recipe may name them.
    if (!ownSteps.empty()) AddToKitchen(ownSteps);
    // Steps are pasted in as ready JSON, quotes and commas included: Hamburger with the quoted
    // block assemble_hamburger becomes a recipe with _burgerId Hamburger and a _steps list of that
    // one entry.
    Cook(engine::Concat(R"({"_burgerId": ")", burger, R"(", "_steps": [)", steps, "]}"), ratio);
    // A constructor cannot use ASSERT, which returns from the function, so a set that does not
    // come is noted and the test goes on.
    EXPECT_TRUE(RunUntil([&] { return bool(Burger()); }));
  }

  engine::Ref<IBuildingBurgerProductSet> Set() { return Service<Kitchen::IBuildingBurgerHolder>()->ProductSet(); }
  engine::Ref<IBurger> Burger() { return Set()->Burger(); }
  BurgerLayer& Layer(BurgerLayerId id) { return *engine::Ref(Burger()->GetBurgerLayer(id)); }
  /// The names of what the child touched, on its way to the recipe's end.
  std::vector<std::string> PlayThrough() {
    std::vector<std::string> touched;
    Rehearsal::Child child(30);
    child.onMove = [&](const std::string& name, const engine::Collider*) { touched.push_back(name); };
    EXPECT_TRUE(child.PlayUntil([&] { return IsFinished(); }));
    EXPECT_EQ(child.Complaints(), "");
    return touched;
  }
};

TEST(Assembly, EveryBurgerEndsAsOneClosedTowerThatFitsItsBox) {
  const std::tuple<const char*, const char*, float> cases[] = {{"Hamburger", "assemble_hamburger", 0},
                                                               {"Hamburger", "assemble_hamburger", 1},
                                                               {"Cheeseburger", "assemble_cheeseburger", 1},
                                                               {"BigTasty", "assemble_big_tasty", 1},
                                                               {"SurfTurf", "assemble_surf_turf", 1},
                                                               {"DoubleSmash", "assemble_double_smash", 1},
                                                               {"MushroomSwiss", "assemble_mushroom_swiss", 0},
                                                               {"MushroomSwiss", "assemble_mushroom_swiss", 1},
                                                               {"BigBro", "assemble_big_bro", 1},
                                                               {"BaconCheeseburger", "assemble_bacon_cheeseburger", 1},
                                                               {"SuperCheeseburger", "assemble_super_cheeseburger", 0},
                                                               {"Breakfast", "assemble_breakfast", 1}};
  for (const auto& [name, block, ratio] : cases) {
    SCOPED_TRACE(engine::Concat(name, " at ratio ", ratio));
    AssemblyGame game(name, engine::Concat("\"", block, "\""), ratio);
    // Gathered from the set before playing. Afterwards each of them has to hang under the burger's
    // root, so a layer left on the table fails.
    const auto layers = game.Find("AssemblySet")->GetAllInChildren<BurgerLayer>(true);
    game.PlayThrough();

    engine::SceneObject* root = game.Burger()->BurgerRoot();
    for (const BurgerLayer* layer : layers) EXPECT_TRUE(layer->Owner()->IsInside(root)) << layer->DebugName();
    const engine::SceneObject* bun = game.Layer(BurgerLayerId::BunTop).Owner();
    EXPECT_GT(bun->Up().y, 0.999f);
    EXPECT_LT(glm::distance(bun->Position(), game.Burger()->GetLastCompletedBurgerLayer()->TopWp()->Position()),
              0.005f);

    root->SetParent(nullptr);  // as the packing takes it out of the hidden set
    game.Burger()->InitFinalCondition();
    const std::vector<engine::vec3> extent = engine::VisibleExtent(*root);
    ASSERT_FALSE(extent.empty());
    EXPECT_LT(std::ranges::max(extent, {}, [](auto point) { return point.y; }).y - root->Position().y, 0.17f);
  }
}

TEST(Assembly, LayersGiveWayByTheirDepthAndSinkTogether) {
  AssemblyGame game("BigTasty", R"("C_Building_Start", "G_Building_Hub")");
  BurgerLayer &bun = game.Layer(BurgerLayerId::BunBottom), &patty = game.Layer(BurgerLayerId::Cutlet),
              &tomato = game.Layer(BurgerLayerId::TomatoSlices), &lettuce = game.Layer(BurgerLayerId::SaladLeafs);
  game.Burger()->PlaceLayer(&tomato);
  game.Burger()->PlaceLayer(&lettuce);
  const auto weightOn = [](BurgerLayer& layer) { return layer.Animator()->GetFloat(BurgerLayer::FProductWeight); };
  EXPECT_FLOAT_EQ(weightOn(tomato), lettuce.FallForce());
  // The layer right below the falling lettuce takes its whole force, the deeper ones half. Patty
  // and bun get the same half, and what the tomato's own fall left on them is replaced, not added
  // to.
  EXPECT_FLOAT_EQ(weightOn(patty), lettuce.FallForce() / 2);
  EXPECT_FLOAT_EQ(weightOn(bun), lettuce.FallForce() / 2);

  const auto heightOf = [](BurgerLayer& layer) { return layer.Owner()->Position().y; };
  const float bunBefore = heightOf(bun), lettuceBefore = heightOf(lettuce);
  EXPECT_NEAR(lettuceBefore, tomato.TopWp()->Position().y, 1e-5);
  game.Burger()->CloseBurger({}, {});
  game.Run(1);
  EXPECT_EQ(heightOf(bun), bunBefore);
  // A layer sinks by its own offset plus those of the layers beneath it, while the bottom bun
  // stays. With offsets of 1, 2 and 3 mm for patty, tomato and lettuce, the lettuce would go down
  // 6 mm.
  EXPECT_NEAR(lettuceBefore - heightOf(lettuce),
              patty.ClosedBurgerOffset() + tomato.ClosedBurgerOffset() + lettuce.ClosedBurgerOffset(), 1e-5);
}

TEST(Assembly, OnionRingsThatHandsGatherLieOnTheBurgerAsOnTheirPlate) {
  AssemblyGame game("Cheeseburger", R"("C_Building_Start", "next<Onion>", "lay_rings")");
  const engine::SceneObject& layer = *game.Layer(BurgerLayerId::OnionRings).Owner();
  const auto rings = layer.GetAllInChildren<engine::MeshRenderer>();
  const auto places = [&] {
    std::vector<engine::vec3> places;
    // Positions are taken relative to the layer, so that the layer's own trip from plate to burger
    // cancels out and just the arrangement of the rings is compared.
    for (const engine::MeshRenderer* ring : rings) places.push_back(layer.ToLocal(ring->Owner()->Position()));
    return places;
  };
  const std::vector<engine::vec3> onPlate = places();
  ASSERT_EQ(onPlate.size(), 15u);
  game.PlayThrough();
  const std::vector<engine::vec3> onBurger = places();
  for (std::size_t i = 0; i < rings.size(); ++i) {
    EXPECT_TRUE(rings[i]->Owner()->IsInside(&layer));
    EXPECT_LT(glm::distance(onBurger[i], onPlate[i]), 0.001f) << i;
  }
}

TEST(Assembly, SpringOnionEndsOnTheLettuceWhicheverComesFirst) {
  using enum BurgerLayerId;
  for (const auto& [first, second] :
       {std::pair(SaladLeafs, GreenOnionPieces), std::pair(GreenOnionPieces, SaladLeafs)}) {
    SCOPED_TRACE(engine::EnumName(first));
    AssemblyGame game("SurfTurf", R"("C_Building_Start", "G_Building_Hub")");
    const engine::SceneObject& onion = *game.Layer(GreenOnionPieces).Owner();
    const engine::SceneObject &onShrimps = *onion.FindAnywhere("GreenOnionPieces"),
                              &onLettuce = *onion.FindAnywhere("OnLettuce");
    game.Burger()->PlaceLayer(&game.Layer(first));
    game.Run(1);
    // Holds in both orders: with lettuce first, the onion has not been placed yet and still shows
    // its usual pieces.
    EXPECT_TRUE(onShrimps.ActiveInHierarchy());
    game.Burger()->PlaceLayer(&game.Layer(second));
    game.Run(1);
    game.Burger()->CloseBurger({}, {});
    game.Run(1);

    // Also when the burger has been out of sight.
    engine::SceneObject* root = game.Burger()->BurgerRoot();
    root->SetActive(false);
    root->SetActive(true);
    game.Burger()->InitFinalCondition();
    game.Run(1);
    EXPECT_TRUE(onLettuce.ActiveInHierarchy());
    EXPECT_FALSE(onShrimps.ActiveInHierarchy());
    EXPECT_NEAR(onLettuce.Position().y - game.Layer(SaladLeafs).Owner()->Position().y, 0.013, 0.004);
  }
}

TEST(Assembly, ASetThatNamesNoLayersCostsAStepAndNotTheGame) {
  KitchenGame game;
  const std::string name = "kitchen/stations/assembly/set/set";
  std::string set = engine::ReadFile(engine::Resources::Find(name, ".json")).value();
  // Removes the leading underscore, so the field reads completedLayers and the set has no list of
  // layers under the expected name. This has to happen before Cook loads the set. If the name were
  // not in the file, find would give npos and erase would throw instead of letting the test go on
  // with an unchanged set.
  engine::Resources::AddData(name, set.erase(set.find("_completedLayers"), 1));
  game.Cook(R"({"_burgerId": "Hamburger", "_steps": ["C_Building_Start", "G_Building_Universal"]})");
  Rehearsal::Child child(30);
  EXPECT_TRUE(child.PlayUntil([&] { return game.log.Lines().size() > 1; }));
  EXPECT_TRUE(game.log.Saw(R"(did you mean "_completedLayers"?)"));
  EXPECT_TRUE(game.log.Saw("BurgerLayer is empty"));
}

TEST(Assembly, OnlyASecondBottleSauceMakesASwirl) {
  AssemblyGame game("Cheeseburger", R"("C_Building_Start", "G_Building_Hub")");
  SaucesHolder& marks = *game.Burger()->GetSauceHolder();
  auto& mix = *marks.Owner()->Find("Mix")->Get<engine::SpriteRenderer>();
  // Cheese sauce and salt do not count as bottle sauces, so ketchup is the first of the pair, and
  // one is not enough for a swirl.
  for (const ProductId sauce : {ProductId::SauceCheese, ProductId::Salt, ProductId::SauceKetchup})
    marks.SetSauce(sauce);
  EXPECT_FALSE(mix.IsRunning());
  const auto ketchup = mix.OwnMaterial().GetTexture("_FirstSauce");

  marks.SetSauce(ProductId::SauceMustard);
  marks.SetSauce(ProductId::SauceMayonnaise);
  game.Run(1);
  EXPECT_TRUE(mix.IsRunning());
  EXPECT_FLOAT_EQ(mix.Alpha(), 1);
  EXPECT_TRUE(ketchup && mix.OwnMaterial().GetTexture("_FirstSauce") == ketchup);

  // Wiped clean, it waits for two sauces again.
  marks.Reset();
  marks.SetSauce(ProductId::SauceMustard);
  game.Run(1);
  EXPECT_FALSE(mix.IsRunning());
  EXPECT_FALSE(mix.OwnMaterial().GetTexture("_FirstSauce") == ketchup);
}

TEST(Assembly, TwoSaucesBlendOnlyInTheirCloseShot) {
  AssemblyGame game("Cheeseburger", R"("assemble_cheeseburger")");
  auto& mix = *game.Burger()->GetSauceHolder()->Owner()->Find("Mix")->Get<engine::SpriteRenderer>();
  Rehearsal::Child child(30);
  ASSERT_TRUE(child.PlayUntil([&] { return game.steps.back() == "C_Building_TwoSauces"; }));
  // The second argument is the value to fall back on. It is the opposite of what is expected, here
  // 1 against 0 and below 0 against 1, so a _Spread that was not set fails both checks.
  EXPECT_EQ(mix.Values().GetFloat("_Spread", 1), 0);
  ASSERT_TRUE(child.PlayUntil([&] { return game.steps.back() == "C_Building_End"; }));
  EXPECT_FLOAT_EQ(mix.Values().GetFloat("_Spread", 0), 1);
}

TEST(Assembly, SauceAppearsWhereItsBottlePasses) {
  for (const auto& [burger, block] :
       {std::pair("Cheeseburger", R"("assemble_cheeseburger")"), std::pair("SurfTurf", R"("assemble_surf_turf")")}) {
    SCOPED_TRACE(burger);
    AssemblyGame game(burger, block);
    const engine::SceneObject& face = *game.Burger()->GetSauceHolder()->Owner();
    // Counts the comparisons made, because a test whose frames were all skipped would otherwise
    // pass.
    int moments = 0;
    const auto compare = [&] {
      const engine::vec3 pen = face.Find("Pen")->LocalPosition();
      for (engine::SpriteRenderer* spots : face.GetAllInChildren<engine::SpriteRenderer>()) {
        // Renderers with another name than Spots get 0 and fall out with the next line, as do
        // moments when the spots are just starting or nearly done.
        const float drawn = spots->Owner()->Name() == "Spots" ? spots->OwnMaterial().GetFloat("_SpotSize") : 0;
        if (drawn < 0.1f || drawn > 0.95f) continue;
        // The right half of the picture says when the line comes to each place.
        const engine::Picture& picture = spots->GetSprite()->GetTexture()->GetPicture();
        // Scales with the picture: 1900 pixels per unit of length at a height of 256, 3800 at 512.
        const float pixels = 1900.f * float(picture.height) / 256;
        // The middle of the right half lies at three quarters of the width, and z runs against the
        // rows. In a picture of 512 by 256, a pen at x 0.01 and z 0.02 gives 384 + 19 = 403 and
        // 128 - 38 = 90.
        const int x = int(float(picture.width) * 0.75f + pen.x * pixels),
                  y = int(float(picture.height) / 2 - pen.z * pixels);
        // A pixel value of 128 says that the line gets there at about 0.5, so _SpotSize has to be
        // within 0.08 of that when the pen is over it.
        EXPECT_NEAR(float(*picture.At(x, y)) / 255, drawn, 0.08f);
        ++moments;
      }
      return game.IsFinished();
    };
    EXPECT_TRUE(Rehearsal::Child(30).PlayUntil(compare));
    EXPECT_GT(moments, 10);
  }
}

TEST(Assembly, ABottleStartsWhereItStandsAndSqueezesOnTheSpotWithoutALine) {
  for (const bool hasLine : {true, false}) {
    SCOPED_TRACE(hasLine);
    AssemblyGame game("Cheeseburger", R"("C_Building_Start", "G_Building_Hub")");
    const engine::Ref<Product> bottle = game.Set()->Products()->GetProduct(ProductId::SauceMustard);
    const engine::vec3 stood = bottle->LayerRoot()->Position();
    BurgerLayer& bun = game.Layer(BurgerLayerId::BunTop);
    bool done = false;
    const engine::Action<> end{bottle.Get(), [&] { done = true; }};
    // Declared outside the branch so that it is still there while RunUntil plays its animation.
    SauceBottleDropAnimation withoutLine;
    // The product's own animation draws a line, while SauceBottleDropAnimation, started directly,
    // squeezes without one. Both get the same end action, which releases the wait below.
    hasLine ? bottle->PlayDropAnimation(game.Burger(), &bun, {}, end)
            : withoutLine.PlayAnimation(game.Burger(), bottle, &bun, {}, end);
    EXPECT_LT(glm::distance(bottle->LayerRoot()->Position(), stood), 1e-5f);
    EXPECT_TRUE(game.RunUntil([&] { return done; }));
    const engine::SceneObject* spots = bun.Owner()->FindAnywhere("Spots");
    ASSERT_TRUE(spots);
    EXPECT_FLOAT_EQ(spots->Get<engine::SpriteRenderer>()->OwnMaterial().GetFloat("_SpotSize"), 1);
  }
}

TEST(Assembly, TheHandDrawsTheNextPieceOfTheLineWithEachSqueeze) {
  AssemblyGame game("Hamburger", R"("C_Building_Start", "next<SauceKetchup>", "squeeze", "C_Building_End")");
  auto& line = *game.Layer(BurgerLayerId::BunTop).Owner()->FindAnywhere("Line")->Get<engine::SplineMesh>();
  const engine::SceneObject* nozzle = game.Find("Ketchup")->FindAnywhere("Nozzle");
  Rehearsal::Child child(30);
  std::vector<int> percentAtTaps;
  child.onMove = [&](const std::string&, const engine::Collider*) {
    // Runs as the child touches, before the touch has had its effect, so each entry is what was
    // drawn up to then.
    percentAtTaps.push_back(int(line.ClipTo() * 100));
  };
  float before = 0;
  const auto watch = [&] {
    const float drawn = line.ClipTo();
    // Compares just in frames in which the line has grown. The height is left out: the nozzle must
    // stay 0.052 to the side of the newest point of the line, give or take 0.002.
    if (drawn > before) {
      const engine::vec3 stream = nozzle->Position() - line.GetSpline()->Line().At(drawn);
      EXPECT_NEAR(glm::length(engine::vec2(stream.x, stream.z)), 0.052f, 0.002f) << drawn;
    }
    before = drawn;
    return game.IsFinished();
  };
  EXPECT_TRUE(child.PlayUntil(watch));
  // The first touch picks the bottle, and each of the next three squeezes draws a third. The
  // percentages are cut down to whole numbers, so 33.3 and 66.7 appear as 33 and 66, and the last
  // third shows in ClipTo being 1.
  EXPECT_EQ(percentAtTaps, (std::vector{0, 0, 33, 66}));
  EXPECT_EQ(line.ClipTo(), 1);
}

TEST(Assembly, RecipesThatDontMatchTheSetStillEnd) {
  // The steps are put between C_Building_Start and C_Building_End, touched is the exact sequence
  // of names expected from the child, and a null warning means that the log is not checked. Four
  // touches of Ketchup are the pick and three squeezes.
  const struct {
    const char* steps;
    std::vector<std::string> touched;
    const char* warning;
  } cases[] = {
      // A bottle without a branch is not offered.
      {R"({"hub": "G_Building_Hub", "branches": {"Pickles": "slices<Layer.PicklesSlices>"}})", {"Pickles"}, nullptr},
      // In a line nobody has picked the product at a hub.
      {R"("next<Pickles>", "slices<Layer.PicklesSlices>")", {"Pickles"}, nullptr},
      {R"("next<Pickles>", "slices<Layer.Bacon>")", {"Pickles"}, "no layer Bacon"},
      // A branch whose product the set lacks is left out.
      {R"({"hub": "G_Building_Hub", "branches": {"Pickles": "slices<Layer.PicklesSlices>", "SauceMustard": "squeeze"}})",
       {"Pickles"},
       "offers no SauceMustard"},
      {R"("next<SauceMustard>", "squeeze")", {"anywhere"}, "no bottle of SauceMustard"},
      {R"("next<Pickles>", "slices<Layer.TomatoSlices>")", {"Pickles"}, "no layer Tomato"},
      {R"("G_Building_Sauce_Paint")", {}, "nothing to paint"},
      {R"("lay_rings")", {}, "no onion rings"},
      // The top bun takes no spoonful.
      {R"("next<Pickles>", "C_Building_Sauce_Spoon")", {"Pickles"}, "no Pickles to spread"},
      // The hub has used all up.
      {R"({"hub": "G_Building_Hub", "branches": {"SauceKetchup": "squeeze"}}, "G_Building_Universal")",
       {"Ketchup", "Ketchup", "Ketchup", "Ketchup"},
       nullptr}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.steps);
    AssemblyGame game("Hamburger", engine::Concat(R"("C_Building_Start", )", one.steps, R"(, "C_Building_End")"));
    EXPECT_EQ(game.PlayThrough(), one.touched);
    EXPECT_TRUE(!one.warning || game.log.Saw(one.warning));
  }
}

TEST(Assembly, ASqueezeMoreThanThePatternHasPartsStillEnds) {
  // Greedy asks for four squeezes, but the pattern has three parts, numbered from 0. The fourth
  // therefore asks for number 3, which is logged, and the recipe has to end all the same.
  AssemblyGame game("Hamburger", R"("C_Building_Start", "next<SauceKetchup>", "C_Building_Sauce_Pick", "Greedy")", 1,
                    R"(
    {"name": "Greedy", "components": [{"type": "Kitchen.Storyboards.BuildingBurger.SauceSqueezeOut",
       "_step": {"bars": "Hide"}, "_sequence": ["./Again", "./Again", "./Again", "./Again"]}],
     "children": [{"name": "Again", "components": [
       {"type": "Kitchen.Storyboards.BuildingBurger.SauceSqueezeOutReaction", "_sauceSqueezeOut": "Greedy"},
       {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"await": ".:SqueezeOutAnimation"}]}]}]})");
  game.PlayThrough();
  EXPECT_TRUE(game.log.Saw("with 3 preprints is asked for number 3"));
}

TEST(Assembly, RingsInviteToSpreadTheSauceUntilTheSpoonIsMovedAndThenItsSpoonfulShrinks) {
  AssemblyGame game("MushroomSwiss", R"("assemble_mushroom_swiss")");
  const engine::SceneObject* rings = game.Find("PaintingSpoon")->FindAnywhere("Invitation");
  Rehearsal::Child child(30);
  ASSERT_TRUE(child.PlayUntil([&] { return game.steps.back() == "G_Building_Sauce_Paint"; }));
  EXPECT_FALSE(rings->ActiveInHierarchy());
  game.Run(3);
  EXPECT_TRUE(rings->ActiveInHierarchy());
  const engine::SceneObject* spoonful = game.Find("PaintingSpoon")->FindAnywhere("Spoonful");
  ASSERT_TRUE(spoonful);
  const float full = spoonful->LocalScale().y;
  EXPECT_TRUE(child.PlayUntil([&] { return !rings->ActiveSelf(); }, 2));
  EXPECT_TRUE(child.PlayUntil([&] { return spoonful->LocalScale().y < full * 0.6f; }, 5));
}

TEST(Assembly, SomethingThatStandsInTheSceneItselfCanBePainted) {
  // The painted bun is part of the added steps and not of the burger set. It is turned over by 180
  // degrees about z, and the camera that Daub cuts to sits 0.4 above the easel, looking almost
  // straight down.
  AssemblyGame game("Hamburger", R"("C_Building_Start", "Daub")", 1, R"(
    {"name": "Easel", "position": [0, 2, 0], "children": [
      {"template": "kitchen/stations/assembly/spoon/truffle_bun", "name": "LoneBun", "rotation": [0, 0, 180]},
      {"name": "OverEasel", "active": false, "position": [0, 0.4, 0], "rotation": [89, 0, 0],
       "components": [{"type": "engine.VirtualCamera"}]},
      {"name": "Daub", "components": [
        {"type": "Kitchen.BuildingBurgerPainting", "_step": {"bars": "Hide"}, "_paintingObject": "LoneBun/Face/Coat"},
        {"type": "Kitchen.KitchenCameraTransition", "_cameraBehaviors": [{"cut": "OverEasel"}]}]}]})");
  EXPECT_FALSE(game.PlayThrough().empty());
}

// Carries AddSauceSpline as a reflected field, so that the scene JSON can fill it in under the
// name stream.
struct Spout : engine::Component {
  REFLECTED(Spout)
 public:
  AddSauceSpline stream;
};
REFLECT(Spout, engine::Component, stream)

TEST(Assembly, AStreamWithoutANozzleRunsThroughItsFourNodesHeadFirst) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "A", "position": [0, 3, 0]}, {"name": "B", "position": [0, 2, 0]}, {"name": "C", "position": [0, 1, 0]},
    {"name": "D"}, {"name": "Sauce", "active": false, "components": [{"type": "engine.SplineMesh"}]},
    {"name": "Spout", "components": [{"type": "engine.Spline", "_points": [{}, {}, {}, {}]},
                                     {"type": "AssemblyTest.Spout", "stream": {"_spline": "."}}]}]})");
  AddSauceSpline& stream = game.Get<Spout>("Spout")->stream;
  auto* sauce = game.Get<engine::SplineMesh>("Sauce");
  SplineNodes nodes{game.Find("A"), game.Find("B"), game.Find("C")};
  stream.PrepareSpline(nodes, sauce);
  stream.SqueezeSpline();
  // Three nodes do not match the spline's four points, so squeezing must leave the sauce switched
  // off.
  EXPECT_FALSE(sauce->IsRunning());

  // D has no position and stands at the origin, so the nodes run down from 3 to 0 and the length
  // is 3.
  nodes.emplace_back(game.Find("D"));
  stream.PrepareSpline(nodes, sauce);
  stream.SqueezeSpline();
  game.Run(0.15f);
  EXPECT_TRUE(sauce->IsRunning());
  EXPECT_NEAR(sauce->GetSpline()->Length(), 3, 0.01f);
  EXPECT_EQ(sauce->ClipFrom(), 0);
  // The head has passed the middle while the tail has not set out. After another 0.3 s the tail
  // has followed to 0.97 and the sauce is switched off again.
  EXPECT_GT(sauce->ClipTo(), 0.5f);
  game.Run(0.3f);
  EXPECT_FLOAT_EQ(sauce->ClipFrom(), 0.97f);
  EXPECT_FALSE(sauce->IsRunning());
}

TEST(Assembly, AProductWithoutADropAnimationLeavesAndCallsBack) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Plate"}]})");
  Product* plate = game.Find("Plate")->Add<Product>();
  bool ended = false;
  // Burger and layer may be null for a product without an animation. The end action has to be
  // called before this returns, as no frame runs ahead of the checks.
  plate->PlayDropAnimation(nullptr, nullptr, {}, {plate, [&] { ended = true; }});
  EXPECT_TRUE(ended);
  EXPECT_FALSE(plate->Owner()->ActiveSelf());
}

}  // namespace AssemblyTest
