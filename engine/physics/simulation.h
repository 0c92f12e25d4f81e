#pragma once

#include <memory>
#include <vector>

#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"

namespace engine {

/// Lets the scene's bodies move: gives Bullet what the game changed, and takes their new places and contacts back.
/// Only the Physics module uses it.
class Simulation {
 public:
  Simulation();
  ~Simulation();

  /// One fixed step. When nothing moves it only looks whether something was moved.
  void Step(const std::vector<Collider*>& colliders, const std::vector<RigidBody*>& bodies);

 private:
  /// Two colliders that touch. Contacts have hysteresis: they end a little further apart than they began.
  struct Contact {
    std::uint64_t pair;
    Ref<Collider> a, b;
    vec3 point;
    bool close;
  };

  bool TakeFromScene(const std::vector<Collider*>& colliders, const std::vector<RigidBody*>& bodies);
  bool Follow(Collider& collider, bool carried);
  bool Prepare(RigidBody& body);
  void Build(RigidBody& body, const Solid::Pose& object);
  void GiveToScene(const std::vector<RigidBody*>& bodies);
  void NoteContacts(std::vector<Contact>& contacts);
  void NotifyContacts(std::vector<Contact> contacts);

  std::unique_ptr<struct SimulatedWorld> _world;
  std::vector<Contact> _contacts;  // of the last step, by pair
};

}  // namespace engine
