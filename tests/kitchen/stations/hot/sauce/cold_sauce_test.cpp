/*
 * These tests cook cold sauces in a running kitchen game and check what ends up in the bowl, which
 * steps are taken and what is logged. Station loads a list of sauces, waits for the first hub
 * step, and keeps the sauce data and the bowl for the rest of the test. From there a test either
 * lets the simulated child play on, with progress read from the shared list of entered steps, or
 * calls the sauce objects directly and runs frames by hand. Tests of the second kind have to
 * advance time themselves before they look at anything that moves or plays.
 */
#include <gtest/gtest.h>

#include "app/scenes/scene_cameras.h"
#include "engine/drawing/camera.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"
#include "kitchen/core/products/universal_product.h"
#include "kitchen/stations/hot/sauce/add/add_product_plate.h"
#include "kitchen/stations/hot/sauce/add/brine.h"
#include "kitchen/stations/hot/sauce/add/sauce_tube.h"
#include "kitchen/stations/hot/sauce/grater/product_to_grate.h"
#include "kitchen/stations/hot/sauce/i_sauce_data.h"
#include "kitchen/stations/hot/sauce/i_sauce_plate.h"
#include "kitchen/stations/hot/sauce/sauce_hub.h"
#include "kitchen/stations/hot/sauce/sauce_layer.h"
#include "kitchen/stations/phases/hot_processing_holder.h"
#include "sound/sound_manager.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace cold_sauce_test {

namespace Sauce = Kitchen::SceneParts::HotProcessing::Sauce;
using engine::SceneObject;
using engine::vec3;
using Kitchen::ProductId;

// The names must match the entries of steps exactly. The JSON recipes below spell them out again,
// so renaming a step means changing both places.
const std::string kHub = "G_HotProcessing_Sauces_Cold_Hub";
const std::string kEnd = "C_HotProcessing_Sauces_Universal_End";

/// The sauce station, when the child is first asked to choose an ingredient.
struct Station : KitchenGame {
  // Takes the inside of a JSON array: quoted sauce names, whole recipe objects, or a mixture of
  // both separated by commas.
  explicit Station(const std::string& sauces) {
    Cook(R"({"_additionalHotProcessingRecipes": [)" + sauces + "]}");
    // EXPECT and not ASSERT, because the ASSERT macros return from the function, which a
    // constructor does not allow.
    EXPECT_TRUE(Reaches(kHub));
    data = Service<Kitchen::IHotProcessingHolder>()->SauceData();
    // A plain pointer kept for the whole test, even when several sauces are made, so it counts on
    // the same bowl object being reused and not replaced.
    bowl = Find("SauceBowl");
  }
  /// Until that step has been entered so many times.
  bool PlayTo(const std::string& step, int times = 1) {
    // The count runs from the start of the game and must match exactly. With four sauces,
    // PlayTo(kEnd, 4) means the fourth end overall, and a step that has already been entered more
    // than the given number of times never matches.
    return child.PlayUntil([&] { return std::ranges::count(steps, step) == times; });
  }
  template <class T>
  std::size_t InBowl() const {
    // Counts components and not objects, so the result depends on which type is asked for: rigid
    // bodies for loose pieces, SaucePuddle for squeezed sauce.
    return bowl->GetAllInChildren<T>().size();
  }
  SceneObject& SauceSurface() const { return *bowl->Find("Swirl/Sauce/Level"); }

  Rehearsal::Child child{30};
  engine::Ref<Sauce::ISauceData> data;
  SceneObject* bowl = nullptr;
};

