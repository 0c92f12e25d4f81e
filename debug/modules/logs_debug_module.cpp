/*
 * Gathers the messages of the enabled log tags into one text and offers to send logs or to trigger
 * a test crash. Log events only mark the page dirty; RefreshLog, run on show and on update, does
 * the costly work. The log view belongs to the panel, so Show and Hide switch it on and off
 * together with the page.
 */
#include "debug/modules/logs_debug_module.h"

#include "app/logging/debug_service.h"
#include "app/logging/log_tag_holder.h"
#include "debug/debug_panel.h"
#include "debug/panel/panel_view.h"
#include "engine/data/codecs.h"
#include "services/cloud/crash_reporting.h"
#include "services/parental/parental_control.h"
#include "ui/dialogs/system_dialog_service.h"

namespace Debug {

REFLECT(LogsDebugModule, AbstractDebugModule, _debugService, _systemDialogService, _parentalControl,
        _crashReportingService)

void LogsDebugModule::InitInner() {
  _debugService->OnRawLog += {this, [this](const App::LogMessage&) { _dirty = true; }};
  _debugService->OnTagHolderChanged += {this, [this] { _dirty = true; }};
  if (_crashReportingService) {
    CreateButton("Send a test crash to crash reporting", {this, &LogsDebugModule::AskForTestCrash});
  }
  CreateButton("Send logs", {this, &LogsDebugModule::SendLogs});
  CreateSeparator("");
  RefreshTags();
}

void LogsDebugModule::Show() {
  AbstractDebugModule::Show();
  // The text is renewed before the view is switched on, so old lines don't appear first.
  RefreshLog();
  LogView().SetState(true);
}

void LogsDebugModule::Hide() {
  AbstractDebugModule::Hide();
  LogView().SetState(false);
}

void LogsDebugModule::AskForTestCrash() {
  // Bound to "Yes" only; "No" has an empty action and just ends the question.
  const engine::Action<> crash(this, [this] { _crashReportingService->TestCrash(); });
  _systemDialogService->Show({"Alert!", "Do you want to trigger a test crash?", {{"Yes", crash}, {"No", {}}}, {}});
}

// A mail leads out of the game, so a grown-up is asked first.
void LogsDebugModule::SendLogs() {
  _debugPanel->SetState(false);  // it would cover the question
  _parentalControl->ControlTransition({this, [this] { _debugService->SendLogs(); }},
                                      Services::ParentalControlSettings::AppParentalControlShowMode);
}

void LogsDebugModule::RefreshTags() {
  for (App::LogTagHolder* tag : _debugService->GetTags()) {
    // May run many times: a tag that already has a switch is skipped, so only new tags add a row.
    if (_createdTags.contains(tag)) continue;
    _createdTags[tag] =
        CreateTumbler([tag] { return tag->Enabled(); }, tag->Tag(), {tag, [tag] { tag->SetEnabled(true); }},
                      {tag, [tag] { tag->SetEnabled(false); }});
  }
}

void LogsDebugModule::RefreshLog() {
  // The flag is cleared before the work, so a message logged during the build marks the page dirty
  // again and isn't missed.
  if (!std::exchange(_dirty, false)) return;
  RefreshTags();
  // Pointers into the tags' own lists, which saves copying the messages. They are used only within
  // this call.
  std::vector<const App::LogMessage*> messages;
  for (const App::LogTagHolder* tag : _debugService->GetTags()) {
    if (!tag->Enabled()) continue;
    for (const App::LogMessage& message : tag->Messages) messages.push_back(&message);
  }
  // Messages arrive grouped by tag: times 1 and 4 from one tag and 2 from another come as 1, 4, 2.
  // Sorted they are 1, 2, 4, and the reversed loop below writes 4, 2, 1. Messages of equal time
  // keep their gathered order until that reversal.
  std::ranges::stable_sort(messages, {}, &App::LogMessage::FireTime);
  std::string text;
  for (auto message = messages.rbegin(); message != messages.rend(); ++message) {
    text += (*message)->GetMessage(true, true) + '\n';
  }
  LogView().Refresh(text);
}

DebugLogView& LogsDebugModule::LogView() const {
  // Looked up on each call and not stored, so it follows the panel view that is current.
  return _debugPanel->CurrentPanelView().LogsPanelData().DebugLogView();
}

}  // namespace Debug
