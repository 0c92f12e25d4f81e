#pragma once

#include "engine/container/services.h"
#include "ui/touch/abstract_button.h"

namespace App {
class IGameFlowService;
}

namespace Kitchen {

/// The bell on the counter: the order is ready, and the child goes back to the village with it.
class ServeButton : public UI::AbstractButton {
  REFLECTED(ServeButton)
 protected:
  void ButtonAction() override;

 private:
  engine::Injected<App::IGameFlowService> _gameFlowService;
};

}  // namespace Kitchen
