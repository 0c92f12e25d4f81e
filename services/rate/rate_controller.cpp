#include "services/rate/rate_controller.h"

#include "app/device/ios_bridges.h"
#include "engine/data/codecs.h"
#include "engine/platform/device.h"
#include "services/network/internet_connection.h"
#include "services/network/services_ids.h"
#include "services/parental/parental_control.h"
#include "services/rate/in_app_review_flow.h"

namespace Services {

using engine::Action;

REFLECT(RateController, Service, _internetConnection, _parentalControl, _inAppReview)

void RateInstaller::Install(engine::Container& container, bool withInAppReview) {
  if (withInAppReview && engine::Application::GetPlatform() != engine::Platform::Ios) {
    container.Bind<InAppReviewFlow>().FromNewObject("InAppReviewFlow").Eager();
  }
  container.BindInterfacesAndSelf<RateController>();
}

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
  const engine::Platform platform = engine::Application::GetPlatform();
  if (platform == engine::Platform::Android) {
    const Action<> openPage{this, [] { engine::Device::OpenLink(ServicesIds::VotingURL()); }};
    _inAppReview ? _inAppReview->StartReview(openPage) : openPage();
  } else if (platform == engine::Platform::Ios && App::IosReview::IsAvailable()) {
    App::IosReview::Show();
  }
}

}  // namespace Services
