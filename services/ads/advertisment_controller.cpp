#include "services/ads/advertisment_controller.h"

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "services/ads/i_monetization_controller.h"
#include "services/ads/no_ads.h"

namespace Services {

using engine::Action;

REFLECT(AdvertismentController, Component, _debugService, _adBehavior)
REFLECT(AdvertismentBannerController, Service)

void AdvertismentController::Initialize() {
  if (!_adBehavior) return;
  _adBehavior->OnShowed += Action{this, &AdvertismentController::ShowedHandler};
  _adBehavior->OnClosed += Action{this, &AdvertismentController::ClosedHandler};
}

void AdvertismentController::ShowedHandler(const std::string& behavior, AdType type, const std::string& tag) {
  _debugService->Log(App::DebugTags::ADS, behavior + " on showed: " + engine::EnumName(type));
  OnShowed(behavior, type, tag);
}

void AdvertismentController::ClosedHandler(const std::string& behavior, AdType type) {
  _debugService->Log(App::DebugTags::ADS, behavior + " on closed: " + engine::EnumName(type));
  OnClosed(behavior, type);
}

void AdvertismentInstaller::InstallDummies(engine::Container& container) {
  container.BindInterfaces<DummyAdBehavior>();
  container.BindInterfaces<DummyMonetizationController>();
}

}  // namespace Services
