#pragma once

#include <memory>

#include "engine/navigation/navigation.h"
#include "engine/objects/component.h"

namespace engine {

/// Walks its object over the scene's navmesh, around what stands in the way and past other agents. It turns towards
/// where it goes. While it stands, it leaves its object alone: others may turn and move it.
class NavigationAgent : public Component {
  REFLECTED(NavigationAgent)
 public:
  /// Starts to walk to the walkable point nearest to this one, or as near to it as its areas allow. The path is found
  /// at once. False when the agent, or the destination, is too far from any walkable ground.
  bool SetDestination(const vec3& destination);
  const vec3& Destination() const { return _destination; }
  /// Puts it down somewhere else, where it stands. Works while it is switched off, too.
  bool Warp(const vec3& position);
  void Stop();

  /// Whether it is switched on and stands on walkable ground.
  bool IsOnGround() const;
  /// Until it has arrived. Then its velocity is exactly zero, and so is its remaining distance.
  bool HasPath() const { return _route != nullptr; }
  float RemainingDistance() const { return _remaining; }
  const vec3& Velocity() const { return _velocity; }

  void SetAreas(std::uint32_t areas);  // a bit for each area that it may enter
  /// For a solid one whose destination doesn't matter: held up by others, it stops where it is.
  void SetGivesUp(bool givesUp) { _givesUp = givesUp; }
  float Speed() const { return _speed; }
  void SetSpeed(float speed) { _speed = speed; }
  float StoppingDistance() const { return _stoppingDistance; }
  void SetStoppingDistance(float distance) { _stoppingDistance = distance; }

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Navigation;
  struct Route;

  void Walk(float seconds);
  /// Local avoidance: the direction, bent a little to pass those who come across.
  vec3 PassOthers(const vec3& direction) const;
  /// Collision response: the end of a step, slid along whoever it would run into.
  vec3 SlideAlongOthers(const vec3& from, vec3 to) const;
  /// Moves the route on by one step; false when it gives up.
  bool Step(const vec3& from, const vec3& to, float seconds);
  /// Whether it has come up against somebody who stands on its destination, or is about to.
  bool IsDestinationTaken() const;

  float _speed = 3.5f;  // metres per second
  float _acceleration = 8;
  float _angularSpeed = 360;  // degrees per second
  float _stoppingDistance = 0;
  float _radius = 0.3f;  // others keep so far away from its middle
  /// It never steps into another agent, and stops beside one who stands on its destination. Only when it has been held
  /// up for a while does it squeeze past, so that it always arrives.
  bool _solid = false;

  std::uint32_t _areas = Navigation::kAllAreas;
  bool _givesUp = false;
  vec3 _destination{0};
  vec3 _velocity{0};
  float _remaining = 0;
  float _heldUp = 0;     // seconds in which others have kept it from getting on
  float _squeezing = 0;  // seconds left in which it passes through them
  std::shared_ptr<Route> _route;
};

}  // namespace engine
