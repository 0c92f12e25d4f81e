#pragma once

#include <utility>
#include <vector>

#include "engine/animation/animator.h"
#include "engine/core/action.h"

namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::SceneParts::BuildingBurger {

/// Two hands that take two onion rings, hold them up for a look, and lay them on the burger. The rings are those
/// of the burger's own layer, which gets them back in the end. One with an animator is a handful of rings: that hears
/// of each part of the way, gathers them at the finger tips and spreads them on the burger.
class IOnionsRing {
 public:
  virtual ~IOnionsRing() = default;
  virtual engine::SceneObject* WatchAnimationFollowWp() const = 0;
  virtual engine::SceneObject* WatchAnimationLookAtWp() const = 0;
  /// The first ring goes into the right hand, the second into the left.
  virtual void PickPrepare(engine::Ref<engine::SceneObject> wp,
                           const std::vector<engine::Ref<engine::SceneObject>>& onionRings) = 0;
  virtual void PickAnimation(engine::Action<> endAnimationCallback) = 0;
  virtual void WatchAnimation(engine::Action<> endAnimationCallback) = 0;
  virtual void PutPrepare(engine::Ref<engine::SceneObject> wp) = 0;
  /// The hands are gone when it calls back.
  virtual void PutAnimation(engine::Action<> endAnimationCallback) = 0;
};

class OnionsRing : public engine::Component, public IOnionsRing {
  REFLECTED(OnionsRing)
 public:
  static inline const engine::AnimatorParameter TTake = "t_take";  // for handfuls alone: the hands begin with it
  static inline const engine::AnimatorParameter TLook = "t_look";
  static inline const engine::AnimatorParameter TPut = "t_put";

  engine::SceneObject* WatchAnimationFollowWp() const override { return _watchAnimationFollowWp.Get(); }
  engine::SceneObject* WatchAnimationLookAtWp() const override { return _watchAnimationLookAtWp.Get(); }
  void PickPrepare(engine::Ref<engine::SceneObject> wp,
                   const std::vector<engine::Ref<engine::SceneObject>>& onionRings) override;
  void PickAnimation(engine::Action<> endAnimationCallback) override;
  void WatchAnimation(engine::Action<> endAnimationCallback) override;
  void PutPrepare(engine::Ref<engine::SceneObject> wp) override { MoveTo(*wp); }
  void PutAnimation(engine::Action<> endAnimationCallback) override;

 protected:
  void OnCreate() override;

 private:
  void MoveTo(const engine::SceneObject& wp);
  void Borrow(const engine::Ref<engine::SceneObject>& ring, engine::SceneObject* hand);
  void TellRings(engine::AnimatorParameter trigger);
  void GiveRingsBack();

  engine::Ref<engine::SceneObject> _watchAnimationWp;  // where the rings are held up
  engine::Ref<engine::SceneObject> _watchAnimationFollowWp, _watchAnimationLookAtWp;
  engine::Ref<engine::SceneObject> _animationRoot;
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<HandView> _rightHandView, _leftHandView;
  engine::Ref<engine::SceneObject> _rightHandOnionRingParent, _leftHandOnionRingParent;

  engine::Action<> _endAnimationCallback;
  /// Each borrowed ring with the parent that it came from.
  std::vector<std::pair<engine::Ref<engine::SceneObject>, engine::Ref<engine::SceneObject>>> _ringsCachedParents;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
