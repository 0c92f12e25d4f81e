/*
 * Runs the demo components in small scenes described as JSON and checks what they leave behind:
 * positions, colours, active flags, texts and a stored setting. Input goes in through
 * engine::Input and is followed by a frame, in which the components react to it. The last two
 * tests build their own game, one with a village square and one with the game's resources.
 */
#include <gtest/gtest.h>

#include "debug/demos/animation_demos.h"
#include "debug/demos/editor_notes.h"
#include "debug/demos/vibration_demo.h"
#include "engine/canvas/canvas_controls.h"
#include "engine/core/time.h"
#include "engine/drawing/material.h"
#include "engine/drawing/renderer.h"
#include "engine/platform/input.h"
#include "tests/kit/test_game.h"
#include "tests/village/village_square.h"
#include "village/props/interactable_object.h"
#include "village/props/prop_events.h"
#include "village/villagers/bubble.h"
#include "village/villagers/roles/orderer_archetype.h"
#include "village/zones/base_zone.h"

namespace Debug {
namespace {

using engine::Input;
using engine::Key;
using engine::vec3;

// Handlers add a word to one string, so a test can check both which events came and in what order.
// The finish handler stays silent, so "home " marks the start of the way back.
class Demos : public testing::Test,
              public engine::Tracked,
              public Village::IStatusChangeHandler,
              public Village::IGoToOriginPosHandler {
 protected:
  void SetActive() override { heard += "on "; }
  void SetInactive() override { heard += "off "; }
  void GoToOriginPosStartHandler() override { heard += "home "; }
  void GoToOriginPosFinishHandler() override {}

  engine::Color ColorOf(const char* name) { return game.Get<engine::MeshRenderer>(name)->OwnMaterial().GetColor(); }
  float Miss(const char* name, const vec3& place) { return glm::distance(game.Find(name)->Position(), place); }

  TestGame game;
  std::string heard;
};

TEST_F(Demos, TheFreeCameraFliesAlongItsOwnAxes) {
  game.Open(R"({"objects": [{"name": "Camera", "components": [
    {"type": "App.SceneCameras", "_mainCamera": {"_transform": "."}},
    {"type": "TobrelDemo.Installer", "_sceneCameras": "."}, {"type": "TobrelDemo.MoveCamera"}]}]})");
  Input::PressMouse(engine::MouseButton::Right, {0, 0});
  game.Frame();
  Input::MoveMouse({225, 0});  // a quarter turn to the right
  game.Frame();
  Input::ReleaseMouse(engine::MouseButton::Right, {225, 0});
  game.Frame();

  // The camera now looks along +x. W moves it 0.04 that way in one frame, and W with S cancels
  // out. Shift makes the step five times as long: A goes 0.2 to the left, which is +z, while Q
  // goes 0.2 down, and the diagonal isn't shortened.
  const std::pair<std::vector<Key>, vec3> cases[] = {
      {{Key::W}, {0.04f, 0, 0}}, {{Key::W, Key::S}, {0, 0, 0}}, {{Key::A, Key::Q, Key::LeftShift}, {0, -0.2f, 0.2f}}};
  for (const auto& [keys, step] : cases) {
    // Starting from the origin makes the camera's position equal to the step of a single frame.
    game.Find("Camera")->SetPosition(vec3(0));
    for (const Key key : keys) Input::PressKey(key);
    game.Frame();
    EXPECT_LT(Miss("Camera", step), 1e-4f);
    for (const Key key : keys) Input::ReleaseKey(key);
    game.Run(0.1f);
  }
}

