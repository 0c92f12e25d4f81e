/*
 * Works out how the camera is turned near the borders of the village. Initialize places the border
 * zones from the scene's markers and must run before rotations are asked for; GetRotation then
 * finds the zone around the camera's x and lets it blend from the default rotation to its own.
 */
#include "village/camera/village_camera_settings.h"

#include "engine/data/codecs.h"

namespace Village {

using engine::vec3;

REFLECT(MoveRestrictionPoints, void, Left, Right, Up, Down, ZPosition, DepthForMovement, DepthForRestrictions)
REFLECT(RotationSettings, void, StartZone, StartPoint, Lenght, MaxRotation, _curve)
REFLECT(VillageCameraSettings, void, MoveXActivated, MoveYActivated, ZoomActivated, DefaultFov, DefaultRotation,
        _zoomMaxValue, RotationZones, DefaultRestriction)
REFLECT(VillageCameraSettingsHolder, Component, ZoommedCameraSettings, DefaultCameraSettings, OverviewCameraSettings)

bool RotationSettings::IsPointInsideZone(float x, float leftBorder, float rightBorder) const {
  if (StartZone == RotationStartZone::Left) return x >= leftBorder && x <= leftBorder + Lenght;
  if (StartZone == RotationStartZone::Right) return x >= rightBorder - Lenght && x <= rightBorder;
  return false;
}

vec3 RotationSettings::GetRotation(const vec3& defaultRotation, float positionX) const {
  const float along = Lenght > 0 ? (positionX - StartPoint) / Lenght : 0;
  // Nearness to the border, for either side: a left zone from -10 with length 4 gives 0.75 at x
  // -9, and so does a right zone from 6 at x 9.
  const float towardsBorder = StartZone == RotationStartZone::Left ? 1 - along : along;
  // The angles are mixed number by number, so 350 to 10 passes through 180.
  return glm::mix(defaultRotation, MaxRotation, std::clamp(_curve(towardsBorder), 0.0f, 1.0f));
}

void VillageCameraSettings::Initialize() {
  for (RotationSettings& zone : RotationZones) {
    if (zone.StartZone == RotationStartZone::Left) {
      zone.StartPoint = DefaultRestriction.Left->Position().x;
    } else if (zone.StartZone == RotationStartZone::Right) {
      // A right border at 10 and a length of 4 give a start at 6. Zones on no border keep the
      // start they were given.
      zone.StartPoint = DefaultRestriction.Right->Position().x - zone.Lenght;
    }
  }
}

float VillageCameraSettings::MiddleYPoint() const {
  return (DefaultRestriction.Down->Position().y + DefaultRestriction.Up->Position().y) / 2;
}

vec3 VillageCameraSettings::GetRotation(const vec3& currentCameraWorldPos, float leftBorder, float rightBorder) const {
  const float x = currentCameraWorldPos.x;
  const bool onBorders = leftBorder != 0 || rightBorder != 0;
  // Where zones overlap, the first in the list wins.
  for (const RotationSettings& zone : RotationZones) {
    if (onBorders ? zone.IsPointInsideZone(x, leftBorder, rightBorder) : zone.IsPointInsideZone(x)) {
      return zone.GetRotation(DefaultRotation, x);
    }
  }
  return DefaultRotation;
}

}  // namespace Village
