#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/animation/animator.h"
#include "kitchen/core/products/components_holder.h"
#include "kitchen/core/props/wps_holder.h"
#include "kitchen/stations/hot/grill/grilled_product_mesh.h"

namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::SceneParts::BuildingBurger {

/// One storey of the burger: it drops onto the tower, gives way under the next one, and settles under the top bun.
class BurgerLayer : public engine::Component {
  REFLECTED(BurgerLayer)
 public:
  static inline const engine::AnimatorParameter TShow = "t_show";
  static inline const engine::AnimatorParameter TReaction = "t_reaction";
  static inline const engine::AnimatorParameter FProductWeight = "f_productWeight";
  static inline const engine::AnimatorParameter TMove = "t_moves";
  static inline const engine::AnimatorParameter TSetFinalState = "t_setFinalState";
  static inline const engine::AnimatorParameter TSetOnBurgerState = "t_setOnBurgerState";

  void InitOnBurgerCondition() { InitCondition(TSetOnBurgerState); }
  void InitFinalCondition() { InitCondition(TSetFinalState); }
  /// The first callback comes when it lands. Without an animator both come at once.
  void ShowAnimation(engine::Action<> reactionCallback, engine::Action<> endAnimationCallback);
  void ReactionAnimation(float forceNormalized);
  void MoveAnimation() { SetTrigger(TMove); }

  BurgerLayerId LayerId() const { return _layerId; }
  engine::SceneObject* TopWp() const { return &*_topWp; }
  engine::Animator* Animator() const { return _animator.Get(); }
  float FallForce() const { return _fallForce; }
  float ClosedBurgerOffset() const { return _closedBurgerOffset; }
  const Kitchen::WpsHolder& WpsHolder() const { return _wpsHolder; }
  const UniversalComponentsHolder& ComponentsHolder() const { return _componentsHolder; }

 protected:
  void OnCreate() override;

 private:
  void InitCondition(engine::AnimatorParameter trigger);
  void SetTrigger(engine::AnimatorParameter trigger);

  BurgerLayerId _layerId = BurgerLayerId::None;
  engine::Ref<engine::SceneObject> _topWp;  // where the next layer lies
  HotProcessing::GrilledProductMesh _grilledProductMesh;
  engine::Ref<engine::Animator> _animator;                          // none: the layer doesn't move
  std::vector<engine::Ref<engine::Animator>> _additionalAnimators;  // are told all that the first one is
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  float _fallForce = 1;           // how hard it hits the layers below
  float _closedBurgerOffset = 0;  // metres that it sinks into the one below when the burger is closed
  Kitchen::WpsHolder _wpsHolder;
  UniversalComponentsHolder _componentsHolder;
  std::vector<engine::Ref<engine::SceneObject>> _additionalObjects;  // hidden until it takes either condition

  engine::Action<> _reactionCallback, _endAnimationCallback;
};

/// Stands on the top bun and keeps the sauce that is spread onto it with a spoon.
class AddSpoonSauceHolder : public engine::Component {
  REFLECTED(AddSpoonSauceHolder)
 public:
  static constexpr const char* Key = "Sauce";  // among the top bun's components

  /// A bun takes one spoon sauce, whichever it is. Null when it has none.
  BurgerLayer* GetSauce(ProductId productId) const;
  const std::vector<engine::Ref<BurgerLayer>>& GetSauces() const { return _sauces; }
  void SetSauce(BurgerLayer* sauce) { sauce->Owner()->SetParent(_parentRoot.Get()); }

 private:
  engine::Ref<engine::SceneObject> _parentRoot;
  std::vector<engine::Ref<BurgerLayer>> _sauces;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
