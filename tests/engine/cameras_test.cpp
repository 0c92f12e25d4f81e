/*
 * Checks the path from virtual cameras to the picture. A shot becomes live when its object is
 * switched on, the brain on the real camera takes over its pose in the next frame, either at once
 * or by a blend, and the tests read the result from the object "Eye". Following, looking at a
 * target, riding a path and impulses change the pose on its way there. A frame has to run between
 * a change and its check, since the brain moves the camera only then.
 */
#include <gtest/gtest.h>

#include "engine/cameras/camera_brain.h"
#include "engine/cameras/camera_dolly.h"
#include "engine/cameras/camera_follow.h"
#include "engine/cameras/framing.h"
#include "engine/cameras/impulse_source.h"
#include "engine/cameras/virtual_camera.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sun.h"
#include "engine/platform/screen.h"
#include "tests/kit/test_game.h"

namespace test {

using namespace engine;

/// A real camera with a brain, two shots that are off, and something to look at.
class Cameras : public testing::Test {
 protected:
  // The default blend is a cut, so a test sees a new shot after a single frame unless it calls
  // SetBlend. The two shots differ in place and field of view, which tells them apart.
  void SetUp() override {
    game.Open(R"({"objects": [
      {"name": "Eye", "position": [9, 9, 9], "components": [{"type": "engine.Camera", "_fieldOfView": 50},
        {"type": "engine.CameraBrain", "_defaultBlend": {"style": "Cut"}}]},
      {"name": "Left", "active": false, "position": [-1, 0, 0], "components": [
        {"type": "engine.VirtualCamera", "_fieldOfView": 30}]},
      {"name": "Right", "active": false, "position": [1, 0, 0], "components": [
        {"type": "engine.VirtualCamera", "_fieldOfView": 40}]},
      {"name": "Burger", "position": [0, 0, 4]}]})");
    // Runs one frame without a shot, so the brain has already seen the camera at (9, 9, 9) when a
    // test switches the first one on.
    game.Frame();
  }

  void Show(const char* shot, bool shown = true) { game.Find(shot)->SetActive(shown); }
  void SetBlend(BlendStyle style, float time) { game.Get<CameraBrain>("Eye")->SetDefaultBlend({style, time, {}}); }
  vec3 Eye() { return game.Find("Eye")->Position(); }

  TestGame game;
};

TEST(Shots, TheSubjectFillsItsShareInTheMiddleOfEveryScreen) {
  // The third shot gives a place and a box in place of an object's name. Both equal the board's,
  // so measuring the board is right for it too.
  const char* const kShots[] = {R"({"on": "Board", "share": 0.8})", R"({"on": "Board", "pitch": 90, "share": 0.8})",
                                R"({"at": [0, 1, 0], "box": [0.6, 0.1, 0.2], "yaw": 70, "pitch": 10, "share": 0.8})"};
  for (const char* shot : kShots) {
    for (const ivec2 screen : {ivec2(800, 600), ivec2(2000, 900)}) {
      SCOPED_TRACE(Concat(shot, " at ", screen.x));
      TestGame game;
      Screen::SetSize(screen);
      game.Open(Concat(R"({"objects": [
        {"name": "Eye", "components": [{"type": "engine.Camera"}, {"type": "engine.CameraBrain"}]},
        {"name": "Station", "position": [3, 0, 1], "rotation": [0, 90, 0], "shots": {"Close": )",
                       shot, R"(},
         "children": [{"name": "Board", "position": [0, 1, 0], "components": [
           {"type": "engine.MeshRenderer", "_mesh": {"box": [0.6, 0.1, 0.2], "round": 0}}]}]}]})"));
      game.Frame();
      const Camera& eye = *game.Get<Camera>("Eye");
      // While the shot is off, the light still has its default shadow edge. The same value is
      // checked again once the shot is live.
      EXPECT_EQ(Sun::LightOf(eye).shadowEdge, Light().shadowEdge) << "a shot waits to be switched on";
      game.Find("Close")->SetActive(true);
      // Three seconds let the brain's own blend come to its end before anything is measured.
      game.Run(3);
      Bounds seen;
      for (const vec3& point : VisibleExtent(*game.Find("Board"))) seen.Include(eye.WorldToScreen(point));
      // The larger of the two shares counts, because the wide board meets the limit in one
      // direction first and leaves room in the other.
      const vec2 share = vec2(seen.Size()) / vec2(screen), middle = vec2(seen.Center()) / vec2(screen);
      EXPECT_NEAR(std::max(share.x, share.y), 0.8f, 0.01f);
      EXPECT_LT(glm::distance(middle, vec2(0.5f)), 0.01f);
      EXPECT_LT(Sun::LightOf(eye).shadowEdge, 0.01f);
      // The depth of the farthest visible corner has to lie within the reach of the shadows.
      EXPECT_GT(Sun::LightOf(eye).shadowDistance, seen.max.z);

      const vec3 place = eye.Owner()->Position();
      game.Find("Board")->SetLocalPosition(vec3(5));
      game.Frame();
      EXPECT_EQ(eye.Owner()->Position(), place) << "it doesn't chase its subject";

      // The window is squeezed to a sliver and pulled tall: what the shot began with is still in the picture.
      game.Find("Board")->SetLocalPosition({0, 1, 0});
      // In a window 3 wide and 900 high the width is the tight side, so the board must take up 0.8
      // of those 3 pixels. The last size is the first one again, which shows that the way back
      // works too.
      for (const ivec2 changed : {ivec2(3, 900), ivec2(450, 800), screen}) {
        Screen::SetSize(changed);
        game.Frame();
        Bounds now;
        for (const vec3& point : VisibleExtent(*game.Find("Board"))) now.Include(eye.WorldToScreen(point));
        const vec2 filled = vec2(now.Size()) / vec2(changed);
        EXPECT_NEAR(std::max(filled.x, filled.y), 0.8f, 0.01f) << changed.x;
      }
    }
  }
  // The size is set through static calls and would otherwise carry over into tests that run later.
  Screen::Reset();
}

