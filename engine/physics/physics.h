#pragma once

#include <limits>
#include <memory>
#include <span>
#include <vector>

#include "engine/objects/layers.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"

namespace engine {

class Frame;
class Simulation;

/// Scene queries (raycasts, sweeps, overlaps) and the rigid body simulation, which runs at a fixed time step.
///
///     if (const Hit hit = Physics::Raycast(camera->ScreenRay(touch.position), _layers)) Tap(hit.collider->Owner());
///
/// Queries see every collider as it is at this moment: moved, switched off or made in the same frame. Hits come nearest
/// first, one for each collider. Layers that must not touch each other are listed in resources/physics.json:
/// {"apart": [["Water", "Food"]]}.
class Physics {
 public:
  static constexpr float kUnlimited = std::numeric_limits<float>::infinity();
  /// All but "Ignore".
  static LayerMask UsualLayers();

  static Hit Raycast(const Ray& ray, LayerMask layers = UsualLayers(), float distance = kUnlimited);
  static std::vector<Hit> RaycastAll(const Ray& ray, LayerMask layers = UsualLayers(), float distance = kUnlimited);
  /// No more hits than there is room for; gives their number.
  static std::size_t RaycastInto(std::span<Hit> hits, const Ray& ray, LayerMask layers = UsualLayers(),
                                 float distance = kUnlimited);

  // A ball or box swept along the ray. What it overlaps at its start is hit too, at distance 0 and at its middle.
  static std::vector<Hit> SweepBall(const Ray& ray, float radius, LayerMask layers = UsualLayers(),
                                    float distance = kUnlimited);
  static std::vector<Hit> SweepBox(const Ray& ray, const vec3& size, const quat& rotation = {1, 0, 0, 0},
                                   LayerMask layers = UsualLayers(), float distance = kUnlimited);

  static std::vector<Collider*> OverlapBall(const vec3& center, float radius, LayerMask layers = UsualLayers());
  static std::vector<Collider*> OverlapBox(const vec3& center, const vec3& size, const quat& rotation = {1, 0, 0, 0},
                                           LayerMask layers = UsualLayers());

  // The engine's module.
  explicit Physics(Frame& frame);
  ~Physics();

 private:
  friend class Collider;
  friend class RigidBody;

  static Physics& Current();
  static std::vector<Collider*> Overlapping(const Solid& solid, const Solid::Pose& pose, LayerMask layers);
  static std::vector<Hit> Sweep(const Solid& solid, const quat& rotation, const Ray& ray, LayerMask layers,
                                float distance);
  void Advance();
  void LoadLayers();
  bool LayersMeet(int a, int b) const { return !(_apart[a] >> b & 1u); }
  void Add(Collider* collider);
  void Add(RigidBody* body);
  void Remove(Collider* collider);
  void Remove(RigidBody* body);

  std::vector<Collider*> _colliders;  // those that run
  std::vector<RigidBody*> _bodies;
  std::uint32_t _apart[32] = {};  // for each layer, a bit for those that it passes through
  std::unique_ptr<Simulation> _simulation;
  float _accumulator = 0;  // game time that no step has covered yet
};

}  // namespace engine
