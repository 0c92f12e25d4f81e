/*
 * Drags a container of elements along one axis and lets it glide out or settle on an element. A
 * touch runs through Presed, UpdateScroll in each frame and Released, which hands over to Fade;
 * moves by the game go through ScrollToIndex or ScrollWithOffset to ScrollToPosition. Both ways
 * end in RunTween, whose updates call Refresh to place, hide and scale the elements. In an endless
 * scroll the elements are moved by whole rounds to stay near the middle. _scrollInProgress keeps
 * moves by the game out while a finger holds the row.
 */
#include "ui/scrolls/pages_scroll.h"

#include <cmath>
#include <limits>

#include "app/device/device_info.h"
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_touches.h"
#include "engine/tween/tweens.h"

namespace Common::Ui::Scroll::Pages {

using engine::Ease;
using engine::Ref;
using engine::Tween;
using engine::vec3;

REFLECT(PagesScrollElement, UI::AbstractButton, _pagesScroll)
REFLECT(CommonSettings, void, _container, _mode, _isInfinite, _isMagnet, _minVelocityScrollElement,
        _maxVelocityScrollOneElement, _pagesView, _fadeEase, _useCustomFadeEase, _customFadeEase,
        _startScrollMovingEventOffset, _visibleScrollLength)
REFLECT(ScalingPercents, void, _lowBorder, _topBorder)
REFLECT(ElementsSettings, void, _elements, _elementsOffset, _enableScrollToElementByClick, _hideBorder,
        _autoScalingEnabled, _centerElementScale, _sideElementScale, _scalingPercents)
REFLECT(ButtonsSettings, void, _scrollLeftButton, _scrollRightButton)
REFLECT(TouchMultiplier, void, TouchCount, Multiplier)
REFLECT(PagesScroll, UI::AbstractToucheObject, _commonSettings, _elementsSettings, _buttonsSettings, FadeDuration,
        _scrollFadingMultiplier, _touchMultipliers)
REFLECT(PagesScrollOffsetButton, UI::AbstractButton, _direction, _duration, _pagesScroll)

namespace {

// Both windows are short, so the speed at release comes from the end of the drag. Positions feed
// the free glide, timed steps feed the choice of element.
constexpr std::size_t kLastInputPositions = 4;
constexpr std::size_t kMagnetVelocityPoints = 3;
constexpr double kFlickSeconds = 1.0 / 60;  // a flick's speed is its way in this time, however long a frame takes
constexpr float kChildPressReach = 0.5f;    // a finger that went further drags: its button lets go

}  // namespace

void PagesScrollElement::ButtonAction() {
  // The scroll decides whether this tap is a click or a wish to bring the element to the middle;
  // the 1 is the seconds for the latter.
  _pagesScroll->ClickScrollElement(this, 1);
}

void PagesScroll::OnCreate() {
  AbstractToucheObject::OnCreate();
  for (const auto& element : _elementsSettings._elements) element->Init(this);
  if (_elementsSettings._autoScalingEnabled && !_commonSettings._isMagnet) {
    _elementsSettings._autoScalingEnabled = false;
    // "switching off IsMagnet of the PagesScroll of ... has switched off AutoScalingEnabled too"
    engine::LogWarning("Выключение настройки IsMagnet в компоненте PagesScroll объекта ", Owner()->Name(),
                       " привело к автоматическому выключеню настройки AutoScalingEnabled");
  }
  if (_commonSettings._container) Refresh(true);  // a new scroll may be drawn before its first frame
}

void PagesScroll::OnStart() {
  // The elements must stand in their places first, since GetNearestIndex measures where they are.
  Refresh();
  if (ElementsCount() > 0) RefreshButtons(GetNearestIndex());
}

void PagesScroll::AddItem(PagesScrollElement* item) {
  _elementsSettings._elements.emplace_back(item);
  item->Init(this);
}

// Places.

float PagesScroll::ScrollLocal(const engine::SceneObject& object) const {
  vec3 place = Owner()->ToLocal(object.Position());
  return Axis(place);
}

float PagesScroll::FingerOnAxis() const {
  const float depth = Owner()->Position().z;
  const engine::UiCamera* camera = engine::UiTouches::Current().CameraOf(*Owner());
  vec3 finger = camera ? camera->ScreenToWorld(Get<engine::UiItem>()->HeldTouch().position, depth) : vec3(0);
  return Axis(finger);
}

bool PagesScroll::IsFingerDragging() const {
  return _scrollInProgress && std::abs(FingerOnAxis() - _startInputPosition) > kChildPressReach;
}

/// An endless scroll goes anywhere, a finite one stops at its ends, and one that fits into sight stays where it is.
float PagesScroll::ClampValue(float value) const {
  if (_commonSettings._isInfinite) return value;
  const float length = _elementsSettings._elementsOffset * static_cast<float>(ElementsCount() - 1);
  // Five elements 2 apart span 8; with 6 in sight the container may travel 8 - 3 = 5. A short row
  // gives a negative number, which max turns into 0, so both bounds below meet and it stays put.
  const float way = std::max(length - _commonSettings._visibleScrollLength / 2, 0.0f);
  return IsHorizontal() ? std::clamp(value, -way, 0.0f) : std::clamp(value, 0.0f, way);
}

int PagesScroll::ClampIndex(int index) const {
  const int count = ElementsCount();
  if (!_commonSettings._isInfinite) return std::clamp(index, 0, count - 1);
  // The remainder of a negative number is negative or 0, hence the shift by one: with five
  // elements -1 gives 4, -5 gives 0 and -6 gives 4 again.
  return index < 0 ? count + (index + 1) % count - 1 : index % count;
}

void PagesScroll::MoveContainer(float distance) {
  vec3 place = _commonSettings._container->LocalPosition();
  Axis(place) = ClampValue(Axis(place) + distance);
  _commonSettings._container->SetLocalPosition(place);
}

int PagesScroll::GetScrollOffset() const {
  // Negative once a horizontal row has moved forward: at -4.2 with elements 2 apart it is -2.
  // Callers turn the sign to get a position in the row.
  return static_cast<int>(std::nearbyint(ScrollLocal(*_commonSettings._container) / _elementsSettings._elementsOffset));
}

/// How many elements away from the container's place this one stands.
int PagesScroll::GetSlot(int index) const {
  const int count = ElementsCount(), half = count / 2;
  if (!_commonSettings._isInfinite) return IsHorizontal() ? index : -index;
  if (index > half) index -= count;
  // Picks the round that brings the element within about half a row of the middle. With five
  // elements and the container at -3, element 0 gives (0 - 3 + 2) / 5 = -0.2, floor -1, slot 5,
  // which is 2 from the middle. The division is in floats because whole numbers would round
  // towards zero.
  const float rounds = static_cast<float>(index + GetScrollOffset() + half) / static_cast<float>(count);
  return index - count * static_cast<int>(std::floor(rounds));
}

int PagesScroll::GetElementIndex(const PagesScrollElement* element) const {
  const auto& elements = _elementsSettings._elements;
  const auto found = std::find(elements.begin(), elements.end(), element);
  return found == elements.end() ? -1 : static_cast<int>(found - elements.begin());
}

int PagesScroll::GetNearestIndex(float shift, bool inSpace) const {
  int nearest = 0;
  float least = std::numeric_limits<float>::infinity();
  for (int i = 0; i < ElementsCount(); ++i) {
    vec3 place = _elementsSettings._elements[static_cast<std::size_t>(i)]->Owner()->Position();
    // The shift asks which element would be nearest after a glide of that length.
    Axis(place) += shift;
    if (!inSpace) place.z = Owner()->Position().z;
    const float distance = glm::distance(place, Owner()->Position());
    if (distance >= least) continue;
    least = distance;
    nearest = i;
  }
  return nearest;
}

float PagesScroll::Value() const {
  if (_commonSettings._isInfinite || ElementsCount() < 2) return 0;
  // With five elements 2 apart, a horizontal container at -4 gives 4 / 8 = 0.5.
  return -ScrollLocal(*_commonSettings._container) /
         (_elementsSettings._elementsOffset * static_cast<float>(ElementsCount() - 1));
}

void PagesScroll::Refresh(bool onlyPosition) {
  const int count = ElementsCount();
  if (count == 0) return;
  if (!onlyPosition) PlaceElements();
  if (!_commonSettings._pagesView) return;
  // Going back from the first page of an endless row gives -1, which becomes the last page.
  const int page = -GetScrollOffset() % count;
  _commonSettings._pagesView->ActivatePage(page < 0 ? page + count : page);
}

void PagesScroll::PlaceElements() {
  const ElementsSettings& settings = _elementsSettings;
  const float low = settings._elementsOffset * settings.Percents()._lowBorder;
  const float top = settings._elementsOffset * settings.Percents()._topBorder;
  // Full size up to one border, then down a line to the side size at the other: from 1 at 0 to 0.5
  // at 2, a distance of 1 gives 0.75. Further out the line would go on falling, so the scale is
  // held between both sizes below.
  const App::EquationOfLine scaleByDistance({low, settings._centerElementScale}, {top, settings._sideElementScale});
  for (int i = 0; i < ElementsCount(); ++i) {
    engine::SceneObject& element = *settings._elements[static_cast<std::size_t>(i)]->Owner();
    vec3 place(0, 0, element.LocalPosition().z);
    Axis(place) = static_cast<float>(GetSlot(i)) * settings._elementsOffset;
    element.SetLocalPosition(place);
    const float distance = std::abs(ScrollLocal(element));
    element.SetActive(distance <= settings._hideBorder);
    if (!_commonSettings._isMagnet || !settings._autoScalingEnabled) continue;
    const float scale =
        std::max(std::min(scaleByDistance.GetY(distance), settings._centerElementScale), settings._sideElementScale);
    element.SetLocalScale({scale, scale, element.LocalScale().z});
  }
}

// The finger.

void PagesScroll::Presed() {
  if (ElementsCount() == 0) return;
  // A flick counts its elements from here, however far the drag has carried the row.
  _centralElementAtStartScroll = GetNearestIndex();
  _isClick = _isStartScrollMoving = false;
  _scrollInProgress = true;
  _magnetVelocityQueue.clear();
  _scrollTween.Kill();
  _startInputPosition = FingerOnAxis();
  _lastInputPositions = {_startInputPosition};
  OnStartScroll();
}

void PagesScroll::OnUpdate() {
  if (!_scrollInProgress) return;
  if (!Get<engine::UiItem>()->IsPressed()) return Released();  // it was switched off when the finger left
  Refresh();
  UpdateScroll();
  OnProgressScroll();
}

void PagesScroll::UpdateScroll() {
  const float finger = FingerOnAxis(), moved = std::abs(finger - _startInputPosition);
  if (IsFingerDragging()) engine::UiTouches::Current().CancelChildPresses(*Get<engine::UiItem>());
  const float step = finger - _lastInputPositions.back();
  MoveContainer(step);
  if (!_isStartScrollMoving && moved > _commonSettings._startScrollMovingEventOffset) {
    _isStartScrollMoving = true;
    OnStartScrollMoving();
  }
  if (_lastInputPositions.size() >= kLastInputPositions) _lastInputPositions.pop_front();
  const engine::Touch& touch = Get<engine::UiItem>()->HeldTouch();
  // Each step begins when the one before ended, the first when the finger came down, so the queue
  // covers its time without gaps.
  const double from = _magnetVelocityQueue.empty() ? touch.beganAt : _magnetVelocityQueue.back().until;
  if (_magnetVelocityQueue.size() >= kMagnetVelocityPoints) _magnetVelocityQueue.pop_front();
  // A finger that goes left moves on to later elements, hence the minus. Steps of 0 are queued
  // too, so a finger that rests before it lifts loses its flick.
  _magnetVelocityQueue.push_back({-step, from, touch.time});
  if (step != 0) _lastInputPositions.push_back(finger);
}

void PagesScroll::Released() {
  if (!_scrollInProgress) return;
  // On a slow machine, most of a flick falls into the frame in which the finger lifts.
  if (!_isClick && FingerOnAxis() != _lastInputPositions.back()) UpdateScroll();
  _scrollInProgress = false;
  OnEndScroll();
  if (!_isClick) Fade();
}

void PagesScroll::ClickScrollElement(PagesScrollElement* scrollElement, float scrollTime) {
  if (IsFingerDragging()) return;  // a flick that was over before its button could let go
  // Without the magnet a tap that did not drag is a click; with it the element must be near the
  // middle, within 1 unit when they stand 5 apart.
  if (!_commonSettings._isMagnet || IsElementInCenter(*scrollElement, 0.2f * _elementsSettings._elementsOffset)) {
    _isClick = true;
    scrollElement->Click();
    // Released leaves out its Fade after a click, so a row that is still off is settled here. This
    // reach is in units, not a share of the offset.
    if (!IsElementInCenter(*scrollElement, 0.2f)) Fade();
  } else if (_elementsSettings._enableScrollToElementByClick) {
    _isClick = true;
    // ScrollToIndex refuses while the finger holds the row, so the move has to wait.
    engine::Routines::Start(this, ScrollAtEndOfFrame(GetElementIndex(scrollElement), scrollTime));
  }
}

bool PagesScroll::IsElementInCenter(const PagesScrollElement& element, float reach) const {
  return _commonSettings._isMagnet && !_isStartScrollMoving && std::abs(ScrollLocal(*element.Owner())) < reach;
}

// Gliding and settling.

float PagesScroll::GetVelocity() const {
  const std::size_t count = _lastInputPositions.size();
  if (count == 0) return 0;
  const auto row =
      std::find_if(_touchMultipliers.begin(), _touchMultipliers.end(),
                   [count](const TouchMultiplier& one) { return one.TouchCount == static_cast<int>(count); });
  const float multiplier = row == _touchMultipliers.end() ? 1 : row->Multiplier;
  return _scrollFadingMultiplier * multiplier * (_lastInputPositions.back() - _lastInputPositions.front()) /
         static_cast<float>(count);
}

/// How far a free glide would go from here.
float PagesScroll::GetScrollFadingLength() const {
  // While the game stands still its frames take no time.
  const float step = engine::Time::Delta() > 0.001f ? engine::Time::Delta() : 1.0f / 60;
  const float velocity = GetVelocity();
  float length = 0;
  for (float time = 0; time < FadeDuration;) {
    time = std::min(time + step, FadeDuration);
    length += velocity * (1 - engine::Eased(engine::kDefaultEase, time / FadeDuration));
  }
  return length;
}

float PagesScroll::CalcMagnetVelocity() const {
  if (_magnetVelocityQueue.empty()) return 0;
  float way = 0;
  for (const FingerStep& step : _magnetVelocityQueue) way += step.way;
  const double seconds = _magnetVelocityQueue.back().until - _magnetVelocityQueue.front().from;
  // 1.5 units in 0.05 seconds give 0.5 units in a sixtieth of a second. Without a measurable time
  // there is no flick.
  return seconds > 0 ? static_cast<float>(way * kFlickSeconds / seconds) : 0;
}

int PagesScroll::GetMagnetIndex() const {
  const float velocity = CalcMagnetVelocity(), speed = std::abs(velocity);
  // Too slow for a flick: the element nearest to the middle after a free glide is taken.
  if (speed <= _commonSettings._minVelocityScrollElement) return GetNearestIndex(GetScrollFadingLength(), true);
  const int one = velocity > 0 ? 1 : -1;
  // A quick flick goes on by one, a very quick one by its speed with the fraction cut off: 2.7
  // leads two elements on.
  const int step = speed < _commonSettings._maxVelocityScrollOneElement ? one : static_cast<int>(velocity);
  return ClampIndex(_centralElementAtStartScroll + step);
}

void PagesScroll::Fade() {
  if (!_commonSettings._isMagnet) {
    const float velocity = GetVelocity();  // units per frame
    // The tween runs the step itself down to 0, and each update adds the present step to the
    // container's place.
    RunTween(Tween::Value(
                 this, [velocity] { return velocity; }, [this](float now) { MoveContainer(now); }, 0, FadeDuration),
             nullptr);
    return;
  }
  PagesScrollElement* element = _elementsSettings._elements[static_cast<std::size_t>(GetMagnetIndex())].Get();
  vec3 place = _commonSettings._container->LocalPosition();
  // An element 1.4 right of the middle sends the container 1.4 to the left.
  Axis(place) -= ScrollLocal(*element->Owner());
  RunTween(Tween::MoveLocal(_commonSettings._container, place, FadeDuration), element);
}

void PagesScroll::RunTween(const Tween& tween, PagesScrollElement* element) {
  _scrollTween.Kill();
  // A free glide passes no element: the buttons stay as they are and OnFadeScroll gets null. The
  // index is looked up at the end, as the list may have changed meanwhile.
  _scrollTween = tween.OnUpdate({this, [this] { Refresh(); }})
                     .OnComplete({this, [this, settled = Ref<PagesScrollElement>(element)] {
                                    if (settled) RefreshButtons(GetElementIndex(settled.Get()));
                                    OnFadeScroll(settled.Get());
                                  }});
  if (_commonSettings._useCustomFadeEase) {
    _scrollTween.SetEase(_commonSettings._customFadeEase);
  } else {
    _scrollTween.SetEase(_commonSettings._fadeEase);
  }
}

void PagesScroll::RefreshButtons(int centerIndex) {
  if (_commonSettings._isInfinite) return;
  const auto refresh = [](const Ref<PagesScrollOffsetButton>& button, bool leadsSomewhere) {
    if (button) leadsSomewhere ? button->Show() : button->Hide();
  };
  refresh(_buttonsSettings._scrollLeftButton, centerIndex > 0);
  refresh(_buttonsSettings._scrollRightButton, centerIndex < ElementsCount() - 1);
}

// Moves by the game.

void PagesScroll::ScrollToIndex(int index, float duration, bool fast) {
  if (_scrollInProgress || ElementsCount() == 0) return;
  OnStartScrollToElement();
  index = std::clamp(index, 0, ElementsCount() - 1);
  // A position counts on through the rounds: element 2 of five in round 1 is position 7.
  const int rounds = _commonSettings._isInfinite ? GetFullPagesOffset(index, -GetScrollOffset(), fast) : 0;
  ScrollToPosition(index, index + ElementsCount() * rounds, duration);
}

void PagesScroll::ScrollWithOffset(int offset, float duration) {
  const int count = ElementsCount();
  if (_scrollInProgress || count == 0) return;
  _scrollTween.Kill();
  // Counted from the place reached so far, so a tap in the middle of a move starts from there. A
  // container at -3 and an offset of 1 give position 4.
  int position = offset - GetScrollOffset();
  if (!_commonSettings._isInfinite) position = std::clamp(position, 0, count - 1);
  const int index = position % count;
  ScrollToPosition(index < 0 ? index + count : index, position, duration);
}

void PagesScroll::ScrollToPosition(int index, int position, float duration) {
  vec3 place(0, 0, _commonSettings._container->LocalPosition().z);
  const float way = static_cast<float>(position) * _elementsSettings._elementsOffset;
  Axis(place) = ClampValue(IsHorizontal() ? -way : way);
  RunTween(Tween::MoveLocal(_commonSettings._container, place, duration),
           _elementsSettings._elements[static_cast<std::size_t>(index)].Get());
}

/// In which round of an endless scroll to look for an element, with the one at `offset` in the middle.
int PagesScroll::GetFullPagesOffset(int index, int offset, bool fast) const {
  const int count = ElementsCount(), half = count / 2;
  int round = offset / count, inRound = offset % count;
  // Division rounds towards zero, but rounds must count down below it: -1 with five elements
  // becomes round -1, place 4.
  if (offset < 0) {
    --round;
    inRound += count;
  }
  if (!fast) return round;
  // Takes the neighbouring round when the short way leads there. With five elements and place 1 of
  // round 1, element 4 is looked for in round 0: position 4 is two back, position 9 would be three
  // on.
  if (index < half && inRound > half) return round + 1;
  if (index > half && inRound < half) return round - 1;
  return round;
}

engine::Routine PagesScroll::ScrollLater(int index, float duration, bool fast) {
  // The same time serves as the wait and as the length of the move.
  co_await engine::Wait::Seconds(duration);
  ScrollToIndex(index, duration, fast);
}

engine::Routine PagesScroll::ScrollAtEndOfFrame(int index, float duration) {
  co_await engine::Wait::EndOfFrame();  // the finger has left by then
  ScrollToIndex(index, duration, true);
}

// The buttons beside it.

void PagesScrollOffsetButton::OnCreate() {
  AbstractButton::OnCreate();
  if (!_pagesScroll) _pagesScroll = Owner()->GetInParents<PagesScroll>();
}

void PagesScrollOffsetButton::ButtonAction() {
  const auto step = [this] {
    _pagesScroll->ScrollWithOffset(_direction == ScrollDirection::Right ? 1 : -1, _duration);
  };
  if (!Owner()->IsInside(_pagesScroll->Owner())) return step();
  // The finger on this arrow has pressed the scroll too, which stays put until it has heard of the release.
  Tween::Call(0, {this, step});
}

void PagesScrollOffsetButton::Show() {
  // A Show and a Hide that follow closely would pull at the same scale, so the earlier one is
  // ended.
  engine::Tweens::Kill(Owner());
  Tween::Scale(Owner(), 1, 0.3f).SetEase(Ease::OutBack);
}

void PagesScrollOffsetButton::Hide() {
  engine::Tweens::Kill(Owner());
  Tween::Scale(Owner(), 0, 0.1f).SetEase(Ease::InBack);
}

}  // namespace Common::Ui::Scroll::Pages
