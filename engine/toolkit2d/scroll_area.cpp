/*
 * Scrolls a content object along one axis by finger, mouse wheel or code. The item's events start
 * and end a press; the touch update then calls Drag while the finger is down, Glide while _swiping
 * still holds, and Wheel otherwise. They move the content through MoveTo, which reports real
 * changes. With pages, a glide inside the ends hands over to PinToPage, whose tween brings a page
 * in.
 */
#include "engine/toolkit2d/scroll_area.h"

#include <cmath>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_touches.h"

namespace engine {

REFLECT(ScrollArea, UiControl, _content, _axis, _contentLength, _visibleLength, _swipeAllowed, _useFixedScroll)

namespace {

constexpr float kPerSecond = 20;      // speeds count in twentieths of a second
constexpr float kSlowing = 2.5f;      // share of its speed that a glide loses per second
constexpr float kDragStart = 0.025f;  // share of the screen's height that a finger may tremble on a button
constexpr float kSpring = 10;         // how firmly the ends pull back
constexpr float kStopped = 0.001f;    // speed that counts as none, as a share of the visible length
constexpr float kWheelStep = 0.2f;    // share of the visible length for one notch

}  // namespace

void ScrollArea::OnEnable() {
  if (Item()) {
    Item()->OnDown += {this, &ScrollArea::OnDown};
    Item()->OnRelease += {this, &ScrollArea::OnRelease};
  }
  UiTouches::Current().OnUpdate += {this, &ScrollArea::Update};
}

void ScrollArea::OnDisable() {
  if (Item()) {
    Item()->OnDown -= {this, &ScrollArea::OnDown};
    Item()->OnRelease -= {this, &ScrollArea::OnRelease};
  }
  UiTouches::Current().OnUpdate -= {this, &ScrollArea::Update};
  _pinTween.Kill();
  _pressed = _swiping = false;
  // No update will spring the content back any more, so it is put inside its ends at once.
  if (_content) MoveTo(Clamped(Offset()));
}

// Needs _content. Horizontally the sign is turned, as the content moves left while the offset
// grows.
float ScrollArea::Offset() const {
  const vec3& place = _content->LocalPosition();
  return _axis == Axis::X ? -place.x : place.y;
}

void ScrollArea::MoveTo(float offset) {
  // The null test has to come first, since Offset reads the content.
  if (!_content || offset == Offset()) return;
  vec3 place = _content->LocalPosition();
  (_axis == Axis::X ? place.x : place.y) = _axis == Axis::X ? -offset : offset;
  _content->SetLocalPosition(place);
  OnScroll(this);
}

// Measured in the space of the content's parent, which doesn't move with the content, and with the
// signs of Offset, so that the two can be added.
float ScrollArea::Finger() const {
  const SceneObject* frame = _content->Parent();
  const vec3 finger = frame ? frame->ToLocal(FingerPosition()) : FingerPosition();
  return _axis == Axis::X ? -finger.x : finger.y;
}

float ScrollArea::Value() const {
  return _content && Range() > 0 ? Offset() / Range() : 0;
}

void ScrollArea::SetValue(float value) {
  _speed = 0;
  MoveTo(value * Range());
}

void ScrollArea::SetContentLength(float length) {
  _contentLength = length;
  // During a swipe the content may stand beyond an end; Glide pulls it back later.
  if (_content && !_swiping) MoveTo(Clamped(Offset()));
}

void ScrollArea::SetVisibleLength(float length) {
  _visibleLength = length;
  if (_content && !_swiping) MoveTo(Clamped(Offset()));
}

void ScrollArea::OnDown() {
  if (!_swipeAllowed || !_content || Range() <= 0) return;
  // A finger that stops a moving list means no button on it.
  if (_swiping || _pinTween) UiTouches::Current().CancelChildPresses(*Item());
  // Has to follow the test above, which asks whether a page was still gliding in.
  _pinTween.Kill();
  _pinToElement = bool(_pages);
  _pressed = true;
  _swiping = false;
  _pressFinger = Finger();
  _pressOffset = Offset();
  _speed = 0;
}

void ScrollArea::OnRelease() {
  if (!_pressed) return;
  _pressed = false;
  if (_swiping) return;  // it glides on
  _speed = 0;
  if (_useFixedScroll && _pinToElement) PinToPage(0);
  // Pulled back from beyond its end and tapped there, it still has to return.
  _swiping = Offset() != Clamped(Offset());
}

void ScrollArea::Update() {
  if (!_content || !Item() || !UiTouches::Current().CanTouch(*Item())) return;
  const float seconds = Time::UnscaledDelta();
  if (_pressed) {
    Drag(seconds);
  } else if (_swiping) {
    Glide(seconds);
  } else if (Input::MouseWheel() != 0) {
    Wheel();
  }
}

void ScrollArea::Drag(float seconds) {
  const float finger = Finger();
  if (!_swiping) {
    const UiCamera* camera = GetUiCamera();
    const float tremble = camera ? camera->ScreenExtents().height * kDragStart : 0;
    // On a view 10 units high the finger has to pass 0.25. The drag then counts from here, so the
    // content doesn't jump by that distance.
    if (std::abs(finger - _pressFinger) <= tremble) return;
    _swiping = true;
    _pressFinger = finger;
    UiTouches::Current().CancelChildPresses(*Item());
  }
  float offset = _pressOffset + finger - _pressFinger;
  // With a visible length of 10, a finger 5 beyond the end takes the content 1.25 beyond it, and
  // 2.5 is never reached. Fixed scroll stops at the end.
  const float inside = Clamped(offset), beyond = offset - inside;
  // Beyond its ends it follows ever more slowly.
  offset = _useFixedScroll ? inside : inside + beyond / (1 + 2 * std::abs(beyond) / _visibleLength) * 0.5f;
  // Comes before MoveTo because it needs the old offset. The speed moves about 63% towards the
  // measured one in 0.04 seconds, whatever the frame rate. A frame of no length would divide by
  // zero.
  if (seconds > 0) {
    const float measured = (offset - Offset()) / (seconds * kPerSecond);
    _speed = glm::mix(_speed, measured, 1 - std::exp(-25 * seconds));
  }
  MoveTo(offset);
  RecalculateCurrentPage();
}

void ScrollArea::Glide(float seconds) {
  const float offset = Offset(), inside = Clamped(offset);
  if (offset != inside) {
    _speed *= std::exp(-2 * kSpring * seconds);
    const float next = glm::mix(offset, inside, 1 - std::exp(-kSpring * seconds)) + _speed * kPerSecond * seconds;
    // Crossing the end counts as arriving too, so the spring doesn't swing to and fro.
    const bool arrived =
        (next - inside) * (offset - inside) <= 0 || std::abs(next - inside) < kStopped * _visibleLength;
    MoveTo(arrived ? inside : next);
    if (!arrived) return;
    _speed = 0;
  } else if (_pages && (_speed != 0 || _pinToElement)) {
    PinToPage(seconds);
    return;
  }
  // The offset is from the start of the frame, so after an arrival this stays at the end.
  const float next = offset == inside ? offset + _speed * kPerSecond * seconds : inside;
  MoveTo(_useFixedScroll ? Clamped(next) : next);
  _speed -= _speed * std::min(kSlowing * seconds, 1.0f);
  if (_useFixedScroll && next != Clamped(next)) _speed = 0;
  if (std::abs(_speed) < kStopped * _visibleLength) {
    _speed = 0;
    // A glide that ran past an end goes on swiping, so that the next update pulls it back.
    _swiping = Offset() != Clamped(Offset());
  }
  RecalculateCurrentPage();
}

void ScrollArea::Wheel() {
  if (!_swipeAllowed || Range() <= 0 || !Item()) return;
  const UiItem* under = UiTouches::Current().ItemAt(Input::MousePosition());
  if (!under || !under->Owner()->IsInside(Item()->Owner())) return;
  if (_pages) {
    const int nearest = NearestPage(-_content->LocalPosition());
    _pages->MoveToPage(nearest + (Input::MouseWheel() > 0 ? -1 : 1), _pageScrollMoveTime);
  } else {
    // With a visible length of 10, a wheel value of 1 goes back by 2.
    MoveTo(Clamped(Offset() - Input::MouseWheel() * kWheelStep * _visibleLength));
  }
}

int ScrollArea::PageIndex() const {
  return _pages ? _cachedPageIndex : -1;
}

// Compares places in the content's own space. The earlier page wins a tie. An empty list gives 0,
// so check for pages before using the result as an index.
int ScrollArea::NearestPage(const vec3& place) const {
  const std::vector<Ref<SceneObject>>& items = _pages->PageItems();
  int nearest = 0;
  float least = INFINITY;
  for (std::size_t i = 0; i < items.size(); ++i) {
    const float distance = glm::distance(items[i]->LocalPosition(), place);
    if (distance >= least) continue;
    least = distance;
    nearest = static_cast<int>(i);
  }
  return nearest;
}

void ScrollArea::RecalculateCurrentPage() {
  if (!_pages || _pages->PageItems().empty()) return;
  const int nearest = NearestPage(-_content->LocalPosition());
  // Drags and tweens call this at each step, but the event is raised only when the nearest page
  // changes.
  if (nearest == _cachedPageIndex) return;
  _cachedPageIndex = nearest;
  OnPageChanged(nearest);
}

/// Glides to the page where the swipe would have ended; with no time given, to the one that is nearest now.
void ScrollArea::PinToPage(float seconds) {
  // Takes the speed over and ends the swipe, so that Update no longer glides while the tween moves
  // the content.
  const float speed = std::exchange(_speed, 0);
  _pinToElement = _swiping = false;
  if (_pages->PageItems().empty()) return;

  float goal = Offset();
  const float sensitivity = _pages->Sensitivity(speed), slowing = std::clamp(kSlowing * seconds, 0.0f, 1.0f);
  // Plays Glide's slowing ahead: at speed 1 and 0.02 seconds a frame, the first round adds 0.4 and
  // each loses a twentieth, about 8 units in all before sensitivity. With no time given nothing
  // would slow down and the loop would never end, so it is skipped.
  for (float left = speed; slowing > 0 && std::abs(left) > kStopped * _visibleLength; left -= left * slowing) {
    goal += left * seconds * kPerSecond * sensitivity;
  }
  vec3 place = -_content->LocalPosition();
  (_axis == Axis::X ? place.x : place.y) = goal;
  const SceneObject& page = *_pages->PageItems()[static_cast<std::size_t>(NearestPage(place))];
  const float target = _axis == Axis::X ? page.LocalPosition().x : page.LocalPosition().y;

  // In units per second. The lower bound keeps a page moving when it is pinned without any speed.
  const float pace = std::max(std::abs(speed), _pages->SlowestGlide()) * kPerSecond;
  _pinTween.Kill();
  _pinTween = Tween::Value(
                  this, [this] { return Offset(); },
                  [this](float offset) {
                    MoveTo(offset);
                    RecalculateCurrentPage();
                  },
                  target, pace)
                  .SetSpeedBased()
                  .OnComplete({this, [this] { OnPinToPageComplete(_cachedPageIndex); }});
}

}  // namespace engine
