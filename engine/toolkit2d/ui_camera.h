#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/data/enumeration.h"
#include "engine/data/reflected.h"
#include "engine/objects/component.h"

namespace engine {

class Camera;

/// What a screen of another shape shows of a 2D layer: its whole width, its whole height, or all of it and more.
ENUM(AutoScale, FitWidth, FitHeight, FitVisible)

/// How a 2D camera fits some shapes of screens.
struct ResolutionOverride {
  REFLECTED_RECORD(ResolutionOverride)
  float narrowest = 0;  // width divided by height; 0: any
  float widest = 0;
  AutoScale autoScale = AutoScale::FitHeight;
};

/// Makes the camera on the same object look at a flat layer, drawn for one resolution and fitted to all others. Items
/// that it sees can be touched.
class UiCamera : public Component {
  REFLECTED(UiCamera)
 public:
  static constexpr float kPixelsPerUnit = 100;

  /// What it shows, in its own units, seen from its middle.
  Rect ScreenExtents() const;

  float ZoomFactor() const { return _zoomFactor; }
  void SetZoomFactor(float factor);
  const ivec2& NativeResolution() const { return _nativeResolution; }
  void SetNativeResolution(const ivec2& pixels);
  const std::vector<ResolutionOverride>& Overrides() const { return _overrides; }
  void SetOverrides(std::vector<ResolutionOverride> overrides);
  /// Of the override in force on this screen: the first that fits it.
  AutoScale CurrentAutoScale() const;
  void SetCurrentAutoScale(AutoScale autoScale);

  Camera* GetCamera() const { return _camera; }
  /// Whether its items feel fingers even while the 2D input is switched off.
  bool AlwaysTouchable() const { return _alwaysTouchable; }
  /// A point of the screen, in pixels, brought to this depth of the world.
  vec3 ScreenToWorld(const vec2& point, float worldZ) const;

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override;

 private:
  float Aspect() const;
  const ResolutionOverride* Current() const;
  void Refresh();

  ivec2 _nativeResolution{2048, 1536};  // pixels; 100 make a unit
  std::vector<ResolutionOverride> _overrides;
  bool _flat = true;              // false: it leaves the lens alone, and only lets the items in a 3D scene be touched
  float _zoomFactor = 1;          // 2: everything twice as big
  bool _alwaysTouchable = false;  // for what switches off the input of all others while it is open

  Camera* _camera = nullptr;
};

}  // namespace engine
