/*
 * Schedules reminders when the game is paused and cancels them when it resumes or starts again.
 * Init creates the platform service to which the calls are forwarded; until then they do nothing
 * or give empty text. Each reminder's id is kept in memory for the next resume and in the
 * preferences for the next start, should the game not live to resume. On a resume the notification
 * data is also read anew, and OnRuntimePushOpened passes on what is new.
 */
#include "services/push/push_controller.h"

#include <ctime>
#include <utility>

#include "app/helpers/string_extensions.h"
#include "app/logging/debug_service.h"
#include "app/logging/log_editor.h"
#include "engine/data/codecs.h"
#include "engine/platform/preferences.h"
#include "localization/i_localization_controller.h"

namespace Services {

REFLECT(PushController, Component, _debugService, _localization)

namespace {

using namespace std::chrono_literals;
using std::chrono::system_clock;

constexpr int kReminderDays[] = {1, 3, 7, 14, 21};

std::string BodyKey(const char* format, int day) {
  // Pads the day to two digits, as the text keys need: 3 gives "Service.Push.Day03_var1", 14 gives
  // "Service.Push.Day14_var1".
  return App::StringExtensions::Format(format, {(day < 10 ? "0" : "") + std::to_string(day)});
}

/// At the same time by the clock on the wall, also across a change to summer time.
system_clock::time_point DaysAhead(int days) {
  const std::time_t now = system_clock::to_time_t(system_clock::now());
  std::tm local{};
  localtime_r(&now, &local);
  // The day may run past the end of the month; mktime carries it over, so 30 January plus 3
  // becomes 2 February.
  local.tm_mday += days;
  // A negative value lets mktime find out whether summer time holds on that day. Today's flag
  // would shift the hour across a change.
  local.tm_isdst = -1;
  return system_clock::from_time_t(std::mktime(&local));
}

/// None of a text that is no list.
std::vector<std::string> ParseIds(const std::string& text) {
  try {
    const auto document = engine::Document::Parse(text);
    const engine::Value list = document->Root();
    std::vector<std::string> ids;
    for (std::size_t i = 0; i < list.Size(); ++i) ids.emplace_back(list[i].Text());
    return ids;
  } catch (const std::exception&) {
    return {};
  }
}

}  // namespace

void PushController::Init() {
  if (IsInitiated()) return;
  // Must come first: the two calls below go through _behavior, and it is also what makes
  // IsInitiated true.
  _behavior = std::make_unique<AndroidPushService>(*_debugService);
  RefreshLastNotificationData(true, {});
  // The ids come from the preferences because the list in memory is still empty at this point.
  CancelLocalNotifications(ParseIds(engine::Preferences::GetString(PushesForCancelingOnStartPrefs)));
}

void PushController::OnPause(bool paused) {
  if (!IsInitiated()) return;
  // Cleared by whichever comes first, a pause or a resume, so a resume after a real pause never
  // counts as the start.
  const bool first = std::exchange(_onApplicationPauseFirstActivation, false);
  if (paused) return CreatePushes();
  // The data is compared in the callback, once the refresh has reported back, and not right after
  // this call.
  if (!first) RefreshLastNotificationData(false, {this, &PushController::TellOfOpeningPush});
  CancelLocalNotifications(_pushesForCancelingOnStart);
}

void PushController::TellOfOpeningPush() {
  const std::string data = LastNotificationData();
  // The last data told is remembered, so several resumes with the same notification raise the
  // event once.
  if (data.empty() || data == _cachedLastNotificationData) return;
  _cachedLastNotificationData = data;
  OnRuntimePushOpened(data);
}

std::string PushController::AppStartNotificationData() const {
  return _behavior ? _behavior->AppStartNotificationData() : "";
}

std::string PushController::LastNotificationData() const {
  return _behavior ? _behavior->LastNotificationData() : "";
}

void PushController::RefreshLastNotificationData(bool isAppStart, engine::Action<> callback) {
  if (_behavior) _behavior->RefreshLastNotificationData(isAppStart, std::move(callback));
}

bool PushController::CanSchedule() const {
  return _behavior && !App::IsEditor();
}

std::string PushController::CreateLocalPush(const std::string& title, const std::string& body, Moment fireTime,
                                            const std::string& data) {
  // An empty id means that nothing was scheduled.
  return CanSchedule() ? _behavior->CreateLocalPush(title, body, fireTime, data) : "";
}

void PushController::CancelLocalNotification(const std::string& id) {
  if (CanSchedule()) _behavior->CancelLocalNotification(id);
}

void PushController::CancelLocalNotifications(const std::vector<std::string>& ids) {
  if (CanSchedule()) _behavior->CancelLocalNotifications(ids);
}

void PushController::CancelAllLocalNotifications() {
  if (CanSchedule()) _behavior->CancelAllLocalNotifications();
}

void PushController::CreatePushes() {
  // Five reminders per pause, each with its own random choice between the day's two texts.
  for (const int day : kReminderDays) Remind(GetPushBody(GetPushBodyKey(day)), DaysAhead(day));
}

void PushController::CreateTestPushes() {
  engine::LogInfo("test push created");
  Moment time = system_clock::now();
  // Here time itself isn't moved: this one comes after 10 seconds, the five reminders after 30,
  // 60, 90, 120 and 150.
  Remind("test", time + 10s);
  for (const int day : kReminderDays) Remind(GetPushBody(GetPushBodyKey(day)), time += 30s);
}

void PushController::CreateAllPushes() {
  Moment time = system_clock::now();
  // Five days with two texts each make ten pushes, from 10 to 100 seconds ahead.
  for (const std::string& key : GetAllPushBodyKeys()) Remind(GetPushBody(key), time += 10s);
}

void PushController::Remind(const std::string& body, Moment fireTime) {
  AddPushForCancelOnStart(CreateLocalPush(_localization->GetText("Common.AppName", true), body, fireTime, ""));
}

std::string PushController::GetPushBodyKey(int day) const {
  return BodyKey(PushBodyKeyFormat[engine::RandomInt(0, PushBodyKeyFormat.size())], day);
}

std::string PushController::GetPushBody(const std::string& key) const {
  return _localization->GetText(key, true);
}

std::vector<std::string> PushController::GetAllPushBodyKeys() const {
  std::vector<std::string> keys;
  for (const int day : kReminderDays) {
    for (const char* format : PushBodyKeyFormat) keys.push_back(BodyKey(format, day));
  }
  return keys;
}

void PushController::AddPushForCancelOnStart(const std::string& id) {
  // The whole list is written again after each addition, in the form that ParseIds reads, so the
  // next Init finds the ids even if the game is ended in the background.
  _pushesForCancelingOnStart.push_back(id);
  engine::Writing list;
  list.BeginList();
  for (const std::string& each : _pushesForCancelingOnStart) list.Text(each);
  list.EndList();
  engine::Preferences::SetString(PushesForCancelingOnStartPrefs, list.Result());
}

}  // namespace Services