TEST_F(Demos, PropsShowClicksAndDropsByColour) {
  game.Open(R"({"objects": [
    {"name": "Prop", "components": [{"type": "engine.MeshRenderer"}, {"type": "Village.InteractableObject"},
      {"type": "Debug.TestClickEventHandler", "_interactableObject": ".", "_meshRenderer": "."}]},
    {"name": "Target", "position": [2, 0, 0], "components": [{"type": "engine.MeshRenderer"},
      {"type": "Debug.TestDragAndReturnTarget", "_meshRenderer": "."}]}]})");
  auto& prop = *game.Get<Village::InteractableObject>("Prop");
  auto& target = *game.Get<Village::AbstractTarget>("Target");
  prop.EventBus().Subscribe(this);

  const engine::Color before = ColorOf("Prop");
  prop.Raise(&Village::IClickHandler::Click);
  EXPECT_NE(ColorOf("Prop"), before);
  // A click switches the prop off and on again. exchange also empties the string, so later checks
  // hear nothing of the click.
  EXPECT_EQ(std::exchange(heard, ""), "off on ");

  target.OnHoverOver();
  EXPECT_EQ(ColorOf("Target"), (engine::Color{0, 1, 0, 1}));
  target.Interact(prop.EventBus(), *prop.Owner());
  game.Run(0.3f);
  EXPECT_EQ(ColorOf("Target"), (engine::Color{1, 0, 0, 1}));
  EXPECT_LT(Miss("Prop", {2, 0, 0}), 1e-4f);
  // With game time stopped the return still begins, so its delay doesn't depend on the time scale.
  // Nothing is heard 2.8 seconds after Interact, and the start is heard by 3.1.
  engine::Time::SetScale(0);
  game.Run(2.5f);
  EXPECT_EQ(heard, "");
  game.Run(0.3f);
  EXPECT_EQ(heard, "home ");
  // The scale is static state and not part of the scene, so it is put back to normal.
  engine::Time::SetScale(1);
}

TEST_F(Demos, ThePlateHopsTheHeadFollowsItAndLayoutAidsAreHidden) {
  game.Open(R"({"objects": [
    {"name": "Aid", "components": [{"type": "Debug.OnlyEditorElement"}, {"type": "Debug.DevComment", "_comment": "x"}]},
    {"name": "Plate", "position": [0, 0, 1]}, {"name": "Place", "position": [1, 0, 0]},
    {"name": "Hand", "components": [
      {"type": "engine.Animator", "_controller": {"triggers": ["triggerName"],
        "states": [{"name": "Rest"}, {"name": "Up", "clip": {"tracks": {".": {"position": [[0, [0, 1, 0]]]}}}}],
        "transitions": [{"to": "Up", "when": ["triggerName"]}]}},
      {"type": "Debug.AddProductFromPlateDemo", "_productPlate": "Plate", "_productPlateTargetWp": "Place",
       "_animObject": "."}]},
    {"name": "Body", "children": [{"name": "Head"}], "components": [
      {"type": "Debug.TESTHeadRotation", "_body": ".", "headBone": "Head", "target": "Plate",
       "_bodyLerpValue": 0.5}]}]})");
  EXPECT_FALSE(game.Find("Aid")->ActiveSelf());

  game.Get<AddProductFromPlateDemo>("Hand")->Sequence();
  // Within 0.6 seconds the plate must hang under Place with no offset left, and the trigger must
  // have moved Hand to the position in the Up clip.
  game.Run(0.6f);
  EXPECT_EQ(game.Find("Plate")->Parent(), game.Find("Place"));
  EXPECT_LT(Miss("Plate", {1, 0, 0}), 1e-4f);
  EXPECT_LT(Miss("Hand", {0, 1, 0}), 1e-4f);
  // The plate went from straight ahead at z = 1 to x = 1, a yaw of 90 degrees. The head turns the
  // whole way, the body by its lerp value: half of 90 is 45.
  EXPECT_NEAR(game.Find("Head")->EulerAngles().y, 90, 0.1f);
  EXPECT_NEAR(game.Find("Body")->EulerAngles().y, 45, 0.1f);
}

