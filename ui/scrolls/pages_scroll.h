#pragma once

#include <deque>
#include <vector>

#include "engine/core/curve.h"
#include "engine/routine/routine.h"
#include "engine/tween/tween.h"
#include "ui/scrolls/pages_view.h"
#include "ui/touch/abstract_button.h"

namespace Common::Ui::Scroll::Pages {

class PagesScroll;
class PagesScrollOffsetButton;

ENUM(Mode, Horizontal = 0, Vertical = 1)

/// One element of a scroll, a button: tapped, it tells the scroll, which takes the tap or moves there.
class PagesScrollElement : public UI::AbstractButton {
  REFLECTED(PagesScrollElement)
 public:
  void Init(PagesScroll* pagesScroll) { _pagesScroll = pagesScroll; }
  /// The scroll has taken a tap on it.
  virtual void Click() {}

 protected:
  void ButtonAction() override;

 private:
  engine::Ref<PagesScroll> _pagesScroll;
};

struct CommonSettings {
  REFLECTED_RECORD(CommonSettings)
  engine::Ref<engine::SceneObject> _container;  // what the finger moves; the elements are its children
  Mode _mode = Mode::Horizontal;
  bool _isInfinite = false;  // after the last element comes the first
  bool _isMagnet = false;    // one element always comes to rest in the middle
  // Units in a sixtieth of a second.
  float _minVelocityScrollElement = 0.25f;  // a quicker flick moves on, whatever is nearest
  float _maxVelocityScrollOneElement = 2;   // and one quicker than this by several elements
  engine::Ref<PagesView> _pagesView;
  engine::Ease _fadeEase = engine::Ease::OutQuint;
  bool _useCustomFadeEase = false;
  engine::Curve _customFadeEase;
  float _startScrollMovingEventOffset = 0.1f;
  float _visibleScrollLength = 0;  // half of it keeps the ends of a finite scroll from the middle
};

/// Where elements shrink on their way to the side, as shares of the distance between two.
struct ScalingPercents {
  REFLECTED_RECORD(ScalingPercents)
  float _lowBorder = 0.25f;
  float _topBorder = 0.75f;
};

struct ElementsSettings {
  REFLECTED_RECORD(ElementsSettings)
  const ScalingPercents& Percents() const { return _scalingPercents; }

  std::vector<engine::Ref<PagesScrollElement>> _elements;
  float _elementsOffset = 3;                   // from one to the next
  bool _enableScrollToElementByClick = false;  // in magnetic mode
  float _hideBorder = 10;                      // further from the middle they are switched off
  bool _autoScalingEnabled = false;            // in magnetic mode
  float _centerElementScale = 1;
  float _sideElementScale = 1;
  ScalingPercents _scalingPercents;
};

struct ButtonsSettings {
  REFLECTED_RECORD(ButtonsSettings)
  // A finite scroll hides the one that leads nowhere.
  engine::Ref<PagesScrollOffsetButton> _scrollLeftButton;
  engine::Ref<PagesScrollOffsetButton> _scrollRightButton;
};

/// How far a glide goes after a drag of so many recorded frames.
struct TouchMultiplier {
  REFLECTED_RECORD(TouchMultiplier)
  int TouchCount = 0;
  float Multiplier = 0;
};

/// A strip of elements that a finger drags. Let go, it glides on, or settles with one element in the middle; a flick
/// moves on by one or several. It stands on the item that takes the finger, with its elements below.
///
///     {"type": "Common.Ui.Scroll.Pages.PagesScroll",
///      "_commonSettings": {"_container": "Strip", "_isMagnet": true}, "_elementsSettings": {"_elements": ["A", "B"]}}
class PagesScroll : public UI::AbstractToucheObject {
  REFLECTED(PagesScroll)
 public:
  using Mode = Pages::Mode;

  engine::Event<> OnStartScroll;           // a finger came down on it
  engine::Event<> OnStartScrollToElement;  // the game moves it
  engine::Event<> OnStartScrollMoving;     // the finger has begun to drag
  engine::Event<> OnProgressScroll;        // each frame of a touch
  engine::Event<> OnEndScroll;             // the finger is gone
  /// It rests: with the element in the middle, or null after a free glide.
  engine::Event<PagesScrollElement*> OnFadeScroll;

  void AddItem(PagesScrollElement* item);

  // None of these does anything while a finger is on the scroll.
  /// Brings an element to the middle. An endless scroll goes there within its present round, or, if `fast`, the shorter
  /// way.
  void ScrollToIndex(int index, float duration, bool fast);
  void ScrollWithOffset(int offset, float duration);
  /// To start as a routine: the first T that fits comes to the middle, after `duration` and over `duration`.
  template <class T, class Filter>
  engine::Routine ScrollToElement(const Filter& filter, float duration, bool fast) {
    return ScrollLater(FindIndex<T>(filter), duration, fast);
  }
  /// The same with the place counted from the end.
  template <class T, class Filter>
  engine::Routine ScrollToElementInverse(const Filter& filter, float duration, bool fast) {
    return ScrollLater(ElementsCount() - FindIndex<T>(filter), duration, fast);
  }

  /// All elements that are a T.
  template <class T>
  std::vector<T*> GetElements() const;
  /// The first T that fits, or null.
  template <class T, class Filter>
  T* GetElement(const Filter& filter) const;
  /// The T on the element nearest to the middle, or on one beside it; the first is beside the last.
  template <class T>
  T* GetCenterElement() const {
    return GetAdjacentElement<T>(0);
  }
  template <class T>
  T* GetAdjacentElement(int offset) const;
  template <class T>
  T* GetLeftElement() const {
    return GetAdjacentElement<T>(-1);
  }
  template <class T>
  T* GetRightElement() const {
    return GetAdjacentElement<T>(1);
  }

