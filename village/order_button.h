#pragma once

#include "ui/touch/abstract_button.h"

namespace App {
class GallivoModule;
class OrderService;
}  // namespace App

namespace Village {

/// Takes the next order at the burger house and goes to the kitchen with it, until villagers stand in line to order.
class OrderButton : public UI::AbstractButton {
  REFLECTED(OrderButton)
 protected:
  void ButtonAction() override;

 private:
  App::OrderService* _orderService = nullptr;
  App::GallivoModule* _gallivoModule = nullptr;
};

}  // namespace Village
