/*
 * These tests play the caramel onion sauce and small recipes of single steps through a simulated
 * child, and compare the pan, the food, the dish, the sounds and the particles with what each
 * moment should show. The fixture owns one game, and its helpers play until the latest step has a
 * given ending or until a pouring step waits for a finger. Tests then press, wait and lift on
 * their own to look at the moments in between. Some cook several times in the same game, so
 * whatever one round leaves behind is there for the next.
 */
#include <gtest/gtest.h>

#include "engine/effects/particles.h"
#include "engine/physics/collider.h"
#include "gameplays/hold/simple_hold_gameplay_controller.h"
#include "gameplays/trace_distance/trace_distance_gameplay_controller.h"
#include "kitchen/core/products/universal_product.h"
#include "sound/sound_manager.h"
#include "tests/kit/kitchen_game.h"
#include "tests/rehearsal/child/child.h"

namespace {

class HotSauce : public testing::Test {
 protected:
  // The grill step after the sauce gives the tests a point to play to at which the sauce station
  // must have been put away.
  void Cook() { game.Cook(R"(["sauce_caramel_onion", "C_HotProcessing_Grill_Start"])"); }
  // Looks at the latest step only and by its ending, so a short name is enough. It also holds when
  // that step was reached earlier, which matters if the same step is played to twice. The list may
  // be empty, and back() must not be called then.
  bool PlayTo(Rehearsal::Child& child, const std::string& step) {
    return child.PlayUntil([&] { return !game.steps.empty() && game.steps.back().ends_with(step); }, 90);
  }
  // True only if all the parents are active too, so a part of a hidden object counts as not seen.
  bool Seen(const char* object, const char* child = nullptr) {
    return (child ? game.Find(object)->Find(child) : game.Find(object))->ActiveInHierarchy();
  }
  bool Heard(const std::string& sound) { return game.Service<Sound::SoundManager>()->IsPlayed("s_HotSauce." + sound); }
  /// Plays on until the step waits for a finger on what is to be poured. Null when it never does.
  const Gameplays::Hold::SimpleHoldGameplayController* PlayToPouring(Rehearsal::Child& child, const char* step) {
    const auto* hold = game.Get<Gameplays::Hold::SimpleHoldGameplayController>("HoldGameplay");
    // WaitUntil leaves the screen alone, so the step is still untouched when this returns and the
    // test decides when pouring begins.
    return PlayTo(child, step) && child.WaitUntil([&] { return hold->InProgress(); }) ? hold : nullptr;
  }
  // Needs a controller that is already in progress, as PlayToPouring returns it. The finger stays
  // down until the test calls Lift.
  static void PressWhatPours(Rehearsal::Child& child, const Gameplays::Hold::SimpleHoldGameplayController& hold) {
    child.Press(child.Aim(*hold.Settings().InputItems.front()->Transform()->Get<engine::Collider>()));
  }
  engine::MeshRenderer& Surface(const char* of) { return *game.Find(of)->Find("Surface")->Get<engine::MeshRenderer>(); }

