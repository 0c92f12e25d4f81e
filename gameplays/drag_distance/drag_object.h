#pragma once

#include <deque>

#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace Gameplays::DragDistance {

/// Slides to and fro on a straight track, as cheese on a grater, and counts how far it has come. Let go, it coasts.
class DragObject : public engine::Component {
  REFLECTED(DragObject)
 public:
  static constexpr std::size_t VelocityHistorySize = 5;

  float CurrentDistance = 0;  // metres, over all its runs

  /// Lays the track and puts it in the middle. The callback hears CurrentDistance after every move.
  void StartInner(engine::Ref<engine::SceneObject> limiter1, engine::Ref<engine::SceneObject> limiter2,
                  engine::Action<float> checkProgressCallback);

  // The finger, as a point of the world.
  void MoveStart(const engine::vec3& point);
  void MoveUpdate(const engine::vec3& point, float seconds);
  void MoveStop();
  /// Once a frame.
  void ApplyInertia();
  /// Counts the way to this place on the track and reports it, without moving.
  void UpdateCurrentDistance(float position);

 private:
  void Move(float delta);
  void StandAt(float position);

  float _maxSpeed = 0.5f;   // metres per second
  float _brakingForce = 3;  // what coasting loses of it each second

  engine::Ref<engine::SceneObject> _limiter1;
  engine::vec3 _dirNormalized{0};
  float _dirLength = 0;
  float _currentPosition = 0;  // from the first limiter
  engine::vec3 _lastInputPosition{0};
  float _currentVelocity = 0;
  std::deque<float> _velocityHistory;
  bool _isInertiaActive = false;
  engine::Action<float> _checkProgressCallback;
};

}  // namespace Gameplays::DragDistance