// The finger circles at radius 0.14 in steps of 30 degrees, farther out than the whisk (0.06) and
// the food (0.115) may ever get. The loop makes at most 119 moves, just under ten turns.
TEST(ColdSauce, WideFastStirringTurnsTheContentAndSpillsNothing) {
  Station station(R"("sauce_burger")");
  ASSERT_TRUE(station.PlayTo("G_HotProcessing_Sauces_Cold_Whisk"));
  station.child.Wait(0.7f);
  const auto pieces = station.bowl->GetAllInChildren<engine::RigidBody>();
  ASSERT_EQ(pieces.size(), 20u);
  EXPECT_EQ(station.InBowl<Sauce::SaucePuddle>(), 6u);

  // Measured in the bowl's own space and without height, so neither the bowl's place in the scene
  // nor a lifted whisk changes the result.
  const auto fromMiddle = [&](const SceneObject& thing) {
    const vec3 place = station.bowl->ToLocal(thing.Position());
    return std::hypot(place.x, place.z);
  };
  // Turns a point of the bowl into screen coordinates. The camera is asked anew on each call, so
  // the finger keeps its circle around the bowl even if the view moves during the stirring.
  const auto outsideTheRim = [&](float degrees) {
    const vec3 point = station.bowl->ToWorld(engine::FromEuler({0, degrees, 0}) * vec3(0, 0.06f, 0.14f));
    return engine::vec2(station.Service<App::SceneCameras>()->MainCamera().Camera()->WorldToScreen(point));
  };
  const SceneObject& swirl = *station.bowl->Find("Swirl");
  float turned = 0;
  station.child.Press(outsideTheRim(0));
  for (float degrees = 30; degrees < 3600 && station.steps.back() != kEnd; degrees += 30) {
    const float before = swirl.LocalEulerAngles().y;
    station.child.MoveTo(outsideTheRim(degrees), 0.05f);
    // The remainder brings the difference into the range from -180 to 180, so passing through zero
    // does not spoil the sum. From 350 to 10 degrees the plain difference is -340, which becomes
    // +20.
    turned += std::remainder(swirl.LocalEulerAngles().y - before, 360.0f);
    ASSERT_LT(fromMiddle(*station.Find("SauceWhisk")), 0.06f);
    for (const engine::RigidBody* piece : pieces) ASSERT_LT(fromMiddle(*piece->Owner()), 0.115f);
  }
  EXPECT_GT(turned, 45) << "clockwise, as the finger went";
  // The loop also ends when the degrees run out, so this tells a finished sauce from one that was
  // merely stirred for long enough.
  ASSERT_EQ(station.steps.back(), kEnd);
  station.Run(0.5f);
  EXPECT_NEAR(station.SauceSurface().Position().y, station.bowl->Find("Swirl/Sauce/High")->Position().y, 0.001f);
  EXPECT_EQ(station.SauceSurface().GetInChildren<engine::MeshRenderer>()->Values().GetFloat("_WrapStrength", 1), 0)
      << "no streak is left";
  for (const auto* food : station.bowl->Find("Swirl/Surface")->GetAllInChildren<engine::MeshRenderer>()) {
    // Compares the top of the bounds and not the origin, so a piece that pokes out with one edge
    // fails too.
    EXPECT_LT(food->GetBounds().max.y, station.SauceSurface().Position().y) << food->Owner()->Path() << " sticks out";
  }
}

TEST(ColdSauce, GratedTruffleLiesFlatInTheBowlUntilItIsWhisked) {
  Station station(R"("sauce_mayonnaise_truffle")");
  ASSERT_TRUE(station.PlayTo("G_HotProcessing_Sauces_Cold_GrabWhisk"));
  station.child.Wait(0.5f);
  const auto shavings = station.bowl->GetAllInChildren<engine::RigidBody>();
  ASSERT_EQ(shavings.size(), 10u);
  for (const auto* shaving : shavings) {
    // The y of the turned up vector is the cosine of the tilt, and 0.8 allows about 37 degrees.
    // The absolute value accepts a shaving that landed upside down.
    EXPECT_GT(std::abs((shaving->Owner()->Rotation() * engine::kUp).y), 0.8f) << shaving->Owner()->Path();
  }
}

