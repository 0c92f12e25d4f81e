/*
 * Plays one controller, written as JSON in kHand, on a hand of three nested objects and reads back
 * the pose and the events that reached it. The fixture opens the scene with the hand switched off,
 * so a test decides when the entry state begins, mostly through StartIdle. From there a test sets
 * triggers, bools or numbers, lets time pass with Run or a direct Update, and compares the result
 * with what the keys give at that moment. The tests near the end load clips and controllers of
 * their own.
 */
#include "engine/animation/animator.h"

#include <gtest/gtest.h>

#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/tween/tween.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;

// Receives the clip events. The handlers append words to one string, so a single comparison covers
// both the order and the number of calls. Close also switches its own object off and Fail throws,
// both while the animator is still working through the events of a frame.
class Hand : public Component {
  REFLECTED(Hand)
 public:
  void AnimationEvent(std::string name) { heard += name + " "; }
  void SetGrip(float grip) { heard += "grip" + std::to_string(static_cast<int>(grip)) + " "; }
  void Close() {
    heard += "close ";
    Owner()->SetActive(false);
  }
  void Fail() { throw std::runtime_error("too hot"); }

  std::string heard;

 protected:
  // Sets a number before the first frame has run. The name check keeps the fixture's own hand at a
  // grip of 0.
  void OnCreate() override {
    if (Owner()->Name().starts_with("Early")) Get<Animator>()->SetFloat("f_grip", 2);
  }
};
// The clips in kHand call these four methods by name, so renaming one means changing the string
// there as well. They also call "Nobody", which isn't listed here and stands for a handler that
// doesn't exist.
REFLECT(Hand, Component, AnimationEvent, SetGrip, Close, Fail)

constexpr const char* kHand = R"({
  "triggers": ["t_wave", "t_quick", "t_put"], "bools": ["b_up"], "numbers": {"f_grip": 0, "f_speed": 1, "f_mix": 0},
  "states": [
    {"name": "Show", "next": "Idle", "clip": {"tracks": {"Palm": {"position": [[0, 0], [1, [0, 4, 0], "Linear"]]}}}},
    {"name": "Idle", "clip": {"loop": true, "tracks": {"Palm": {"rotation": [[0, 0], [0.5, [0, 90, 0], "Linear"]]}}}},
    {"name": "Wave", "next": "Idle", "clip": {
      "tracks": {"Palm": {"scale": [[0, 1], [1, 3, "Linear"]]}},
      "events": [[0, "AnimationEvent", "start"], [0.5, "SetGrip", 2], [1, "AnimationEvent", "end"]]}},
    {"name": "Up", "clip": {"tracks": {"Palm": {"position": [[0, [0, 8, 0]]]}}}},
    {"name": "Put", "clip": {"events": [[0.1, "Fail"], [0.1, "Nobody"], [0.1, "Close"],
      [0.1, "AnimationEvent", "late"]]}},
    {"name": "Root", "speedBy": "f_speed", "mixBy": "f_mix", "clips": [
      {"at": 0, "clip": {"tracks": {".": {"position": [[0, 0], [1, [1, 0, 0], "Linear"]]}}}},
      {"at": 1, "clip": {"tracks": {".": {"position": [[0, 0], [1, [3, 0, 0], "Linear"]]}}}}]}],
  "transitions": [
    {"to": "Wave", "when": ["t_wave"]}, {"to": "Wave", "when": ["t_quick"], "blend": 0.5},
    {"to": "Put", "when": ["t_put"]},
    {"from": ["Idle", "Show"], "to": "Up", "when": ["b_up"]}, {"from": ["Up"], "to": "Idle", "when": ["!b_up"]},
    {"to": "Root", "when": ["f_speed > 1.5"]}],
  "poses": {"f_grip": {"tracks": {"Palm/Finger": {
    "rotation": [[0, 0], [1, [40, 0, 0], "Linear"], [2, [60, 0, 0], "Linear"]]}}}}})";

