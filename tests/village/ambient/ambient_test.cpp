/*
 * Checks the small background behaviours of the village, each in a tiny scene written as JSON
 * inside its test. The fixture puts the scene before the real village camera, lets it run for a
 * known time and compares positions, colours and animator values with what speed and time give.
 * Touch tests go through Child, which presses at screen points computed from world positions, so
 * the camera has to be in place first. Most expectations are plain arithmetic on the numbers in
 * the JSON, so changing a distance or a duration there means changing the waits too.
 */
#include <gtest/gtest.h>

#include <set>

#include "app/scenes/scene_cameras.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/material.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/input.h"
#include "tests/rehearsal/child/child.h"
#include "tests/village/village_game.h"
#include "village/ambient/boy_behaviour.h"
#include "village/ambient/input_objects.h"
#include "village/ambient/scene_helpers.h"
#include "village/decor/sky_decor.h"
#include "village/villagers/character_animations_handler.h"

namespace AmbientTest {

using engine::vec3;
using namespace Village;

class VillageAmbient : public testing::Test {
 protected:
  /// These objects before the village's camera.
  void Open(const std::string& objects) {
    // The objects are spliced into an open JSON array after a comma, so the argument is one or
    // more objects separated by commas, without brackets around them. The first frame runs here,
    // before a test looks at the scene.
    game.Open(R"({"objects": [{"template": "village/camera/camera"},
      {"name": "Services", "components": [{"type": "CamerasInstaller"},
        {"type": "App.SceneCameras", "_mainCamera": {"_transform": "Camera", "_camera": "Camera"}}]},)" +
              objects + "]}");
    game.Frame();
  }
  void OpenBoy(const std::string& fields) {
    // The fields go into the BoyBehaviour object right after a comma, so they can't be empty. The
    // Boy and the Door have no position and stand at the origin, with the Well 4 to the right. The
    // controller has to declare the parameters that the tests read back: run, action and speed.
    Open(R"({"name": "Well", "position": [4, 0, 0]}, {"name": "Door"},
      {"name": "Boy", "children": [{"name": "Figure"}], "components": [
        {"type": "engine.Animator", "_controller": {"bools": ["run", "action"], "numbers": {"speed": 0},
          "states": [{"name": "Idle"}]}},
        {"type": "Village.BoyBehaviour", "_boyAnimator": ".", "_boyTransform": ".", "_boyRotateTransform": "Figure",)" +
         fields + "}]}");
  }
  vec3 Where(const char* name) { return game.Find(name)->Position(); }
  // The tolerance of 0.06 allows for a stop that is not exact to the last digit.
  bool IsAt(const char* name, const vec3& place) { return glm::distance(Where(name), place) < 0.06f; }
  bool BoyIs(const char* doing) { return game.Get<engine::Animator>("Boy")->GetBool(doing); }

  VillageGame game;
  Rehearsal::Child child;
};

TEST_F(VillageAmbient, TheBoyRunsHisErrandAgainAndAgain) {
  OpenBoy(R"("_path1ToObject": ["Well"], "_path1ToStartPos": ["Door"])");
  for (int round = 0; round < 2; ++round) {
    ASSERT_TRUE(game.RunUntil([&] { return BoyIs("run"); }));
    // The 4 units to the Well take about 3 seconds: after 1.5 he is halfway at x = 2, and 1.6 more
    // are enough to arrive and begin his action.
    game.Run(1.5f);
    EXPECT_NEAR(Where("Boy").x, 2, 0.1f);
    EXPECT_GT(game.Find("Boy")->Forward().x, 0.99f);
    game.Run(1.6f);
    EXPECT_TRUE(IsAt("Boy", {4, 0, 0}) && BoyIs("action") && !BoyIs("run"));
    ASSERT_TRUE(game.RunUntil([&] { return BoyIs("run"); }));
    // The way back ends at the Door, which is at the origin, and he must then face forward again,
    // not the way he came.
    game.Run(4.6f);
    EXPECT_TRUE(IsAt("Boy", vec3(0)) && !BoyIs("action") && !BoyIs("run"));
    EXPECT_GT(game.Find("Boy")->Forward().z, 0.99f);
  }
}

TEST_F(VillageAmbient, HisSecondErrandHasTwoStops) {
  OpenBoy(R"("_path2ToObject_1": ["Well"], "_path2ToObject_2": ["Camera"], "_path2ToStartPos": ["Door"])");
  game.Get<BoyBehaviour>("Boy")->RunBehaviour2();
  // The Well is listed again after the Door to show that the errand starts over. Requiring that he
  // no longer runs keeps a stop from counting when he merely passes it.
  for (const char* stop : {"Well", "Camera", "Door", "Well"}) {
    EXPECT_TRUE(game.RunUntil([&] { return IsAt("Boy", Where(stop)) && !BoyIs("run"); })) << stop;
  }
}

TEST_F(VillageAmbient, ACloudWaitsForItsStartAndTheSunsGlintsFade) {
  Open(R"({"template": "village/decor/sun"}, {"name": "Cloud", "components": [
      {"type": "Village.CycledMoveAnimation", "_cloud": ".", "_offset": 4, "_movetime": 2, "_emitOnStart": false}]})");
  // With _emitOnStart false this first second must not move the cloud; if it did, the final
  // position would be off.
  game.Run(1);
  game.Get<CycledMoveAnimation>("Cloud")->StartMovement();
  // A round covers 4 units in 2 seconds. After 2.5 seconds one round is complete and the next is
  // 0.5 / 2 through, which gives x = 1. The second that runs after StopMovement shows that it
  // stays there.
  game.Run(2.5f);
  game.Get<CycledMoveAnimation>("Cloud")->StopMovement();
  game.Run(1);
  EXPECT_TRUE(IsAt("Cloud", {1, 0, 0})) << "a quarter into its second round";
  // The argument says how much is taken away, not what is left: 0.75 leaves an alpha of 0.25.
  game.Get<SunAnimation>("SunInTheSky")->ChangeBlinkAlpha(0.75f);
  EXPECT_FLOAT_EQ(game.Get<engine::SpriteRenderer>("Last")->Alpha(), 0.25f);
}

