#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "engine/routine/routine.h"
#include "engine/tween/sequence.h"

namespace engine {
class Animator;
}

namespace Village {

/// An extra who runs the same errand for ever. His animator has the bools "run" and "action" and the number "speed".
class BoyBehaviour : public engine::Component {
  REFLECTED(BoyBehaviour)
 public:
  /// To one thing and back. He starts with this.
  void RunBehaviour1();
  /// To two things and back.
  void RunBehaviour2();

 protected:
  void OnCreate() override { _startRotation = _boyTransform->EulerAngles(); }
  void OnStart() override;

 private:
  using Waypoints = std::vector<engine::Ref<engine::SceneObject>>;

  engine::Sequence Leg(const Waypoints& waypoints, float seconds);
  engine::Sequence ActionPause();
  engine::Action<> Setter(const char* parameter, bool value);
  engine::Routine WalkBackAndForth();

  engine::Ref<engine::Animator> _boyAnimator;
  engine::Ref<engine::SceneObject> _boyTransform;        // what walks
  engine::Ref<engine::SceneObject> _boyRotateTransform;  // what turns round when he walks back and forth
  Waypoints _path1ToObject, _path1ToStartPos;
  Waypoints _path2ToObject_1, _path2ToObject_2, _path2ToStartPos;
  bool _isBeh3 = false;  // he also walks back and forth along x
  float _speed = 1;      // of that walk, in metres a second
  float _distance = 3;   // metres
  float _animKoef = 1;   // the animator's speed for each metre a second

  engine::vec3 _startRotation{0};
};

}  // namespace Village
