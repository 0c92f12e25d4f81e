/*
 * Keeps the device's facts in static fields, so layout code can read them without holding a
 * DeviceInfo. The constructor fills in what stays the same, and Tick compares the rest with the
 * system each frame and raises events on a change. SafeAreaUtils works out the areas Tick stores
 * and turns the stored one into offsets for anchors.
 */
#include "app/device/device_info.h"

#include <algorithm>
#include <cmath>

#include "app/device/ios_bridges.h"
#include "engine/data/codecs.h"
#include "engine/toolkit2d/ui_camera.h"

namespace App {

using engine::AnchorPoint;
using engine::Rect;
using engine::Screen;

REFLECT(DeviceInfo, Service)
REFLECT(IPhoneXEditorPattern, Component)

namespace {

constexpr std::pair<DeviceAspectRatio, float> kRatios[] = {
    {DeviceAspectRatio::ratio_4x3, 4.0f / 3}, {DeviceAspectRatio::ratio_3x2, 1.5f},
    {DeviceAspectRatio::ratio_16x10, 1.6f},   {DeviceAspectRatio::ratio_16x9, 16.0f / 9},
    {DeviceAspectRatio::ratio_2x1, 2},        {DeviceAspectRatio::ratio_217x100, 2.17f}};

constexpr float kSmallestTablet = 6.9f;  // inches across

}  // namespace

DeviceInfo::DeviceInfo() {
  // The diagonal in inches decides: 2400 by 1080 pixels at 400 dpi is 6 by 2.7 inches, about 6.58
  // across, and so a phone.
  _realResolution = engine::vec2(Screen::DisplaySize());
  _deviceType =
      glm::length(_realResolution / Screen::Dpi()) > kSmallestTablet ? App::DeviceType::tablet : App::DeviceType::phone;
  _orientation = Screen::Orientation();
  _safeArea = _safeAreaRaw = {};
}

DeviceAspectRatio DeviceInfo::DeviceAspectRatio() {
  // The nearest known shape wins, however far off: 2400 by 1080 gives 2.22, which is closest to
  // 2.17.
  const auto distance = [](const auto& known) { return std::abs(DeviceAspectRatioRaw() - known.second); };
  return std::ranges::min_element(kRatios, {}, distance)->first;
}

float DeviceInfo::GetDeviceAspectRatioFloat() {
  return std::max(Screen::Width(), Screen::Height()) / std::min(Screen::Width(), Screen::Height());
}

float DeviceInfo::GetDeviceAspectRatioFloat(App::DeviceAspectRatio ratio) {
  for (const auto& [member, value] : kRatios) {
    if (member == ratio) return value;
  }
  return 0;
}

void DeviceInfo::Tick() {
  // Orientation goes first, because GetSafeAreaZone reads the stored one to choose its factors.
  if (const auto orientation = IosDevice::GetDeviceOrientation(); orientation != _orientation) {
    _orientation = orientation;
    OnScreenOrientationChange(_orientation);
  }
  if (const Rect area = SafeAreaUtils::GetSafeAreaZone(); area != _safeArea) {
    _safeArea = area;
    OnSafeAreaChange();
  }
  if (const Rect area = SafeAreaUtils::GetSafeAreaZoneRaw(); area != _safeAreaRaw) {
    _safeAreaRaw = area;
    OnSafeAreaChange();
  }
}

namespace SafeAreaUtils {

Rect GetSafeAreaZoneRaw() {
  Rect area = Screen::SafeArea();
  // Turns a distance from the bottom into one from the top: with a height of 1000, y 20 and height
  // 900 become y 80.
  area.y = Screen::Height() - area.y - area.height;
  return area;
}

Rect GetSafeAreaZone() {
  float left = 1, right = 1;
  if (DeviceInfo::ScreenOrientation() == engine::ScreenOrientation::LandscapeLeft) {
    left = SafeAreaUpScale, right = SafeAreaDownScale;
  } else if (DeviceInfo::ScreenOrientation() == engine::ScreenOrientation::LandscapeRight) {
    left = SafeAreaDownScale, right = SafeAreaUpScale;
  }
  const Rect raw = GetSafeAreaZoneRaw();
  const float rightInset = Screen::Width() - raw.x - raw.width;
  // With a width of 2000, insets of 100 on both sides and LandscapeLeft, the left keeps 90 and the
  // right 30, so the area starts at 90 and is 1880 wide.
  return {raw.x * left, raw.y, Screen::Width() - (raw.x * left + rightInset * right), raw.height};
}

engine::ivec2 GetCurrentOffset(const engine::CameraAnchor& anchor) {
  const engine::UiCamera* camera = anchor.GetUiCamera();
  if (!camera) return {0, 0};
  const Rect& safe = DeviceInfo::SafeArea();
  const float width = camera->ScreenExtents().width * 100;
  const float height = camera->ScreenExtents().height * 100;
  const int column = static_cast<int>(anchor.Anchor()) % 3;  // left, centre, right
  const int row = static_cast<int>(anchor.Anchor()) / 3;     // lower, middle, upper
  // Centre and middle stay at 0. Offsets point inwards, hence the minus signs for right and upper
  // anchors.
  engine::vec2 offset(0);
  if (column == 0) offset.x = std::nearbyint(safe.x / Screen::Width() * width);
  if (column == 2) offset.x = -std::nearbyint(width * (1 - (safe.x + safe.width) / Screen::Width()));
  if (row == 0) offset.y = std::nearbyint(height * (1 - (safe.y + safe.height) / Screen::Height()));
  if (row == 2) offset.y = -std::nearbyint(safe.y / Screen::Height() * height);
  return engine::ivec2(offset);
}

}  // namespace SafeAreaUtils

float EquationOfLine::GetY(float x) const {
  // Beyond the two points the line simply goes on. The points must differ in x, or this divides by
  // zero.
  return _point1.y + (x - _point1.x) * (_point2.y - _point1.y) / (_point2.x - _point1.x);
}

float EquationOfLine::GetY(float x, float minValue, float maxValue) const {
  // The limits may come in either order; std::clamp itself needs the smaller one first.
  return std::clamp(GetY(x), std::min(minValue, maxValue), std::max(minValue, maxValue));
}

}  // namespace App
