#include "village/villagers/roles/wander_module.h"

#include "engine/navigation/navigation.h"
#include "engine/tween/tween.h"
#include "village/villagers/abilities/move_abilities.h"

namespace Village {

using engine::vec3;

namespace {

constexpr float kWanderRetrySeconds = 1;
constexpr float kWanderReach = 1;  // metres from a random spot to the zone's ground

}  // namespace

WanderModule::WanderModule(MoveAbility* moveAbility, ZoneId zones)
    : _moveAbility(moveAbility), _zoneMask(NavMeshAreaComparer::GetAreaMask(zones)) {}

void WanderModule::StartWandering(const vec3& startPosition) {
  if (_isWandering) return;
  _currentPosition = startPosition;
  _isWandering = true;
  NextStep();
}

void WanderModule::NextStep() {
  if (!_isWandering) return OnWanderStopped();
  const std::optional<vec3> point = FindPoint(engine::RandomFloat(_minWanderDistance, _maxWanderDistance));
  if (point) {
    _moveAbility->StrollTo(*point, {this, [this, point] { Arrive(*point); }});
  } else {
    // At the edge of a small zone a miss is only bad luck; far from its ground, the scene is wrong.
    const bool inZone = engine::Navigation::Nearest(_currentPosition, kWanderReach, _zoneMask).has_value();
    // "no point was found on the navmesh"
    engine::WriteLog(inZone ? engine::LogLevel::Info : engine::LogLevel::Warning,
                     "[WanderModule] Не удалось найти точку на NavMesh.");
    NextStepAfter(kWanderRetrySeconds);
  }
}

void WanderModule::NextStepAfter(float seconds) {
  engine::Tween::Call(seconds, {this, &WanderModule::NextStep}).SetClock(engine::TweenClock::Real);
}

void WanderModule::Arrive(const vec3& point) {
  _currentPosition = point;
  NextStepAfter(engine::RandomFloat(_minPauseDuration, _maxPauseDuration));
  OnPointReached(point);  // last: a listener may send the villager away, and this module with it
}

std::optional<vec3> WanderModule::FindPoint(float radius) const {
  for (int attempt = 0; attempt < _retries; ++attempt) {
    const vec3 candidate = _currentPosition + engine::RandomInUnitSphere() * vec3(radius, 0, radius);
    if (const auto point = engine::Navigation::Nearest(candidate, kWanderReach, _zoneMask)) return point;
  }
  return std::nullopt;
}

}  // namespace Village
