#pragma once

#include "engine/container/services.h"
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
  engine::Injected<App::OrderService> _orderService;
  engine::Injected<UI::PopupManager> _popupManager;
};

}  // namespace Village