// Gives the handler a component to live in, so that its _animator can be filled from the scene's
// JSON through reflection.
class SimpleCreature : public engine::Component {
  REFLECTED(SimpleCreature)
 public:
  CharacterAnimationsHandler moves;
};
REFLECT(SimpleCreature, Component, moves)

TEST_F(VillageAmbient, ASimpleCreaturesMovesReachItsAnimator) {
  Open(R"({"name": "Snail", "components": [
      {"type": "engine.Animator", "_controller": {"triggers": ["idle", "rejoice"], "numbers": {"Speed": 0},
        "states": [{"name": "Idle"}]}},
      {"type": "AmbientTest.SimpleCreature", "moves": {"_animator": "."}}]})");
  const CharacterAnimationsHandler& moves = game.Get<SimpleCreature>("Snail")->moves;
  const engine::Animator& animator = *game.Get<engine::Animator>("Snail");
  // No frame runs between these calls and the checks, so the values are read just as the handler
  // left them in the animator. The triggers are read through GetBool.
  moves.Walk(0.5f);
  moves.Rejoice();
  EXPECT_EQ(animator.GetFloat("Speed"), 0.5f);
  EXPECT_TRUE(animator.GetBool("rejoice") && !animator.GetBool("idle"));
  moves.Idle();
  EXPECT_TRUE(animator.GetBool("idle"));
}

TEST_F(VillageAmbient, TheBoyWalksBackAndForth) {
  OpenBoy(R"("_isBeh3": true, "_animKoef": 2)");
  // He reaches x = 3 in a little over 3 seconds and needs as long for the way back. The _animKoef
  // of 2 arrives unchanged as the animator's speed.
  game.Run(3.15f);
  EXPECT_TRUE(IsAt("Boy", {3, 0, 0}));
  EXPECT_EQ(game.Get<engine::Animator>("Boy")->GetFloat("speed"), 2);
  game.Run(3.1f);
  EXPECT_TRUE(IsAt("Boy", vec3(0)));
}

