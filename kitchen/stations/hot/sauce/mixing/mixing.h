#pragma once

#include <vector>

#include "engine/core/lifetime.h"
#include "engine/core/math.h"

namespace engine {
class Camera;
class Collider;
class SceneObject;
}  // namespace engine
namespace Gameplays::DragNDrop {
class DragObject;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// What a sauce is stirred with: the whisk or the spatula.
class IMixingTool {
 public:
  virtual ~IMixingTool() = default;
  /// What follows the finger.
  virtual engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() const = 0;
  /// How much sauce clings to it, from 0 to 1.
  virtual void ShowMesh(float progress) = 0;
};

/// Turns the content of a bowl or a pan the way that the tool circles in it.
class MixingRotator {
 public:
  void Init(std::vector<engine::Ref<engine::SceneObject>> pivots, engine::Ref<engine::SceneObject> mover);
  /// One frame's turn.
  void Rotate();

 private:
  std::vector<engine::Ref<engine::SceneObject>> _pivots;
  engine::Ref<engine::SceneObject> _mover;
  engine::vec3 _prevPosition{0};
  float _currentAngularVelocity = 0;  // degrees a second, clockwise from above
  float _torqueMultiplier = 0.5f;     // what it gains for each degree that the tool sweeps
  float _damping = 5;                 // the share of it that is lost in a second
};

/// Leads the tool after the finger, but never further from the middle than where it started.
class WhiskController {
 public:
  static constexpr float MESH_THRESHOLD = 0.5f;  // the progress from which sauce clings to the tool

  /// The finger is looked for on `inputCollider`, as `camera` shows it.
  void Init(engine::Ref<engine::SceneObject> pivot, engine::Ref<IMixingTool> tool,
            engine::Ref<engine::Collider> inputCollider, engine::Ref<engine::Camera> camera);
  void Process(float progress);

 private:
  engine::Ref<engine::SceneObject> _pivot;
  engine::Ref<IMixingTool> _tool;
  engine::Ref<Gameplays::DragNDrop::DragObject> _mover;
  engine::Ref<engine::Collider> _inputCollider;
  engine::Ref<engine::Camera> _camera;
  float _positionOffset = 0;  // the radius of the stirring
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
