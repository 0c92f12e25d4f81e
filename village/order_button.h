#pragma once

#include "ui/touch/abstract_button.h"

namespace App {
class OrderService;
}
namespace UI {
class PopupManager;
}

namespace Village {

/// Opens the chooser at the next burger on order, until villagers stand in line to ask for theirs.
class OrderButton : public UI::AbstractButton {
  REFLECTED(OrderButton)
 protected:
  void ButtonAction() override;

 private:
  App::OrderService* _orderService = nullptr;
  UI::PopupManager* _popupManager = nullptr;
};

}  // namespace Village