// The first state, Show, is where the controller enters. It lifts the palm by 4 in 1 s and leads
// on to Idle, a loop that turns the palm by 90 degrees in 0.5 s. The expected numbers in the tests
// follow from these keys, so a change to kHand moves them.
class AnimatorTest : public testing::Test {
 protected:
  void SetUp() override {
    Resources::AddData("hand/controller", kHand);
    game.Open(R"({"objects": [
      {"name": "Hand", "active": false,
       "components": [{"type": "test.Hand"}, {"type": "engine.Animator", "_controller": "hand/controller"}],
       "children": [{"name": "Palm", "children": [{"name": "Finger"}]}]}]})");
    game.log.Saw("a clip calls \"Nobody\"");
    object = game.Find("Hand");
    palm = object->Find("Palm");
    hand = object->Get<Hand>();
    animator = object->Get<Animator>();
  }
  // Time passes in whole frames of 0.05 s, so 0.25 s makes 5 of them. Without the rounding, a
  // float quotient a hair above 5 would run a sixth frame.
  void Run(float seconds) {
    for (int i = 0; i < std::lround(seconds / 0.05f); ++i) game.Frame(0.05f);
  }
  // One second is the whole length of Show, so a test goes on from the very start of Idle, with
  // the palm not turned yet.
  void StartIdle() {
    object->SetActive(true);
    Run(1);
  }

  TestGame game;
  SceneObject *object = nullptr, *palm = nullptr;
  Hand* hand = nullptr;
  Animator* animator = nullptr;
};

TEST_F(AnimatorTest, PlaysItsEntryClipAtEachActivation) {
  for (int i = 0; i < 2; ++i) {
    object->SetActive(true);
    EXPECT_EQ(palm->LocalPosition().y, 0);
    Run(0.5f);
    EXPECT_NEAR(palm->LocalPosition().y, 2, 1e-3);
    Run(0.75f);
    EXPECT_EQ(palm->LocalPosition().y, 0);  // as the scene has it, since the next clip doesn't move it
    // Of the 1.25 s since the activation, Show took 1 s. The other 0.25 s are half of Idle's turn:
    // 45 of 90 degrees.
    EXPECT_NEAR(palm->LocalEulerAngles().y, 45, 0.1);
    // Switching the object off puts the parameters back to the controller's own values. If the
    // bool or the trigger survived, the second pass would leave Show for Up or Wave, and Wave
    // would write "start" into heard.
    animator->SetFloat("f_grip", 1);
    animator->SetBool("b_up", true);
    object->SetActive(false);
    animator->SetTrigger("t_wave");  // lost
    EXPECT_EQ(animator->GetFloat("f_grip"), 0);
  }
  EXPECT_EQ(hand->heard, "");
}

TEST_F(AnimatorTest, GoesWhereTriggersAndBoolsLead) {
  static const AnimatorParameter kUpParameter = "b_up";
  StartIdle();
  animator->SetTrigger("t_wave");
  // Both conditions now hold in Idle, and the transition to Wave comes first in the list. The one
  // to Up names only Idle and Show as its origins, so the bool has to wait until Wave has ended.
  animator->SetBool(kUpParameter, true);
  // A parameter made from the id alone reaches the same value as the one made from the name.
  EXPECT_TRUE(animator->GetBool(AnimatorParameter(kUpParameter.id)));
  Run(0.5f);
  EXPECT_NEAR(palm->LocalScale().x, 2, 1e-3);
  EXPECT_EQ(animator->ClipLength(), 1);
  Run(0.55f);
  EXPECT_EQ(palm->LocalPosition().y, 8);  // from Idle straight on
  EXPECT_EQ(hand->heard, "start grip2 end ");
  animator->SetBool("b_up", false);
  Run(0.05f);
  EXPECT_EQ(palm->LocalPosition().y, 0);
  // A name that the controller doesn't list is reported in the log and doesn't throw.
  animator->SetTrigger("t_unknown");
  EXPECT_TRUE(game.log.Saw("hand/controller lists no \"t_unknown\""));
}

TEST_F(AnimatorTest, BlendsFromThePoseThatItShowed) {
  StartIdle();
  Run(0.25f);
  const float angle = palm->LocalEulerAngles().y;
  EXPECT_NEAR(angle, 45, 0.1);
  // This transition has a blend of 0.5 s, so 0.25 s later both sides count half. Wave doesn't key
  // the rotation, which therefore fades from 45 degrees towards rest. Its scale has reached 1.5 by
  // then, and halfway from 1 to 1.5 is 1.25.
  animator->SetTrigger("t_quick");
  Run(0.25f);
  EXPECT_NEAR(palm->LocalEulerAngles().y, angle / 2, 0.1);
  EXPECT_NEAR(palm->LocalScale().x, 1.25f, 1e-3);
  Run(0.25f);
  EXPECT_NEAR(palm->LocalEulerAngles().y, 0, 0.1);
}

