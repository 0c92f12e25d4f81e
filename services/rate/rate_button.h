#pragma once

#include "ui/touch/abstract_button.h"

namespace Services {

class RateController;

/// Starts the shop's review, behind the gate and the internet check.
class RateButton : public UI::AbstractButton {
  REFLECTED(RateButton)
 protected:
  void ButtonAction() override;

  virtual void ParentalControlSuccess() {}
  virtual void InternetSuccess() {}

 private:
  engine::Injected<RateController> _rateController;
};

}  // namespace Services