  KitchenGame game;
};

TEST_F(HotSauce, OnionsBrownInThePanAndTheNextBurgerFindsItFresh) {
  // The second child's machine is slow.
  for (const float framesPerSecond : {33.0f, 5.0f}) {
    SCOPED_TRACE(framesPerSecond);
    // The second round cooks in the same game, so the checks before the hob is lit prove that the
    // pan, the oil and the food were reset after the first.
    Cook();
    Rehearsal::Child child(framesPerSecond);
    ASSERT_TRUE(PlayTo(child, "HobOn"));
    EXPECT_FALSE(Seen("Burner", "Fire"));
    EXPECT_FALSE(Seen("PanSauce", "Surface"));
    EXPECT_EQ(game.Find("PanOil")->LocalScale().x, 0);
    EXPECT_EQ(game.Find("PanFood")->ChildCount(), 0);
    // Collected once and followed to the end of the round, so the same objects must survive the
    // way from their plates through the pan into the dish.
    const auto pieces = game.Find("HotSauceInstruments")->GetAllInChildren<Kitchen::UniversalProduct>();
    const auto rings =
        game.Find("HotSauceInstruments")->FindAnywhere("Onion")->GetAllInChildren<Kitchen::UniversalProduct>();
    // With no rings the check of how they lie would pass without looking at anything.
    ASSERT_FALSE(rings.empty());
    const auto brownOf = [](auto* piece) {
      return piece->template Get<engine::MeshRenderer>()->Values().GetFloat("_WrapStrength", 0);
    };
    for (auto* piece : pieces) EXPECT_EQ(brownOf(piece), 0);

    ASSERT_TRUE(PlayTo(child, "GrabSpatula"));
    EXPECT_TRUE(Seen("Burner", "Fire"));
    EXPECT_TRUE(Heard("Simmer_Loop"));
    for (auto* piece : pieces) {
      const engine::vec3 place = game.Find("SaucePan")->ToLocal(piece->Owner()->Position());
      EXPECT_LT(std::hypot(place.x, place.z), 0.12f) << piece->DebugName();
      // Allows heights from 0.012 to 0.058 above the pan's origin.
      EXPECT_NEAR(place.y, 0.035f, 0.023f) << piece->DebugName();
      EXPECT_GT(brownOf(piece), 0.9f);
    }
    for (auto* ring : rings) {  // they lie, and don't stand on edge
      // The y of the turned up vector is the cosine of the tilt, so 0.7 allows roughly 45 degrees
      // either way up.
      EXPECT_GT(std::abs((ring->Owner()->Rotation() * engine::kUp).y), 0.7f) << ring->DebugName();
    }

    ASSERT_TRUE(PlayTo(child, "HobOff"));
    EXPECT_NEAR(Surface("PanSauce").Values().GetFloat("_GrillProgress", 0), 1, 0.01f);
    for (auto* piece : pieces) {  // none is left lying on others
      EXPECT_LT(piece->Owner()->Position().y, Surface("PanSauce").Owner()->Position().y) << piece->DebugName();
    }

    // The food runs out with the sauce, as large as it was.
    std::vector<float> sizes;
    // World scale, because the pieces change from the pan to the dish while pouring and their
    // local scale depends on the parent.
    for (auto* piece : pieces) sizes.push_back(piece->Owner()->WorldScale().x);
    // The dish counts as half full once its surface is above the middle of its two marks. With Low
    // at 0.02 and High at 0.06 that is 0.04.
    const auto isHalfPoured = [&] {
      const auto height = [&](const char* part) { return game.Find("HotSauceDish")->Find(part)->Position().y; };
      return height("Surface") > (height("Low") + height("High")) / 2;
    };
    ASSERT_TRUE(child.PlayUntil(isHalfPoured, 30));
    for (size_t i = 0; i < pieces.size(); ++i) {
      EXPECT_NEAR(pieces[i]->Owner()->WorldScale().x, sizes[i], 0.001f) << pieces[i]->DebugName();
    }

    ASSERT_TRUE(PlayTo(child, "Universal_End"));
    // Asks for the surface's own switch, as Seen would also be false if just a parent were hidden.
    EXPECT_FALSE(game.Find("PanSurface")->ActiveSelf());
    child.Wait(1);
    for (auto* piece : pieces) {
      // Now measured from the dish's surface: the food must float within 0.01 of it.
      const engine::vec3 place = Surface("HotSauceDish").Owner()->ToLocal(piece->Owner()->Position());
      EXPECT_LT(std::hypot(place.x, place.z), 0.07f) << piece->DebugName();
      EXPECT_NEAR(place.y, 0, 0.01f) << piece->DebugName();
    }
    EXPECT_NEAR(Surface("HotSauceDish").Owner()->Position().y, game.Find("HotSauceDish")->Find("High")->Position().y,
                0.001f);
    EXPECT_FALSE(Seen("Burner", "Fire"));
    for (const char* loop : {"Simmer_Loop", "Stir_Loop", "PourOil_Loop", "PourSauce_Loop"}) {
      EXPECT_FALSE(Heard(loop)) << loop;
    }

    ASSERT_TRUE(PlayTo(child, "Grill_Start"));
    for (const char* thing : {"SaucePan", "PanVisual", "HotSauceInstruments"}) EXPECT_FALSE(Seen(thing)) << thing;
    EXPECT_EQ(child.Complaints(), "");
  }
}

TEST_F(HotSauce, ASecondSauceFindsThePanOnTheStoveAgain) {
  game.Cook(R"(["sauce_caramel_onion", "sauce_caramel_onion"])");
  Rehearsal::Child child(30);
  ASSERT_TRUE(PlayTo(child, "Universal_End"));
  // This stop is needed because the first sauce's end is still the latest step and would satisfy
  // the last check at once.
  ASSERT_TRUE(PlayTo(child, "Hot_Pick"));
  EXPECT_TRUE(Seen("PanVisual"));
  EXPECT_LT(glm::distance(game.Find("PanVisual")->Position(), game.Find("SaucePan")->Position()), 1e-5f);
  EXPECT_TRUE(PlayTo(child, "Universal_End"));
}

// Each case pairs an ingredient with a step that needs something it lacks. The step must be
// skipped with a complaint, and the recipe must go on to its end.
TEST_F(HotSauce, AStepThatDoesNotFitItsIngredientIsLeftOut) {
  const struct {
    const char *ingredient, *step, *complaint;
  } cases[] = {{"Bacon", "C_HotProcessing_Sauces_Hot_PutPlate", "has no Bacon"},
               {"Sugar", "C_HotProcessing_Sauces_Hot_PutPlate", "has no part Plate"},
               {"Garlic", "C_HotProcessing_Sauces_Hot_Spice", "has no part SurfaceWp"},
               {"SunflowerOil", "G_HotProcessing_Sauces_Hot_Butter", "has no part InverseMoveParent"},
               {"Butter", "G_HotProcessing_Sauces_Hot_PourLiquid", "has no liquid Butter"}};
  for (const auto& [ingredient, step, complaint] : cases) {
    SCOPED_TRACE(complaint);
    game.Cook(engine::Concat(R"(["C_HotProcessing_Sauces_Hot_Prepare<SauceCaramelOnion>", {"with": ")", ingredient,
                             R"(", "steps": ["G_HotProcessing_Sauces_Hot_Pick", ")", step,
                             R"("]}, "C_HotProcessing_Sauces_Universal_End"])"));
    // All cases finish with the same step, so a Universal_End left over from the previous case
    // would let PlayTo succeed before anything was played.
    game.steps.clear();
    Rehearsal::Child child(30);
    EXPECT_TRUE(PlayTo(child, "Universal_End"));
    EXPECT_TRUE(game.log.Saw(complaint));
    game.log.Saw("at its start");  // the steps after a missing pick
  }
}

