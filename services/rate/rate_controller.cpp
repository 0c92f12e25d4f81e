/*
 * Leads a wish to rate through the grown-up check and the connection check to the shop, by a way
 * that depends on the platform. Each step is a callback given to the one before it, so a check
 * that doesn't succeed starts nothing further. Reminders to rate carry a fixed data text, by which
 * a later opening is recognised.
 */
#include "services/rate/rate_controller.h"

#include <strings.h>

#include "app/device/ios_bridges.h"
#include "engine/data/codecs.h"
#include "services/network/internet_connection.h"
#include "services/network/services_ids.h"
#include "services/parental/parental_control.h"
#include "services/push/push_controller.h"
#include "services/rate/in_app_review_flow.h"

namespace Services {

using engine::Action;

REFLECT(RateController, Service, _internetConnection, _parentalControl, _inAppReview, _pushController)

void RateInstaller::Install(engine::Container& container, bool withInAppReview) {
  // Transition uses this component on Android only; where it isn't bound, the optional reference
  // stays empty and the page opens directly.
  if (withInAppReview && engine::Application::GetPlatform() != engine::Platform::Ios) {
    container.Bind<InAppReviewFlow>().FromNewObject("InAppReviewFlow").Eager();
  }
  container.BindInterfacesAndSelf<RateController>();
}

void RateController::RateNow(Action<> parentalControlSuccess, Action<> internetSuccess) {
  // Built from the last step to the first, with copies of the callbacks, so they still hold if a
  // check answers after RateNow has returned.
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
  // Cleared before the shop is tried, so it stays cleared whatever comes up there.
  _isVotingAvailable.SetValue(false);
  const engine::Platform platform = engine::Application::GetPlatform();
  if (platform == engine::Platform::Android) {
    const Action<> openPage{this, [this] { _internetConnection->OpenLink(ServicesIds::VotingURL()); }};
    _inAppReview ? _inAppReview->StartReview(openPage) : openPage();
  } else if (platform == engine::Platform::Ios && App::IosReview::IsAvailable()) {
    App::IosReview::Show();
  }
}

bool RateController::GetOpenedWithRateByPush() const {
  // Case is ignored, so "ratebypush" matches too; without a controller the answer is false.
  return _pushController && strcasecmp(_pushController->LastNotificationData().c_str(), RateByPushData) == 0;
}

void RateController::CreateRatePush(const std::string& title, const std::string& body,
                                    std::chrono::system_clock::time_point fireTime) {
  if (_pushController) _pushController->CreateLocalPush(title, body, fireTime, RateByPushData);
}

}  // namespace Services
