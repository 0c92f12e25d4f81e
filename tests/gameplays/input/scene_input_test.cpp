/*
 * Checks how finger and mouse input reaches the things in a scene, as press, click and release
 * reports of the input manager or as clicks on a clickable component. Table subscribes to the
 * manager's three events and writes them in order into one text, which the tests compare. Touches
 * come from Child or straight from Input, and frames have to run before the result is read.
 */
#include <gtest/gtest.h>

#include "engine/data/codecs.h"
#include "engine/platform/input.h"
#include "engine/toolkit2d/ui_touches.h"
#include "gameplays/input/base_input_item.h"
#include "gameplays/input/i_clickable.h"
#include "gameplays/input/input_manager.h"
#include "tests/kit/mini_game_scene.h"
#include "tests/rehearsal/child/child.h"

namespace SceneInputTest {

using engine::Input;
using engine::vec2;
using InputManager::IInputItem;
using Rehearsal::Child;

class Villager : public engine::Component, public InputManager::IClickable {
  REFLECTED(Villager)
 public:
  void Click() override { ++clicks; }
  int clicks = 0;
};
REFLECT(Villager, Component)

/// A tomato before a board; `heard` tells what the manager reported, and of what.
struct Table : MiniGameScene {
  // Board is larger than Tomato and lies 0.2 behind it, so it gets the finger once Tomato is
  // switched off.
  Table()
      : MiniGameScene(R"(
      {"name": "Tomato", "components": [{"type": "engine.BallCollider", "_radius": 0.1},
        {"type": "InputManager.BaseInputItem", "_colliders": ["."], "_invitation": "Rings"}],
        "children": [{"name": "Rings"}]},
      {"name": "Board", "position": [0, 0, 0.2], "components": [
        {"type": "engine.BoxCollider", "_size": [0.4, 0.4, 0.01]}, {"type": "InputManager.BaseInputItem"}]})") {
    auto* manager = First<InputManager::InputManager>();
    // The handler outlives this constructor, so it keeps its own copy of what. It also holds this
    // to write to heard, so the Table has to stay at its address. A null item, from a touch on
    // nothing, adds the bare word.
    const auto note = [&](std::string what) {
      return engine::Action<IInputItem*>{
          manager, [this, what](IInputItem* item) { heard += what + (item ? item->Transform()->Name() : "") + " "; }};
    };
    manager->OnPress += note("press");
    manager->OnClick += note("click");
    manager->OnRelease += note("release");
  }
  std::string heard;
};

TEST(SceneInput, AClickIsShortAndStillAtAnyFrameRate) {
  const struct {
    const char* what;
    float seconds, awayAndBack;
    bool clicks;
  } cases[] = {{"within one slow frame", 0.03f, 0, true},
               {"just short enough", 0.13f, 0, true},
               {"too long", 0.17f, 0, false},
               {"a little wobble", 0.08f, 25, true},
               {"away and back between two frames", 0.08f, 40, false}};
  for (const float fps : {4.f, 8.f, 120.f}) {
    for (const auto& touch : cases) {
      Table table;
      const vec2 place = table.At("Tomato");
      Child child(std::max(fps, 8.f));
      if (fps < 8) {  // all of it is reported at once, long after it happened
        // The last argument is the time of the touch. The row "too long" runs from -1.0 to -0.83,
        // so its 0.17 s must count although both ends arrive together; judged by arrival it would
        // be a click.
        Input::PutFinger(1, place, -1.0);
        for (const float x : {touch.awayAndBack, 0.f}) Input::MoveFinger(1, place + vec2(x, 0));
        Input::LiftFinger(1, place, -1.0 + touch.seconds);
      } else {
        child.Press(place);
        // Two legs, each 4 ms short of half the time, so 0.13 becomes about 0.122 s and 0.17 about
        // 0.162 s. The finger lifts where it came down, so 25 and 40 pixels are told apart by how
        // far it strayed.
        for (const float x : {touch.awayAndBack, 0.f}) child.MoveTo(place + vec2(x, 0), touch.seconds / 2 - 0.004f);
        child.Lift();
      }
      child.Wait(0.5f);
      EXPECT_EQ(table.heard, touch.clicks ? "pressTomato clickTomato releaseTomato " : "pressTomato releaseTomato ")
          << touch.what << " at " << fps;
    }
  }
}