// The test taps the mayonnaise itself instead of leaving the choice to the child, so that the
// puddles are in the bowl before the truffle falls.
TEST(ColdSauce, TruffleThatFallsOnMayonnaiseStaysOnTopOfIt) {
  Station station(R"("sauce_mayonnaise_truffle")");
  ASSERT_TRUE(station.child.WaitUntil([&] { return station.steps.back() == kHub; }));
  station.child.Wait(1);
  for (const auto& [product, item] : station.data->SauceHub()->GetProductsInputItems()) {
    if (product->ProductId() != ProductId::SauceMayonnaise) continue;
    station.child.Tap(station.child.Aim(*item->Transform()->Get<engine::Collider>()));
  }
  ASSERT_TRUE(station.PlayTo("C_HotProcessing_Sauces_Cold_AddFromPlate"));
  // Confirms the order of the two ingredients. Without puddles the loops below would check nothing
  // and still pass.
  ASSERT_EQ(station.InBowl<Sauce::SaucePuddle>(), 3u);
  ASSERT_TRUE(station.PlayTo("G_HotProcessing_Sauces_Cold_GrabWhisk"));
  const auto shavings = station.bowl->GetAllInChildren<engine::RigidBody>();
  ASSERT_EQ(shavings.size(), 10u);
  for (const Sauce::SaucePuddle* puddle : station.bowl->GetAllInChildren<Sauce::SaucePuddle>()) {
    const auto* firm = puddle->Owner()->GetInChildren<engine::Collider>();
    for (const auto* shaving : shavings) {
      const vec3 place = shaving->Owner()->Position();
      // The ray starts 0.2 above the shaving and asks only this puddle's collider. No hit means
      // the puddle is not under the shaving, which is fine. Otherwise the shaving may lie at most
      // 0.001 below the surface: with the surface at 0.050, a height of 0.0495 passes and 0.048
      // fails.
      const engine::Hit top = firm->Raycast({place + 0.2f * engine::kUp, -engine::kUp});
      EXPECT_TRUE(!top || place.y > top.point.y - 0.001f) << shaving->Owner()->Path();
    }
  }
}

TEST(ColdSauce, EachSauceStartsInAFreshBowl) {
  Station station(R"("sauce_burger", "sauce_cheese", "sauce_cheese", "sauce_burger")");
  // Starts at 2 because only from the second sauce on can the bowl hold leftovers. The loop
  // variable doubles as the number of times the start step must have been entered.
  for (int sauce = 2; sauce <= 4; ++sauce) {
    SCOPED_TRACE(sauce);
    ASSERT_TRUE(station.PlayTo("C_HotProcessing_Sauces_Cold_Start", sauce));
    station.child.Wait(0.2f);
    EXPECT_TRUE(station.bowl->ActiveInHierarchy());
    EXPECT_EQ(station.InBowl<engine::MeshRenderer>(), 1u) << "the bowl itself";
    // Searches the whole world and not just the bowl, since a half-grated product could have been
    // left elsewhere.
    EXPECT_EQ(station.World().FindAll<Sauce::ProductToGrate>(true).size(), 0u);
  }
  ASSERT_TRUE(station.PlayTo(kEnd, 4));
  // The last sauce is a burger sauce again, and 20 is the number of pieces the first test finds
  // for a single one. An onion used up by the first sauce would show here as a smaller count.
  EXPECT_EQ(station.InBowl<engine::RigidBody>(), 20u) << "the saucer of onion is full again";
  for (const auto* piece : station.bowl->GetAllInChildren<engine::RigidBody>()) {
    EXPECT_LT(station.bowl->ToLocal(piece->Owner()->Position()).y, 0.08f) << "and they have fallen in";
  }
  EXPECT_EQ(station.child.Complaints(), "");
}

