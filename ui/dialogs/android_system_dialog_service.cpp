/*
 * Hands a dialog to the device's alert and tells listeners when it comes and goes. Show wraps the
 * action of each button and that of the dismissal, so that whichever runs is followed by
 * OnHideSystemDialog. The demo builds a dialog with a given number of answers and shows it through
 * the injected service.
 */
#include "ui/dialogs/android_system_dialog_service.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/platform/alert.h"

namespace UI {

using engine::Action;

REFLECT(AndroidSystemDialogService, Service)
REFLECT(DefaultSystemDialogService, Service)
REFLECT(SystemDialogDemo, Component, _systemDialogService, Show)

void AndroidSystemDialogService::Show(const MobileSystemDialog& dialog) {
  std::vector<engine::AlertButton> buttons;
  for (const MobileSystemDialogButton& button : dialog.Buttons) {
    buttons.push_back({button.ButtonLabel, Answer(button.Action)});
  }
  // Only an alert that did open is announced; one that was refused raises no event here.
  if (engine::Alert::Show(dialog.TitleText, dialog.BodyText, std::move(buttons), Answer(dialog.OnDissmiss))) {
    OnShowSystemDialog();
  }
}

/// The answer may open the next dialog; the game must hear that this one is gone whatever the answer does.
Action<> AndroidSystemDialogService::Answer(const Action<>& action) {
  // Holds a copy of the action, since the dialog passed to Show need not outlive that call.
  return {this, [this, action] {
            engine::Guarded(action, [] { return "the answer to a dialog"; });
            OnHideSystemDialog();
          }};
}

void SystemDialogDemo::Show(int answers) {
  MobileSystemDialog dialog{"Dialog title", "Dialog body", {}, [] { engine::LogInfo("dissmis"); }};
  const Action<> clicks[] = {[] { engine::LogInfo("Answer 1 click"); }, [] { engine::LogInfo("Answer 2 click"); },
                             [] { engine::LogInfo("Answer 3 click"); }};
  // Stops at three, the size of clicks; 0 or less gives a dialog without buttons.
  for (int i = 0; i < answers && i < 3; ++i) {
    dialog.Buttons.push_back({engine::Concat("Answer ", i + 1), clicks[i]});
  }
  _systemDialogService->Show(dialog);
}

}  // namespace UI
