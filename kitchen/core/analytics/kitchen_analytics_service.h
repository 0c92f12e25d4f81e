#pragma once

#include <optional>
#include <string>

#include "engine/container/container.h"

namespace Services {
class CommonPauseTracker;
class ProjectEventsSender;
}  // namespace Services

namespace Kitchen {

class KitchenSceneController;
class KitchenStateMachine;

class IKitchenAnalyticsService {
 public:
  virtual ~IKitchenAnalyticsService() = default;
  /// The child gives up the order.
  virtual void ExitFromKitchen() = 0;
};

/// Tells at which step of which burger the kitchen is left, by the back button or into the background.
class KitchenAnalyticsService : public engine::Service,
                                public IKitchenAnalyticsService,
                                public engine::IInitializable,
                                public engine::IDisposable {
  REFLECTED(KitchenAnalyticsService)
 public:
  using Interfaces = engine::Contracts<IKitchenAnalyticsService, engine::IInitializable, engine::IDisposable>;

  void Initialize() override;
  void Dispose() override;
  void ExitFromKitchen() override;

 private:
  void ChangeStoryBoardHandler(const std::string& storyboard);
  void PauseHandler();

  engine::Injected<Services::ProjectEventsSender> _eventsSender;
  engine::Injected<Services::CommonPauseTracker> _pauseTracker;
  engine::Injected<KitchenStateMachine> _kitchenStateMachine;
  engine::Injected<KitchenSceneController> _kitchenSceneController;

  std::optional<std::string> _currentStoryboardName;  // none before the first step
};

}  // namespace Kitchen
