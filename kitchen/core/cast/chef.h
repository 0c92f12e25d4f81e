#pragma once

#include <vector>

#include "engine/objects/component.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::SceneParts::Common {

/// The chef as wide shots show him: he walks from station to station and pushes the tray along.
class IChef {
 public:
  virtual ~IChef() = default;
  virtual void SetState(bool state) = 0;
  /// Walks straight from waypoint to waypoint, without turning.
  virtual void Move(const std::vector<engine::Ref<engine::SceneObject>>& path, float time) = 0;
  /// Stands at the waypoint, turned as it is.
  virtual void MoveInstant(engine::Ref<engine::SceneObject> wp) = 0;
  /// Pushes the tray away; it stays where the push leaves it.
  virtual void MoveTrayAnimation(engine::Ref<engine::SceneObject> tray) = 0;
};

class Chef : public engine::Component, public IChef {
  REFLECTED(Chef)
 public:
  void SetState(bool state) override { Owner()->SetActive(state); }
  void Move(const std::vector<engine::Ref<engine::SceneObject>>& path, float time) override;
  void MoveInstant(engine::Ref<engine::SceneObject> wp) override;
  void MoveTrayAnimation(engine::Ref<engine::SceneObject> tray) override;

 protected:
  void OnCreate() override;

 private:
  void StopWalking();
  void PutTrayBack();

  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _trayParent;  // what the push moves

  engine::Ref<engine::SceneObject> _tray, _trayPreviousParent;
};

}  // namespace Kitchen::SceneParts::Common
