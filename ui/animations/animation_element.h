#pragma once

#include "ui/animations/page_switchers.h"

namespace UI {

/// A piece of the interface that can be shown and hidden, and remembers which it is.
class AnimationElement : public engine::Component {
  REFLECTED(AnimationElement)
 public:
  void Show(engine::Action<> callback = {}) { Run(true, &IPageSwitcher::Switch, std::move(callback)); }
  void Hide(engine::Action<> callback = {}) { Run(false, &IPageSwitcher::Switch, std::move(callback)); }
  void ShowImmediate(engine::Action<> callback = {}) {
    Run(true, &IPageSwitcher::SwitchImmediate, std::move(callback));
  }
  void HideImmediate(engine::Action<> callback = {}) {
    Run(false, &IPageSwitcher::SwitchImmediate, std::move(callback));
  }
  bool Showed() const { return _showed; }

 private:
  void Run(bool state, void (IPageSwitcher::*how)(bool, engine::Action<>), engine::Action<> callback);

  std::unique_ptr<IPageSwitcher> _animation;
  bool _showed = false;
};

/// A piece that the village shows and hides together with all others while it pauses.
class ShowHideElement : public engine::Component {
  REFLECTED(ShowHideElement)
 public:
  virtual void Show(engine::Action<> callback) = 0;
  virtual void Hide(engine::Action<> callback) = 0;
};

class ScaleShowHideElement : public ShowHideElement {
  REFLECTED(ScaleShowHideElement)
 public:
  void Show(engine::Action<> callback) override;
  void Hide(engine::Action<> callback) override;

 protected:
  void OnStart() override { _scaleRoot->SetLocalScale(engine::vec3(0)); }

 private:
  engine::Ref<AbstractToucheObject> _abstractButton;  // can be touched only while it is fully shown
  engine::Ref<engine::SceneObject> _scaleRoot;
  float _delay = 0;
  float _time = 1;
};

/// Lets at most one tween of its owner run.
class SingleTween : public engine::Tracked {
 public:
  engine::Tween Start(const engine::Tween& tween);

 private:
  engine::Tween _tween;
};

}  // namespace UI
