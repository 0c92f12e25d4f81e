/*
 * Marks an object as dragged from press to release, and in each late update moves it back inside
 * the part of the screen it may occupy. The press sets the flag that both the per-frame drag hook
 * and the correction test. A correction first refreshes two sets of world edges, the item's and
 * the screen's, and then adds to the position whatever distance the item overlaps. Those edges are
 * kept in members, so the calculations are only right after both refreshes.
 */
#include "ui/touch/abstract_drag_item.h"

#include <algorithm>

#include "app/device/device_info.h"
#include "engine/data/codecs.h"
#include "engine/physics/collider.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_touches.h"
#include "services/ads/i_ad_behavior.h"

namespace UI {

using engine::vec3;
using Services::BannerPosition;

REFLECT(DragItemRestrictions, void, _center, _sizeCoef)
REFLECT(AbstractDragItem, AbstractToucheObject, _adBehavior, _adsSettings, _restrictions)

namespace {

constexpr float kBannerShare = 0.175f;  // of the screen's height

}  // namespace

void AbstractDragItem::OnCreate() {
  AbstractToucheObject::OnCreate();
  _dragItem = Get<engine::DragItem>();
}

void AbstractDragItem::OnDisable() {
  AbstractToucheObject::OnDisable();
  _isDrag = false;  // it won't hear of the finger's end
}

void AbstractDragItem::SetDragEnabled(bool enabled) {
  _isDragAvailable = enabled;
  Collider()->SetEnabled(enabled);
  _dragItem->SetEnabled(enabled);
}

void AbstractDragItem::Presed() {
  _isDrag = true;
  StartDrag();
}

void AbstractDragItem::Released() {
  // Has to come before the flag is cleared, because Restrict does nothing unless a drag runs.
  Restrict();  // it has followed the finger once more
  _isDrag = false;
  EndDrag();
}

void AbstractDragItem::OnUpdate() {
  if (_isDrag) OnDrag();
}

void AbstractDragItem::Restrict() {
  const DragItemRestrictionsMode mode = RestrictionsMode();
  // The game-wide mode is Disabled, so only a class that overrides RestrictionsMode gets past this
  // line.
  if (!_isDrag || IgnoreRestrictions() || mode == DragItemRestrictionsMode::Disabled) return;
  const engine::UiCamera* camera = engine::UiTouches::Current().CameraOf(*Owner());
  if (!camera) return;
  RecalculateBounds();
  RecalculateScreen(*camera);
  const bool allScreen = mode == DragItemRestrictionsMode::AllScreen;
  Owner()->SetPosition(Owner()->Position() +
                       (allScreen ? CalculateAllScreenRestrictions() : CalculateBannerRestrictions()));
}

engine::SceneObject* AbstractDragItem::DragCenter() const {
  return _restrictions._center ? _restrictions._center.Get() : Owner();
}

void AbstractDragItem::RecalculateBounds() {
  // A collider 2 wide with a coefficient of 0.5 gives a half width of 0.5, so only its middle part
  // counts against the edges.
  const vec3 half = Collider()->GetBounds().Size() / 2.0f * _restrictions._sizeCoef;
  vec3 center = DragCenter()->Position();
  const auto* box = dynamic_cast<const engine::BoxCollider*>(Collider());
  // A box may sit off its object's origin; a center chosen in the data already marks the middle
  // and takes no such shift.
  if (box && !_restrictions._center) center += box->Center();
  _dragItemBounds.Refresh(center.x - half.x, center.x + half.x, center.y - half.y, center.y + half.y);
}

void AbstractDragItem::RecalculateScreen(const engine::UiCamera& camera) {
  const engine::Rect seen = camera.ScreenExtents(), safe = App::SafeAreaUtils::GetSafeAreaZoneRaw();
  // World units per pixel: a view 20 wide on a screen of 2000 pixels gives 0.01.
  const engine::vec2 pixel = engine::vec2(seen.width, seen.height) / engine::vec2(engine::Screen::Size());
  const vec3 middle = camera.Owner()->Position();
  const float left = middle.x - seen.width / 2, top = middle.y + seen.height / 2;
  // The safe area's y counts down from the top. With a view 10 high around 0, 1000 pixels, y 50
  // and height 900, the top is 5 - 0.5 = 4.5 and the bottom 5 - 9.5 = -4.5.
  _screenBounds.Refresh(left + pixel.x * safe.x, left + pixel.x * (safe.x + safe.width),
                        top - pixel.y * (safe.y + safe.height), top - pixel.y * safe.y);
  if (!_adBehavior || !_adBehavior->IsAnyBannerShowed() || !_adsSettings) return;
  if (_adsSettings->BannerPosition() == BannerPosition::Top) {
    _screenBounds.Top -= kBannerShare * seen.height;
  } else {
    _screenBounds.Bottom += kBannerShare * seen.height;
  }
}

vec3 AbstractDragItem::CalculateAllScreenRestrictions() const {
  const DragItemBounds &item = _dragItemBounds, &screen = _screenBounds;
  // While the item fits, at most one term on an axis is above zero: an item from 4 to 6 on a
  // screen that ends at 5 gets -1.
  return {std::max(screen.Left - item.Left, 0.0f) - std::max(item.Right - screen.Right, 0.0f),
          std::max(screen.Bottom - item.Bottom, 0.0f) - std::max(item.Top - screen.Top, 0.0f), 0};
}

vec3 AbstractDragItem::CalculateBannerRestrictions() const {
  if (!_adBehavior || !_adBehavior->IsAnyBannerShowed() || !_adsSettings) return vec3(0);
  const bool top = _adsSettings->BannerPosition() == BannerPosition::Top;
  // Only the banner's edge pushes, and only away from it: a top edge at 4 under a limit of 3.25
  // gives -0.75, one at 3 gives 0.
  return {0,
          top ? std::min(_screenBounds.Top - _dragItemBounds.Top, 0.0f)
              : std::max(_screenBounds.Bottom - _dragItemBounds.Bottom, 0.0f),
          0};
}

}  // namespace UI
