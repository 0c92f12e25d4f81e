#include "app/flow/game_flow_service.h"
#include "engine/container/services.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/world.h"
#include "kitchen/core/kitchen_scene_controller.h"

namespace Kitchen {

/// Stands in the scene beside the stage. When that is missing, since its file is broken, nothing else there could lead
/// the child back to the village.
class StageGuard : public engine::Component {
  REFLECTED(StageGuard)
 protected:
  void OnStart() override {
    if (engine::World::Current().Find<KitchenSceneController>()) return;
    engine::LogError("resources/kitchen/stage.json is missing or broken: back to the village");
    _gameFlowService->InterruptScene();
  }

 private:
  engine::Injected<App::IGameFlowService> _gameFlowService;
};
REFLECT(StageGuard, Component, _gameFlowService)

}  // namespace Kitchen
