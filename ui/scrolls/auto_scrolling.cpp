/*
 * Scrolls an area from where it stands to its end at a steady speed. A delay leads to
 * StartAutoScroll; a finger going down kills both the delay and the run, and lifting it starts the
 * delay anew. _scrollCompleted decides whether that delay leads to another run.
 */
#include "ui/scrolls/auto_scrolling.h"

#include "engine/data/codecs.h"

namespace UI {

using engine::Action;

REFLECT(AutoScrolling, Component, _scrollableArea, _autoStart, _startScrollingDelay, _scrollSpeed, _repeatableScroll,
        _rewindWhenHidden, StartAutoScroll, Reset)

void AutoScrolling::OnEnable() {
  _scrollableArea->Item()->OnUp += Action{this, &AutoScrolling::ScrollComplete};
  _scrollableArea->Item()->OnDown += Action{this, &AutoScrolling::StopAutoScroll};
  if (_autoStart && _rewindWhenHidden) StartLater();
}

void AutoScrolling::OnStart() {
  // OnEnable may ask too; StartLater kills the earlier delay, so one start remains.
  if (_autoStart) StartLater();
}

void AutoScrolling::OnDisable() {
  if (_rewindWhenHidden) StopAutoScroll();
  if (!_scrollableArea || !_scrollableArea->Item()) return;
  if (_rewindWhenHidden) Reset();
  _scrollableArea->Item()->OnUp -= Action{this, &AutoScrolling::ScrollComplete};
  _scrollableArea->Item()->OnDown -= Action{this, &AutoScrolling::StopAutoScroll};
}

void AutoScrolling::StartLater() {
  _delayedStart.Kill();
  _delayedStart = engine::Tween::Call(_startScrollingDelay, {this, &AutoScrolling::StartAutoScroll});
}

void AutoScrolling::StartAutoScroll() {
  // A range of 0 has nowhere to go and would also be divided by below.
  if (_scrollCompleted || _scrollableArea->Range() <= 0) return;
  _scrollTweener.Kill();
  _scrollCompleted = false;
  // The value runs up to 1, so the speed is divided by the range: 0.75 units per second over 15
  // units is 0.05 per second, 20 seconds for the whole way.
  _scrollTweener =
      engine::Tween::Value(
          this, [this] { return _scrollableArea->Value(); }, [this](float value) { _scrollableArea->SetValue(value); },
          1, _scrollSpeed / _scrollableArea->Range())
          .SetSpeedBased()
          .SetEase(engine::Ease::Linear)
          .OnEnd({this, [this] { _scrollCompleted = true; }});
}

void AutoScrolling::StopAutoScroll() {
  _delayedStart.Kill();
  _scrollTweener.Kill();
}

void AutoScrolling::ScrollComplete() {
  if (_repeatableScroll) _scrollCompleted = false;
  StartLater();
}

void AutoScrolling::Reset() {
  _scrollTweener.Kill();
  _scrollCompleted = false;
  _scrollableArea->SetValue(0);
}

}  // namespace UI
