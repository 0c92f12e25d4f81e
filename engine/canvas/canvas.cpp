/*
 * Lays out a tree of rects and sends touches to what lies in it. LayOut sizes the root to the
 * camera's view; Arrange then goes down from parent to child, places rects, numbers the renderers
 * and collects touchable images in _images. At searches that list, so touches meet the layout as
 * LayOut last left it. One press at a time is kept in _press, from its beginning until its finger
 * lifts or vanishes.
 */
#include "engine/canvas/canvas.h"

#include "engine/canvas/canvas_controls.h"
#include "engine/canvas/canvas_rect.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/mask_area.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/input.h"
#include "engine/toolkit2d/ui_camera.h"

namespace engine {

REFLECT(Canvas, Component, _camera)

namespace {

constexpr float kDragThreshold = 12;  // pixels; a finger that went further scrolls and no longer clicks
constexpr float kPixelsPerNotch = 60;

// May still hold canvases that are switched off: OnDisable leaves them in, and Shown drops them
// when it is next called.
std::vector<Ref<Canvas>> shownCanvases;

}  // namespace

vec3 Canvas::ToWorld(const vec2& screenPoint) const {
  return _camera->ScreenToWorld(screenPoint, Owner()->Position().z);
}

// The images are in drawing order, so the search runs backwards to meet the topmost first. That
// first hit decides: if neither it nor its parents have a T, the result is null, even if an image
// below has one.
template <class T>
T* Canvas::At(const vec2& screenPoint) const {
  const vec3 point = ToWorld(screenPoint);
  for (auto image = _images.rbegin(); image != _images.rend(); ++image) {
    if (!image->rect || !image->rect->IsRunning() || !image->rect->Contains(point)) continue;
    // Only the innermost scroll view is tested; what has scrolled out of it cannot be touched.
    if (image->clippedBy && !image->clippedBy->Get<CanvasRect>()->Contains(point)) continue;
    return image->rect->Owner()->GetInParents<T>();
  }
  return nullptr;
}

std::vector<Ref<Canvas>> Canvas::Shown() {
  std::erase_if(shownCanvases, [](const Ref<Canvas>& canvas) { return !canvas || !canvas->IsRunning(); });
  return shownCanvases;
}

bool Canvas::Shields(const vec2& screenPoint) const {
  return At<CanvasRect>(screenPoint) != nullptr;
}

int Canvas::ShieldOrder() const {
  return _camera->GetCamera()->Order();
}

void Canvas::OnEnable() {
  Raise();
  // A canvas switched off and on again between two calls of Shown is still listed and must not be
  // added twice.
  if (std::ranges::count(shownCanvases, this, &Ref<Canvas>::Get) == 0) shownCanvases.emplace_back(this);
}

void Canvas::ReadTouches() {
  if (const float notches = Input::MouseWheel(); notches != 0 && TopmostAt(Input::MousePosition()) == this) {
    if (auto* scroll = At<CanvasScrollView>(Input::MousePosition())) {
      scroll->SetOffset(scroll->Offset() - notches * kPixelsPerNotch);
    }
  }
  const std::vector<Touch> touches = TouchShield::Touches();
  // A finger that is gone without an end would otherwise hold the press and keep new ones from
  // starting.
  if (_press && std::ranges::count(touches, _press->finger, &Touch::finger) == 0) _press.reset();
  for (const Touch& touch : touches) Follow(touch);
}

void Canvas::Follow(const Touch& touch) {
  if (touch.fromWheel) return;
  // In the canvas's own units, so the drag threshold does not depend on the camera's scale.
  const vec2 point(Owner()->ToLocal(ToWorld(touch.position)));
  if (touch.phase == TouchPhase::Began && !_press && TopmostAt(touch.position) == this) {
    _press = Press{touch.finger, At<CanvasButton>(touch.position), At<CanvasScrollView>(touch.position), point, point};
  }
  if (!_press || _press->finger != touch.finger) return;

  // Without a button the view scrolls at once, otherwise only beyond the threshold. Until then
  // last stays at the start, so the first drag makes up the whole way, say 14 pixels. Clearing the
  // button turns the rest of the press into a drag, even if the finger comes back.
  if (_press->scroll && (!_press->button || glm::distance(point, _press->from) > kDragThreshold)) {
    _press->button = nullptr;
    _press->scroll->Drag(point - std::exchange(_press->last, point));
  }
  if (!touch.HasEnded()) return;
  const Ref<CanvasButton> button = _press->button;
  // Cleared before the click, so that whatever the click sets off finds no press under way.
  _press.reset();
  // Clicks only if the finger lifts over the button it went down on.
  if (touch.phase == TouchPhase::Ended && button && button.Get() == At<CanvasButton>(touch.position)) button->Click();
}

void Canvas::LayOut() {
  const Rect extents = _camera->ScreenExtents();
  const vec2 size = vec2(extents.width, extents.height) * UiCamera::kPixelsPerUnit;
  // Makes one local unit one canvas pixel; the size above is in the same unit.
  Owner()->SetLocalScale(vec3(1 / UiCamera::kPixelsPerUnit));
  Get<CanvasRect>()->Place({-size.x / 2, -size.y / 2, size.x, size.y});
  // Arrange only appends, so the list of the last layout has to go first.
  _images.clear();
  int order = 0;
  Arrange(*Owner(), nullptr, order);
}

void Canvas::OnDisable() {
  Lower();
  _press.reset();
  _images.clear();
}

void Canvas::Arrange(SceneObject& object, CanvasScrollView* clippedBy, int& order) {
  object.SetLayer(Owner()->Layer());
  if (auto* renderer = object.Get<Renderer>()) {
    // Numbered on the way down, so a parent gets a lower order than its children, and a child a
    // lower one than its later siblings.
    renderer->SetSortingOrder(order++);
    renderer->SetMask(clippedBy ? clippedBy->GetMask() : nullptr);
  }
  if (auto* rect = object.Get<CanvasRect>()) {
    // A rect without a sprite is not collected, so touches pass through it.
    if (rect->TakesTouches() && object.Get<SpriteRenderer>()) _images.push_back({rect, clippedBy});
    if (auto* scroll = object.Get<CanvasScrollView>()) {
      scroll->Arrange(rect->Size());
      // Set after the view's own image was handled: the view clips what is below it, not itself.
      clippedBy = scroll;
    } else if (const auto* group = object.Get<CanvasLayoutGroup>()) {
      group->Arrange(rect->Size());
    } else {
      for (const SceneObject* child : object.Children()) {
        auto* inner = child->ActiveSelf() ? child->Get<CanvasRect>() : nullptr;
        // Children get their size before the walk enters them, because they place their own
        // children by it.
        if (inner) inner->Place(inner->AnchoredIn(rect->Size()));
      }
    }
  }
  for (SceneObject* child : object.Children()) {
    if (child->ActiveSelf()) Arrange(*child, clippedBy, order);
  }
}

}  // namespace engine
