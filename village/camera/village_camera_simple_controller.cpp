/*
 * Turns touches on the village into panning, pinch zoom and a short glide, and works out the
 * limits for the camera's zoom, place and rotation. OnUpdate hands one finger to Pan and two to
 * Pinch, and EndGesture makes a glide of the last pan steps. Limits are blended between the
 * default settings and those in _lerpSettings, by a share that GetLerpValue takes from the field
 * of view. Init has to run before the rest, as it fetches the camera, the settings and the visible
 * size that later sizes are compared with.
 */
#include "village/camera/village_camera_simple_controller.h"

#include <numeric>

#include "app/helpers/transform_extensions.h"
#include "app/saves/session_service.h"
#include "app/scenes/scene_cameras.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_item.h"
#include "engine/toolkit2d/ui_touches.h"
#include "engine/tween/tween.h"
#include "ui/popups/popup_manager.h"
#include "ui/touch/input_block_manager.h"
#include "village/props/interactable_object.h"

namespace Village {

using engine::Action;
using engine::Input;
using engine::Touch;
using engine::vec2;
using engine::vec3;

namespace {

constexpr float kSmallestZoomStep = 0.0001f;
constexpr float kSlowestGlide = 0.007324219f;  // of the visible width, in one step of a pan
constexpr float kGlideSeconds = 0.3f;
constexpr float kMagnetSeconds = 0.1f;
constexpr float kEdgeScrollFrom = 0.6f;  // of the way from the screen's middle to its side

float Clamp01(float value) {
  return std::clamp(value, 0.0f, 1.0f);
}

}  // namespace

REFLECT(VillageCameraSimpleController, Component, _sceneCameras, _interactableObjectsHolder, _sessionService,
        _popupManager, _magnetPercent, _backgroundUIItem, _dragScrollSpeed, _villageCameraSettingsHolder, SetInputState,
        ChangeZoomMax, ChangeZoomDefault, ChangeZoomMin, RememberDefault, RememberOverview)

void VillageCameraSimpleController::Init() {
  _camera = _sceneCameras->MainCamera().Camera();
  _zoommedCameraSettings = _villageCameraSettingsHolder->ZoommedCameraSettings;
  _defaultCameraSettings = _villageCameraSettingsHolder->DefaultCameraSettings;
  _overviewCameraSettings = _villageCameraSettingsHolder->OverviewCameraSettings;
  // Comes last, because measuring the visible area needs both the camera and the settings copied
  // above.
  _defaultDepthSize = _currentDepthSize = RecalculateCuttentDepthSize();
}

void VillageCameraSimpleController::OnEnable() {
  Init();
  for (const auto& prop : _interactableObjectsHolder->SceneObjects()) {
    prop->EventBus().Unsubscribe(this);  // from an earlier time that it was on
    prop->EventBus().Subscribe(this);
  }
  _backgroundUIItem->OnDown += Action{this, &VillageCameraSimpleController::Press};
  _backgroundUIItem->OnRelease += Action{this, &VillageCameraSimpleController::EndGesture};
  // Init has just copied the zones afresh from the holder, so their start points must be worked
  // out again after it.
  _defaultCameraSettings.Initialize();
  _overviewCameraSettings.Initialize();
  // Drops a press or pinch that was under way when it was last disabled.
  EndGesture();
}

void VillageCameraSimpleController::OnDisable() {
  if (!_backgroundUIItem) return;
  _backgroundUIItem->OnDown -= Action{this, &VillageCameraSimpleController::Press};
  _backgroundUIItem->OnRelease -= Action{this, &VillageCameraSimpleController::EndGesture};
}

void VillageCameraSimpleController::OnStart() {
  if (const App::CameraSaveData* saved = _sessionService->TryGetCameraData()) {
    // Everything is read from the saved view before it is cleared below, so it is restored once.
    _camera->Owner()->SetPosition(saved->Position);
    _camera->Owner()->SetRotation(saved->Rotation);
    _camera->SetFieldOfView(saved->Zoom);
    _lerpSettings = &_zoommedCameraSettings;
    _sessionService->ClearCameraData();
  }
  // Read after the restore, so a saved rotation counts as the initial one. GetNewRotationSettings
  // returns it while there is no _lerpSettings.
  _initialRotation = _camera->Owner()->EulerAngles();
}

void VillageCameraSimpleController::RememberDefault() {
  RememberView(_defaultCameraSettings);
  // The holder gets the view too, or the next Init would copy the old values back over it.
  RememberView(_villageCameraSettingsHolder->DefaultCameraSettings);
}

void VillageCameraSimpleController::RememberOverview() {
  RememberView(_overviewCameraSettings);
  RememberView(_villageCameraSettingsHolder->OverviewCameraSettings);
}

void VillageCameraSimpleController::RememberView(VillageCameraSettings& settings) const {
  settings.DefaultFov = _camera->FieldOfView();
  settings.DefaultRotation = _camera->Owner()->EulerAngles();
}

// Gestures.

void VillageCameraSimpleController::Press() {
  _pressed = true;
}

// Whoever flicks a toy means the toy: the village stays where it is when the finger lifts.
void VillageCameraSimpleController::StartDragHandler() {
  _somethingDragged = true;
  _velocityQueue.clear();
}

void VillageCameraSimpleController::Release() {
  // Emptied first, so that EndGesture starts no glide here, unlike when the background item itself
  // is released.
  _velocityQueue.clear();
  EndGesture();
}

void VillageCameraSimpleController::EndGesture() {
  _pressed = _isZooming = false;
  _zoomDelta.reset();
  // Besides meaning that there was no pan, an empty queue would make the average below divide by
  // 0.
  if (_velocityQueue.empty()) return;
  const vec3 velocity = CalcScrollVelocityPosition();
  if (glm::length(velocity) > MinVelocityForInertia()) MoveScrollInertia(velocity);
  _velocityQueue.clear();
}

void VillageCameraSimpleController::OnUpdate() {
  // Goes first, since it may begin or end the press that the rest of this frame depends on.
  FollowOtherFingers();
  // Forgetting the finger distance makes a pinch that resumes later start from a ratio of 1,
  // without a jump.
  if (!_inputState || _blockAnyInput || _somethingDragged) return _zoomDelta.reset();
  if (!_pressed) {
    _stateChangeRestrict = false;
    // The pull waits until nothing is pressed, and needs a zoom that had left the zone and is now
    // back in it.
    if (_wasOutsideMagnetZone && InsideMagnetZone()) Magnet();
    return;
  }
  const std::vector<Touch>& touches = Input::Touches();
  if (touches.size() >= 2) {
    // A finger that lifts begins no pinch, and in the next frame the first two are another pair.
    const bool ends = touches[0].HasEnded() || touches[1].HasEnded();
    if (Settings().ZoomActivated && (_zoomDelta || !ends)) {
      Pinch(glm::distance(touches[0].position, touches[1].position));
    }
    if (ends) _zoomDelta.reset();
  } else if (touches.size() == 1) {
    _zoomDelta.reset();
    // After a pinch, the finger that stays down doesn't pan until EndGesture clears _isZooming.
    if (!_isZooming) Pan(touches[0]);
  }
}

// Those that press no 2D item count as a press of the background: the wheel's two, which are wherever the pointer is,
// and one on the wish, which only takes taps.
void VillageCameraSimpleController::FollowOtherFingers() {
  const bool isOpen = UI::InputBlockManager::IsInputEnabled() && !_popupManager->IsAnyPopupExpected();
  if (isOpen) Input::AskForWheelPinch();
  const std::vector<Touch>& touches = Input::Touches();
  if (touches.empty()) return;
  const Touch& touch = touches[0];
  // A finger on a 2D item is left to that item's own events; the background has its handlers from
  // OnEnable.
  if (!touch.fromWheel && engine::UiTouches::Current().PressedItem()) return;
  if (touch.phase == engine::TouchPhase::Began && (touch.fromWheel || isOpen)) Press();
  // Not tied to isOpen, so a popup that opens in mid-gesture can't leave the press stuck.
  if (touch.HasEnded()) Release();
}

void VillageCameraSimpleController::Pinch(float fingerDistance) {
  _isZooming = true;
  if (fingerDistance <= 0) return;  // two fingers on one pixel tell no ratio
  // Fingers that spread from 200 to 250 pixels give 0.8, a narrower field of view. The first frame
  // of a pinch has no earlier distance and gives 1, which changes nothing.
  const float multiplier = _zoomDelta.value_or(fingerDistance) / fingerDistance;
  if (std::abs(multiplier - 1) > kSmallestZoomStep) UpdateCameraZoom(multiplier);
  // The visible size depends on the field of view, so it is measured after the zoom;
  // AdditionalMoveDelta reads it.
  _currentDepthSize = RecalculateCuttentDepthSize();
  MoveCameraByZero();
  // Stored even when the step was too small to apply, so the next ratio is taken against this
  // frame.
  _zoomDelta = fingerDistance;
  if (!InsideMagnetZone()) _wasOutsideMagnetZone = true;
}

void VillageCameraSimpleController::Pan(const Touch& touch) {
  const VillageCameraSettings& settings = Settings();
  if (!settings.MoveXActivated && !settings.MoveYActivated) return;
  if (touch.phase != engine::TouchPhase::Moved) return;
  const float depth = DepthForMovement();
  // The flags become 1 or 0 and cancel the axis that is switched off.
  const vec3 axes(settings.MoveXActivated, settings.MoveYActivated, 0);
  // Old point minus new: if the finger moves from x 4 to 4.5 at that depth, the camera goes by
  // -0.5, and the scene stays under the finger.
  const vec3 delta = (PointAt(touch.position - touch.delta, depth) - PointAt(touch.position, depth)) * axes;
  // Steps of zero are queued too, so a finger that slows down before it lifts lowers the average.
  _velocityQueue.push_back(delta);
  if (_velocityQueue.size() > VelocityPointsCount) _velocityQueue.erase(_velocityQueue.begin());
  if (delta != vec3(0)) MoveCameraByDelta(delta);
}

float VillageCameraSimpleController::MinVelocityForInertia() const {
  // With a visible width of 20, an average step must be longer than about 0.15 to start a glide.
  return _currentDepthSize.x * kSlowestGlide;
}

vec3 VillageCameraSimpleController::CalcScrollVelocityPosition() const {
  // The mean step, not a speed per second: 0.3, 0.2 and 0.1 give 0.2.
  return std::accumulate(_velocityQueue.begin(), _velocityQueue.end(), vec3(0)) / float(_velocityQueue.size());
}

void VillageCameraSimpleController::MoveScrollInertia(const vec3& velocity) {
  const auto step = [this](const vec3& delta) { MoveCameraByDelta(delta); };
  // The tweened value is itself the step to move by, and it shrinks to nothing: a glide that
  // begins with steps of 0.2 is down to 0.1 halfway.
  engine::Tween::Value(
      this, [velocity] { return velocity; }, step, vec3(0), kGlideSeconds)
      .SetEase(engine::Ease::Linear);
}

void VillageCameraSimpleController::PositionChange(const vec3& newPos) {
  const float distance = glm::distance(_camera->Owner()->Position(), newPos);
  const vec2 middle(engine::Screen::Size() / 2);
  const vec3 center = PointAt(middle, distance), side = PointAt({0, middle.y}, distance);
  // How far the point is from the middle of the view, as a part of half the width. Height counts
  // in the distance, while the direction below comes from x alone.
  const float ratio = glm::distance(newPos, center) / glm::distance(center, side);
  // Written as a negation so that it also returns when the ratio is 0 / 0, as for a point at the
  // camera itself.
  if (!(ratio > kEdgeScrollFrom)) return;
  const float speed = newPos.x >= center.x ? _dragScrollSpeed : -_dragScrollSpeed;
  // At a ratio of 0.8, a speed of 10 and a frame of 0.02 seconds, the camera moves 0.04.
  MoveCameraByDelta({engine::Time::Delta() * (ratio - kEdgeScrollFrom) * speed, 0, 0});
}

// Zoom.

void VillageCameraSimpleController::ChangeZoom(float fov) {
  UpdateCameraZoom(fov / _camera->FieldOfView());
  _currentDepthSize = RecalculateCuttentDepthSize();
  MoveCameraByZero();
}

bool VillageCameraSimpleController::BlendsWider() const {
  // True when the other range starts where the default one ends, or beyond: with a default of 20
  // to 60 degrees, 60 to 90 is wider, and 10 to 20 is closer in the sense of BlendsCloser.
  return _lerpSettings && _defaultCameraSettings.DefaultFov <= _lerpSettings->ZoomMinFOV();
}

bool VillageCameraSimpleController::BlendsCloser() const {
  return _lerpSettings && _lerpSettings->DefaultFov <= _defaultCameraSettings.ZoomMinFOV();
}

float VillageCameraSimpleController::GetLerpValue(float fov) const {
  // With those ranges, 75 degrees gives 0.5 on the wider side and 15 gives 0.5 on the closer one.
  // Inside the default range the share is negative, which is why its users clamp it. Equal ends
  // give 0 instead of a division by 0.
  const auto share = [fov](float from, float to) { return from != to ? (fov - from) / (to - from) : 0; };
  if (BlendsWider()) return share(_defaultCameraSettings.DefaultFov, _lerpSettings->DefaultFov);
  if (BlendsCloser()) return share(_defaultCameraSettings.ZoomMinFOV(), _lerpSettings->ZoomMinFOV());
  return 0;
}

float VillageCameraSimpleController::UpdateZoomClamped(float currentFov, float multiplier) const {
  const float fov = UpdateZoomUnclamped(currentFov, multiplier), narrowest = _defaultCameraSettings.ZoomMinFOV();
  // With a closer range of 10 to 20 the view stays within it; with a wider one of 60 to 90 it
  // stops at 60, where that range begins.
  if (BlendsCloser()) return glm::clamp(fov, _lerpSettings->ZoomMinFOV(), narrowest);
  if (BlendsWider()) return glm::clamp(fov, narrowest, _lerpSettings->ZoomMinFOV());
  return glm::clamp(fov, narrowest, _defaultCameraSettings.DefaultFov);
}

bool VillageCameraSimpleController::InsideMagnetZone() const {
  const float fov = _camera->FieldOfView();
  const float widest = _defaultCameraSettings.DefaultFov, narrowest = _defaultCameraSettings.ZoomMinFOV();
  // With 20 to 60 degrees and a _magnetPercent of 0.1 the reach is 4, so 23 and 57 are inside and
  // 40 is not.
  const float reach = _magnetPercent * (widest - narrowest);
  return std::abs(fov - narrowest) < reach || std::abs(fov - widest) < reach;
}

// It always pulls inwards, even when the wider end is nearer.
void VillageCameraSimpleController::Magnet() {
  const float widest = _defaultCameraSettings.DefaultFov;
  // From 62 degrees it goes to 60, from 58 to 20. With a time given, the first argument is a field
  // of view; in the calls without one it is a ratio.
  UpdateCameraZoom(_camera->FieldOfView() > widest ? widest : _defaultCameraSettings.ZoomMinFOV(), kMagnetSeconds);
}

// Borders and rotation.

vec3 VillageCameraSimpleController::PointAt(const vec2& screenPoint, float distance) const {
  return App::CameraHelpers::GetPerspectivePosition(*_camera, screenPoint, distance);
}

vec3 VillageCameraSimpleController::Blended(MoveRestrictionPoints::Marker MoveRestrictionPoints::*marker,
                                            float lerpValue) const {
  // A share of 0 gives the default marker and 1 that of Settings(). The whole position is mixed,
  // and callers take the one coordinate that counts for the marker.
  return glm::mix((_defaultCameraSettings.DefaultRestriction.*marker)->Position(),
                  (Settings().DefaultRestriction.*marker)->Position(), Clamp01(lerpValue));
}

float VillageCameraSimpleController::DepthForMovement() const {
  // Turns the marker's z into a distance from the camera: a marker at 12 and a camera at -10 give
  // 22.
  return Blended(&MoveRestrictionPoints::DepthForMovement, GetLerpValue(_camera->FieldOfView())).z -
         _camera->Owner()->Position().z;
}

float VillageCameraSimpleController::DepthForRestriction() const {
  return Blended(&MoveRestrictionPoints::DepthForRestrictions, GetLerpValue(_camera->FieldOfView())).z -
         _camera->Owner()->Position().z;
}

vec2 VillageCameraSimpleController::RecalculateCuttentDepthSize() const {
  const float depth = DepthForRestriction();
  // From the lower left corner of the screen to the upper right, at the depth where the borders
  // are measured.
  return vec2(PointAt(vec2(engine::Screen::Size()), depth) - PointAt(vec2(0), depth));
}

vec2 VillageCameraSimpleController::AdditionalMoveDelta() const {
  // What a closer view leaves free on each side: if the visible width falls from 20 to 12, the
  // camera may go 4 further and still show nothing new.
  return _lerpSettings == &_overviewCameraSettings ? vec2(0) : (_defaultDepthSize - _currentDepthSize) / 2.0f;
}

vec3 VillageCameraSimpleController::CheckBorders(vec3 newPosition, vec2 additionalMoveDelta, float lerpValue) const {
  using Points = MoveRestrictionPoints;
  // A view larger than the default one gives negative room, which counts as none, so the borders
  // don't move inwards.
  const vec2 more = glm::max(additionalMoveDelta, 0.0f);
  if (Settings().MoveXActivated) {
    // Borders at -10 and 10 with 4 to spare let the camera go from -14 to 14.
    newPosition.x = glm::clamp(newPosition.x, Blended(&Points::Left, lerpValue).x - more.x,
                               Blended(&Points::Right, lerpValue).x + more.x);
  }
  // The lower side gets no extra room, so the upper one gets both shares: markers at 2 and 6 with
  // 2 to spare allow 2 to 10.
  if (Settings().MoveYActivated) {
    // Never lower than its marker, however close the view: the ground is there.
    newPosition.y =
        glm::clamp(newPosition.y, Blended(&Points::Down, lerpValue).y, Blended(&Points::Up, lerpValue).y + 2 * more.y);
  } else if (_lerpSettings) {
    // Where the camera can't move up or down, its height follows the zoom between the middles of
    // the two ranges.
    newPosition.y = glm::mix(_defaultCameraSettings.MiddleYPoint(), _lerpSettings->MiddleYPoint(), Clamp01(lerpValue));
  }
  newPosition.z = Blended(&Points::ZPosition, lerpValue).z;
  return newPosition;
}

vec3 VillageCameraSimpleController::GetNewRotationSettings(const vec3& pos, float lerpValue) const {
  if (!_lerpSettings) return _initialRotation;
  // The zones are looked up against the blended borders, so they move along with the zoom. Two
  // borders of exactly 0 would be taken as none given.
  const float left = Blended(&MoveRestrictionPoints::Left, lerpValue).x;
  const float right = Blended(&MoveRestrictionPoints::Right, lerpValue).x;
  return glm::mix(_defaultCameraSettings.GetRotation(pos, left, right), _lerpSettings->GetRotation(pos, left, right),
                  Clamp01(lerpValue));
}

}  // namespace Village
