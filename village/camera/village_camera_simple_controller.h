#pragma once

#include <optional>
#include <vector>

#include "engine/container/services.h"
#include "village/camera/village_camera_settings.h"
#include "village/props/prop_events.h"

namespace App {
class SceneCameras;
class SessionService;
}  // namespace App
namespace UI {
class PopupManager;
}
namespace engine {
class UiItem;
struct Touch;
}  // namespace engine

namespace Village {

class IInteractableObjectsHolder;

/// The child's hold on the village's camera: one finger pans and lets it glide, two fingers zoom, and a prop that is
/// dragged to the screen's side takes it along. A pinch that leaves the default range of zoom blends borders and
/// rotation towards the close-up or the overview. This class reads the gestures and knows the limits.
class VillageCameraSimpleController : public engine::Component,
                                      public IStartDragHandler,
                                      public IEndDragHandler,
                                      public IPressHandler,
                                      public IReleaseHandler,
                                      public IPositionChangeHandler {
  REFLECTED(VillageCameraSimpleController)
 public:
  static constexpr std::size_t VelocityPointsCount = 5;

  void Init();
  /// Off, it ignores fingers, but still glides and follows a dragged prop.
  void SetInputState(bool state) { _inputState = state; }
  // As one step of a pinch towards the closest, the default and the widest view.
  void ChangeZoomMax() { ChangeZoom(_zoommedCameraSettings.ZoomMinFOV()); }
  void ChangeZoomDefault() { ChangeZoom(_defaultCameraSettings.DefaultFov); }
  void ChangeZoomMin() { ChangeZoom(_overviewCameraSettings.DefaultFov); }

  // For whoever sets the village up: the camera's present field of view and rotation become those of that range.
  void RememberDefault();
  void RememberOverview();

  // From the props.
  void StartDragHandler() override;
  void EndDragHandler() override { _somethingDragged = false; }
  void Press() override;
  void Release() override;
  void PositionChange(const engine::vec3& newPos) override;

  /// Multiplies the field of view.
  virtual void UpdateCameraZoom(float multiplier) = 0;
  virtual void UpdateCameraZoom(float targetFOV, float time) = 0;
  virtual void MoveCameraByDelta(const engine::vec3& delta) = 0;
  /// Back inside the borders, which a zoom has moved.
  virtual void MoveCameraByZero() = 0;

 protected:
  void OnEnable() override;
  void OnStart() override;
  void OnUpdate() override;
  void OnDisable() override;

  /// Those that govern input now.
  const VillageCameraSettings& Settings() const { return _lerpSettings ? *_lerpSettings : _defaultCameraSettings; }
  /// How far a field of view lies towards the blend target; it may be outside 0 to 1.
  float GetLerpValue(float fov) const;
  // Metres from the camera.
  float DepthForMovement() const;
  float DepthForRestriction() const;
  /// Width and height of the visible area.
  engine::vec2 RecalculateCuttentDepthSize() const;
  /// How much further it may go while zoomed in, so that the same edges can be seen.
  engine::vec2 AdditionalMoveDelta() const;
  engine::vec3 CheckBorders(engine::vec3 newPosition, engine::vec2 additionalMoveDelta, float lerpValue) const;
  /// Euler angles.
  engine::vec3 GetNewRotationSettings(const engine::vec3& pos, float lerpValue) const;
  float UpdateZoomClamped(float currentFov, float multiplier) const;
  static float UpdateZoomUnclamped(float currentFov, float multiplier) { return currentFov * multiplier; }

  engine::Ref<engine::Camera> _camera;
  VillageCameraSettings _zoommedCameraSettings, _defaultCameraSettings, _overviewCameraSettings;
  const VillageCameraSettings* _lerpSettings = nullptr;  // the blend target: none, the close-up or the overview
  bool _stateChangeRestrict = false;                     // this gesture has chosen its blend target
  bool _blockAnyInput = false;
  bool _wasOutsideMagnetZone = false;
  engine::vec2 _currentDepthSize{0};

 private:
  void ChangeZoom(float fov);
  void RememberView(VillageCameraSettings& settings) const;
  void EndGesture();
  void FollowOtherFingers();
  void Pinch(float fingerDistance);
  void Pan(const engine::Touch& touch);
  float MinVelocityForInertia() const;
  engine::vec3 CalcScrollVelocityPosition() const;
  void MoveScrollInertia(const engine::vec3& velocity);
  bool InsideMagnetZone() const;
  void Magnet();

  bool BlendsWider() const;
  bool BlendsCloser() const;
  /// Where a marker is between the default settings and the blend target.
  engine::vec3 Blended(MoveRestrictionPoints::Marker MoveRestrictionPoints::*marker, float lerpValue) const;
  engine::vec3 PointAt(const engine::vec2& screenPoint, float distance) const;

  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Injected<IInteractableObjectsHolder> _interactableObjectsHolder;
  engine::Injected<App::SessionService> _sessionService;
  engine::Injected<UI::PopupManager> _popupManager;
  float _magnetPercent = 0.3f;                    // of the default range of zoom, on each side of its two ends
  engine::Ref<engine::UiItem> _backgroundUIItem;  // behind everything else that can be touched
  float _dragScrollSpeed = 5;
  engine::Ref<VillageCameraSettingsHolder> _villageCameraSettingsHolder;

  std::vector<engine::vec3> _velocityQueue;  // the last steps of a pan
  std::optional<float> _zoomDelta;           // pixels between the fingers, a frame ago
  engine::vec2 _defaultDepthSize{0};
  engine::vec3 _initialRotation{0};
  bool _isZooming = false;
  bool _pressed = false;
  bool _somethingDragged = false;
  bool _inputState = true;
};

}  // namespace Village
