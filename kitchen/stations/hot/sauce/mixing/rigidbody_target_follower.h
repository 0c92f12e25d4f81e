#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace engine {
class Collider;
class RigidBody;
}  // namespace engine

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// Keeps a kinematic body on a stirring tool, so that the tool pushes the food aside.
class RigidbodyTargetFollower : public engine::Component {
  REFLECTED(RigidbodyTargetFollower)
 public:
  void Init(engine::Ref<engine::SceneObject> target) { _target = target; }
  void Enable() { Switch(true); }
  void Disable() { Switch(false); }

 protected:
  void OnCreate() override { Switch(_enableAtStart); }
  void OnFixedUpdate() override;

 private:
  void Switch(bool active);

  engine::Ref<engine::SceneObject> _target;
  engine::Ref<engine::RigidBody> _rigidbody;
  std::vector<engine::Ref<engine::Collider>> _colliders;  // on only while it follows
  bool _enableAtStart = false;

  bool _isActive = false;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
