#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "village/zones/zone_id.h"

namespace Village {

class MoveAbility;

/// A random walk: from one point of a zone to another nearby, with a pause at each. It ends with the module.
class WanderModule : public engine::Tracked {
 public:
  WanderModule(MoveAbility* moveAbility, ZoneId zones);

  void StartWandering(const engine::vec3& startPosition);
  /// The walk or pause at hand goes on to its end.
  void StopWandering() { _isWandering = false; }
  bool IsWandering() const { return _isWandering; }

  engine::Event<const engine::vec3&> OnPointReached;
  engine::Event<> OnWanderStopped;

 private:
  void NextStep();
  void NextStepAfter(float seconds);
  void Arrive(const engine::vec3& point);
  std::optional<engine::vec3> FindPoint(float radius) const;

  float _minWanderDistance = 1;  // metres
  float _maxWanderDistance = 5;
  float _minPauseDuration = 0;  // seconds
  float _maxPauseDuration = 2;
  int _retries = 10;
  engine::Ref<MoveAbility> _moveAbility;
  std::uint32_t _zoneMask;

  engine::vec3 _currentPosition{0};
  bool _isWandering = false;
};

}  // namespace Village
