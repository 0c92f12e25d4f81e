#pragma once

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/data/enumeration.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/camera_anchor.h"

namespace App {

ENUM(DeviceType, none = 0, phone = 1, tablet = 2)

/// The usual shapes of screens, long side by short side.
ENUM(DeviceAspectRatio, none = 0, ratio_4x3 = 1, ratio_3x2 = 2, ratio_16x10 = 3, ratio_16x9 = 4, ratio_2x1 = 5,
     ratio_217x100 = 6)

/// What the layout needs to know of the device: some facts taken once, and what changes as it is turned or its
/// window is resized.
class DeviceInfo : public engine::Service, public engine::ITickable {
  REFLECTED(DeviceInfo)
 public:
  using Interfaces = engine::Contracts<engine::ITickable>;

  DeviceInfo();
  void Tick() override;

  engine::Event<engine::ScreenOrientation> OnScreenOrientationChange;
  engine::Event<> OnSafeAreaChange;

  static App::DeviceType DeviceType() { return _deviceType; }
  /// Of the display: a window may grow to that size.
  static engine::vec2 RealResolution() { return _realResolution; }
  static bool IsIphoneX() { return false; }
  /// 0 says that the system is not Android.
  static int AndroidApiLevel() { return 0; }
  // Of the window as it is now.
  static float DeviceAspectRatioRaw() { return GetDeviceAspectRatioFloat(); }
  static App::DeviceAspectRatio DeviceAspectRatio();
  static engine::ScreenOrientation ScreenOrientation() { return _orientation; }
  // Pixels, from the upper left corner; empty until the first frame.
  static const engine::Rect& SafeAreaRaw() { return _safeAreaRaw; }
  static const engine::Rect& SafeArea() { return _safeArea; }

  static float GetDeviceAspectRatioFloat();
  static float GetDeviceAspectRatioFloat(App::DeviceAspectRatio ratio);

 private:
  inline static App::DeviceType _deviceType = App::DeviceType::none;
  inline static engine::vec2 _realResolution{0};
  inline static engine::ScreenOrientation _orientation = engine::ScreenOrientation::Unknown;
  inline static engine::Rect _safeAreaRaw;
  inline static engine::Rect _safeArea;
};

/// Marks where a scene shows an iPhone's notch to its author; it does nothing in play.
class IPhoneXEditorPattern : public engine::Component {
  REFLECTED(IPhoneXEditorPattern)
};

namespace SafeAreaUtils {

// A notch takes less room on its other side: how much of each side's inset is kept when the device lies on its side.
inline constexpr float SafeAreaUpScale = 0.9f;
inline constexpr float SafeAreaDownScale = 0.3f;

/// What notches and system bars leave free, from the upper left corner.
engine::Rect GetSafeAreaZoneRaw();
engine::Rect GetSafeAreaZone();
/// Moves an anchor of a 2D camera inside the safe area; pixels of its layer.
engine::ivec2 GetCurrentOffset(const engine::CameraAnchor& anchor);

}  // namespace SafeAreaUtils

/// The line through two points, to map a measure of the screen to a place.
class EquationOfLine {
 public:
  EquationOfLine(const engine::vec2& point1, const engine::vec2& point2) : _point1(point1), _point2(point2) {}
  float GetY(float x) const;
  float GetY(float x, float minValue, float maxValue) const;

 private:
  engine::vec2 _point1, _point2;
};

}  // namespace App
