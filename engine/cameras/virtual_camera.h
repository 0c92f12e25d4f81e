#pragma once

#include "engine/cameras/camera_pose.h"
#include "engine/objects/component.h"

namespace engine {

/// A shot that the real camera can take: the one switched on last is live. Its object shows where it stands. A
/// CameraFollow or CameraDolly beside it moves it. A Shot finds its place by itself.
///
///     {"name": "BurgerShot", "active": false, "position": [0, 0.5, -0.8], "components": [
///       {"type": "engine.VirtualCamera", "_fieldOfView": 35, "_lookAt": "Burger"}]}
class VirtualCamera : public Component {
  REFLECTED(VirtualCamera)
 public:
  /// What the body beside it keeps up with.
  SceneObject* Follow() const { return _follow.Get(); }
  void SetFollow(SceneObject* target) { _follow = target; }
  /// What it turns to. With none it goes on looking the way it does.
  SceneObject* LookAt() const { return _lookAt.Get(); }
  void SetLookAt(SceneObject* target) { _lookAt = target; }

  float FieldOfView() const { return _fieldOfView; }
  void SetFieldOfView(float degrees) { _fieldOfView = degrees; }
  bool Shakes() const { return _shakes; }

  /// Puts its object where the shot begins.
  virtual void TakePlace() {}
  /// Called while it is in use: the screen may have another shape now than when the shot began.
  virtual void FitScreen() {}
  /// For whoever compares shots: one that is not in use yet stands and looks as it would if it began now. It finds its
  /// place anew when it does begin.
  void Preview();
  /// Moves it on by one frame, and its object with it. One that was not in use takes its place at once.
  const CameraPose& Move();

 protected:
  void SetSubjectDistance(float metres) { _subjectDistance = metres; }

  void OnEnable() override;
  void OnDisable() override;

 private:
  float _fieldOfView = 40;  // degrees, from the lower edge to the upper one
  Ref<SceneObject> _follow;
  Ref<SceneObject> _lookAt;
  float _lookDamping = 0;  // seconds until it has turned but for a hundredth
  bool _shakes = true;     // whether impulses reach it

  CameraPose _pose;
  float _subjectDistance = CameraPose::kNoSubject;  // unless it looks at something or follows it
  long _movedIn = -2;                               // the last frame in which it was moved
};

}  // namespace engine
