/*
 * A bare scene: the installer adds no bindings of its own, and the back button merely writes to
 * the log.
 */
#include "app/scenes/template_scene.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace App {

REFLECT(TemplateSceneInstaller, BaseSceneInstaller)
REFLECT(TemplateSceneController, AbstractSceneController)
REFLECT(TemplateSceneUiController, AbstractSceneUiController)

void TemplateSceneController::BackButtonAction() {
  engine::LogInfo("Back button click");
}

}  // namespace App
