#include "services/rate/rate_controller.h"

#include "engine/data/codecs.h"
#include "engine/platform/device.h"
#include "services/network/internet_connection.h"
#include "services/network/services_ids.h"
#include "services/parental/parental_control.h"

namespace Services {

using engine::Action;

REFLECT(RateController, Service, _internetConnection, _parentalControl)

void RateController::RateNow(Action<> parentalControlSuccess, Action<> internetSuccess) {
  const auto rate = [this, internetSuccess] {
    internetSuccess();
    Transition();
  };
  const auto checkConnection = [this, parentalControlSuccess, rate] {
    parentalControlSuccess();
    _internetConnection->CheckConnection({this, rate}, {}, LostInternetMessage::transition);
  };
  _parentalControl->ControlTransition({this, checkConnection}, ParentalControlSettings::AppParentalControlShowMode);
}

void RateController::Transition() {
  _isVotingAvailable.SetValue(false);
  if (engine::Application::GetPlatform() == engine::Platform::Android) {
    engine::Device::OpenLink(ServicesIds::VotingURL());
  }
}

}  // namespace Services
