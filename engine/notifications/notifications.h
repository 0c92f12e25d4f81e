#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <vector>

namespace engine {

/// A kind of notifications, which the person can switch on and off as a whole in the system's settings.
struct NotificationChannel {
  std::string id, name, description, group;
  int importance = 3;  // from 0, never shown, to 4, urgent
  bool showsBadge = false, lights = false, vibrates = false, bypassesDoNotDisturb = false;
  std::vector<int> vibrationPattern;  // milliseconds off and on
  int lockScreenVisibility = 0;       // -1 hidden, 0 without its text, 1 whole
};

struct Notification {
  std::string title, text, smallIcon, largeIcon;
  std::chrono::system_clock::time_point fireTime;  // kept to the second
  bool bigText = false;                            // a long text unfolds
  int number = 0;                                  // on the badge
  bool autoCancel = false;                         // a tap takes it away
  std::string data;                                // comes back when it opens the game
};

/// Local notifications: the system keeps them while the game is away. A computer keeps the schedule and shows nothing.
class Notifications {
 public:
  struct Entry {
    int id = 0;
    std::string channel;
    Notification notification;
  };

  /// For this run. It replaces one with the same id.
  static void RegisterChannel(const NotificationChannel& channel);
  static std::optional<NotificationChannel> Channel(const std::string& id);

  /// Gives its id, which no earlier run has used; none, with a warning, on a channel that isn't registered.
  static std::optional<int> Send(const Notification& notification, const std::string& channel);
  static void Cancel(int id);
  static void CancelAll();
  /// All that were sent and not taken away, also by earlier runs; oldest first.
  static std::vector<Entry> Scheduled();

  /// The one that opened the game last.
  static const std::optional<Notification>& LastOpened();

  // What the system reports and what tests play by hand.
  static void Open(int id);
  /// As in a new run: only the schedule is left.
  static void Reset();
};

}  // namespace engine
