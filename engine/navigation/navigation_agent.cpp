#include "engine/navigation/navigation_agent.h"

#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/DetourPathCorridor.h>

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/navigation/nav_mesh.h"

namespace engine {
namespace {

constexpr float kReach = 1;        // of the ground from where an agent is put
constexpr float kFarthest = 5;     // from a destination to the ground
constexpr float kArrived = 0.02f;  // the last bit is one step
constexpr float kPatience = 2;     // seconds behind others before it squeezes past, and for doing so
constexpr float kBorder = 0.1f;    // so near to an area it counts as standing on it
constexpr int kMostPolygons = 256;
constexpr int kMostCorners = 32;

vec3 ToVector(const float* v) {
  return {v[0], v[1], v[2]};
}
vec3 Flat(const vec3& v) {
  return {v.x, 0, v.z};
}

}  // namespace

/// The path corridor ahead, and the navmesh that it was found on.
struct NavigationAgent::Route {
  std::shared_ptr<NavMesh> navMesh;
  dtQueryFilter filter;
  dtPathCorridor corridor;
  vec3 left{0};  // where the agent left its object
};

REFLECT(NavigationAgent, Component, _speed, _acceleration, _angularSpeed, _stoppingDistance, _radius, _solid)

void NavigationAgent::OnEnable() {
  Navigation::Current()._agents.push_back(this);
}

void NavigationAgent::OnDisable() {
  Stop();
  std::erase(Navigation::Current()._agents, this);
}

void NavigationAgent::Stop() {
  _route.reset();
  _velocity = vec3(0);
  _remaining = _heldUp = _squeezing = 0;
}

void NavigationAgent::SetAreas(std::uint32_t areas) {
  if (_areas == areas) return;
  _areas = areas;
  if (_route) SetDestination(_destination);
}

bool NavigationAgent::IsOnGround() const {
  return IsRunning() && Navigation::Nearest(Owner()->Position(), kReach);
}

bool NavigationAgent::Warp(const vec3& position) {
  Stop();
  const std::optional<vec3> navMesh = Navigation::Nearest(position, kReach);
  Owner()->SetPosition(navMesh.value_or(position));
  if (!navMesh) {
    LogWarning(DebugName(), " was put at ", position.x, " ", position.y, " ", position.z,
               ", where no walkable ground is near");
  }
  return navMesh.has_value();
}

bool NavigationAgent::SetDestination(const vec3& destination) {
  const std::shared_ptr<NavMesh>& navMesh = Navigation::Current().GetNavMesh();
  const vec3 position = Owner()->Position();
  vec3 start, end;
  dtPolyRef first = 0;
  if (navMesh && IsRunning()) {
    // On the border of its areas it starts from their side: from the other it could cut across foreign ground.
    first = navMesh->Nearest(position, kBorder, _areas, start);
    if (!first || glm::distance(position, start) > kBorder) {
      first = navMesh->Nearest(position, kReach, Navigation::kAllAreas, start);
    }
  }
  const dtPolyRef last = first ? navMesh->Nearest(destination, kFarthest, _areas, end) : 0;
  if (!last) {
    Stop();
    return false;
  }
  if (_route && _route->navMesh == navMesh && _route->left == position && _destination == end)
    return true;  // on its way

  auto route = std::make_shared<Route>();
  route->navMesh = navMesh;
  route->left = position;
  route->filter.setIncludeFlags(static_cast<unsigned short>(_areas));
  dtPolyRef polygons[kMostPolygons];
  int count = 0;
  navMesh->Query().findPath(first, last, &start.x, &end.x, &route->filter, polygons, &count, kMostPolygons);
  if (count == 0) return false;
  _destination = end;
  if (polygons[count - 1] != last) {  // a partial path: as near as it gets
    navMesh->Query().closestPointOnPoly(polygons[count - 1], &_destination.x, &end.x, nullptr);
  }
  route->corridor.init(kMostPolygons);
  route->corridor.reset(first, &start.x);
  route->corridor.setCorridor(&end.x, polygons, count);
  _route = std::move(route);
  _remaining = glm::distance(start, end);  // at least; the first step knows better
  return true;
}

void NavigationAgent::Walk(float seconds) {
  if (!_route) return;
  SceneObject& object = *Owner();
  const std::shared_ptr<NavMesh>& navMesh = Navigation::Current().GetNavMesh();
  if ((_route->navMesh != navMesh || _route->left != object.Position()) && !SetDestination(_destination)) return;

  dtNavMeshQuery& query = navMesh->Query();
  dtPathCorridor& corridor = _route->corridor;
  const vec3 position = ToVector(corridor.getPos());
  vec3 corners[kMostCorners];
  unsigned char flags[kMostCorners];
  dtPolyRef polygons[kMostCorners];
  const int count = corridor.findCorners(&corners[0].x, flags, polygons, kMostCorners, &query, &_route->filter);
  _remaining = 0;
  for (int i = 0; i < count; ++i)
    _remaining += glm::distance(Flat(i == 0 ? position : corners[i - 1]), Flat(corners[i]));

  const float ahead = _remaining - _stoppingDistance;
  const float pace = glm::length(_velocity);
  if (ahead <= std::max(kArrived, pace * seconds)) {
    // The rest of the last step, so that it stands exactly where it should.
    if (_stoppingDistance <= 0) object.SetPosition(ToVector(corridor.getTarget()));
    Stop();
    return;
  }
  if (_solid && IsDestinationTaken()) return Stop();
  vec3 direction = PassOthers(glm::normalize(Flat(corners[0] - position)));

  // Whoever has to turn around first does so almost on the spot.
  const vec3 facing = glm::normalize(Flat(object.Forward()) + direction * 1e-4f);
  const float turn = std::acos(std::clamp(glm::dot(facing, direction), -1.0f, 1.0f));
  const float mostTurn = glm::radians(_angularSpeed) * seconds;
  const quat towards = LookAlong(direction);
  object.SetRotation(turn <= mostTurn ? towards : glm::slerp(LookAlong(facing), towards, mostTurn / turn));
  const float fastest = std::min(_speed * std::clamp(std::cos(turn), 0.2f, 1.0f), std::sqrt(2 * _acceleration * ahead));
  const float newPace = std::clamp(fastest, pace - _acceleration * seconds, pace + _acceleration * seconds);
  _velocity = direction * newPace;

  if (!Step(position, position + _velocity * seconds, seconds)) return Stop();
  vec3 reached = ToVector(corridor.getPos());
  query.getPolyHeight(corridor.getFirstPoly(), &reached.x, &reached.y);
  object.SetPosition(reached);
  _route->left = object.Position();
}

bool NavigationAgent::Step(const vec3& from, const vec3& to, float seconds) {
  const auto moveTo = [this](const vec3& point) {
    _route->corridor.movePosition(&point.x, &_route->navMesh->Query(), &_route->filter);
    return ToVector(_route->corridor.getPos());
  };
  _squeezing -= seconds;
  if (!_solid || _squeezing > 0) return moveTo(to), true;

  const vec3 slid = SlideAlongOthers(from, to);
  const vec3 reached = moveTo(slid);
  // A wall beside the way may have pushed it back into the other.
  if (glm::distance(SlideAlongOthers(from, reached), reached) > 1e-4f) moveTo(from);
  _heldUp = slid != to ? _heldUp + seconds : std::max(_heldUp - seconds, 0.0f);
  if (_givesUp) return _heldUp < kPatience / 4;
  if (_heldUp > kPatience) _heldUp = 0, _squeezing = kPatience;
  return true;
}

bool NavigationAgent::IsDestinationTaken() const {
  return std::ranges::any_of(Navigation::Current()._agents, [&](const NavigationAgent* other) {
    const float room = _radius + other->_radius;
    const vec3 place = Flat(other->Owner()->Position());
    const bool stays = !other->HasPath() || glm::distance(other->_destination, _destination) < room;
    return other != this && stays && glm::distance(place, Flat(_destination)) < room &&
           glm::distance(place, Flat(Owner()->Position())) < room + kArrived;
  });
}

vec3 NavigationAgent::SlideAlongOthers(const vec3& from, vec3 to) const {
  for (const NavigationAgent* other : Navigation::Current()._agents) {
    if (other == this) continue;
    const vec3 gap = Flat(to - other->Owner()->Position());
    // Two who were put down too near each other may part, but come no nearer.
    const float least = std::min(_radius + other->_radius, glm::length(Flat(from - other->Owner()->Position())));
    const float distance = glm::length(gap);
    if (distance < least && distance > 0) to += gap * (least / distance - 1);
  }
  return to;
}

vec3 NavigationAgent::PassOthers(const vec3& direction) const {
  constexpr float kForesight = 1.5f;  // seconds
  const vec3 position = Owner()->Position();
  vec3 aside(0);
  for (const NavigationAgent* other : Navigation::Current()._agents) {
    const float room = _radius + other->_radius;
    const vec3 gap = Flat(other->Owner()->Position() - position);
    // Who stands where this one wants to go shares the place: everybody arrives.
    if (other == this || glm::distance(Flat(other->Owner()->Position()), Flat(_destination)) < room) continue;
    const vec3 approach = direction * _speed - other->_velocity;
    const float closing = glm::dot(gap, approach);
    if (closing <= 0) continue;
    const float when = std::min(closing / glm::dot(approach, approach), kForesight);
    const vec3 miss = gap - approach * when;  // where the other is when they are nearest
    const float distance = glm::length(miss);
    if (distance >= room) continue;
    const vec3 right = glm::cross(kUp, direction);
    const float side = glm::dot(miss, right) > room / 2 ? -1.0f : 1.0f;  // head on, both keep to the right
    aside += right * (side * (1 - distance / room) * (1 - when / kForesight) * 2.0f);
  }
  const float strength = glm::length(aside);
  if (strength > 1.5f) aside *= 1.5f / strength;  // it always gets on
  return glm::normalize(direction + aside);
}

}  // namespace engine