TEST_F(Cameras, TheShotSwitchedOnLastIsLiveAndWithoutOneTheCameraIsLeftAlone) {
  EXPECT_EQ(Eye(), vec3(9));
  Show("Left");
  // Both shots are on from here. The later one wins, and switching it off hands the picture back
  // to the earlier one, which has been on all the time.
  Show("Right");
  game.Frame();
  EXPECT_EQ(Eye(), vec3(1, 0, 0));
  EXPECT_EQ(game.Get<Camera>("Eye")->FieldOfView(), 40);
  EXPECT_EQ(game.Get<CameraBrain>("Eye")->LiveCamera(), game.Get<VirtualCamera>("Right"));

  Show("Right", false);
  game.Frame();
  EXPECT_EQ(Eye(), vec3(-1, 0, 0));

  Show("Left", false);
  // With no shot left, the brain must not write to the camera. Frames pass and the place set here
  // stays.
  game.Find("Eye")->SetPosition(vec3(5));
  game.Run(0.1f);
  EXPECT_EQ(Eye(), vec3(5));
  EXPECT_FALSE(game.Get<CameraBrain>("Eye")->LiveCamera());
}

TEST_F(Cameras, AShotThatIsOnWhenTheSceneOpensIsShownAtOnce) {
  // The camera's brain has no blend set here, unlike the one from SetUp. Even so, the first frame
  // shows the shot itself and not a way towards it.
  game.Open(R"({"objects": [{"name": "Eye", "components": [{"type": "engine.CameraBrain"}]},
    {"name": "Shot", "position": [3, 0, 0], "components": [{"type": "engine.VirtualCamera"}]}]})");
  game.Frame();
  EXPECT_EQ(Eye(), vec3(3, 0, 0));
}

