/*
 * Plays with the toys of the real village by simulated fingers and checks their sounds,
 * animations, particles and resting places, then the decor and the number of draw calls. The
 * fixture enters the village and lets it run briefly; a test usually pans until a toy is in view,
 * then taps or carries it and reads the scene after set waits. Objects are found by path and
 * touched at the centre of their collider. Screen positions depend on the camera, so they have to
 * be computed after panning.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <set>

#include "engine/animation/animator.h"
#include "engine/capture/contact_sheet.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/effects/particles.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/sound/audio_source.h"
#include "tests/rehearsal/child/child.h"
#include "tests/village/village_game.h"
#include "village/decor/jumping_balls.h"
#include "village/pause_controller.h"
#include "village/props/interactable_object.h"

namespace ToysTest {

using engine::vec2;
using engine::vec3;

/// The real village. With TOY_SHEETS=FOLDER each test leaves a sheet of its moments there.
class VillageToys : public testing::Test {
 protected:
  VillageToys() {
    engine::Drawing::SetUnseen(true);
    game.Enter();
    child.Wait(2);
  }
  // The test's name is still available here, because GoogleTest destroys the fixture before it
  // leaves the current test.
  ~VillageToys() override {
    if (folder && !sheet.Empty()) {
      sheet.Save(engine::Concat(folder, "/", testing::UnitTest::GetInstance()->current_test_info()->name(), ".png"));
    }
  }

  // Splits at the first slash: "PizzaWheel/Body/Lever" finds PizzaWheel in the scene and then
  // Body/Lever below it. The object must exist, since a reference is returned.
  engine::SceneObject& At(const std::string& path) {
    const std::size_t slash = path.find('/');
    engine::SceneObject* root = game.Find(path.substr(0, slash));
    return slash == path.npos ? *root : *root->Find(path.substr(slash + 1));
  }
  vec2 Place(const std::string& toy) {
    return Rehearsal::OnScreen(At(toy).Get<engine::Collider>()->GetBounds().Center());
  }
  vec3 CameraPosition() { return game.Camera().Owner()->Position(); }
  bool Sounds(const std::string& path) { return At(path).Get<engine::AudioSource>()->IsPlaying(); }
  bool TakesTouches(const std::string& toy) { return At(toy).Get<engine::Collider>()->Enabled(); }
  void Look(const std::string& caption) {
    if (folder) sheet.AddScreen(caption);
  }

  /// By strokes over the sky, until the camera stands before that x or at its border.
  void PanTo(float x) {
    // A stroke covers a twentieth of the missing distance as a share of the screen, at most 0.2.
    // For 7.5 to the right that is 0.375, cut to 0.2, so the finger goes from 0.5 to 0.3; for 2 it
    // goes to 0.4. The limit of 20 strokes ends the loop at the border.
    for (int stroke = 0; stroke < 20 && std::abs(x - CameraPosition().x) > 0.5f; ++stroke) {
      const float share = glm::clamp((x - CameraPosition().x) / 20, -0.2f, 0.2f);
      game.Drag({0.5f, 0.95f}, {0.5f - share, 0.95f});
      game.Run(0.4f);
    }
  }
  void Tap(const std::string& toy) {
    engine::Input::PutFinger(1, Place(toy));
    // Short enough to count as a click and not as a drag.
    game.Run(0.08f);
    engine::Input::LiftFinger(1, Place(toy));
    game.Frame();
  }
  // Leaves the finger down, so that the caller can check the toy while it is carried; the caller
  // has to lift it.
  void Carry(const std::string& toy, const vec2& to) {
    child.Press(Place(toy));
    child.Wait(0.3f);
    child.MoveTo(to, 0.4f);
    child.Wait(0.5f);
  }

  // Must stay declared before game, whose initialiser reads it: members are initialised in the
  // order of their declaration.
  const char* folder = std::getenv("TOY_SHEETS");
  VillageGame game{folder ? engine::Engine::Options{.visible = false, .size = {640, 360}} : engine::Engine::Options{}};
  Rehearsal::Child child;
  engine::ContactSheet sheet;
};

TEST_F(VillageToys, EveryToyIsWithinReachAndAnswersAPressWithAWobbleAndASound) {
  const auto& listed = game.Service<Village::IInteractableObjectsHolder>().SceneObjects();
  // Every interactable object in the world has to be in the holder's list, or the loop below would
  // miss it.
  EXPECT_EQ(listed.size(), game.World().FindAll<Village::InteractableObject>().size());
  for (const auto& toy : listed) {
    const std::string name = toy->Owner()->Name();
    SCOPED_TRACE(name);
    PanTo(toy->Owner()->Position().x);
    ASSERT_TRUE(Rehearsal::IsOnScreen(Place(name)));
    child.Press(Place(name));
    child.Wait(0.08f);
    EXPECT_TRUE(Sounds(name + "/PressSound"));
    EXPECT_LT(At(name + "/Body").LocalScale().y, 0.95f);
    child.Lift();
    child.Wait(0.5f);
    EXPECT_NEAR(At(name + "/Body").LocalScale().y, 1, 0.001f);
  }
}

TEST_F(VillageToys, BottleAndWheelPutOnTheirShowsAndThenTakeTapsAgain) {
  Tap("GiantKetchup");
  child.Wait(0.7f);
  Look("squirt");
  EXPECT_GT(At("GiantKetchup/Squirt").Get<engine::Particles>()->Count(), 10);
  EXPECT_EQ(At("GiantMustard/Squirt").Get<engine::Particles>()->Count(), 0);
  // The collider is off during the show and has to be back on 0.6 later.
  EXPECT_FALSE(TakesTouches("GiantKetchup"));
  child.Wait(0.6f);
  EXPECT_TRUE(TakesTouches("GiantKetchup"));

  PanTo(3);
  // The directions before the tap serve as a reference. Dot products of unit vectors are cosines:
  // below 0.8 the lever has turned by more than about 37 degrees, below 0.5 the wheel by more than
  // 60.
  const vec3 lever = At("PizzaWheel/Body/Lever").Up(), wheel = At("PizzaWheel/Body/Wheel").Up();
  Tap("PizzaWheel");
  child.Wait(0.2f);
  Look("lever");
  EXPECT_TRUE(Sounds("PizzaWheel/ClickSound"));
  EXPECT_LT(glm::dot(lever, At("PizzaWheel/Body/Lever").Up()), 0.8f);
  child.Wait(0.6f);
  EXPECT_LT(glm::dot(wheel, At("PizzaWheel/Body/Wheel").Up()), 0.5f);
  // Now 2.65 after the tap, with the wheel still busy; 0.3 later it has to take touches again, so
  // the show's end is pinned between the two.
  child.Wait(1.85f);
  EXPECT_FALSE(TakesTouches("PizzaWheel"));
  child.Wait(0.3f);
  EXPECT_TRUE(TakesTouches("PizzaWheel"));
  EXPECT_GT(glm::dot(lever, At("PizzaWheel/Body/Lever").Up()), 0.999f);
}

TEST_F(VillageToys, LitterFliesHomeUnlessItIsDroppedOnTheBin) {
  PanTo(-7.5f);
  engine::Input::PutFinger(2, vec2(5));  // a thumb rests in the corner
  game.Frame();
  const vec3 home = At("Litter1").Position(), camera = CameraPosition();
  Look("before");
  Carry("Litter1", Place("Bin"));
  Look("over the bin");
  EXPECT_TRUE(At("Bin").Get<engine::Animator>()->GetBool("open"));
  // Moving off the bin with the litter still held has to close the lid before anything is dropped.
  child.MoveTo(Rehearsal::OnScreen({-6.5f, 0, -1}));
  child.Wait(0.1f);
  EXPECT_FALSE(At("Bin").Get<engine::Animator>()->GetBool("open"));
  child.Lift();
  child.Wait(0.6f);
  EXPECT_LT(glm::distance(At("Litter1/Body").Position(), home), 0.001f);
  EXPECT_LT(glm::distance(CameraPosition(), camera), 0.001f);

  // So quickly that it is still being lifted.
  child.Press(Place("Litter1"));
  // Slightly less than the 0.3 that Carry waits, so the move to the bin starts while the litter is
  // still rising.
  child.Wait(0.27f);
  child.MoveTo(Place("Bin"), 0.05f);
  child.Wait(0.04f);
  child.Lift();
  child.Wait(0.05f);
  EXPECT_TRUE(Sounds("Litter1/DropSound"));
  child.Wait(1);
  Look("gone");
  EXPECT_LT(glm::distance(At("Litter1/Body").Position(), At("Bin/Target").Position()), 0.001f);
  EXPECT_FALSE(At("Bin").Get<engine::Animator>()->GetBool("open"));
  // Litter in the bin must not be picked up again.
  EXPECT_FALSE(TakesTouches("Litter1"));
  EXPECT_EQ(engine::Input::Touches().size(), 1u) << "the thumb";
}

TEST_F(VillageToys, TheCanPoursOverTheBedAndComesHomeEachTime) {
  PanTo(7.5f);
  const vec3 home = At("WateringCan").Position();
  const auto& water = *At("WateringCan/Body/Can/Water").Get<engine::Particles>();
  // First beside the bed, then twice over it: the second pouring shows that coming home leaves the
  // can ready for use.
  for (const bool onBed : {false, true, true}) {
    Carry("WateringCan", onBed ? Place("FlowerBed") : Rehearsal::OnScreen({5.8f, 0, -2}));
    Look("carried");
    EXPECT_EQ(water.IsEmitting(), onBed);
    EXPECT_EQ(Sounds("WateringCan/WaterSound"), onBed);
    // The state is 2 over the bed and 1 while the can is carried elsewhere.
    EXPECT_EQ(At("WateringCan").Get<engine::Animator>()->GetInt("state"), onBed ? 2 : 1);
    child.Lift();
    child.Wait(0.6f);
    Look("let go");
    EXPECT_EQ(At("FlowerBed/Thanks").Get<engine::Particles>()->Count() > 0, onBed);
    EXPECT_FALSE(water.IsEmitting() || Sounds("WateringCan/WaterSound"));
    EXPECT_LT(glm::distance(At("WateringCan/Body").Position(), home), 0.001f);
  }
}

TEST_F(VillageToys, TheBeachBallIsLiftedAndStaysWhereItIsPutDown) {
  Carry("BeachBall", Rehearsal::OnScreen({-0.5f, -0.03f, -0.5f}));
  EXPECT_NEAR(At("BeachBall/Body").LocalPosition().y, 0.5f, 0.001f);
  child.Lift();
  child.Wait(0.6f);
  EXPECT_LT(glm::distance(At("BeachBall/Body").Position(), vec3(-0.5f, -0.03f, -0.5f)), 0.1f);
}

TEST_F(VillageToys, AFlickedBallDoesNotSendTheVillageFlying) {
  for (const float rest : {0.0f, 0.3f}) {  // lifted before or after the ball is taken up
    PanTo(0);
    child.Press(Place("BeachBall"));
    // A fast stroke of a fifth of the screen's width, the kind that could leave the camera with
    // some momentum.
    child.MoveTo(Place("BeachBall") + vec2(0.2f * float(engine::Screen::Size().x), 0), 0.15f);
    child.Wait(rest);
    const vec3 camera = CameraPosition();
    child.Lift();
    child.Wait(0.5f);
    // Exact equality is meant: after the lift the camera must not drift at all.
    EXPECT_EQ(CameraPosition(), camera) << rest;
  }
}

TEST_F(VillageToys, TheBeachBallNeverGetsIntoABench) {
  constexpr float kBallAndBench = 0.6f;  // half a ball and half a bench's depth
  for (const char* name : {"BenchForGuests", "BenchLeft", "BenchRight"}) {
    Carry("BeachBall", Rehearsal::OnScreen(At(name).Position()));
    child.Lift();
    child.Wait(0.6f);
    // In the bench's own coordinates one test fits however the bench is turned. The ball is clear
    // if it is beyond 1 along x or 0.6 along z: (0.4, 0.7) passes, (0.4, 0.5) does not.
    const vec3 place = At(name).ToLocal(At("BeachBall").Position());
    EXPECT_TRUE(std::abs(place.x) > 1 || std::abs(place.z) > kBallAndBench) << name << " " << place.x << " " << place.z;
  }
}

TEST_F(VillageToys, TheBeachBallIsNeverLostBehindAnotherToy) {
  for (const char* toy : {"Bin", "Litter2", "Litter3", "WateringCan", "FlowerBed", "BallPool"}) {
    const float side = At(toy).Position().x < 0 ? -1 : 1;
    // Put on the toy's side of the village, so that ball and toy can be on the screen together.
    At("BeachBall").SetPosition({1.5f * side, -0.03f, -0.5f});
    PanTo(5 * side);
    Carry("BeachBall", Place(toy));
    child.Lift();
    child.Wait(0.6f);
    Look(toy);
    child.Press(Place("BeachBall"));
    child.Wait(0.08f);
    // The ball itself must be squashed by the press; if another toy lay in front, that one would
    // take the touch.
    EXPECT_LT(At("BeachBall/Body").LocalScale().y, 0.95f) << toy;
    child.Lift();
    child.Wait(0.5f);
  }
}

TEST_F(VillageToys, TapsThrowThePoolsBallsUpAndNoneGetsOut) {
  PanTo(9);
  const vec3 pool = At("BallPool").Position();
  for (int tap = 0; tap < 6; ++tap) {
    Tap("BallPool");
    float highest = 0;
    for (int frame = 0; frame < 60; ++frame) {
      game.Frame();
      if (frame == 20 && tap < 2) Look("blast");
      for (int ball = 1; ball <= 5; ++ball) {
        const vec3 place = At(engine::Concat("PoolBall", ball)).Position() - pool;
        // Checked in every frame relative to the pool, so a ball that leaves only for a moment is
        // caught as well.
        ASSERT_TRUE(std::abs(place.x) < 0.8f && std::abs(place.z) < 0.7f && place.y > 0 && place.y < 2.1f);
        highest = std::max(highest, place.y);
      }
    }
    EXPECT_GT(highest, 0.8f);
  }
}

TEST_F(VillageToys, TheDecorMovesByItselfAndStandsStillInAPause) {
  // Counts the objects whose world matrix differed from the start in at least one of 300 frames.
  // The set counts each object once, and one that swings back to where it began still counts.
  const auto moving = [&] {
    const char* paths[] = {"TravellingCloud", "SunInTheSky/Disc/Rays", "Tulips1",          "Tulips3", "Daisies1",
                           "Tree1/Crown",     "BuntingRight/Line",     "Butterfly1/Flier", "Orange2"};
    std::vector<engine::mat4> before;
    for (const char* path : paths) before.push_back(At(path).WorldMatrix());
    std::set<std::string> moved;
    for (int frame = 0; frame < 300; ++frame) {
      game.Frame();
      for (std::size_t i = 0; i < before.size(); ++i) {
        if (At(paths[i]).WorldMatrix() != before[i]) moved.insert(paths[i]);
      }
    }
    return moved.size();
  };
  EXPECT_EQ(moving(), 9u);
  game.World().Find<Village::PauseController>()->PauseAll();
  EXPECT_FALSE(At("OrangeCrate").Get<Village::JumpingBalls>()->Enabled());
  EXPECT_EQ(moving(), 0u);
  game.World().Find<Village::PauseController>()->ResumeAll();
  EXPECT_TRUE(At("OrangeCrate").Get<Village::JumpingBalls>()->Enabled());
  EXPECT_EQ(moving(), 9u);
  game.Pinch(0.2f);
  Look("overview");
}

TEST(VillageDrawCalls, TheWholeVillageAtOnceStaysWithinItsBudget) {
  VillageGame game({.visible = false, .size = {200, 90}});
  engine::Drawing::SetUnseen(true);
  game.Enter();
  game.Run(2);
  // The factor 1 leaves the view as it was, and 0.2 brings the fingers to a fifth of their
  // distance for the wide view.
  for (const float pinch : {1.0f, 0.2f}) {
    game.Pinch(pinch);
    engine::Drawing::SetUnseen(false);
    game.Run(0.04f);
    // The lower bound keeps a nearly empty frame from passing as one within the budget.
    EXPECT_GT(engine::Drawing::LastFrame().drawCalls, 50);
    EXPECT_LE(engine::Drawing::LastFrame().drawCalls, 250) << "pinched by " << pinch;
    engine::Drawing::SetUnseen(true);
  }
}

}  // namespace ToysTest
