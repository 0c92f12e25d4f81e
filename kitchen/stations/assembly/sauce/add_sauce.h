#pragma once

#include "engine/animation/animator.h"
#include "gameplays/input/i_input_item.h"
#include "kitchen/stations/assembly/burger/i_burger.h"
#include "sound/station/abstract_sfx_player.h"

namespace engine {
class SplineMesh;
}
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::Burgers::SFXPlayers::Implementations::BuildingBurger {

/// A sauce bottle is picked up; they all sound alike.
class AddSauceSFXPlayer : public Sound::AbstractSFXPlayer {
  REFLECTED(AddSauceSFXPlayer)
 public:
  static constexpr const char* Pick = "Pick";

 protected:
  void FillDictionary(Sound::SfxTable& sounds) override { sounds.Add(Pick, "s_MakeBurger.KetchupPick"); }
};

}  // namespace Kitchen::Burgers::SFXPlayers::Implementations::BuildingBurger

namespace Kitchen::SceneParts::BuildingBurger {

class Product;
class SauceAnimations;

/// The hand that takes a sauce bottle, holds it over the top bun and squeezes it at each tap.
class IAddSauce {
 public:
  virtual ~IAddSauce() = default;
  /// Something at that place for cameras to follow.
  virtual engine::SceneObject* GetFollowForPosition(const engine::vec3& position) = 0;
  virtual void Pick(engine::Ref<Product> product, engine::Action<> endAnimationCallback) = 0;
  virtual void MoveToBun(const engine::vec3& bunPosition, engine::Action<> endAnimationCallback) = 0;
  /// The bottle in the hand, if there is one.
  virtual InputManager::InputItems GetCurrentProductInputItems() const = 0;
  virtual void PrepareSpline(SauceAnimations* sauceAnimations, const SplineNodes& nodes) = 0;
  /// `squeezeDone` comes when the sauce reaches the bun. An empty hand ends at once.
  virtual void SqueezeOut(engine::Action<> squeezeDone, engine::Action<> endAnimationCallback) = 0;
  /// The stream lays the line on the bun up to a share of its length; hand and pen, where the stream ends, go along.
  virtual void Draw(engine::Ref<engine::SplineMesh> line, float upTo, engine::Ref<engine::SceneObject> pen) = 0;
  /// Hand and bottle leave.
  virtual void Hide(engine::Action<> endAnimationCallback) = 0;
};

class AddSauce : public engine::Component, public IAddSauce {
  REFLECTED(AddSauce)
 public:
  static inline const engine::AnimatorParameter TTap = "t_tap";

  engine::SceneObject* GetFollowForPosition(const engine::vec3& position) override;
  void Pick(engine::Ref<Product> product, engine::Action<> endAnimationCallback) override;
  void MoveToBun(const engine::vec3& bunPosition, engine::Action<> endAnimationCallback) override;
  InputManager::InputItems GetCurrentProductInputItems() const override;
  void PrepareSpline(SauceAnimations* sauceAnimations, const SplineNodes& nodes) override;
  void SqueezeOut(engine::Action<> squeezeDone, engine::Action<> endAnimationCallback) override;
  void Draw(engine::Ref<engine::SplineMesh> line, float upTo, engine::Ref<engine::SceneObject> pen) override;
  void Hide(engine::Action<> endAnimationCallback) override;

 protected:
  void OnCreate() override;

 private:
  void ShowHand();
  void TakeBottle();
  void SetGrip(float grip, float time);

  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _root;             // hops from the bottle to the bun, and away
  engine::Ref<engine::SceneObject> _sauceMoveParent;  // is put on the bottle's axis
  engine::Ref<engine::SceneObject> _sauceParent;      // holds the bottle
  engine::Ref<HandView> _handView;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Burgers::SFXPlayers::Implementations::BuildingBurger::AddSauceSFXPlayer> _sfxPlayer;

  engine::Ref<SauceAnimations> _sauceAnimations;
  engine::Ref<Product> _currentProduct;
  engine::Action<> _endAnimationCallback, _squeezeDoneCallback;
  engine::Ref<engine::SceneObject> _follow;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
