#pragma once

#include <vector>

#include "engine/core/action.h"
#include "engine/core/math.h"
#include "village/villagers/abilities/abstract_ability.h"
#include "village/zones/zone_id.h"

namespace engine {
class NavigationAgent;
}

namespace Village {

/// Walks a villager over the village's ground.
class MoveAbility : public AbstractAbility {
  REFLECTED(MoveAbility)
 public:
  void SetZones(ZoneId zones);
  void WarpTo(const engine::vec3& position);
  /// One who stands off the walkable ground stays there and never calls back. Sent somewhere else on the way, it makes
  /// both calls at the later goal.
  void MoveTo(const engine::vec3& position, engine::Action<> onReached = {});
  /// The same for one who may as well stop short when others are in the way.
  void StrollTo(const engine::vec3& position, engine::Action<> onReached);

  void Reset() override;

 private:
  void CheckArrivalSoon(engine::Action<> onReached);
  bool HasArrived() const;

  engine::Ref<engine::NavigationAgent> _agent;
};

/// Turns a villager on the spot.
class RotationAbility : public AbstractAbility {
  REFLECTED(RotationAbility)
 public:
  static constexpr float RotationSpeed = 400;  // degrees per second

  void RotateImmediate(const engine::quat& rotation);
  void Rotate(const engine::quat& rotation, float speedMultiplier = 1);
  /// To face something, without looking up or down.
  void Rotate(const engine::SceneObject& point, float speedMultiplier = 1);
  void RotateToCameraImmediate();
  void RotateToTheCamera(float speedMultiplier = 1);

  engine::vec3 GlobalCameraOrientation{0, -180, 0};  // the Euler angles of one who faces the child

 private:
  engine::Ref<engine::NavigationAgent> _agent;
};

/// Walks a villager of a cutscene along given points, with no regard for the ground.
class CinemaMoveAbility : public AbstractAbility {
  REFLECTED(CinemaMoveAbility)
 public:
  /// On a Catmull-Rom curve, at so many metres per second.
  void MoveByPath(const std::vector<engine::vec3>& points, float speed);

 private:
  engine::Ref<engine::SceneObject> _movingRoot;
};

}  // namespace Village
