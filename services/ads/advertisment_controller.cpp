/*
 * Stands between the game and the ad provider: it logs the provider's events, raises them again as
 * its own and passes requests on. Show heeds the ads switch, ShowForced does not, and neither
 * passes on a banner. A request with two kinds goes through an AdShowingHandler that tries the
 * second when the first fails. Reward requests go to RewardThenInterstitialShowBehavior, which
 * calls back into ShowForced and listens to the events relayed here.
 */
#include "services/ads/advertisment_controller.h"

#include "app/logging/debug_service.h"
#include "engine/data/codecs.h"
#include "services/ads/ad_showing.h"
#include "services/ads/advertisment_banner_controller.h"
#include "services/ads/advertisment_settings.h"
#include "services/ads/advertisment_show_with_cooldown.h"
#include "services/ads/advertisment_sound_switcher.h"
#include "services/ads/i_monetization_controller.h"
#include "services/ads/no_ads.h"

namespace Services {

REFLECT(AdvertismentController, Component, _debugService, _adsSwitch, _adBehavior, _askForConsent)

AdvertismentController::AdvertismentController()
    : _rewardThenInterstitial(std::make_unique<RewardThenInterstitialShowBehavior>(*this)) {}
AdvertismentController::~AdvertismentController() = default;

void AdvertismentController::Initialize() {
  // Listening starts before Init, so a provider that reports during its own start is relayed too.
  if (CheckAdBehavior()) ListenToProvider();
  Init();
}

void AdvertismentController::Dispose() {
  // The relays were made with _listening as their owner, which is why no handler is taken off one
  // by one here.
  _listening.reset();
}

void AdvertismentController::Init() {
  DebugMessage("AdvertismentController start initiating...");
  if (CheckAdBehavior()) _adBehavior->Init();
  _isInitialized = true;
  // Raised without a provider as well, and besides the provider's own init event, so listeners may
  // hear more than one.
  OnAdvertismentInit("Master");
}

void AdvertismentController::ListenToProvider() {
  using Text = const std::string&;
  _listening = std::make_unique<engine::Tracked>();
  const engine::Tracked* const owner = _listening.get();
  // The event parameter refers to a member of this controller, so the stored lambda can keep the
  // reference after this method returns.
  const auto relay = [&](engine::Event<Text, AdType>& event, const char* words) {
    return engine::Action<Text, AdType>(owner, [this, &event, words](Text id, AdType type) {
      DebugMessage(id + words + engine::EnumName(type));
      event(id, type);
    });
  };
  IAdBehavior& provider = *_adBehavior;
  provider.OnLoaded += relay(OnLoaded, " on loaded: ");
  provider.OnClosed += relay(OnClosed, " on closed: ");
  provider.OnFinished += relay(OnFinished, " on finished: ");
  provider.OnFailedShowed += relay(OnFailedShowed, " on failed showed: ");
  provider.OnClicked += relay(OnClicked, " On click: ");
  provider.OnAdvertismentInit += engine::Action<Text>(owner, [this](Text id) {
    DebugMessage(id + " initialized");
    OnAdvertismentInit(id);
  });
  provider.OnFailedLoad += engine::Action<Text, AdType, Text>(owner, [this](Text id, AdType type, Text error) {
    DebugMessage(id + " on failed load: " + engine::EnumName(type) + " with error: " + error);
    OnFailedLoad(id, type);
  });
  provider.OnShowed += engine::Action<Text, AdType, Text>(owner, [this](Text id, AdType type, Text tag) {
    DebugMessage(id + " on showed: " + engine::EnumName(type));
    OnShowed(id, type, tag);
  });
  provider.OnRewardRecieved += engine::Action<Text, Text>(owner, [this](Text id, Text tag) {
    DebugMessage(id + " reward recieved: " + tag);
    OnRewardRecieved(id, tag);
  });
}

bool AdvertismentController::IsAvailable(AdType type) const {
  // Banners count as available without asking the provider.
  return type == AdType::Banner || (CheckAdBehavior() && _adBehavior->IsAvailable(type));
}

void AdvertismentController::Show(AdType type, const std::string& tag) {
  if (AdsEnabled()) ShowForced(type, tag);
}

void AdvertismentController::ShowForced(AdType type, const std::string& tag) {
  // The ads switch isn't consulted, so reward requests still go through with ads turned off.
  if (type != AdType::Banner && CheckAdBehavior()) _adBehavior->Show(type, tag);
}

void AdvertismentController::Show(AdType adType1, AdType adType2, const std::string& tag) {
  if (!AdsEnabled() || !CheckAdBehavior()) return;
  if (adType1 == AdType::Banner || adType2 == AdType::Banner) {
    // "Show with two kinds of ads takes no banners"
    engine::LogError("Метод Show(AdType adType1, AdType adType2, string tag) не поддерживает баннера!");
    return;
  }
  if (adType1 == adType2) {
    // "Show with two kinds of ads takes no two of one kind"
    engine::LogError("Метод Show(AdType adType1, AdType adType2, string tag) не поддерживает одинковые AdType");
  }
  // Availability is asked when the second ad is due, as it may change while the first one is
  // tried. The tag is captured by copy because the lambda can outlive this call.
  const engine::Action<> showSecond(this, [this, adType2, tag] {
    if (IsAvailable(adType2)) Show(adType2, tag);
  });
  if (IsAvailable(adType1)) {
    ShowAdWithFailedCallback(adType1, tag, showSecond);
  } else {
    showSecond();
  }
}

void AdvertismentController::ShowAdWithFailedCallback(AdType type, const std::string& tag,
                                                      engine::Action<> failedCallback) {
  // Ended watchers are swept out at the next request, so the list doesn't grow with each ad shown.
  std::erase_if(_showings, [](const auto& showing) { return !showing->IsWatching(); });
  const AdShowingHandler::Failure failure(
      this, [failedCallback](IAdBehavior&, AdType, const std::string&) { failedCallback(); });
  // The watcher is stored before its Show, as it must outlive this call to hear the provider.
  // _adBehavior must exist here; the Show for two kinds has checked it.
  _showings.emplace_back(std::make_unique<AdShowingHandler>(*_adBehavior, type, tag, failure))->Show();
}

void AdvertismentController::ShowRewardThenInterstitial(const std::string& tag, engine::Action<> callback,
                                                        engine::Action<> failedCallback) {
  _rewardThenInterstitial->Show(tag, std::move(callback), std::move(failedCallback));
}

void AdvertismentController::DebugMessage(const std::string& message) const {
  _debugService->Log(App::DebugTags::ADS, message);
}

void AdvertismentInstaller::InstallCompanions(engine::Container& container) {
  container.Bind<AdvertismentBannerController>().Eager();
  container.Bind<AdvertismentSoundSwitcher>().Eager();
  if (AdvertismentSettings::ShowInterstitialWithCooldown) container.Bind<AdvertismentShowWithCooldown>();
}

void AdvertismentInstaller::InstallDummies(engine::Container& container, bool dummies) {
  if (!dummies) return;
  // Bound by their interfaces, so classes that ask for those get the dummies without naming them.
  container.BindInterfaces<DummyAdBehavior>();
  container.BindInterfaces<DummyMonetizationController>();
}

}  // namespace Services