TEST(SceneInput, FingersPassThroughWhatIsSwitchedOffAndEmptyTapsAreReported) {
  Table table;
  Child child;
  table.Get<InputManager::BaseInputItem>("Tomato")->SetInputState(false);
  child.Tap(table.At("Tomato"));
  child.Tap({100, 100});
  EXPECT_EQ(table.heard, "pressBoard clickBoard releaseBoard press click release ");
  EXPECT_FALSE(table.Find("Rings")->ActiveSelf());
  table.Get<InputManager::BaseInputItem>("Tomato")->SetInputState(true);
  EXPECT_TRUE(table.Find("Rings")->ActiveSelf());
}

TEST(SceneInput, ButtonsAndPopupsKeepFingersFromTheScene) {
  Table table;
  Child child;
  // A finger that came down on a button stays with it, even when it is over Tomato as it lifts.
  child.Press(table.PlaceOf(*table.Find("SettingsButton")->GetInChildren<engine::Collider>()->Owner()));
  child.MoveTo(table.At("Tomato"));
  child.Lift();
  EXPECT_EQ(table.heard, "");

  child.Press(table.At("Tomato"));
  child.Wait(0.05f);
  // The popup cuts the touch off for good: closing it before the lift brings back neither the
  // click nor the release.
  table.OpenSettings();
  table.CloseSettings();
  child.Lift();
  EXPECT_EQ(table.heard, "pressTomato ");
}

TEST(SceneInput, WhereButtonsTakeSeveralFingersOneOnAButtonStillKeepsTheOthersFromTheScene) {
  Table table;
  engine::UiTouches::Current().SetMultiTouch(true);
  const auto tapTomato = [&] {
    Input::PutFinger(2, table.At("Tomato"));
    table.Frame();
    Input::LiftFinger(2, table.At("Tomato"));
    table.Frame();
  };
  Input::PutFinger(1, table.PlaceOf(*table.Find("SettingsButton")->GetInChildren<engine::Collider>()->Owner()));
  table.Frame();
  tapTomato();
  EXPECT_EQ(table.heard, "");

  // Finger 1 leaves the button before it lifts, so that the lift doesn't press it; from then on
  // the scene gets fingers again.
  Input::MoveFinger(1, vec2(1));
  table.Frame();
  Input::LiftFinger(1, vec2(1));
  table.Run(0.1f);
  tapTomato();
  EXPECT_TRUE(table.heard.starts_with("pressTomato ")) << table.heard;
}

TEST(SceneInput, AVillagerIsClickedByAFingerThatLiftsWhereItCameDown) {
  MiniGameScene scene(R"({"name": "Reader", "components": [{"type": "InputManager.InputController"}]},
      {"name": "Cat", "components": [{"type": "engine.BallCollider", "_radius": 0.1},
        {"type": "SceneInputTest.Villager"}]})");
  scene.First<InputManager::InputManager>()->SetEnabled(false);
  const int& clicks = scene.Get<Villager>("Cat")->clicks;
  const vec2 cat = scene.At("Cat");
  Child child(8);
  child.Stroke(cat, cat + vec2(15, 0), 2);
  child.Wait(0.3f);
  EXPECT_EQ(clicks, 1) << "however long it stays";
  // At 8 fps these 0.05 s fit within one frame, yet 30 pixels still make a drag, where 15 pixels
  // above did not.
  child.Stroke(cat, cat + vec2(30, 0), 0.05f);
  child.Wait(0.3f);
  EXPECT_EQ(clicks, 1) << "a drag, even within one frame";

  Input::MoveMouse(cat);
  Input::TurnMouseWheel(1);
  // The wheel's pinch appears as touches while the mouse is over Cat, and they must not pass for a
  // click.
  child.beforeFrame = Input::AskForWheelPinch;
  child.Wait(1);
  EXPECT_EQ(clicks, 1) << "zooming over him";
}

TEST(SceneInput, TheWheelPinchesOnlyForWhoAsks) {
  TestGame game;
  game.Open(R"({"objects": []})");
  Input::TurnMouseWheel(2);
  game.Frame();
  EXPECT_TRUE(Input::Touches().empty());

  const auto gap = [] { return glm::distance(Input::Touches().at(0).position, Input::Touches().at(1).position); };
  Input::AskForWheelPinch();
  Input::TurnMouseWheel(2);
  game.Frame();
  // The spread is compared with its value after the first frame, so only the ratio matters: about
  // 1.25 after 0.3 s more, and no touches 0.2 s later.
  const float first = gap();
  game.Run(0.3f);
  EXPECT_NEAR(gap() / first, 1.25f, 0.02f);
  game.Run(0.2f);
  EXPECT_TRUE(Input::Touches().empty());
}

}  // namespace SceneInputTest
