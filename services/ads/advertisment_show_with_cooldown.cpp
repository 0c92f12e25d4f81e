/*
 * Counts the seconds in which nobody plays and, once the limit in AdvertismentSettings is reached,
 * asks the ads facade for an interstitial. Tick drives it: a frame that isn't idle clears the
 * timer, an idle one adds its length and lets TryToShow decide. The facade's shown and closed
 * events keep the flag that stops the count while a fullscreen ad is up.
 */
#include "services/ads/advertisment_show_with_cooldown.h"

#include <algorithm>

#include "app/loading/level_changer.h"
#include "app/logging/debug_service.h"
#include "app/logging/log_editor.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"
#include "services/ads/advertisment_controller.h"
#include "services/ads/advertisment_settings.h"
#include "services/ads/i_monetization_controller.h"
#include "ui/popups/popup_manager.h"

namespace Services {

REFLECT(AdvertismentShowWithCooldown, Service, _ads, _debugService, _levelChanger, _popupManager,
        _monetizationController)

void AdvertismentShowWithCooldown::Initialize() {
  _ads->OnShowed += engine::Action{this, &AdvertismentShowWithCooldown::OnShowedHandler};
  _ads->OnClosed += engine::Action{this, &AdvertismentShowWithCooldown::OnClosedHandler};
}

void AdvertismentShowWithCooldown::Dispose() {
  if (!_ads) return;
  _ads->OnShowed -= engine::Action{this, &AdvertismentShowWithCooldown::OnShowedHandler};
  _ads->OnClosed -= engine::Action{this, &AdvertismentShowWithCooldown::OnClosedHandler};
}

void AdvertismentShowWithCooldown::Tick() {
  // One busy frame discards the whole count: a touch after 58 idle seconds starts it again from 0.
  if (!IsIdle()) return ResetTimer();
  _timer += engine::Time::Delta();
  TryToShow();
}

void AdvertismentShowWithCooldown::SetState(bool on) {
  _state = on;
  // Switching off needs no reset, since the next Tick finds the game not idle and clears the
  // timer.
  if (on) ResetTimer();
}

bool AdvertismentShowWithCooldown::IsIdle() const {
  if (!_state || _fullscreenAdsShowed || _levelChanger->CurrentLevel() == App::LevelId::Logo) return false;
  if (!engine::Input::Touches().empty() || engine::Input::MouseHeld()) return false;
  return std::ranges::count(AdvertismentSettings::BannerAutoHidePopupsList, _popupManager->LastPopupId()) == 0;
}

void AdvertismentShowWithCooldown::TryToShow() {
  // The timer isn't cleared here, so once the block is lifted an ad may come on the next idle
  // frame.
  if (DisabledForDebug || _monetizationController->TeacherApproved()) return;
  if (_timer < AdvertismentSettings::InterstitialAutoShowTimeInSeconds) return;
  _debugService->Log(App::DebugTags::ADS, engine::Concat("Show advertisment with cooldown ", _timer));
  // Cleared before the request, so one that shows nothing is repeated after a full wait and not on
  // the next frame.
  ResetTimer();
  if (!App::IsEditor()) _ads->Show(AdType::Interstitial, "");
}

void AdvertismentShowWithCooldown::OnShowedHandler(const std::string&, AdType type, const std::string&) {
  if (type != AdType::Banner) _fullscreenAdsShowed = true;
}

void AdvertismentShowWithCooldown::OnClosedHandler(const std::string&, AdType type) {
  if (type != AdType::Banner) _fullscreenAdsShowed = false;
}

}  // namespace Services
