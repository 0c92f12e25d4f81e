/*
 * Checks how the hand takes, carries and puts down things, how its fingers and sleeve are posed,
 * and how the forceps open and close. The fixture puts a hand, a tomato, a board, a piece of meat
 * and forceps into one scene. Carrying tests follow the order of approach, grab and land, and read
 * the callbacks' order from a shared string. Posing tests set a grip or turn, let a frame pass so
 * that the pose is applied, and then measure bones.
 */
#include "kitchen/core/hands/hand_view.h"

#include <gtest/gtest.h>

#include "engine/animation/animator.h"
#include "engine/objects/world.h"
#include "kitchen/core/hands/tool_view.h"
#include "tests/kit/test_game.h"

namespace Kitchen {
namespace {

using engine::SceneObject;
using engine::vec3;

class HandViewTest : public testing::Test {
 protected:
  void SetUp() override {
    game.Open(R"({"objects": [
      {"template": "kitchen/characters/hand/right", "position": [1, 1, 0], "rotation": [0, 90, 0]},
      {"name": "Board", "position": [0, 0, 2]},
      {"name": "Tomato", "position": [0, 0, 1], "children": [{"name": "TomatoTop", "position": [0, 0.1, 0]}]},
      {"name": "Meat", "components": [
        {"type": "engine.Animator", "_controller": {"bools": ["b_dragInProgress"], "states": [{"name": "Still"}]}},
        {"type": "Common.InteractionElement.MeatGrabbableElement", "_gripForce": 1.4, "_reparentRoot": ".",
         "_handWp": ".", "_animator": "."}]},
      {"template": "kitchen/tools/forceps",
       "components": [{"type": "Kitchen.ForcepsToolView", "_toolId": "Forceps", "_animator": "."}]}]})");
    hand = game.Get<HandView>("Hand");
    tomato = game.Find("Tomato");
    meat = game.Get<BasicGrabbableElement>("Meat");
  }

  // Builds a new element around the same tomato on each call, so the hand has to recognise what it
  // holds by the element it was given at the grab. Both callbacks write to the shared string,
  // which shows whether and in what order they ran.
  SimpleGrabbableElement Tomato() {
    return {tomato, game.Find("TomatoTop"), 1, {hand, [this] { heard += "grabbed "; }}, {hand, [this] {
                                                                                           heard += "released ";
                                                                                         }}};
  }

  TestGame game{TestGame::With::GameResources};
  HandView* hand = nullptr;
  SceneObject* tomato = nullptr;
  BasicGrabbableElement* meat = nullptr;
  std::string heard;
};

TEST_F(HandViewTest, CarriesAThingAndPutsItDown) {
  hand->ApplyOffset(Tomato());
  EXPECT_LT(glm::distance(hand->Owner()->Position(), vec3(0, 0.1f, 1)), 1e-5f);
  hand->Grab(Tomato(), nullptr, 0.2f, false);
  // The hand already stands at the tomato's handle, so taking it doesn't move the tomato.
  EXPECT_LT(glm::distance(tomato->Position(), vec3(0, 0, 1)), 1e-5f);
  game.Run(0.3f);
  EXPECT_FLOAT_EQ(hand->Grip(), 1);

  // The hand moves to 0.1 above the board, the same height it had above the tomato when it took
  // it. Land then only has to hand the tomato over to Board at its origin.
  hand->ApplyOffset(vec3(0, 0.1f, 2));
  hand->Land(game.Find("Board"), 0.2f);
  game.Run(0.3f);
  EXPECT_EQ(tomato->Parent(), game.Find("Board"));
  EXPECT_LT(glm::length(tomato->LocalPosition()), 1e-5f);
  EXPECT_FLOAT_EQ(hand->Grip(), HandView::StaticHandGrepForce);
  EXPECT_EQ(heard, "grabbed released ");
}

TEST_F(HandViewTest, HoldsOneThingAtATime) {
  hand->Land(game.Find("Board"), 0);  // empty: nothing to put down
  hand->Grab(Tomato(), game.Find("Board"), 0, true);
  // With a target and the last argument true, the tomato goes to the board's place at once instead
  // of staying at (0, 0, 1).
  EXPECT_EQ(tomato->Position(), vec3(0, 0, 2));
  hand->Grab(meat, nullptr, 0, false);
  // A second grab is refused with a logged error naming both things, and the meat keeps its place
  // in the scene.
  EXPECT_TRUE(game.log.Saw("объект Meat было обнаружено,что рука уже держит предмет Tomato."));
  EXPECT_EQ(meat->Owner()->Parent(), nullptr);

  hand->ForceReleaseGrabbedElement();
  EXPECT_FALSE(tomato->ActiveSelf());
  // A forced release hides the tomato and doesn't call its release callback, so no "released" is
  // added. It does free the hand, as the next grab shows.
  EXPECT_EQ(heard, "grabbed ");
  hand->Grab(meat, nullptr, 0, false);
  EXPECT_FLOAT_EQ(hand->Grip(), 1.4f);
  // The drag animation is switched on with a delay: still off right after the grab, on by 0.6 s
  // later.
  EXPECT_FALSE(meat->Get<engine::Animator>()->GetBool("b_dragInProgress"));
  game.Run(0.6f);
  EXPECT_TRUE(meat->Get<engine::Animator>()->GetBool("b_dragInProgress"));
}

