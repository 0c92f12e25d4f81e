#pragma once

#include "engine/container/container.h"

namespace Services {

class CommonPauseTracker;
class ProjectEventsSender;

class IVillageAnalyticsTracker {
 public:
  virtual ~IVillageAnalyticsTracker() = default;
};

/// Tells when the game is left in the background while the child is in the village.
class VillageAnalyticsService : public engine::Service,
                                public IVillageAnalyticsTracker,
                                public engine::IInitializable,
                                public engine::IDisposable {
  REFLECTED(VillageAnalyticsService)
 public:
  using Interfaces = engine::Contracts<IVillageAnalyticsTracker, engine::IInitializable, engine::IDisposable>;

  void Initialize() override;
  void Dispose() override;

 private:
  void PauseHandler();

  engine::Injected<ProjectEventsSender> _eventsSender;
  engine::Injected<CommonPauseTracker> _pauseTracker;
};

}  // namespace Services
