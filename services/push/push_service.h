#pragma once

#include <chrono>
#include <string>
#include <vector>

#include "engine/container/container.h"
#include "engine/core/action.h"

namespace App {
class IDebugService;
}

namespace Services {

/// The device's local notifications.
class IPushService {
 public:
  using Moment = std::chrono::system_clock::time_point;

  virtual ~IPushService() = default;

  /// The data of the notification that started the game, and of the one that opened it last. Empty: none.
  virtual std::string AppStartNotificationData() const = 0;
  virtual std::string LastNotificationData() const = 0;
  virtual void RefreshLastNotificationData(bool isAppStart, engine::Action<> callback) = 0;

  /// Gives the id to cancel it by; empty when nothing was scheduled.
  virtual std::string CreateLocalPush(const std::string& title, const std::string& body, Moment fireTime,
                                      const std::string& data) = 0;
  virtual void CancelLocalNotification(const std::string& id) = 0;
  virtual void CancelLocalNotifications(const std::vector<std::string>& ids) = 0;
  virtual void CancelAllLocalNotifications() = 0;
};

class AndroidPushService : public IPushService {
 public:
  explicit AndroidPushService(App::IDebugService& debugService);

  std::string AppStartNotificationData() const override { return _appStartNotificationData; }
  std::string LastNotificationData() const override { return _lastNotificationData; }
  void RefreshLastNotificationData(bool isAppStart, engine::Action<> callback) override;
  std::string CreateLocalPush(const std::string& title, const std::string& body, Moment fireTime,
                              const std::string& data) override;
  /// An id that is no number is skipped.
  void CancelLocalNotification(const std::string& id) override;
  void CancelLocalNotifications(const std::vector<std::string>& ids) override;
  void CancelAllLocalNotifications() override;

 private:
  engine::Injected<App::IDebugService> _debugService;
  std::string _appStartNotificationData, _lastNotificationData;
};

/// Schedules nothing, so nothing ever opens the game.
class iOSPushService : public IPushService {
 public:
  explicit iOSPushService(App::IDebugService& debugService);

  std::string AppStartNotificationData() const override { return ""; }
  std::string LastNotificationData() const override { return ""; }
  void RefreshLastNotificationData(bool isAppStart, engine::Action<> callback) override;
  std::string CreateLocalPush(const std::string&, const std::string&, Moment, const std::string&) override {
    return "";
  }
  void CancelLocalNotification(const std::string&) override {}
  void CancelLocalNotifications(const std::vector<std::string>&) override {}
  void CancelAllLocalNotifications() override {}

 private:
  engine::Injected<App::IDebugService> _debugService;
};

/// Notifications that a server sends. The game has none.
class IGlobalPushService : public virtual engine::IInitializable {};

struct GlobalPushNotificationInstaller {
  template <class Push>
  static void Install(engine::Container& container) {
    container.BindInterfacesAndSelf<Push>().Eager();
  }
};

}  // namespace Services
