#pragma once

#include "engine/container/services.h"
#include "engine/toolkit2d/camera_anchor.h"

namespace App {
class DeviceInfo;
}
namespace Services {
enum class AdType : int;
class IAdBehavior;
class IAdsSettings;
}  // namespace Services

namespace UI {

/// Keeps what hangs on the camera anchor beside it clear of notches and system bars.
class SafeAreaAnchor : public engine::Component {
  REFLECTED(SafeAreaAnchor)
 public:
  virtual void Refresh();
  const engine::vec2& Offset() const { return _anchor->Offset(); }

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override;

  // What a safe area's offset adds to the authored one; pixels.
  virtual float GetOffsetX(const engine::ivec2& safeAreaOffset) const;
  virtual float GetOffsetY(const engine::ivec2& safeAreaOffset) const;

  engine::AnchorPoint Anchor() const { return _anchor->Anchor(); }

 private:
  engine::Injected<App::DeviceInfo> _deviceInfo;
  bool _offsetX = true;
  float _saveAreaMultiplierX = 1;
  bool _offsetY = true;
  float _saveAreaMultiplierY = 1;

  engine::Ref<engine::CameraAnchor> _anchor;
  engine::vec2 _startOffset{0};
  bool _initialized = false;
};

}  // namespace UI

namespace Common::Ui::Popup::Settings {

/// Makes room for an advertising banner at its edge, too.
class SettingsSafeAreaAnchor : public UI::SafeAreaAnchor {
  REFLECTED(SettingsSafeAreaAnchor)
 public:
  static constexpr float BannerOffset = 220;  // pixels

 protected:
  void OnEnable() override;
  void OnDisable() override;
  float GetOffsetY(const engine::ivec2& safeAreaOffset) const override;

 private:
  void ShowedHandler(const std::string& behavior, Services::AdType type, const std::string& tag);

  engine::Injected<Services::IAdBehavior> _adBehavior;
  engine::Optional<Services::IAdsSettings> _adsSettings;
};

}  // namespace Common::Ui::Popup::Settings