TEST_F(AnimatorTest, ShowsWhatWasToldWithinTheFrame) {
  StartIdle();
  animator->SetEnabled(false);
  // Disabling the component, unlike switching off the object, doesn't lose what is set meanwhile.
  // The palm stands at 8 without a frame in between.
  animator->SetBool("b_up", true);
  animator->Update(0);
  animator->SetEnabled(true);
  EXPECT_EQ(palm->LocalPosition().y, 8);
  // Rebind starts over at the entry state and clears the bool. Otherwise the update would show Up
  // again.
  animator->Rebind();
  animator->Update(0);
  EXPECT_EQ(palm->LocalPosition().y, 0);
  EXPECT_FALSE(animator->GetBool("b_up"));
  animator->SetEnabled(false);
  Run(1);
  EXPECT_EQ(palm->LocalPosition().y, 0);
}

TEST_F(AnimatorTest, ANumberDrivesAPose) {
  StartIdle();
  const SceneObject* finger = palm->Find("Finger");
  // The keys lie at 0, 40 and 60 degrees for the numbers 0, 1 and 2. So 1.65 gives 40 + 0.65 * 20
  // = 53, and a number past the last key, such as 3, stays at 60.
  const float cases[][2] = {{0.5f, 20}, {1, 40}, {1.65f, 53}, {2, 60}, {3, 60}};
  for (const auto& [grip, angle] : cases) {
    animator->SetFloat("f_grip", grip);
    animator->Update(0);
    EXPECT_NEAR(finger->LocalEulerAngles().x, angle, 0.05) << grip;
  }
  Resources::AddData("hand/early", R"({"name": "Early", "components": [
      {"type": "test.Hand"}, {"type": "engine.Animator", "_controller": "hand/controller"}],
      "children": [{"name": "Palm", "children": [{"name": "Finger"}]}]})");
  const SceneObject* early = Scenes::Current().Services().Instantiate("hand/early");
  EXPECT_NEAR(early->Find("Palm/Finger")->LocalEulerAngles().x, 60, 0.05);  // told in a creation hook
  EXPECT_TRUE(game.log.Saw("hand/early: Early, a clip calls \"Nobody\""));
}

TEST_F(AnimatorTest, LeavesTheRootToTheGame) {
  StartIdle();
  object->SetPosition({7, 0, 0});
  Run(0.1f);
  EXPECT_EQ(object->Position().x, 7);
  // At double speed 0.25 s cover 0.5 s of both clips, which puts them at 0.5 and 1.5. A mix of
  // 0.25 gives 0.5 + 0.25 * 1 = 0.75. The clip replaces the position of 7 and isn't added to it.
  animator->SetFloat("f_speed", 2);
  animator->SetFloat("f_mix", 0.25f);
  Run(0.25f);
  EXPECT_NEAR(object->Position().x, 0.75f, 1e-3);  // half the clip, a quarter of the way between both
}

TEST_F(AnimatorTest, AnEventMayFailOrPutTheObjectAway) {
  StartIdle();
  animator->SetTrigger("t_put");
  // All four events of Put are due at 0.1 s. The exception and the missing handler are logged and
  // the next event still runs, but once Close has switched the object off, "late" is dropped.
  Run(0.2f);
  EXPECT_EQ(hand->heard, "close ");
  EXPECT_TRUE(game.log.Saw("Hand, clip event \"Fail\": too hot"));
  EXPECT_TRUE(game.log.Saw("clip event \"Nobody\" at 0.1 s: none of its components"));
}

TEST_F(AnimatorTest, ALongFrameCallsEveryEventInOrder) {
  StartIdle();
  animator->SetTrigger("t_wave");
  // An update of no length doesn't call the event at time 0 yet. The next one spans the whole clip
  // and calls each of its events once.
  animator->Update(0);
  EXPECT_EQ(hand->heard, "");
  animator->Update(5);
  EXPECT_EQ(hand->heard, "start grip2 end ");
}

TEST_F(AnimatorTest, WhatNoPlayingClipKeysBelongsToTheGame) {
  StartIdle();  // it turns the palm; other clips move and scale it
  Run(0.05f);
  EXPECT_EQ(palm->LocalPosition(), vec3(0));  // back at rest, once
  Tween::MoveLocal(palm, {1, 2, 3}, 0.2f);
  palm->SetLocalScale(vec3(5));
  Run(0.5f);
  EXPECT_EQ(palm->LocalPosition(), vec3(1, 2, 3));
  EXPECT_EQ(palm->LocalScale(), vec3(5));

  animator->SetTrigger("t_quick");  // fades from where the game has put it to a scale of 1, and on
  Run(0.05f);
  // After 0.05 of 0.5 s the blend stands at a tenth, and Wave's own scale is 1.1: 0.9 * 5 + 0.1 *
  // 1.1 = 4.61.
  EXPECT_NEAR(palm->LocalScale().x, 4.6f, 0.1f);
  EXPECT_EQ(palm->LocalPosition(), vec3(1, 2, 3));
}

