/*
 * Keeps one module current and moves from one to the next. Initialize listens to all three
 * modules, then enters the one that fits the open level; after that, completions and interruptions
 * choose the next through ChooseModule.
 */
#include "app/flow/game_flow_service.h"

#include "engine/data/codecs.h"

namespace App {

REFLECT(GameFlowService, Service, _logoModule, _gallivoModule, _kitchenModule, _levelChanger, _sceneTypes)

void GameFlowService::Initialize() {
  for (AbstractFlowModule* module :
       std::initializer_list<AbstractFlowModule*>{&*_logoModule, &*_gallivoModule, &*_kitchenModule}) {
    module->OnModuleCompleted += engine::Action{this, &GameFlowService::OnModuleCompleted};
  }
  // A level of no known type leaves no module current.
  if (AbstractFlowModule* module = ModuleOf(_levelChanger->CurrentLevel())) ChooseModule(module);
}

AbstractFlowModule* GameFlowService::ModuleOf(LevelId level) const {
  const std::optional<SceneType> type = _sceneTypes->GetSceneType(level);
  if (type == SceneType::Logo) return _logoModule.Get();
  if (type == SceneType::Gallivo) return _gallivoModule.Get();
  if (type == SceneType::Kitchen) return _kitchenModule.Get();
  return nullptr;
}

void GameFlowService::ChooseModule(AbstractFlowModule* module) {
  if (_currentModule) _currentModule->OnExit();
  // Set before OnEnter, so that whatever entering sets off already finds the new module.
  _currentModule = module;
  module->OnEnter();
}

void GameFlowService::OnModuleCompleted(AbstractFlowModule* module) {
  if (module == _gallivoModule.Get()) {
    ChooseModule(_kitchenModule.Get());
  } else {
    ChooseModule(_gallivoModule.Get());  // from the logo and from the kitchen
  }
}

void GameFlowService::CompleteScene(LevelId level) {
  // Goes by the level that is reported, not by _currentModule.
  if (AbstractFlowModule* module = ModuleOf(level)) module->SceneCompleted();
}

void GameFlowService::InterruptScene() {
  if (_currentModule != _kitchenModule.Get()) return;
  // The kitchen gets OnExit as well, from ChooseModule, after its order was rejected.
  _currentModule->OnInterrupt();
  ChooseModule(_gallivoModule.Get());
}

void GameFlowService::RestartScene() {
  if (_currentModule) _currentModule->OnRestart();
}

}  // namespace App
