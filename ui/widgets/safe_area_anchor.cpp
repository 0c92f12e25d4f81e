/*
 * Shifts a camera anchor by the safe area's offset, and in the settings variant also by the height
 * of a banner. The authored offset is read once at creation, and each refresh starts from it.
 * Refreshes come from changes of the safe area, from the anchor getting its camera, from enabling,
 * from the first late update and from a banner being shown.
 */
#include "ui/widgets/safe_area_anchor.h"

#include "app/device/device_info.h"
#include "engine/data/codecs.h"
#include "services/ads/i_ad_behavior.h"

namespace UI {

using engine::Action;

REFLECT(SafeAreaAnchor, Component, _deviceInfo, _offsetX, _saveAreaMultiplierX, _offsetY, _saveAreaMultiplierY)

void SafeAreaAnchor::OnCreate() {
  _anchor = Get<engine::CameraAnchor>();
  // Has to be read before the first Refresh; adding to the anchor's current offset instead would
  // pile up with each call.
  _startOffset = _anchor->Offset();
  Refresh();
}

void SafeAreaAnchor::OnEnable() {
  _deviceInfo->OnSafeAreaChange += Action{this, &SafeAreaAnchor::Refresh};
  _anchor->OnCameraSet += Action{this, &SafeAreaAnchor::Refresh};
  // Changes that came while it was disabled weren't heard.
  Refresh();
}

void SafeAreaAnchor::OnDisable() {
  _deviceInfo->OnSafeAreaChange -= Action{this, &SafeAreaAnchor::Refresh};
  if (_anchor) _anchor->OnCameraSet -= Action{this, &SafeAreaAnchor::Refresh};
}

/// The device knows its safe area from the first frame on.
void SafeAreaAnchor::OnLateUpdate() {
  // The exchange returns the old flag, so only the first late update refreshes.
  if (!std::exchange(_initialized, true)) Refresh();
}

void SafeAreaAnchor::Refresh() {
  // Without a camera nothing is set yet; OnCameraSet calls this again.
  if (!_anchor->GetUiCamera()) return;
  const engine::ivec2 offset = App::SafeAreaUtils::GetCurrentOffset(*_anchor);
  _anchor->SetOffset(_startOffset + engine::vec2(GetOffsetX(offset), GetOffsetY(offset)));
}

float SafeAreaAnchor::GetOffsetX(const engine::ivec2& safeAreaOffset) const {
  return _offsetX ? _saveAreaMultiplierX * static_cast<float>(safeAreaOffset.x) : 0;
}

float SafeAreaAnchor::GetOffsetY(const engine::ivec2& safeAreaOffset) const {
  return _offsetY ? _saveAreaMultiplierY * static_cast<float>(safeAreaOffset.y) : 0;
}

}  // namespace UI

namespace Common::Ui::Popup::Settings {

using engine::Action;
using engine::AnchorPoint;

REFLECT(SettingsSafeAreaAnchor, UI::SafeAreaAnchor, _adBehavior, _adsSettings)

void SettingsSafeAreaAnchor::OnEnable() {
  // The refresh in here already goes through the override of GetOffsetY, so a banner shown earlier
  // is counted.
  SafeAreaAnchor::OnEnable();
  _adBehavior->OnShowed += Action{this, &SettingsSafeAreaAnchor::ShowedHandler};
}

void SettingsSafeAreaAnchor::OnDisable() {
  SafeAreaAnchor::OnDisable();
  _adBehavior->OnShowed -= Action{this, &SettingsSafeAreaAnchor::ShowedHandler};
}

void SettingsSafeAreaAnchor::ShowedHandler(const std::string&, Services::AdType type, const std::string&) {
  if (type == Services::AdType::Banner) Refresh();
}

float SettingsSafeAreaAnchor::GetOffsetY(const engine::ivec2& safeAreaOffset) const {
  const float offset = SafeAreaAnchor::GetOffsetY(safeAreaOffset);
  if (!_adBehavior->IsAnyBannerShowed() || !_adsSettings) return offset;
  const bool top = _adsSettings->BannerPosition() == Services::BannerPosition::Top;
  // Relies on the order of AnchorPoint, with the lower points first and the upper ones last; those
  // between keep their offset. Under a top banner an upper anchor at -50 gets -270, and over a
  // bottom one a lower anchor at 30 gets 250.
  if (top && Anchor() >= AnchorPoint::UpperLeft) return offset - BannerOffset;
  if (!top && Anchor() <= AnchorPoint::LowerRight) return offset + BannerOffset;
  return offset;
}

}  // namespace Common::Ui::Popup::Settings
