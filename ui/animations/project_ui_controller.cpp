/*
 * Registers ProjectUIController for reflection, with its element, Show and Hide.
 */
#include "ui/animations/project_ui_controller.h"

#include "engine/data/codecs.h"

namespace UI {

REFLECT(ProjectUIController, Component, _backButtonElement, (Show, engine::Action<>), (Hide, engine::Action<>))

}  // namespace UI