TEST_F(VillageAmbient, HeadsTurnSignsFaceTheCameraAndCopiesAreScattered) {
  Open(R"({"name": "Apple", "position": [5, 0, 0]}, {"name": "Heap", "position": [0, 9, 0], "components": [
      {"type": "Village.ObjectSpawner", "_objectForSpawn": "Apple", "_spawnParent": ".", "_spawnRadius": 1}]},
    {"name": "Sign", "components": [{"type": "Village.Billboard"}]},
    {"name": "Head", "components": [{"type": "Village.HeadLookAt", "headBone": "."}]})");
  // The Sign stands at the origin, so the camera's normalized position is also the direction from
  // the Sign to the camera.
  EXPECT_GT(glm::dot(game.Find("Sign")->Forward(), glm::normalize(Where("Camera"))), 0.999f);
  // A head without a target keeps looking straight ahead; the target is set only after this check.
  EXPECT_EQ(game.Find("Head")->Forward(), engine::kForward);
  game.Get<HeadLookAt>("Head")->target = game.Find("Apple");
  game.Frame();
  // The Apple lies 90 degrees to the side, but a single frame turns the head by only 7.5 of them:
  // it follows gradually and doesn't snap.
  EXPECT_NEAR(game.Find("Head")->EulerAngles().y, 7.5f, 0.1f);
  for (int copy = 0; copy < 5; ++copy) game.Get<ObjectSpawner>("Heap")->Spawn();
  std::set<float> places;
  for (const engine::SceneObject* copy : game.Find("Heap")->Children()) {
    // Copies are scattered around the Apple at (5, 0, 0), although their parent, the Heap, is 9
    // units up. They may be off by at most 1 along x and z and keep the Apple's height.
    const vec3 off = glm::abs(copy->Position() - vec3(5, 0, 0));
    EXPECT_TRUE(copy->ActiveInHierarchy() && off.x <= 1 && off.y < 0.001f && off.z <= 1);
    places.insert(off.x);
  }
  // A set drops equal values, so five entries mean that no two copies have the same offset along
  // x.
  EXPECT_EQ(places.size(), 5u);
}

