#pragma once

#include <string_view>
#include <vector>

#include "engine/objects/component.h"
#include "engine/tween/tween.h"
#include "kitchen/core/products/components_holder.h"
#include "kitchen/stations/hot/grill/grilled_product_mesh.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace engine {
class Animator;
class Particles;
}  // namespace engine

namespace Kitchen::SceneParts::HotProcessing {

/// Marks food that takes salt or pepper. It stands in its product's components under "SaltingProduct".
class SaltingProduct : public engine::Component {
  REFLECTED(SaltingProduct)
 public:
  bool IsSalted() const { return _isSalted; }
  void SetSaltingState(bool salted) { _isSalted = salted; }
  /// What one turn of the pepper mill leaves on it.
  void AddPepper();

 private:
  std::vector<engine::Ref<engine::SceneObject>> _pepperSpecks;  // switched off; one for each turn
  bool _isSalted = false;
};

/// Anything that lies on the grill or the griddle and gets done there.
class SimpleGrilledProduct : public engine::Component {
  REFLECTED(SimpleGrilledProduct)
 public:
  engine::SceneObject* Root() const { return Owner(); }
  Kitchen::ProductId ProductId() const { return _productId; }
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }
  float GrillingStep1() const { return _grillingStep1; }
  float GrillingStep2() const { return _grillingStep2; }
  bool NeedToTurn() const { return _needToTurn; }
  float ForcepsSqueezeForce() const { return _forcepsSqueezeForce; }
  bool HangsFromForceps() const { return _hangsFromForceps; }
  const UniversalComponentsHolder& ComponentsHolder() const { return _componentsHolder; }

  /// "ForcepsWp", "HandWp" or "OnTopWp"; the product itself when it has no such waypoint.
  engine::SceneObject* GetWp(std::string_view name) const;
  /// Makes it raw, and tells once when the child has dropped it on the grill.
  void InitPlacing(PlaceProductCallback placeCallback);
  void MoveToParent(engine::SceneObject* parent, bool moveToZero);
  /// Browns it evenly, from how it is now to the target between 0 and 1.
  engine::Tween SetGrillingValue(float target, float seconds);
  void SetGrillingParticlesState(bool sizzles);
  /// Shows the grill marks, and lets what is animated know of the heat.
  void AnimationPlay();
  /// Lets what now hangs from the forceps bend.
  void AnimationHang();
  /// The forceps let go of it, and it falls on its other side.
  void AnimationTurn();

 private:
  void OnTargetPlace();
  void SetGrillState(float progress);

  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<Gameplays::DragNDrop::DragObject> _dragObject;
  engine::Ref<InputManager::IInputItem> _inputItem;  // for taps on the grill
  std::vector<engine::Ref<engine::SceneObject>> _wps;
  GrilledProductMesh _grilledProductMesh;
  std::vector<engine::Ref<engine::Animator>> _animators;  // are told "t_hot", "t_turn", and "t_hang" if it hangs
  float _grillingStep0 = 0;                               // how done it is as it lies ready
  float _grillingStep1 = 0.4f;                            // after the close look
  float _grillingStep2 = 1;                               // after the overview
  engine::Ref<engine::Particles> _grillingFx;             // may be none
  bool _needToTurn = false;
  float _forcepsSqueezeForce = 0.5f;  // 0 open, 1 closed
  bool _hangsFromForceps = false;     // they lift it by its end, and lay it down on its other side
  UniversalComponentsHolder _componentsHolder;

  PlaceProductCallback _placeProductCallback;
  float _grillStateNormalized = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing
