/*
 * Sends, cancels and reads back local notifications on Android, while the iOS variant only logs
 * and runs the callback. The data of an opened notification is kept in two fields that
 * RefreshLastNotificationData fills, so the getters give empty text until it has run.
 * CreateLocalPush hands out the number of a notification as text, and the cancel methods turn that
 * text back into the number.
 */
#include "services/push/push_service.h"

#include <charconv>

#include "app/logging/debug_service.h"
#include "engine/notifications/notifications.h"

namespace Services {

using engine::Notifications;

static void LogRefresh(App::IDebugService& log, const std::string& step) {
  log.Log(App::DebugTags::PUSH, "RefreshLastNotificationData " + step);
}

/// Its id; it is registered at its first use.
static std::string DefaultChannel() {
  const std::string id = "default_notification_channel";
  // Asked at each call, so the channel exists before Send uses its id and is not registered again.
  if (!Notifications::Channel(id)) {
    Notifications::RegisterChannel({.id = id, .name = "Default Channel", .description = "Generic notifications"});
  }
  return id;
}

AndroidPushService::AndroidPushService(App::IDebugService& debugService) : _debugService(&debugService) {}

void AndroidPushService::RefreshLastNotificationData(bool isAppStart, engine::Action<> callback) {
  LogRefresh(*_debugService, "start");
  const std::optional<engine::Notification>& opened = Notifications::LastOpened();
  LogRefresh(*_debugService, engine::Concat("lastNotificationIntent == null = ", opened ? "False" : "True"));
  // A refresh that finds no opened notification clears the data of an earlier one.
  _lastNotificationData = opened ? opened->data : "";
  LogRefresh(*_debugService, "LastNotificationData = " + _lastNotificationData);
  // Later refreshes pass false and leave this copy alone, so it keeps the start's data while the
  // last data moves on.
  if (isAppStart) {
    _appStartNotificationData = _lastNotificationData;
    LogRefresh(*_debugService, "AppStartNotificationData = " + _appStartNotificationData);
  }
  // Runs after both fields are set, so the callback can already read them.
  callback();
  LogRefresh(*_debugService, "end");
}

std::string AndroidPushService::CreateLocalPush(const std::string& title, const std::string& body, Moment fireTime,
                                                const std::string& data) {
  const engine::Notification notification{.title = title,
                                          .text = body,
                                          .smallIcon = "notifyiconsmall",
                                          .largeIcon = "notifyiconbig",
                                          .fireTime = fireTime,
                                          .bigText = true,
                                          .autoCancel = true,
                                          .data = data};
  const std::optional<int> id = Notifications::Send(notification, DefaultChannel());
  // The empty text for a failed send can be stored like an id: CancelLocalNotification finds no
  // number in it and skips it.
  return id ? std::to_string(*id) : "";
}

void AndroidPushService::CancelLocalNotification(const std::string& id) {
  int number = 0;
  const auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), number);
  // The whole text has to be a number that fits an int: "12" cancels 12, while "12a" stops at the
  // a and is skipped.
  if (error == std::errc() && end == id.data() + id.size()) Notifications::Cancel(number);
}

void AndroidPushService::CancelLocalNotifications(const std::vector<std::string>& ids) {
  for (const std::string& id : ids) CancelLocalNotification(id);
}

void AndroidPushService::CancelAllLocalNotifications() {
  Notifications::CancelAll();
}

iOSPushService::iOSPushService(App::IDebugService& debugService) : _debugService(&debugService) {}

void iOSPushService::RefreshLastNotificationData(bool isAppStart, engine::Action<> callback) {
  LogRefresh(*_debugService, "start");
  if (isAppStart) LogRefresh(*_debugService, "AppStartNotificationData = ");
  // There is nothing to read here, but a caller that waits for the callback still goes on.
  callback();
  LogRefresh(*_debugService, "end");
}

}  // namespace Services
