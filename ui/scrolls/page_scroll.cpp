/*
 * Moves a row of pages under one finger and brings it to rest on a page. OnUpdate turns the first
 * touch into Press, Drag and Release; Release picks a page and hands it to the timed MoveToPos,
 * which buttons use too. One tween and one callback belong to the current move, and _currentID
 * holds the page it goes to.
 */
#include "ui/scrolls/page_scroll.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"
#include "ui/scrolls/page_row.h"

namespace MenuChoose {

REFLECT(PageScroll, engine::Component, _camera, _isScrollActive, _elems, _content, _moveModel, _smoothScrollTime,
        _offset)
REFLECT(PageScrollButton, UI::AbstractButton, _scroll, _pos)

namespace {

constexpr float kDragReach = 0.1f;
constexpr float kFlickSpeed = 20;  // units per second

}  // namespace

void PageScroll::SetElements(std::vector<engine::Ref<engine::SceneObject>> elements, float offset) {
  _elems = std::move(elements);
  _offset = offset;
  SortItems();
}

void PageScroll::SortItems() {
  UI::PlacePagesAlongX(_elems, _offset);
}

void PageScroll::OnUpdate() {
  if (!_isScrollActive || engine::Input::Touches().empty()) return;
  const engine::Touch touch = engine::Input::Touches().front();
  if (touch.finger != 0) return;
  const float finger = _camera->ScreenToWorld({touch.position, 0}).x;
  if (touch.phase == engine::TouchPhase::Began) Press(finger);
  if (touch.phase == engine::TouchPhase::Moved) Drag(finger);
  if (touch.phase == engine::TouchPhase::Ended) Release(finger);
}

void PageScroll::Press(float finger) {
  _tween.Kill();
  _callback = {};
  _startTouchPos = finger;
  // Keeps the gap between row and finger, so the row does not jump to the finger.
  _deltaPos = finger - _content->LocalPosition().x;
  _timeOnTapBegin = engine::Time::Now();
  OnStartScrolling();
}

void PageScroll::Drag(float finger) {
  if (std::abs(_startTouchPos - finger) > kDragReach) _isScrolling = true;
  // Three pages 15.5 apart let the row go from 0 to -31. The size becomes an int before 1 is taken
  // off, or an empty row would wrap round.
  const float length = std::abs(_offset * static_cast<float>(static_cast<int>(_elems.size()) - 1));
  MoveContent(std::clamp(finger - _deltaPos, -length, 0.0f));
  // A finger that went past an end moves the row back as soon as it turns.
  _deltaPos = finger - _content->LocalPosition().x;
  OnScrollingTick();
}

void PageScroll::Release(float finger) {
  if (_tween) return;  // the finger has tapped a button, which sent the row on its way
  const float way = finger - _startTouchPos;
  const float speed = std::abs(way) / static_cast<float>(engine::Time::Now() - _timeOnTapBegin);
  // At -20 with pages 15.5 apart this gives 1.29, so page 1.
  int target = static_cast<int>(std::nearbyint(std::abs(_content->LocalPosition().x / _offset)));
  // A flick counts from the page the row went to last, not from the nearest: 3 units in 0.1
  // seconds is 30 per second, and a finger going right leads to the page before.
  if (speed > kFlickSpeed) target = _currentID + (way >= 0 ? -1 : 1);
  MoveToPos(target, _smoothScrollTime, {});
}

int PageScroll::ClampPage(int page) const {
  return std::clamp(page, 0, std::max(static_cast<int>(_elems.size()) - 1, 0));
}

void PageScroll::MoveContent(float x) {
  const engine::vec3& place = _content->LocalPosition();
  _content->SetLocalPosition({x, place.y, place.z});
}

void PageScroll::MoveToPos(int newPos, float time, engine::Action<> callback) {
  OnStartClosing(newPos, time);
  _currentID = ClampPage(newPos);
  // The old callback is taken out now but called last, when the new move stands, so it may ask for
  // a further move.
  const engine::Action<> overtaken = std::exchange(_callback, std::move(callback));
  _tween.Kill();
  _tween = engine::Tween::MoveLocalX(_content, -_offset * static_cast<float>(_currentID), time)
               .SetEase(_moveModel)
               .OnComplete({this, [this, newPos] {
                              _isScrolling = false;
                              // Emptied before the call, so a callback that starts another move
                              // does not wipe out the new one's callback.
                              std::exchange(_callback, {})();
                              OnStopClosing(newPos);
                            }});
  overtaken();
}

void PageScroll::MoveToPos(int newPos) {
  _currentID = ClampPage(newPos);
  MoveContent(-_offset * static_cast<float>(_currentID));
  _isScrolling = false;
}

}  // namespace MenuChoose
