/*
 * Fits an orthographic camera to the current screen, for a layer drawn for one resolution, and
 * registers it for touches while it is enabled. The setters, OnEnable and the late update all end
 * in Refresh, which hands half the height of ScreenExtents to the lens. That height depends on the
 * override that Current picks for the screen's aspect, so a turned screen may change the rule as
 * well as the size.
 */
#include "engine/toolkit2d/ui_camera.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_touches.h"

namespace engine {

REFLECT(ResolutionOverride, void, narrowest, widest, autoScale)
REFLECT(UiCamera, Component, _nativeResolution, _overrides, _flat, _zoomFactor, _alwaysTouchable)

void UiCamera::OnCreate() {
  _camera = Get<Camera>();
  if (!_camera) LogWarning(DebugName(), " shows nothing: add an engine.Camera to its object");
}

void UiCamera::OnEnable() {
  // UiTouches reads GetCamera() without a check, so a component that has no camera must stay out
  // of its list.
  if (!_camera) return;
  Refresh();
  UiTouches::Current().Add(this);
}

void UiCamera::OnDisable() {
  UiTouches::Current().Remove(this);
}

// The screen may have been turned, or a tween may have zoomed.
void UiCamera::OnLateUpdate() {
  Refresh();
}

void UiCamera::SetZoomFactor(float factor) {
  _zoomFactor = factor;
  Refresh();
}

void UiCamera::SetNativeResolution(const ivec2& pixels) {
  _nativeResolution = pixels;
  Refresh();
}

void UiCamera::SetOverrides(std::vector<ResolutionOverride> overrides) {
  _overrides = std::move(overrides);
  Refresh();
}

AutoScale UiCamera::CurrentAutoScale() const {
  const ResolutionOverride* current = Current();
  return current ? current->autoScale : AutoScale::FitHeight;
}

void UiCamera::SetCurrentAutoScale(AutoScale autoScale) {
  const ResolutionOverride* current = Current();
  // With no fitting override, one is appended whose bounds are both 0. It fits any aspect, and
  // since none before it matched, Current finds it for this screen.
  ResolutionOverride& changed =
      current ? _overrides[static_cast<std::size_t>(current - _overrides.data())] : _overrides.emplace_back();
  changed.autoScale = autoScale;
  Refresh();
}

float UiCamera::Aspect() const {
  return Screen::Width() / std::max(Screen::Height(), 1.0f);
}

const ResolutionOverride* UiCamera::Current() const {
  const float aspect = Aspect();
  for (const ResolutionOverride& one : _overrides) {
    // Both bounds are inclusive and the first match wins, so a narrow range must stand before a
    // wider one that contains it.
    if ((one.narrowest <= 0 || aspect >= one.narrowest) && (one.widest <= 0 || aspect <= one.widest)) return &one;
  }
  return nullptr;
}

Rect UiCamera::ScreenExtents() const {
  const vec2 native = vec2(_nativeResolution) / kPixelsPerUnit;
  const float aspect = Aspect(), heightForWidth = native.x / aspect;
  const AutoScale scale = CurrentAutoScale();
  // The native 2048 by 1536 pixels are 20.48 by 15.36 units. At an aspect of 16:9, FitHeight gives
  // a height of 15.36, FitWidth 20.48 / 1.778 = 11.52, and FitVisible the larger, 15.36.
  float height = scale == AutoScale::FitHeight  ? native.y
                 : scale == AutoScale::FitWidth ? heightForWidth
                                                : std::max(native.y, heightForWidth);
  // Zoom divides what is seen: 2 halves both sides. The floor keeps a factor of zero or less from
  // dividing by zero or turning the extents over.
  height /= std::max(_zoomFactor, 0.001f);
  const float width = height * aspect;
  return {-width / 2, -height / 2, width, height};
}

vec3 UiCamera::ScreenToWorld(const vec2& point, float worldZ) const {
  const vec3 world = _camera->GetView().ScreenToWorld({point, worldZ - Owner()->Position().z});
  return {world.x, world.y, worldZ};
}

void UiCamera::Refresh() {
  if (!_camera || !_flat) return;
  _camera->SetOrthographic(true);
  _camera->SetHalfHeight(ScreenExtents().height / 2);
}

}  // namespace engine
