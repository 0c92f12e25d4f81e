#pragma once

#include <array>
#include <memory>

#include "engine/core/event.h"
#include "services/push/push_service.h"

namespace Localization {
class ILocalizationController;
}

namespace Services {

/// Schedules reminders when the game goes to the background and takes them back when it returns. The game as it is
/// doesn't install it: ask for it as an engine::Optional. A developers' build schedules nothing.
class PushController : public engine::Component, public IPushService {
  REFLECTED(PushController)
 public:
  static constexpr const char* PushesForCancelingOnStartPrefs = "PUSHES_FOR_CANCELING_ON_START";
  static constexpr std::array PushBodyKeyFormat{"Service.Push.Day{0}_var1", "Service.Push.Day{0}_var2"};

  /// A notification with new data brought the game back from the background.
  engine::Event<const std::string&> OnRuntimePushOpened;
  /// For systems that ask for a permission; this one doesn't.
  engine::Event<> OnPushRequestConfirm;
  virtual void PushRequestConfirm() {}
  bool IsAvailable() const { return true; }

  /// Cancels what the last run left. Only the first call counts.
  void Init();
  bool IsInitiated() const { return _behavior != nullptr; }

  std::string AppStartNotificationData() const override;
  std::string LastNotificationData() const override;
  void RefreshLastNotificationData(bool isAppStart, engine::Action<> callback) override;
  std::string CreateLocalPush(const std::string& title, const std::string& body, Moment fireTime,
                              const std::string& data) override;
  void CancelLocalNotification(const std::string& id) override;
  void CancelLocalNotifications(const std::vector<std::string>& ids) override;
  void CancelAllLocalNotifications() override;

  /// The reminders, from tomorrow to three weeks ahead.
  virtual void CreatePushes();
  /// For developers: the same within minutes, and every text that there is.
  virtual void CreateTestPushes();
  virtual void CreateAllPushes();

  /// One of the day's texts, by chance.
  std::string GetPushBodyKey(int day) const;
  std::string GetPushBody(const std::string& key) const;
  std::vector<std::string> GetAllPushBodyKeys() const;
  /// It is cancelled when the game returns or starts anew.
  void AddPushForCancelOnStart(const std::string& id);

 protected:
  void OnCreate() override { Init(); }
  void OnPause(bool paused) override;

 private:
  bool CanSchedule() const;
  void Remind(const std::string& body, Moment fireTime);
  void TellOfOpeningPush();

  engine::Injected<App::IDebugService> _debugService;
  engine::Injected<Localization::ILocalizationController> _localization;

  std::unique_ptr<IPushService> _behavior;
  std::string _cachedLastNotificationData;
  bool _onApplicationPauseFirstActivation = true;  // coming to the front without having left is the start itself
  std::vector<std::string> _pushesForCancelingOnStart;
};

struct LocalPushNotificationInstaller {
  template <class Controller, class Checker>
  static void InstallBindings(engine::Container& container) {
    container.BindTo<PushController, Controller>().FromNewObject("PushController").Eager();
    container.BindInterfacesAndSelf<Checker>();
  }
};

}  // namespace Services
