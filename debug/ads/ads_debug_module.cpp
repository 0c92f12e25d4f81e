/*
 * Fills the ads page of the debug panel and handles its clicks. InitInner builds the rows, and all
 * of them depend on the mediation test suite controller: without it the page stays empty. A pick
 * in the view, ad type or network dropdown ends in PickValueHandler, which refreshes the zone list
 * to match. Show brings the texts and the list up to date, Hide closes the list, and OnUpdate
 * renews the timers.
 */
#include "debug/ads/ads_debug_module.h"

#include "debug/ads/ads_debug_panel.h"
#include "debug/debug_panel.h"
#include "debug/panel/debug_texts.h"
#include "debug/panel/panel_view.h"
#include "engine/data/codecs.h"
#include "engine/platform/preferences.h"
#include "localization/i_localization_controller.h"
#include "services/ads/advertisment_banner_controller.h"
#include "services/ads/advertisment_show_with_cooldown.h"

namespace Debug {

using Services::AdType;
using Vantor::Mediation::MediationNetwork;

REFLECT(AdsDebugModule, AbstractDebugModule, _localizationController, _bannerController, _adsTestSuite,
        _mediationTestSuiteController, _advertismentShowWithCooldown, _umpController)

namespace {

/// One option for each, under its name.
template <class E, class Pick>
DebugBaseDropDown::Options OptionsOf(const std::vector<E>& values, const engine::Tracked* owner, Pick pick) {
  DebugBaseDropDown::Options options;
  // The options keep the order of the values, so an option's index is its value's place in the
  // list. The value and pick are copied into the action, which outlives this call.
  for (const E value : values) options.push_back({engine::EnumName(value), {owner, [=] { pick(value); }}});
  return options;
}

}  // namespace

AdsDebugModule::AdsDebugModule() = default;
AdsDebugModule::~AdsDebugModule() = default;

void AdsDebugModule::InitInner() {
  // _bannerController is used below without a test, so it has to be there whenever the test suite
  // controller is.
  if (!_mediationTestSuiteController) return;
  if (_adsTestSuite) CreateButton("Open Ads Test Suite", {this, [this] { _adsTestSuite->Show(); }});
  if (const auto idleAds = _advertismentShowWithCooldown) {
    // The text is a function, so that it can be worked out again once the flag has changed.
    CreateButton([=] { return "Downtime Inter " + EnabledOrDisabled(!idleAds->DisabledForDebug); },
                 {this, [=] { idleAds->DisabledForDebug = !idleAds->DisabledForDebug; }});
  }
  _rawLanguageLabel = CreateLabel("Raw language");  // filled when shown: the languages start after the panel

  _debugDropdowns = std::make_unique<AdsDebugDropdowns>();
  _debugDropdowns->CreateDropdowns(
      *this, {AdType::Banner, AdType::Interstitial, AdType::Rewarded},
      {MediationNetwork::CrosspromoFeatured, MediationNetwork::CrosspromoBackFill, MediationNetwork::AdMob,
       MediationNetwork::EngineAds, MediationNetwork::IronSource, MediationNetwork::IronSourceMediation});
  // Subscribed after CreateDropdowns, which already raises OnPickValue once: that first call must
  // not reach the zone list, which Show has yet to initialize.
  _debugDropdowns->OnPickValue += engine::Action{this, &AdsDebugModule::PickValueHandler};
  _debugTimers = std::make_unique<AdsDebugTimers>(*this, *_bannerController, *_mediationTestSuiteController);

  CreateButton("Start Waterfall", {this, [this] { _mediationTestSuiteController->SetWaterfallState(true); }});
  CreateBannerButtons();
  CreateRewardButton();
  CreateMediationMode();
  AdsDebugCrosspromoIcon::CreateRows(*this, *_mediationTestSuiteController);
  if (_umpController) CreateConsentRows();
}

void AdsDebugModule::CreateBannerButtons() {
  DebugBaseButton* rotation = CreateButton(
      [this] { return engine::Concat(_bannerController->RotationEnabled() ? "Stop" : "Start", " Banners Rotation"); },
      {this, [this] { _bannerController->SetRotationState(!_bannerController->RotationEnabled()); }});
  // Follows the event and not the click, so the text is renewed whoever changes the rotation.
  _bannerController->OnRotationStateChanged += engine::Action{rotation, &DebugBaseButton::Refresh};

  // BannerPause may be null; then the row shows false and a click does nothing. The pause is held
  // in this module's name, so the row tells whether this module holds it, not whether somebody
  // else does.
  const auto isHeld = [this] {
    return _bannerController->BannerPause() && _bannerController->BannerPause()->IsPausedByObject(this);
  };
  const auto switchPause = [this, isHeld] {
    if (auto* pause = _bannerController->BannerPause()) isHeld() ? pause->Resume(this) : pause->Pause(this);
  };
  CreateButton([isHeld] { return "Banner paused: " + TrueOrFalse(isHeld()); }, {this, switchPause});
}

void AdsDebugModule::CreateRewardButton() {
  const auto isOn = [this] { return _mediationTestSuiteController->GetAdTypeState(AdType::Rewarded); };
  // Kept in a field, because Show refreshes its text.
  _rewardStateButton =
      CreateButton([isOn] { return "Reward state: " + TrueOrFalse(isOn()); },
                   {this, [this, isOn] { _mediationTestSuiteController->SetAdTypeState(AdType::Rewarded, !isOn()); }});
}

void AdsDebugModule::CreateMediationMode() {
  using engine::Preferences;
  CreateSeparator("Mediation Mode");
  // The first option removes the preference, the others store 0 to 2. The selected index is the
  // stored value + 1: nothing stored reads as -1 and selects option 0, a stored 2 selects option
  // 3. New options have to keep to this order.
  CreateDropDown({{"Vantor Value", [] { Preferences::Delete(DebugMediationModeValue); }},
                  {"Marlune", [] { Preferences::SetInt(DebugMediationModeValue, 0); }},
                  {"IronSource", [] { Preferences::SetInt(DebugMediationModeValue, 1); }},
                  {"AdMob", [] { Preferences::SetInt(DebugMediationModeValue, 2); }}},
                 Preferences::GetInt(DebugMediationModeValue, -1) + 1);
}

void AdsDebugModule::CreateConsentRows() {
  CreateSeparator("UMP");
  _umpStatusLabel = CreateLabel("UPM Status");
  CreateButton("Update", {this, [this] { _umpController->RequestConsentInformation(); }});
  CreateButton("Reset", {this, [this] { _umpController->ResetConsentInformation(); }});
  _umpController->OnStatusChanged += engine::Action{this, &AdsDebugModule::RefreshConsentStatus};
}

void AdsDebugModule::RefreshConsentStatus() {
  // Show calls this on a page without consent rows too. The label can be missing although the
  // controller is there, as InitInner stops early without the test suite controller.
  if (_umpController && _umpStatusLabel) _umpStatusLabel->SetText(_umpController->CurrentStatus());
}

void AdsDebugModule::Show() {
  AbstractDebugModule::Show();
  RefreshConsentStatus();
  if (!_mediationTestSuiteController) return;
  _rawLanguageLabel->SetText(_localizationController->CurrentRawLanguageCode());
  // The list is initialized and opened first, and then PickValueHandler fills it for the current
  // pick.
  ZoneList().Init();
  ZoneList().SetState(true);
  PickValueHandler();
  _rewardStateButton->Refresh();
}

void AdsDebugModule::Hide() {
  AbstractDebugModule::Hide();
  if (_mediationTestSuiteController) ZoneList().SetState(false);
}

void AdsDebugModule::OnUpdate() {
  // There are no timers if InitInner stopped early.
  if (_debugTimers) _debugTimers->Update();
}

void AdsDebugModule::PickValueHandler() {
  if (_debugDropdowns->CurrentView() == View::Networks) {
    ZoneList().Refresh(_debugDropdowns->CurrentNetwork());
  } else {
    ZoneList().Refresh(_debugDropdowns->CurrentAdType());
  }
}

AdsDebugPanel& AdsDebugModule::ZoneList() const {
  // Asked for anew each time, so that it follows the panel's current view.
  return _debugPanel->CurrentPanelView().AdsPanelData().AdsDebugPanel();
}

void AdsDebugDropdowns::CreateDropdowns(AbstractDebugModule& page, const std::vector<AdType>& adTypes,
                                        const std::vector<MediationNetwork>& networks) {
  // Ignores its argument: PickView reads the dropdown instead, and so can also be called without a
  // pick, as at the end of this function, where all three dropdowns exist.
  const auto pickView = [this](AdsDebugModule::View) { PickView(); };
  const auto pickAdType = [this](AdType adType) {
    _currentAdType = adType;
    OnPickValue();
  };
  const auto pickNetwork = [this](MediationNetwork network) {
    _currentNetwork = network;
    OnPickValue();
  };
  _viewDropdown = page.CreateDropDown(OptionsOf(engine::EnumValues<AdsDebugModule::View>(), this, pickView), 0);
  _adTypeDropdown = page.CreateDropDown(OptionsOf(adTypes, this, pickAdType), 0);
  _networkDropdown = page.CreateDropDown(OptionsOf(networks, this, pickNetwork), 0);
  PickView();
}

void AdsDebugDropdowns::PickView() {
  // The index serves as the enum value, which holds while the views are numbered from 0 in the
  // order that EnumValues lists them.
  _currentView = static_cast<AdsDebugModule::View>(_viewDropdown->Value());
  _adTypeDropdown->Owner()->SetActive(_currentView == AdsDebugModule::View::AdTypes);
  _networkDropdown->Owner()->SetActive(_currentView == AdsDebugModule::View::Networks);
  OnPickValue();
}

AdsDebugTimers::AdsDebugTimers(AbstractDebugModule& page, Services::AdvertismentBannerController& bannerController,
                               Services::IMediationTestSuiteController& controller)
    : _bannerController(&bannerController),
      _mediationTestSuiteController(&controller),
      _cacheTimerLabel(page.CreateLabel("Cache timer:")),
      _bannerRotationTimerLabel(page.CreateLabel("Banner rotation timer:")) {
  // Each OnCache restarts the count that Update shows.
  controller.OnCache += {this, [this] { _lastCacheTime = std::chrono::system_clock::now(); }};
}

void AdsDebugTimers::Update() {
  // Shown over the repeat time and without decimals, such as 12/30 (active).
  const double seconds = (Moment(std::chrono::system_clock::now()) - _lastCacheTime).count();
  _cacheTimerLabel->SetText(Fixed(seconds, 0) + "/" + Fixed(_mediationTestSuiteController->CacheRepeateTime(), 0) +
                            (_mediationTestSuiteController->WaterfallState() ? " (active)" : " (not active)"));
  // The casts cut the fraction off: a timer of 12.9 shows as 12.
  _bannerRotationTimerLabel->SetText(_bannerController->RotationEnabled()
                                         ? engine::Concat(static_cast<int>(_bannerController->Timer()), "/",
                                                          static_cast<int>(_bannerController->BannerRotationTime))
                                         : "disabled");
}

// Keeps no object of its own: the actions are tied to the page, and the chosen mode lies in a
// static member of AdsDebugModule.
void AdsDebugCrosspromoIcon::CreateRows(AbstractDebugModule& page,
                                        Services::IMediationTestSuiteController& controller) {
  using Mode = AdsDebugModule::CrosspromoIconDebugMode;
  const auto pick = [](Mode mode) { AdsDebugModule::CurrentCrosspromoIconDebugMode = mode; };
  page.CreateSeparator("Crosspromo Icon");
  page.CreateDropDown(OptionsOf(engine::EnumValues<Mode>(), &page, pick), 0);
  page.CreateButton(
      "Show BigIcon",
      {&page, [ads = engine::Injected<Services::IMediationTestSuiteController>(&controller)] { ads->ShowBigIcon(); }});
}

}  // namespace Debug