// The second recipe has a branch for Salt alone. Tapping anything else the hub offers must leave
// the game at the hub, and afterwards the sauce must still be finishable with Salt.
TEST(ColdSauce, OnlyIngredientsThatThisSauceHasStepsForCanBePicked) {
  Station station(R"("sauce_cheese", {"type": "Kitchen.Configs.ColdSauceRecipe",
    "_start": ["C_HotProcessing_Sauces_Cold_Prepare<SauceBurger>", "C_HotProcessing_Sauces_Cold_Start"],
    "_hub": {"hub": "G_HotProcessing_Sauces_Cold_Hub", "branches": {"Salt": "shaker"}},
    "_mixing": "whisk", "_end": "C_HotProcessing_Sauces_Universal_End"})");
  // The constructor stopped at the hub of the first sauce. Without waiting for the second start,
  // the check for the hub could be met by the wrong recipe.
  ASSERT_TRUE(station.PlayTo("C_HotProcessing_Sauces_Cold_Start", 2));
  ASSERT_TRUE(station.child.WaitUntil([&] { return station.steps.back() == kHub; }));
  station.child.Wait(1);
  for (const auto& [product, item] : station.data->SauceHub()->GetProductsInputItems()) {
    if (product->ProductId() == ProductId::Salt) continue;
    station.child.Tap(station.child.Aim(*item->Transform()->Get<engine::Collider>()));
    station.child.Wait(0.5f);
    ASSERT_EQ(station.steps.back(), kHub) << engine::EnumName(product->ProductId());
  }
  EXPECT_TRUE(station.PlayTo(kEnd, 2));
}

TEST(ColdSauce, AnIngredientThatTheSetLacksIsLeftOut) {
  // In the first case the missing ingredient is the only branch, so the sauce must reach its end
  // with nothing to add. In the second a usable branch remains beside it.
  for (const std::string branches : {R"("Bacon": "tube")", R"("Bacon": "tube", "Salt": "shaker")"}) {
    Station station(R"({"type": "Kitchen.Configs.ColdSauceRecipe",
      "_start": ["C_HotProcessing_Sauces_Cold_Prepare<SauceBurger>"],
      "_hub": {"hub": "G_HotProcessing_Sauces_Cold_Hub", "branches": {)" +
                    branches + R"(}},
      "_mixing": "whisk", "_end": "C_HotProcessing_Sauces_Universal_End"})");
    EXPECT_TRUE(station.PlayTo(kEnd)) << branches;
    EXPECT_TRUE(station.log.Saw("offers no Bacon"));
  }
}

// Every case gives Salt a step that cannot work with the chosen set. The step must be dropped with
// its complaint, and the sauce must still come to its end.
TEST(ColdSauce, AStepThatDoesNotFitItsIngredientIsLeftOut) {
  const struct {
    std::string sauce, step, complaint;
  } cases[] = {{"SauceCheese", "tube", "has no part SauceAnimations"},
               {"SauceCheese", "G_HotProcessing_Sauces_Cold_Grate", "There is no grater for Salt"},
               {"SauceCheese", "G_HotProcessing_Sauces_Cold_Brine", "There is no Brine in the active SauceSet"},
               {"SauceCheese", "C_HotProcessing_Sauces_Cold_AddFromPlate", "There is no plate for Salt"},
               {"SauceBbq", "shaker", "offers no Salt"}};  // it has no set at all
  for (const auto& [sauce, step, complaint] : cases) {
    SCOPED_TRACE(step);
    // Set and step are pasted into the recipe text, so the first case reads "Salt": "tube". A
    // branch takes a short name such as tube as well as a full step name.
    Station station(engine::Concat(R"({"type": "Kitchen.Configs.ColdSauceRecipe",
      "_start": ["C_HotProcessing_Sauces_Cold_Prepare<)",
                                   sauce, R"(>"],
      "_hub": {"hub": "G_HotProcessing_Sauces_Cold_Hub", "branches": {"Salt": ")",
                                   step, R"("}},
      "_mixing": "whisk", "_end": "C_HotProcessing_Sauces_Universal_End"})"));
    EXPECT_TRUE(station.PlayTo(kEnd));
    EXPECT_TRUE(station.log.Saw(complaint));
    // The result is dropped on purpose, as only the last case uses SauceBbq.
    station.log.Saw("SauceBbq");
  }
}

