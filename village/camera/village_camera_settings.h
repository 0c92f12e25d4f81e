#pragma once

#include <vector>

#include "engine/core/curve.h"
#include "engine/data/enumeration.h"
#include "engine/objects/component.h"

namespace Village {

/// Markers in the scene; one coordinate of each counts.
struct MoveRestrictionPoints {
  REFLECTED_RECORD(MoveRestrictionPoints)
  using Marker = engine::Ref<engine::SceneObject>;

  Marker Left, Right;           // x: the borders of the camera's own position
  Marker Up, Down;              // y
  Marker ZPosition;             // z: where the camera is kept
  Marker DepthForMovement;      // z: what lies here stays under the finger
  Marker DepthForRestrictions;  // z: where the visible area is measured
};

ENUM(RotationStartZone, None = 0, Left = 1, Right = 2)

/// A strip along a border in which the camera turns, the more the nearer it comes.
struct RotationSettings {
  REFLECTED_RECORD(RotationSettings)

  bool IsPointInsideZone(float x) const { return x >= StartPoint && x <= StartPoint + Lenght; }
  /// When it hangs on these borders.
  bool IsPointInsideZone(float x, float leftBorder, float rightBorder) const;
  engine::vec3 GetRotation(const engine::vec3& defaultRotation, float positionX) const;

  RotationStartZone StartZone = RotationStartZone::None;
  float StartPoint = 0;  // its smallest x; worked out for a zone on a border
  float Lenght = 0;
  engine::vec3 MaxRotation{0};  // Euler angles at the border
  engine::Curve _curve;
};

/// What the camera may do in one of its three ranges of zoom.
struct VillageCameraSettings {
  REFLECTED_RECORD(VillageCameraSettings)

  /// Hangs the zones on their borders.
  void Initialize();

  float ZoomMaxFOV() const { return DefaultFov; }
  float ZoomMinFOV() const { return DefaultFov / _zoomMaxValue; }
  float MiddleYPoint() const;

  // Euler angles. Where both borders are 0 or not given, the zones lie at their start points.
  engine::vec3 GetRotation(const engine::vec3& currentCameraWorldPos, float leftBorder, float rightBorder) const;
  engine::vec3 GetRotation(const engine::vec3& currentCameraWorldPos, [[maybe_unused]] float zoom) const {
    return GetRotation(currentCameraWorldPos, 0, 0);
  }
  engine::vec3 GetRotation([[maybe_unused]] float zoom) const { return DefaultRotation; }

  bool MoveXActivated = true;
  bool MoveYActivated = true;
  bool ZoomActivated = true;
  float DefaultFov = 0;  // degrees: the widest of this range
  engine::vec3 DefaultRotation{0};
  float _zoomMaxValue = 3;  // the widest field of view divided by the narrowest
  std::vector<RotationSettings> RotationZones;
  MoveRestrictionPoints DefaultRestriction;
};

class VillageCameraSettingsHolder : public engine::Component {
  REFLECTED(VillageCameraSettingsHolder)
 public:
  VillageCameraSettings ZoommedCameraSettings;
  VillageCameraSettings DefaultCameraSettings;
  VillageCameraSettings OverviewCameraSettings;
};

}  // namespace Village
