#pragma once

#include <string_view>

#include "engine/container/container.h"

namespace App {

/// Binds every service that lives as long as the game. It stands in resources/project.json; each scene adds its own
/// objects on top.
class GlobalInstaller : public engine::Installer {
  REFLECTED(GlobalInstaller)
 public:
  void InstallBindings(engine::Container& container) override;

 private:
  void InstallProjectSettings(engine::Container& container);
  void InstallCommonBindings(engine::Container& container);
  void InstallGameFlow(engine::Container& container);
  /// Not called: the game sends no reminders, and children get no notification.
  static void InstallPushNotifications(engine::Container&) {}

  // The common bindings, in their order.
  static void InstallCommon(engine::Container& container);
  void InstallLevelChanger(engine::Container& container);
  static void InstallLocalization(engine::Container& container);
  static void InstallAdvertisment(engine::Container& container);
  static void InstallFeedback(engine::Container& container);
  static void InstallAnalytics(engine::Container& container);
  static void InstallParentalControl(engine::Container& container);

  engine::Ref<engine::Template> _loadscreenTemplate;
  engine::Ref<engine::Template> _popupsCameraTemplate;
};

/// A place in project.json for settings of the whole game; it has none to give.
class GlobalScriptableIntaller : public engine::Component {
  REFLECTED(GlobalScriptableIntaller)
};

/// The installer of a module that a build may come without. It is found by the name of its class, so nothing has to
/// include it.
class OptionalModuleInstaller : public engine::DataObject {
  REFLECTED(OptionalModuleInstaller)
 public:
  virtual void Install(engine::Container& container) = 0;
};

/// Binds what has nothing to do with cooking: dialogs, the log, the device, the studio's screens.
class CommonSubmoduleInstaller {
 public:
  static constexpr const char* ConsentModuleInstaller = "Vantor.Mediation.UMPInstaller";

  static void InstallBindings(engine::Container& container);
  /// Does nothing when the build has no class of that name.
  static void InstallOptionalModule(engine::Container& container, std::string_view installerName);
};

/// Children play here: the engine reports nothing of them or their device.
class DataPrivacyOptInFlow {
 public:
  static void DisableAnalyticsCompletely();
};

/// Saves and session.
class ArchitectureServicesInstaller {
 public:
  static void Install(engine::Container& container);
};

/// Says who is initialized first.
class AbstractBindExecutionOrder {
 public:
  virtual ~AbstractBindExecutionOrder() = default;
  virtual void BindExecutionOrder(engine::Container& container) = 0;
};

class CommonBindExecutionOrder : public AbstractBindExecutionOrder {
 public:
  void BindExecutionOrder(engine::Container& container) override;
};

}  // namespace App