TEST(ColdSauce, ASinglePieceStaysWhereItFellUntilTheNextSauce) {
  Station station(R"("sauce_burger")");
  const engine::Ref<SceneObject> piece = SceneObject::Create("Caper", station.Find("SauceHub"));
  const vec3 place = piece->Position();
  // The piece starts under the hub. Adding it must move it into the bowl's hierarchy without
  // changing its place in the world.
  station.data->SaucePlate()->AddProduct(engine::Ref(piece->Add<Kitchen::UniversalProduct>()));
  EXPECT_TRUE(piece->IsInside(station.bowl));
  EXPECT_LT(glm::distance(piece->Position(), place), 1e-5f);
  station.data->SaucePlate()->Prepare();
  // The count is taken one frame after Prepare, so the test does not demand that the piece
  // vanishes within the call itself.
  station.Frame();
  EXPECT_EQ(station.InBowl<Kitchen::UniversalProduct>(), 0u);
}

TEST(ColdSauce, ASurfaceSpreadsOnceAndFollowsOnlyItsLatestLevel) {
  Station station(R"("sauce_burger")");
  Sauce::SauceLayer& sauce = *station.bowl->Find("Swirl/Sauce")->Get<Sauce::SauceLayer>();
  int calls = 0;
  for (const bool instant : {true, false}) {
    // No frame runs between the two calls, yet both callbacks must have come by the end. The
    // second call is not instant, so it can only report at once because the surface has already
    // spread.
    sauce.Show({&station, [&] { ++calls; }}, instant);
    EXPECT_EQ(sauce.VisualParent()->LocalScale(), vec3(1));
  }
  EXPECT_EQ(calls, 2);

  for (const float level : {2.0f, -1.0f}) {
    // The level is captured by value because the function is still in use during the long run
    // after the loop, when the loop variable is gone. The second Init has to replace the first:
    // the surface ends at Low, so the 2 no longer pulls it up and the -1 does not push it below
    // Low.
    sauce.Init([level] { return level; });
    sauce.Refresh();
    station.Run(0.3f);
  }
  station.Run(5);
  EXPECT_NEAR(station.SauceSurface().Position().y, sauce.Owner()->Find("Low")->Position().y, 1e-5f);
}

TEST(ColdSauce, AJarWithAClipOfItsOwnReportsItsPouring) {
  Station station(R"("sauce_burger")");
  Sauce::PouringBrine& jar = *station.data->BrineJar();
  std::string reports;
  // The callback for the end comes first in the argument list and the one for the start second,
  // the reverse of the order in which they fire. The clip's events are then called by hand, and
  // the joined string proves the order and that stopping the flow reports nothing.
  jar.Pour({&station, [&] { reports += "end"; }}, {&station, [&] { reports += "start, "; }});
  jar.StartPouringLiquid();
  jar.StopPouringLiquid();
  jar.EndAnimationCallback();
  EXPECT_EQ(reports, "start, end");
}

TEST(ColdSauce, TheBrineLevelIsTheMeanOfWhatRaisesItAndWhatWasAdded) {
  Station station(R"("sauce_burger")");
  Sauce::ISauceHub& hub = *station.data->SauceHub();
  EXPECT_EQ(hub.GetBrineLevel(), 0);
  // The sum of the shares is divided by the number of products that either raise the level or were
  // added. Three raise it, so Brine alone gives 1/3. Onion is not among them and makes the divisor
  // 4, while ketchup already counts and leaves it at 4.
  const std::tuple<ProductId, float, float> kAdded[] = {{ProductId::Brine, 1, 1 / 3.0f},
                                                        {ProductId::Onion, 1, 2 / 4.0f},
                                                        {ProductId::SauceKetchup, 0.5f, 2.5f / 4},
                                                        {ProductId::SauceKetchup, 1, 3 / 4.0f}};
  for (const auto& [product, share, level] : kAdded) {
    // A later share replaces the earlier one of the same product. Ketchup at 0.5 and then at 1
    // gives (1 + 1 + 1) / 4, not 3.5 / 4.
    hub.CompleteProduct(product, share);
    EXPECT_FLOAT_EQ(hub.GetBrineLevel(), level) << engine::EnumName(product);
  }
  EXPECT_THROW(hub.GetProductPosition(ProductId::Bacon), std::runtime_error);
  EXPECT_THROW(station.data->GetAddPlate(ProductId::Bacon), std::runtime_error);
}

