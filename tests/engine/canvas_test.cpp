/*
 * Drives a scrolling list with simulated fingers to check that a drag scrolls without clicking,
 * and that a text field below the list's edge reacts to a tap only once it has been scrolled into
 * sight.
 */
#include <gtest/gtest.h>

#include "engine/canvas/canvas_controls.h"
#include "engine/platform/input.h"
#include "engine/platform/screen_keyboard.h"
#include "engine/toolkit2d/ui_touches.h"
#include "tests/kit/test_game.h"

namespace {

TEST(Canvas, AListScrollsWithoutClickingAndItsFieldTakesTextOnceItIsInSight) {
  TestGame game(TestGame::With::GameResources);
  game.Open(R"({"objects": [
    {"name": "Lens", "layer": "Ui", "position": [0, 0, -10], "components": [
      {"type": "engine.Camera", "_layers": ["Ui"]}, {"type": "engine.UiCamera", "_nativeResolution": [1280, 720]}]},
    {"name": "Sheet", "layer": "Ui", "components": [
      {"type": "engine.CanvasRect"}, {"type": "engine.Canvas", "_camera": "Lens"}],
     "children": [{"template": "DebugPanel/Objects/ScrollView", "name": "List",
       "components": [{"type": "engine.CanvasRect", "_anchors": [0.5, 0.5, 0.5, 0.5], "_offsets": [-99, -29, 99, 29]}],
       "children": [{"name": "Content", "components": [{"type": "engine.CanvasLayoutGroup"}], "children": [
         {"template": "DebugPanel/Objects/Button", "name": "First"},
         {"template": "DebugPanel/Objects/Button", "name": "Field", "components": [
           {"type": "engine.CanvasButton", "remove": true},
           {"type": "engine.CanvasTextInput", "_label": "Label"}]}]}]}]}]})");
  game.Run(0.1f);
  // With the touches of the other toolkit switched off, whatever reacts below does so through the
  // canvas alone.
  engine::UiTouches::Current().SetInputEnabled(false);
  auto* field = game.Get<engine::CanvasTextInput>("Field");
  int clicks = 0;
  std::string typed;
  game.Get<engine::CanvasButton>("First")->OnClick += {field, [&] { ++clicks; }};
  field->OnEndEdit += {field, [&](const std::string& text) { typed = text; }};

  // This tap is the one click that counts. The drag below begins on the same button and must not
  // add a second.
  game.Tap("First");
  game.Tap("Field");
  EXPECT_FALSE(engine::ScreenKeyboard::IsOpen()) << "it lies outside the window";

  const engine::vec2 from = game.PlaceOf(*game.Find("First")), to = from + engine::vec2(0, 200);
  engine::Input::PutFinger(1, from);
  game.Frame();
  // The finger goes up 200 further on, after a frame in which it was seen down, so this is a drag
  // and not a tap. The list stops at 58, the most it can scroll: its window is 58 high, from -29
  // to 29, and the content is 116.
  engine::Input::LiftFinger(1, to);
  game.Run(0.1f);
  EXPECT_EQ(game.Get<engine::CanvasScrollView>("List")->Offset(), 58);
  EXPECT_EQ(clicks, 1);

  game.Tap("Field");
  // The backspace takes the "s" away and the line break ends the edit, which is what calls
  // OnEndEdit.
  engine::ScreenKeyboard::Type("buns\b\n");
  game.Frame();
  EXPECT_EQ(typed, "bun");
}

}  // namespace
