#pragma once

#include <map>

#include "app/flow/flow_modules.h"
#include "engine/container/services.h"

namespace App {

/// What scenes tell the flow of the game.
class IGameFlowService {
 public:
  virtual ~IGameFlowService() = default;
  virtual void CompleteCurrentScene() = 0;
  virtual void CompleteScene(LevelId level) = 0;
  /// Leaves early; only the kitchen can be left so.
  virtual void InterruptScene() = 0;
  virtual void RestartScene() = 0;
};

/// Leads from the logo to the village, to the kitchen, and back to the village.
class GameFlowService : public engine::Service, public IGameFlowService, public engine::IInitializable {
  REFLECTED(GameFlowService)
 public:
  using Interfaces = engine::Contracts<IGameFlowService, engine::IInitializable>;

  void Initialize() override;
  void CompleteCurrentScene() override { CompleteScene(_levelChanger->CurrentLevel()); }
  void CompleteScene(LevelId level) override;
  void InterruptScene() override;
  void RestartScene() override;

  AbstractFlowModule* CurrentModule() const { return _currentModule; }

 private:
  AbstractFlowModule* ModuleOf(LevelId level) const;
  void ChooseModule(AbstractFlowModule* module);
  void OnModuleCompleted(AbstractFlowModule* module);

  engine::Injected<LogoModule> _logoModule;
  engine::Injected<GallivoModule> _gallivoModule;
  engine::Injected<KitchenModule> _kitchenModule;
  engine::Injected<LevelChanger> _levelChanger;
  engine::Injected<SceneTypesConfig> _sceneTypes;

  AbstractFlowModule* _currentModule = nullptr;
};

}  // namespace App