TEST_F(VillageAmbient, AHeldCrateIsCarriedOntoAStepUnlessAnotherObjectHasTheLock) {
  Open(R"({"name": "Floor", "layer": "Ground", "position": [0, -0.5, 0],
     "components": [{"type": "engine.BoxCollider", "_size": [20, 1, 20]}]},
    {"name": "Step", "layer": "Ground", "position": [3, 1, 0],
     "components": [{"type": "engine.BoxCollider", "_size": 2}]},
    {"name": "Crate", "position": [0, 0.5, 0], "components": [
      {"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, {"type": "Village.MoveObjectInput"}]},
    {"name": "Bell", "position": [-3, 0.5, 0], "components": [
      {"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}, {"type": "Village.InteractObjectInput"}]})");
  // The handler is shared by all input objects of the scene; this is what lets one of them keep
  // the others from reacting.
  const auto lock = std::make_shared<InputBlockHandler>();
  for (AbstractInputObject* object : game.World().FindAll<AbstractInputObject>()) object->Init(lock, game.Camera());

  child.Press(Rehearsal::OnScreen(Where("Crate")));
  child.Wait(0.5f);
  EXPECT_TRUE(IsAt("Crate", {0, 0.5f, 0}));
  child.MoveTo(Rehearsal::OnScreen({3, 0.5f, 0}));
  child.Wait(3);
  // The Step is 2 high around y = 1, so its top is at 2. A crate resting on it has its centre at
  // 2.5, and while it is held it hovers 1 above that.
  EXPECT_NEAR(Where("Crate").y, 3.5f, 0.1f);
  child.Lift();
  child.Wait(0.35f);
  EXPECT_NEAR(Where("Crate").y, 2.5f, 0.001f);

  const vec3 onStep = Where("Crate");
  // The tap leaves the lock with the Bell, so holding the Crate for 2 seconds must not move it.
  child.Tap(Rehearsal::OnScreen(Where("Bell")));
  child.Press(Rehearsal::OnScreen(onStep));
  child.Wait(2);
  EXPECT_TRUE(IsAt("Crate", onStep));
}

TEST_F(VillageAmbient, SpaceStartsTheFilmPanAndTabBreaksItOff) {
  Open(R"({"name": "Left", "position": [-2, 0, 0]}, {"name": "Right", "position": [6, 0, 0]},
    {"name": "Rig", "components": [{"type": "Village.CameraMoveAnimation", "_cameraTransform": ".",
      "_leftBorder": "Left", "_rightBorder": "Right", "_moveSpeed": 2}]})");
  // A frame runs between press and release so that the game gets to see the key down.
  const auto hit = [&](engine::Key key, float thenWait) {
    engine::Input::PressKey(key);
    game.Frame();
    engine::Input::ReleaseKey(key);
    game.Run(thenWait);
  };
  // From -2 at 2 units a second, 2 seconds lead to x = 0. Tab puts the rig back on the left border
  // at once. The full way of 8 units takes 4 seconds, so 6 are enough to reach the right border
  // and stop exactly there.
  hit(engine::Key::Space, 2);
  EXPECT_NEAR(Where("Rig").x, 0, 0.1f);
  hit(engine::Key::Tab, 1);
  EXPECT_EQ(Where("Rig").x, -2);
  hit(engine::Key::Space, 6);
  EXPECT_EQ(Where("Rig").x, 6);
}

TEST_F(VillageAmbient, TheGlintSweepsAgainAndAgainAndNeverKeepsItsColour) {
  Open(R"({"name": "From", "position": [-1, 0, 0]}, {"name": "To", "position": [1, 0, 0]},
    {"name": "Glint", "components": [{"type": "engine.SpriteRenderer", "_sprite": "effects/twinkle",
      "_color": "#ff0000"},
      {"type": "Village.LogoBlinkController", "_blink": ".", "_startWP": "From", "_endWP": "To", "_blinkSprite": ".",
       "_colors": ["#ff0000", "#0000ff"]}]})");
  // A change must pick a colour other than the present one. With just red and blue this makes them
  // alternate, so the red channel goes 0, 1, 0, 1 after the red start.
  for (const float red : {0.0f, 1.0f, 0.0f, 1.0f}) {
    game.Run(1.2f);
    EXPECT_NEAR(game.Get<engine::SpriteRenderer>("Glint")->GetColor().r, red, 0.05f);
  }
  for (int sweep = 0; sweep < 2; ++sweep) {
    EXPECT_TRUE(game.RunUntil([&] { return Where("Glint").x > 0.99f; }));
    // The glint has to be back at exactly -1 within half a second: it jumps to its start and
    // doesn't sweep backwards.
    EXPECT_TRUE(game.RunUntil([&] { return Where("Glint").x == -1; }, 0.5f));
  }
}

TEST_F(VillageAmbient, TheTrialItemShowsByItsColourWhetherItIsOverATarget) {
  Open(R"({"name": "Lawn", "tag": "Ground", "layer": "DragPlane", "position": [0, -0.5, 0],
     "components": [{"type": "engine.BoxCollider", "_size": [20, 1, 20]}]},
    {"name": "Playground", "layer": "Ignore", "components": [{"type": "engine.BoxCollider", "_size": 20}]},
    {"template": "village/toys/bin", "position": [3, 0, 0]},
    {"template": "village/toys/litter", "components": [{"type": "Village.GarbageDragObject", "remove": true},
      {"type": "Village.VillageDragToTargetItemEventHandler", "_interactableObject": ".",
       "_meshRenderer": "./Body"}]})");
  // The renderer is looked up anew at each call, and its own material is read, which is where the
  // tint shows.
  const auto color = [&] { return game.Find("Litter")->GetInChildren<engine::Renderer>()->OwnMaterial().GetColor(); };
  child.Press(Rehearsal::OnScreen({0, 0.2f, 0}));
  child.MoveTo(Rehearsal::OnScreen({3, 0, 0}), 0.6f);
  child.Wait(0.1f);
  EXPECT_EQ(color(), (engine::Color{1, 0, 1, 1}));
  // Lifted away from the bin, the item turns from magenta to green and returns to where it was
  // picked up.
  child.MoveTo(Rehearsal::OnScreen({-2, 0, 0}));
  child.Lift();
  child.Wait(0.4f);
  EXPECT_EQ(color(), (engine::Color{0, 1, 0, 1}));
  EXPECT_TRUE(IsAt("Litter", vec3(0)));
}

}  // namespace AmbientTest
