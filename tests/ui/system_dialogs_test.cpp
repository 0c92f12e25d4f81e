/*
 * Drives system dialogs through their service and answers them by tap or by the Escape key. The
 * service is bound before the scene opens, and the tests then compare the order of its events or
 * look at the alert on the screen. A dialog must be finished even when its answer opens another
 * one or throws.
 */
#include <gtest/gtest.h>

#include "engine/platform/alert.h"
#include "engine/platform/input.h"
#include "tests/kit/test_game.h"
#include "ui/dialogs/android_system_dialog_service.h"

namespace UI {
namespace {

TEST(SystemDialogs, AnAnswerMayOpenTheNextOne) {
  TestGame game(TestGame::With::GameResources);
  game.Engine().Services().BindInterfaces<AndroidSystemDialogService>();
  game.Open(R"({"objects": []})");
  auto* dialogs = game.Engine().Services().Resolve<ISystemDialogService>();
  std::string notes;
  const engine::Tracked owner;
  // The text pointer is copied into the action, as the parameter is gone when the action runs; the
  // notes are shared by reference.
  const auto note = [&](const char* text) { return engine::Action<>{&owner, [&notes, text] { notes += text; }}; };
  dialogs->OnShowSystemDialog += note("show, ");
  dialogs->OnHideSystemDialog += note("hide, ");

  const MobileSystemDialog second{"Second", "", {{"Yes", {}}}, note("dismissed, ")};
  // The answer opens the second dialog and then throws. The first must still be closed, without
  // taking the new one with it, and the error must end up in the log.
  dialogs->Show({"First",
                 "",
                 {{"No", {}},
                  {"Yes",
                   {&owner,
                    [&] {
                      notes += "yes, ";
                      dialogs->Show(second);
                      throw std::runtime_error("burnt");
                    }}}},
                 {}});
  dialogs->Show(second);  // dropped: one at a time
  game.Run(0.5f);
  // Buttons are counted from zero in the order given, so 1 is "Yes".
  const engine::Rect yes = engine::Alert::ButtonArea(1);
  engine::Input::PutFinger(1, {yes.x + yes.width / 2, yes.y + yes.height / 2});
  game.Frame();
  engine::Input::LiftFinger(1, {yes.x + yes.width / 2, yes.y + yes.height / 2});
  game.Frame();
  // The dropped call left no "show". The second "show" comes before "hide", because the answer
  // runs before the first dialog is reported as gone.
  EXPECT_EQ(notes, "show, yes, show, hide, ") << "the first one has gone, whatever its answer did";
  EXPECT_TRUE(game.log.Saw("burnt"));

  notes.clear();
  engine::Input::PressKey(engine::Key::Escape);
  game.Run(0.1f);
  // Escape runs the dialog's dismissal action, its last field, and none of its buttons.
  EXPECT_EQ(notes, "dismissed, hide, ");
  EXPECT_FALSE(engine::Alert::IsShown());
}

TEST(SystemDialogs, TheDemoOpensOneForEachOfItsButtons) {
  for (const bool shown : {true, false}) {
    // Both rounds need a fresh game, since the service is chosen before the scene is loaded.
    TestGame game(TestGame::With::GameResources);
    engine::Container& services = game.Engine().Services();
    // The casts give both arms the same type, as the conditional operator needs.
    shown ? void(services.BindInterfaces<AndroidSystemDialogService>())
          : void(services.BindInterfaces<DefaultSystemDialogService>());
    game.Open(R"({"objects": [{"template": "system_dialog_demo"}]})");
    game.Run(0.1f);
    int answers = 0;
    for (const char* button : {"One", "Two", "Three"}) {
      game.Tap(button);
      game.Run(0.5f);
      ASSERT_EQ(engine::Alert::IsShown(), shown) << button;
      if (!shown) continue;
      // The count carries over from button to button: One must show button 0 and no 1, Two must
      // show 1 and no 2, Three must show 2 and no 3.
      EXPECT_GT(engine::Alert::ButtonArea(answers++).width, 0);
      EXPECT_EQ(engine::Alert::ButtonArea(answers).width, 0);
      engine::Input::PressKey(engine::Key::Escape);
      game.Frame();
      // Releasing the key makes the next round's press a new one.
      engine::Input::ReleaseKey(engine::Key::Escape);
      game.Run(0.1f);
    }
  }
}

}  // namespace
}  // namespace UI
