/*
 * Rotates the banner on a timer and halts the count while something holds a pause. Initialize
 * hooks up the provider's events and makes the AdvertismentBannerPause; Show then opens the way
 * for rotation, and Tick counts unpaused time and asks the provider for the next banner. The pause
 * object gathers holders, such as popups and full-screen cross promotions, and tells the provider
 * whether one is left.
 */
#include "services/ads/advertisment_banner_controller.h"

#include <algorithm>

#include "app/logging/debug_service.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "ui/popups/popup_manager.h"

namespace Services {

using engine::Action;

REFLECT(AdvertismentBannerController, Service, _debugService, _adsSwitch, _masterAdBehavior, _popupManager)

static bool IsFullscreenCrosspromo(const std::string& behavior, AdType type) {
  return (type == AdType::Interstitial || type == AdType::Rewarded) && behavior.find("Crosspromo") != std::string::npos;
}

AdvertismentBannerPause::AdvertismentBannerPause(UI::PopupManager* popupManager, IAdBehavior& masterAdBehavior,
                                                 std::vector<UI::PopupId> autoHidePopups)
    : _popupManager(popupManager), _masterAdBehavior(&masterAdBehavior), _autoHidePopups(std::move(autoHidePopups)) {
  masterAdBehavior.OnShowed += Action{this, &AdvertismentBannerPause::AdvertismentShowedHandler};
  masterAdBehavior.OnClosed += Action{this, &AdvertismentBannerPause::AdvertismentClosedHandler};
  if (!popupManager) return;
  popupManager->OnPopupShow += Action{this, &AdvertismentBannerPause::PopupShowHandler};
  popupManager->OnPopupHide += Action{this, &AdvertismentBannerPause::PopupHideHandler};
  popupManager->OnPopupClose += Action{this, &AdvertismentBannerPause::PopupHideHandler};
}

void AdvertismentBannerPause::Pause(const void* holder) {
  if (IsPausedByObject(holder)) return;
  // Holders are told apart by address, so the popup manager and the provider each have their own
  // lock, and a closing ad can't lift the one held for a popup.
  _lockObjects.push_back(holder);
  RefreshPauseState();
}

void AdvertismentBannerPause::Resume(const void* holder) {
  if (std::erase(_lockObjects, holder) > 0) RefreshPauseState();
}

bool AdvertismentBannerPause::IsPausedByObject(const void* holder) const {
  return std::ranges::count(_lockObjects, holder) > 0;
}

bool AdvertismentBannerPause::IsWhiteListPopup(UI::PopupId id) const {
  return std::ranges::count(_autoHidePopups, id) > 0;
}

void AdvertismentBannerPause::RefreshPauseState() {
  _masterAdBehavior->SetBannerPause(Paused());
}

void AdvertismentBannerPause::PopupShowHandler(UI::PopupId id) {
  if (!IsWhiteListPopup(id)) return;
  // Cancels a resume already on its way: when a listed popup closes at 0 s and another opens at
  // 0.5 s, the call at 1 s finds nothing to do.
  _needResume = false;
  Pause(_popupManager.Get());
}

void AdvertismentBannerPause::PopupHideHandler(UI::PopupId) {
  constexpr float kDelay = 1;  // so that the banner doesn't flash up between two popups
  _needResume = true;
  engine::Tween::Call(kDelay, {this, &AdvertismentBannerPause::ResumeAfterPopups}).SetClock(engine::TweenClock::Real);
}

void AdvertismentBannerPause::ResumeAfterPopups() {
  if (!_needResume) return;
  // The closing of an unlisted popup leads here too, so the lock stays while popups are open and
  // the last one is listed.
  if (_popupManager->IsAnyPopupsOpened() && IsWhiteListPopup(_popupManager->LastPopupId())) return;
  Resume(_popupManager.Get());
}

void AdvertismentBannerPause::AdvertismentShowedHandler(const std::string& behavior, AdType type, const std::string&) {
  if (IsFullscreenCrosspromo(behavior, type)) Pause(_masterAdBehavior.Get());
}

void AdvertismentBannerPause::AdvertismentClosedHandler(const std::string& behavior, AdType type) {
  if (IsFullscreenCrosspromo(behavior, type)) Resume(_masterAdBehavior.Get());
}

void AdvertismentBannerController::Initialize() {
  _debugService->Log(App::DebugTags::ADS, "AdvertismentBannerController start initialize");
  if (!_masterAdBehavior) return;
  if (_adsSwitch) _adsSwitch->OnAdsDisabled += Action{this, &AdvertismentBannerController::HideBanners};
  _masterAdBehavior->OnAdvertismentInit += Action{this, &AdvertismentBannerController::AdvertismentInitHandler};
  // Made only when there is a provider, so Tick and callers of BannerPause must expect null.
  _bannerPause = std::make_unique<AdvertismentBannerPause>(_popupManager.Get(), *_masterAdBehavior);
}

void AdvertismentBannerController::Dispose() {
  if (!_masterAdBehavior) return;
  if (_adsSwitch) _adsSwitch->OnAdsDisabled -= Action{this, &AdvertismentBannerController::HideBanners};
  _masterAdBehavior->OnAdvertismentInit -= Action{this, &AdvertismentBannerController::AdvertismentInitHandler};
}

void AdvertismentBannerController::Tick() {
  if (!_rotationEnabled || !_bannerPause || _bannerPause->Paused()) return;
  _timer += engine::Time::Delta();
  // _timer starts at 33, so the first unpaused tick asks at once; after that it counts up from 0
  // again. If no banner is available then, the old one is hidden and the next try waits a full
  // round.
  if (_timer < BannerRotationTime) return;
  _timer = 0;
  if (_masterAdBehavior->IsAvailable(AdType::Banner)) {
    _masterAdBehavior->Show(AdType::Banner, "");
  } else {
    _masterAdBehavior->Hide(AdType::Banner);
  }
}

void AdvertismentBannerController::Show() {
  // _initiated is never cleared, so later calls do nothing; a stopped rotation is started again
  // through SetRotationState.
  if (!_adsSwitch || !_adsSwitch->AdsEnabled() || _initiated) return;
  LogInRed("Banner show");
  _initiated = true;
  SetRotationState(true);
}

void AdvertismentBannerController::HideBanners() {
  LogInRed("Banner hide");
  if (_masterAdBehavior) _masterAdBehavior->Hide(AdType::Banner);
  SetRotationState(false);
}

void AdvertismentBannerController::SetRotationState(bool enabled) {
  // Keeps the provider's init event, which may arrive before Show, from starting the rotation
  // early.
  if (!_initiated) return;
  _rotationEnabled = enabled;
  LogInRed(enabled ? "Banner rotation statred" : "Banner rotation stoped");
  OnRotationStateChanged();
}

void AdvertismentBannerController::LogInRed(const std::string& message) const {
  _debugService->Log(App::DebugTags::ADS, message, {1, 0, 0, 1});
}

}  // namespace Services
