#pragma once

#include "engine/toolkit2d/scroll_area.h"
#include "engine/tween/tween.h"

namespace UI {

/// Moves a long list slowly to its end by itself, as credits run. A finger stops it.
class AutoScrolling : public engine::Component {
  REFLECTED(AutoScrolling)
 public:
  void StartAutoScroll();
  /// Back to the start, ready to run again.
  void Reset();

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void OnStart() override;

 private:
  void StopAutoScroll();  // a finger came down
  void ScrollComplete();  // and has left
  void StartLater();

  engine::Ref<engine::ScrollArea> _scrollableArea;
  bool _autoStart = true;
  float _startScrollingDelay = 1;
  float _scrollSpeed = 0.75f;      // units per second
  bool _repeatableScroll = false;  // it goes on after a finger stopped it
  bool _rewindWhenHidden = false;  // it begins anew each time it is shown

  bool _scrollCompleted = false;
  engine::Tween _scrollTweener;
  engine::Tween _delayedStart;
};

}  // namespace UI
