/*
 * Gives a panel two exchangeable halves, one that shows and one that hides, each with an animated
 * and an instant way. The panel calls Reset on the half that must yield; the alpha behaviors also
 * stop their own earlier fade before they begin.
 */
#pragma once

#include "engine/tween/tween.h"
#include "ui/screens/canvas_group.h"

namespace UI {

/// A way in which a screen comes or goes.
class AbstractBaseBehavior : public engine::Tracked {
 public:
  /// Stops it where it is.
  void Reset() { BehaviorTween.Kill(); }

 protected:
  // The fade started last, kept so that Reset can kill it.
  engine::Tween BehaviorTween;
};

class AbstractShowBehavior : public AbstractBaseBehavior {
 public:
  virtual engine::Tween Show() = 0;
  virtual void ShowInstant() = 0;
};

class AbstractHideBehavior : public AbstractBaseBehavior {
 public:
  virtual engine::Tween Hide() = 0;
  virtual void HideInstant() = 0;
};

class AlphaShowBehavior : public AbstractShowBehavior {
  REFLECTED_RECORD(AlphaShowBehavior)
  engine::Tween Show() override;
  void ShowInstant() override;

 private:
  engine::Ref<CanvasGroup> _canvasGroup;
  float _duration = 0.4f;
  engine::Ease _ease = engine::Ease::Linear;
};

class AlphaHideBehavior : public AbstractHideBehavior {
  REFLECTED_RECORD(AlphaHideBehavior)
  engine::Tween Hide() override;
  void HideInstant() override;

 private:
  engine::Ref<CanvasGroup> _canvasGroup;
  float _duration = 0.2f;
  engine::Ease _ease = engine::Ease::Linear;
};

}  // namespace UI
