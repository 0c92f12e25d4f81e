/*
 * Keeps the schedule of notifications as one JSON text in the preferences, so that it outlasts the
 * run. Sending and cancelling read the whole list, change it and write it back; nothing of it is
 * cached in memory. Channels and the last opened notification live in memory for this run, so
 * channels must be registered again before anything is sent.
 */
#include "engine/notifications/notifications.h"

#include <map>

#include "engine/core/log.h"
#include "engine/data/value.h"
#include "engine/data/writing.h"
#include "engine/platform/preferences.h"

namespace engine {
namespace {

using std::chrono::system_clock;

constexpr const char* kScheduleKey = "engine.Notifications";
constexpr const char* kLastIdKey = "engine.Notifications.LastId";

std::map<std::string, NotificationChannel> channels;
std::optional<Notification> lastOpened;

// Replaces the whole stored schedule. EntryOf reads the same keys back, so a field added here has
// to be added there as well.
void Store(const std::vector<Notifications::Entry>& entries) {
  Writing out;
  out.BeginList();
  for (const auto& [id, channel, notification] : entries) {
    out.BeginObject();
    out.Key("id"), out.Integer(id);
    out.Key("channel"), out.Text(channel);
    out.Key("title"), out.Text(notification.title);
    out.Key("text"), out.Text(notification.text);
    out.Key("smallIcon"), out.Text(notification.smallIcon);
    out.Key("largeIcon"), out.Text(notification.largeIcon);
    // Whole seconds since the epoch: fractions of a second don't survive storing.
    out.Key("fireTime"), out.Integer(system_clock::to_time_t(notification.fireTime));
    out.Key("bigText"), out.Bool(notification.bigText);
    out.Key("number"), out.Integer(notification.number);
    out.Key("autoCancel"), out.Bool(notification.autoCancel);
    out.Key("data"), out.Text(notification.data);
    out.EndObject();
  }
  out.EndList();
  Preferences::SetString(kScheduleKey, out.Result());
}

Notifications::Entry EntryOf(const Value& from) {
  const auto text = [&](const char* key) { return std::string(from[key].Text()); };
  return {.id = static_cast<int>(from["id"].Integer()),
          .channel = text("channel"),
          .notification = {.title = text("title"),
                           .text = text("text"),
                           .smallIcon = text("smallIcon"),
                           .largeIcon = text("largeIcon"),
                           .fireTime = system_clock::from_time_t(from["fireTime"].Integer()),
                           .bigText = from["bigText"].Bool(),
                           .number = static_cast<int>(from["number"].Integer()),
                           .autoCancel = from["autoCancel"].Bool(),
                           .data = text("data")}};
}

}  // namespace

void Notifications::RegisterChannel(const NotificationChannel& channel) {
  channels[channel.id] = channel;
}

std::optional<NotificationChannel> Notifications::Channel(const std::string& id) {
  const auto found = channels.find(id);
  return found == channels.end() ? std::nullopt : std::optional(found->second);
}

std::optional<int> Notifications::Send(const Notification& notification, const std::string& channel) {
  if (!channels.contains(channel)) {
    LogWarning("no notification channel \"", channel, "\" is registered: nothing is sent");
    return std::nullopt;
  }
  // The counter has its own key, so cancelling never frees a number: after 7 comes 8, even if 7 is
  // gone. It is stored before the entry, so an interruption between the two skips a number instead
  // of giving it out twice.
  const int id = Preferences::GetInt(kLastIdKey) + 1;
  Preferences::SetInt(kLastIdKey, id);
  std::vector<Entry> entries = Scheduled();
  entries.push_back({id, channel, notification});
  Store(entries);
  return id;
}

void Notifications::Cancel(int id) {
  std::vector<Entry> entries = Scheduled();
  // Writes only when something was removed; an unknown id leaves the stored text untouched.
  if (std::erase_if(entries, [&](const Entry& entry) { return entry.id == id; }) > 0) Store(entries);
}

void Notifications::CancelAll() {
  Preferences::Delete(kScheduleKey);
}

std::vector<Notifications::Entry> Notifications::Scheduled() {
  std::vector<Entry> entries;
  try {
    // A missing key reads as an empty list, which is also the state after CancelAll.
    const auto document = Document::Parse(Preferences::GetString(kScheduleKey, "[]"));
    const Value list = document->Root();
    for (std::size_t i = 0; i < list.Size(); ++i) entries.push_back(EntryOf(list[i]));
  } catch (const std::exception& error) {
    LogWarning("the schedule of notifications is damaged and begins anew: ", error.what());
    CancelAll();
  }
  return entries;
}

const std::optional<Notification>& Notifications::LastOpened() {
  return lastOpened;
}

void Notifications::Open(int id) {
  // The loop runs over its own copy of the schedule, so Cancel can rewrite the stored one
  // meanwhile. An id that isn't scheduled leaves the last opened notification as it was.
  for (const Entry& entry : Scheduled()) {
    if (entry.id != id) continue;
    lastOpened = entry.notification;
    if (entry.notification.autoCancel) Cancel(id);
  }
}

// Leaves the preferences alone, and with them the id counter, so numbering goes on where it stood.
void Notifications::Reset() {
  channels.clear();
  lastOpened.reset();
}

}  // namespace engine