TEST_F(AnimatorTest, LetsGoOfAChildThatHasLeftButNotOfOneUnderACarrier) {
  StartIdle();
  // The palm is now one level deeper than the track's path says, but still below the animator's
  // object, so it goes on turning.
  palm->SetParent(SceneObject::Create("Carrier", object));
  Run(0.25f);
  EXPECT_NEAR(palm->LocalEulerAngles().y, 45, 0.1f);
  // Outside the hand the palm keeps the angle it had. Idle would have brought it to 63 degrees in
  // these 0.1 s.
  palm->SetParent(nullptr);
  Run(0.1f);
  EXPECT_NEAR(palm->LocalEulerAngles().y, 45, 0.1f);
}

// Measures the slope in the first and the last millisecond of a loop, times 1000 to make it a
// speed per second. Both must agree, or the motion would jerk where the loop starts again. In the
// second case the value goes from -1 to 1 between 0.25 s before the seam and 0.25 s after it: 2 in
// 0.5 s, a speed of 4. In the last case the keys end at 0.5 s, so the value rests at the seam.
TEST(AnimatorLoop, KeepsItsSpeedOverTheSeam) {
  const struct {
    const char* keys;
    float speed;
  } cases[] = {{"[[0, 0], [0.5, 1], [1, 0]]", 0},  // the seam is a dip
               {"[[0, 0], [0.25, 1], [0.75, -1], [1, 0]]", 4},
               {"[[0, 0], [1, 360]]", 360},  // a steady spin stays steady
               {"[[0, 0], [0.25, 1], [0.5, 0]]", 0}};
  for (const auto& c : cases) {
    TestGame game;
    Resources::AddData("clip", Concat(R"({"loop": true, "length": 1, "tracks": {".": {"position": )", c.keys, "}}}"));
    Assets assets;
    const AnimationTrack& track = assets.Load<AnimationClip>("clip")->Tracks().front();
    EXPECT_NEAR((track.At(0.001f).x - track.At(0).x) * 1000, c.speed, 0.1f) << c.keys;
    EXPECT_NEAR((track.At(1).x - track.At(0.999f).x) * 1000, c.speed, 0.1f) << c.keys;
  }
}

TEST_F(AnimatorTest, SwapsItsController) {
  // Only the tracks for Palm can work here. The others name an object that doesn't exist, a
  // renderer that the finger lacks and a property that can't be moved. Each is reported, and Palm
  // moves all the same.
  Resources::AddData("hand/other", R"({"states": [{"clip": {"type": "engine.AnimationClip", "tracks": {
      "Palm": {"position": [[0, [0, 0, 5]]], "active": [[0, true], [0.5, false]], "rotation": [[0, 0], [1, 720]]},
      "Nowhere": {"scale": [[0, 1]]}, "Palm/Finger": {"_Alpha": [[0, 1]], "size": [[0, 1]]}}}}]})");
  StartIdle();
  animator->SetController(Scenes::Current().Services().GetAssets().Load<AnimatorController>("hand/other"));
  Run(0.05f);
  EXPECT_EQ(palm->LocalPosition().z, 5);
  Run(0.5f);
  EXPECT_FALSE(palm->ActiveSelf());
  EXPECT_TRUE(game.log.Saw("hand/other moves \"Nowhere\", but Hand has no such object"));
  EXPECT_TRUE(game.log.Saw("moves \"Palm/Finger\", but Hand has no such renderer"));
  EXPECT_TRUE(game.log.Saw("is for \"size\", which no clip can move"));
}

// Mistakes in the file are logged and the controller still loads. The file has two unknown states,
// a trigger that isn't listed and a comparison without its number.
TEST(AnimatorController, TellsWhatIsWrongInItsFile) {
  TestGame game;
  Resources::AddData("broken", R"({"triggers": ["t_a"], "states": [{"name": "A", "next": "B"}],
    "transitions": [{"to": "A", "when": ["t_b"]}, {"to": "C", "when": ["t_a"]}, {"to": "A", "when": ["t_a >"]}]})");
  Assets assets;
  EXPECT_TRUE(assets.Load<AnimatorController>("broken"));
  EXPECT_TRUE(game.log.Saw("broken: there is no state \"B\""));
  EXPECT_TRUE(game.log.Saw("broken: there is no state \"C\""));
  EXPECT_TRUE(game.log.Saw("the condition \"t_b\""));
  EXPECT_TRUE(game.log.Saw("the condition \"t_a >\""));
}

}  // namespace test
