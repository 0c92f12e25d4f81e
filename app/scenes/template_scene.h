#pragma once

#include "app/scenes/abstract_scene_controller.h"

// The least that a scene needs, to start a new one from.

namespace App {

class TemplateSceneInstaller : public BaseSceneInstaller {
  REFLECTED(TemplateSceneInstaller)
};

class TemplateSceneController : public AbstractSceneController {
  REFLECTED(TemplateSceneController)
 public:
  void BackButtonAction() override;
};

class TemplateSceneUiController : public AbstractSceneUiController {
  REFLECTED(TemplateSceneUiController)
 public:
  Services::ICrosspromoIconButton* CrosspromoIconButton() override { return nullptr; }

 protected:
  bool CrosspromoIconNeedToShow() override { return true; }
};

}  // namespace App
