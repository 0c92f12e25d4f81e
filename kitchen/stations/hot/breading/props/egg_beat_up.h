#pragma once

#include "engine/objects/scene_object.h"

namespace engine {
class Animator;
class Particles;
}  // namespace engine
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::BeatUp {

/// The hand that beats the egg on a plate.
class IBreadingEggBeatUpAnimationObject {
 public:
  virtual ~IBreadingEggBeatUpAnimationObject() = default;
  /// From then on `rotateMesh` is told every frame how far the egg has swirled: 1 for each second at full speed.
  virtual void SetUp(engine::Ref<engine::SceneObject> wp, engine::Action<float> rotateMesh) = 0;
  virtual void StartAnimation() = 0;
  // Both call back at once for what has happened already since the start.
  /// The whisk stops.
  virtual void WaitForEndMixingEvent(engine::Action<> onComplete) = 0;
  /// It has left.
  virtual void WaitForEndAnimationEvent(engine::Action<> onComplete) = 0;
};

/// The hand and its whisk. Without a rig for them, the egg swirls by itself for a while.
class BreadingEggBeatUpAnimationObject : public engine::Component, public IBreadingEggBeatUpAnimationObject {
  REFLECTED(BreadingEggBeatUpAnimationObject)
 public:
  void SetUp(engine::Ref<engine::SceneObject> wp, engine::Action<float> rotateMesh) override;
  void StartAnimation() override;
  void WaitForEndMixingEvent(engine::Action<> onComplete) override;
  void WaitForEndAnimationEvent(engine::Action<> onComplete) override;

 protected:
  void OnUpdate() override;

 private:
  void ChangeSpeed(float speed);
  void EndMixing();
  void EndAnimation();

  engine::Ref<engine::Animator> _animator;
  engine::Ref<Kitchen::UniversalAnimatorHandler> _eventHandler;
  engine::Ref<engine::Particles> _dropParticles;

  engine::Action<> _moveCamera;
  engine::Action<> _endAnimation;
  engine::Action<float> _meshRotator;
  bool _mixingEnded = false, _animationEnded = false;
  float _meshRotateSpeed = 0;
  float _meshRotateProgress = 0;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::BeatUp

using EggBeatUpAnimationObject =
    Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::BeatUp::BreadingEggBeatUpAnimationObject;
