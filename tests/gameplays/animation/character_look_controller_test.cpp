/*
 * Checks how a mascot's head and body turn towards a target, stop at their limits and return, and
 * how the space key steps through a list of look points. Angles are read after measured stretches
 * of time, so the expected values follow from a turning speed of 90 degrees per second.
 */
#include "gameplays/animation/character_look_controller.h"

#include <gtest/gtest.h>

#include "engine/platform/input.h"
#include "tests/kit/test_game.h"

namespace Kitchen {

TEST(CharacterLookController, TurnsAtItsSpeedWithinItsLimitsAndBack) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Target", "position": [5, 0.225, 0]},
    {"name": "Mascot", "components": [{"type": "Kitchen.CharacterLookController",
       "bodyRotationBone": {"_bone": "Body", "_restrictionX": {"_minAngle": 0, "_maxAngle": 0},
                            "_restrictionY": {"_minAngle": -30, "_maxAngle": 30}},
       "headRotationBone": {"_bone": "Head"}}],
     "children": [{"name": "Body", "children": [{"name": "Head"}]}]}]})");
  auto* look = game.Get<CharacterLookController>("Mascot");
  // Folds the angle into -180 to 180, so a turn to the left reads as -45 and not 315.
  const auto yaw = [&](const char* bone) { return std::remainder(game.Find(bone)->EulerAngles().y, 360.0f); };

  look->LookAt(game.Find("Target"));
  game.Run(0.5f);
  // Target lies at a yaw of 90, and half a second covers 45 of it.
  EXPECT_NEAR(yaw("Head"), 45, 2);
  game.Run(1);
  EXPECT_NEAR(yaw("Head"), 90, 0.2f);
  EXPECT_NEAR(game.Find("Head")->Forward().y, 0, 0.001f);
  // The body stops at its _maxAngle of 30 while the head goes on to 90.
  EXPECT_NEAR(yaw("Body"), 30, 0.2f);

  look->ChangeHeadAdditionalAngle({0, -20, 0});
  game.Run(0.5f);
  EXPECT_NEAR(yaw("Head"), 70, 0.2f);

  look->LookAt(nullptr);
  game.Run(0.2f);
  // On the way back the body has turned 0.2 s * 90 = 18 degrees, from 30 to 12.
  EXPECT_NEAR(yaw("Body"), 12, 2);
  look->SetEnabled(false);
  // No frame runs in between: disabling must put the head straight at once.
  EXPECT_NEAR(yaw("Head"), 0, 0.01f);
}

TEST(CharacterLookController, TheSpaceKeyGoesRoundTheLookPoints) {
  TestGame game;
  game.Open(R"({"objects": [
    {"name": "Right", "position": [5, 0, 5]}, {"name": "Left", "position": [-5, 0, 5]},
    {"name": "Mascot", "children": [{"name": "Head"}], "components": [{"type": "Kitchen.CharacterLookController",
       "_lookPoints": ["Right", "Left"], "headRotationBone": {"_bone": "Head"}}]}]})");
  // Two points are visited in three presses, so the third shows the wrap to the start. Swinging
  // from 45 to -45 takes a second, which the 1.2 s below covers.
  for (const float yaw : {45, -45, 45}) {
    engine::Input::PressKey(engine::Key::Space);
    game.Run(1.2f);  // a key that is held counts once
    engine::Input::ReleaseKey(engine::Key::Space);
    game.Frame();
    EXPECT_NEAR(std::remainder(game.Find("Head")->EulerAngles().y, 360.0f), yaw, 0.5f);
  }
}

}  // namespace Kitchen
