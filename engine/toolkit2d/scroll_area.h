#pragma once

#include <algorithm>
#include <vector>

#include "engine/data/enumeration.h"
#include "engine/toolkit2d/ui_control.h"

namespace engine {

/// The pages of a scroll area: with them every swipe ends at one.
class IScrollPages {
 public:
  virtual ~IScrollPages() = default;
  virtual const std::vector<Ref<SceneObject>>& PageItems() const = 0;
  virtual float SlowestGlide() const = 0;  // units per twentieth of a second, as all speeds here
  virtual float Sensitivity(float /*speed*/) const { return 1; }
  virtual void MoveToPage(int page, float seconds) = 0;
};

/// A window onto something longer, which the finger drags along. It glides on when let go and springs back at its ends.
/// Its own item is the background that takes the finger; buttons of the content stand below that item's object, so
/// that they can be pressed and dragged alike.
class ScrollArea : public UiControl {
  REFLECTED(ScrollArea)
 public:
  ENUM_IN_CLASS(Axis, X, Y)

  Event<ScrollArea*> OnScroll;

  /// 0 at the start, 1 at the end.
  float Value() const;
  void SetValue(float value);
  float ContentLength() const { return _contentLength; }
  void SetContentLength(float length);
  void SetVisibleLength(float length);
  /// How far the content can go.
  float Range() const { return std::max(_contentLength - _visibleLength, 0.0f); }

  Axis ScrollAxis() const { return _axis; }
  SceneObject* Content() const { return _content.Get(); }
  /// Whether fingers may drag it.
  bool SwipeAllowed() const { return _swipeAllowed; }
  void SetSwipeAllowed(bool allowed) { _swipeAllowed = allowed; }
  bool IsSwiping() const { return _swiping; }

  // Pages.
  Event<int> OnPageChanged;
  Event<int> OnPinToPageComplete;
  void SetPages(Ref<IScrollPages> pages) { _pages = pages; }
  /// The page nearest to the middle when it was last looked at; -1 without pages.
  int PageIndex() const;
  void RecalculateCurrentPage();
  void SetPageScrollMoveTime(float seconds) { _pageScrollMoveTime = seconds; }

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnDown();
  void OnRelease();
  void Update();
  void Drag(float seconds);
  void Glide(float seconds);
  void Wheel();

  void PinToPage(float seconds);
  int NearestPage(const vec3& place) const;

  /// How far the content has gone from its start.
  float Offset() const;
  void MoveTo(float offset);
  float Clamped(float offset) const { return std::clamp(offset, 0.0f, Range()); }
  /// Where the finger is along the axis, growing the way the content goes.
  float Finger() const;

  Ref<SceneObject> _content;
  Axis _axis = Axis::Y;
  float _contentLength = 0;
  float _visibleLength = 0;
  bool _swipeAllowed = true;
  bool _useFixedScroll = false;  // stops dead at its ends

  bool _pressed = false;
  bool _swiping = false;  // the finger has left its place, or the content still moves
  float _pressFinger = 0, _pressOffset = 0;
  float _speed = 0;  // units per twentieth of a second

  Ref<IScrollPages> _pages;
  int _cachedPageIndex = 0;
  float _pageScrollMoveTime = 0.25f;
  bool _pinToElement = false;
  Tween _pinTween;
};

}  // namespace engine