TEST_F(Cameras, ABlendTakesItsTimeAndStartsFromWhatIsSeen) {
  SetBlend(BlendStyle::Linear, 1);
  Show("Left");  // from where the real camera was left
  game.Run(0.5f);
  // Halfway between (9, 9, 9) and (-1, 0, 0) lies (4, 4.5, 4.5). The blend covers about 16 m in
  // its second, so the tolerance allows for a frame more or less.
  EXPECT_LT(glm::distance(Eye(), vec3(4, 4.5f, 4.5f)), 0.4f);
  game.Run(0.6f);
  EXPECT_EQ(Eye(), vec3(-1, 0, 0));

  // Old and new change places in one frame, in either order, and once more in the middle of the way.
  SetBlend(BlendStyle::EaseInOut, 1);
  Show("Left", false);
  Show("Right");
  float longestStep = 0;
  for (int frame = 0; frame < 120; ++frame) {
    // The comma keeps both calls under the condition. Here the new shot comes on before the old
    // one goes off, the reverse of the change above, and the blend that is still running must turn
    // round without a jump.
    if (frame == 30) Show("Left"), Show("Right", false);
    const vec3 before = Eye();
    game.Frame();
    longestStep = std::max(longestStep, glm::distance(before, Eye()));
  }
  // The peak speed of 3 m/s makes 0.05 m in a sixtieth of a second. A jump between the shots would
  // be far longer.
  EXPECT_LT(longestStep, 0.06f);  // 2 m in 1 s, at one and a half times the mean speed
  EXPECT_EQ(Eye(), vec3(-1, 0, 0));
  EXPECT_FALSE(game.Get<CameraBrain>("Eye")->IsBlending());
}

// Both poses have pitch and yaw but no roll. The shortest turn between two such rotations would
// generally tilt the camera on its way, so the height of its right axis is checked at several
// points, not just at the ends.
TEST_F(Cameras, TheHorizonStaysLevelBetweenLevelShots) {
  const CameraPose from{vec3(0), FromEuler({50, -60, 0}), 40}, to{vec3(0), FromEuler({20, 70, 0}), 40};
  for (const float way : {0.0f, 0.3f, 0.5f, 0.9f, 1.0f}) {
    EXPECT_NEAR((Mix(from, to, way).rotation * kRight).y, 0, 1e-4f) << way;
  }
  EXPECT_LT(glm::distance(Mix(from, to, 1).rotation * kForward, to.rotation * kForward), 1e-4f);
}

// Soft means that the first or last twentieth of the time covers less than 0.02 of the way, where
// a straight line covers 0.05. EaseIn is soft on arrival and EaseOut on leaving, which is easy to
// mix up. Custom gets an empty curve here and still has to run from 0 to 1.
TEST(CameraBlends, EachStyleRunsFromOneShotToTheOther) {
  struct Case {
    BlendStyle style;
    bool leavesSoftly, arrivesSoftly;
  };
  for (const Case& c : {Case{BlendStyle::EaseInOut, true, true}, Case{BlendStyle::EaseIn, false, true},
                        Case{BlendStyle::EaseOut, true, false}, Case{BlendStyle::HardIn, true, false},
                        Case{BlendStyle::HardOut, false, true}, Case{BlendStyle::Linear, false, false},
                        Case{BlendStyle::Custom, false, false}}) {
    const CameraBlend blend{c.style, 1, {}};
    EXPECT_NEAR(blend.Weight(0), 0, 1e-6f) << EnumName(c.style);
    EXPECT_NEAR(blend.Weight(1), 1, 1e-6f) << EnumName(c.style);
    EXPECT_EQ(blend.Weight(0.05f) < 0.02f, c.leavesSoftly) << EnumName(c.style);
    EXPECT_EQ(blend.Weight(0.95f) > 0.98f, c.arrivesSoftly) << EnumName(c.style);
  }
}

TEST_F(Cameras, AFollowingCameraIsThereAtOnceAndThenCatchesUpAxisByAxis) {
  game.Open(R"({"objects": [{"name": "Eye", "components": [{"type": "engine.CameraBrain"}]},
    {"name": "Burger", "position": [5, 0, 0]},
    {"name": "Shot", "active": false, "components": [{"type": "engine.VirtualCamera", "_follow": "Burger"},
      {"type": "engine.CameraFollow", "_offset": [0, 1, -2], "_damping": [1, 0, 0]}]}]})");
  // Switched on late, the camera stands at target plus offset at once, (5, 0, 0) + (0, 1, -2), and
  // doesn't travel there from its own place.
  Show("Shot");
  game.Frame();
  EXPECT_EQ(Eye(), vec3(5, 1, -2));

  game.Find("Burger")->SetPosition({6, 2, 0});
  game.Frame();
  // Only x is damped. Of the 1 m it covers about 0.07 in the first frame and 0.99 after a further
  // second, while y arrives at once at 2 + 1 = 3.
  EXPECT_NEAR(Eye().x, 5.07f, 0.02f);
  EXPECT_NEAR(Eye().y, 3, 1e-5f);
  game.Run(1);
  EXPECT_NEAR(Eye().x, 5.99f, 0.005f);

  game.Get<CameraFollow>("Shot")->SetDamping(vec3(0));
  game.Find("Burger")->SetPosition({0, 0, 0});
  game.Frame();
  EXPECT_LT(glm::distance(Eye(), vec3(0, 1, -2)), 1e-5f);
}

