#pragma once

#include <vector>

#include "engine/core/action.h"
#include "engine/data/enumeration.h"
#include "engine/tween/ease.h"
#include "gameplays/swipe/swipe_settings.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// Which part of the shell a swipe takes off.
ENUM(ShellActionType, Head = 0, Body = 1, Ass = 3)

/// Takes a shrimp's shell off, part by part.
class IShellOff {
 public:
  using SwipeSettings = Gameplays::Swipe::SwipeGameplayComponentsSettings;

  virtual ~IShellOff() = default;
  virtual const SwipeSettings& GetSwipeSettings(ShellActionType actionType) const = 0;
  /// For the next shrimp.
  virtual void ResetPartIndex() = 0;
  /// The part slides to the next waypoint and becomes its child.
  virtual void ShellOut(engine::Ref<engine::SceneObject> shellPart, engine::Action<> endAnimationCallback) = 0;
};

class ShellOff : public engine::Component, public IShellOff {
  REFLECTED(ShellOff)
 public:
  const SwipeSettings& GetSwipeSettings(ShellActionType actionType) const override;
  void ResetPartIndex() override { _currentPartIndex = 0; }
  void ShellOut(engine::Ref<engine::SceneObject> shellPart, engine::Action<> endAnimationCallback) override;

 private:
  std::vector<engine::Ref<engine::SceneObject>> _shellOutWps;
  SwipeSettings _headSwipeAction, _bodySwipeAction, _assSwipeAction;
  float _shellOutDuration = 0.5f;  // seconds
  engine::Ease _shellOutEase = engine::Ease::InOutSine;

  std::size_t _currentPartIndex = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