TEST_F(HandViewTest, IsFreeAgainWhenWhatItHeldIsDestroyed) {
  hand->Grab(Tomato(), nullptr, 0, false);
  game.World().Destroy(tomato);
  // The tomato is destroyed without the hand being told. After a frame the hand must count as
  // empty, or the meat would be refused as in the test above.
  game.Frame();
  hand->Grab(meat, nullptr, 0, false);
  EXPECT_EQ(meat->Owner()->Parent(), hand->Owner());
}

TEST_F(HandViewTest, ShowsTheGripThatItWasToldWhileHidden) {
  hand->Owner()->SetActive(false);
  // A hidden hand can't animate, so there is no running change to return. The value is kept and
  // reaches the animator when the hand is shown again.
  EXPECT_FALSE(hand->SetGrip(2, 0));
  hand->Owner()->SetActive(true);
  EXPECT_FLOAT_EQ(hand->Get<engine::Animator>()->GetFloat("f_handGripForce"), 2);
}

TEST_F(HandViewTest, FingersCloseFurtherWithEveryGrip) {
  // Starts above any distance expected for the first grip. Each later grip must bring the middle
  // fingertip strictly nearer to the forearm, so two grips with the same pose would fail.
  float reach = 1;
  for (const float grip : {0.0f, 0.25f, 1.0f, 1.3f, 1.65f, 2.0f, 3.0f}) {
    hand->SetGrip(grip, 0);
    game.Frame();
    const float now =
        glm::distance(game.Find("Middle")->FindAnywhere("End")->Position(), game.Find("Forearm")->Position());
    EXPECT_LT(now, reach) << grip;
    reach = now;
  }
}

TEST_F(HandViewTest, ThumbAndFingerTipsMeetOnWhatTheyHold) {
  const float soft = 0.028f;  // metres from the middle of one tip to that of the other when they touch
  for (const auto& [grip, thickness] : {std::pair{-1.0f, 0.045f}, {-2.0f, 0.005f}, {-3.0f, 0.003f}}) {
    hand->SetGrip(grip, 0);
    game.Frame();
    const vec3 thumb = game.Find("Thumb")->FindAnywhere("End")->Position();
    // The bones end in the middle of the tips, so their distance is the soft part plus the thing
    // held: for grip -1 that is 0.028 + 0.045 = 0.073 m, for -2 it is 0.033 m.
    EXPECT_NEAR(glm::distance(game.Find("Index")->FindAnywhere("End")->Position(), thumb), soft + thickness, 0.015f);
  }
}

TEST_F(HandViewTest, SleeveStaysAboveTheWorktopAndTheWristWhole) {
  // The turns include the hand pitched straight up and straight down, where a sleeve that simply
  // followed the hand would be most likely to dip below it.
  for (const vec3 turn : {vec3(0), vec3(-70, 0, 0), vec3(90, 0, 0), vec3(-90, 0, 0), vec3(20, 140, 180)}) {
    hand->Owner()->SetEulerAngles(turn);
    game.Frame();
    const SceneObject* forearm = game.Find("Forearm");
    const vec3 sleeve = game.Find("SleeveEnd")->Position() - forearm->Position();
    EXPECT_GT(sleeve.y, 0);
    EXPECT_GT(glm::length(sleeve), 1.5f);
    // The forearm may lean away from the hand's direction to keep the sleeve up, but by less than
    // 30 degrees, or the wrist would look broken.
    EXPECT_GT(glm::dot(forearm->Forward(), hand->Owner()->Forward()), std::cos(glm::radians(30.0f)));
  }
}

TEST_F(HandViewTest, ForcepsGoOnFromWhereTheyAre) {
  ForcepsToolView* forceps = game.Get<ForcepsToolView>("Forceps");
  const auto state = [&] { return forceps->Get<engine::Animator>()->GetFloat("f_stateForceps"); };
  forceps->SetState(1.7f, 1);
  game.Run(0.5f);
  // The target 1.7 is limited to 1, so half of the second gives 0.5. Without the limit it would be
  // 0.85.
  EXPECT_NEAR(state(), 0.5f, 0.03f);
  forceps->SetState(-0.2f, 0.2f);
  game.Run(0.1f);
  // The new change starts from the present 0.5 and heads for 0, the limit for -0.2. Half of its
  // 0.2 s leaves 0.25.
  EXPECT_NEAR(state(), 0.25f, 0.06f);
  game.Run(1);
  EXPECT_EQ(state(), 0);
}

}  // namespace
}  // namespace Kitchen
