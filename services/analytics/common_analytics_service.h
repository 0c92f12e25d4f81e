#pragma once

#include "engine/container/container.h"

namespace App {
class IProjectSettingsProvider;
class SavesService;
}  // namespace App

namespace Services {

class ProjectEventsSender;

class ICommonAnalyticsService {
 public:
  virtual ~ICommonAnalyticsService() = default;
  /// The game is closed from the village.
  virtual void ExitApplication() = 0;
};

/// Tells of the child's profile whenever its age group is set.
class CommonAnalyticsService : public engine::Service,
                               public ICommonAnalyticsService,
                               public engine::IInitializable,
                               public engine::IDisposable {
  REFLECTED(CommonAnalyticsService)
 public:
  using Interfaces = engine::Contracts<ICommonAnalyticsService, engine::IInitializable, engine::IDisposable>;

  void Initialize() override;
  void Dispose() override;
  void ExitApplication() override;

 private:
  void AgeGroupUpdateHandler();

  engine::Injected<ProjectEventsSender> _eventsSender;
  engine::Injected<App::SavesService> _savesService;
  engine::Injected<App::IProjectSettingsProvider> _projectSettingsProvider;
};

}  // namespace Services
