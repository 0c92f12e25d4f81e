#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/drawing/camera.h"
#include "engine/tween/tween.h"
#include "ui/touch/abstract_button.h"

namespace MenuChoose {

/// A row of pages that fills the screen: the first finger drags it, wherever it touches. Let go, one page comes to
/// rest; a flick moves on by one.
class PageScroll : public engine::Component {
  REFLECTED(PageScroll)
 public:
  engine::Event<int, float> OnStartClosing;  // it moves to a page, as asked for, in so many seconds
  engine::Event<int> OnStopClosing;          // and has arrived
  engine::Event<> OnStartScrolling;          // a finger came down
  engine::Event<> OnScrollingTick;           // and has dragged the row

  /// Its pages from now on, children of the row, and the distance from one to the next.
  void SetElements(std::vector<engine::Ref<engine::SceneObject>> elements, float offset);
  void SortItems();

  /// A page too far is the last one. The callback also comes when a newer move takes over, but not when a finger does.
  void MoveToPos(int newPos, float time, engine::Action<> callback);
  void MoveToPos(int newPos);

  engine::Camera* Camera() const { return _camera.Get(); }
  void SetCamera(engine::Ref<engine::Camera> camera) { _camera = camera; }
  /// Whether it follows fingers.
  bool IsScrollActive() const { return _isScrollActive; }
  void SetIsScrollActive(bool active) { _isScrollActive = active; }
  /// Dragged, or on its way after it.
  bool IsScrolling() const { return _isScrolling; }

 protected:
  void OnCreate() override { SortItems(); }
  void OnUpdate() override;

 private:
  void Press(float finger);
  void Drag(float finger);
  void Release(float finger);
  int ClampPage(int page) const;
  void MoveContent(float x);

  engine::Ref<engine::Camera> _camera;
  bool _isScrollActive = true;
  std::vector<engine::Ref<engine::SceneObject>> _elems;
  engine::Ref<engine::SceneObject> _content;
  engine::Ease _moveModel = engine::Ease::OutSine;
  float _smoothScrollTime = 0.2f;
  float _offset = 15.5f;

  bool _isScrolling = false;
  int _currentID = 0;        // the page that it went to last
  float _deltaPos = 0;       // from the row to the finger
  float _startTouchPos = 0;  // of the finger
  double _timeOnTapBegin = 0;
  engine::Tween _tween;
  engine::Action<> _callback;  // of that move
};

/// Sends the row to its page.
class PageScrollButton : public UI::AbstractButton {
  REFLECTED(PageScrollButton)
 protected:
  void ButtonAction() override { _scroll->MoveToPos(_pos, 0.4f, {}); }

 private:
  engine::Ref<PageScroll> _scroll;
  int _pos = 0;
};

}  // namespace MenuChoose
