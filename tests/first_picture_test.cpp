/*
 * Runs the real first scene as a child would meet it: the burger builds itself up, then a tap
 * makes it jump and land. Conditions are awaited with RunUntil, so the test depends on what
 * happens rather than on exact frames.
 */
#include <gtest/gtest.h>

#include "engine/drawing/camera.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/sound/audio_source.h"
#include "tests/kit/test_game.h"

namespace {

using namespace engine;

/// What a child sees and does: the burger stacks itself, then a tap makes it jump.
TEST(FirstPicture, TheBurgerStacksItselfAndJumpsWhenTapped) {
  TestGame game(TestGame::With::GameResources);
  game.OpenScene("first_picture");
  const SceneObject* burger = game.Find("Burger");
  const SceneObject* top = burger->Find("BunTop");
  game.Frame();
  EXPECT_FALSE(top->ActiveSelf());
  EXPECT_TRUE(game.RunUntil([&] { return top->ActiveSelf(); }));
  EXPECT_GT(top->LocalPosition().y, 0.17f);
  const auto* plop = burger->Get<AudioSource>();
  EXPECT_TRUE(game.RunUntil([&] { return plop->IsPlaying() && plop->Pitch() > 1.4f; }));
  game.Run(2);
  EXPECT_NEAR(top->LocalPosition().y, 0.0663f, 1e-3f);

  // Projecting a point 0.05 above the burger's origin lets the tap follow the camera and the
  // burger if either is moved in the scene.
  const vec3 onScreen = game.Get<Camera>("Camera")->WorldToScreen(burger->ToWorld({0, 0.05f, 0}));
  Input::PutFinger(0, vec2(onScreen));
  game.Frame();
  Input::LiftFinger(0, vec2(onScreen));
  // Read before another frame runs, so this is the height ahead of the jump.
  const float rest = burger->Position().y;
  EXPECT_TRUE(game.RunUntil([&] { return burger->Position().y > rest + 0.085f; }, 1));
  EXPECT_TRUE(game.Get<AudioSource>("Jump")->IsPlaying());
  game.Run(2);
  EXPECT_NEAR(burger->Position().y, rest, 1e-3f);
}

}  // namespace
