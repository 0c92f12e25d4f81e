#pragma once

#include <string>

#include "engine/container/container.h"
#include "engine/data/enumeration.h"

namespace Localization {
class ILocalizationController;
}
namespace UI {
class ISystemDialogService;
}

namespace Services {

/// What a grown-up is told when there is no internet: nothing, or what it is needed for.
ENUM(LostInternetMessage, none = 0, transition = 3, watchAds = 4)

/// Asked before anything leads out of the game.
class IInternetConnection {
 public:
  virtual ~IInternetConnection() = default;

  virtual bool IsInternetExists() const = 0;
  /// Calls one of the two at once. Without internet the message follows.
  virtual void CheckConnection(engine::Action<> success, engine::Action<> failure, LostInternetMessage message) = 0;
  virtual void ShowLostInternetMessage(LostInternetMessage message, engine::Action<> closed) = 0;
  /// The last step of the way out, behind gate and check. Where no program takes the address, the grown-up is told it.
  virtual void OpenLink(const std::string& address) = 0;
};

class InternetConnection : public engine::Service, public IInternetConnection {
  REFLECTED(InternetConnection)
 public:
  bool IsInternetExists() const override;
  void CheckConnection(engine::Action<> success, engine::Action<> failure, LostInternetMessage message) override;
  void ShowLostInternetMessage(LostInternetMessage message, engine::Action<> closed) override;
  void OpenLink(const std::string& address) override;

 protected:
  /// Whether an alert that is dismissed, and not answered, also counts as closed.
  virtual bool ReportsDismissal() const { return true; }

 private:
  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Injected<UI::ISystemDialogService> _systemDialogService;
};

/// For developers' builds, where a stored switch can take the device offline.
class EditorInternetConnection : public InternetConnection {
  REFLECTED(EditorInternetConnection)
 public:
  static constexpr const char* OfflineKey = "EDITOR_INTERNET_EXISTS_CHECKER";  // anything but 0: offline

  bool IsInternetExists() const override;

 protected:
  bool ReportsDismissal() const override { return false; }
};

struct InternetConnectionInstaller {
  template <class Connection>
  static void Install(engine::Container& container) {
    container.BindTo<IInternetConnection, Connection>().Eager();
  }
};

}  // namespace Services
