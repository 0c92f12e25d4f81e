/*
 * Hands two hooks to the rating call, so a subclass can react when each check has been passed.
 */
#include "services/rate/rate_button.h"

#include "engine/data/codecs.h"
#include "services/rate/rate_controller.h"

namespace Services {

REFLECT(RateButton, UI::AbstractButton, _rateController)

void RateButton::ButtonAction() {
  _rateController->RateNow({this, &RateButton::ParentalControlSuccess}, {this, &RateButton::InternetSuccess});
}

}  // namespace Services