TEST(ColdSauce, ASqueezeTooManyTakesTheOldestPuddle) {
  Station station(R"("sauce_burger")");
  std::vector<Sauce::SaucePuddle*> puddles;
  for (int i = 0; i < 7; ++i)
    puddles.push_back(&*station.data->SaucePlate()->PrepareNextPuddle(ProductId::SauceKetchup));
  // The first puddle is left out because it should occur twice. Together with the last check this
  // shows six different puddles, with the seventh call handing out the first again.
  for (std::size_t i = 1; i < 6; ++i) EXPECT_EQ(std::ranges::count(puddles, puddles[i]), 1);
  EXPECT_EQ(puddles.back(), puddles.front());
}

TEST(ColdSauce, ThePlateRigReportsAnEndThatCameBeforeAnybodyAsked) {
  Station station(R"("sauce_burger")");
  Sauce::AddProductPlateAnimation& rig = *station.data->AddProductPlateAnimation();
  int ends = 0;
  // After 3 seconds the clip is over before anyone asks, so the callback must come at once. After
  // 0.5 it still plays, so the count has to stay at 1 until the next run. That is why the same
  // expectation fits both rounds.
  for (const float wait : {3.0f, 0.5f}) {
    rig.Owner()->SetActive(true);
    rig.AddIngredients({});
    station.Run(wait);
    rig.FinishAnimation({&station, [&] { ++ends; }});
    EXPECT_EQ(ends, 1) << "the second clip still plays";
    station.Run(3);
    rig.Dispose();
  }
  EXPECT_EQ(ends, 2);
}

TEST(ColdSauce, ABottleIsHeardWhenTheHandTakesItUp) {
  Station station(R"("sauce_burger")");
  Sauce::ISauceTube& tube = *station.data->SauceTube();
  SceneObject* bottle = station.Find("SauceHub")->FindAnywhere("Ketchup");
  tube.Prepare(bottle, bottle, nullptr, nullptr);
  const vec3 place = bottle->Position();
  tube.MoveToPosition(station.Find("NeckWp"), {});
  const auto isHeard = [&] { return station.Service<Sound::SoundManager>()->IsPlayed("s_MakeBurger.KetchupPick"); };
  // Stops at whichever comes first, the sound or the movement, and grants the other a single frame
  // to follow.
  ASSERT_TRUE(station.RunUntil([&] { return isHeard() || bottle->Position() != place; }));
  station.Frame();
  EXPECT_TRUE(isHeard());
  EXPECT_NE(bottle->Position(), place);
}

TEST(ColdSauce, ALeavingBottleDoesNotTakeTheNextOneAlong) {
  Station station(R"("sauce_burger")");
  Sauce::ISauceTube& tube = *station.data->SauceTube();
  SceneObject* first = station.Find("SauceHub")->FindAnywhere("Ketchup");
  SceneObject* second = station.Find("SauceHub")->FindAnywhere("Mayonnaise");
  const vec3 place = second->Position();
  tube.Prepare(first, first, nullptr, nullptr);
  // The second bottle is prepared from inside the callback of the first one's departure, the
  // moment at which a movement still under way could carry it off. The two seconds that follow
  // give such a movement time to show.
  tube.Dispose({&station, [&] { tube.Prepare(second, second, nullptr, nullptr); }});
  station.Run(2);
  EXPECT_FALSE(first->ActiveInHierarchy());
  EXPECT_TRUE(second->ActiveInHierarchy());
  EXPECT_LT(glm::distance(second->Position(), place), 0.001f);
}

}  // namespace cold_sauce_test