TEST_F(Cameras, ACameraTurnsToWhatItLooksAtUntilThatIsCleared) {
  Show("Left");
  game.Get<VirtualCamera>("Left")->SetLookAt(game.Find("Burger"));
  game.Frame();
  const vec3 ahead = game.Find("Eye")->Forward();
  // From (-1, 0, 0) to the burger at (0, 0, 4) the way is (1, 0, 4).
  EXPECT_LT(glm::distance(ahead, glm::normalize(vec3(1, 0, 4))), 1e-4f);
  // Clearing the target keeps the last direction. The burger then moves away, so any turn would
  // show that it is still being watched.
  game.Get<VirtualCamera>("Left")->SetLookAt(nullptr);
  game.Find("Burger")->SetPosition({-9, 0, 0});
  game.Frame();
  EXPECT_LT(glm::distance(game.Find("Eye")->Forward(), ahead), 1e-4f);
}

// The path position is a share of the length, not of the points. Half of the 4 m is x = 2,
// although the middle point lies at x = 1. The height of 1 comes from the rails' own object.
TEST_F(Cameras, ADollyRidesAlongItsPath) {
  game.Open(R"({"objects": [{"name": "Eye", "components": [{"type": "engine.CameraBrain"}]},
    {"name": "Rails", "position": [0, 1, 0], "components": [{"type": "engine.Spline",
      "_points": [{"at": [0, 0, 0]}, {"at": [1, 0, 0]}, {"at": [4, 0, 0]}]}]},
    {"name": "Shot", "components": [{"type": "engine.VirtualCamera"},
      {"type": "engine.CameraDolly", "_path": "Rails"}]}]})");
  for (const float position : {0.0f, 0.5f, 1.0f}) {
    game.Get<CameraDolly>("Shot")->SetPathPosition(position);
    game.Frame();
    EXPECT_LT(glm::distance(Eye(), vec3(4 * position, 1, 0)), 1e-3f) << position;
  }
}

TEST_F(Cameras, AnImpulseJoltsThePictureByItsForceAndDiesAway) {
  Show("Left");
  game.Frame();
  // Returns the largest tilt in 60 frames. By then the jolt must have died away, or the first one
  // would add to the second and spoil the ratio of 3.
  const auto shake = [&](float force) {
    game.Find("Burger")->Get<ImpulseSource>()->Generate(force);
    float most = 0;
    for (int frame = 0; frame < 60; ++frame) {
      game.Frame();
      most = std::max(most, std::abs(game.Find("Eye")->Forward().y));
    }
    return most;
  };
  game.Find("Burger")->Add<ImpulseSource>();
  const float soft = shake(0.1f), hard = shake(0.3f);
  // Makes sure that there is a jolt at all before the next line divides by it.
  EXPECT_GT(soft, 0.002f);
  EXPECT_NEAR(hard / soft, 3, 0.1f);
  EXPECT_NEAR(game.Find("Eye")->Forward().y, 0, 1e-6f);
}

TEST(Constraints, WhatHangsOnTheCameraNeverLagsBehind) {
  TestGame game;
  // The phone comes before the camera and the shot in the scene. It must still show the pose of
  // this very frame, so the constraints have to work after the brain, whatever the order of the
  // objects.
  game.Open(R"({"objects": [{"name": "Phone", "components": [{"type": "engine.PositionConstraint", "_source": "Eye"},
        {"type": "engine.RotationConstraint", "_source": "Eye"}]},
      {"name": "Eye", "components": [{"type": "engine.Camera"}, {"type": "engine.CameraBrain"}]},
      {"name": "Shot", "position": [3, 2, 1], "rotation": [0, 90, 0],
       "components": [{"type": "engine.VirtualCamera"}]}]})");
  game.Frame();
  EXPECT_EQ(game.Find("Phone")->Position(), vec3(3, 2, 1));
  EXPECT_NEAR(game.Find("Phone")->Forward().x, 1, 1e-4);
}

}  // namespace test
