/*
 * Answers scene queries from the list of running colliders and drives the simulation in fixed
 * steps. The queries are static and reach the one instance through `current`. Each goes through
 * the colliders, drops those outside the layer mask, and leaves the exact test to the collider's
 * solid or, for sweeps and overlaps, to Bullet shapes once the bounds have matched. Colliders and
 * bodies enter and leave the lists as they are switched on and off, and the frame's physics stage
 * calls Advance.
 */
#include "engine/physics/physics.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/assets.h"
#include "engine/frame/frame.h"
#include "engine/objects/world.h"
#include "engine/physics/bullet_shape.h"
#include "engine/physics/simulation.h"
#include "engine/tween/tweens.h"

namespace engine {
namespace {

// Set while a Physics lives. Current() and the queries follow it unchecked, so colliders and
// bodies must be switched off before the module goes.
Physics* current = nullptr;

// Stable, so that hits at the same distance keep their order: in a sweep, what overlapped at the
// start stays ahead.
void SortByDistance(std::vector<Hit>& hits) {
  std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.distance < b.distance; });
}

}  // namespace

Physics& Physics::Current() {
  return *current;
}

Physics::Physics(Frame& frame) : _simulation(std::make_unique<Simulation>()) {
  current = this;
  LoadLayers();
  // The callback holds `this`, so the stage must not run once the module is gone.
  frame.At(Stage::Physics, [this] { Advance(); });
}

Physics::~Physics() {
  current = nullptr;
}

void Physics::LoadLayers() {
  const std::shared_ptr<const Document> file = Resources::Data("physics");
  if (!file) return;
  const Value apart = file->Root()["apart"];
  for (std::size_t i = 0; i < apart.Size(); ++i) {
    const int a = Layers::Find(apart[i][0].Text()), b = Layers::Find(apart[i][1].Text());
    if (a < 0 || b < 0) {
      LogWarning("resources/physics.json: \"apart\" names a layer that resources/layers.json doesn't list");
      continue;
    }
    // Noted both ways because LayersMeet reads the row of its first layer only: for layers 4 and
    // 7, row 4 gets bit 7 and row 7 gets bit 4. A layer paired with itself stops touching its own
    // kind.
    _apart[a] |= 1u << b;
    _apart[b] |= 1u << a;
  }
}

// With steps of 0.02 s, a frame of 0.05 s runs two and leaves 0.01 s for the next; a short frame
// may run none. FixedUpdate and the tweens come before the step, so that it takes in what they
// moved.
void Physics::Advance() {
  _accumulator += Time::Delta();
  while (_accumulator >= Time::FixedDelta()) {
    _accumulator -= Time::FixedDelta();
    World::Current().Call(Hook::FixedUpdate);
    Tweens::UpdatePhysics();
    _simulation->Step(_colliders, _bodies);
  }
}

void Physics::Add(Collider* collider) {
  _colliders.push_back(collider);
}
void Physics::Remove(Collider* collider) {
  std::erase(_colliders, collider);
}

void Physics::Add(RigidBody* body) {
  _bodies.push_back(body);
  // No transform changed, so the colliders wouldn't notice by themselves that their nearest body
  // may be another one now.
  for (Collider* collider : _colliders) collider->_bodyKnown = false;
}
void Physics::Remove(RigidBody* body) {
  std::erase(_bodies, body);
  for (Collider* collider : _colliders) collider->_bodyKnown = false;
}

LayerMask Physics::UsualLayers() {
  const int ignored = Layers::Find("Ignore");
  return {ignored < 0 ? ~0u : ~(1u << ignored)};
}

std::vector<Hit> Physics::RaycastAll(const Ray& ray, LayerMask layers, float distance) {
  std::vector<Hit> hits;
  for (const Collider* collider : current->_colliders) {
    if (!layers.Has(collider->Owner()->Layer())) continue;
    if (Hit hit = collider->Raycast(ray, distance)) hits.push_back(std::move(hit));
  }
  SortByDistance(hits);
  return hits;
}

Hit Physics::Raycast(const Ray& ray, LayerMask layers, float distance) {
  Hit nearest;
  for (const Collider* collider : current->_colliders) {
    if (!layers.Has(collider->Owner()->Layer())) continue;
    // Each hit shortens the ray for the colliders after it. On a tie the one found first stays.
    const Hit hit = collider->Raycast(ray, nearest ? nearest.distance : distance);
    if (hit && (!nearest || hit.distance < nearest.distance)) nearest = hit;
  }
  return nearest;
}

