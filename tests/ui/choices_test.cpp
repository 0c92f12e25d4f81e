/*
 * Tests three ways of choosing: radio buttons known by their place, radio buttons that stand for a
 * value, and arrows that step a number. The abstract templates are made concrete with a small
 * Taste enum and a picker of portions, which are registered so that scenes written as JSON can
 * create them. Radio buttons are clicked from code, while the arrows are held with a simulated
 * finger, because there the time matters.
 */
#include <gtest/gtest.h>

#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "tests/kit/test_game.h"
#include "ui/choices/abstract_int_arrow_picker.h"
#include "ui/choices/abstract_radio_button_group.h"
#include "ui/choices/radio_group.h"

namespace UI {

ENUM(Taste, Sweet = 1, Sour = 2, Salty = 3)

class TasteButton : public AbstractRadioButton<Taste> {
  REFLECTED(TasteButton)
 public:
  // Only records what the group decided, so a test can see which button is picked without any
  // visuals.
  void SetState(bool picked) override { isPicked = picked; }
  bool isPicked = false;
};
REFLECT(TasteButton, AbstractRadioButton<Taste>)

using TasteGroupBase = AbstractRadioButtonGroup<Taste, TasteButton>;
// Adds nothing to its base; it gives the template instance a name that a scene can use.
class TasteGroup : public TasteGroupBase {
  REFLECTED(TasteGroup)
};
REFLECT(TasteGroup, TasteGroupBase)

class PortionPicker : public AbstractIntArrowPicker {
  REFLECTED(PortionPicker)
 public:
  // Lets a test switch the arrows off while a finger is still down.
  bool available = true;

 protected:
  // The default lies above the minimum, so there is room to step down and to see the lower limit
  // hold.
  int DefaultValue() const override { return 2; }
  int MinValue() const override { return 1; }
  int MaxValue() const override { return 40; }
  bool IsAvailable() const override { return available; }
  // A line through two points: the pause between steps is 0.5 seconds at first and 0.1 after three
  // seconds of holding. Halfway, at 1.5 seconds, it is 0.3.
  App::EquationOfLine TickUpdateRate() const override { return {{0, 0.5f}, {3, 0.1f}}; }
};
REFLECT(PortionPicker, AbstractIntArrowPicker)

namespace {

TEST(RadioGroups, PickByPlace) {
  TestGame game;
  // Every button gets two children, named with On and Off, of which it shows the one that fits its
  // state.
  const auto button = [](const char* name) {
    return engine::Concat(R"({"name": ")", name, R"(", "components": [{"type": "engine.BoxCollider"},
        {"type": "engine.UiItem"}, {"type": "UI.RadioButton", "_activated": ")",
                          name, R"(On", "_deactivated": ")", name, R"(Off"}], "children": [{"name": ")", name,
                          R"(On"}, {"name": ")", name, R"(Off"}]})");
  };
  // Places count from 0, so the value 1 picks B. Button C exists but isn't listed in the group.
  game.Open(R"({"objects": [{"name": "Group", "components": [{"type": "UI.RadioGroup", "_value": 1,
      "_radioButtons": ["A", "B"]}]}, )" +
            button("A") + ", " + button("B") + ", " + button("C") + "]}");
  auto* group = game.Get<RadioGroup>("Group");
  int changes = 0;
  group->OnValueChanged += {group, [&] { ++changes; }};
  const auto looks = [&] {
    return std::string(game.Find("AOn")->ActiveSelf() ? "A" : "") + (game.Find("BOn")->ActiveSelf() ? "B" : "");
  };
  // A isn't the picked one, so deactivating it leaves B as it was.
  game.Get<RadioButton>("A")->Deactivate();
  EXPECT_EQ(looks(), "B");
  game.Get<RadioButton>("A")->SimulateClick();
  EXPECT_EQ(looks(), "A");
  EXPECT_FALSE(game.Find("AOff")->ActiveSelf());
  game.Get<RadioButton>("A")->SimulateClick();
  EXPECT_EQ(changes, 2);
  game.Get<RadioButton>("C")->SimulateClick();  // of no group
  EXPECT_TRUE(game.log.Saw("Radio button C group is null"));
  // A place outside the list picks nothing, yet the value then reads 0, just as it does for A.
  // Only GetCurrentButton, which gives null, tells the two apart.
  group->PickValue(-1);
  EXPECT_EQ(looks(), "");
  EXPECT_EQ(group->Value(), 0);
  group->PickValue(7);
  EXPECT_EQ(group->Value(), 0);
  EXPECT_FALSE(group->GetCurrentButton());
}