  /// Puts all elements in their places and marks the page in the middle; with `onlyPosition` it only marks the page.
  void Refresh(bool onlyPosition = false);

  bool ScrollInProgress() const { return _scrollInProgress; }
  int ElementsCount() const { return static_cast<int>(_elementsSettings._elements.size()); }
  Pages::PagesView* PagesView() const { return _commonSettings._pagesView.Get(); }
  float VisibleScrollLength() const { return _commonSettings._visibleScrollLength; }
  void SetVisibleScrollLength(float length) { _commonSettings._visibleScrollLength = length; }
  engine::Ease FadeEase() const { return _commonSettings._fadeEase; }
  /// 0 with the first element in the middle, 1 with the last.
  float Value() const;

  /// Called by an element that was tapped.
  void ClickScrollElement(PagesScrollElement* scrollElement, float scrollTime);

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnUpdate() override;
  void Presed() override;
  void Action() override {}
  void Released() override;

 private:
  bool IsHorizontal() const { return _commonSettings._mode == Mode::Horizontal; }
  float& Axis(engine::vec3& vector) const { return IsHorizontal() ? vector.x : vector.y; }
  /// Along the axis, from the scroll's own place.
  float ScrollLocal(const engine::SceneObject& object) const;
  float FingerOnAxis() const;
  bool IsFingerDragging() const;
  void MoveContainer(float distance);
  float ClampValue(float value) const;
  int ClampIndex(int index) const;

  /// The element that the container's place brings to the middle, negated.
  int GetScrollOffset() const;
  int GetSlot(int index) const;
  int GetFullPagesOffset(int index, int offset, bool fast) const;
  int GetElementIndex(const PagesScrollElement* element) const;
  /// Nearest to the middle once everything has moved by `shift`; in the screen's plane, unless `inSpace`.
  int GetNearestIndex(float shift = 0, bool inSpace = false) const;
  template <class T, class Filter>
  int FindIndex(const Filter& filter) const;

  void PlaceElements();
  void UpdateScroll();
  float GetVelocity() const;
  float GetScrollFadingLength() const;
  float CalcMagnetVelocity() const;
  int GetMagnetIndex() const;
  void Fade();
  void ScrollToPosition(int index, int position, float duration);
  void RunTween(const engine::Tween& tween, PagesScrollElement* element);
  void RefreshButtons(int centerIndex);
  engine::Routine ScrollLater(int index, float duration, bool fast);
  engine::Routine ScrollAtEndOfFrame(int index, float duration);

  bool IsElementInCenter(const PagesScrollElement& element, float reach) const;

  CommonSettings _commonSettings;
  ElementsSettings _elementsSettings;
  ButtonsSettings _buttonsSettings;
  float FadeDuration = 0.5f;
  float _scrollFadingMultiplier = 1;
  std::vector<TouchMultiplier> _touchMultipliers{{0, 0}, {1, 1}, {2, 2}, {3, 1.2f}, {4, 1}};

  struct FingerStep {
    float way;           // negated
    double from, until;  // by the touch's own clock
  };
  std::deque<float> _lastInputPositions;        // of the finger, along the axis
  std::deque<FingerStep> _magnetVelocityQueue;  // its last steps
  float _startInputPosition = 0;
  bool _scrollInProgress = false;
  bool _isStartScrollMoving = false;
  bool _isClick = false;  // an element took this touch as a tap
  int _centralElementAtStartScroll = 0;
  engine::Tween _scrollTween;
};

/// Moves a scroll on by one element.
class PagesScrollOffsetButton : public UI::AbstractButton {
  REFLECTED(PagesScrollOffsetButton)
 public:
  ENUM_IN_CLASS(ScrollDirection, Right = 0, Left = 1)

  virtual void Show();
  virtual void Hide();

 protected:
  void OnCreate() override;
  void ButtonAction() override;

 private:
  ScrollDirection _direction = ScrollDirection::Right;
  float _duration = 1.2f;
  engine::Ref<PagesScroll> _pagesScroll;  // none: the one that it belongs to
};

template <class T>
std::vector<T*> PagesScroll::GetElements() const {
  std::vector<T*> found;
  for (const auto& element : _elementsSettings._elements) {
    if (T* fits = dynamic_cast<T*>(element.Get())) found.push_back(fits);
  }
  return found;
}

template <class T, class Filter>
int PagesScroll::FindIndex(const Filter& filter) const {
  for (int i = 0; i < ElementsCount(); ++i) {
    T* element = dynamic_cast<T*>(_elementsSettings._elements[static_cast<std::size_t>(i)].Get());
    if (element && filter(*element)) return i;
  }
  return -1;
}

template <class T, class Filter>
T* PagesScroll::GetElement(const Filter& filter) const {
  const int index = FindIndex<T>(filter);
  return index < 0 ? nullptr : static_cast<T*>(_elementsSettings._elements[static_cast<std::size_t>(index)].Get());
}

template <class T>
T* PagesScroll::GetAdjacentElement(int offset) const {
  const int count = ElementsCount();
  if (count == 0) return nullptr;
  const int index = (GetNearestIndex() + offset) % count;
  return _elementsSettings._elements[static_cast<std::size_t>(index < 0 ? index + count : index)]->Get<T>();
}

}  // namespace Common::Ui::Scroll::Pages