TEST_F(HotSauce, OilRunsOnlyWhileTheBottleIsHeld) {
  Cook();
  Rehearsal::Child child;
  const auto* hold = PlayToPouring(child, "PourLiquid");
  ASSERT_TRUE(hold);
  // The scale of the oil serves as its amount: 0 is a dry pan and 1 the full measure.
  const auto oil = [&] { return game.Find("PanOil")->LocalScale().x; };

  PressWhatPours(child, *hold);
  child.Wait(1.2f);
  EXPECT_TRUE(Seen("OilStream", "Flow"));
  EXPECT_TRUE(Heard("PourOil_Loop"));
  child.Lift();
  child.Wait(0.6f);
  // Read only after the 0.6 seconds in which the flow may die down. From then on the amount must
  // not change at all, hence the exact comparison a second later.
  const float poured = oil();
  EXPECT_GT(poured, 0.2f);
  EXPECT_FALSE(Seen("OilStream", "Flow"));
  EXPECT_FALSE(Heard("PourOil_Loop"));
  child.Wait(1);
  EXPECT_EQ(oil(), poured);
  EXPECT_FALSE(game.Get<engine::Particles>("PanBubbles")->IsEmitting());

  // The child finishes the pouring by itself. Bubbles belong to the full measure and must not have
  // shown at the pause.
  ASSERT_TRUE(child.PlayUntil([&] { return !hold->InProgress(); }));
  child.Wait(0.4f);
  EXPECT_NEAR(oil(), 1, 0.001f);
  EXPECT_FALSE(Seen("OilStream", "Flow"));
  EXPECT_TRUE(game.Get<engine::Particles>("PanBubbles")->IsEmitting());
}