TEST(RadioGroups, PickWhatAButtonStandsFor) {
  TestGame game;
  const auto button = [](const char* id) {
    return engine::Concat(R"({"name": ")", id, R"(", "components": [{"type": "engine.BoxCollider"},
        {"type": "engine.UiItem"}, {"type": "UI.TasteButton", "_id": ")",
                          id, R"("}]})");
  };
  game.Open(R"({"objects": [{"name": "Group", "components": [{"type": "UI.TasteGroup", "_featuredObject": "Sour",
      "_buttons": ["Sweet", "Sour"]}]}, )" +
            button("Sweet") + ", " + button("Sour") + ", " + button("Salty") + "]}");
  // The featured button is looked at after a first frame.
  game.Frame();
  auto* group = game.Get<TasteGroup>("Group");
  EXPECT_TRUE(game.Get<TasteButton>("Sour")->isPicked);
  // A button added while the group is off must work once it is on again, and be listened to only
  // once: its click gives a single notice.
  group->SetEnabled(false);
  group->AddButton(game.Get<TasteButton>("Salty"));
  group->SetEnabled(true);
  int changes = 0;
  group->OnActiveButtonChanged += {group, [&](Taste) { ++changes; }};
  game.Get<TasteButton>("Salty")->SimulateClick();
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(group->CurrentObject(), Taste::Salty);
  EXPECT_FALSE(game.Get<TasteButton>("Sour")->isPicked);
  EXPECT_TRUE(game.Get<TasteButton>("Salty")->isPicked);
}

// Filling replaces the list with the buttons found below the group, at any depth: Sour sits inside
// Row, and Salty, listed before but placed elsewhere, is dropped.
TEST(RadioGroups, TakeTheButtonsBelowThem) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Group", "components": [{"type": "UI.TasteGroup", "_buttons": ["Salty"]},
      {"type": "UI.UniversalButton", "_action": ["Group:FillButtons"]}], "children": [
        {"name": "Sweet", "components": [{"type": "UI.TasteButton", "_id": "Sweet"}]},
        {"name": "Row", "children": [{"name": "Sour", "components": [{"type": "UI.TasteButton", "_id": "Sour"}]}]}]},
      {"name": "Salty", "components": [{"type": "UI.TasteButton", "_id": "Salty"}]}]})");
  game.Frame();
  auto* group = game.Get<TasteGroup>("Group");
  std::string picked;
  group->OnActiveButtonChanged += {group, [&](Taste taste) { picked += engine::EnumName(taste) + " "; }};
  // The second run must not add the buttons again, or a click would be noticed twice.
  for (int i = 0; i < 2; ++i) game.Get<UniversalButton>("Group")->SimulateClick();
  for (const char* name : {"Sour", "Salty", "Sweet"}) game.Get<TasteButton>(name)->SimulateClick();
  EXPECT_EQ(picked, "Sour Sweet ");
  EXPECT_EQ(group->GetButtonsList().size(), 2u);
}

TEST(ArrowPicker, StepsQuickerTheLongerAnArrowIsHeld) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Picker", "components": [{"type": "engine.Text"}, {"type": "UI.PortionPicker",
      "_formatString": "{0} x", "_valueLabel": ".", "_valueUpUiItem": "Up", "_valueDownUiItem": "Down"}]},
      {"name": "Camera", "position": [0, 0, -10], "components": [{"type": "engine.Camera"},
        {"type": "engine.UiCamera", "_nativeResolution": [800, 600]}]},
      {"name": "Up", "position": [0, 2, 0], "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}]},
      {"name": "Down", "position": [0, -2, 0],
       "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}]}]})");
  // The screen gets the camera's native resolution, so the finger's coordinates fit the scene: y =
  // 500 hits Up and y = 100 hits Down.
  engine::Screen::SetSize({800, 600});
  game.Frame();
  auto* picker = game.Get<PortionPicker>("Picker");
  // The finger stays down afterwards, so later calls of Run lengthen the same hold until letGo
  // lifts it.
  const auto hold = [&](float y, float seconds) {
    engine::Input::PutFinger(1, {400, y});
    game.Run(seconds);
  };
  const auto letGo = [&](float y) {
    engine::Input::LiftFinger(1, {400, y});
    game.Frame();
  };
  // A short tap makes one step, from 2 to 3.
  hold(500, 0.02f), letGo(500);
  EXPECT_EQ(picker->Value(), 3);
  // Four taps down from 3 reach 1 after two, and the others change nothing.
  for (int i = 0; i < 4; ++i) hold(100, 0.02f), letGo(100);
  EXPECT_EQ(picker->Value(), 1) << "not below the least";
  EXPECT_EQ(picker->Get<engine::Text>()->GetText(), "1 x");

  hold(500, 0.3f);
  // After 0.3 seconds the first pause of 0.5 isn't over, so nothing has moved yet.
  EXPECT_EQ(picker->Value(), 1);
  game.Run(0.7f);
  const int slow = picker->Value();
  // One second of holding holds two or three steps from 1, depending on how the frames fall.
  EXPECT_TRUE(slow == 3 || slow == 4) << slow;
  game.Run(2.2f);
  const int quick = picker->Value();
  game.Run(1);
  // The hold has passed three seconds, so steps come every 0.1 seconds. The value is still well
  // below 40, so the upper limit doesn't distort the count.
  EXPECT_NEAR(picker->Value() - quick, 10, 1);

  // Let go while the arrows were off, it doesn't run on later.
  picker->available = false;
  // The finger is lifted while the picker is unavailable, and the release must still end the hold,
  // or the value would climb once the arrows are back.
  letGo(500);
  picker->available = true;
  const int left = picker->Value();
  game.Run(1);
  EXPECT_EQ(picker->Value(), left);
  picker->Reset();
  EXPECT_EQ(picker->Value(), 2);
  // The screen's size is shared, so it is put back for the tests that follow.
  engine::Screen::Reset();
}

}  // namespace
}  // namespace UI
