/*
 * Builds a scrolling list of ad zones with a title row for each ad type, and lets a tap load or
 * show a zone. Init clones the rows from prefabs once, and the two Refresh overloads then only
 * switch rows on or off and fit the content height to what is left. The buttons don't wait for
 * events: they read their zone again at each update and set colour and text from it.
 */
#include "debug/ads/ads_debug_panel.h"

#include "engine/canvas/canvas_controls.h"
#include "engine/canvas/canvas_rect.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/text.h"

namespace Debug {

REFLECT(AdsDebugPanelZoneButton, Component, _label, _image)
REFLECT(AdsDebugPanel, Component, _mediationTestSuiteController, _scrollRect, _adTypeTitlePrefab, _zoneButtonPrefab,
        Click)

void AdsDebugPanelZoneButton::Init(Services::AdType adType, std::shared_ptr<Services::IAdsZone> zone,
                                   Services::IMediationTestSuiteController* controller) {
  _adType = adType;
  _adsZone = std::move(zone);
  _mediationTestSuiteController = controller;
}

engine::Color AdsDebugPanelZoneButton::StateColor() const {
  // Tested first, so a zone that is both shown and loaded is blue, not green.
  if (_adsZone->IsShowed()) return {0.08f, 0.61f, 1, 1};
  // A loaded zone whose ad type state is false is not green: it falls through to orange or red,
  // and Click ignores a tap on it.
  if (_adsZone->IsLoaded() && _mediationTestSuiteController->GetAdTypeState(_adType)) return {0.57f, 1, 0.53f, 1};
  if (_adsZone->IsLoadingInProgress()) return {1, 0.51f, 0, 1};
  return {1, 0.32f, 0.38f, 1};
}

void AdsDebugPanelZoneButton::OnUpdate() {
  // Before Init has run there is no zone, and StateColor would dereference null.
  if (!_adsZone) return;
  _image->SetColor(StateColor());
  const auto data = _adsZone->ZoneData();
  _label->SetText("<size=36>" + engine::EnumName(data.Network()) + "</size>\n" + data.ZoneId());
}

void AdsDebugPanel::Init() {
  if (!_mediationTestSuiteController || _initiated) return;
  for (const auto& [adType, zones] : _mediationTestSuiteController->Init()) {
    // Set inside the loop, so an empty result leaves it false and the next call asks again. Once
    // there are rows, later calls return early and add no duplicates.
    _initiated = true;
    _adTypeTitles[adType] = AddRow(*_adTypeTitlePrefab);
    _adTypeTitles[adType]->GetInChildren<engine::Text>(true)->SetText(engine::EnumName(adType));
    for (const auto& zone : zones) {
      _zoneButtons[adType].push_back(AddRow(*_zoneButtonPrefab)->Get<AdsDebugPanelZoneButton>());
      _zoneButtons[adType].back()->Init(adType, zone, _mediationTestSuiteController.Get());
    }
  }
}

engine::SceneObject* AdsDebugPanel::AddRow(const engine::SceneObject& prefab) {
  engine::SceneObject* row = prefab.Clone(_scrollRect->Content().Owner());
  row->SetLocalScale(engine::vec3(1));
  row->SetActive(true);
  return row;
}

template <class Filter>
void AdsDebugPanel::ShowOnly(bool titles, Filter isShown) {
  constexpr float kRowHeight = 105;
  for (const auto& [adType, title] : _adTypeTitles) title->SetActive(titles);
  for (const auto& [adType, buttons] : _zoneButtons) {
    for (const auto& button : buttons) button->Owner()->SetActive(isShown(*button));
  }
  engine::CanvasRect& content = _scrollRect->Content();
  // Has to follow the switching above, because it counts the children that are now active, titles
  // included: 3 titles and 4 buttons give 7 rows, so a height of 7 * 105 = 735.
  const auto rows = std::ranges::count_if(content.Owner()->Children(), &engine::SceneObject::ActiveSelf);
  content.SetPreferredHeight(kRowHeight * static_cast<float>(rows));
}

void AdsDebugPanel::Refresh(Services::AdType adType) {
  ShowOnly(false, [=](const AdsDebugPanelZoneButton& button) { return button.AdType() == adType; });
}

void AdsDebugPanel::Refresh(Vantor::Mediation::MediationNetwork network) {
  ShowOnly(true,
           [=](const AdsDebugPanelZoneButton& button) { return button.AdsZone().ZoneData().Network() == network; });
}

void AdsDebugPanel::Click(engine::SceneObject* zoneButton) {
  const auto* button = zoneButton->Get<AdsDebugPanelZoneButton>();
  Services::IAdsZone& zone = button->AdsZone();
  // A shown banner is exempt, so a tap on it goes on to Show or Load below. A tap on another kind
  // of zone that is being shown does nothing.
  const bool fillsTheScreen = zone.IsShowed() && !dynamic_cast<Services::IBannerZone*>(&zone);
  if (!_mediationTestSuiteController->GetAdTypeState(button->AdType())) return;
  if (zone.IsLoadingInProgress() || fillsTheScreen) return;
  if (zone.IsLoaded()) return _mediationTestSuiteController->Show(button->AdType(), zone);
  _mediationTestSuiteController->SetWaterfallState(false);
  zone.Load();
}

}  // namespace Debug
