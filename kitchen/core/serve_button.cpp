/*
 * Completes the current scene through the game flow service when the button acts.
 */
#include "kitchen/core/serve_button.h"

#include "app/flow/game_flow_service.h"
#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(ServeButton, UI::AbstractButton, _gameFlowService)

void ServeButton::ButtonAction() {
  _gameFlowService->CompleteCurrentScene();
}

}  // namespace Kitchen
