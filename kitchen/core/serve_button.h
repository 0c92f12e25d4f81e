#pragma once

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
  App::IGameFlowService* _gameFlowService = nullptr;
};

}  // namespace Kitchen