TEST_F(Demos, NotesLoadAndTheToolsSwitchIsStored) {
  // Nothing is asserted about the notes themselves; the scene merely has to open with these types
  // and fields.
  game.Open(R"({"objects": [{"name": "Notes", "components": [{"type": "Debug.ReadmeScript", "_readMe": "Buns first"},
    {"type": "Debug.DevComment", "_comment": "Why?"}, {"type": "Debug.SceneController"}]}]})");
  // Ending on false leaves the stored switch off after the test.
  for (const bool manual : {true, false}) {
    EditorSettings::SetDetermineVariantsManualPick(manual);
    EXPECT_EQ(EditorSettings::DetermineVariantsManualPick(), manual);
  }
}

TEST(DemosWithServices, TheKeyAMakesAVillagerShowItsWish) {
  // The text is spliced in after the square's own objects, hence the leading comma.
  VillageSquare game(R"(, {"name": "Role", "components": [
      {"type": "Village.OrdererArchetype"}, {"type": "Debug.TestyScript", "_archetype": "."}]})");
  Village::Character& cat = game.Put(App::CharacterTypeId::Cat, {0, 0, 0});
  game.Get<Village::OrdererArchetype>("Role")->Init(&cat, game.Get<Village::BaseZone>("Burger"));
  const auto* bubble = cat.Root()->GetInChildren<Village::Bubble>(true);
  // The bubble is empty after Init and a few frames, so the icon below comes from the key and not
  // from setting up the role.
  game.Run(0.1f);
  EXPECT_FALSE(bubble->Icon());

  Input::PressKey(Key::A);
  game.Frame();
  EXPECT_TRUE(bubble->Icon());
}

TEST(DemosWithServices, TheVibrationFormClearsOnlyItsFirstInputThatIsNoNumber) {
  TestGame game(TestGame::With::GameResources);
  std::string objects;
  // These are the object names in the scene, and their order is the one in which the typed and
  // expected texts are indexed.
  const char* const inputs[] = {"Duration", "Cycles", "Delay"};
  for (const char* name : inputs) {
    objects += engine::Concat(R"({"name": ")", name, R"(", "components": [{"type": "engine.Text"},
      {"type": "engine.CanvasTextInput", "_label": "."}]},)");
  }
  game.Open(R"({"objects": [)" + objects + R"({"name": "OtherRow"}, {"name": "OtherButton"},
    {"name": "Impact", "components": [{"type": "engine.Text"},
      {"type": "engine.CanvasDropdown", "_caption": ".", "_list": "List", "_item": "Item"}],
     "children": [{"name": "List", "children": [{"name": "Item", "active": false,
       "components": [{"type": "engine.CanvasButton"}, {"type": "engine.Text"}]}]}]},
    {"name": "Form", "components": [{"type": "Debug.VibrationDemo", "_duration": "Duration", "_cyclesCount": "Cycles",
      "_cycleDelay": "Delay", "_impact": "Impact", "_iosVibrationTypeRoot": "OtherRow",
      "_iosVibrationButton": "OtherButton"}]}]})");
  game.Frame();
  // The form itself switches off the two objects bound to its iOS fields.
  EXPECT_FALSE(game.Find("OtherRow")->ActiveSelf() || game.Find("OtherButton")->ActiveSelf());

  using Texts = std::vector<std::string>;
  // Checking stops at the first bad input: x is cleared while y behind it stays. 5ms is cleared
  // too, so the whole text must be a number and not just its start. Three proper numbers are left
  // as typed.
  const std::pair<Texts, Texts> cases[] = {{{"100", "x", "y"}, {"100", "", "y"}},
                                           {{"100", "2", "5ms"}, {"100", "2", ""}},
                                           {{"100", "2", "50"}, {"100", "2", "50"}}};
  for (const auto& [typed, left] : cases) {
    for (std::size_t i = 0; i < 3; ++i) game.Get<engine::CanvasTextInput>(inputs[i])->SetText(typed[i]);
    game.Get<VibrationDemo>("Form")->Vibrate();
    for (std::size_t i = 0; i < 3; ++i) EXPECT_EQ(game.Get<engine::CanvasTextInput>(inputs[i])->GetText(), left[i]);
  }
}

}  // namespace
}  // namespace Debug
