#pragma once

#include "gameplays/camera/camera_behaviors.h"
#include "gameplays/camera/compare_rules.h"

namespace engine {
class Container;
}

namespace Kitchen {

namespace FilmEditing {
class FilmEditingRules;
}

/// A directed piece of film: cuts, moves, calls and waits, one after another. camera_behaviors.h lists them.
///
///     {"type": "Kitchen.BasicCameraTransition", "_cameraBehaviors": [
///       {"cut": "Wide"}, {"do": "Fridge:Open"}, {"move": "Close", "time": 0.8}, {"await": "Hand:Take"}]}
class BasicCameraTransition : public engine::Component {
  REFLECTED(BasicCameraTransition)
 public:
  /// `enterInner` comes once, when the first behaviour signals its shot; `complete` after the last has exited.
  void Enter(engine::Action<> enterInner, engine::Action<> complete);
  virtual void PrepareInner(engine::Action<> enterInner, engine::Action<> complete);
  void NextCameraBehavior();

  const CameraBehaviors& Behaviors() const { return _cameraBehaviors; }

 private:
  void SignalEnterInner();

  engine::Injected<engine::Container> _diContainer;
  CameraBehaviors _cameraBehaviors;

  engine::Action<> _enterInnerCallback;
  engine::Action<> _completeCallback;
  std::size_t _next = 0;
};

/// A transition among which the film-editing rules choose.
class KitchenCameraTransition : public BasicCameraTransition {
  REFLECTED(KitchenCameraTransition)
 public:
  void PrepareInner(engine::Action<> enterInner, engine::Action<> complete) override;

  CameraZoomFactor FirstCameraZoomFactor() const { return _firstCameraZoomFactor; }
  CameraZoomFactor LastCameraZoomFactor() const { return _lastCameraZoomFactor; }
  /// In the order of playing, inside groups too; or none.
  AbstractVirtualCameraBehavior* GetFirstCamera() const;
  bool ContainsAnyCamera() const { return GetFirstCamera() != nullptr; }

 private:
  engine::Injected<FilmEditing::FilmEditingRules> _filmEditingRules;
  FilmEditing::GroupFilters _exitCompareRules;  // judge the next step's candidates
  CameraZoomFactor _firstCameraZoomFactor = CameraZoomFactor::X0_;
  CameraZoomFactor _lastCameraZoomFactor = CameraZoomFactor::X0_;
};

}  // namespace Kitchen