TEST_F(HotSauce, SauceStaysLevelInTheTippedPanAndRunsOverItsLip) {
  Cook();
  Rehearsal::Child child;
  const auto* hold = PlayToPouring(child, "PourOut");
  ASSERT_TRUE(hold);
  // Zero means level with the lip, a positive value sauce standing above it. While the pan is held
  // the value must not rise above zero, and at the end it must be close to it, since the sauce is
  // then running over.
  const auto aboveLip = [&] { return game.Find("PanSurface")->Position().y - game.Find("PanLip")->Position().y; };
  EXPECT_FALSE(Seen("HotSauceDish", "Surface"));

  PressWhatPours(child, *hold);
  // The waits add up, so the pan is looked at after 0.2, 0.8 and 1.8 seconds.
  for (const float seconds : {0.2f, 0.6f, 1.0f}) {
    child.Wait(seconds);
    EXPECT_LT(game.Find("PanVisual")->Up().y, 0.999f);
    // The y of an up vector is the cosine of the tilt: the pan must lean by more than about 2.5
    // degrees while the surface stays within one degree of level.
    EXPECT_GT(game.Find("PanSurface")->Up().y, 0.9999f);
    EXPECT_LT(aboveLip(), 0.0001f);
  }
  EXPECT_NEAR(aboveLip(), 0, 0.002f);
  EXPECT_TRUE(Seen("HotSauceDish", "Surface"));
  for (const char* vessel : {"PanVisual", "HotSauceDish"}) {  // the food goes over piece by piece
    EXPECT_GT(game.Find(vessel)->GetAllInChildren<Kitchen::UniversalProduct>().size(), 5u) << vessel;
  }
  child.Lift();
  child.Wait(0.6f);
  EXPECT_TRUE(Seen("PanSurface"));
  // Once released, the pan rights itself and the remaining sauce sinks well below the lip, though
  // it is still visible.
  EXPECT_LT(aboveLip(), -0.03f);
}

TEST_F(HotSauce, TheEmptiedPanStaysTippedUntilItLeaves) {
  Cook();
  // At 8 frames per second each frame covers an eighth of a second, so a pan that swings back for
  // only a moment is more likely to show as a jump.
  Rehearsal::Child child(8);
  const auto* hold = PlayToPouring(child, "PourOut");
  ASSERT_TRUE(hold);

  PressWhatPours(child, *hold);
  float upright = 1;
  EXPECT_TRUE(child.WaitUntil([&] {
    // Stores the new reading and compares it with the one before, so the pan may tip further but
    // not come back by more than 0.0001. Starting at 1, fully upright, lets the first reading
    // pass. The last one is kept for the check after the loop, where less than 0.5 means tipped by
    // more than 60 degrees.
    const float before = std::exchange(upright, game.Find("PanVisual")->Up().y);
    EXPECT_LT(upright, before + 0.0001f);
    return !Seen("PanPouring");
  }));
  EXPECT_LT(upright, 0.5f);
}

TEST_F(HotSauce, ItSteamsWhileTheChildPausesInStirring) {
  Cook();
  Rehearsal::Child child(30);
  ASSERT_TRUE(PlayTo(child, "Mixing"));
  const auto* trace = game.Get<Gameplays::TraceDistance::TraceDistanceGameplayController>("TraceDistanceGameplay");
  ASSERT_TRUE(child.WaitUntil([&] { return trace->InProgress(); }));
  const auto* steam = game.Get<engine::Particles>("PanSteam");
  const engine::vec2 middle = Rehearsal::OnScreen(game.Find("PanFood")->Position());

  // Two strokes, so that the steam has to stop and return each time and not just after the first
  // pause. The stirring sound must do the opposite.
  for (int stroke = 0; stroke < 2; ++stroke) {
    child.Press(middle);
    child.MoveTo(middle + engine::vec2(60, 30), 1);
    EXPECT_FALSE(steam->IsEmitting());
    EXPECT_TRUE(Heard("Stir_Loop"));
    child.Lift();
    child.Wait(0.8f);
    EXPECT_TRUE(steam->IsEmitting());
    EXPECT_FALSE(Heard("Stir_Loop"));
  }
}

}  // namespace
