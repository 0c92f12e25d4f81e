/*
 * Turns the game's volume to 0 when the ads facade reports a fullscreen ad as shown, and back to 1
 * when it reports one as closed. Both reports come through the handlers that Initialize attaches
 * and Dispose detaches; banners leave the sound alone.
 */
#include "services/ads/advertisment_sound_switcher.h"

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "engine/sound/speakers.h"
#include "services/ads/advertisment_controller.h"

namespace Services {

REFLECT(AdvertismentSoundSwitcher, Service, _debugService, _ads)

void AdvertismentSoundSwitcher::Initialize() {
  _ads->OnShowed += engine::Action{this, &AdvertismentSoundSwitcher::OnShowedHandler};
  _ads->OnClosed += engine::Action{this, &AdvertismentSoundSwitcher::OnClosedHandler};
}

void AdvertismentSoundSwitcher::Dispose() {
  if (!_ads) return;
  _ads->OnShowed -= engine::Action{this, &AdvertismentSoundSwitcher::OnShowedHandler};
  _ads->OnClosed -= engine::Action{this, &AdvertismentSoundSwitcher::OnClosedHandler};
}

void AdvertismentSoundSwitcher::SetGameSound(bool on) {
  _debugService->Log(App::DebugTags::ADS,
                     engine::Concat("AdvertismentSoundSwitcher SetGameSound = ", on ? "True" : "False"));
  engine::Speakers::SetVolume(on ? 1 : 0);
}

void AdvertismentSoundSwitcher::OnShowedHandler(const std::string&, AdType type, const std::string&) {
  if (type != AdType::Banner) SetGameSound(false);
}

void AdvertismentSoundSwitcher::OnClosedHandler(const std::string&, AdType type) {
  // Shown ads aren't counted: the first close of a fullscreen ad brings the sound back.
  if (type != AdType::Banner) SetGameSound(true);
}

}  // namespace Services
