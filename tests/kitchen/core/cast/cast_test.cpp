/*
 * Checks the three characters that act around the guest's table: one walks and pushes a tray, one
 * carries a thing off with its hand, and one looks on through a camera. Every test opens the same
 * small scene of named waypoints, drives a character through its public calls and then measures
 * where things ended up. Time passes only through the game's Run and Frame calls, so durations and
 * callbacks can be checked at chosen moments.
 */
#include <gtest/gtest.h>

#include "engine/animation/animator.h"
#include "kitchen/core/cast/chef.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/core/cast/watcher.h"
#include "kitchen/core/hands/hand_view.h"
#include "tests/kit/test_game.h"

namespace Kitchen::SceneParts::Common {
namespace {

using engine::SceneObject;
using engine::vec3;

class KitchenCast : public testing::Test {
 protected:
  void SetUp() override {
    game.Open(R"({"objects": [{"template": "kitchen/characters/cast"},
      {"name": "Start", "position": [1, 0, 0], "rotation": [0, -90, 0]},
      {"name": "Corner", "position": [1, 0, 1]}, {"name": "Goal", "position": [4, 0, 1]},
      {"name": "Counter", "children": [{"name": "Tray", "position": [0.3, 0.9, 0]}]},
      {"name": "Step", "children": [{"name": "Camera", "position": [5, 5, 5]}]}]})");
  }
  // Distance in world space, so the checks hold whatever parent the object has at that moment.
  float Off(const char* name, const vec3& place) { return glm::distance(game.Find(name)->Position(), place); }

  TestGame game{TestGame::With::GameResources};
};

TEST_F(KitchenCast, ChefWalksHisPathAtAnEvenPace) {
  Chef* chef = game.Get<Chef>("Chef");
  chef->MoveInstant(game.Find("Start"));
  chef->SetState(true);
  chef->Move({game.Find("Corner"), game.Find("Goal")}, 2);
  game.Run(1);
  // The path is 1 unit to Corner and 3 more to Goal, 4 units in 2 seconds. At an even pace 1
  // second covers 2 units: one to the corner and one beyond it, which is (2, 0, 1). Equal time per
  // leg would put him at the corner instead.
  EXPECT_LT(Off("Chef", {2, 0, 1}), 0.05f);
  EXPECT_TRUE(chef->Get<engine::Animator>()->GetBool("b_walking"));
  game.Run(1.1f);
  EXPECT_LT(Off("Chef", {4, 0, 1}), 1e-4f);
  EXPECT_FALSE(chef->Get<engine::Animator>()->GetBool("b_walking"));
}

TEST_F(KitchenCast, ThePushedTrayStaysWithTheGuestAlsoOnASlowMachine) {
  Chef* chef = game.Get<Chef>("Chef");
  chef->MoveInstant(game.Find("Start"));
  chef->SetState(true);
  chef->MoveTrayAnimation(game.Find("Tray"));
  // Long frames of 0.125 s, 3.75 s in all, so that a push followed only roughly from frame to
  // frame would show as an error in the tray's final place, 0.5 to the left of its start.
  for (int frame = 0; frame < 30; ++frame) game.Frame(0.125f);
  EXPECT_EQ(game.Find("Tray")->Parent(), game.Find("Counter"));
  EXPECT_LT(Off("Tray", {-0.2f, 0.9f, 0}), 1e-3f);
}

TEST_F(KitchenCast, GrabberCarriesAThingAway) {
  Grabber* grabber = game.Get<Grabber>("Grabber");
  HandView* hand = game.Find("Grabber")->GetInChildren<HandView>(true);
  const GrabbableRef tray = SimpleGrabbableElement(game.Find("Tray"), game.Find("Start"), 1.5f);
  int done = 0;
  grabber->Activate();
  grabber->AdjustRotation(tray);
  // Start is turned by -90 degrees about the vertical, so its forward, which the hand takes over,
  // is -x.
  EXPECT_NEAR(hand->Owner()->Forward().x, -1, 1e-5f);
  grabber->Grab(tray, {grabber, [&] { ++done; }});
  game.Run(0.3f);
  // The callback belongs to the end of the grab, not its start: it is still silent at 0.3 s and
  // has come by 0.4 s.
  EXPECT_EQ(done, 0);
  game.Run(0.1f);
  EXPECT_EQ(done, 1);
  EXPECT_FLOAT_EQ(hand->Grip(), 1.5f);

  grabber->Move([](SceneObject* part) { return engine::Tween::MoveZ(part, 2, 0.2f); });
  game.Run(0.3f);
  grabber->Release(game.Find("Goal"), {grabber, [&] { ++done; }});
  game.Run(0.4f);
  grabber->Dispose();
  EXPECT_EQ(done, 2);
  EXPECT_TRUE(game.Find("Tray")->ActiveInHierarchy());
  // Only z has changed, from 0 to 2, as the tray went along with the hand. Releasing it to Goal
  // doesn't pull it to Goal's own place at (4, 0, 1), and disposing of the grabber leaves it
  // visible.
  EXPECT_LT(Off("Tray", {0.3f, 0.9f, 2}), 1e-4f);
}

TEST_F(KitchenCast, WatcherLooksFromTheSideOfThePresentShot) {
  Watcher* watcher = game.Get<Watcher>("Watcher");
  SceneObject* camera = game.Find("Camera");
  watcher->StartWatch(game.Find("Corner"), {camera, {0, 0.5f, -0.5f}, 45}, game.Find("Goal"));
  // The offset is turned towards Goal, which lies along +x from Corner. Its 0.5 backwards
  // therefore becomes +0.5 in x, and with 0.5 up the camera stands at (1.5, 0.5, 1), looking down
  // at Corner by 45 degrees.
  EXPECT_LT(Off("Camera", {1.5f, 0.5f, 1}), 1e-4f);
  EXPECT_LT(glm::distance(camera->Forward(), glm::normalize(vec3(-1, -1, 0))), 1e-4f);
  watcher->StopWatch();
  EXPECT_EQ(camera->Parent(), game.Find("Step"));
  // StopWatch gives the camera back to its old parent but keeps its place in the world, so the
  // picture doesn't jump.
  EXPECT_LT(Off("Camera", {1.5f, 0.5f, 1}), 1e-4f);
}

}  // namespace
}  // namespace Kitchen::SceneParts::Common
