/*
 * Turns the finger's movement into motion along a straight segment and adds up the way covered.
 * StartInner has to come first, since it sets the segment and the callback that every move relies
 * on. A touch then runs through MoveStart, MoveUpdate and MoveStop, after which ApplyInertia
 * carries on at the averaged speed. Both kinds of motion end in Move, which clamps, counts, places
 * and reports.
 */
#include "gameplays/drag_distance/drag_object.h"

#include <numeric>

#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace Gameplays::DragDistance {

using engine::vec3;

REFLECT(DragObject, Component, _maxSpeed, _brakingForce)

void DragObject::StartInner(engine::Ref<engine::SceneObject> limiter1, engine::Ref<engine::SceneObject> limiter2,
                            engine::Action<float> checkProgressCallback) {
  _limiter1 = limiter1;
  _checkProgressCallback = std::move(checkProgressCallback);
  const vec3 track = limiter2->Position() - limiter1->Position();
  _dirLength = glm::length(track);
  // Limiters at the same spot give a zero direction instead of a division by zero.
  _dirNormalized = _dirLength > 0 ? track / _dirLength : vec3(0);
  StandAt(_dirLength / 2);
}

void DragObject::MoveStart(const vec3& point) {
  _isInertiaActive = false;
  _lastInputPosition = point;
  _currentVelocity = 0;
  _velocityHistory.clear();
}

void DragObject::MoveUpdate(const vec3& point, float seconds) {
  if (point == _lastInputPosition || seconds <= 0) return;
  // Only the part along the track counts. With the default limit, 0.02 m in 0.02 s would be 1 m/s,
  // is cut to 0.5, and moves the object 0.01 m.
  _currentVelocity = std::clamp(glm::dot(point - _lastInputPosition, _dirNormalized) / seconds, -_maxSpeed, _maxSpeed);
  if (_velocityHistory.size() == VelocityHistorySize) _velocityHistory.pop_front();
  _velocityHistory.push_back(_currentVelocity);
  _lastInputPosition = point;
  Move(_currentVelocity * seconds);
}

void DragObject::MoveStop() {
  // A touch that never moved leaves no samples to average, so nothing coasts.
  if (_velocityHistory.empty()) return;
  _isInertiaActive = true;
  _currentVelocity =
      std::reduce(_velocityHistory.begin(), _velocityHistory.end()) / static_cast<float>(_velocityHistory.size());
}

void DragObject::ApplyInertia() {
  if (!_isInertiaActive) return;
  const float seconds = engine::Time::Delta(), velocity = _currentVelocity;
  // Braking stops at zero and never reverses the direction. From 0.5 m/s with a force of 3, a
  // frame of 0.1 s leaves 0.2, and the next one leaves 0.
  _currentVelocity = std::copysign(std::max(std::abs(velocity) - _brakingForce * seconds, 0.0f), velocity);
  _isInertiaActive = _currentVelocity != 0;
  Move(velocity * seconds);
}

void DragObject::UpdateCurrentDistance(float position) {
  CurrentDistance += std::abs(position - _currentPosition);
  _checkProgressCallback(CurrentDistance);
}

void DragObject::Move(float delta) {
  const float position = std::clamp(_currentPosition + delta, 0.0f, _dirLength);
  // Measured after the clamp, so pushing against an end of the track adds nothing.
  CurrentDistance += std::abs(position - _currentPosition);
  StandAt(position);
  _checkProgressCallback(CurrentDistance);  // last: the next step may take the object away
}

void DragObject::StandAt(float position) {
  _currentPosition = position;
  Owner()->SetPosition(_limiter1->Position() + _dirNormalized * position);
}

}  // namespace Gameplays::DragDistance
