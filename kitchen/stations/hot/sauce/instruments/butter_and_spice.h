#pragma once

#include <vector>

#include "gameplays/swipe/swipe_settings.h"

namespace engine {
class Animator;
class MeshRenderer;
class Particles;
}  // namespace engine
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// A knife that takes a pat off the butter. Both of its clips end with "EndAnimation".
class ButterSlicing : public engine::Component {
  REFLECTED(ButterSlicing)
 public:
  /// The rig comes to the pat, which then moves with it.
  void Init(engine::Ref<engine::SceneObject> visualParent);
  void Show(engine::Action<> callback);
  void Cut(engine::Action<> callback);
  void Disable() { Owner()->SetActive(false); }

  engine::Ref<engine::SceneObject> FollowTarget() const { return _followTarget; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const {
    return _swipeGameplayComponentsSettings;
  }

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _toolWp;
  engine::Ref<engine::SceneObject> _followTarget;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;

  engine::Action<> _endAnimationCallback;
};

/// A knife from which the pat slides into the pan. Its clip raises "Reparent" when the pat lands, then "EndAnimation".
class ButterSliding : public engine::Component {
  REFLECTED(ButterSliding)
 public:
  /// `offset` leads from the pat's origin to the point of it that is carried.
  void Init(engine::Ref<engine::SceneObject> rootWp, engine::Ref<engine::SceneObject> pointOnDish,
            const engine::vec3& offset, engine::Ref<engine::SceneObject> visual);
  void Slide(engine::Action<> reparentCallback, engine::Action<> endAnimationCallback);

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _customPointOnDish;  // is moved to where the pat lands
  engine::Ref<engine::SceneObject> _toolWp;

  engine::Action<> _reparentCallback, _endAnimationCallback;
};

/// A spoon that scoops a spice and strews it. Its clips raise "ShowSpice" and "EndAnimation".
class SpiceSpoonAnimation : public engine::Component {
  REFLECTED(SpiceSpoonAnimation)
 public:
  void Show(engine::Action<> callback);
  void Pour(engine::Action<> callback, engine::Action<> showSpiceCallback);
  /// The spoonful.
  const std::vector<engine::Ref<engine::MeshRenderer>>& ColoredMeshes() const { return _coloredMeshes; }

 protected:
  void OnCreate() override;

 private:
  void ShowSpice();

  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::Particles> _spiceFx;
  std::vector<engine::Ref<engine::MeshRenderer>> _coloredMeshes;

  engine::Action<> _endAnimationCallback, _showSpiceCallback;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
