#pragma once

#include "gameplays/drag_distance/drag_distance_gameplay_controller.h"
#include "gameplays/trace_distance/trace_distance_gameplay_controller.h"
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"

namespace Kitchen {

/// A step whose food follows the progress of its mini-game, which it polls from its first shot to its exit.
template <class T>
class AbstractProgressGameplayStoryboard : public AbstractGameplayStoryboard<T> {
 public:
  void ResetProgress() { _lastProgress = 0; }

 protected:
  /// Whenever it is higher than ever.
  virtual void ProgressUpdated([[maybe_unused]] float progress) {}
  /// Every frame: how far it is over its highest so far; 0 or less while nothing is gained.
  virtual void ProgressDelta([[maybe_unused]] float delta) {}

  void EnterInner() override {
    ResetProgress();
    _inProgress = true;
  }
  void ExitInner() override {
    AbstractProgressGameplayStoryboard::OnUpdate();  // the mini-game ends before the next poll
    _inProgress = false;
  }
  void OnUpdate() override {
    if (!_inProgress) return;
    const float progress = CurrentProgress();
    ProgressDelta(progress - _lastProgress);
    if (progress <= _lastProgress) return;
    ProgressUpdated(progress);
    _lastProgress = progress;
  }

 private:
  virtual float CurrentProgress() const = 0;

  float _lastProgress = 0;
  bool _inProgress = false;
};

/// The child rubs or stirs, anywhere on the screen.
class AbstractTraceDistanceGameplayStoryboard
    : public AbstractProgressGameplayStoryboard<Gameplays::TraceDistance::TraceDistanceGameplayController> {
  REFLECTED(AbstractTraceDistanceGameplayStoryboard)
 protected:
  virtual Gameplays::TraceDistance::TraceDistanceGameplaySerializedSettings GameplaySettings() {
    return TraceDistanceGameplaySettings;
  }
  /// Where the circled arrow stands.
  virtual engine::Ref<engine::SceneObject> TipWp() = 0;
  /// The finger has come down: what is stirred is heard from now on.
  virtual void InputStarted() {}
  /// It has lifted, or the mini-game or the step is over; it may come several times in a row.
  virtual void InputEnded() {}

  engine::Ref<Gameplays::TraceDistance::TraceDistanceGameplayController> GameplayController() const override {
    return _gameplaysHolder->TraceDistanceGameplay();
  }
  void EnterInner() override;
  void ExitInner() override;

  Gameplays::TraceDistance::TraceDistanceGameplaySerializedSettings TraceDistanceGameplaySettings;

 private:
  float CurrentProgress() const override { return GameplayController()->GetCurrentProgress(); }
};

/// The child pushes one thing to and fro between two limiters.
class AbstractDragDistanceGameplayStoryboard
    : public AbstractProgressGameplayStoryboard<Gameplays::DragDistance::DragDistanceGameplayController> {
  REFLECTED(AbstractDragDistanceGameplayStoryboard)
 protected:
  virtual Gameplays::DragDistance::DragDistanceGameplaySerializedSettings GameplaySettings() {
    return _dragDistanceGameplaySettings;
  }
  virtual engine::Ref<Gameplays::DragDistance::DragObject> ObjectToDrag() = 0;
  virtual engine::Ref<engine::SceneObject> Limiter1() = 0;
  virtual engine::Ref<engine::SceneObject> Limiter2() = 0;
  virtual engine::Ref<engine::SceneObject> TipWp() = 0;

  engine::Ref<Gameplays::DragDistance::DragDistanceGameplayController> GameplayController() const override {
    return _gameplaysHolder->DragDistanceGameplay();
  }
  void EnterInner() override;

 private:
  float CurrentProgress() const override { return GameplayController()->CurrentProgress(); }

  Gameplays::DragDistance::DragDistanceGameplaySerializedSettings _dragDistanceGameplaySettings;
};

}  // namespace Kitchen
