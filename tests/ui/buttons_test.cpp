/*
 * Taps one button under different conditions and checks separately whether its action runs and
 * whether its click is heard. Each case opens a new scene, applies one change to the button and
 * then taps it. The action lights a lamp object that starts inactive, so its state tells whether
 * the action ran, while the sound is looked up by its key. The blocks on input are shared by all
 * games and have to be cleared between cases.
 */
#include <gtest/gtest.h>

#include "tests/kit/sound_game.h"
#include "ui/animations/animation_element.h"
#include "ui/touch/abstract_button.h"
#include "ui/touch/input_block_manager.h"

namespace UI {
namespace {

TEST(Buttons, ClickAndActOnlyWhileNothingKeepsTheFingerAway) {
  using Change = std::function<void(UniversalButton&)>;
  // Hiding goes through the animation element, whose switcher in this scene controls whether the
  // button is available.
  const auto hide = [](UniversalButton& button) { button.Get<AnimationElement>()->Hide(); };
  // Blocks are kept per owner and not counted. Two blocks by the same owner end with one release,
  // but blocks by the button and by its object need a release from each, and a release by someone
  // who holds none changes nothing.
  const auto block = [](const engine::Tracked* owner) { InputBlockManager::SetInputState(owner, false); };
  const auto release = [](const engine::Tracked* owner) { InputBlockManager::SetInputState(owner, true); };
  const struct {
    const char* what;
    Change change;
    bool acts, clicks;
    // This is JSON text that is pasted into the scene, hence a string and not a bool.
    const char* touchSound = "true";
  } cases[] = {
      {"as it is", [](auto&) {}, true, true},
      {"a silent one", [](auto&) {}, true, false, "false"},
      {"unavailable", hide, false, false},
      {"available again", [&](auto& button) { hide(button), button.SetAvailability(true); }, true, true},
      {"pressed by the game", [&](auto& button) { hide(button), button.SimulateClick(); }, true, false},
      {"without its collider", [](auto& button) { button.SetColliderState(false); }, false, false},
      {"one of two blocks is left", [&](auto& button) { block(&button), block(button.Owner()), release(&button); },
       false, false},
      {"blocked twice by one", [&](auto& button) { block(&button), block(&button), release(&button); }, true, true},
      {"released by a stranger", [&](auto& button) { block(&button), release(button.Owner()); }, false, false},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.what);
    SoundGame game;
    game.Open(engine::Concat(R"json({"objects": [{"name": "Lamp", "active": false},
        {"name": "Camera", "position": [0, 0, -10], "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
        {"name": "Button", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
          {"type": "UI.AnimationElement", "_animation": {"type": "UI.ToucheObjectAvailabilitySwitcher", "_items": ["."]}},
          {"type": "UI.UniversalButton", "_action": ["Lamp:SetActive(true)"], "_touchSound": )json",
                             one.touchSound, "}]}]}"));
    game.Frame();
    bool clicked = false;
    auto* button = game.Get<UniversalButton>("Button");
    // The sound is checked at the moment of release. If the finger never reaches the button, the
    // handler doesn't run and clicked stays false.
    button->Get<engine::UiItem>()->OnRelease += {button, [&] { clicked = game.sounds->IsPlayed("ui_click"); }};
    one.change(*button);
    // The change alone must be silent, even when it presses the button from code.
    EXPECT_FALSE(game.sounds->IsPlayed("ui_click"));
    // In the case "pressed by the game" the button is hidden, so this tap does nothing: the lamp
    // was already lit by SimulateClick.
    game.Tap("Button");
    EXPECT_EQ(game.Find("Lamp")->ActiveSelf(), one.acts);
    EXPECT_EQ(clicked, one.clicks);
    // Otherwise the blocks of this case would also hold in the next one, for owners that no longer
    // exist.
    InputBlockManager::Reset();
  }
}

}  // namespace
}  // namespace UI