std::size_t Physics::RaycastInto(std::span<Hit> hits, const Ray& ray, LayerMask layers, float distance) {
  // All hits are gathered and sorted first, so those that fit are the nearest; the rest of the
  // span stays untouched.
  const std::vector<Hit> all = RaycastAll(ray, layers, distance);
  const std::size_t count = std::min(all.size(), hits.size());
  std::copy_n(all.begin(), count, hits.begin());
  return count;
}

static Solid Ball(float radius) {
  Solid ball;
  ball.kind = Solid::Kind::Ball;
  ball.radius = radius;
  return ball;
}
static Solid Box(const vec3& size) {
  Solid box;
  box.half = size * 0.5f;
  return box;
}

std::vector<Hit> Physics::SweepBall(const Ray& ray, float radius, LayerMask layers, float distance) {
  return Sweep(Ball(radius), {1, 0, 0, 0}, ray, layers, distance);
}
std::vector<Hit> Physics::SweepBox(const Ray& ray, const vec3& size, const quat& rotation, LayerMask layers,
                                   float distance) {
  return Sweep(Box(size), rotation, ray, layers, distance);
}
std::vector<Collider*> Physics::OverlapBall(const vec3& center, float radius, LayerMask layers) {
  return Overlapping(Ball(radius), {center}, layers);
}
std::vector<Collider*> Physics::OverlapBox(const vec3& center, const vec3& size, const quat& rotation,
                                           LayerMask layers) {
  return Overlapping(Box(size), {center, rotation}, layers);
}

std::vector<Collider*> Physics::Overlapping(const Solid& solid, const Solid::Pose& pose, LayerMask layers) {
  const std::shared_ptr<SimulatedShape> shape = MakeSimulatedShape(solid, false);
  const Bounds bounds = solid.BoundsAt(pose);
  std::vector<Collider*> found;
  for (Collider* collider : current->_colliders) {
    if (!layers.Has(collider->Owner()->Layer())) continue;
    // This also brings collider->_pose up to date, which Overlap reads below.
    const Bounds other = collider->GetBounds();
    const bool near =
        glm::all(glm::lessThanEqual(other.min, bounds.max)) && glm::all(glm::lessThanEqual(bounds.min, other.max));
    if (near && Overlap(*shape, pose, *collider->GetShape(), collider->_pose)) found.push_back(collider);
  }
  return found;
}

std::vector<Hit> Physics::Sweep(const Solid& solid, const quat& rotation, const Ray& ray, LayerMask layers,
                                float distance) {
  std::vector<Hit> hits;
  const std::vector<Collider*> atStart = Overlapping(solid, {ray.origin, rotation}, layers);
  for (Collider* collider : atStart) hits.push_back({collider, ray.origin, -ray.direction, 0});

  const std::shared_ptr<SimulatedShape> shape = MakeSimulatedShape(solid, false);
  // Half the size of the turned solid's bounds. With the collider's bounds widened by it, the path
  // of the solid's middle tells whether the two can meet.
  const vec3 reach = solid.BoundsAt({vec3(0), rotation}).Size() * 0.5f;
  for (Collider* collider : current->_colliders) {
    if (!layers.Has(collider->Owner()->Layer())) continue;
    if (std::find(atStart.begin(), atStart.end(), collider) != atStart.end()) continue;
    // Only the stretch through this collider's bounds is swept: long sweeps lose precision.
    const Bounds bounds = collider->GetBounds();
    const std::optional<float> start = RayEntersBounds(bounds, ray, distance, reach);
    if (!start) continue;
    // No path through the widened bounds is longer than their diagonal: a cube of 1 and a ball of
    // radius 0.5 give sides of 2 and at most 3.46. This also keeps an unlimited distance from
    // reaching Bullet.
    const float length = std::min(distance - *start, glm::length(bounds.Size() + 2.0f * reach));
    const std::optional<SweepHit> impact =
        SweepShape(*shape, rotation, {ray.At(*start), ray.direction}, length, *collider->GetShape(), collider->_pose);
    if (impact) hits.push_back({collider, impact->point, impact->normal, *start + impact->distance});
  }
  SortByDistance(hits);
  return hits;
}

}  // namespace engine
