#pragma once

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

  engine::Ref<engine::Template> _loadscreenTemplate;
  engine::Ref<engine::Template> _popupsCameraTemplate;
};

/// What any game of the studio has: dialogs, the log, the device, the studio's screens.
class CommonSubmoduleInstaller {
 public:
  static void InstallBindings(engine::Container& container);
};

/// Saves and session.
class ArchitectureServicesInstaller {
 public:
  static void Install(engine::Container& container);
};

/// Who is initialized first.
class CommonBindExecutionOrder {
 public:
  static void BindExecutionOrder(engine::Container& container);
};

}  // namespace App
