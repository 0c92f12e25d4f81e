#include "engine/physics/physics.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/assets.h"
#include "engine/frame/frame.h"
#include "engine/objects/world.h"
#include "engine/physics/simulation.h"
#include "engine/tween/tweens.h"

namespace engine {
namespace {

Physics* current = nullptr;

void SortByDistance(std::vector<Hit>& hits) {
  std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.distance < b.distance; });
}

/// The colliders whose boxes reach into this one.
std::vector<Collider*> Near(const Bounds& bounds, LayerMask layers, const std::vector<Collider*>& colliders) {
  std::vector<Collider*> near;
  for (Collider* collider : colliders) {
    if (!layers.Has(collider->Owner()->Layer())) continue;
    const Bounds other = collider->GetBounds();
    if (glm::all(glm::lessThanEqual(other.min, bounds.max)) && glm::all(glm::lessThanEqual(bounds.min, other.max))) {
      near.push_back(collider);
    }
  }
  return near;
}

}  // namespace

Physics& Physics::Current() {
  return *current;
}

Physics::Physics(Frame& frame) : _simulation(std::make_unique<Simulation>()) {
  current = this;
  LoadLayers();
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
    _apart[a] |= 1u << b;
    _apart[b] |= 1u << a;
  }
}

void Physics::Advance() {
  _owed += Time::Delta();
  while (_owed >= Time::FixedDelta()) {
    _owed -= Time::FixedDelta();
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

std::vector<Hit> Physics::CastAll(const Ray& ray, LayerMask layers, float distance) {
  std::vector<Hit> hits;
  for (const Collider* collider : current->_colliders) {
    if (!layers.Has(collider->Owner()->Layer())) continue;
    if (Hit hit = collider->Cast(ray, distance)) hits.push_back(std::move(hit));
  }
  SortByDistance(hits);
  return hits;
}

Hit Physics::Cast(const Ray& ray, LayerMask layers, float distance) {
  Hit nearest;
  for (const Collider* collider : current->_colliders) {
    if (!layers.Has(collider->Owner()->Layer())) continue;
    const Hit hit = collider->Cast(ray, nearest ? nearest.distance : distance);
    if (hit && (!nearest || hit.distance < nearest.distance)) nearest = hit;
  }
  return nearest;
}

std::size_t Physics::CastInto(std::span<Hit> hits, const Ray& ray, LayerMask layers, float distance) {
  const std::vector<Hit> all = CastAll(ray, layers, distance);
  const std::size_t count = std::min(all.size(), hits.size());
  std::copy_n(all.begin(), count, hits.begin());
  return count;
}

std::vector<Hit> Physics::SweepBall(const Ray& ray, float radius, LayerMask layers, float distance) {
  Solid ball;
  ball.kind = Solid::Kind::Ball;
  ball.radius = radius;
  return Sweep(ball, {1, 0, 0, 0}, ray, layers, distance);
}

std::vector<Hit> Physics::SweepBox(const Ray& ray, const vec3& size, const quat& rotation, LayerMask layers,
                                   float distance) {
  Solid box;
  box.half = size * 0.5f;
  return Sweep(box, rotation, ray, layers, distance);
}

std::vector<Hit> Physics::Sweep(const Solid& solid, const quat& rotation, const Ray& ray, LayerMask layers,
                                float distance) {
  const Bounds start = solid.BoundsAt({ray.origin, rotation});
  const std::vector<Collider*> atStart =
      current->_simulation->Overlapping(solid, {ray.origin, rotation}, Near(start, layers, current->_colliders));
  std::vector<Collider*> ahead;
  for (Collider* collider : current->_colliders) {
    if (layers.Has(collider->Owner()->Layer()) &&
        std::find(atStart.begin(), atStart.end(), collider) == atStart.end() &&
        Enters(collider->GetBounds(), ray, distance, start.Size() * 0.5f)) {
      ahead.push_back(collider);
    }
  }
  std::vector<Hit> hits = current->_simulation->Sweep(solid, rotation, ray, distance, ahead);
  for (Collider* collider : atStart) hits.push_back({collider, ray.origin, -ray.direction, 0});
  SortByDistance(hits);
  return hits;
}

std::vector<Collider*> Physics::InBall(const vec3& center, float radius, LayerMask layers) {
  Solid ball;
  ball.kind = Solid::Kind::Ball;
  ball.radius = radius;
  return current->_simulation->Overlapping(ball, {center},
                                           Near({center - radius, center + radius}, layers, current->_colliders));
}

std::vector<Collider*> Physics::InBox(const vec3& center, const vec3& size, const quat& rotation, LayerMask layers) {
  Solid box;
  box.half = size * 0.5f;
  const Solid::Place place{center, rotation};
  return current->_simulation->Overlapping(box, place, Near(box.BoundsAt(place), layers, current->_colliders));
}

}  // namespace engine
